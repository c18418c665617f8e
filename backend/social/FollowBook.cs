namespace Tomoshibi.Backend;

/// <summary>Whom a player follows, who follows him, and whom he leaves alone.</summary>
public sealed class FollowBook
{
    public Circle Road = new();
    /// <summary>The same for races.</summary>
    public Circle Race = new();
    public HashSet<long> Blocked = [];
    /// <summary>The latest game day on which the player was asked whether he wants to follow a helper.</summary>
    public int AskedOn;

    /// <summary>By account, since when in Unix milliseconds.</summary>
    public sealed class Circle
    {
        public Dictionary<long, long> Follows = [];
        public Dictionary<long, long> Followers = [];

        /// <summary>0 nobody follows, 1 the player does, 2 the other one, 3 both.</summary>
        public int RelationTo(long id) => (Follows.ContainsKey(id) ? 1 : 0) + (Followers.ContainsKey(id) ? 2 : 0);
    }
}
