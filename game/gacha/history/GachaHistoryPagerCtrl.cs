/*
 * Writes the page number and count, and lets each button be pressed while there is a page on its
 * side. It stores no page number: the owner passes it in and handles the presses.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Which page of how many, with a button to either side.</summary>
public sealed class GachaHistoryPagerCtrl : Component
{
    [Wired] ButtonCtrl m_NextButton = null!, m_PrevButton = null!;
    [Wired] Text m_MaxPageText = null!, m_CurrentPageText = null!;

    public void Init(int maxPage)
    {
        // Written here and not in UpdatePage, so a count that changes later reaches the buttons
        // but not this text.
        m_MaxPageText.Value = string.Create(CultureInfo.InvariantCulture, $"/{maxPage}");
        UpdatePage(1, maxPage);
    }

    public void UpdatePage(int currentPage, int maxPage)
    {
        m_CurrentPageText.Value = currentPage.ToString(CultureInfo.InvariantCulture);
        // Pages count from 1, so on page 1 of 1 both buttons are off.
        m_PrevButton.SetInteractiveWithChild(currentPage > 1);
        m_NextButton.SetInteractiveWithChild(currentPage < maxPage);
    }

    public void SetButtonCallback(Action next, Action previous)
    {
        m_NextButton.SetOnPointerClickCallback(next);
        m_PrevButton.SetOnPointerClickCallback(previous);
    }
}
