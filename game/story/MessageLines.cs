/*
 * Keeps the texts of a message in three lists that share a line index, and shows a line either on
 * request or by writing to it. Lines are only ever switched on one by one; Clear is what hides
 * them, all together. An index past the end of a list is ignored.
 */
namespace Tomoshibi;

/// <summary>
/// The lines of a message frame, in three sizes.
/// Small letters are readings or lines of their own; the readings of large lines stand in the normal ones.
/// </summary>
sealed class MessageLines(IReadOnlyList<Text> normal, IReadOnlyList<Text> small, IReadOnlyList<Text> big)
{
    public void Clear()
    {
        foreach (var text in (Text[])[.. normal, .. small, .. big])
        {
            text.Value = "";
            text.Node.Active = false;
        }
    }

    public void Show(int index, bool withNormal, bool withRuby)
    {
        Show(normal, index, withNormal);
        Show(small, index, withRuby);
    }

    public void ShowBig(int index, bool withBig, bool withRuby)
    {
        Show(big, index, withBig);
        Show(normal, index, withRuby);
    }

    public void ShowSmall(int index, bool isShown) => Show(small, index, isShown);

    public void Set(int index, string message, string? ruby)
    {
        Write(normal, index, message);
        Write(small, index, ruby);
    }

    public void SetBig(int index, string message, string? ruby)
    {
        Write(big, index, message);
        Write(normal, index, ruby);
    }

    public void SetSmall(int index, string message) => Write(small, index, message);

    static void Show(IReadOnlyList<Text> lines, int index, bool isShown)
    {
        // False leaves the line as it is and does not hide it.
        if (isShown && index < lines.Count)
            lines[index].Node.Active = true;
    }

    static void Write(IReadOnlyList<Text> lines, int index, string? value)
    {
        // Nothing is written for an empty value, so a missing reading does not switch on a blank
        // line.
        if (string.IsNullOrEmpty(value) || index >= lines.Count)
            return;
        lines[index].Value = value;
        lines[index].Node.Active = true;
    }
}
