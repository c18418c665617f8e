namespace Tomoshibi;

/// <summary>A picture that the server names by its address. Times are in milliseconds since 1970.</summary>
[Answered]
public sealed class WebAssetImageVO
{
    public int id;
    public string image_url = "";
    public long moddt, last_moddt, fromdt, todt;
}
