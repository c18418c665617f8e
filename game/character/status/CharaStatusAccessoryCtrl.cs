namespace Tomoshibi;

/// <summary>A skill that somebody carries, or the empty place for one.</summary>
public sealed class CharaStatusAccessoryCtrl : Component
{
    [Wired] Image m_Icon = null!;
    [Wired] Sprite m_Spacer = null!;
    [Wired] Node m_EmptyMark = null!, m_LoadingUI = null!;
    bool m_IsLoadComplete;
    string m_LastAccessoryID = "";

    public bool IsLoadCompleted() => m_IsLoadComplete;
    public void ResetLastAccessorID() => m_LastAccessoryID = "";

    public void Make(string a_AccessoryID)
    {
        if (a_AccessoryID.IsNullOrNullStringOrEmpty())
        {
            m_Icon.Sprite = m_Spacer;
            m_EmptyMark.Active = true;
            m_LoadingUI.Active = false;
            return;
        }
        if (a_AccessoryID == m_LastAccessoryID)
            return;
        m_LastAccessoryID = a_AccessoryID;
        m_EmptyMark.Active = m_IsLoadComplete = false;
        m_LoadingUI.Active = true;
        ResourceUtil.LoadAccessoryIconSprite(a_AccessoryID, icon =>
        {
            if (this == null || a_AccessoryID != m_LastAccessoryID)
                return;
            m_LoadingUI.Active = false;
            m_Icon.Sprite = icon;
            m_IsLoadComplete = true;
        }, true);
    }
}
