/*
 * Derives a thing's light, shadow and line colours from one base colour. Of mixes the light with a
 * warm white and lets Shade make three ever darker tones; Skin multiplies with reddish colours
 * instead, so its shadows do not turn blue.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>A colour of a thing with the shades that the night gives it: shadows turn blue and violet, lights turn warm.</summary>
readonly record struct Tone(SKColor Base, SKColor Light, SKColor Dark, SKColor Deep, SKColor Line)
{
    public static Tone Of(string hex) => Of(SKColor.Parse(hex));

    public static Tone Of(SKColor color) => new(color, Mix(color, new(0xFF, 0xF6, 0xE4), 0.24f),
        Shade(color, 16, 1.12f, 0.07f, 0.8f), Shade(color, 28, 1.16f, 0.13f, 0.6f), Shade(color, 36, 1.05f, 0.16f, 0.34f));

    // Darker, richer and some degrees nearer to blue violet.
    static SKColor Shade(SKColor color, float turn, float richer, float more, float value)
    {
        color.ToHsv(out var hue, out var saturation, out var brightness);
        // The shorter way round the circle to hue 250, from -180 to 179. Hue 30 gives -140, so
        // with a turn of 16 it goes down to 14, through red and not through green.
        var away = ((250 - hue) % 360 + 540) % 360 - 180;
        // Near grey the hue says little, so 250 is taken outright.
        hue = saturation < 8 ? 250 : hue + Math.Clamp(away, -turn, turn);
        // Adding 360 first brings a hue such as -6 back to 354.
        return SKColor.FromHsv((hue + 360) % 360, Math.Min(saturation * richer + more * 100, 100), brightness * value);
    }

    /// <summary>Skin keeps warm shadows.</summary>
    public static Tone Skin(string hex)
    {
        var color = SKColor.Parse(hex);
        return new(color,
            Mix(color, SKColors.White, 0.35f),
            Mix(Multiply(color, new(0xF2, 0xBC, 0xAE)), color, 0.12f),
            Multiply(color, new(0xD6, 0x93, 0x92)),
            Mix(Multiply(color, new(0x9A, 0x55, 0x52)), new(0x4A, 0x22, 0x30), 0.25f));
    }

    /// <summary>
    /// A share of 0 gives a, 1 gives b; alpha is mixed as well.
    /// </summary>
    public static SKColor Mix(SKColor a, SKColor b, float share) => new(
        (byte)(a.Red + (b.Red - a.Red) * share), (byte)(a.Green + (b.Green - a.Green) * share), (byte)(a.Blue + (b.Blue - a.Blue) * share),
        (byte)(a.Alpha + (b.Alpha - a.Alpha) * share));

    static SKColor Multiply(SKColor a, SKColor b) => new((byte)(a.Red * b.Red / 255), (byte)(a.Green * b.Green / 255), (byte)(a.Blue * b.Blue / 255), a.Alpha);
}
