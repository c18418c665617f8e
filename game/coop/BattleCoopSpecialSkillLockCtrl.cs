namespace Tomoshibi;

/// <summary>
/// Keeps great arts apart in a room, where one stops the world for everybody: whoever wants to begin one asks first. Only what one device can know, such as
/// whether a blow has met, is told to the others; all else their copies find out for themselves.
/// </summary>
public sealed class BattleCoopSpecialSkillLockCtrl
{
    public enum MODE { NONE, WAIT_LOCK, FAILED_LOCK, LOCKED, END_WAIT }

    BattlePlayer m_Parent = null!;

    public MODE Mode { get; private set; }
    public static bool IsAnyLocked => Net.IsAnyLock();

    static PhotonNetworkCtrl Net => SA.m_PhotonNetworkCtrl;

    public void Init(BattlePlayer player) => m_Parent = player;

    public bool CheckCondition(BattleChainData chainData, int index) => !chainData.NextConditionTypes[index].IsSuperSkillButton() || !IsAnyLocked;

    /// <summary>Whether this device may let the player go that way; another's great art isn't left before he has left it.</summary>
    public static bool CheckCondition(BattlePlayer player, BattleChainData chainData, int index)
    {
        if (!player.IsSuperSkill || Net.IsSelfLock())
            return true;
        return (chainData.NextMotionIds[index].IsSuperSkill() || Net.IsOwnerSuperSkillEnd()) && !chainData.NextConditionTypes[index].IsMotionDivergeCondition();
    }

    /// <summary>True when the great art has to wait until it is granted.</summary>
    public bool OnConditionChange(CONDITION condition, ref CHARA_MODE motion)
    {
        var stopsTime = condition.IsSuperSkillButton() && !HasBuff(BUFF_ID.NO_STOP_SUPER_SKILL);
        if (stopsTime || condition is CONDITION.NO_STOP_SUPER_SKILL_SUCCESS or CONDITION.NO_STOP_FORCE_SUPER_SKILL)
        {
            BeginLock();
            motion = stopsTime ? CHARA_MODE.SUPER_SKILL_COOP_LOCK_WAIT : CHARA_MODE.NO_STOP_SUPER_SKILL_COOP_LOCK_WAIT;
            var place = m_Parent.Node.Position;
            m_Parent.SetPos(place.OnGround(), new(0f, -place.Y, 0f));
            return true;
        }
        if (m_Parent.IsSuperSkill && condition.IsMotionDivergeCondition()
            || condition == CONDITION.ON_SUPER_SKILL_COOP_LOCKED && (HasBuff(BUFF_ID.COUNTER_OUGI) || HasBuff(BUFF_ID.NO_STOP_SUPER_SKILL)))
            Net.SendSuperSkillMotion(m_Parent.UnitId, m_Parent.Node.Position, m_Parent.IsLeft, motion);
        return false;
    }

    public void OnSuperSkillSuccess(CHARA_MODE motion)
    {
        if (m_Parent == SQ_BattleCtrl.Instance!.Player)
            Net.SendSuperSkill(m_Parent.UnitId, motion);
    }

    /// <summary>Each device declares that its copy has left the great art.</summary>
    public static void OnModeChange(BattlePlayer player, CHARA_MODE mode)
    {
        if (player.IsSuperSkill && !mode.IsSuperSkill() && player.CharacterType != BattleCharacterBase.CHARACTER_TYPE.SHADOW_AVATER)
            Net.SendSuperSkillEnd(player.UnitId);
    }

    /// <summary>The answer may come at once.</summary>
    void BeginLock()
    {
        Mode = MODE.WAIT_LOCK;
        Net.BeginLock(PhotonNetworkCtrl.LockType.SuperSkill, SVO.battle_coop_party!.player.photon_player_id,
            () => Mode = MODE.LOCKED, () => Mode = MODE.FAILED_LOCK);
    }

    bool HasBuff(BUFF_ID buff) => m_Parent.Buff?.IsBuff(buff) == true;
}
