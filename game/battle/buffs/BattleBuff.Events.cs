/*
 * Checks whether a buff may be attached and passes events of the actor on to the buffs he has.
 * CheckBuffAttachCondition reads the limit and the condition from the master row, while the On
 * methods and the resets walk m_BuffList and leave the reaction to each entry. Where an entry's
 * reaction might change the list, the walk goes over a copy.
 */
namespace Tomoshibi;

/// <summary>What happens to an actor reaches his buffs, and some reach each other.</summary>
public sealed partial class BattleBuff
{
    public static bool CheckBuffAttachCondition(BattleCharacterBase? parent, battle_buff_mast_VO buffVo) =>
        CheckBuffAttachCondition(parent, null, parent == null ? null : parent.Buff, buffVo);

    /// <summary>Whether somebody can have it at all.</summary>
    public static bool CheckBuffAttachCondition(BattleCharacterBase? parent, CharaVO? charVo, BattleBuff? buff, battle_buff_mast_VO buffVo)
    {
        // A limit of 0 means none. With a limit of 2 and two already there, 2 >= 2 refuses the
        // third; a missing or uninitialised parent is refused as well.
        if (buffVo.limit_same_num > 0
            && (parent == null || !parent.IsInit || parent.Buff?.BuffList.Count(entry => entry.BuffVo?.id == buffVo.id) >= buffVo.limit_same_num))
            return false;
        var (type, condition, player) = (buffVo.condition_type, (BUFF_CONDITION)buffVo.condition_type, parent as BattlePlayer);
        // A character passed in goes before the parent's own, so the question can be asked without
        // an actor.
        var person = charVo ?? (player == null ? null : player.CharacterVo);
        // No parent means no, but a parent without buffs counts as free.
        bool IsFreeOf(BUFF_ID immunity) => parent != null && parent.Buff?.IsBuff(immunity) != true;
        switch (condition)
        {
            case >= BUFF_CONDITION.CHARACTER_ELEMENT_START and < BUFF_CONDITION.CHARACTER_ELEMENT_END: return person is not null && (int)person.element == type;
            case BUFF_CONDITION.CAN_THROW: return IsFreeOf(BUFF_ID.THROW_INVALID);
            // Asks the buff list passed in, not the parent's, and a missing list passes.
            case BUFF_CONDITION.CAN_FREEZE: return buff?.IsBuff(BUFF_ID.FREEZE_INVALID) != true;
            case BUFF_CONDITION.CAN_STUN: return IsFreeOf(BUFF_ID.STUN_INVALID);
            case BUFF_CONDITION.CAN_FOOT_PASTE: return IsFreeOf(BUFF_ID.FOOT_PASTE_INVALID);
            case BUFF_CONDITION.CAN_SLOW: return IsFreeOf(BUFF_ID.SLOW_INVALID);
            case BUFF_CONDITION.CAN_CHARM: return IsFreeOf(BUFF_ID.CHARM_INVALID);
            // The condition is the start value plus the element, so element 2 matches start + 2.
            // Without a character passed in, the parent must be of type PLAYER.
            case >= BUFF_CONDITION.CHARACTER_ELEMENT_WITHOUT_FRIEND_START and <= BUFF_CONDITION.CHARACTER_ELEMENT_WITHOUT_FRIEND_END:
                return person is not null && (charVo is not null || player!.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER)
                    && (int)person.element + (int)BUFF_CONDITION.CHARACTER_ELEMENT_WITHOUT_FRIEND_START == type;
            case BUFF_CONDITION.NOT_DEFAULT_FLYING: return buff?.IsBuff(BUFF_ID.FLYING) != true;
            // The distance from the start counts tenths of HP: start + 5 asks for a rate of at
            // least 0.5. A parent not yet initialised passes.
            case >= BUFF_CONDITION.HP_TOP_BUFF_START and <= BUFF_CONDITION.HP_TOP_BUFF_END:
                return parent != null && (!parent.IsInit || parent.HpRate >= (type - (int)BUFF_CONDITION.HP_TOP_BUFF_START) / 10f);
            case BUFF_CONDITION.NOT_RAID_SUPER_ARMOR: return buff is null || (!buff.IsBuff(BUFF_ID.RAID_SA) && !buff.IsBuff(BUFF_ID.PLAYER_RAID_SA));
            case BUFF_CONDITION.ANY_ELEMENT_WEEK_POINT: return parent != null && parent.Races is { } races && compatibility_mast_Proxy.HasAnyWeakPoint(races);
            case >= BUFF_CONDITION.ELEMENT_WEEK_POINT_START and < BUFF_CONDITION.ELEMENT_WEEK_POINT_END:
                return parent != null && parent.Races is { } weak
                    && compatibility_mast_Proxy.HasWeakPoint(weak,
                        ((ATTACK_ELEMENT)(type - (int)BUFF_CONDITION.ELEMENT_WEEK_POINT_START)).ToAttackElementString() ?? "");
            case BUFF_CONDITION.NO_OSD: return !BattleUtili.IsOsd;
            // Conditions without a case here don't prevent attaching.
            default: return true;
        }
    }

