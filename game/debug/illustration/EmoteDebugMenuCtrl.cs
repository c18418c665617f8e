/*
 * Steers whichever EmoteCtrl is active in the loaded scenes. Update keeps that reference fresh,
 * and the click handlers act on it if there is one. The scale is remembered here and pushed to the
 * person, while the render mode is a shared flag in SVO.
 */
namespace Tomoshibi;

/// <summary>For the person who is on the screen just now: another illustration, another size, a touch.</summary>
public sealed class EmoteDebugMenuCtrl : DebugPanel
{
    const float ScaleStep = 0.2f, FirstScale = 1.6f, OtherScale = 0.8f;

    [Wired] Text m_TimeLineNameText = null!, m_RenderModeText = null!;
    EmoteCtrl? m_EmoteCtrl;
    /// <summary>Illustrations that ship with the program.</summary>
    readonly string[] filepaths = ["c01001"];
    int m_OnViewId;
    float m_Scale = 1f;

    protected override void Awake()
    {
        SA.m_EmoteDebugMenuCtrl = this;
        // A click steps forward before it loads, so starting at the last index makes the first
        // click wrap round to entry 0.
        m_OnViewId = filepaths.Length - 1;
        base.Awake();
    }

    public override void OpenRq()
    {
        ShowRenderMode();
        base.OpenRq();
    }

    protected override void Update()
    {
        // The scene roots are searched only while the held person is gone or inactive.
        if (m_EmoteCtrl == null || !m_EmoteCtrl.Node.ActiveInScene)
            m_EmoteCtrl = Scenes.Loaded.SelectMany(static scene => scene.Roots)
                .Select(static root => root.GetInChildren<EmoteCtrl>()).FirstOrDefault(static person => person != null);
        m_TimeLineNameText.Value = m_EmoteCtrl != null ? m_EmoteCtrl.GetPlayingTimeLineName() : "だれもいません";
    }

    public void OnClickLoadPSB()
    {
        if (m_EmoteCtrl == null)
            return;
        m_OnViewId = (m_OnViewId + 1) % filepaths.Length;
        m_EmoteCtrl.LoadPSB_Local(filepaths[m_OnViewId]);
        SetScale(m_OnViewId == 0 ? FirstScale : OtherScale);
    }

    public void OnClickScaleUp() => SetScale(m_Scale + ScaleStep);
    public void OnClickScaleDown() => SetScale(m_Scale - ScaleStep);

    void SetScale(float scale)
    {
        // Kept even when nobody is there, so the next step counts from it.
        m_Scale = scale;
        if (m_EmoteCtrl != null)
            m_EmoteCtrl.SetScale(m_Scale);
    }

    public void OnClickTouchedAnimation()
    {
        if (m_EmoteCtrl == null)
            return;
        // Whole time units choose the gesture: 7.4 is cut to 7, which is odd, and plays the long
        // one; 8.2 plays the short one.
        if ((int)Clock.Time % 2 == 1)
            m_EmoteCtrl.PlaySexAppealAnimation_Long();
        else
            m_EmoteCtrl.PlaySexAppealAnimation_Short1();
    }

    /// <summary>Whoever is shown next takes it.</summary>
    public void OnSwitchRenderMode()
    {
        SVO.view_emote_by_render_rexture = !SVO.view_emote_by_render_rexture;
        ShowRenderMode();
    }

    void ShowRenderMode() => m_RenderModeText.Value = SVO.view_emote_by_render_rexture ? "render_mode:render_tex" : "render_mode:emote_tex";
}
