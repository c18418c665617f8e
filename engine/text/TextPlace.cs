namespace Tomoshibi.Engine;

/// <summary>Where lines stand in their rectangle.</summary>
public enum TextPlace { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }
