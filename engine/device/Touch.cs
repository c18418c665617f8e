using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>One finger this frame, in window pixels from the lower left. The left mouse button is finger 0.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);
