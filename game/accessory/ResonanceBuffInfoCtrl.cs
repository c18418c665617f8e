/*
 * Writes the name and description of a resonance row into one line, and darkens its texts,
 * gradations and outlines when the buff isn't matched. RememberColors keeps a normal and a
 * darkened colour for each of them, in lists parallel to the wired ones. SetMatchedTarget picks
 * one of the two sets and writes it back, so the colours have to be remembered before it can
 * change anything.
 */
namespace Tomoshibi;

/// <summary>One line of the dialog: icon, name and what it does.</summary>
public sealed class ResonanceBuffInfoCtrl : ResonanceBuffBaseCtrl
{
    [Wired] Node m_Root = null!;
    [Wired] Text m_BuffName = null!, m_BuffDesc = null!;
    [Wired(Optional = true)] List<Text> m_ColorChangeTextList = [];
    [Wired(Optional = true)] List<UiGradation2D> m_ColorChangeGradationList = [];
    [Wired(Optional = true)] List<UiOutline2D> m_ColorChangeOutlineList = [];

    /// <summary>
    /// Entry i of a default list and of its down list belongs to entry i of the wired list; both
    /// are made in one pass and have the same length.
    /// </summary>
    List<Color> m_TextDefaultColorList = [], m_TextDownColorList = [];
    List<Color> m_GradationDefaultLeftColorList = [], m_GradationDownLeftColorList = [];
    List<Color> m_GradationDefaultRightColorList = [], m_GradationDownRightColorList = [];
    List<Color> m_OutlineDefaultColorList = [], m_OutlineDownColorList = [];

    protected override void RememberColors()
    {
        // Takes the colours as they are now, so it must run while they are still the normal ones;
        // after a darkening it would store the dark ones as normal.
        base.RememberColors();
        (m_TextDefaultColorList, m_TextDownColorList) = Remember(m_ColorChangeTextList, static text => text.Color);
        (m_GradationDefaultLeftColorList, m_GradationDownLeftColorList) = Remember(m_ColorChangeGradationList, static gradation => gradation.ColorLeft);
        (m_GradationDefaultRightColorList, m_GradationDownRightColorList) = Remember(m_ColorChangeGradationList, static gradation => gradation.ColorRight);
        (m_OutlineDefaultColorList, m_OutlineDownColorList) = Remember(m_ColorChangeOutlineList, static outline => outline.Color);

        static (List<Color> Normal, List<Color> Down) Remember<T>(List<T> things, Converter<T, Color> colorOf) =>
            (things.ConvertAll(colorOf), things.ConvertAll(thing => UiGradation2D.MulColor(colorOf(thing), Grey)));
    }

    public override void SetActive(bool active) => m_Root.Active = active;

    public override void SetResonanceBuff(accessory_resonance_mast_VO? row)
    {
        base.SetResonanceBuff(row);
        // A null row leaves the former name and description in the texts.
        if (row is not null)
            (m_BuffName.Value, m_BuffDesc.Value) = (row.buff_name, row.buff_desc.ToCorrectLine());
    }

    public override void SetMatchedTarget(bool isMatched)
    {
        base.SetMatchedTarget(isMatched);
        // Writes stored colours and doesn't compute from the present ones, so calling this twice
        // with false darkens just once.
        Apply(m_ColorChangeTextList, m_TextDefaultColorList, m_TextDownColorList, static (text, color) => text.Color = color);
        Apply(m_ColorChangeGradationList, m_GradationDefaultLeftColorList, m_GradationDownLeftColorList,
            static (gradation, color) => gradation.ColorLeft = color);
        Apply(m_ColorChangeGradationList, m_GradationDefaultRightColorList, m_GradationDownRightColorList,
            static (gradation, color) => gradation.ColorRight = color);
        Apply(m_ColorChangeOutlineList, m_OutlineDefaultColorList, m_OutlineDownColorList, static (outline, color) => outline.Color = color);

        void Apply<T>(List<T> things, List<Color> normal, List<Color> down, Action<T, Color> set)
        {
            // Zip stops at the shorter list: before RememberColors the colour lists are empty and
            // nothing is set.
            foreach (var (thing, color) in things.Zip(isMatched ? normal : down))
                set(thing, color);
        }
    }
}
