namespace Tomoshibi.Engine;

/// <summary>A typeface whose characters are drawn once into an atlas that grows.</summary>
public sealed class Font
{
    internal Font(string name) => Name = name;

    public string Name { get; }

    /// <summary>The atlas was made anew: every text with this font fills its mesh again.</summary>
    public event Action? Rebuilt;

    public static Font Bold { get; } = new("Bold");
    public static Font Medium { get; } = new("Medium");

    /// <summary>The font of that name, or the bold one.</summary>
    public static Font Find(string name) => name == "Medium" ? Medium : Bold;

    internal void RaiseRebuilt() => Rebuilt?.Invoke();
}
