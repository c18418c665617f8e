namespace Tomoshibi;

/// <summary>How two players stand to each other, as it is shown.</summary>
public enum eFollowType
{
    Non,
    Follow,
    Follower,
    MutualFollow,
    NonBlock,
    FollowBlock,
    FollowerBlock,
    MutualFollowBlock,
    Max,
}
