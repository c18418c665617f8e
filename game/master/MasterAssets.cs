namespace Tomoshibi;

/// <summary>Where the accessors get their tables from. Each request is answered exactly once, with null when the table is missing.</summary>
public static class MasterAssets
{
    /// <summary>Requests a downloaded table by its asset name, such as "item_mast_VOs".</summary>
    public static Action<string, Action<byte[]?>> Request = static (name, answer) =>
        ResourceUtil.LoadExcelMasterAny<DataAsset>(name, table => answer(table?.Bytes));

    /// <summary>Reads a resource of the program, such as "InternalExcelMaster/internal_text_mast_VOs".</summary>
    public static Func<string, byte[]?> ReadBuiltIn = static path => Resources.Load<DataAsset>(path)?.Bytes;
}
