namespace Tomoshibi.Engine;

/// <summary>Stands beside the <see cref="Toggle"/> in the template of a drop-down's row and names what shows the option.</summary>
public sealed class DropdownRow : Component
{
    public Text? Caption { get; set; }
    public Image? Picture { get; set; }
}
