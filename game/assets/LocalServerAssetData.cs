/*
 * Holds a fixed number of picture records, each replaceable by its index through Add. An index
 * outside the array throws, so the count has to be right at construction.
 */
namespace Tomoshibi;

/// <summary>Pictures that the server named and this device has.</summary>
public partial class LocalServerAssetData
{
    public LocalServerAssetSmallData[] datas;

    public LocalServerAssetData(int count) => datas = [.. Enumerable.Range(0, count).Select(static _ => new LocalServerAssetSmallData("", "", 0))];
    /// <summary>
    /// Keeps the given array itself, so a change made to it elsewhere shows here as well.
    /// </summary>
    public LocalServerAssetData(LocalServerAssetSmallData[] datas) => this.datas = datas;

    /// <summary>Takes that place; the list does not grow.</summary>
    public void Add(int count, string id, string fileName, long lastUpdateTime) => datas[count] = new(id, fileName, lastUpdateTime);

    public sealed class LocalServerAssetSmallData(string id, string fileName, long lastUpdateTime)
    {
        public string id = id;
        public string fileName = fileName;
        public long lastUpdateTime = lastUpdateTime;

        /// <summary>
        /// A new record, so changing its fields leaves this one alone.
        /// </summary>
        public LocalServerAssetSmallData Copy() => new(id, fileName, lastUpdateTime);
    }
}
