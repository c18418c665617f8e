namespace Tomoshibi;

/// <summary>An accessor that answers from the old rows until a reload has brought the new ones.</summary>
public abstract class StaticProxy<TSelf, TAsset, TRow> : MasterProxy<TSelf, TAsset, TRow>
    where TSelf : StaticProxy<TSelf, TAsset, TRow>, new()
    where TAsset : MasterAsset<TRow>, new()
    where TRow : class, new()
{
    public static void mfLoadAsync()
    {
        BeginLoad(keepRows: true);
        MasterAssets.Request(typeof(TAsset).Name, EndLoad);
    }
}
