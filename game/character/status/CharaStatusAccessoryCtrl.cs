namespace Tomoshibi;

/// <summary>A small picture of a skill or tool, or an empty place for one.</summary>
public sealed class CharaStatusAccessoryCtrl : Component
{
    [Wired] Image m_Icon = null!;
    [Wired] Sprite m_Spacer = null!;
    [Wired] Node m_EmptyMark = null!, m_LoadingUI = null!;
    bool m_IsLoadComplete;
    string m_LastAccessoryID = "";
    /// <summary>A picture that comes late must not fill a place that has been emptied.</summary>
    bool isEmpty;

    /// <summary>What it shown last is not loaded again.</summary>
    public void Make(string? a_AccessoryID)
    {
        if (a_AccessoryID.IsNullOrNullStringOrEmpty())
        {
            m_Icon.Sprite = m_Spacer;
            m_EmptyMark.Active = true;
            m_LoadingUI.Active = false;
            m_IsLoadComplete = isEmpty = true;
            return;
        }
        if (a_AccessoryID == m_LastAccessoryID)
            return;
        m_LastAccessoryID = a_AccessoryID;
        m_EmptyMark.Active = m_IsLoadComplete = isEmpty = false;
        m_LoadingUI.Active = true;
        ResourceUtil.LoadAccessoryIconSprite(a_AccessoryID, sprite =>
        {
            if (m_Icon == null || isEmpty || a_AccessoryID != m_LastAccessoryID)
                return;
            m_LoadingUI.Active = false;
            m_Icon.Sprite = sprite;
            m_IsLoadComplete = true;
        }, true);
    }

    public bool IsLoadCompleted() => m_IsLoadComplete;
    /// <summary>The next one is loaded in any case.</summary>
    public void ResetLastAccessorID() => m_LastAccessoryID = "";
}
