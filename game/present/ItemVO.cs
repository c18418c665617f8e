namespace Tomoshibi;

public partial class ItemVO
{
}
