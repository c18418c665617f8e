/*
 * Draws one block of page text with its links coloured, and turns a tap into the address of the
 * link under it; Show keeps the links that OnPointerClick later tests.
 */
namespace Tomoshibi;

/// <summary>A paragraph of a page; a tap on one of its links is told to the page.</summary>
public sealed class WebText : Component, IPointerClick
{
    /// <summary>Fingers are wider than letters.</summary>
    const float Reach = 10f;

    [Wired] Text m_Text = null!;

    List<(int From, int To, string Address)> links = [];

    public Action<string>? Followed { get; set; }

    public void Show(WebBlock block)
    {
        links = block.Links;
        // One character replaces one, so the link offsets still fit, and no text of the page can
        // open a tag.
        var written = block.Text.Replace('<', '＜');
        // Tags go in from the last link to the first, because each insertion shifts the text after
        // it.
        foreach (var (from, to, _) in links.AsEnumerable().Reverse())
            written = $"{written[..from]}<color=#1F7A78>{written[from..to]}</color>{written[to..]}";
        m_Text.IsRich = links.Count > 0;
        m_Text.Value = written;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (links.Count == 0 || GetInParents<Canvas>()!.ToLocal(m_Text.Node, pointer.Position) is not { } point)
            return;
        var letters = m_Text.CharacterRects;
        // Where the widened letters of two links overlap, the earlier link wins.
        foreach (var (from, to, address) in links)
            for (var i = from; i < Math.Min(to, letters.Count); i++)
                if (letters[i] is var letter && point.X >= letter.X - Reach && point.X <= letter.XMax + Reach
                    && point.Y >= letter.Y - Reach && point.Y <= letter.YMax + Reach)
                {
                    Followed?.Invoke(address);
                    return;
                }
    }
}
