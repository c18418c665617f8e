/*
 * Names the sort keys and directions that the title screens share.
 */
namespace Tomoshibi;

public static class AwardConst
{
    public enum SORT_KIND { RARITY, GET_TIME, NAME }
    public enum SORT_TYPE { ASCEND, DESCEND, MAX }
}
