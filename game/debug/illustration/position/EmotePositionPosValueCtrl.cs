/*
 * Keeps the step by which the position buttons move things and colours the button that stands for
 * it. Start takes the step from m_PositionButtons, and SelectButton writes a new one back, so both
 * sides agree. Update recolours every frame, so SelectButton needn't do it.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How far one move goes. The buttons are named after their values; the chosen one is red.</summary>
public sealed class EmotePositionPosValueCtrl : Component
{
    static readonly Color chosen = new(1f, 0f, 0f);

    [Wired] ButtonCtrl[] m_ValueButtons = [];
    [Wired] EmotePositionButtonsCtrl m_PositionButtons = null!;
    [Wired(Optional = true)] Color m_BaseColor = Color.White;

    public float ActiveValue { get; private set; }

    protected override void Start()
    {
        ActiveValue = m_PositionButtons.GetDeplacementValue();
        SelectedValueButtonColor();
    }

    protected override void Update() => SelectedValueButtonColor();

    /// <summary>
    /// A value for which no button is named is logged, and the old step stays.
    /// </summary>
    public void SelectButton(int value)
    {
        if (!ValueExist(value))
            return;
        ActiveValue = value;
        m_PositionButtons.SetDeplacementValue(value);
    }

    public bool ValueExist(int value)
    {
        var isKnown = Array.Exists(m_ValueButtons, button => button.Node.Name == value.ToString(CultureInfo.InvariantCulture));
        if (!isKnown)
            Log.Info("異常な値です");
        return isKnown;
    }

    public void SelectedValueButtonColor() => Mark(m_ValueButtons, ActiveValue, m_BaseColor);

    /// <summary>
    /// Compares text, not numbers: 10f becomes "10" and 0.5f "0.5" in any culture, and a button's
    /// name must be spelt just so to match.
    /// </summary>
    internal static void Mark(ButtonCtrl[] buttons, float value, Color others)
    {
        var name = value.ToString(CultureInfo.InvariantCulture);
        foreach (var button in buttons)
            button.SetColor(button.Node.Name == name ? chosen : others);
    }
}
