namespace Tomoshibi;

public partial class HadoopLogManager : Component
{
}
