/*
 * Mirrors one member's player on the other devices. The owner's WriteState streams mode, place,
 * facing, skill and input; ReadState stores them as the m_Correct values, and Update applies them
 * to the copy each frame. Init must run once the object hangs below its BattlePlayer, because it
 * looks for it among its parents; without one, nothing is written or applied.
 */
namespace Tomoshibi;

/// <summary>Carries what one member's lantern-bearer does to the others, who let theirs do the same.</summary>
public sealed class BattleCoopNpc : RoomObject
{
    /// <summary>How much of the way to where the other stands is made up in a second.</summary>
    const float FollowRate = 5f;

    BattlePlayer? m_BattlePlayer;
    /// <summary>
    /// m_BeforeMode is the mode last applied here, not the one the player is in now.
    /// </summary>
    CHARA_MODE m_CorrectMode, m_BeforeMode;
    Vector3 m_CorrectPlayerPos;
    bool m_CorrectPlayerLeft;
    int m_CorrectSkillIndex;
    float m_CorrectAttackButtonPressTime;
    Vector2 m_CorrectFlickInput;

    public override void OnCreated()
    {
        // If its maker isn't in the party, it ends itself and is never registered.
        if (SVO.battle_coop_party?.GetPlayerVOByPhotonId(Creator) is null)
        {
            End();
            return;
        }
        SA.m_PhotonNetworkCtrl.AddCoopPlayerCoreObject(this);
        Node.Active = false;
    }

    public void Init()
    {
        Node.Active = true;
        m_BattlePlayer = GetInParents<BattlePlayer>();
        Name += ViewId;
        IsStreaming = true;
    }

    public override void WriteState(ByteWriter state)
    {
        if (m_BattlePlayer == null)
            return;
        // ReadState takes these in the same order; a change here needs the same change there.
        state.Write((int)m_BattlePlayer.Mode);
        state.Write(m_BattlePlayer.Node.Position);
        state.Write(m_BattlePlayer.IsLeft);
        state.Write(m_BattlePlayer.CurrentSkillindex);
        state.Write(m_BattlePlayer.AttackButtonPressTime);
        state.Write(m_BattlePlayer.Input.FlickInput);
    }

    public override void ReadState(ByteReader state)
    {
        var (mode, pos, isLeft, skill, pressed, flick) = ((CHARA_MODE)state.ReadInt(), state.ReadVector3(),
            state.ReadFlag(), state.ReadInt(), state.ReadFloat(), state.ReadVector2());
        // Only an unbroken state replaces the stored values, and then all six together.
        if (!state.IsBroken)
            (m_CorrectMode, m_CorrectPlayerPos, m_CorrectPlayerLeft, m_CorrectSkillIndex, m_CorrectAttackButtonPressTime, m_CorrectFlickInput) =
                (mode, pos, isLeft, skill, pressed, flick);
    }

    protected override void Update()
    {
        // A mode of 0 means that nothing has been received yet.
        if (IsMine || m_BattlePlayer == null || m_CorrectMode == 0 || SQ_BattleCtrl.Instance!.IsLoadingOrWaveInOut)
            return;
        m_BattlePlayer.CurrentSkillindex = m_CorrectSkillIndex;
        m_BattlePlayer.AttackButtonPressTime = m_CorrectAttackButtonPressTime;
        // Only the dummy input is written to; any other kind keeps its own flick.
        if (m_BattlePlayer.Input is BattleInputDummy input)
            input.FlickInput = m_CorrectFlickInput;
        if (!m_BattlePlayer.IsDead)
            m_BattlePlayer.IsLeft = m_CorrectPlayerLeft;
        // Either side being in a great art is enough. Unless the received mode is a clear one, the
        // frame ends here, without changing mode or place.
        if (m_BattlePlayer.Mode.IsSuperSkill() || m_CorrectMode.IsSuperSkillAndEnd())
        {
            if (m_BattlePlayer.IsChangeSpainSize() && !m_BattlePlayer.IsDead)
                m_BattlePlayer.Node.LocalScale = m_BattlePlayer.SpainScale * new Vector3(m_BattlePlayer.MoveSign, 1f, 1f);
            // A great art is led by messages of its own.
            if (!m_CorrectMode.IsClear())
                return;
        }
        // Compared with the last applied mode, so a streamed mode starts once and isn't begun anew
        // each frame, even if the copy has moved on by itself.
        if (m_CorrectMode != m_BeforeMode)
            m_BattlePlayer.ModeChange(m_BeforeMode = m_CorrectMode);
        m_BattlePlayer.Node.Position = Vector3.Lerp(m_BattlePlayer.Node.Position, m_CorrectPlayerPos, Math.Min(1f, Clock.Delta * FollowRate));
    }
}
