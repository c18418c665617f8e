/*
 * Draws a skill with its gauge, one lamp for each stored use beyond the first, and a button that
 * opens when a use is charged. Init registers the first lamp and has to run once before Reset,
 * which makes further copies for the skill at hand and forgets the old count. Update sets the
 * button from the skill itself, then lets BattleUtili.UpdateGauge work out what to draw, and
 * touches lamps, sprite and effect when the drawn count has changed.
 */
namespace Tomoshibi;

/// <summary>A skill and how many times it can be used.</summary>
public sealed class BattleUISkillButton : ScaleButton2D
{
    const int NotShownYet = -1;

    [Wired(Optional = true)] int m_Index;
    [Wired] Image m_ImageFrame = null!, m_ImageBase = null!, m_ImageIcon = null!, m_Gauge = null!;
    [Wired(Optional = true)] Sprite[] m_ImageFrameRarity = [];
    /// <summary>Without a use, and with one.</summary>
    [Wired(Optional = true)] Color[] m_ImageBaseElements = [];
    /// <summary>While it charges, and full.</summary>
    [Wired(Optional = true)] Sprite[] m_GaugeSprites = [];
    [Wired(Optional = true)] Image[] m_Lights = [];
    [Wired(Optional = true)] public Animator? m_LightAnimator;
    /// <summary>The frame of one further use; its first child is the lamp.</summary>
    [Wired] Node m_CountOrigine = null!;
    [Wired(Optional = true)] Skeleton? m_Charge;

    readonly List<Node> m_CountLamps = [], m_CountFrames = [];
    BattleSkill? m_Skill;
    /// <summary>
    /// The count that was drawn last, which can differ from the skill's own SkillCount. NotShownYet
    /// makes the next Update draw everything without effect or sound.
    /// </summary>
    int m_OldCount;
    float m_DelayTime;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init(BattleSkill? skill)
    {
        m_CountFrames.Add(m_CountOrigine);
        m_CountLamps.Add(m_CountOrigine.Children[0]);
        if (skill is not null)
            Reset(skill);
    }

    public void Reset(BattleSkill skill)
    {
        m_Skill = skill;
        m_ImageIcon.Sprite = skill.ButtonIcon;
        if (m_Charge != null)
            m_Charge.Node.Active = false;
        // The first use has no lamp: a skill with 3 uses needs 2 frames, one with a single use
        // none.
        var further = skill.SkillMaxCount - 1;
        // Frames are added and not removed. A later skill with fewer uses hides the surplus in the
        // loop below.
        while (m_CountFrames.Count < further)
        {
            var frame = Node.Copy(m_CountOrigine, m_CountOrigine.Parent);
            m_CountFrames.Add(frame);
            m_CountLamps.Add(frame.Children[0]);
        }
        for (var i = 0; i < m_CountFrames.Count; i++)
            m_CountFrames[i].Active = m_CountLamps[i].Active = i < further;
        // Rarity 20, 30 and 40 take sprites 1, 2 and 3; a missing accessory or another rarity
        // takes 0. A list too short for that leaves the frame as it is.
        if (m_ImageFrameRarity.ElementAtOrDefault(skill.AccessoryMast?.rarity switch { 20 => 1, 30 => 2, 40 => 3, _ => 0 }) is { } sprite)
            m_ImageFrame.Sprite = sprite;
        ResetAnimatorTime();
        m_OldCount = NotShownYet;
        // The delay must be gone before the Update below, or that would return before drawing the
        // new skill.
        m_Gauge.FillAmount = m_DelayTime = 0f;
        Update();
    }

    /// <summary>All buttons glow together.</summary>
    public void ResetAnimatorTime()
    {
        if (m_Index > 0 && m_LightAnimator != null)
            BattleUtili.SetAnimTimeForButtonLight(m_LightAnimator);
    }

    /// <summary>The gauge waits for what flies there.</summary>
    public void SetDelay(float seconds) => m_DelayTime = seconds;

    protected override void Update()
    {
        if (m_Skill is not { } skill || SQ_BattleCtrl.Instance == null || Battle.Player == null)
            return;
        base.Update();
        var (charged, couldBeUsed) = (skill.CountCoolTimeRate, ButtonEnable);
        // Set before the delay is looked at, so a charged skill can be used while its gauge still
        // waits.
        m_ImageFrame.TakesTouches = ButtonEnable = charged >= 1f && !IsGray;
        // The gauge may count a use as stored a picture before it is.
        if (ButtonEnable != couldBeUsed)
            ResetBaseColor();
        if (m_DelayTime > 0f)
        {
            // Gauge, lamps and m_OldCount stand still meanwhile, so a use gained during the wait
            // is shown when it is over.
            m_DelayTime -= Battle.GameDeltTimeNoScale;
            return;
        }
        var (fill, count, isGrown) = BattleUtili.UpdateGauge(charged, m_OldCount, m_Gauge.FillAmount, skill.SkillMaxCount);
        m_Gauge.FillAmount = fill;
        if (count == m_OldCount)
            return;
        // With 3 uses, a count of 2 lights the first lamp and a count of 1 lights none. Reset made
        // the lamps for the maximum of its day, so a higher SkillMaxCount needs a Reset first.
        for (var i = 0; i < skill.SkillMaxCount - 1; i++)
            m_CountLamps[i].Active = i < count - 1;
        if (isGrown && m_OldCount >= 0 && m_Charge != null && Battle.m_BattleUI != null && Battle.m_BattleUI.UICanvasGroup.Alpha > 0f && !Battle.IsEvent)
        {
            m_Charge.Node.Active = true;
            m_Charge.Reset();
            Battle.SoundManager.PlaySe2D(Define.SKILL_CHARGE_SE, 1f, 1f);
        }
        if (m_GaugeSprites.ElementAtOrDefault(count >= skill.SkillMaxCount ? 1 : 0) is { } sprite)
            m_Gauge.Sprite = sprite;
        ResetBaseColor();
        m_OldCount = count;
        foreach (var light in m_Lights)
            light.Node.Active = count > 0;
    }

    public void ResetBaseColor()
    {
        // Goes by the skill's SkillCount and not by the drawn count, so colour and gauge may
        // differ for a moment.
        var isReady = m_Skill is { SkillCount: > 0 };
        if (m_ImageBaseElements is [var empty, var ready, ..])
            m_ImageBase.Color = isReady ? ready : empty;
        m_ImageIcon.Color = Color.White.WithAlpha(isReady ? 1f : 0.5f);
    }
}
