/*
 * Chooses the key under which FollowProxy stores sort settings.
 */
namespace Tomoshibi;

public enum FollowSortVOSaveType
{
    FOLLOW,
    SEARCH,
}
