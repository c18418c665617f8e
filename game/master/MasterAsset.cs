namespace Tomoshibi;

/// <summary>The rows of a table in authored order.</summary>
public abstract class MasterAsset<TRow> where TRow : class, new()
{
    public List<TRow> elements = [];

    /// <summary>Null when the bytes are missing or no table of these rows.</summary>
    internal static TAsset? From<TAsset>(byte[]? bytes) where TAsset : MasterAsset<TRow>, new()
    {
        if (bytes is null)
            return null;

        try
        {
            return new TAsset { elements = PackedTable.Read<TRow>(bytes) };
        }
        catch (InvalidDataException broken)
        {
            Log.Error(typeof(TAsset).Name, broken);
            return null;
        }
    }
}
