namespace Tomoshibi;

public partial class ThreadManager : Component
{
}
