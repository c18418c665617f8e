namespace Tomoshibi.Backend;

/// <summary>Who is away for whom.</summary>
public sealed class RequestBook
{
    public List<Errand> Errands = [];
    /// <summary>By the ids of type and request together: begun at least once, and so no news.</summary>
    public HashSet<string> Known = [];
    /// <summary>Told after a return.</summary>
    public HashSet<string> Tales = [];
    /// <summary>The game day on which somebody last proposed a request.</summary>
    public int ProposedOn;
    /// <summary>The group of who greets at home while the main favourite is away; empty while the guide does.</summary>
    public string StandIn = "";
}

/// <summary>A request under way, or done and not yet told.</summary>
public sealed class Errand
{
    public long No;
    public int Slot;
    public string Type = "", Id = "", Group = "";
    /// <summary>In Unix milliseconds.</summary>
    public long From, To;
    /// <summary>The story on the way was heard, and whether it was answered.</summary>
    public bool Heard, Answered;
    /// <summary>A letter has told that it is done.</summary>
    public bool Told;
}
