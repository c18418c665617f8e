/*
 * Writes the wired node's local position into texts every frame, rounded to two decimals, so a
 * move from any source shows up.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed class EmoteImagePositionDisplayPosCtrl : Component
{
    /// <summary>
    /// Needs three entries, in the order X, Y, Z.
    /// </summary>
    [Wired] Text[] m_PosValues = [];
    [Wired] Node m_Emote = null!;

    protected override void Update() => UpdateEmotePos();

    public void UpdateEmotePos()
    {
        var place = m_Emote.LocalPosition;
        m_PosValues[0].Value = "X: " + Rounded(place.X);
        m_PosValues[1].Value = "Y: " + Rounded(place.Y);
        m_PosValues[2].Value = "Z: " + Rounded(place.Z);

        static string Rounded(float value) => MathF.Round(value, 2).ToString(CultureInfo.InvariantCulture);
    }
}
