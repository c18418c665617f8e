/*
 * Composes a message from its text, window shape, name plate and position, and opens, closes or
 * shakes it. Awake builds the two helpers that the rest relies on: MessageLines receives the text
 * and MessageFrame the animation requests, and Update steps the latter. Callers can set the parts
 * one by one, or use PlayMessage, which resets the display, splits the text, chooses the window
 * and opens it. m_IsIndent1Display passes from PlayMessage to mfSetWindowEnable and helps decide
 * how far the text is shifted.
 */
using static Tomoshibi.AdventureMessWindowSize;

namespace Tomoshibi;

/// <summary>A message in a window of its own size, which drops in or rises.</summary>
public sealed partial class AdventureMessageCtrl : Component
{
    public const int OPENTYPE_RISE = 0, OPENTYPE_FALL = 1;
    const string sStateCloseLoop = "CloseLoop", sStateOpenLoop = "OpenLoop", sStateShakeLoop = "Shake";
    const string sTriggerOpen_Rise = "Open_Rise", sTriggerOpen_Fall = "Open_Fall",
        sTriggerClose = "Close", sTriggerShakeOn = "Shake", sTriggerShakeOff = "Stop";
    /// <summary>Characters of the longest line.</summary>
    const int LINE_LENGTH_MAX = 25;
    const int fNameFontSize = 30;

    public enum eMwinType { eType01, eType02, eType03 }

    /// <summary>
    /// Indexed by eMwinIdt: with three lines the name sits 30 higher than with two.
    /// </summary>
    static readonly Vector2[] fNameBaseOfs = [new(36f, -24f), new(36f, 6f)];
    static readonly Vector2 m_defaultMessagePosition = new(0f, 110f), m_charaMessagePosition = new(0f, 200f);
    static readonly Vector2 m_Idt1AnchoredPositionOffset = new(32f, 70f),
        m_Idt2AnchoredPositionOffset = new(32f, 100f), m_Idt3AnchoredPositionOffset = new(32f, 130f);

    [Wired] Node _objWinAndMess = null!;
    [Wired] List<AdventureMessWindowSize> _objWindows = [];
    [Wired] Text[] _textMessLinesNorm = [];
    [Wired] Text[] _textMessLinesRuby = [];
    [Wired] Text[] _textMessLinesBig = [];
    [Wired] Node _objMessageBase = null!;
    [Wired] Animator _AnmInOut = null!;
    [Wired] Animator _AnmShake = null!;
    /// <summary>For characters, and for the player.</summary>
    [Wired] Node[] _objNameWindows = [];
    [Wired] Text _textNameWindow = null!;
    [Wired] Node _objNameBase = null!;
    /// <summary>
    /// Set by PlayMessage and kept until its next call, so mfSetWindowEnable called on its own uses
    /// the value of the last message.
    /// </summary>
    bool m_IsIndent1Display;
    MessageFrame frame = null!;
    MessageLines lines = null!;

    protected override void Awake()
    {
        // Both helpers must exist before mfReset, which clears the text through lines.
        frame = new(_AnmInOut, _AnmShake, new(sStateOpenLoop, sStateCloseLoop, sStateShakeLoop, sTriggerClose, sTriggerShakeOn, sTriggerShakeOff));
        lines = new(_textMessLinesNorm, _textMessLinesRuby, _textMessLinesBig);
        mfReset();
        mfSetWindowDisable();
    }

    protected override void Update() => frame.Update();

    /// <summary>
    /// Any value other than OPENTYPE_FALL rises.
    /// </summary>
    public void mfOpenRq(int open_type) => frame.Open(open_type == OPENTYPE_FALL ? sTriggerOpen_Fall : sTriggerOpen_Rise);
    public void mfCloseRq() => frame.Close();
    public bool mfIsOpen() => frame.IsOpen;
    public bool mfIsClose() => frame.IsClose;

    /// <summary>For that many frames; 0 goes on until <see cref="mfShakeStopRq"/>.</summary>
    public void mfShakeRq(int iFrame) => frame.Shake(iFrame);
    public void mfShakeStopRq() => frame.Rest();
    public bool mfIsShake() => frame.IsShake;

    public void mfSetMessageActive(int iTgtLen, bool tIsActiveNorm, bool tIsActiveRuby) => lines.Show(iTgtLen, tIsActiveNorm, tIsActiveRuby);
    public void mfSetBigMessageActive(int iTgtLen, bool tIsActiveNorm, bool tIsActiveRuby) => lines.ShowBig(iTgtLen, tIsActiveNorm, tIsActiveRuby);
    public void mfSetSmallMessageActive(int iTgtLen, bool tIsActiveNorm) => lines.ShowSmall(iTgtLen, tIsActiveNorm);
    public void mfSetMessage(int iTgtLen, string sMess, string? sRuby) => lines.Set(iTgtLen, sMess, sRuby);
    public void mfSetBigMessage(int iTgtLen, string sMess, string? sRuby) => lines.SetBig(iTgtLen, sMess, sRuby);
    public void mfSetSmallMessage(int iTgtLen, string sMess) => lines.SetSmall(iTgtLen, sMess);
    public void mfClearMessageAll() => lines.Clear();

    public void mfReset()
    {
        mfClearMessageAll();
        HideNames();
    }

