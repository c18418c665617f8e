/*
 * Gathers log messages as coloured lines and shows the latest ones. Listening begins with the
 * first OpenRq and lasts until OnDestroy, even while the panel is closed. CallbackReceived filters
 * messages into fresh, and Update moves them to m_LogStack, trims that and writes the text.
 */
using System.Collections.Concurrent;

namespace Tomoshibi;

/// <summary>The program's log on the screen.</summary>
public sealed class AppLogDebugMenuCtrl : DebugPanel
{
    const int MAX_LINE = 100, MAX_LENGTH = 14000;

    [Wired] Text m_LogText = null!;
    [Wired] Toggle m_ToggleOnOff = null!, m_ToggleLog = null!, m_ToggleLogWaring = null!, m_ToggleLogError = null!;

    readonly Queue<string> m_LogStack = new(MAX_LINE);
    /// <summary>Others than the game's thread write, too.</summary>
    readonly ConcurrentQueue<string> fresh = [];
    bool isRegistCallback;

    public override void OpenRq()
    {
        // A second subscription would show each message twice.
        if (!isRegistCallback)
            Log.Written += CallbackReceived;
        isRegistCallback = true;
        base.OpenRq();
    }

    protected override void OnDestroy() => Log.Written -= CallbackReceived;

    public void OnClickClear()
    {
        m_LogStack.Clear();
        m_LogText.Value = "";
    }

    public void OnClickCloseButton() => CloseRq();

    /// <summary>
    /// The toggles count when a message is written: one dropped here doesn't return when its toggle
    /// is switched on later.
    /// </summary>
    void CallbackReceived(LogLevel level, string message)
    {
        var (toggle, color) = level switch
        {
            LogLevel.Error => (m_ToggleLogError, "red"),
            LogLevel.Warning => (m_ToggleLogWaring, "yellow"),
            _ => (m_ToggleLog, "white")
        };
        if (!m_ToggleOnOff.IsOn || !toggle.IsOn)
            return;
        fresh.Enqueue($"<color={color}>{message.ToPlain()}</color>\n");
    }

    protected override void Update()
    {
        if (fresh.IsEmpty)
            return;
        while (fresh.TryDequeue(out var entry))
            m_LogStack.Enqueue(entry);
        // Drops the oldest first, so 103 short entries lose three. The length includes the colour
        // tags, and a single entry of 14000 characters or more goes as well.
        while (m_LogStack.Count > MAX_LINE || m_LogStack.Sum(static entry => entry.Length) >= MAX_LENGTH)
            m_LogStack.Dequeue();
        m_LogText.Value = string.Concat(m_LogStack);
    }
}
