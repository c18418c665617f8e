/*
 * Shows the count of a combo, the time left for it and its damage bonus, all of which the battle
 * keeps. OnAddCombo is to be called after each blow, when ComboNum is already raised; it sets the
 * digits, the size and the sparks. Update watches the time rate and starts the closing animation
 * when it runs out. Init must come first, as Update does nothing before it.
 */
namespace Tomoshibi;

/// <summary>Blows in a row, and how long there is for the next.</summary>
public sealed class BattleUIComboCount : Component
{
    [Wired] Animator m_ComboAnim = null!;
    /// <summary>Before, now, and on the sparks of a string of blows.</summary>
    [Wired] SpriteNumber[] m_ComboNums = [];
    [Wired(Optional = true)] Image? m_ComboGauge;
    [Wired] Node m_ComboScale = null!;
    [Wired(Optional = true)] ParticleSystem[] m_Particles = [];
    [Wired(Optional = true)] int m_ScaleStepCombo = 20, m_ParticleStartComboNnum = 100;
    [Wired(Optional = true)] float m_ScaleStepSize = 0.1f, m_ScaleMax = 1.1f;
    [Wired(Optional = true)] Text[] m_DamageRate = [];
    [Wired(Optional = true)] Animator? m_ChainSlashEffectAnim;

    float m_OldComboTimeRate, m_OldComboDamageRate;
    bool m_IsInit;

    public bool IsCloseAnime { get; set; }
    public bool IsCount10Animate => m_ComboAnim.State.Is("Count10");

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init()
    {
        foreach (var number in m_ComboNums)
            number.Init();
        // Multiplies the value in place, so a second call of Init would scale the gravity twice.
        foreach (var particles in m_Particles)
            particles.Gravity *= Battle.Canvas.Node.WorldScale.Y;
        m_IsInit = true;
    }

    protected override void Update()
    {
        if (!m_IsInit)
            return;
        var rate = Battle.ComboTimeRate;
        if (m_ComboGauge != null)
            m_ComboGauge.FillAmount = rate;
        // Compares with the last frame, so closing is triggered once, in the frame where the rate
        // reaches 0.
        if (m_OldComboTimeRate > 0f && rate <= 0f)
        {
            m_ComboAnim.SetTrigger("Close");
            // Must be set before OnChangeComboRate, which then stores the new rate but leaves the
            // labels as they are while they close.
            IsCloseAnime = true;
            if (m_Particles is [var first, ..])
                first.Stop();
            OnChangeComboRate(false);
        }
        m_OldComboTimeRate = rate;
    }

    public void OnAddCombo()
    {
        var count = Battle.ComboNum;
        IsCloseAnime = false;
        // Has to run before the next line, while the second number still holds the old count: from
        // 9 to 10 this one shows 9 and that one 10.
        m_ComboNums[0].Value = count == 1 ? 1 : Math.Max(1, m_ComboNums[1].Value);
        m_ComboNums[1].Value = count;
        if (count % 10 == 0)
            m_ComboAnim.SetTrigger("Count10");
        else if (!IsCount10Animate)
            m_ComboAnim.SetTrigger("Count");
        // A division of whole numbers, so the size grows in steps. With the defaults it is 1 up to
        // 19 blows and 1.1 from 20 on, where m_ScaleMax holds it. m_ScaleStepCombo must not be 0.
        m_ComboScale.LocalScale = new(Math.Min(1f + m_ScaleStepSize * (count / m_ScaleStepCombo), m_ScaleMax));
        if (Battle.m_BattleUI.IsAlphaFade && m_Particles is [var sparks, ..])
        {
            sparks.Node.Active = count >= m_ParticleStartComboNnum;
            // Started at this one count, not at each later blow. If IsAlphaFade is false just
            // then, OnFade can still start them.
            if (count == m_ParticleStartComboNnum)
                sparks.Play();
        }
        if (count is 100 or 150)
            OnChangeComboRate(true);
    }

    /// <summary>Each blow is worth more, the longer the row.</summary>
    public void OnChangeComboRate(bool isOpenAnime)
    {
        var rate = Battle.ComboDamageAddRate;
        // An unchanged rate ends here, even when the opening animation was asked for.
        if (MathUtil.IsNear(rate, m_OldComboDamageRate))
            return;
        m_OldComboDamageRate = rate;
        if (IsCloseAnime && !isOpenAnime)
            return;
        // The rate is a fraction: 0.15 is shown as 15. It is rounded first, as the cast alone
        // would cut 14.99 to 14.
        foreach (var label in m_DamageRate)
            label.Value = text_mast_Proxy.Format("BATTLE_TEXT_UI_COMBO_DAMAGE_RATE", (int)MathF.Round(rate * 100f));
        if (isOpenAnime)
            m_ComboAnim.SetTrigger("DamageRate");
    }

    public void OnFade(bool isIn)
    {
        if (m_Particles is not [var sparks, ..])
            return;
        sparks.Node.Active = isIn;
        if (isIn && Battle.ComboNum >= m_ParticleStartComboNnum)
            sparks.Play();
    }

    public void StartChainSlashEffect()
    {
        // The third number belongs to this effect, so a list of two or fewer means there is none.
        if (m_ChainSlashEffectAnim == null || m_ComboNums.Length <= 2)
            return;
        m_ComboNums[2].Value = Battle.ComboNum;
        m_ChainSlashEffectAnim.SetTrigger("Effect");
    }
}
