/*
 * Turns the raw text of a message into lines of pieces, each with its colour and its reading.
 * SetMessage starts afresh and calls SetConvertMessageEx, which splits the text at the brackets
 * and gives each piece first to ReadTag, which changes the LineState, and then, if it was no such
 * tag, to AddText, which adds to the line under that state. PlaceRuby and FirstBlank work out the
 * blanks before a reading. SetInsertMessage may fill the open place afterwards, so it must come
 * after the conversion.
 */
using System.Globalization;
using System.Text;

namespace Tomoshibi;

/// <summary>The text of a story message: tags in angle brackets become lines, colours and readings above the text.</summary>
public sealed partial class ScriptCommandMessageAction
{
    const string _TAG_BR = "br", _TAG_COLORs = "COLOR:", _TAG_COLOR_BASE = "BASE_",
        _TAG_COLOR_OUTLINE = "OUTLINE_", _TAG_COLOR_GRADATION = "GRAD_", _TAG_COLORe = "/COLOR";
    const string _TAG_RUBYs = "RUBY:", _TAG_RUBYe = "/RUBY", _TAG_INSERT = "INSERT", _TAG_PLAYER = "PLAYER", _TAG_SWITCH = "switch", _TXT_INSERT = "<INSERT>";
    /// <summary>
    /// Both kinds of brackets part the text and are dropped, so after the split the words alone
    /// decide what is a tag: "A&lt;br&gt;B" gives "A", "br" and "B".
    /// </summary>
    static readonly char[] _MessageSplitChar = ['[', ']', '<', '>'];
    const char _ColorTagSplitChar = ':';

    /// <summary>Null when the message has no text.</summary>
    public List<SubTextLine>? _TextLineList;
    /// <summary>A text that is only known during the story comes in somewhere.</summary>
    public bool _HasInsert;
    public List<AnimSwitchPointInfo> _animSwitchInfo = [];
    readonly StringBuilder m_StringBuilder = new();

    public sealed class SubText
    {
        public string Text = "";
        public TextAlphaSendCtrl.TextColorParameter? TextColor;
    }

    public sealed class SubTextLine
    {
        public List<SubText?> _BaseList = [];
        /// <summary>Beside each piece its reading, or null.</summary>
        public List<SubText?> _RubyList = [];
        public bool _tIsRuby;
    }

    /// <summary>At that length of the text a waiting movement of the illustration begins.</summary>
    public readonly record struct AnimSwitchPointInfo(int index, int offset);

    /// <summary>What holds for the line that is being made.</summary>
    sealed class LineState
    {
        public readonly SubTextLine Line = new();
        public string? Base, Outline, Gradation, Ruby;
        /// <summary>
        /// Length counts characters of the text in this line. RubyOffset counts widths of the
        /// reading, two to a character.
        /// </summary>
        public int Length, RubyOffset;
        public bool IsRubyOdd, HasContent;
    }

    /// <summary>
    /// Null changes nothing, whereas an empty text leaves an empty list.
    /// </summary>
    public void SetMessage(string? sMess)
    {
        if (sMess is null)
            return;
        _TextLineList = [];
        _animSwitchInfo.Clear();
        SetConvertMessageEx(sMess);
    }

    public void SetConvertMessageEx(string message)
    {
        var lines = _TextLineList ??= [];
        var state = new LineState();
        foreach (var piece in message.Split(_MessageSplitChar, StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece == _TAG_BR)
            {
                lines.Add(state.Line);
                // A fresh state means that colours and readings end with the line, even without a
                // closing tag.
                state = new();
                continue;
            }
            if (!ReadTag(piece, state))
                AddText(piece, state);
            state.HasContent = true;
        }
        // A break adds its line even when empty, but the last line needs at least one piece:
        // "A<br>" gives one line and "<br>A" gives two.
        if (state.HasContent)
            lines.Add(state.Line);
    }

    /// <summary>Fills the place that the text holds open, the first time only.</summary>
    public void SetInsertMessage(string sMess)
    {
        // _HasInsert stays true after filling, but the marker is gone by then. With two open
        // places, a second call fills the second one.
        if (!_HasInsert || string.IsNullOrEmpty(sMess) || _TextLineList is null)
            return;
        foreach (var line in _TextLineList)
            if (line._BaseList.Find(static piece => piece!.Text.Contains(_TXT_INSERT, StringComparison.Ordinal)) is { } open)
            {
                open.Text = open.Text.Replace(_TXT_INSERT, sMess, StringComparison.Ordinal);
                return;
            }
    }

