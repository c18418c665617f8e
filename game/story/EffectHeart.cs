namespace Tomoshibi;

/// <summary>An effect that removes itself; its movement says when.</summary>
public sealed class EffectHeart : Component
{
    public void afDestroyMine() => Destroy(Node);
}
