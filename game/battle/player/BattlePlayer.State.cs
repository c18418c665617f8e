/*
 * Works out on demand how a battle character stands at the moment: whether she can be hurt, which
 * colour she shows, how fast she is and whom she may hit. Many answers start from the base class
 * and are bent by her mode, her buffs, her PvP controller or the player she shadows. Two timers
 * link the rest: Invalid and StatusColor read them, and UpdateInvalidTimes wears them down.
 */
namespace Tomoshibi;

/// <summary>What a lantern-bearer answers in her own way.</summary>
public sealed partial class BattlePlayer
{
    const float BlinkTime = 0.4f;
    /// <summary>
    /// Range of AnimeSpeed in which ConstAnimeSpeedTime shortens a first common attack. The lower
    /// bound counts and the upper doesn't: -20 and -10.5 qualify, -10 does not. A revise value of
    /// 0.25 then turns a time of 1 into 1 / 1.25 = 0.8.
    /// </summary>
    const float SlowestConstSpeed = -20f;
    const float FastestConstSpeed = -10f;

    /// <summary>
    /// UpdateInvalidTimes advances it while InvalidTime runs; StatusColor needs only its parity, so
    /// where it starts doesn't matter.
    /// </summary>
    int m_InvalidFrameCount;

    /// <summary>Nothing hits her while it lasts.</summary>
    public float InvalidTime { get; set; }
    public float DashInvalidTime { get; set; }

    public override BattleCopyOtherCharaAnim? BattleCopyOtherCharaAnim => m_BattleCopyOtherCharaAnim;
    public override bool IsNoArmor => m_Mode.IsThrown() || Invalid == INVALID_TYPE.UNAVAILABLE_SUPER_ARMER_AND_BLIND;
    public override BattleMasterData[] AllMaster => [.. base.AllMaster, .. m_Skills.Select(static skill => skill?.BattleMaster).OfType<BattleMasterData>()];
    public override bool IsTypeCommonAttack1 => m_TypeVo is not null && chara_sort_mast_Proxy.IsCommonAttack1(m_TypeVo, (int)m_Mode);
    public override bool IsTypeCommonAttack2 => m_TypeVo is not null && chara_sort_mast_Proxy.IsCommonAttack2(m_TypeVo, (int)m_Mode);
    public override float Spd => Battle.IsOsd && m_PvpCtrl is not null ? m_PvpCtrl.GetSpd(base.Spd) : base.Spd;
    public override bool IsWallThrough => !(Battle.IsOsd && BattlePvpManager.IsIgnoreThroughMotion(CurrentSkill)) && base.IsWallThrough;
    public override REGION TargetRegion =>
        Battle.IsOsdVs ? REGION.PLAYER_AND_NOT_SELF | REGION.ENEMY | REGION.ENEMY_GIMMICK : REGION.ENEMY | REGION.ENEMY_GIMMICK;
    public override bool IsAttackEnable => m_ShadowAvaterParent != null ? m_ShadowAvaterParent.IsAttackEnable : base.IsAttackEnable;
    public override bool IsChargeEnd => !string.IsNullOrEmpty(m_BattleChargeEffectData?.EffectId);
    public override BattlePlayer? ShadowAvaterParent => m_ShadowAvaterParent;
    public override string? MiniHpName => m_MiniHpName;
    public override float MiniHpHeight => ImageParam == null ? base.MiniHpHeight : ImageParam.m_MiniHpHeight;
    public override bool InputEnable => !m_IsSwitchOutFlag && base.InputEnable;
    public override bool IsResetOnChangeAnim => false;

    public override bool IsLeft
    {
        get => base.IsLeft;
        set
        {
            base.IsLeft = value;
            m_ShadowAvater?.OnReturn();
        }
    }

