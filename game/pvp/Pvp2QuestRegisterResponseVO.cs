namespace Tomoshibi;

public partial class Pvp2QuestRegisterResponseVO
{
}
