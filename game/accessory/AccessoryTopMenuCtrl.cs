namespace Tomoshibi;

/// <summary>The choice between skills and equipment, and the way to what can be had for collected things.</summary>
public sealed class AccessoryTopMenuCtrl : AccessorySlideMenu
{
    [Wired] ExpandTabListCtrl m_TabListCtrl = null!;
    [Wired] public ButtonCtrl m_DropButton = null!;

    public ExpandTabListCtrl TabListCtrl => m_TabListCtrl;
}