    /// <summary>The player's own shadow, who runs along in a race: as dark as somebody in a story who only listens, but for the lamp.</summary>
    public bool IsRunningShadow
    {
        get => isRunningShadow;
        set
        {
            isRunningShadow = value;
            if (m_Anim != null)
                m_Anim.ShiningBone = value ? CoopPlayerVO.Lamp : "";
        }
    }

    /// <summary>Of her picture in the display.</summary>
    public Color FaceColor => isRunningShadow ? shadowFaceColor : Color.White;

    static readonly Color shadowFaceColor = new(0.66f, 0.69f, 0.95f);
    bool isRunningShadow;

    /// <summary>Near her end she blinks red, and while nothing hits her she flickers.</summary>
    public override Color StatusColor
    {
        get
        {
            var color = IsPinch && !IsDead && !HasBuff(BUFF_ID.BODY_BLACK) && !HasBuff(BUFF_ID.FROST_BITE)
                ? IsSuperSkill ? Color.White : PinchColor : base.StatusColor;
            if (isRunningShadow)
                color *= CoopPlayerVO.Dusk;
            // Comes last, so that no tint can undo it: at even counts the alpha becomes 0, which
            // hides her in every other counted frame.
            return InvalidTime > 0f && m_InvalidFrameCount % 2 == 0 ? color.WithAlpha(0f) : color;
        }
    }

    static Color PinchColor
    {
        get
        {
            // The fade is numbered by the time before this frame, so a frame that crosses a
            // boundary still completes the old fade: at 0.81 with a step of 0.02, fade is 1 and
            // the share of 1.025 is cut to 1, pure white. Even fades run from white to red, odd
            // ones back.
            var fade = (int)((Battle.GameTime - Battle.GameDeltTime) / BlinkTime);
            var share = Math.Clamp(Battle.GameTime / BlinkTime - fade, 0f, 1f);
            var whiteness = fade % 2 == 0 ? 1f - share : share;
            return new(1f, whiteness, whiteness);
        }
    }

    public override INVALID_TYPE Invalid
    {
        get
        {
            if (Battle.IsOsd && m_PvpCtrl?.IsGoal == true || InvalidTime > 0f)
                return INVALID_TYPE.ALL;
            var own = base.Invalid;
            // DODGE passes through even in a protected dash, so callers can still tell a dodge
            // from plain immunity.
            if (own != INVALID_TYPE.DODGE && m_Mode.IsDash() && DashInvalidTime > 0f)
                return INVALID_TYPE.ALL;
            return own == INVALID_TYPE.SUPER_ARMER ? INVALID_TYPE.RAID_SUPER_ARMER : own;
        }
    }

    /// <summary>What she has learned shortens her first string.</summary>
    public override float ConstAnimeSpeedTime =>
        m_BattleMotionData is { AnimeSpeed: >= SlowestConstSpeed and < FastestConstSpeed } && IsTypeCommonAttack1
            ? base.ConstAnimeSpeedTime / (1f + m_ReviseCtrl.GetReviseValue(CharaReviseType.ATTACK_MOTION_SPEED_RATE_UP))
            : base.ConstAnimeSpeedTime;

    /// <summary>
    /// Keeps the longer of both: 0.5 asked for with 2 left leaves 2, so a short protection can't
    /// cut a long one.
    /// </summary>
    public void SetInvalidTime(float time) => InvalidTime = Math.Max(InvalidTime, time);

    void UpdateInvalidTimes()
    {
        if (InvalidTime > 0f)
        {
            m_InvalidFrameCount++;
            InvalidTime -= GameDeltaTime;
        }
        if (DashInvalidTime <= 0f)
            return;
        // Leaving the dash forfeits what is left; within it the time stands still until the motion
        // reports IsDashInvalidEnd.
        if (!m_Mode.IsDash())
            DashInvalidTime = 0f;
        else if (m_BattleMotionData?.Invalid.IsDashInvalidEnd() == true)
            DashInvalidTime -= GameDeltaTime;
    }
}
