/*
 * Reckons the colour from the clock alone, so pictures with the same loop time keep in step.
 */
namespace Tomoshibi;

/// <summary>Moves a picture's colour back and forth between two.</summary>
public sealed class ColorPingPong2D : Component
{
    [Wired(Optional = true)] Color m_ColorStart = Color.White;
    [Wired(Optional = true)] Color m_ColorEnd = new(0.8f, 0.8f, 0.8f);
    [Wired(Optional = true)] float m_SetLoopSec = 2f;
    Image m_Image = null!;

    protected override void Awake() => m_Image = Get<Image>()!;

    protected override void Update() => m_Image.Color = ColorAt(Clock.Time);

    /// <summary>
    /// There and back takes twice m_SetLoopSec: with 2, time 0 gives the start colour, 2 the end
    /// colour and 4 the start again.
    /// </summary>
    internal Color ColorAt(float time) => Color.Lerp(m_ColorStart, m_ColorEnd, 1f - MathF.Abs(time / m_SetLoopSec % 2f - 1f));
}
