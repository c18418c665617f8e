namespace Tomoshibi.Engine;

/// <summary>Notices of the desktop for later times; they appear only while the program may run.</summary>
public static class Notifications
{
    public static void Schedule(int id, string title, string text, DateTimeOffset due) { }
    public static void Cancel(int id) { }
    public static void CancelAll() { }
}
