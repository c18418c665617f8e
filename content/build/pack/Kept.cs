using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>An asset in the store, with the file that holds its bytes; a sprite has none.</summary>
public sealed record Kept(AssetEntry Entry, string File);
