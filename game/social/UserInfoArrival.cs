using System.Collections;

namespace Tomoshibi;

/// <summary>Whose profile opens.</summary>
static class UserInfoArrival
{
    /// <summary>The player's own, as a scene.</summary>
    [Arrival(SQ.USER_INFO)]
    static IEnumerator? Arrive()
    {
        Own();
        return null;
    }

    public static SQ Own()
    {
        SVO.m_UserInfoPageData = SVO.user_data;
        SVO.m_UserInfoViewData = new(SVO.user_data);
        SVO.m_TargetUserId = SVO.user_data.user_id;
        return SQ.USER_INFO;
    }

    /// <summary>The player's own once more, at the page that he left for his awards.</summary>
    public static SQ BackFromAwards()
    {
        SVO.m_IsAwardListToBackKey = true;
        return SQ.USER_INFO;
    }

    /// <summary>Somebody's, for a scene that loads it on top of itself.</summary>
    /// <param name="followBy">How the player came across him, for the server.</param>
    /// <param name="canFollow">With the buttons to follow and to block.</param>
    public static SQ Other(long userId, int followBy, bool canFollow)
    {
        SVO.m_TargetUserId = userId;
        SVO.m_FollowBy = followBy;
        SVO.m_EnableFollowAndBlock = canFollow;
        SVO.m_IsSceneAdditive = true;
        return SQ.USER_INFO;
    }
}
