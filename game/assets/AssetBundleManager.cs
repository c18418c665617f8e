namespace Tomoshibi;

public partial class AssetBundleManager : Component
{
}
