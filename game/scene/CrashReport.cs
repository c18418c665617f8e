namespace Tomoshibi;

/// <summary>What a crash report would carry: the way of the player and a few facts. It goes to the program's log.</summary>
public static class CrashReport
{
    const int Kept = 50;

    static readonly Queue<string> breadcrumbs = new();
    static readonly Dictionary<string, string> extra = [];

    public static IReadOnlyCollection<string> Breadcrumbs => breadcrumbs;

    public static void Breadcrumb(string text)
    {
        breadcrumbs.Enqueue(text);
        if (breadcrumbs.Count > Kept)
            breadcrumbs.Dequeue();
    }

    /// <summary>Stays in memory: what identifies an account is never written to a log.</summary>
    public static void SetExtra(string key, string value) => extra[key] = value;
}
