namespace Tomoshibi;

/// <summary>The shapes of one kind of message window: by lines, by length of a line, and by who speaks.</summary>
public sealed class AdventureMessWindowSize : Component
{
    public enum eMwinSize { eSize20, eSize25, _MAX }

    /// <summary>Two lines or three.</summary>
    public enum eMwinIdt { eIdt2, eIdt3, _MAX }

    /// <summary>In the middle, left, right, the player, a stage direction.</summary>
    public enum eMwinPos { ePosC, ePosL, ePosR, ePosP, ePosT, _MAX }

    static readonly Vector2[,] _SIZE_WINDOW = { { new(736f, 208f), new(944f, 208f) }, { new(736f, 216f), new(944f, 216f) } };

    /// <summary>For each number of lines both lengths, for each of these all five speakers.</summary>
    [Wired] Node[] _objWindows = [];

    protected override void Awake() => mfSetWindowDisable();

    internal static Vector2 SizeOf(eMwinSize size, eMwinIdt indent) => _SIZE_WINDOW[(int)indent, (int)size];

    public void mfSetWindowEnable(eMwinSize eWinSize, eMwinIdt eWinIdt, eMwinPos eWinPos)
    {
        var shown = ((int)eWinIdt * (int)eMwinSize._MAX + (int)eWinSize) * (int)eMwinPos._MAX + (int)eWinPos;
        for (var i = 0; i < _objWindows.Length; i++)
            _objWindows[i].Active = i == shown;
    }

    public void mfSetWindowDisable()
    {
        foreach (var window in _objWindows)
            window.Active = false;
    }

    public bool mfIsWindowEnableAny() => Array.Exists(_objWindows, static window => window.Active);
}
