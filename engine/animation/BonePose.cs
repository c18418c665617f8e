namespace Tomoshibi.Engine;

/// <summary>Where a bone stands in the world.</summary>
public readonly record struct BonePose(float X, float Y, float Rotation, float ScaleX);
