/*
 * Holds the state of one fighter that the rest of the class works on: skills, super skill gauge,
 * switch time, helpers for buffs and the links between a player and her shadow. From it come the
 * tests of who steers her and whether she may switch. Two ways lead back to full health through
 * Revive: ChargeMax continues the fight with everything filled up, while ParamResetForRetry starts
 * it over with counts cleared and buffs built anew. PreFinalize gives her figure back and also
 * runs from OnDestroy.
 */
namespace Tomoshibi;

/// <summary>A lantern-bearer in battle: one of the party, a friend, somebody else in the room, or a shadow of one of them.</summary>
public sealed partial class BattlePlayer : BattleCharacterBase
{
    /// <summary>Her lantern's light on the road.</summary>
    [Wired(Optional = true)] SpriteRenderer? m_Pool;

    bool m_IsInit;
    /// <summary>
    /// Counts up, not down: GoOut sets 0, UpdateBackGround adds to it, and at
    /// Define.SWITCH_COOL_TIME she is ready.
    /// </summary>
    float m_SwitchCoolTime;
    bool m_IsSwitchOutFlag;
    int m_ActiveCount;
    float m_SuperSkillGaugeMax, m_SuperSkillGauge, m_SuperSkillRevision, m_SuperSkillBuffTime;
    int m_SuperSkillPower;
    BattleCoopSpecialSkillLockCtrl? m_CoopSpecialSkillLockCtrl;
    /// <summary>
    /// Slot 0 is CharacterSkill and slot 1 is Skill. A null marks an empty slot, so positions hold
    /// and readers have to allow for it.
    /// </summary>
    BattleSkill?[] m_Skills = [];
    /// <summary>
    /// -1 means no skill: ElementAtOrDefault then gives null for CurrentSkill instead of throwing.
    /// </summary>
    int m_CurrentSkillIndex = -1;
    BattleCopyOtherCharaAnim? m_BattleCopyOtherCharaAnim;
    BattleCharacterBase? m_DodgeAttacker;
    BattleWoodenDummyCtrl? m_WoodenDummyCtrl;
    Sprite? m_WoodenDummyUniqueIcon;
    BattleBuffCountUICtrl? m_BuffCountUICtrl;
    BattleElementAttackBuffCtrl m_ElementAttackBuffCtrl = new();
    CharaVO? m_CharacterVo;
    chara_sort_mast_VO? m_TypeVo;
    CharacterType m_SortType;
    BattleReviseCtrl m_ReviseCtrl = new();
    readonly BattleUniqueReviseRate m_UniqueReviseRate = new();
    Sprite? m_SuperSkillCutInSprite;
    BattleShadowAvater? m_ShadowAvater;
    /// <summary>
    /// Set on a shadow; IsAttackEnable then asks this player instead of the base.
    /// </summary>
    BattlePlayer? m_ShadowAvaterParent;
    BattleCommonThrow? m_CommonThrow;
    BattleSpecialSkillSkipCtrl? m_SpecialSkillSkipCtrl;
    BattleContinueLimitTimeCtrl? m_ContinueLimitTimeCtrl;
    BattlePvpPlayerCtrl? m_PvpCtrl;
    string? m_MiniHpName, m_AwardName;
    Sprite? m_AwardIcon;

    public long UserId { get; set; }
    public Vector3 InitialStagePos { get; set; }
    /// <summary>A lesson keeps the gauge as it is.</summary>
    public bool IsPauseSuperSKillGauge { get; set; }
    public bool IsTutorialSwitch { get; set; }
    public BattleCharacterImageParam? ImageParam { get; set; }
    public BattleCharacterCutInParam? CutInParam { get; set; }
    public BattleCharacterCutInParam_FormChange? CutInParamFormChange { get; set; }
    /// <summary>Her health has been gone once.</summary>
    public bool IsBreak { get; set; }
    public bool IsPinchVoice { get; set; }
    public float TotalDamage { get; set; }
    public float TotalDamageNoOverKill { get; set; }
    public int SuperSkillCount { get; set; }
    public int UseHealItemCount { get; set; }

