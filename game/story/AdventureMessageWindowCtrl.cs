using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>
/// Up to three lines that somebody says, flowing in one after the other. For each line the owner first activates it and then gives its text,
/// since activating forgets colours; then it calls <see cref="TextSending"/> every frame until nothing is left to show.
/// </summary>
public sealed partial class AdventureMessageWindowCtrl : Component
{
    static readonly BaseDebug s_Debug = new();

    [Wired] Text[] m_TextMessLinesNorm = [];
    [Wired] TextAlphaSendCtrl[] m_MessageSendCtrls = [];
    /// <summary>Readings above the normal lines, or whole lines in small letters.</summary>
    [Wired] Text[] m_TextMessLinesRuby = [];
    [Wired] TextAlphaSendCtrl[] m_RubyMessageSendCtrls = [];
    /// <summary>Their readings stand in the normal lines.</summary>
    [Wired] Text[] m_TextMessLinesBig = [];
    [Wired] TextAlphaSendCtrl[] m_BigMessageSendCtrls = [];
    /// <summary>For people, and for thoughts.</summary>
    [Wired] Color[] m_ColorText = [];
    [Wired] Node m_ObjNameWindow = null!;
    [Wired] Image m_ImageNameWindow = null!;
    [Wired] Text m_TextNameWindow = null!;
    /// <summary>For characters, and for the player.</summary>
    [Wired] Color[] m_ColorNameWindow = [];
    /// <summary>What the lines stand on; it comes with the first of them and goes with the last.</summary>
    [Wired(Optional = true)] Node? m_Box;
    Talker m_CurrentTalker;

    Color TextColor => m_ColorText[m_CurrentTalker == Talker.monologue ? 1 : 0];

    protected override void Awake()
    {
        m_CurrentTalker = Talker.chara;
        mfReset();
    }

    /// <summary>Late, since a message is taken away and the next one shown in one go.</summary>
    protected override void LateUpdate()
    {
        if (m_Box != null)
            m_Box.Active = Array.Exists(m_MessageSendCtrls, IsShown) || Array.Exists(m_RubyMessageSendCtrls, IsShown)
                || Array.Exists(m_BigMessageSendCtrls, IsShown);

        static bool IsShown(TextAlphaSendCtrl line) => line.Node.Active;
    }

    protected override void OnDestroy()
    {
        m_ImageNameWindow.Sprite = null;
        if (Get<Image>() is { } window && window != null)
            window.Sprite = null;
    }

    public void mfReset()
    {
        mfClearMessageAll();
        m_ObjNameWindow.Active = false;
    }

    public void mfClearMessageAll()
    {
        Clear(m_TextMessLinesNorm, m_MessageSendCtrls);
        Clear(m_TextMessLinesRuby, m_RubyMessageSendCtrls);
        Clear(m_TextMessLinesBig, m_BigMessageSendCtrls);
    }

    public void mfSetTalkName(Talker talker, string talkerName)
    {
        if (talker == Talker._MAX)
        {
            s_Debug.Log("<mfSetTalkName()> talker is invalid.");
            return;
        }
        m_CurrentTalker = talker;
        m_ObjNameWindow.Active = talker != Talker.monologue && !string.IsNullOrEmpty(talkerName);
        if (!m_ObjNameWindow.Active)
            return;
        m_TextNameWindow.Value = talkerName;
        m_ImageNameWindow.Color = m_ColorNameWindow[(int)talker];
    }

    public void mfSetMessageActive(int iTgtLen, bool tIsActiveNorm, bool tIsActiveRuby)
    {
        if (tIsActiveNorm)
            Activate(m_TextMessLinesNorm, m_MessageSendCtrls, iTgtLen);
        if (tIsActiveRuby)
            Activate(m_TextMessLinesRuby, m_RubyMessageSendCtrls, iTgtLen);
    }

    public void mfSetBigMessageActive(int iTgtLen, bool tIsActiveNorm, bool tIsActiveRuby)
    {
        if (tIsActiveNorm)
            Activate(m_TextMessLinesBig, m_BigMessageSendCtrls, iTgtLen);
        if (tIsActiveRuby)
            Activate(m_TextMessLinesNorm, m_MessageSendCtrls, iTgtLen);
    }

