namespace Tomoshibi.Backend;

/// <summary>What waits for a player, and what was taken out of late.</summary>
public sealed class PresentBox
{
    public List<Present> Waiting = [];
    public List<Present> Opened = [];
}

public sealed class Present
{
    public long Id;
    public string Message = "";
    public long Time;
    /// <summary>0 waits for ever.</summary>
    public long Expires;
    public string Reward = "";
    public long OpenTime;
    public bool Sold;
}
