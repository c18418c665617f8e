namespace Tomoshibi.Engine;

/// <summary>How a material meets the picture behind it. The last three change that picture and ignore the own colour.</summary>
public enum Blend { Alpha = 0, Add = 1, Subtract = 2, Multiply = 3, Multiply2 = 4, Negative = 5, Monochrome = 6, Sepia = 7, Opaque = 8 }
