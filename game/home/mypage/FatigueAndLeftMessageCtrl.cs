namespace Tomoshibi;

/// <summary>The window in which somebody who is tired, or was left alone, speaks to the player.</summary>
public sealed class FatigueAndLeftMessageCtrl : BaseUI
{
    [Wired] LoginBonusMessageCtrl m_MessageCtrl = null!;
    [Wired] LoginBonusScreenButtonCtrl m_ScreenButtonCtrl = null!;

    public LoginBonusMessageCtrl messageCtrl => m_MessageCtrl;
    public LoginBonusScreenButtonCtrl screenButtonCtrl => m_ScreenButtonCtrl;
}
