/*
 * Shifts the relation's number by NonBlock for a blocked player.
 */
namespace Tomoshibi;

static class FollowTypes
{
    public static eFollowType Of(int relation, bool isBlocked) => (eFollowType)(relation + (isBlocked ? (int)eFollowType.NonBlock : 0));
}
