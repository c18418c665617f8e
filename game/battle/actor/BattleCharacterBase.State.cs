/*
 * Gives the default answers about an actor that subclasses may override, and works out from its
 * type, mode, buffs and current rows whether it can be hurt, held or stopped. Invalid weighs the
 * motion row against the buffs in a fixed order; IsAllInvalid and IsNoArmor build on its result.
 * For the PHOTON types, IsAttackEnable and IsCoopChainEnable decide whether this program computes
 * the actor's hits and next steps, partly by asking IsMasterClient.
 */
using static Tomoshibi.BattleDefine.CHARA_MODE;

namespace Tomoshibi;

/// <summary>What each kind of actor answers in its own way.</summary>
public partial class BattleCharacterBase
{
    public virtual BattleCopyOtherCharaAnim? BattleCopyOtherCharaAnim => null;
    public virtual BattleMapEnemyParam? EnemyParam => null;
    public virtual BattleMapUniqueFlag? UniqueFlag => null;
    public virtual REGION Region { get; set; }
    public virtual BattleMasterData[] AllMaster => m_BattleMaster is null ? [] : [m_BattleMaster];
    /// <summary>
    /// The base setter drops what it is given, so the value stays Id unless a subclass overrides
    /// it.
    /// </summary>
    public virtual string MotionAnimId { get => Id; set { } }
    public virtual float HpRate => Hp / MaxHp;
    public virtual float HpBarRate => Hp / MaxHp;
    /// <summary>
    /// Tells what the bar would show after a blow without touching Hp. It isn't clamped: Hp 30 of
    /// 120 with damage 60 gives -0.25.
    /// </summary>
    public virtual float GetHpBarRate(float damage) => (Hp - damage) / MaxHp;
    public virtual float HealthOfLaterForms => 0f;
    public virtual bool IsTypeCommonAttack1 => false;
    public virtual bool IsTypeCommonAttack2 => false;
    /// <summary>
    /// A mode is a motion id, and ids from 30000 up to 39999 count as skills.
    /// </summary>
    public virtual bool IsSkill => (int)m_Mode is >= 30000 and < 40000;
    public virtual bool IsSuperSkill => m_Mode.IsSuperSkill();
    public virtual Color StatusColor => m_StatusColor;
    public virtual float Spd => m_Status.Spd;
    public virtual string[]? Races => null;
    public virtual enemy_resist_mast_VO? EnemyResistMastVo => null;
    public virtual Dictionary<string, int>? ExResist => null;
    public virtual bool IsWallThrough => m_BattleMoveData?.IsWallThrough == true || IsThroughCommon;
    public virtual int AttackTargetLayer => 0;
    public virtual REGION TargetRegion => REGION.NON;
    /// <summary>This program works out what its attacks hit.</summary>
    public virtual bool IsAttackEnable => CharacterType switch
    {
        CHARACTER_TYPE.PHOTON_PLAYER or CHARACTER_TYPE.PHOTON_BULLET => false,
        CHARACTER_TYPE.PHOTON_NPC => IsMasterClient,
        _ => true,
    };
    /// <summary>This program decides what it does next.</summary>
    public virtual bool IsCoopChainEnable => CharacterType switch
    {
        CHARACTER_TYPE.PHOTON_PLAYER => false,
        CHARACTER_TYPE.PHOTON_NPC => IsMasterClient,
        _ => true,
    };
    public virtual bool IsChargeEnd => false;
    public virtual bool IsCutIn => m_CutInEffect != null;
    public virtual BattlePlayer? ShadowAvaterParent => null;
    public virtual bool IsPvpAutoAttackThroughWallTarget => false;
    public virtual string? MiniHpName => null;
    public virtual float MiniHpHeight => 1.1f;
    public virtual REGION ColliderTarget => REGION.ENEMY;
    public virtual float BodyHeight => 0.75f;
    /// <summary>Who answers for it: whoever fired it, or it itself.</summary>
    public virtual BattleCharacterBase RootParent => this;
    public virtual BattleCharacterBase? CreatorObject => this;
    public virtual bool IsAutoTargetHeight => false;
    public virtual bool InputEnable => true;
    public virtual int SyncBulletCount { get; set; }
    public virtual Vector3 SpainScale { get; set; } = Vector3.One;
    public virtual Rect LimitMoveArea => Battle.Map.MoveArea;

    /// <summary>
    /// Facing left mirrors the whole node through a scale of -1 on x, so children turn with it.
    /// </summary>
    public virtual bool IsLeft
    {
        get => m_IsLeft;
        set
        {
            m_IsLeft = value;
            Node.LocalScale = value ? new(-1f, 1f, 1f) : Vector3.One;
            // Without a battle the skins are left alone, but the side and the scale are already
            // set.
            if (SQ_BattleCtrl.Instance == null)
                return;
            var skin = value ? "left" : "right";
            SetAnimSkin(m_Anim, skin);
            SetAnimSkin(m_EffectAnim, skin);
        }
    }

    /// <summary>
    /// Set it through IsLeft; a direct write leaves scale and skins on the old side.
    /// </summary>
    protected bool m_IsLeft;

