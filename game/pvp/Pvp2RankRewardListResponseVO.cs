namespace Tomoshibi;

public partial class Pvp2RankRewardListResponseVO
{
}
