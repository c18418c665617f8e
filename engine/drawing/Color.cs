/*
 * Holds a colour as four floats and reads it from text. TryParse sends text without a leading # to
 * ColorNames and turns hex digits into one number laid out as RRGGBBAA, from which FromBytes takes
 * its parts. Batch reads the struct directly as a vector of four floats, so the order of the
 * fields must not change.
 */
namespace Tomoshibi.Engine;

/// <summary>A colour with opacity; every part runs from 0 to 1 and is not premultiplied.</summary>
public record struct Color(float R, float G, float B, float A = 1f)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public static Color FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>Reads #RGB, #RGBA, #RRGGBB, #RRGGBBAA or a name of <see cref="ColorNames"/>.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        if (text.Length == 0 || text[0] != '#')
            return ColorNames.Find(text, out color);
        var digits = text[1..];
        if (digits.Length is not (3 or 4 or 6 or 8)
            || !uint.TryParse(digits, System.Globalization.NumberStyles.AllowHexSpecifier, System.Globalization.CultureInfo.InvariantCulture, out var value))
            return false;
        // Doubles each digit: #F80 becomes 0x00FF8800, and the next step moves it up and adds full
        // opacity, 0xFF8800FF.
        if (digits.Length is 3 or 4)
            value = (value >> 12 & 15) * 0x11000000 | (value >> 8 & 15) * 0x110000 | (value >> 4 & 15) * 0x1100 | (value & 15) * 0x11;
        if (digits.Length is 3 or 6)
            value = value << 8 | 255;
        color = FromBytes((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    public static Color Lerp(Color from, Color to, float ratio)
    {
        // Ratios outside 0 to 1 stop at the ends.
        var t = Math.Clamp(ratio, 0f, 1f);
        return new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);
    }
}
