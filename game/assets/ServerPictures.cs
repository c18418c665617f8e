using System.Collections;

namespace Tomoshibi;

/// <summary>Pictures that the server names by address, fetched once and one after another. What can't be had has a stand-in.</summary>
public sealed class ServerPictures(string folder, Sprite standIn)
{
    readonly Dictionary<string, Sprite> pictures = [];

    /// <summary>Addresses that gave nothing, in order; whoever tells of one takes it out.</summary>
    public List<string> Errors { get; } = [];
    public Sprite this[string id] => pictures.GetValueOrDefault(id, standIn);

    public IEnumerator Load(IEnumerable<(string Id, string Address)> wanted)
    {
        foreach (var (id, address) in wanted.Where(picture => !pictures.ContainsKey(picture.Id)).ToList())
            yield return SA.m_ServerResourceManager.DownloadBanner(id, SVO.m_GlimmetAssetBaseUrl + address, folder, (sprite, _, error) =>
            {
                pictures.TryAdd(id, sprite ?? standIn);
                if (!string.IsNullOrEmpty(error))
                    Errors.Add(error);
            });
    }

    public void Clear()
    {
        pictures.Clear();
        Errors.Clear();
    }
}
