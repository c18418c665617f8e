/*
 * Turns marked-up text into one plain line with colour spans and hands both to a
 * TextAlphaSendCtrl, which brings the characters in. Each SetText starts afresh, and the parser,
 * the builder and the colour list are reused between calls.
 */
using System.Text;

namespace Tomoshibi;

/// <summary>A line in the markup of story messages, which flows in character by character.</summary>
public sealed class CustomAlphaText : Component
{
    [Wired] TextAlphaSendCtrl m_TextAlphaSendCtrl = null!;
    readonly StringBuilder m_StringBuilder = new();
    readonly ScriptCommandMessageAction m_AdvScriptMessage = new();
    readonly List<TextAlphaSendCtrl.TextColorParameter> m_TextColors = [];

    public void SetText(string text)
    {
        m_TextAlphaSendCtrl.Initialize();
        m_AdvScriptMessage.SetMessage(text);
        // Has to run before the loop below, because it fills m_TextColors as well as returning the
        // text.
        var line = GetTextLineByAdventureMessageFormat();
        foreach (var color in m_TextColors)
            m_TextAlphaSendCtrl.SetColor(color);
        m_TextAlphaSendCtrl.SetText(line);
        m_TextAlphaSendCtrl.StartSending();
    }

    /// <summary>The first line; its colours go into the list.</summary>
    string GetTextLineByAdventureMessageFormat()
    {
        m_TextColors.Clear();
        m_StringBuilder.Clear();
        // Further lines are dropped, and a message without lines gives an empty string. A null
        // piece adds neither text nor colour.
        if (m_AdvScriptMessage._TextLineList is [var first, ..])
            foreach (var piece in first._BaseList)
            {
                m_StringBuilder.Append(piece?.Text);
                if (piece?.TextColor is { } color)
                    m_TextColors.Add(color);
            }
        return m_StringBuilder.ToString();
    }
}
