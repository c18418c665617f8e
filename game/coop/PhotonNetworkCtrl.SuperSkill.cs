namespace Tomoshibi;

/// <summary>A great art stops the world for the whole room, and it goes on when everybody has seen the end.</summary>
public partial class PhotonNetworkCtrl
{
    /// <summary>On whose devices the present great art is over.</summary>
    readonly HashSet<int> m_SuperSkillEndUsers = [];

    /// <summary>Of those who are still in the room. Without one, nobody else will say any more.</summary>
    public int SuperSkillEndUserNum => m_SuperSkillEndUsers.Count(number => GetRoomPlayerCount() == 0 || m_Client.Find(number) is not null);

    public bool IsOwnerSuperSkillEnd() => !IsConnected() || m_SuperSkillEndUsers.Count > 0;

    public void SendSuperSkill(int unitId, CHARA_MODE beginMotion) => Call(CallTo.All, nameof(GetSuperSkill), (short)unitId, beginMotion);

    /// <summary>
    /// Only while somebody has the right to it: no lock, no end to the world's rest.
    /// And only for one's own people: a shade that went on in it would strike those who can't move.
    /// </summary>
    [RoomCall]
    void GetSuperSkill(short unitId, CHARA_MODE beginMotion)
    {
        var (battle, actor) = (SQ_BattleCtrl.Instance, Find(unitId));
        if (actor == null || !IsFromLeaderOf(actor) || GetLockDataAtType(LockType.SuperSkill).LockState != LockState.Locked)
            return;
        battle!.BattleCamera.LookTarget = actor;
        if (actor != battle.Player)
            actor.ModeChange(beginMotion);
        battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL_COOP, 0f, -1f);
        actor.NoGameTimeScale = true;
    }

    public void SendSuperSkillMotion(int unitId, Vector3 pos, bool isLeft, CHARA_MODE beginMotion) =>
        Call(CallTo.Others, nameof(GetSuperSkillMotion), (short)unitId, pos, isLeft, beginMotion);

    [RoomCall]
    void GetSuperSkillMotion(short unitId, Vector3 pos, bool isLeft, CHARA_MODE beginMotion)
    {
        var actor = Find(unitId);
        if (actor == null || actor == SQ_BattleCtrl.Instance!.Player || !IsFromLeaderOf(actor))
            return;
        actor.IsLeft = isLeft;
        actor.SetPos(pos, pos - actor.Node.Position);
        actor.ModeChange(beginMotion);
    }

    public void SendSuperSkillEnd(int unitId) => Call(CallTo.AllInOrder, nameof(DeclareSuperSkillEnd), (short)unitId);

    [RoomCall]
    void DeclareSuperSkillEnd(short unitId)
    {
        m_SuperSkillEndUsers.Add(m_Client.Caller.Number);
        UpdateSuperSkillEnd();
    }

    /// <summary>Nobody waits for those who have gone.</summary>
    public void UpdateSuperSkillEnd()
    {
        if (SuperSkillEndUserNum < Math.Max(GetRoomPlayerCount(), 1))
            return;
        m_SuperSkillEndUsers.Clear();
        EndLock(LockType.SuperSkill, GetLockDataAtType(LockType.SuperSkill).LockOwnerId);
        GetSuperSkillEnd(isTimedOut: false);
    }

    public void EndLock(LockType type, int owner)
    {
        if (GetLockState(type, owner) == LockState.Locked)
            Unlock((byte)type);
    }

    static void GetSuperSkillEnd(bool isTimedOut)
    {
        var battle = SQ_BattleCtrl.Instance;
        if (battle == null)
            return;
        if (!isTimedOut)
            foreach (var player in battle.AllPlayer)
                player.NoGameTimeScale = false;
        battle.BattleCamera.ResetOnCoopSuperSkillEnd();
        battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL_COOP, 1f, -1f);
    }
}
