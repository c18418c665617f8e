namespace Tomoshibi;

/// <summary>The whole screen as one invisible button.</summary>
public sealed class LoginBonusScreenButtonCtrl : Component
{
    [Wired] Image m_ScreenBg = null!;
    [Wired] ButtonCtrl m_ScreenButton = null!;

    public void Init(Action action)
    {
        m_ScreenBg.TakesTouches = true;
        m_ScreenButton.SetOnPointerClickCallback(action);
    }
}
