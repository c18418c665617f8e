/*
 * Edits a string between two ends, Caret and Anchor, which lie on one spot when nothing is
 * selected. Insert filters and shortens its text before it replaces the selection; Backspace and
 * Delete first select a neighbouring character if there is no selection, then share Remove. Steps
 * and cuts go by the text elements of StringInfo, so a surrogate pair counts as one character.
 */
using System.Globalization;
using System.Text;

namespace Tomoshibi.Engine;

/// <summary>A text that is being written: a caret, a selection, and what keys do to them. It never cuts a character in two.</summary>
public sealed class TextEditor
{
    string value = "";

    public string Value
    {
        get => value;
        set
        {
            // Taken as given, without Insert's filter or Limit.
            this.value = value;
            Caret = Anchor = value.Length;
        }
    }

    public int Caret { get; private set; }
    /// <summary>The selection's other end.</summary>
    public int Anchor { get; private set; }
    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selection => value[Start..End];
    /// <summary>0 takes any number.</summary>
    public int Limit { get; set; }
    public bool DigitsOnly { get; set; }
    public bool ManyLines { get; set; }

    /// <summary>Puts text in place of the selection, as much as fits; what does not belong into the field is left out.</summary>
    public void Insert(string text)
    {
        var allowed = Allowed(text);
        // The selection's room is free again: with a limit of 10, 9 characters and 3 of them
        // selected, 4 fit.
        var room = Limit > 0 ? Limit - (value.Length - (End - Start)) : int.MaxValue;
        if (allowed.Length > room)
            allowed = Cut(allowed, Math.Max(0, room));
        // Text that was filtered or cut away entirely leaves the selection standing, while an
        // empty text deletes it.
        if (allowed.Length == 0 && (text.Length > 0 || Start == End))
            return;
        var start = Start;
        value = value[..start] + allowed + value[End..];
        Caret = Anchor = start + allowed.Length;
    }

    public void Backspace()
    {
        // At the very beginning Before gives 0, so nothing is removed.
        if (Start == End)
            Anchor = Before(Caret);
        Remove();
    }

    public void Delete()
    {
        if (Start == End)
            Anchor = After(Caret);
        Remove();
    }

    public void Move(int steps, bool selects = false)
    {
        // Without selects, a step only collapses a selection to the side it points to.
        if (!selects && Start != End)
        {
            Caret = Anchor = steps < 0 ? Start : End;
            return;
        }
        Place(steps < 0 ? Before(Caret) : After(Caret), selects);
    }

    public void Place(int caret, bool selects = false)
    {
        Caret = Math.Clamp(caret, 0, value.Length);
        if (!selects)
            Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, value.Length);

    void Remove()
    {
        var start = Start;
        value = value.Remove(start, End - start);
        Caret = Anchor = start;
    }

    /// <summary>Digits from a Japanese input method come full width.</summary>
    string Allowed(string text)
    {
        var allowed = new StringBuilder(text.Length);
        foreach (var character in text)
        {
            var plain = DigitsOnly && character is >= '０' and <= '９' ? (char)(character - '０' + '0') : character;
            // A line break passes only with ManyLines, and a carriage return never does.
            if (DigitsOnly ? char.IsAsciiDigit(plain) : !char.IsControl(plain) || (plain == '\n' && ManyLines))
                allowed.Append(plain);
        }
        return allowed.ToString();
    }

    static string Cut(string text, int length)
    {
        var end = 0;
        // Stops before the first element that would not fit whole: a letter and a two-unit emoji
        // cut to 2 leave the letter.
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= length)
            end = next;
        return text[..end];
    }

    int After(int index) => index >= value.Length ? value.Length : index + StringInfo.GetNextTextElementLength(value, index);

    /// <summary>
    /// Elements can only be measured forward, so this walks from the beginning and keeps the last
    /// start before the index.
    /// </summary>
    int Before(int index)
    {
        var before = 0;
        for (var i = 0; i < index; i = After(i))
            before = i;
        return before;
    }
}