    public void OnConditionChangeFromChara(BUFF_CONDITION cond)
    {
        // A copy, since a changed condition may have effects that reach back into the list.
        foreach (var entry in m_BuffList.ToArray())
            if (entry.ConditionType == cond)
                entry.SetEnableCondition(m_Parent);
    }

    public void OnConditionChange(BattleBuffData buff)
    {
        // Tells the actor the state the entry already has; Update calls this after an entry
        // reports COND_CHANGE.
        if (m_Parent != null)
            m_Parent.ConditionChangeBuff(buff, buff.m_EnableCondition, true, false);
    }

    /// <summary>
    /// List.ForEach throws if the list changes on the way, so these three reactions must not attach
    /// or detach buffs.
    /// </summary>
    public void OnSetNpcFromChara() => m_BuffList.ForEach(static entry => entry.OnSetNpc());
    public void OnDashFromChara() => m_BuffList.ForEach(static entry => entry.OnDash());
    public void ChargeMax() => m_BuffList.ForEach(static entry => entry.ChargeMax());

    public void OnParentSkill(BattleSkill skill)
    {
        // The character skill is left out, and so is anyone who isn't a player.
        if (m_Parent is BattlePlayer player && skill != player.CharacterSkill)
            foreach (var entry in m_BuffList.ToArray())
                if (entry.BuffId == BUFF_ID.EFFECT_ON_SKILL_START)
                    player.PlayChildEffect(entry.TryGetStringParam(0, ""));
    }

    public void EffectReset(BUFF_ID buff_id)
    {
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buff_id)
                entry.EffectReset();
    }

    /// <summary>Fires of the same hand burn anew, each on its own beat.</summary>
    public void ResetMultipleBurningTime(BattleBuffData buffData)
    {
        var full = buffData.DefaultEffectTime;
        foreach (var entry in m_BuffList)
        {
            if (entry.BuffId != BUFF_ID.MULTIPLE_BURNING || entry.Attacker != buffData.Attacker)
                continue;
            // Lifts the remaining time to within a second of the full one but keeps its fraction,
            // which is the beat. With 10 as full time, 3.4 becomes 3.4 + 6 = 9.4, and 12.3 becomes
            // 9 + 0.3 = 9.3.
            entry.EffectTime = entry.EffectTime > full ? full - 1f + entry.EffectTime % 1f : entry.EffectTime + (int)(full - entry.EffectTime);
            entry.EffectReset(full);
        }
    }

    public void ChainComboConditionDisable() => Disable(static condition => condition.IsChainCombo());

    public void ChainComboV2ConditionDisable()
    {
        // While the lock buff is held, the V2 conditions stay as they are; the older chain combo
        // knows no such lock.
        if (!IsBuff(BUFF_ID.CHAIN_COMBO_V2_CONDITION_LOCK))
            Disable(static condition => condition.IsChainComboV2());
    }

    /// <summary>
    /// Switches conditions off without detaching, so the entries stay in the list.
    /// </summary>
    void Disable(Predicate<BUFF_CONDITION> isMeant)
    {
        foreach (var entry in m_BuffList)
            if (isMeant(entry.ConditionType))
                entry.SetDisacleCondition();
    }
}
