using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Moves its content by drag, flick and wheel.</summary>
public class ScrollView : Component
{
    public Node? Content { get; set; }
    public Node? View { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;
    public bool HasInertia { get; set; } = true;
    public float Deceleration { get; set; } = 0.135f;
    public Vector2 Velocity { get; set; }
    /// <summary>0 is left and bottom, 1 right and top; 0 too when everything fits.</summary>
    public Vector2 NormalizedPosition { get; set; }
    public event Action<Vector2>? ValueChanged;
    public void StopMovement() { }
    protected void RaiseValueChanged() => ValueChanged?.Invoke(NormalizedPosition);
}
