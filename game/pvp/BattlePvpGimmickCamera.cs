namespace Tomoshibi;

/// <summary>A spot on the course where everybody's picture is taken, once all have passed it.</summary>
public sealed class BattlePvpGimmickCamera : BattleGimmick
{
    [Wired] Node m_AreaEffect = null!;

    string m_Text = "";

    public override void Init(ushort unitId, BattleCharacterBase? rootParent, string? enemy_id, int lv, BattleBuff buff, REGION region, bool isLeft,
        Vector3 angle, Vector3 scale, string? gimmickParam, int attackLinkId, string territorySuffix, CHARA_MODE motionId)
    {
        m_Text = text_mast_Proxy.Get_string("OSD_CAMERA_ANNOUNCE");
        base.Init(unitId, rootParent, enemy_id, lv, buff, region, isLeft, angle, scale, gimmickParam, attackLinkId, territorySuffix, motionId);
    }

    protected override void Update()
    {
        base.Update();
        if (SQ_BattleCtrl.Instance == null || Battle.IsEvent || Mode != CHARA_MODE.WAIT)
            return;
        var (own, racers) = (Node.Position.X, Battle.FieldPlayers);
        var passed = racers.Count(racer => Battle.Map.IsReverseScroll ? racer.Node.Position.X <= own : racer.Node.Position.X >= own);
        if (passed > 0)
            IsIgnoreViewRange = true;
        if (passed == 0 || passed < racers.Count)
            return;
        if (Battle.PvpUICtrl.Alive() is { } display)
            display.PlayRqTelop(m_Text, BattlePvpUITelopView.PLAY_TYPE.OVERWRITE, BattlePvpUITelopContent.TEXT_TYPE.DEFAULT);
        ModeChange(CHARA_MODE.DEAD_FLY);
    }

    public void OnCapture()
    {
        IsIgnoreViewRange = false;
        m_AreaEffect.Active = false;
    }
}
