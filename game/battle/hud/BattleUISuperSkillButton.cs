/*
 * Runs the button of the super skill: its gauge, its animator state, and the item it holds instead
 * while the state is PVP_ITEM. Init keeps the usual gauge sprite and calls Reset, which chooses
 * between the usual and the shadow look and starts the gauge anew. Update opens or closes the
 * button, then fills the gauge either from a running time count or through ShowGauge. SetItem puts
 * an item in its place and, with NON, goes back through Reset. m_State ties these together, since
 * Update and ShowGauge read it before they change anything.
 */
namespace Tomoshibi;

/// <summary>The great art and its gauge. In a race it holds what was picked up.</summary>
public sealed class BattleUISuperSkillButton : ScaleButton2D
{
    /// <summary>
    /// The numbers go to the animator as its State parameter, so they must agree with the
    /// conditions set there.
    /// </summary>
    public enum ANIM_STATE { OPEN, ORIGINAL_COMBO, BREAK, CLOSE, SHADOW_OPEN = 10, FULL = 20, PVP_ITEM = 30 }

    const int NotShownYet = -1;

    [Wired] Animator m_Animator = null!;
    [Wired] Image m_Image = null!, m_ImageIcon = null!, m_Gauge = null!;
    [Wired(Optional = true)] Sprite? m_ShadowGaugeSprite;
    [Wired(Optional = true)] Image[] m_Lights = [];
    [Wired(Optional = true)] Skeleton? m_Charge;
    [Wired(Optional = true)] string m_ChargeAnimeName = "", m_BreakAnimeName = "";
    [Wired(Optional = true)] int m_ChargeOrder, m_BreakOrder;

    Sprite? m_DefaultGaugeSprite;
    ANIM_STATE m_State;
    BattlePlayer? m_Player;
    int m_OldCount;
    float m_DelayTime;

    public Image ImageIcon => m_ImageIcon;
    /// <summary>
    /// Read back from the gauge's sprite, so it tells what the last Reset chose and not whether the
    /// buff is there now.
    /// </summary>
    public bool IsShadow => m_ShadowGaugeSprite is not null && m_Gauge.Sprite == m_ShadowGaugeSprite;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static bool CanShine => Battle.m_BattleUI != null && Battle.m_BattleUI.UICanvasGroup.Alpha > 0f && !Battle.IsEvent;

    public void Init(BattlePlayer player)
    {
        // Has to come before Reset, which may lay the shadow sprite over it. A second Init during
        // a shadow would keep the wrong one.
        m_DefaultGaugeSprite = m_Gauge.Sprite;
        Reset(player, false);
    }

    public void Reset(BattlePlayer player, bool isPvpSuperSkill)
    {
        m_Player = player;
        m_OldCount = NotShownYet;
        m_DelayTime = 0f;
        // When IsOsd is set the buff alone is not enough; the caller must also say that this is
        // the super skill of a pvp battle.
        var isShadow = player.HasBuff(BUFF_ID.SHADOW_SUPER_SKILL) && (!Battle.IsOsd || isPvpSuperSkill);
        m_Gauge.Sprite = isShadow ? m_ShadowGaugeSprite : m_DefaultGaugeSprite;
        // The shadow uses the same icon, turned left to right by the negative scale.
        m_ImageIcon.Node.LocalScale = new(isShadow ? -1f : 1f, 1f, 1f);
        // A shadow that cannot be used yet is hidden, except when IsOsd is set. ShowGauge brings
        // it back when the gauge is full.
        var isThere = !isShadow || player.IsSuperSkillEnable() || Battle.IsOsd;
        Node.Active = isThere;
        // This also leaves PVP_ITEM, without which the Update below would not set the button or
        // the gauge from the player.
        SetState(!isThere ? ANIM_STATE.CLOSE : isShadow ? ANIM_STATE.SHADOW_OPEN : ANIM_STATE.OPEN);
        ResetAnimatorTime();
        Update();
    }

    public void SetState(ANIM_STATE state)
    {
        m_State = state;
        m_Animator.SetInteger("State", (int)state);
    }

    public void ResetAnimatorTime()
    {
        // Node.Active has to be set before this is called, as Reset does, or the glow is not
        // brought into step.
        if (Node.ActiveInScene)
            BattleUtili.SetAnimTimeForButtonLight(m_Animator);
    }

    public void OnContinue(BattlePlayer player)
    {
        if (!player.HasBuff(BUFF_ID.SHADOW_SUPER_SKILL))
            return;
        Node.Active = true;
        SetState(ANIM_STATE.SHADOW_OPEN);
    }

    public void SetDelay(float seconds) => m_DelayTime = seconds;

    public void ChargeButton() => Play(m_ChargeAnimeName, m_ChargeOrder, Define.SPECIAL_SKILL_CHARGE_SE);

    public void BreakButton()
    {
        // Reset sets a state of its own, so BREAK has to follow it.
        if (Battle.IsOsd && m_Player != null)
            Reset(m_Player, false);
        Play(m_BreakAnimeName, m_BreakOrder, Define.SPECIAL_SKILL_BREAK_SE);
        SetState(ANIM_STATE.BREAK);
    }

