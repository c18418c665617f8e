namespace Tomoshibi;

public partial class AssetBundleManager : Component
{
    protected override void Awake() => SA.m_AssetBundleManager = this;

    public void AllStop() { }
    public bool IsRunningQueue() => false;
    public void mfCacheUnLoadAll() { }
    public void mfResetStatusAtFirst() { }
}