    /// <summary>What blows can do to it now.</summary>
    public virtual INVALID_TYPE Invalid
    {
        get
        {
            var motion = m_BattleMotionData?.Invalid ?? INVALID_TYPE.NON;
            // Comes before the other tests, so on a co-op program that isn't the master no buff or
            // motion can open a player gimmick to blows.
            if (Battle.IsCoop && !IsMasterClient && Region == REGION.PLAYER_GIMMICK)
                return INVALID_TYPE.ALL;
            // Returned ahead of the buffs, so a guard can't hide it; IsNoArmor looks for this very
            // value.
            if (motion == INVALID_TYPE.UNAVAILABLE_SUPER_ARMER_AND_BLIND)
                return motion;
            if (m_Buff is not null)
            {
                // The guard holds while another enemy still has Hp. With two enemies at 50 and 0,
                // the one at 50 gets no guard from this buff.
                if (m_Buff.GetBuffParamSum(BUFF_ID.LAST_ENEMY, 1f) > 0f && Battle.Enemies.Exists(enemy => enemy != null && enemy != this && enemy.Hp > 0f))
                    return INVALID_TYPE.FORCE_GUARD;
                if (m_Buff.GetBuffParamSum(BUFF_ID.GUARD, 1f) > 0f)
                    return INVALID_TYPE.FORCE_GUARD;
                // This reads the same property on the parent. RootParent is the actor itself by
                // default, and without the test against this the getter would call itself
                // endlessly.
                if (HasBuff(BUFF_ID.PARENT_INVALID_ALL_SYNC) && RootParent != null && RootParent != this && RootParent.Invalid == INVALID_TYPE.ALL)
                    return INVALID_TYPE.ALL;
            }
            // Raid armour therefore needs a motion row, while the guards above work without one.
            if (m_BattleMotionData is null)
                return INVALID_TYPE.NON;
            // The raid buffs fill in only where the motion grants nothing; any other value of the
            // row stands.
            return motion == INVALID_TYPE.NON && (HasBuff(BUFF_ID.RAID_SA) || HasBuff(BUFF_ID.PLAYER_RAID_SA)) ? INVALID_TYPE.RAID_SUPER_ARMER : motion;
        }
    }

    /// <summary>That attacker can't harm it at all.</summary>
    public bool IsAllInvalid(BattleCharacterBase? rootAttacker)
    {
        // The && binds first: a PHOTON_PLAYER enters in any case, a PHOTON_NPC only where this
        // program isn't the master.
        if (CharacterType == CHARACTER_TYPE.PHOTON_PLAYER || CharacterType == CHARACTER_TYPE.PHOTON_NPC && !IsMasterClient)
        {
            // Outside OsdVs nobody harms such an actor here. In OsdVs that holds for a missing
            // attacker and for an unfriendly one whose hits this program computes; the rest go on
            // to the tests below.
            if (!Battle.IsOsdVs || rootAttacker == null || !Region.IsFriend(rootAttacker.Region) && rootAttacker.IsAttackEnable)
                return true;
        }
        // In OsdVs a shadow can't harm the unit it belongs to. ShadowAvaterParent is null by
        // default, so a type that reports IsShadowAvater must supply one.
        if (Battle.IsOsdVs && rootAttacker != null && rootAttacker.IsShadowAvater && rootAttacker.ShadowAvaterParent!.UnitId == UnitId)
            return true;
        // FORCE_GUARD isn't among these, so a guarded actor doesn't count as beyond harm.
        return Invalid is INVALID_TYPE.ALL or INVALID_TYPE.FLYING_AND_ALL;
    }

    /// <summary>Its armour does not help it now.</summary>
    public virtual bool IsNoArmor =>
        m_Mode == AIR_DAMAGE || m_Mode.IsBlowDamage() || IsUpperDamage || m_Mode is SIDE_BOUND or TOP_BOUND || IsDamage && IsAir || m_Mode.IsThrown()
        || Invalid == INVALID_TYPE.UNAVAILABLE_SUPER_ARMER_AND_BLIND;

    /// <summary>It merely reels: nothing holds it.</summary>
    public bool IsJustDamage => IsDamage && m_Mode is not (STUN or FREEZE or UPPER_DAMAGE_UNLIMIT_FREEZE or CHARM or SLEEP or DOWN) && !m_Mode.IsThrown();

    /// <summary>Walls, ground and bodies don't stop it, whatever its move says.</summary>
    public bool IsThroughCommon =>
        IsDead && !Battle.Map.IsInMoveArea(m_MotionCenterPos) || HasBuff(BUFF_ID.THROUGH) || CharacterType == CHARACTER_TYPE.SHADOW_AVATER
        || CharacterType == CHARACTER_TYPE.PHOTON_PLAYER && m_Mode.IsCommon() && !m_Mode.IsDash();

    public virtual bool IsSkillEnable(int index) => true;
    public virtual bool IsSuperSkillEnable() => true;
    public virtual bool IsForceSuperSkill() => false;
    /// <summary>
    /// An actor without flags answers false for any key.
    /// </summary>
    public virtual bool IsUniqueFlag(BattleMapUniqueFlag.UNIQUE_FLAG key) => UniqueFlag.Alive()?.GetFlag(key) == true;
    public virtual bool IsCoinEnough(int coins) => false;
    public virtual void OnDodge(BattleCharacterBase attacker) { }
    public virtual void SuperSkillSuccess(CHARA_MODE motion) { }
    public virtual void SetNextChargeLimit(int coins) { }

    public bool IsRace(string race) => Races?.Contains(race) == true;
}