    static bool ReadTag(string piece, LineState state)
    {
        if (piece.Contains(_TAG_COLORs, StringComparison.Ordinal))
        {
            // "COLOR:BASE_red:OUTLINE_blue" sets Base to "red" and Outline to "blue". A kind that
            // the tag doesn't name keeps its earlier value until the closing tag.
            foreach (var part in After(piece, _ColorTagSplitChar).Split(_ColorTagSplitChar))
            {
                if (part.Contains(_TAG_COLOR_BASE, StringComparison.Ordinal))
                    state.Base = After(part, '_');
                if (part.Contains(_TAG_COLOR_OUTLINE, StringComparison.Ordinal))
                    state.Outline = After(part, '_');
                if (part.Contains(_TAG_COLOR_GRADATION, StringComparison.Ordinal))
                    state.Gradation = After(part, '_');
            }
            return true;
        }
        if (piece == _TAG_COLORe)
            state.Base = state.Outline = state.Gradation = null;
        else if (piece.Contains(_TAG_RUBYs, StringComparison.Ordinal))
            state.Ruby = After(piece, _ColorTagSplitChar);
        else if (piece == _TAG_RUBYe)
            state.Ruby = null;
        else
            return false;
        return true;
    }

    void AddText(string piece, LineState state)
    {
        if (piece.Contains(_TAG_INSERT, StringComparison.Ordinal))
        {
            // The split has taken the brackets out of the message, so its own words can't be
            // mistaken for this marker.
            _HasInsert = true;
            piece = _TXT_INSERT;
        }
        else if (piece.Contains(_TAG_PLAYER, StringComparison.Ordinal))
        {
            // A name is text, whatever it says.
            piece = SVO.user_data.user_name;
        }
        else if (piece.Contains(_TAG_SWITCH, StringComparison.Ordinal))
        {
            // "switch3" after the piece "Hello" records index 3 and offset 5. The offset is the
            // length of the last piece, not of the whole line. Without a piece before it in the
            // line, or without a number, the tag is dropped; it never becomes text.
            if (state.Line._BaseList is [.., { } last]
                && int.TryParse(piece.Replace(_TAG_SWITCH, "", StringComparison.Ordinal), NumberStyles.Integer, CultureInfo.InvariantCulture, out var index))
                _animSwitchInfo.Add(new(index, last.Text.Length));
            return;
        }

        // Every piece adds one entry to each list, null where it has no reading, so that the same
        // index fits both.
        state.Line._RubyList.Add(string.IsNullOrEmpty(state.Ruby) ? null : new() { Text = PlaceRuby(state.Ruby, piece.Length, state) });
        if (string.IsNullOrEmpty(state.Ruby))
            state.RubyOffset += 2 * piece.Length;

        var isColored = !string.IsNullOrEmpty(state.Base) || !string.IsNullOrEmpty(state.Outline) || !string.IsNullOrEmpty(state.Gradation);
        // The colour range counts from 1 and includes its end: a piece of 2 characters after 3
        // others runs from 4 to 5.
        state.Line._BaseList.Add(new()
        {
            Text = piece,
            TextColor = isColored ? new(state.Length + 1, state.Length + piece.Length, state.Base, state.Outline, state.Gradation) : null,
        });
        state.Length += piece.Length;
    }

    /// <summary>The reading with the blanks that bring it over its text. A character of the text is as wide as two of the reading.</summary>
    string PlaceRuby(string ruby, int length, LineState state)
    {
        // After 2 plain characters the offset is 4. A reading of 3 over 2 characters then has room
        // 1, so 5 blanks come first.
        var room = 2 * length - ruby.Length;
        var offset = state.RubyOffset;
        // A reading more than 2 wider than its text starts earlier by half the text's length,
        // unless that would bring it to 0 or below.
        var blanks = room switch
        {
            >= 3 => offset + length / 2,
            >= 1 => offset + 1,
            >= -2 => offset,
            _ => offset - length / 2 > 0 ? offset - length / 2 : offset,
        };
        m_StringBuilder.Clear();
        // With no blanks, or a negative count, the loop does nothing and IsRubyOdd keeps its
        // value.
        for (var i = 0; i < blanks; i++)
            m_StringBuilder.Append(i > 0 ? "\u3000" : FirstBlank(ruby.Length % 2 == 1, state));
        state.Line._tIsRuby = true;
        // The next reading starts from the room left beside this one, and plain pieces between
        // them add to it.
        state.RubyOffset = room;
        return m_StringBuilder.Append(ruby).ToString();
    }

    static string FirstBlank(bool isOdd, LineState state)
    {
        // Only the first blank depends on odd and even lengths. Even after even is one wide blank,
        // odd after even two narrow ones, even after odd one narrow, and odd after odd none.
        var wasOdd = state.IsRubyOdd;
        state.IsRubyOdd = isOdd;
        return isOdd ? wasOdd ? "" : "  " : wasOdd ? " " : "\u3000";
    }

    /// <summary>
    /// Cuts at the first mark, so "BASE_dark_red" gives "dark_red". Without the mark IndexOf gives
    /// -1, and the whole text comes back.
    /// </summary>
    static string After(string text, char mark) => text[(text.IndexOf(mark) + 1)..];
}
