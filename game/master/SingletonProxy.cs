namespace Tomoshibi;

/// <summary>An accessor that has no rows from the start of a reload until its end.</summary>
public abstract class SingletonProxy<TSelf, TAsset, TRow> : MasterProxy<TSelf, TAsset, TRow>
    where TSelf : SingletonProxy<TSelf, TAsset, TRow>, new()
    where TAsset : MasterAsset<TRow>, new()
    where TRow : class, new()
{
    public static void mfLoadAsync()
    {
        BeginLoad(keepRows: false);
        MasterAssets.Request(typeof(TAsset).Name, EndLoad);
    }

    public static bool isExist() => mfIsLoadFinish();
}
