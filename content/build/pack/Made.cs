using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>One asset as a maker gives it. A sprite has no bytes: its place names its texture.</summary>
public sealed record Made(AssetEntry Entry, byte[] Bytes)
{
    public static Made Of<T>(string name, byte[] bytes) => new(new(typeof(T).Name, name, ""), bytes);
}
