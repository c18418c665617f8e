using System.Collections;

namespace Tomoshibi;

/// <summary>What the list of friends opens with.</summary>
static class FollowArrival
{
    /// <summary>That player's profile, over the list.</summary>
    public static SQ Profile(string userId)
    {
        SVO.m_JumpFollowUserId = userId;
        return SQ.FOLLOW;
    }

    [Arrival(SQ.FOLLOW)]
    static IEnumerator? Arrive(string player = "")
    {
        Profile(player);
        return null;
    }
}
