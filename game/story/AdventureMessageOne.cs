/*
 * Fronts a story message box by splitting the work between a MessageFrame, which opens, closes and
 * shakes it, and a MessageLines, which holds the texts. Awake builds both and then empties the
 * lines and hides the windows, so it must run before the frame or the lines are used. Requests to
 * the frame take effect in Update, whereas texts and windows change at once.
 */
namespace Tomoshibi;

/// <summary>A message in one of a few ready windows.</summary>
public sealed class AdventureMessageOne : Component
{
    const string sStateCloseLoop = "MessageWindow_CloseLoop", sStateOpenLoop = "MessageWindow_OpenLoop", sStateShakeLoop = "MessageWindow_ShakeOn";
    const string sTriggerOpen = "Open", sTriggerClose = "Close", sTriggerShakeOn = "ShakeOn", sTriggerShakeOff = "ShakeOff";

    public enum eMwinType { eType01, eType02, eType03, eType04 }

    [Wired] List<Node> _objWindows = [];
    [Wired] List<Text> _textMessBases = [];
    [Wired] List<Text> _textMessRubys = [];
    [Wired] List<Text> _textMessBigs = [];
    [Wired] Animator _AnmMessWindow = null!;
    MessageFrame frame = null!;
    MessageLines lines = null!;

    protected override void Awake()
    {
        // One animator serves as both frame and shaker. The names are all strings, so a swapped
        // pair would still compile.
        frame = new(_AnmMessWindow, _AnmMessWindow, new(sStateOpenLoop, sStateCloseLoop, sStateShakeLoop, sTriggerClose, sTriggerShakeOn, sTriggerShakeOff));
        lines = new(_textMessBases, _textMessRubys, _textMessBigs);
        mfReset();
    }

    protected override void Update() => frame.Update();

    public void mfOpenRq() => frame.Open(sTriggerOpen);
    public void mfCloseRq() => frame.Close();
    public bool mfIsOpen() => frame.IsOpen;
    public bool mfIsClose() => frame.IsClose;
    /// <summary>
    /// From rest, the next Update only turns the shaking on and the count starts after it: with 3,
    /// the fourth Update reaches 0 and triggers the stop. Zero or less shakes until mfShakeStopRq.
    /// </summary>
    public void mfShakeRq(int iFrame) => frame.Shake(iFrame);
    public void mfShakeStopRq() => frame.Rest();
    public bool mfIsShake() => frame.IsShake;

    public void mfSetMessageActive(int iTgtLen, bool tIsActiveNorm, bool tIsActiveRuby) => lines.Show(iTgtLen, tIsActiveNorm, tIsActiveRuby);
    public void mfSetBigMessageActive(int iTgtLen, bool tIsActiveNorm, bool tIsActiveRuby) => lines.ShowBig(iTgtLen, tIsActiveNorm, tIsActiveRuby);
    public void mfSetSmallMessageActive(int iTgtLen, bool tIsActiveNorm) => lines.ShowSmall(iTgtLen, tIsActiveNorm);
    /// <summary>
    /// An empty text or reading leaves the former one standing, so clear first when a line is used
    /// again.
    /// </summary>
    public void mfSetMessage(int iTgtLen, string sMess, string? sRuby) => lines.Set(iTgtLen, sMess, sRuby);
    public void mfSetBigMessage(int iTgtLen, string sMess, string? sRuby) => lines.SetBig(iTgtLen, sMess, sRuby);
    public void mfSetSmallMessage(int iTgtLen, string sMess) => lines.SetSmall(iTgtLen, sMess);
    public void mfClearMessageAll() => lines.Clear();

    public void mfSetWindowEnable(int iWinType)
    {
        // A number outside the list matches no window and hides them all, which is how -1 disables
        // them.
        for (var i = 0; i < _objWindows.Count; i++)
            _objWindows[i].Active = i == iWinType;
    }

    public void mfSetWindowDisable() => mfSetWindowEnable(-1);
    public bool mfIsWindowEnableAny() => _objWindows.Exists(static window => window.Active);

    public void mfReset()
    {
        mfClearMessageAll();
        mfSetWindowDisable();
    }
}
