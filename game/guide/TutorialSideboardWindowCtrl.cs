/*
 * Keeps a guide board up only as long as Hold is called. Update lowers the mode one step a frame,
 * from MODE_OPEN to MODE_STANDBY and then to Close, so a board that is no longer held closes on
 * the second Update.
 */
namespace Tomoshibi;

/// <summary>A board that stays up only while its caller holds it, frame by frame.</summary>
public sealed class TutorialSideboardWindowCtrl : Component
{
    public enum MODE { MODE_CLOSE, MODE_OPEN, MODE_STANDBY }

    const string TRIGGER_OPEN = "Open", TRIGGER_CLOSE = "Close";

    [Wired] Text m_GuideText = null!;
    [Wired] Text m_GuideAddText = null!;
    [Wired] Animator m_WindowAnimator = null!;

    MODE m_Mode;

    public bool IsOpened => m_Mode != MODE.MODE_CLOSE;

    public void Open(string text, string addText)
    {
        (m_GuideText.Value, m_GuideAddText.Value) = (text, addText);
        // An open board takes the new texts but its mode stays, so calling Open again does not
        // hold it.
        if (IsOpened)
            return;
        Move(SoundManagerCtrl.COMMON_SE_OPEN, TRIGGER_CLOSE, TRIGGER_OPEN);
        m_Mode = MODE.MODE_OPEN;
    }

    public void Hold() => m_Mode = MODE.MODE_OPEN;

    public void Close()
    {
        if (!IsOpened)
            return;
        Move(SoundManagerCtrl.COMMON_SE_CLOSE, TRIGGER_OPEN, TRIGGER_CLOSE);
        m_Mode = MODE.MODE_CLOSE;
    }

    protected override void Update()
    {
        if (m_Mode == MODE.MODE_OPEN)
            m_Mode = MODE.MODE_STANDBY;
        else if (m_Mode == MODE.MODE_STANDBY)
            Close();
    }

    protected override void OnDisable() => m_Mode = MODE.MODE_CLOSE;

    void Move(int sound, string pending, string trigger)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        // A trigger stays set until a transition uses it; a leftover opposite one could undo this
        // move later.
        m_WindowAnimator.ResetTrigger(pending);
        m_WindowAnimator.SetTrigger(trigger);
    }
}
