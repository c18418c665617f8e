namespace Tomoshibi;

public partial class EquipExtensionResponseVO
{
}
