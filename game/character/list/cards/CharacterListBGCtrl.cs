/*
 * Fades a picture in and out on request. OpenRq and CloseRq pass the wish to the fade and set
 * isMoving; Update then carries the fade's value into the canvas group until either end is
 * reached.
 */
namespace Tomoshibi;

/// <summary>The picture behind the cards of people; it fades.</summary>
public sealed class CharacterListBGCtrl : Component
{
    const float FADE_PER_SEC = 1f;

    [Wired] Image m_Image = null!;
    readonly FadeSwitch m_Fade = new(FADE_PER_SEC);
    CanvasGroup m_CanvasGroup = null!;
    bool isMoving;

    public bool IsOpen => m_Fade.IsOpen;
    public bool IsClose => m_Fade.IsClose;

    public void OpenRq()
    {
        m_Fade.OpenRq();
        isMoving = true;
    }

    public void CloseRq()
    {
        m_Fade.CloseRq();
        isMoving = true;
    }

    protected override void Awake()
    {
        m_CanvasGroup = Node.Ensure<CanvasGroup>();
        m_Image.Node.Active = false;
    }

    protected override void Update()
    {
        if (!isMoving)
            return;
        m_CanvasGroup.Alpha = m_Fade.Advance();
        // Turned off only once fully closed, so that the fading out can be seen.
        m_Image.Node.Active = !IsClose;
        isMoving = !IsOpen && !IsClose;
    }
}
