namespace Tomoshibi;

public partial class LocalServerAssetData
{
}
