namespace Tomoshibi;

public partial class RewardBase
{
}
