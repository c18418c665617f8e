namespace Tomoshibi.Engine;

/// <summary>Where a bone stands, seen from its skeleton's object.</summary>
public readonly record struct BonePose(float X, float Y, float Rotation, float ScaleX);
