using System.ComponentModel;
using System.Diagnostics;

namespace Tomoshibi.Engine;

/// <summary>Notices of the desktop for later times; they appear only while the program may run.</summary>
public static class Notifications
{
    static readonly Lock gate = new();
    static readonly Dictionary<int, Notice> planned = [];
    static Timer? timer;

    /// <summary>Adds a notice, or replaces the one of that number.</summary>
    public static void Schedule(int id, string title, string text, DateTimeOffset due)
    {
        lock (gate)
        {
            planned[id] = new(title, text, due);
            timer ??= new(_ => ShowDue(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
        }
    }

    public static void Cancel(int id)
    {
        lock (gate)
            planned.Remove(id);
    }

    public static void CancelAll()
    {
        lock (gate)
            planned.Clear();
    }

    /// <summary>The notices that are still to come.</summary>
    public static int Count
    {
        get
        {
            lock (gate)
                return planned.Count;
        }
    }

    static void ShowDue()
    {
        List<Notice> due = [];
        lock (gate)
            foreach (var (id, notice) in planned)
                if (notice.Due <= Clock.UtcNow && planned.Remove(id))
                    due.Add(notice);
        if (Device.ReachesOut)
            due.ForEach(Show);
    }

    /// <summary>Through the desktop's own sender where there is one. The texts are arguments, never a command line.</summary>
    static void Show(Notice notice)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            using var sender =
                Process.Start(new ProcessStartInfo("notify-send", ["--app-name=Tomoshibi", "--", notice.Title, notice.Text]) { UseShellExecute = false });
        }
        catch (Win32Exception)
        {
            Log.Info($"no notification service for: {notice.Title}");
        }
    }

    sealed record Notice(string Title, string Text, DateTimeOffset Due);
}
