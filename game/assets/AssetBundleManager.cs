namespace Tomoshibi;

public partial class AssetBundleManager : Component
{
    public void AllStop() { }
    public bool IsRunningQueue() => false;
    public void mfCacheUnLoadAll() { }
    public void mfResetStatusAtFirst() { }
}
