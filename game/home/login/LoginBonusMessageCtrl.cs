/*
 * Shows the companion's lines in an adventure message window and lets their text come in bit by
 * bit. MessageOpen joins m_Messages, has the script parser split them into pieces with ruby and
 * colours, and passes each line to the window. UpdateTextSending is then called repeatedly until
 * the window reports the end, when isPlay falls and the sign to go on opens.
 */
using System.Text;

namespace Tomoshibi;

/// <summary>
/// Three lines that the companion says, about presents or anything else.
/// <see cref="Init"/> comes before the lines, <see cref="MessageOpen"/> after them.
/// </summary>
public sealed partial class LoginBonusMessageCtrl : Component
{
    const int MESSAGE_LINE_CNT = 3;

    [Wired] AdventureMessageWindowCtrl m_AdventureMessageWindowCtrl = null!;
    [Wired] GoNextCtrl m_GoNextCtrl = null!;
    [Wired] Image m_Background = null!;
    [Wired] Node m_MessageWindowParent = null!;
    [Wired] Node m_IphoneXBottomFrame = null!;
    readonly string[] m_Messages = ["", "", ""];
    readonly string[] m_Rubys = ["", "", ""];
    readonly StringBuilder m_StringBuilder = new();
    readonly ScriptCommandMessageAction m_AdvScriptMessage = new();
    readonly List<TextAlphaSendCtrl.TextColorParameter> m_TextColors = [];
    string? m_TalkerName = "";

    /// <summary>The lines are still coming in.</summary>
    public bool isPlay { get; private set; }

    protected override void OnDestroy() => m_Background.Sprite = null;

    public void Init()
    {
        if (SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetIphoneXMessageWidth(m_AdventureMessageWindowCtrl.Node);
        m_MessageWindowParent.Active = false;
        m_GoNextCtrl.Node.Active = false;
        m_Background.Node.Active = false;
        m_IphoneXBottomFrame.Active = false;
        isPlay = false;
        mfClearMessageAll();
    }

    public void mfClearMessageAll()
    {
        m_AdventureMessageWindowCtrl.mfClearMessageAll();
        Array.Fill(m_Messages, "");
        Array.Fill(m_Rubys, "");
        m_TextColors.Clear();
    }

    public void MessageOpen()
    {
        m_MessageWindowParent.Active = true;
        m_Background.Node.Active = true;
        m_IphoneXBottomFrame.Active = SVO.IsIphoneX();
        isPlay = true;

        m_AdvScriptMessage.SetMessage(string.Join("<br>", m_Messages));
        var lines = m_AdvScriptMessage._TextLineList!;
        // The parser may return more or fewer than three lines; extra ones are ignored, and for
        // missing ones the window is not called.
        for (var i = 0; i < Math.Min(lines.Count, MESSAGE_LINE_CNT); i++)
        {
            // The parsed text replaces the raw line, so lines must be set anew before another
            // MessageOpen, or their colours are lost.
            m_Messages[i] = GetTextLineByAdventureMessageFormat(lines[i]._BaseList);
            if (lines[i]._tIsRuby)
                m_Rubys[i] = GetTextLineByAdventureMessageFormat(lines[i]._RubyList);
            // An empty line is passed on as well, but switched off.
            var isShown = m_Messages[i].Length > 0;
            m_AdventureMessageWindowCtrl.mfSetMessageActive(i, isShown, isShown);
            m_AdventureMessageWindowCtrl.mfSetMessage(i, m_Messages[i], m_Rubys[i], m_TextColors);
        }
        if (!m_TalkerName.IsNullOrNullStringOrEmpty())
            SetName(m_TalkerName);
    }

    /// <summary>Brings in the next characters, or all at once.</summary>
    public void UpdateTextSending(bool isSkip)
    {
        if (!m_AdventureMessageWindowCtrl.TextSending(isSkip))
            return;
        isPlay = false;
        m_GoNextCtrl.mfOpenRq();
    }

    /// <summary>The text of all pieces; their colours go into the list.</summary>
    string GetTextLineByAdventureMessageFormat(List<ScriptCommandMessageAction.SubText?> subTexts)
    {
        // The builder and the colour list are shared by the calls, so they hold only what the
        // latest one put in.
        m_TextColors.Clear();
        m_StringBuilder.Clear();
        foreach (var piece in subTexts)
        {
            m_StringBuilder.Append(piece?.Text);
            // A piece without a colour adds no entry, so positions in the list need not match
            // those of the pieces: three pieces with only the last coloured give one entry.
            if (piece?.TextColor is { } color)
                m_TextColors.Add(color);
        }
        return m_StringBuilder.ToString();
    }

    void SetName(string name) => m_AdventureMessageWindowCtrl.mfSetTalkName(ScriptCommandConst.Talker.chara, name);
}