    void Play(string animation, int order, string sound)
    {
        if (m_Charge != null)
        {
            m_Charge.Node.Active = true;
            // Name and order are set first and Reset comes last, so that the skeleton starts over
            // with them.
            m_Charge.AnimationName = animation;
            m_Charge.SortingOrder = order;
            m_Charge.Reset();
        }
        // Heard even where no skeleton is wired.
        Battle.SoundManager.PlaySe2D(sound, 1f, 1f);
    }

    public void SetItem(PVP_ITEM_TYPE item, bool isPvpSuperSkill)
    {
        if (Battle.PvpUICtrl.Alive()?.PvpItemIcons.ElementAtOrDefault((int)item) is { } icon)
            m_ImageIcon.Sprite = icon;
        var hasUsedShadow = m_Player != null && m_Player.PvpCtrl is { UsedShadowSuperSkill: true };
        if (item == PVP_ITEM_TYPE.NON)
        {
            if (m_Player != null)
                Reset(m_Player, isPvpSuperSkill);
            // Reset may just have shown the button again, so a shadow that has been used up is
            // hidden after it.
            if (hasUsedShadow)
            {
                Node.Active = false;
                SetState(ANIM_STATE.CLOSE);
            }
            return;
        }
        Node.Active = true;
        SetState(ANIM_STATE.PVP_ITEM);
        if (CanShine)
            ChargeButton();
        (m_Gauge.FillAmount, m_DelayTime) = (1f, 0f);
        m_ImageIcon.Color = Color.White;
        // Set here by hand, because Update leaves the button alone in PVP_ITEM.
        m_Image.TakesTouches = ButtonEnable = true;
        Light(true);
    }

    void Light(bool isLit)
    {
        foreach (var light in m_Lights)
            light.Node.Active = isLit;
    }

    protected override void Update()
    {
        if (m_Player == null || SQ_BattleCtrl.Instance == null || Battle.Player == null)
            return;
        if (m_State != ANIM_STATE.PVP_ITEM)
            m_Image.TakesTouches = ButtonEnable = (m_Player.IsSuperSkillEnable() || m_Player.IsUniqueActionOnSuperSkillButton()) && !IsGray;
        if (m_Player.HasBuff(BUFF_ID.SUPER_SKILL_BUTTON_TIME_COUNT))
        {
            // The time count goes before item, delay and charge: the gauge shows what is left of
            // the buff, and the state is set anew in each Update while it lasts.
            var isCombo = m_Player.HasBuff(BUFF_ID.ORIGINAL_COMBO);
            m_Gauge.FillAmount = m_Player.Buff!.GetBuffTimeRateMin(BUFF_ID.SUPER_SKILL_BUTTON_TIME_COUNT);
            SetState(isCombo ? ANIM_STATE.ORIGINAL_COMBO : ANIM_STATE.FULL);
            Light(isCombo);
            if (Battle.IsOsd)
                m_ImageIcon.Color = Color.White;
        }
        else if (m_State != ANIM_STATE.PVP_ITEM && !ShowGauge(m_Player))
            return;
        base.Update();
    }

    /// <summary>False while it waits for what flies there.</summary>
    bool ShowGauge(BattlePlayer player)
    {
        if (m_DelayTime > 0f)
        {
            m_DelayTime -= Battle.GameDeltTimeNoScale;
            return false;
        }
        // The rate is cut at 1 and the maximum count is 1, so the super skill is stored once at
        // most.
        var (fill, count, isGrown) = BattleUtili.UpdateGauge(Math.Min(player.SuperSkillGaugeRate, 1f), m_OldCount, m_Gauge.FillAmount, 1);
        m_Gauge.FillAmount = fill;
        // An action of its own keeps the lights on whatever the gauge says. State, icon and
        // m_OldCount are left as they were.
        if (player.IsUniqueActionOnSuperSkillButton())
        {
            Light(true);
            return true;
        }
        if (fill >= 1f)
        {
            var isShadow = player.HasBuff(BUFF_ID.SHADOW_SUPER_SKILL);
            // This can show the button but not hide it: a hidden shadow appears, and a usual
            // button stays as it was.
            Node.Active |= isShadow;
            SetState(isShadow ? ANIM_STATE.SHADOW_OPEN : ANIM_STATE.FULL);
        }
        else if (m_State is not (ANIM_STATE.BREAK or ANIM_STATE.CLOSE))
            SetState(ANIM_STATE.OPEN);
        // Right after Reset m_OldCount is -1, so a gauge that is full from the start makes no show
        // of it.
        if (isGrown && m_OldCount >= 0 && m_Charge != null && CanShine)
            ChargeButton();
        m_ImageIcon.Color = Color.White.WithAlpha(fill < 1f ? 0.5f : 1f);
        m_OldCount = count;
        Light(count > 0);
        return true;
    }
}
