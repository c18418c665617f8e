/*
 * Fills a recycling grid with accessories: SetList takes the contents and starts the scroll, and
 * OnUpdateItem writes one content into a place whenever the base class gives that place an index.
 * Places are reused, so an icon's accessory changes as the player scrolls. A single shared notice
 * node is moved to the place whose content has NoDispIcon set. Each place's AccessoryScrollContent
 * leads to its icon.
 */
namespace Tomoshibi;

/// <summary>Accessories in a grid of any length, with few icons. Its last place can tell that the filter hides something.</summary>
public sealed class AccessoryScrollCtrl : GridLayoutInfiniteScroll
{
    public sealed class ContentData
    {
        public AccessoryData? AccessoryData { get; set; }
        /// <summary>The place that tells of the filter; it has no accessory.</summary>
        public bool NoDispIcon { get; set; }
    }

    [Wired] Node m_ScrollBar = null!;
    [Wired] Node m_AccessoryCtrlPrefab = null!;
    [Wired(Optional = true)] Node? m_TopScrollAlpha, m_BottomScrollAlpha;
    /// <summary>Room below the last line.</summary>
    [Wired(Optional = true)] float m_ScrollEndOffset;

    /// <summary>
    /// The caller's own list, read at each place update; a later change to it shows up as places
    /// are updated.
    /// </summary>
    List<ContentData> m_AllContents = [];
    Node? m_NoDispIcon;
    Action<AccessoryCtrl>? m_CallbackOnUpdateIcon;
    /// <summary>
    /// m_IsInitialized guards the templates, which are made once; m_IsSkillDisplaying only chooses
    /// the word in the notice.
    /// </summary>
    bool m_IsInitialized, m_IsSkillDisplaying;

    public List<ContentData> GetContentList() => m_AllContents;

    /// <param name="contents">Kept, not copied.</param>
    /// <param name="noDispIcon">The template of the last place; the first one that is given stays.</param>
    /// <param name="callbackOnUpdateIcon">Runs whenever an icon has got another accessory.</param>
    public void SetList(List<ContentData> contents, Node noDispIcon, Action<AccessoryCtrl>? callbackOnUpdateIcon, bool isSkillDisplaying)
    {
        // Must come before InitForLimited, so that the place's template already contains an icon
        // when the grid is set up.
        MakeTemplates(noDispIcon);
        m_CallbackOnUpdateIcon = callbackOnUpdateIcon;
        // Icons let go of the old accessories before the new contents take their place.
        UnlinkAllAccessoryCtrl();
        (m_IsSkillDisplaying, m_AllContents) = (isSkillDisplaying, contents);
        // Called after the contents and the kind are set, because OnUpdateItem reads both.
        InitForLimited(contents.Count, true);
        // Added after InitForLimited, on top of the height that stands then.
        if (m_ScrollEndOffset != 0f)
            m_TwoAxisInfiniteScroll.Node.SetSize(height: m_TwoAxisInfiniteScroll.Node.Size.Y + m_ScrollEndOffset);
    }

    void MakeTemplates(Node noDispIcon)
    {
        // A second run would put another icon into the place's template and make a second notice.
        if (m_IsInitialized)
            return;
        m_IsInitialized = true;
        var place = m_TwoAxisInfiniteScroll.GetItemBase();
        // The copy starts inactive, so a place shows no icon until OnUpdateItem gives it an
        // accessory.
        var icon = Node.Copy(m_AccessoryCtrlPrefab, place);
        (icon.Name, icon.Active) = ("AccessoryCtrl", false);
        m_NoDispIcon = Node.Copy(noDispIcon, Node);
        (m_NoDispIcon.Name, m_NoDispIcon.Active) = ("NoDispIcon", false);
        m_NoDispIcon.AnchorChange(AnchorType.MiddleCenter);
        m_NoDispIcon.AnchoredPosition = Vector2.Zero;
    }

    public override void OnUpdateItem(int itemIndex, Node obj)
    {
        base.OnUpdateItem(itemIndex, obj);
        // Indexes outside the contents are ignored and the place keeps what it had. With 5
        // contents, 0 to 4 are written; -1 and 5 are not.
        if (itemIndex < 0 || itemIndex >= m_AllContents.Count)
            return;
        var slot = obj.Get<AccessoryScrollContent>()!;
        // Finds the icon among the place's children the first time and keeps it from then on, so
        // it must precede GetAccessoryCtrl.
        slot.Reset();
        var icon = slot.GetAccessoryCtrl()!;
        var content = m_AllContents[itemIndex];
        // An accessory wins over the notice if a content has both; with neither, the place is left
        // as it is.
        if (content.AccessoryData is { } entry)
        {
            icon.Make(entry);
            icon.Node.Active = true;
            m_CallbackOnUpdateIcon?.Invoke(icon);
            // A reused place may still hold the notice under its new icon. Only the place that is
            // its parent hides it; without that test, updating any other place would hide a notice
            // on view elsewhere.
            if (m_NoDispIcon!.Parent == obj)
                m_NoDispIcon.Active = false;
        }
        else if (content.NoDispIcon)
            ShowNoDispIcon(icon, obj);
    }

    /// <summary>
    /// Moves the one notice to this place and hides the place's icon, which may still show an
    /// accessory from its last use.
    /// </summary>
    void ShowNoDispIcon(AccessoryCtrl icon, Node slot)
    {
        icon.Node.Active = false;
        // Keeps its local position, so the centring done in MakeTemplates holds in the new place
        // too.
        m_NoDispIcon!.SetParent(slot, keepWorldPlace: false);
        // The search includes inactive nodes because the notice is still hidden at this point. A
        // template without a text is shown as it is.
        if (m_NoDispIcon.GetInChildren<Text>(withInactive: true) is var text && text != null)
            text.Value = text_mast_Proxy.Format("ACCESSORY_NODISPLAY_MESSAGE",
                text_mast_Proxy.Get_string(m_IsSkillDisplaying ? "ACCESSORY_TYPE_SKILL" : "ACCESSORY_TYPE_EQUIP"));
        m_NoDispIcon.Active = true;
    }

    public void UnlinkAllAccessoryCtrl() => ForEachIcon(static icon => icon.Unlink());
    public void ReturnAllPoolIcon() => ForEachIcon(static icon => icon.ReturnPoolIcon());

    /// <summary>
    /// Places whose icon has not been looked up yet are skipped, which is why SetList can unlink
    /// before any place has been filled.
    /// </summary>
    void ForEachIcon(Action<AccessoryCtrl> act)
    {
        foreach (var item in m_TwoAxisInfiniteScroll.m_ItemList)
            if (item.Get<AccessoryScrollContent>()!.GetAccessoryCtrl() is var icon && icon != null)
                act(icon);
    }

    public void SetActiveScrollBar(bool active)
    {
        // The fades at the top and bottom follow the scroll bar; both are optional, so each is
        // tested first.
        m_ScrollBar.Active = active;
        if (m_TopScrollAlpha != null)
            m_TopScrollAlpha.Active = active;
        if (m_BottomScrollAlpha != null)
            m_BottomScrollAlpha.Active = active;
    }
}
