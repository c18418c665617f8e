/*
 * Decides which mode a hit puts a character into and keeps the links between holder and held.
 * DamageModeChange asks its questions from the strongest to the weakest, and the first answer ends
 * it; a throw first ties the two together through SetThrown or SetPluralThrown. A single hold
 * lives in the holder's m_ThrowChild, a plural one in his m_ThrowChildren, and both in the held
 * one's m_ThrowParent. Releasing works through the mode: the held one is sent to THROWN_RELEASE.
 */
using static Tomoshibi.BattleDefine.CHARA_MODE;

namespace Tomoshibi;

/// <summary>How somebody takes a hit, and who holds whom.</summary>
public partial class BattleCharacterBase
{
    /// <summary>False when he keeps doing what he did.</summary>
    public virtual bool DamageModeChange(DamageArg arg, out bool isUpperBlocked)
    {
        // Stays false on every early return; only a hit on the ground that reaches the end can set
        // it.
        isUpperBlocked = false;
        // A hit without a row counts as plain DAMAGE.
        var (row, result, mode) = (arg.AttackData, arg.DamageRes, arg.AttackData?.DamageMode ?? DAMAGE);
        bool Has(ATTACK_CHARACTERISTIC word) => row?.Characteristic.HasFlag(word) == true || arg.Skill?.Characteristic.HasFlag(word) == true;
        bool Go(CHARA_MODE next)
        {
            ModeChange(next);
            return true;
        }
        var isPlain = mode is DAMAGE or CONST_MOVE_DAMAGE or Z_MOVE_DAMAGE or CHARA_MODE.EXTINCTION_WHEN_DEAD;
        var isBlow = mode.IsBlowDamage();
        var isArmorless = row?.CheckArmorless(this, true) == true;
        // A blow is blocked only for someone nobody holds; one in a throw still flies.
        var isBlowBlocked = isBlow && m_ThrowParent == null && !isArmorless && IsBlowInvalid;
        var isUpper = mode is UPPER_DAMAGE or UPPER_DAMAGE_UNLIMIT or UPPER_DAMAGE_HANABI && !isArmorless && IsUpperInvalid;
        var isThrow = mode is SHORT_DEAD_DAMAGE or THROW_SIDE_BLOW or THROW_PARABOLA_BLOW or THROWN_RELEASE || mode.IsThrown();
        var isSparing = Has(ATTACK_CHARACTERISTIC.COMBO_NO_KILL);
        var isVanishing = (mode == CHARA_MODE.EXTINCTION_WHEN_DEAD || Has(ATTACK_CHARACTERISTIC.EXTINCTION_WHEN_DEAD)) && !HasBuff(BUFF_ID.INVALID_EXTINCTION);

        // Stands before the death check, so it applies at zero HP too. QUELMIRA_DANCE adds a drawn
        // number to the enum value, so the modes after it must keep their order.
        if (mode is QUELMIRA_DANCE or QUELMIRA_DANCE2 or QUELMIRA_DANCE3)
            return m_BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.INVALID_DANCE) != true
                && Go(mode == QUELMIRA_DANCE ? QUELMIRA_DANCE + Dice.Range(0, 2) : mode);
        if (Hp <= 0f)
        {
            // Blows, throws and bounds carry a dead body on through the checks below, and so does
            // COMBO_NO_KILL. A plain DAMAGE at zero HP without it ends in DEAD_FLY, or in DEAD_END
            // if a small enough body vanishes.
            var isKept = ((isBlow || isThrow) && !isBlowBlocked) || mode is SIDE_BOUND or TOP_BOUND or DOWN || isSparing;
            if (!isKept || isVanishing || (Invalid.IsRaidSuperArmer() && row?.CheckRaidArmorless(this) != true))
                return Go(isVanishing && DamageBodySize < Battle.ExtinctionWhenDeadSize ? DEAD_END : DEAD_FLY);
            if (mode == DOWN)
                return Go(DEAD_BOUND);
        }
        if (mode == FALL)
            return Go(FALL);
        if (HasBuff(BUFF_ID.FREEZE) || HasBuff(BUFF_ID.EXQUE))
            return Go(FREEZE);
        if (HasBuff(BUFF_ID.UPPER_DAMAGE_UNLIMIT_FREEZE))
            return Go(UPPER_DAMAGE_UNLIMIT_FREEZE);
        // The flag is used up by the first hit that gets here; a sparing hit leaves it set for a
        // later one.
        if (IsCountered && !isSparing)
        {
            IsCountered = false;
            return Go(COUNTER);
        }
        if (result?.IsAnyGuard == true)
        {
            // The mode may change to GUARD, yet the answer is false, because the hit itself brings
            // no damage mode.
            if (HasBuff(BUFF_ID.PAUSE_ON_GUARD))
                ModeChange(GUARD);
            return false;
        }
        // Armour keeps the current mode unless the hit killed. Super armour in the middle of a
        // blow is the exception and goes to AIR_DAMAGE.
        if (result is { m_IsKilled: false } && (result.m_IsSuperArmor || result.m_IsArmor))
            return m_Mode.IsBlowDamage() && result.m_IsSuperArmor && Go(AIR_DAMAGE);
        // The hold is made before the mode changes, so the new mode already finds its parent. If
        // it fails, he is released instead.
        if (mode.IsThrown())
            return Go((mode == PLURAL_THROWN_INVISIBLE ? SetPluralThrown(arg) : SetThrown(arg)) ? mode : THROWN_RELEASE);
        if (isPlain && Invalid == INVALID_TYPE.DOWN && !isArmorless)
            return Go(DOWN_DAMAGE);
        // In the air a blocked blow or upper becomes AIR_DAMAGE and isn't reported as blocked.
        if (IsAir)
            return Go(mode == CONST_MOVE_GROUND_AND_AIR_DAMAGE ? CONST_MOVE_AIR_DAMAGE
                : isPlain || isUpper || isBlowBlocked || mode == UPPER_DAMAGE ? AIR_DAMAGE
                : mode);
        isUpperBlocked = isUpper || isBlowBlocked;
        return Go(isUpperBlocked ? CONST_GROUND_DAMAGE : mode);
    }

    /// <summary>The attacker takes hold of this one; false when he prefers whom he has.</summary>
    public bool SetThrown(DamageArg arg)
    {
        // Needs a row whenever there is an attacker, since the hold takes its place from it.
        if (arg.Attacker == null)
            return false;
        var holder = arg.Attacker;
        if (holder.m_ThrowChild != null && holder.m_ThrowChild != this)
        {
            // The holder keeps a victim who can be attacked rather than change to one who can't.
            if (holder.m_ThrowChild.IsAttackEnable && !IsAttackEnable)
                return false;
            holder.ReleaseThrowChild();
            holder.ReleaseThrowChildren(null);
        }
        // The old holder lets go before the new links are set; afterwards m_ThrowParent would
        // already name the new one.
        if (m_ThrowParent != null && m_ThrowParent != holder)
        {
            var before = m_ThrowParent;
            before.ReleaseThrowChild();
            before.ReleaseThrowChildren(this);
        }
        HangOn(holder, arg.AttackData, arg.AttackData.DamageMode == ATTRACT_THROWN);
        // Set only after the releases above, which would otherwise let go of this one at once.
        holder.m_ThrowChild = this;
        return true;
    }

    public bool SetPluralThrown(DamageArg arg)
    {
        if (arg.Attacker == null)
            return false;
        var holder = arg.Attacker;
        // A repeated hit by the same holder only moves him, so he isn't put on the list twice.
        if (m_ThrowParent == holder)
        {
            Node.LocalPosition = arg.AttackData.DamageMove;
            return true;
        }
        if (m_ThrowParent != null)
            m_ThrowParent.ReleaseThrowChild();
        HangOn(holder, arg.AttackData, false);
        holder.m_ThrowChildren.Add(this);
        return true;
    }

    void HangOn(BattleCharacterBase holder, BattleAttackData row, bool keepsPlace)
    {
        // With keepsPlace he stays where he is in the world, as ATTRACT_THROWN asks; otherwise the
        // row's DamageMove becomes his place relative to the parent.
        Node.SetParent(holder.m_AnimParent != null ? holder.m_AnimParent : holder.Node, keepWorldPlace: keepsPlace);
        if (!keepsPlace)
            Node.LocalPosition = row.DamageMove;
        IsLeft = true;
        m_ThrowParent = holder;
    }

    public virtual void ReleaseThrowChild()
    {
        if (m_ThrowChild != null)
            m_ThrowChild.ModeChange(THROWN_RELEASE);
    }

    public virtual void ReleasePluralThrow()
    {
        // Takes him off the list only; m_ThrowParent still names the holder afterwards.
        if (m_ThrowParent != null)
            m_ThrowParent.m_ThrowChildren.Remove(this);
    }

    /// <summary>One of them, or all. Each leaves the list by itself.</summary>
    public virtual void ReleaseThrowChildren(BattleCharacterBase? child)
    {
        // Walks over a copy, because each one released takes himself out of the list.
        foreach (var held in m_ThrowChildren.ToArray())
            if (held != null && (child == null || held == child))
                held.ModeChange(THROWN_RELEASE);
    }
}
