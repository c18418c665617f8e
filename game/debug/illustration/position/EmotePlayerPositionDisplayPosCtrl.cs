using System.Globalization;

namespace Tomoshibi;

/// <summary>The table's numbers for where the person stands now. They can be written, too.</summary>
public sealed class EmotePlayerPositionDisplayPosCtrl : Component
{
    [Wired] InputField[] m_PosValues = [];
    [Wired] IllustrationPlayer m_Emote = null!;

    protected override void Update() => UpdateEmotePos();

    public void UpdateEmotePos()
    {
        Show(m_PosValues[0], m_Emote.Coordinate.X, 1);
        Show(m_PosValues[1], m_Emote.Coordinate.Y, 1);
    }

    public void EditEnd() => m_Emote.Coordinate = new(Read(m_PosValues[0], m_Emote.Coordinate.X), Read(m_PosValues[1], m_Emote.Coordinate.Y));

    /// <summary>Leaves a field alone in which somebody writes.</summary>
    internal static void Show(InputField field, float value, int decimals)
    {
        if (!field.IsFocused)
            field.Value = MathF.Round(value, decimals).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>What is no number changes nothing.</summary>
    internal static float Read(InputField field, float before) =>
        float.TryParse(field.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : before;
}
