namespace Tomoshibi;

/// <summary>Colours reckoned in whole numbers from 0 to 255, so that the same screen gives the same shades everywhere.</summary>
static class ColorBytes
{
    public static int Of(float part) => (int)(Math.Clamp(part, 0f, 1f) * 255f + 0.5f);

    public static float Multiply(float a, float b) => Of(a) * Of(b) / 255 / 255f;

    public static Color Multiply(Color a, Color b) => new(Multiply(a.R, b.R), Multiply(a.G, b.G), Multiply(a.B, b.B), Multiply(a.A, b.A));
}
