namespace Tomoshibi;

public partial class AssetBundleDebug : Component
{
}
