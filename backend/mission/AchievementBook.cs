namespace Tomoshibi.Backend;

/// <summary>When a player reached which achievement, and when its reward was taken.</summary>
public sealed class AchievementBook
{
    public Dictionary<string, long> Reached = [];
    public Dictionary<string, long> Received = [];
}
