/*
 * Applies one row of fixed measurements to whichever frame parts are wired; a missing part is
 * skipped. CommonDialogCtrl calls Resize each time it sets up a dialog of a known type.
 */
namespace Tomoshibi;

/// <summary>Lays a dialog's frame out in one of four sizes.</summary>
public sealed class DialogAutoResizer : Component
{
    /// <summary>
    /// The row number is the ResizeType value, so rows and enum must keep the same order. Manual
    /// has no row. S_PLUS has the frame of S but shows a title, and its message is 160 high where S
    /// has 226.
    /// </summary>
    static readonly PartsSizeData?[] m_PartsSizeDataList =
    [
        null,
        new(new(837, 368), new(0, 0), 0, new(0, -103), new(0, 33), new(700, 226)),
        new(new(1021, 584), new(0, 292), 1021, new(0, -213), new(0, 13), new(905, 364)),
        new(new(1181, 645), new(0, 284.5f), 1181, new(0, -257), new(0, 17), new(1100, 400)),
        new(new(837, 368), new(0, 145), 837, new(0, -103), new(0, 0), new(700, 160)),
    ];

    [Wired(Optional = true)] Node? m_Background;
    [Wired(Optional = true)] Node? m_DialogTitleRoot;
    [Wired(Optional = true)] Node? m_DialogTitleBackground;
    [Wired(Optional = true)] Text? m_DialogTitleText;
    [Wired(Optional = true)] Node? m_ButtonRoot;
    [Wired(Optional = true)] Node? m_MessageRoot;
    [Wired(Optional = true)] Node? m_Message;

    public enum ResizeType { Manual, S, M, L, S_PLUS }

    sealed record PartsSizeData(Vector2 BackGroundSize, Vector2 TitleRootPos,
        float TitleBackgroundWidth, Vector2 ButtonRootPos, Vector2 MessageRootPos, Vector2 MessageSize);

    public void Resize(ResizeType resizeType)
    {
        // Manual only logs a warning and leaves the layout untouched. A value beyond the table
        // throws.
        if (m_PartsSizeDataList[(int)resizeType] is not { } parts)
        {
            Log.Warning(Name + "のダイアログは手動調整です、自動でリサイズ出来ません");
            return;
        }

        if (m_Background != null)
            m_Background.SizeDelta = parts.BackGroundSize;
        ResizeTitle(resizeType, parts);
        if (m_ButtonRoot != null)
        {
            // Fixes the buttons to the middle of the lower edge first, because the position that
            // follows is measured from the anchors.
            m_ButtonRoot.AnchorMin = m_ButtonRoot.AnchorMax = m_ButtonRoot.Pivot = new(0.5f, 0f);
            m_ButtonRoot.AnchoredPosition = parts.ButtonRootPos;
        }
        if (m_MessageRoot != null)
            m_MessageRoot.AnchoredPosition = parts.MessageRootPos;
        if (m_Message != null)
            m_Message.SizeDelta = parts.MessageSize;
    }

    /// <summary>A title that is fixed to the upper edge keeps its place; the small size has none.</summary>
    void ResizeTitle(ResizeType resizeType, PartsSizeData parts)
    {
        if (m_DialogTitleRoot == null)
            return;
        m_DialogTitleRoot.Active = resizeType != ResizeType.S;
        if (resizeType == ResizeType.S)
            return;
        // Only a title with both anchors at height 1 is left in place; one that stretches from 0
        // to 1 is moved as well.
        if (m_DialogTitleRoot.AnchorMin.Y < 1f || m_DialogTitleRoot.AnchorMax.Y < 1f)
            m_DialogTitleRoot.AnchoredPosition = parts.TitleRootPos;
        if (m_DialogTitleBackground != null)
            m_DialogTitleBackground.SetSizeDeltaWidth(parts.TitleBackgroundWidth);
        if (m_DialogTitleText != null)
        {
            m_DialogTitleText.Size = 52;
            m_DialogTitleText.Node.AnchoredPosition = new(0f, 3f);
        }
    }
}
