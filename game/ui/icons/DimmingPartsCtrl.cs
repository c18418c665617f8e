/*
 * Keeps a normal and a darkened colour for each image, text and gradation, and writes one set or
 * the other to the parts. ResetColors has to run before DimParts, while the parts have their
 * normal look, since it reads the colours from them. Before that the colour lists are empty and
 * DimParts does nothing.
 */
namespace Tomoshibi;

/// <summary>An icon of many parts, with a darker look for when it can't be used.</summary>
public abstract class DimmingPartsCtrl : Component
{
    [Wired(Optional = true)] float m_DisableColorRate = 0.5f;
    [Wired(Optional = true)] protected List<Image> m_ImageList = [];
    [Wired(Optional = true)] List<Text> m_TextList = [];
    [Wired(Optional = true)] List<UiGradation2D> m_TextGradationList = [];
    /// <summary>
    /// Colours belong to their parts by index, so the part lists must keep their order once the
    /// colours are taken.
    /// </summary>
    readonly List<Color> m_OriginalImageColors = [], m_DisabledImageColors = [];
    readonly List<Color> m_OriginalTextColors = [], m_DisabledTextColors = [];
    readonly List<Color> m_OriginalGradationLeftColors = [], m_DisabledGradationLeftColors = [];
    readonly List<Color> m_OriginalGradationRightColors = [], m_DisabledGradationRightColors = [];

    /// <summary>Remembers the present colours as the normal ones, once; later calls change nothing.</summary>
    public void ResetColors()
    {
        Remember(m_ImageList, static image => image.Color, m_OriginalImageColors, m_DisabledImageColors);
        Remember(m_TextList, static text => text.Color, m_OriginalTextColors, m_DisabledTextColors);
        // A gradation has two colours, so its list is gone through twice, once for each side.
        Remember(m_TextGradationList, static gradation => gradation.ColorLeft, m_OriginalGradationLeftColors, m_DisabledGradationLeftColors);
        Remember(m_TextGradationList, static gradation => gradation.ColorRight, m_OriginalGradationRightColors, m_DisabledGradationRightColors);
    }

    protected void DimParts(bool isDisabled)
    {
        Apply(m_ImageList, static (image, color) => image.Color = color, isDisabled ? m_DisabledImageColors : m_OriginalImageColors);
        Apply(m_TextList, static (text, color) => text.Color = color, isDisabled ? m_DisabledTextColors : m_OriginalTextColors);
        Apply(m_TextGradationList, static (gradation, color) => gradation.ColorLeft = color,
            isDisabled ? m_DisabledGradationLeftColors : m_OriginalGradationLeftColors);
        Apply(m_TextGradationList, static (gradation, color) => gradation.ColorRight = color,
            isDisabled ? m_DisabledGradationRightColors : m_OriginalGradationRightColors);
    }

    /// <summary>
    /// Alpha stays as it is: at a rate of 0.5, (1, 0.8, 0.4, 0.9) becomes (0.5, 0.4, 0.2, 0.9).
    /// </summary>
    protected Color Darken(Color color) => DimmingIconCtrl.CreateColorFade(color, m_DisableColorRate);

    void Remember<T>(List<T> things, Func<T, Color> colorOf, List<Color> normal, List<Color> disabled)
    {
        // Equal counts mean the colours are already taken; reading again could take dimmed ones
        // for normal. If the number of parts has changed, all of them are read afresh.
        if (normal.Count == things.Count && disabled.Count == things.Count)
            return;
        normal.Clear();
        disabled.Clear();
        foreach (var thing in things)
        {
            normal.Add(colorOf(thing));
            disabled.Add(Darken(colorOf(thing)));
        }
    }

    static void Apply<T>(List<T> things, Action<T, Color> set, List<Color> colors)
    {
        // Counts by the colours, so parts added since are left alone, but a part list that became
        // shorter would be indexed past its end.
        for (var i = 0; i < colors.Count; i++)
            set(things[i], colors[i]);
    }
}