    public int SuperSkillPower => m_SuperSkillPower;
    public float SuperSkillRevision => m_SuperSkillRevision;
    public float SuperSkillBuffTime => m_SuperSkillBuffTime;
    public float SuperSkillGauge => m_SuperSkillGauge;
    public float SuperSkillGaugeMax => m_SuperSkillGaugeMax;
    /// <summary>
    /// A maximum of 0 gives a rate of 0, which avoids dividing by zero.
    /// </summary>
    public float SuperSkillGaugeRate => m_SuperSkillGaugeMax > 0f ? m_SuperSkillGauge / m_SuperSkillGaugeMax : 0f;
    public BattleCoopSpecialSkillLockCtrl? SpecialSkillLockCtrl => m_CoopSpecialSkillLockCtrl;
    public BattleWoodenDummyCtrl? WoodenDummyCtrl => m_WoodenDummyCtrl;
    public Sprite? WoodenDummyUniqueIcon => m_WoodenDummyUniqueIcon;
    public BattleBuffCountUICtrl? BuffCountUICtrl => m_BuffCountUICtrl;
    public BattleElementAttackBuffCtrl ElementAttackBuffCtrl => m_ElementAttackBuffCtrl;
    public BattleCharacterBase? DodgeAttacker => m_DodgeAttacker;
    public CharaVO? CharacterVo => m_CharacterVo;
    public chara_sort_mast_VO? TypeVo => m_TypeVo;
    public CharacterType MotionType => m_SortType;
    public BattleReviseCtrl ReviseCtrl => m_ReviseCtrl;
    public BattleUniqueReviseRate UniqueReviseRate => m_UniqueReviseRate;
    public Sprite? SuperSkillCutInSprite => m_SuperSkillCutInSprite;
    public BattleShadowAvater? ShadowAvater => m_ShadowAvater;
    public BattleCommonThrow? CommonThrow => m_CommonThrow;
    public BattleSpecialSkillSkipCtrl? SpecialSkillSkipCtrl => m_SpecialSkillSkipCtrl;
    public BattleContinueLimitTimeCtrl? ContinueLimitTimeCtrl => m_ContinueLimitTimeCtrl;
    public BattlePvpPlayerCtrl? PvpCtrl => m_PvpCtrl;
    public string? AwardName => m_AwardName;
    public Sprite? AwardIcon => m_AwardIcon;
    public float SwitchCoolTime => m_SwitchCoolTime;
    public int ActiveCount => m_ActiveCount;
    public bool IsSwitchOutFlag => m_IsSwitchOutFlag;
    /// <summary>Her own, then that of what she carries.</summary>
    public BattleSkill?[] Skills => m_Skills;
    public BattleSkill? CharacterSkill => m_Skills.FirstOrDefault();
    public BattleSkill? Skill => m_Skills.ElementAtOrDefault(1);
    public BattleSkill? CurrentSkill => m_Skills.ElementAtOrDefault(m_CurrentSkillIndex);
    public int EnableSkillNum => m_Skills.Count(static skill => skill is not null);

    /// <summary>Those who decide for themselves don't take it from outside.</summary>
    public int CurrentSkillindex
    {
        get => m_CurrentSkillIndex;
        set
        {
            // For other kinds the assignment is dropped silently, so a caller can't count on
            // reading back what it set.
            if (CharacterType is CHARACTER_TYPE.PHOTON_PLAYER or CHARACTER_TYPE.PHOTON_NPC or CHARACTER_TYPE.SHADOW_AVATER)
                m_CurrentSkillIndex = value;
        }
    }

