namespace Tomoshibi;

public partial class cItemIconPoolManager : Component
{
}
