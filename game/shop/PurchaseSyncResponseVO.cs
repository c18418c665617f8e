namespace Tomoshibi;

public partial class PurchaseSyncResponseVO
{
}
