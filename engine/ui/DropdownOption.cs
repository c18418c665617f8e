namespace Tomoshibi.Engine;

/// <summary>One entry of a <see cref="Dropdown"/>.</summary>
public sealed record DropdownOption
{
    public string Text { get; init; } = "";
    public Sprite? Picture { get; init; }

    public static implicit operator DropdownOption(string text) => new() { Text = text };
}
