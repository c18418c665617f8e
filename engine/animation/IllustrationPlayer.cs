using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Plays a layered illustration of a person: it breathes, blinks, speaks and sways, and draws into a texture.</summary>
public sealed class IllustrationPlayer : Renderer
{
    public float Speed { get; set; } = 1f;
    /// <summary>Strength of the forces on collar and lantern.</summary>
    public float BustScale { get; set; } = 1f;
    public int TextureWidth { get; set; } = 1024;
    public int TextureHeight { get; set; } = 1024;
    public float MeshDivisionRatio { get; set; } = 0.5f;
    public Vector2 Coordinate { get; set; }
    public float Scale { get; set; } = 1f;
    /// <summary>Moves in steps instead of smoothly.</summary>
    public bool StepUpdate { get; set; }
    public bool RendersToTexture { get; set; } = true;
    public Texture? Picture => null;
    public bool IsAnimating => false;
    public bool HasData => false;
    public void DestroyData() { }
    /// <summary>Flag 0 starts the main timeline, 1 one beside it.</summary>
    public void PlayTimeline(string label, int flags) { }
    public void StopTimeline(string label = "") { }
    public bool IsTimelinePlaying(string label) => false;
    public bool IsLoopTimeline(string label) => false;
    public void Pass() { }
    public IReadOnlyList<string> PlayingTimelines => [];
    public IReadOnlyList<string> MainTimelines => [];
    public IReadOnlyList<string> DiffTimelines => [];
    public void SetVariable(string label, float value, float time = 0f, float easing = 0f) { }
    public float GetVariable(string label) => 0f;
    public void SetOuterForce(string label, float x, float y, float time = 0f, float easing = 0f) { }
}