    /// <summary>
    /// Stops at 1 although the time can run on: at 1.5 times SWITCH_COOL_TIME it is still 1.
    /// IsSwitchOver looks at the uncut time.
    /// </summary>
    public float SwitchCoolTimeRate => Math.Min(m_SwitchCoolTime / Define.SWITCH_COOL_TIME, 1f);
    public bool IsSwitchOver => !Battle.IsCoop && m_SwitchCoolTime >= Define.SWITCH_COOL_TIME_OVER;
    /// <summary>
    /// Refused while time stands still, and when the current chain offers no condition tied to the
    /// super skill button; missing chain data refuses too.
    /// </summary>
    public bool CanSwitch => !IsDead && Battle.GameDeltTime > 0f && !IsForceSuperSkill()
        && m_BattleChainData?.NextConditionTypes.Any(static condition => condition.IsSuperSkillButton()) == true;
    public bool CanFirstAttack => m_BattleChainData?.NextMotionIds.Contains(CHARA_MODE.ATTACK1) == true;
    public bool IsPinch => HpBarRate <= Battle.GameConstPinchHpRate;
    public bool IsNpc => CharacterType is CHARACTER_TYPE.NPC or CHARACTER_TYPE.PHOTON_NPC;
    public bool IsBerserk => SVO.battle_quest?.AutoFlag == BattleQuestAutoFlag.FORCE_AUTO || HasBuff(BUFF_ID.BERSERK);
    /// <summary>
    /// Who decides depends on her kind: a networked NPC is steered on the master client alone, so
    /// that the other clients only follow. IsBerserk stands outside the switch and overrides every
    /// kind, even a networked player.
    /// </summary>
    public bool IsAuto => CharacterType switch
    {
        CHARACTER_TYPE.PLAYER => Battle.AutoMode != BattleAutoModeCtrl.AUTO_MODE.NON,
        CHARACTER_TYPE.NPC => true,
        CHARACTER_TYPE.PHOTON_NPC => IsMasterClient,
        _ => false,
    } || IsBerserk;
    public bool IsAutoCoolTimeEnable => IsNpc && !IsBerserk;
    public bool IsNpcSkillEnable => IsNpc || HasBuff(BUFF_ID.ORIGINAL_COMBO);
    public bool IsNpcSuperSkillEnable => HasBuff(BUFF_ID.ORIGINAL_COMBO) && IsSkill;
    /// <summary>
    /// True where another client runs her, so an NPC here is either IsAuto or on this side, apart
    /// from berserk.
    /// </summary>
    public bool IsDamageFromCoop => CharacterType == CHARACTER_TYPE.PHOTON_PLAYER || CharacterType == CHARACTER_TYPE.PHOTON_NPC && !IsMasterClient;
    public bool IsCoolTimeAndAttackEnd => AutoCoolTime <= 0f;
    public Skeleton? BreakCutInFacePrefab => CutInParam == null ? null : CutInParam.m_BreakCutIn;

    public bool CheckThrowable() => m_ReviseCtrl.GetReviseValue(CharaReviseType.COMMON_THROW_POWER_UP) > 0f || HasBuff(BUFF_ID.DEFAULT_THORWABLE);

    public override void PostInitAfterEffect()
    {
        base.PostInitAfterEffect();
        InitAutoData();
    }

    /// <summary>Back on her feet after a continue.</summary>
    public override void ChargeMax()
    {
        Revive();
        // Filled to the higher mark, so IsSwitchOver holds at once outside coop.
        m_SwitchCoolTime = Define.SWITCH_COOL_TIME_OVER;
        ChargeMaxSuperSkillForContinue();
        if (m_Buff is { } buffs)
        {
            buffs.ChargeMax();
            m_WoodenDummyCtrl?.ChargeMax(buffs);
            m_BuffCountUICtrl?.ChargeMax(buffs);
            FillCoins(buffs);
            buffs.AttachTargetBuffFromList(m_CharacterVo?.m_chara_mast_VO?.buff, BUFF_ID.ZOVURODE_GUTS_PARGE);
            // Once more, because FillCoins reads the limit when it is called and buffs have been
            // attached since.
            FillCoins(buffs);
        }
        if (m_BattleUiMiniHp == null)
            return;
        // Those who wait off the field only have their gauge reset; opening it would show a bar
        // with nobody there.
        if (!Battle.FieldPlayers.Contains(this))
        {
            m_BattleUiMiniHp.m_HpGauge.Reset(this);
            return;
        }
        m_BattleUiMiniHp.Open();
        m_BattleUiMiniHp.Show(Vector3.Zero);
    }

    void ChargeMaxSuperSkillForContinue()
    {
        m_SuperSkillGauge = m_SuperSkillGaugeMax;
        if (BattleUI.Instance != null)
            BattleUI.Instance.SuperSkilllButton.OnContinue(this);
    }

