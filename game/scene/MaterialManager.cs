namespace Tomoshibi;

public partial class MaterialManager : Component
{
}
