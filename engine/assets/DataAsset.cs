namespace Tomoshibi.Engine;

/// <summary>A named piece of data in a bundle, such as a table's rows or a scenario's text.</summary>
public sealed class DataAsset(string name, byte[] bytes)
{
    public string Name { get; } = name;
    public byte[] Bytes { get; } = bytes;
    public string Text => global::System.Text.Encoding.UTF8.GetString(Bytes);
}
