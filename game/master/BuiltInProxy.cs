namespace Tomoshibi;

/// <summary>An accessor of a table that ships with the program; it is there when the load call returns.</summary>
public abstract class BuiltInProxy<TSelf, TAsset, TRow> : MasterProxy<TSelf, TAsset, TRow>
    where TSelf : BuiltInProxy<TSelf, TAsset, TRow>, new()
    where TAsset : MasterAsset<TRow>, new()
    where TRow : class, new()
{
    public static void mfLoadAsync()
    {
        BeginLoad(keepRows: true);
        EndLoad(MasterAssets.ReadBuiltIn("InternalExcelMaster/" + typeof(TAsset).Name));
    }

    public static int GetCount() => Rows.Count;
    public static bool IsExist() => GetCount() > 0;

    /// <summary>Callers stay below <see cref="GetCount"/>.</summary>
    public static TRow GetByIndex(int index) => Rows[index];
}
