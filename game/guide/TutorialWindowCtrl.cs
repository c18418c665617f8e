/*
 * Shows one tutorial picture in battle and closes it on a tap. OpenForBattle resets the window and
 * loads the picture; the answer starts the opening animation and a delayed EnableTap, which
 * connects OnTapScreen. That tap calls the caller back and starts the closing.
 */
namespace Tomoshibi;

/// <summary>One picture, closed by a tap once the player had time to look at it.</summary>
public sealed class TutorialWindowCtrl : Component
{
    public const float TAP_ENABLE_DELAY_TIME = 2f;

    [Wired] Node m_WindowBase = null!;
    [Wired] Image m_TutorialImage = null!;
    [Wired] ButtonCtrl m_TapDetector = null!;
    [Wired] Node m_TapGuideImage = null!;
    [Wired] Animator m_WindowAnimator = null!;

    Action? m_CallbackOnClosed;
    bool m_IsOutGame;

    /// <summary>The picture says it all: caption and text are not shown.</summary>
    public void OpenForBattle(string tutorialCaption, string tutorialText, string imageName, Action? callbackOnClosed)
    {
        m_WindowBase.Active = true;
        m_CallbackOnClosed = callbackOnClosed;
        m_IsOutGame = false;
        m_TutorialImage.Node.Active = false;
        // Drops the handler of an earlier opening, so a tap does nothing while the picture loads.
        m_TapDetector.SetOnPointerClickCallback(null);
        m_TapGuideImage.Active = false;
        ResourceUtil.LoadTutorialImage(imageName, picture =>
        {
            // The answer can arrive after the window was destroyed, when its parts must no longer
            // be touched.
            if (this == null)
                return;
            m_TutorialImage.Sprite = picture;
            m_TutorialImage.Node.Active = picture is not null;
            // The 2 seconds count from the answer, not from the call. A null picture gets here
            // too, so the player can still tap on.
            _ = CallLater(EnableTap, TAP_ENABLE_DELAY_TIME);
            OpenRq();
        });
    }

    public void OpenRq()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        m_WindowAnimator.SetTrigger("Open");
    }

    public void CloseRq()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        m_WindowAnimator.SetTrigger("Close");
    }

    public bool IsClose() => m_WindowAnimator.RestsIn("CloseLoop");

    public void EnableTap()
    {
        m_TapDetector.SetOnPointerClickCallback(OnTapScreen);
        m_TapGuideImage.Active = true;
    }

    public void OnTapScreen()
    {
        if (!m_WindowAnimator.RestsIn("OpenLoop"))
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        m_CallbackOnClosed?.Invoke();
        if (!m_IsOutGame)
            CloseRq();
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_TutorialImage);
}
