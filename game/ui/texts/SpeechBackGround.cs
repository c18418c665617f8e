/*
 * Draws one quad whose edge at Y starts at the left and whose edge at YMax ends at the right. Both
 * lengths are clamped to the rect: 300 in a width of 200 gives 200.
 */
namespace Tomoshibi;

/// <summary>A slanted band behind a spoken line.</summary>
public sealed class SpeechBackGround : Graphic
{
    [Wired] float m_UpperSideLength;
    [Wired] float m_LowerSideLength;

    protected override void Fill(QuadMesh mesh)
    {
        var rect = Node.Rect;
        mesh.AddQuad(
            new(new(Math.Clamp(rect.X + m_LowerSideLength, rect.X, rect.XMax), rect.Y, 0f), Color, Vector2.Zero),
            new(new(rect.X, rect.Y, 0f), Color, Vector2.Zero),
            new(new(Math.Clamp(rect.XMax - m_UpperSideLength, rect.X, rect.XMax), rect.YMax, 0f), Color, Vector2.Zero),
            new(new(rect.XMax, rect.YMax, 0f), Color, Vector2.Zero));
    }
}
