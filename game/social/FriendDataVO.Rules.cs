/*
 * Changes and reads how the player stands to the owner of a profile, apart for journeys and races.
 * Following adds RELATION_FOLLOW to the relation and unfollowing takes it off again, while
 * blocking is one flag that both kinds share.
 */
namespace Tomoshibi;

public partial class FriendDataVO
{
    public const int RELATION_NON = FollowDataVO.RELATION_NON;
    public const int RELATION_FOLLOW = FollowDataVO.RELATION_FOLLOW;
    public const int RELATION_FOLLOWER = FollowDataVO.RELATION_FOLLOWER;
    public const int RELATION_MUTUAL_FOLLOW = FollowDataVO.RELATION_MUTUAL_FOLLOW;
    public const int RELATION_BLOCK = FollowDataVO.RELATION_BLOCK;

    public void SetFollow() => relation = Followed(relation);
    public void SetUnfollow() => relation = Unfollowed(relation);
    public void SetPvpFollow() => pvpRelation = Followed(pvpRelation);
    public void SetPvpUnfollow() => pvpRelation = Unfollowed(pvpRelation);
    public void SetBlock() => is_blacklisted_user = true;
    public void SetUnblock() => is_blacklisted_user = false;

    public eFollowType GetFollowType() => FollowTypes.Of(relation, is_blacklisted_user);
    public eFollowType GetPvpFollowType() => FollowTypes.Of(pvpRelation, is_blacklisted_user);

    /// <summary>
    /// Adds only where no follow is in yet, so a second call changes nothing. The sum needs
    /// RELATION_FOLLOWER plus RELATION_FOLLOW to equal RELATION_MUTUAL_FOLLOW, and RELATION_NON to
    /// be zero.
    /// </summary>
    static int Followed(int relation) => relation is RELATION_NON or RELATION_FOLLOWER ? relation + RELATION_FOLLOW : relation;
    static int Unfollowed(int relation) => relation is RELATION_FOLLOW or RELATION_MUTUAL_FOLLOW ? relation - RELATION_FOLLOW : relation;
}
