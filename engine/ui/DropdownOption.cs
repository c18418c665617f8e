namespace Tomoshibi.Engine;

/// <summary>One entry of a <see cref="Dropdown"/>.</summary>
public sealed record DropdownOption
{
    public string Text { get; set; } = "";
    public Sprite? Picture { get; set; }

    public static implicit operator DropdownOption(string text) => new() { Text = text };
}
