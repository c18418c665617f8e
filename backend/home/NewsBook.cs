namespace Tomoshibi.Backend;

/// <summary>The letters that a player has, the latest first.</summary>
public sealed class NewsBook
{
    public List<News> Letters = [];
    /// <summary>Words that come only once.</summary>
    public HashSet<string> Sent = [];
    /// <summary>Stories that could be read when somebody last looked; null before the first time.</summary>
    public HashSet<string>? OpenStories;
}

public sealed class News
{
    public long Id;
    /// <summary>The kind in two letters, then what it is about, between colons.</summary>
    public string About = "";
    public string Message = "";
    /// <summary>The draw that it tells of.</summary>
    public string Draw = "";
    public long Received;
    public long Read;

    public bool IsUnread => Read < Received;
}
