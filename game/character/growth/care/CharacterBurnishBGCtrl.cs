/*
 * Fills a background with drifting and twinkling lights and runs a glow over it. Init must come
 * first, as it makes the panel switch that the open and close calls rely on, copies the lights
 * from their templates and sets the first glow. Afterwards Update serves the panel and moves the
 * glow's alpha by m_FadePower, in the direction chosen by the two request flags. The fade requests
 * set power and flags together, so at most one direction is active.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Lights that drift behind somebody who is cared for, and a glow that rises with each touch.</summary>
public sealed class CharacterBurnishBGCtrl : Component
{
    const float FirstGlow = 0.2f;
    static readonly Vector3 IPHONEX_SCALE = new(1.2f, 1.2f, 0f);

    [Wired] Node m_Canvas = null!;
    [Wired] Image m_BgImage = null!;
    [Wired] CanvasGroup m_FadeBGCanvasGroup = null!;
    /// <summary>Sparks of light.</summary>
    [Wired] Node m_HeartsParent = null!, m_HeartPrefab = null!;
    [Wired] Node m_CirclesParent = null!, m_CirclePrefab = null!;
    [Wired] Node m_StarsParent = null!, m_RollingStarPrefab = null!, m_TwinkleStarPrefab = null!;
    [Wired(Optional = true)] int m_HeartsMaxCnt = 12, m_CirclesMaxCnt = 8, m_RollingStarsMaxCnt = 3, m_TwinkleStarsMaxCnt = 6;
    [Wired(Optional = true)] float m_Fluctuation = 0.2f;
    [Wired(Optional = true)] Vector2 m_AlphaRange = new(0.2f, 0.8f), m_ScaleRange = new(0.4f, 1f), m_SpeadRange = new(0.005f, 0.01f);
    [Wired(Optional = true)] float m_FadeInSpeedMin = 0.0001f, m_FadeInAttenuation = 1.9f,
        m_FadeInSpeedMax = 0.0002f, m_FadeOutSpeedMax = 0.02f, m_FadeOutAttenuation = 0.8f;

    PanelSwitch panel = null!;
    bool m_FadeInRq, m_FadeOutRq;
    /// <summary>
    /// Alpha added or taken in one Update. It is not scaled by elapsed time, so the pace of a fade
    /// follows the frame rate.
    /// </summary>
    float m_FadePower;

    public bool IsOpen() => panel.IsOpen;
    public bool IsClose() => panel.IsClose;
    public void OpenRq() => panel.OpenRq();
    public void CloseRq() => panel.CloseRq();

    public void Init(string bg_id)
    {
        panel = new(Get<Animator>());
        var screen = m_Canvas.Size;
        for (var i = 0; i < m_HeartsMaxCnt; i++)
            Fade(Drift(m_HeartPrefab, m_HeartsParent, i, screen / m_HeartsMaxCnt));
        // Unlike the hearts, circles are not passed to Fade and keep the alpha of their template.
        for (var i = 0; i < m_CirclesMaxCnt; i++)
            Drift(m_CirclePrefab, m_CirclesParent, i, screen / m_CirclesMaxCnt);
        // One index runs over both kinds of star: with 3 rolling and 6 twinkling, 0 to 2 roll and
        // 3 to 8 twinkle.
        for (var i = 0; i < m_RollingStarsMaxCnt + m_TwinkleStarsMaxCnt; i++)
        {
            var side = i % 2 == 0 ? 1 : -1;
            var star = Node.Copy(i < m_RollingStarsMaxCnt ? m_RollingStarPrefab : m_TwinkleStarPrefab, m_StarsParent);
            star.LocalPosition = new(screen.X * (side * (i % 4)) / 5f * Spread(), screen.Y * (side * (i % 3)) * 0.25f * Spread(), 0f);
            Fade(star);
        }
        if (SVO.IsIphoneX())
            Node.LocalScale = IPHONEX_SCALE;
        m_FadeBGCanvasGroup.Alpha = FirstGlow;
        SetDisplayBgImage(bg_id);
    }

    public void SetActiveEffect(bool active) => m_StarsParent.Active = m_HeartsParent.Active = m_CirclesParent.Active = active;

    /// <summary>The glow belongs to the person's own place.</summary>
    public void SetDisplayBgImage(string bg_id)
    {
        SVO.on_view_chara.GetClientMaster();
        // The image's Enabled also decides whether Update runs the glow. Without a master row any
        // real id differs from null, so the image goes off.
        m_BgImage.Enabled = bg_id == SVO.on_view_chara.m_chara_mast_VO?.default_bg;
    }

    public void FadeInBGRq() => (m_FadePower, m_FadeInRq, m_FadeOutRq) = (m_FadeInSpeedMin, true, false);

    public void FadeOutBGRq()
    {
        // A full glow is not taken back: at alpha 1 the request changes nothing, and a running
        // fade-in goes on with the clamp in Glow holding it at 1.
        if (m_FadeBGCanvasGroup.Alpha < 1f)
            (m_FadePower, m_FadeInRq, m_FadeOutRq) = (m_FadeOutSpeedMax, false, true);
    }

    public void StopFadeBG() => (m_FadePower, m_FadeInRq, m_FadeOutRq) = (0f, false, false);

    protected override void Update()
    {
        // The panel is null until Init, so an Update that comes earlier passes over it.
        panel?.Serve(() => Trigger("Open"), () => Trigger("Close"));
        if (!m_BgImage.Enabled)
            return;
        if (m_FadeInRq)
        {
            // With the defaults the power goes from 0.0001 to 0.00019, then to 0.000361, which
            // passes 0.0002 and asks for the fade-out. Below full alpha that request replaces the
            // power, so this same frame still adds 0.02.
            m_FadePower *= m_FadeInAttenuation;
            if (m_FadePower >= m_FadeInSpeedMax)
                FadeOutBGRq();
            Glow(m_FadePower);
        }
        else if (m_FadeOutRq)
        {
            // From 0.02 the steps shrink to 0.016, 0.0128 and so on, so with the defaults one
            // fade-out takes less than 0.08 in all.
            m_FadePower *= m_FadeOutAttenuation;
            if (m_FadePower <= 0f)
                StopFadeBG();
            Glow(-m_FadePower);
        }
    }

    void Trigger(string name) => Get<Animator>()!.SetTrigger(name);
    void Glow(float more) => m_FadeBGCanvasGroup.Alpha = Math.Clamp(m_FadeBGCanvasGroup.Alpha + more, 0f, 1f);
    float Spread() => Dice.Range(-m_Fluctuation, m_Fluctuation);
    void Fade(Node light) => light.Get<Image>()!.Color = Color.White with { A = Dice.Range(m_AlphaRange.X, m_AlphaRange.Y) };

    /// <summary>Every other one goes from the left to the right.</summary>
    Node Drift(Node template, Node parent, int i, Vector2 step)
    {
        // The side sets the name, the sign of the start offset and the sign of the speed, so the
        // three must stay in agreement. For example, index 7 has side 1 and starts 1 step across
        // and 2 steps up the axis; with a step of 100 and a fluctuation of 0.2, x falls between 80
        // and 120.
        var side = i % 2 == 0 ? -1 : 1;
        var light = Node.Copy(template, parent);
        light.Name = (side > 0 ? "LtoR" : "RtoL") + i.ToString(CultureInfo.InvariantCulture);
        light.LocalPosition = new(step.X * (i % 6 * side) * (1f + Spread()), step.Y * (i % 5 * side) * (1f + Spread()), 0f);
        light.LocalScale *= Dice.Range(m_ScaleRange.X, m_ScaleRange.Y);
        light.Get<MoveObj>()!.SetMovePower(side * Dice.Range(m_SpeadRange.X, m_SpeadRange.Y), 0f, 0f);
        return light;
    }
}
