namespace Tomoshibi.Engine;

/// <summary>What an object asks of the layout group around it; a negative value asks nothing.</summary>
public sealed class LayoutElement : Component
{
    public bool Ignored { get; set; }
    public float MinWidth { get; set; } = -1f;
    public float MinHeight { get; set; } = -1f;
    public float PreferredWidth { get; set; } = -1f;
    public float PreferredHeight { get; set; } = -1f;
    public float FlexibleWidth { get; set; } = -1f;
    public float FlexibleHeight { get; set; } = -1f;
}
