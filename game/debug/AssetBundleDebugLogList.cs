namespace Tomoshibi;

public partial class AssetBundleDebugLogList : Component
{
}
