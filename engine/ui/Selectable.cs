namespace Tomoshibi.Engine;

/// <summary>Something that can be pressed. Not interactable, it shows so and takes no press.</summary>
public class Selectable : Component
{
    public bool Interactable { get; set; } = true;
    public Graphic? Target { get; set; }
}
