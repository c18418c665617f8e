/*
 * Runs the 3D effect of accessory icons while they are inside the viewport and stops it when they
 * leave. _createItems collects the items that carry an AccessoryScrollContent, and _updateItems
 * goes through that collection at each pass and switches every active, capable icon by its
 * position.
 */
namespace Tomoshibi;

/// <summary>The scrolling part of a grid of accessories. Only icons that can be seen glow.</summary>
public sealed class cSortableAccessoryListScrollCtrl : TwoAxisInfiniteScroll
{
    readonly List<AccessoryScrollContent> m_AccessoryScrollContents = [];

    public IReadOnlyList<AccessoryScrollContent> Contents => m_AccessoryScrollContents;

    protected override void _createItems(IInfiniteScrollSetup source)
    {
        base._createItems(source);
        // Without this a second creation would leave the contents of the earlier items in the
        // list.
        m_AccessoryScrollContents.Clear();
        foreach (var item in m_ItemList)
            if (item.Get<AccessoryScrollContent>() is { } content)
                m_AccessoryScrollContents.Add(content);
    }

    protected override void _updateItems()
    {
        base._updateItems();
        if (!IsViewportConfig)
            return;
        foreach (var content in m_AccessoryScrollContents)
        {
            var icon = content.GetAccessoryCtrl();
            if (!content.Node.Active || icon == null || !icon.IsAbleToActive3DEffect())
                continue;
            var state = GetIconViewportState(content.Node.Position);
            // NONE leaves the effect as it is, running or not.
            if (state != ICON_VIEWPORT_STATE.NONE)
                SetActive3DEffect(icon, state == ICON_VIEWPORT_STATE.IN);
        }
    }

    /// <summary>
    /// _updateItems asks for this again at each pass, so an effect that is already running must not
    /// be started anew.
    /// </summary>
    public void SetActive3DEffect(AccessoryCtrl ctrl, bool active)
    {
        if (!active)
            ctrl.Disable3DEffect();
        else if (!ctrl.IsActiveResonanceEffect())
            ctrl.ActiveResonanceEffect();
    }
}
