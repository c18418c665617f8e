namespace Tomoshibi;

public partial class ContinualBattleRoomVO
{
}
