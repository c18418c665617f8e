namespace Tomoshibi;

/// <summary>Pictures that the server named and this device has.</summary>
public partial class LocalServerAssetData
{
    public sealed class LocalServerAssetSmallData(string id, string fileName, long lastUpdateTime)
    {
        public string id = id;
        public string fileName = fileName;
        public long lastUpdateTime = lastUpdateTime;

        public LocalServerAssetSmallData Copy() => new(id, fileName, lastUpdateTime);
    }
}
