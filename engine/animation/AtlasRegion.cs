namespace Tomoshibi.Engine;

/// <summary>A part's place on its sheet, in pixels from the upper left.</summary>
public sealed record AtlasRegion(string Name, int X, int Y, int Width, int Height);
