/*
 * Switches a board's texts, outlines and gold gradation between a locked and an unlocked set of
 * colours. The arrays run in parallel: the number of a CHANGE_COLOR_TYPE picks the text, its
 * outline and their colours, so their order must agree with the enum.
 */
namespace Tomoshibi;

/// <summary>The words of a chapter's board, bright or dimmed.</summary>
public sealed class QuestChapterLockChangeColorCtrl : Component
{
    [Wired] Text[] m_Texts = [];
    [Wired] UiOutline2D[] m_TextOutLines = [];
    [Wired] UiGradation2D[] m_GoldGradations = [];
    [Wired] Color[] m_LockTextColors = [], m_UnlockTextColors = [], m_LockTextOutlineColors = [], m_UnlockTextOutlineColors = [];
    /// <summary>Left and right.</summary>
    [Wired] Color[] m_LockGradationTextColors = [], m_UnlockGradationTextColors = [];

    /// <summary>
    /// MAX ends the loop in ChangeAll. A new kind goes before it and needs one more element in the
    /// text, outline and four matching colour arrays.
    /// </summary>
    public enum CHANGE_COLOR_TYPE { CHAPTER, CHAPTER_DESC, RESET_BUTTON, MAX }
    public enum CHANGE_GRADATION_GOLD_COLOR { CHAPTER, MAX }

    public void ChangeLockColor(CHANGE_COLOR_TYPE type) =>
        (m_Texts[(int)type].Color, m_TextOutLines[(int)type].Color) = (m_LockTextColors[(int)type], m_LockTextOutlineColors[(int)type]);
    public void ChangeUnlockColor(CHANGE_COLOR_TYPE type) =>
        (m_Texts[(int)type].Color, m_TextOutLines[(int)type].Color) = (m_UnlockTextColors[(int)type], m_UnlockTextOutlineColors[(int)type]);
    public void AllChangeLockColor() => ChangeAll(ChangeLockColor, m_LockGradationTextColors);
    public void AllChangeUnlockColor() => ChangeAll(ChangeUnlockColor, m_UnlockGradationTextColors);

    /// <summary>
    /// Runs the change for kinds 0 to 2, then colours the first gradation, which takes element 0 as
    /// left and 1 as right.
    /// </summary>
    void ChangeAll(Action<CHANGE_COLOR_TYPE> change, Color[] gradation)
    {
        for (var type = CHANGE_COLOR_TYPE.CHAPTER; type < CHANGE_COLOR_TYPE.MAX; type++)
            change(type);
        (m_GoldGradations[0].ColorLeft, m_GoldGradations[0].ColorRight) = (gradation[0], gradation[1]);
    }
}
