/*
 * On each update it looks for a living player near the sign and opens the side board with the
 * quest's description, or holds the board if it is open already. During an event it does so only
 * in two battle modes.
 */
namespace Tomoshibi;

/// <summary>Whoever comes near can read it.</summary>
public sealed class BattleGimmickSignboard : BattleGimmick
{
    /// <summary>
    /// Compared with a squared distance, so it reaches 2 units.
    /// </summary>
    const float RANGE = 4f;

    protected override void Update()
    {
        base.Update();
        if (Battle.Player.Alive() is not { } reader || Battle.m_BattleUI == null || Battle.m_BattleUI.SideBoardCtrl.Alive() is not { } board)
            return;
        if (Battle.IsEvent && Battle.m_Mode is not (SQ_BattleCtrl.MODE.STAGE_OUT_GUID_INIT or SQ_BattleCtrl.MODE.WAVE_IN_LOOP)
            || Vector3.DistanceSquared(reader.Node.Position, Node.Position) >= RANGE)
            return;
        if (board.IsOpened)
            board.Hold();
        else
            board.Open(text_mast_Proxy.Get_string("BATTLE_SIGNBOARD"), SVO.battle_quest?.Desc ?? "");
    }
}
