namespace Tomoshibi;

/// <summary>A picture that the server names by its address. Times are in milliseconds since 1970.</summary>
public sealed class WebAssetImageVO
{
    public int id;
    public string image_url = "";
    public long moddt, last_moddt, fromdt, todt;

    public WebAssetImageVO() { }

    public WebAssetImageVO(IReadOnlyDictionary<string, object?> data)
    {
        id = DictionaryUtil.GetInt(data, "id");
        image_url = DictionaryUtil.GetString(data, "image_url");
        moddt = DictionaryUtil.GetLong(data, "moddt");
        last_moddt = DictionaryUtil.GetLong(data, "last_moddt");
        fromdt = DictionaryUtil.GetLong(data, "fromdt");
        todt = DictionaryUtil.GetLong(data, "todt");
    }
}