    static void FillCoins(BattleBuff buffs)
    {
        if (!buffs.IsBuff(BUFF_ID.COUNT_LIMIT_BUFF))
            return;
        // The old count goes first, so the new one replaces it rather than joining it. Without a
        // limit buff nothing is touched.
        buffs.DetachBuff(BUFF_ID.COUNT_BUFF);
        buffs.AttachBuffFromID(BUFF_ID.COUNT_BUFF, buffs.GetBuffParamSum(BUFF_ID.COUNT_LIMIT_BUFF, 1f), -1f);
    }

    void Revive()
    {
        m_Hp = MaxHp;
        IsBreak = IsDeadly = IsPinchVoice = false;
        OverWriteVoiceKey = "";
    }

    public void ParamResetForRetry()
    {
        Revive();
        m_ActiveCount = SuperSkillCount = UseHealItemCount = 0;
        TotalDamage = AutoNextMapMoveStartTime = m_SuperSkillGauge = 0f;
        // Ready, but not at the higher mark that ChargeMax gives; the super skill gauge likewise
        // starts empty here and full there.
        m_SwitchCoolTime = Define.SWITCH_COOL_TIME;
        foreach (var skill in m_Skills)
            skill?.ChargeMax();
        // A copy, because letting an effect go may take it out of the list; Clear then drops
        // whatever stays behind.
        foreach (var effect in m_ChildEffects.ToArray())
            OnChildEffectDelete(effect);
        m_ChildEffects.Clear();
        m_Buff?.DetachBuffOnDeadEnd();
        var isLeading = Battle.Player == this;
        // The mode changes while the old buffs still exist. Only then are they dropped and built
        // again from the party's record, or from m_CharacterVo when the party has none for her.
        ModeChange(isLeading ? CHARA_MODE.START_WAVE_IN : CHARA_MODE.WAIT);
        m_Buff?.BuffList.Clear();
        m_Status = new();
        m_Buff = m_Status.Create(SVO.battle_party?.GetByID(Id) ?? m_CharacterVo!,
            SVO.battle_party?.leader_chara, SVO.battle_helper?.m_HelperChara, this, null, false);
        m_Buff.ChargeMax();
        Node.Active = isLeading;
        // The count was zeroed above, and whoever leads already stands on the field.
        if (isLeading)
            m_ActiveCount = 1;
        // Has to follow the new m_Buff, since the bar is reset from this player's present state.
        if (m_BattleUiMiniHp != null)
        {
            m_BattleUiMiniHp.m_HpGauge.Reset(this);
            m_BattleUiMiniHp.m_Buff.Reset(this);
            if (!isLeading)
                m_BattleUiMiniHp.Close();
        }
        if (m_ShadowAvater is null)
            return;
        m_ShadowAvater.End();
        if (m_ShadowAvater.ShadowPlayer != null)
            m_ShadowAvater.ShadowPlayer.Node.Active = false;
    }

    /// <summary>Her figure goes back to those who lend it, as plain as it came.</summary>
    public void PreFinalize()
    {
        if (m_AnimEventObject != null)
            Destroy(m_AnimEventObject);
        // PreFinalize may run twice, by a caller and then by OnDestroy; what is destroyed or reset
        // becomes null so that the second run passes over it.
        m_AnimEventObject = null;
        if (!SetAnimSkin(m_Anim, "normal"))
            SetAnimSkin(m_Anim, "right");
        for (var i = 0; i < m_AnimColor.Length; i++)
        {
            m_AnimColor[i]?.Reset();
            m_AnimColor[i] = null;
        }
    }

    public override void ReleaseThrowChild()
    {
        base.ReleaseThrowChild();
        // Her bullets get the same call, as they can hold somebody too; those already gone are
        // skipped.
        foreach (var bullet in m_BulletList)
            if (bullet != null)
                bullet.ReleaseThrowChild();
    }

    /// <summary>Her motion begins anew.</summary>
    protected override void OnEnable()
    {
        // A hidden figure is left alone, because the toggle below would make it visible.
        if (m_Anim == null || !m_Anim.Node.Active)
            return;
        m_Anim.Node.Active = false;
        m_Anim.Node.Active = true;
    }

    protected override void OnDestroy()
    {
        // Comes before the base tears down, while the figure can still be put back.
        PreFinalize();
        base.OnDestroy();
        m_ContinueLimitTimeCtrl?.Clear();
        m_ContinueLimitTimeCtrl = null;
        AutoTarget = null;
    }
}