    public void mfSetWindowEnable(int iWinType, eMwinSize eWinSize, eMwinIdt eWinIdt, eMwinPos eWinPos)
    {
        // The others are hidden, so at most one kind shows a window; an iWinType outside the list
        // hides them all.
        for (var i = 0; i < _objWindows.Count; i++)
            if (i == iWinType)
                _objWindows[i].mfSetWindowEnable(eWinSize, eWinIdt, eWinPos);
            else
                _objWindows[i].mfSetWindowDisable();
        Node.AnchoredPosition = eWinPos is eMwinPos.ePosP or eMwinPos.ePosT ? m_defaultMessagePosition : m_charaMessagePosition;
        // One line puts the text at a height of 70, two at 100, three at 130. A single line still
        // uses a two-line window, so eWinIdt alone can't tell it apart.
        _objMessageBase.AnchoredPosition = m_IsIndent1Display ? m_Idt1AnchoredPositionOffset
            : eWinIdt == eMwinIdt.eIdt3 ? m_Idt3AnchoredPositionOffset : m_Idt2AnchoredPositionOffset;
    }

    public void mfSetWindowDisable()
    {
        foreach (var window in _objWindows)
            window.mfSetWindowDisable();
    }

    public bool mfIsWindowEnableAny() => _objWindows.Exists(static window => window.mfIsWindowEnableAny());

    /// <summary>Beside the speaker. The player and stage directions leave the window where it is.</summary>
    public void mfSetWindowAside(ScriptCommandConst.WindowPosition ePos, eMwinSize eSize, eMwinIdt eIdt)
    {
        if (ePos is not (ScriptCommandConst.WindowPosition.center or ScriptCommandConst.WindowPosition.left or ScriptCommandConst.WindowPosition.right))
            return;
        _objWinAndMess.SizeDelta = SizeOf(eSize, eIdt);
        // Left and right move the window 128 from the middle; its height stays as it was.
        var x = ePos switch { ScriptCommandConst.WindowPosition.left => -128f, ScriptCommandConst.WindowPosition.right => 128f, _ => 0f };
        _objWinAndMess.AnchoredPosition = _objWinAndMess.AnchoredPosition with { X = x };
    }

    public void mfSetTalkName(string sTalkName, eMwinIdt eWinIdt, bool IsTalkNamePlayer, ScriptCommandConst.WindowType eWinType)
    {
        HideNames();
        // An empty name leaves the plates hidden and the name text blank.
        if (string.IsNullOrEmpty(sTalkName))
            return;
        _textNameWindow.Value = sTalkName;
        _objNameBase.AnchoredPosition = fNameBaseOfs[(int)eWinIdt];
        var plate = _objNameWindows[IsTalkNamePlayer ? 1 : 0];
        plate.Active = true;
        // Two characters of margin, but at least seven in all: 4 and 5 characters both give 7 * 30
        // = 210, 6 characters give 240.
        var width = (sTalkName.Length <= 4 ? 7 : sTalkName.Length + 2) * (float)fNameFontSize;
        plate.SizeDelta = plate.SizeDelta with { X = width };
        _textNameWindow.Node.SizeDelta = _textNameWindow.Node.SizeDelta with { X = width };
    }

    /// <summary>Shows up to three lines. What a line can't hold goes on in the next one.</summary>
    public void PlayMessage(string message)
    {
        // Clears the lines of the message before, since the loop skips empty lines and writes
        // nothing there.
        mfReset();
        var texts = message.ToCorrectLine().Split('\n');
        // Must be set before mfSetWindowEnable reads it below.
        m_IsIndent1Display = texts.Length == 1;

        var (size, indent, rest) = (eMwinSize.eSize20, eMwinIdt.eIdt2, "");
        for (var i = 0; i < Math.Min(texts.Length, AdventureConst.MESSAGE_LINES_MAX); i++)
        {
            // An empty line keeps its place and leaves rest for the next line that has text.
            if (texts[i].Length == 0)
                continue;
            // The overflow of an earlier line comes first: lines of 30 and 10 characters become 25
            // and 5 + 10 = 15.
            var text = rest + texts[i];
            rest = "";
            // A line of 25 characters still keeps the narrow window; one of 26 is cut and chooses
            // the wide one.
            if (text.Length > LINE_LENGTH_MAX)
            {
                (text, rest) = (text[..LINE_LENGTH_MAX], text[LINE_LENGTH_MAX..]);
                size = eMwinSize.eSize25;
            }
            // Reached only if the third line has text, so two lines and an empty third keep the
            // two-line window.
            if (i == AdventureConst.MESSAGE_LINES_MAX - 1)
                indent = eMwinIdt.eIdt3;
            mfSetMessage(i, text, "");
        }
        // Size and shape are set before the opening is requested, so that the window appears in
        // its final form.
        mfSetWindowAside(ScriptCommandConst.WindowPosition.center, size, indent);
        mfSetWindowEnable((int)eMwinType.eType01, size, indent, eMwinPos.ePosC);
        mfOpenRq(OPENTYPE_FALL);
    }

    void HideNames()
    {
        foreach (var plate in _objNameWindows)
            plate.Active = false;
        _textNameWindow.Value = "";
    }
}
