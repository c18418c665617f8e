using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>A point that an outline runs through, round or as a corner.</summary>
readonly record struct Spot(float X, float Y, bool Corner = false)
{
    public static implicit operator Spot((double X, double Y) at) => new((float)at.X, (float)at.Y);
    public static implicit operator Spot((double X, double Y, bool Corner) at) => new((float)at.X, (float)at.Y, at.Corner);
    public static implicit operator SKPoint(Spot spot) => new(spot.X, spot.Y);

    public Spot Mirrored => this with { X = -X };
}
