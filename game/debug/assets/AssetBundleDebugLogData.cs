/*
 * Mutable log entry whose Index is overwritten when the log list takes it in.
 */
namespace Tomoshibi;

/// <summary>One download.</summary>
public sealed class AssetBundleDebugLogData
{
    public int Index;
    public string Url = "", FileName = "", PrevHash = "", CurHash = "", Log = "";
    public long Size;
}
