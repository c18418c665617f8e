/*
 * Extends the common button into a tab that knows its index and hands it to the owner's action
 * when tapped. Init sets index, caption and action; the tap itself does not switch the tab's look,
 * which the owner does through SelectButtonChange. The number badge, the image mark and the
 * vertical layout are optional, and calls that need a missing one do nothing.
 */
namespace Tomoshibi;

/// <summary>One tab of a row, with marks for what is new behind it.</summary>
public sealed class CommonTabButtonCtrl : ButtonCtrl
{
    [Wired(Optional = true)] Color EnableTextColor = Color.FromBytes(169, 49, 115);
    [Wired(Optional = true)] Color DisableTextColor = Color.FromBytes(255, 250, 252);
    [Wired] Sprite? m_SelectButtonSprite;
    [Wired] Sprite? m_UnselectButtonSprite;
    [Wired] Node m_UpdateMarkObj = null!;
    [Wired(Optional = true)] NewCtrl? m_UpdateMarkNewCtrl;
    [Wired(Optional = true)] Image? m_ImageMark;
    [Wired(Optional = true)] VerticalLayout? m_VerticalLayoutGroup;

    Action<int>? m_Action;

    /// <summary>The tab's place in its row.</summary>
    public int m_Index { get; set; }

    public void Init(int index, string text, Action<int>? action)
    {
        m_Index = index;
        m_Action = action;
        SetTitle(text);
    }

    public void SelectButtonChange(bool enabled)
    {
        SetTextColor(enabled ? EnableTextColor : DisableTextColor);
        SetImageSprite(enabled ? m_SelectButtonSprite : m_UnselectButtonSprite);
    }

    public void SetUpdateMarkActive(bool enabled) => m_UpdateMarkObj.Active = enabled;

    /// <summary>0 leaves the mark and hides its number.</summary>
    public void SetUpdateMarkNumber(int count)
    {
        // Without a badge the mark is left as it was, so a tab with a plain mark is switched
        // through SetUpdateMarkActive.
        if (m_UpdateMarkNewCtrl == null)
            return;
        m_UpdateMarkObj.Active = true;
        m_UpdateMarkNewCtrl.Set(count);
    }

    public void SetImageMarkActive(bool enabled)
    {
        if (m_ImageMark != null)
            m_ImageMark.Node.Active = enabled;
    }

    public void SetImageMark(Sprite? sprite)
    {
        if (m_ImageMark == null)
            return;
        m_ImageMark.Sprite = sprite;
        // The native size comes from the sprite, so without one the image keeps its last size.
        if (sprite is not null)
            m_ImageMark.SetNativeSize();
    }

    /// <summary>The margins run left, bottom, right, top.</summary>
    public void SetVerticalLayoutGroup(Vector4 rectOffset, float spacing)
    {
        if (m_VerticalLayoutGroup != null)
            (m_VerticalLayoutGroup.Padding, m_VerticalLayoutGroup.Spacing) = (rectOffset, spacing);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        // Checked here because the action below is invoked by this class itself, whatever the base
        // method does with the click.
        if (!m_Interactive)
            return;
        base.OnPointerClick(pointer);
        // The index is read at the tap, so a tab given a new m_Index after Init reports the new
        // one.
        m_Action?.Invoke(m_Index);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_SelectButtonSprite = m_UnselectButtonSprite = null;
        m_UpdateMarkNewCtrl = null;
    }
}
