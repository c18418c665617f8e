/*
 * Changes the player's scale by a chosen step or a written number. Update marks the button of the
 * current step and shows the scale, except while somebody writes in the field.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed class EmotePlayerScaleButtonsCtrl : Component
{
    [Wired] IllustrationPlayer m_Emote = null!;
    [Wired] InputField m_Scale = null!;
    [Wired] ButtonCtrl[] m_ScaleFactor = [];
    [Wired(Optional = true)] Color m_BaseColor = Color.White;
    float m_ScaleValue = 0.05f;

    protected override void Update()
    {
        SelectedValueButtonColor();
        EmotePlayerPositionDisplayPosCtrl.Show(m_Scale, m_Emote.Scale, 2);
    }

    public void ScaleUp() => m_Emote.Scale += m_ScaleValue;
    public void Scaledown() => m_Emote.Scale -= m_ScaleValue;

    public void SelectValue(string value)
    {
        // Only these two exact strings are taken; another one logs a warning and keeps the step as
        // it was.
        if (value is "0.05" or "0.1")
            m_ScaleValue = float.Parse(value, CultureInfo.InvariantCulture);
        else
            Log.Warning("Invalid value\n異常な値です");
    }

    public void EndEdit() => m_Emote.Scale = EmotePlayerPositionDisplayPosCtrl.Read(m_Scale, m_Emote.Scale);

    public void SelectedValueButtonColor() => EmotePositionPosValueCtrl.Mark(m_ScaleFactor, m_ScaleValue, m_BaseColor);
}