    public void mfSetSmallMessageActive(int iTgtLen, bool tIsActiveNorm)
    {
        if (tIsActiveNorm)
            Activate(m_TextMessLinesRuby, m_RubyMessageSendCtrls, iTgtLen);
    }

    public void mfSetMessage(int iTgtLen, string sMess, string? sRuby, List<TextAlphaSendCtrl.TextColorParameter>? color)
    {
        Write(m_TextMessLinesNorm, iTgtLen, sMess);
        if (!string.IsNullOrEmpty(sRuby))
            Write(m_TextMessLinesRuby, iTgtLen, sRuby);
        if (color is not null && iTgtLen < m_MessageSendCtrls.Length)
            foreach (var span in color)
                m_MessageSendCtrls[iTgtLen].SetColor(span);
    }

    public void mfSetBigMessage(int iTgtLen, string sMess, string? sRuby)
    {
        Write(m_TextMessLinesBig, iTgtLen, sMess);
        if (!string.IsNullOrEmpty(sRuby))
            Write(m_TextMessLinesNorm, iTgtLen, sRuby);
    }

    public void mfSetSmallMessage(int iTgtLen, string sMess) => Write(m_TextMessLinesRuby, iTgtLen, sMess);

    /// <summary>The time in which one character comes in.</summary>
    public void SetTextSendSpead(float fadePerSec)
    {
        foreach (var line in (TextAlphaSendCtrl[])[.. m_MessageSendCtrls, .. m_RubyMessageSendCtrls, .. m_BigMessageSendCtrls])
            line.SetAlphaPower(fadePerSec);
    }

    /// <summary>Characters that are fully shown, readings left out.</summary>
    public int GetVisibleMessageCharCnt() =>
        m_MessageSendCtrls.Sum(static line => line.VisibleCharCnt) + m_BigMessageSendCtrls.Sum(static line => line.VisibleCharCnt);

    /// <summary>Brings in the next characters, or all at once. True when nothing is left to show.</summary>
    public bool TextSending(bool forceEnd)
    {
        if (forceEnd)
        {
            EndAll(m_MessageSendCtrls);
            EndAll(m_RubyMessageSendCtrls);
            EndAll(m_BigMessageSendCtrls);
            return true;
        }
        var isAllShown = !SendNext(m_MessageSendCtrls);
        isAllShown &= !SendNext(m_RubyMessageSendCtrls, besides: m_MessageSendCtrls);
        return !SendNext(m_BigMessageSendCtrls) && isAllShown;
    }

    static bool IsSending(TextAlphaSendCtrl line) => line.AnimationState == TextAlphaSendCtrl.STATE_ANIMATE;

    /// <summary>Starts the first line that waits, unless one before it is still coming in. A reading waits for its line.</summary>
    static bool SendNext(TextAlphaSendCtrl[] lines, TextAlphaSendCtrl[]? besides = null)
    {
        for (var i = 0; i < lines.Length; i++)
        {
            if (IsSending(lines[i]))
                return true;
            if (!lines[i].IsSetuped || besides?[i].IsSetuped == true)
                continue;
            lines[i].StartSending();
            return true;
        }
        return false;
    }

    static void EndAll(TextAlphaSendCtrl[] lines)
    {
        foreach (var line in lines)
            if (line.IsSetuped || IsSending(line))
                line.EndSending();
    }

    static void Clear(Text[] texts, TextAlphaSendCtrl[] lines)
    {
        foreach (var text in texts)
            text.Value = "";
        foreach (var line in lines)
        {
            line.Initialize();
            line.Node.Active = false;
        }
    }

    /// <summary>A message may have more lines than the window; they are left out.</summary>
    void Activate(Text[] texts, TextAlphaSendCtrl[] lines, int index)
    {
        if (index >= lines.Length)
            return;
        texts[index].Color = TextColor;
        lines[index].Node.Active = true;
        lines[index].Initialize();
    }

    static void Write(Text[] texts, int index, string value)
    {
        if (index < texts.Length)
            texts[index].Value = value;
    }
}
