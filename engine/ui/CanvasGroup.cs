namespace Tomoshibi.Engine;

/// <summary>Opacity and touch for everything below.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1f;
    public bool BlocksTouches { get; set; } = true;
    public bool Interactable { get; set; } = true;
    public bool IgnoresParentGroups { get; set; }
}
