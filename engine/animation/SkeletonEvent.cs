namespace Tomoshibi.Engine;

/// <summary>A mark on an animation's timeline.</summary>
public readonly record struct SkeletonEvent(string Name, string Text, int Integer, float Number);
