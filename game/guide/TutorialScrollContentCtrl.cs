namespace Tomoshibi;

/// <summary>One help page, as wide as the screen: a tap beside the picture closes too.</summary>
public sealed class TutorialScrollContentCtrl : Component
{
    [Wired] Image m_TutorialImage = null!;
    /// <summary>Says that there is no picture. Behind one it would shine through while the page fades.</summary>
    [Wired] Node m_Missing = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!;
    [Wired] ButtonCtrl m_OutWindowButtonClose = null!;

    protected override void Awake()
    {
        var canvas = ResetCanvasBounds.GetRootCanvasRectTransform(Node);
        if (canvas != null)
            Node.SetSize(width: canvas.Size.X);
    }

    public void Init(tutorial_outgame_mast_VO row, Sprite? picture, Action callbackClose)
    {
        m_TutorialImage.Sprite = picture;
        m_TutorialImage.Enabled = picture is not null;
        m_Missing.Active = picture is null;
        m_ButtonClose.SetOnPointerClickCallback(callbackClose);
        m_OutWindowButtonClose.SetOnPointerClickCallback(callbackClose);
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_TutorialImage);
}
