namespace Tomoshibi.Engine;

/// <summary>A file of assets in the game's own format. Assets are found by full name, case ignored, and by type.</summary>
public sealed class Bundle
{
    /// <summary>The first eight bytes of every bundle.</summary>
    public static ReadOnlySpan<byte> Signature => "TMBNDL1\0"u8;

    public static AssetRequest<Bundle> Open(string path) => new();
    /// <summary>From a buffer, which may have 17 to 32 more bytes of zero at its end.</summary>
    public static AssetRequest<Bundle> Open(byte[] content) => new();

    public IReadOnlyList<string> Names => [];
    public IReadOnlyList<string> SceneNames => [];

    /// <summary>A <see cref="Texture"/>, <see cref="Sprite"/>, <see cref="Node"/> template, <see cref="DataAsset"/> or other known kind; null when missing or of another kind.</summary>
    public T? Load<T>(string name) where T : class => null;
    public AssetRequest<T> LoadLater<T>(string name) where T : class => new();
    /// <summary>Closes the bundle; what was taken from it stays.</summary>
    public void Unload() { }
}
