namespace Tomoshibi;

public partial class SQManager : Component
{
}
