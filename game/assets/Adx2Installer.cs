namespace Tomoshibi;

public partial class Adx2Installer : Component
{
}
