/*
 * Shows one row of the story's part list; QuestPartListCtrl fills it through Set, and a tap hands
 * the part's number back to the callback given there.
 */
namespace Tomoshibi;

/// <summary>A part of the story in the list of parts.</summary>
public sealed class QuestPartCtrl : Component
{
    [Wired] Image m_ImageBackGround = null!;
    [Wired] SlideContentCtrl m_SlideCtrl = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;

    public int PartNo { get; private set; }

    public void Set(int partNo, Sprite? backGroundSprite, Action<int> onPartClickCallback)
    {
        PartNo = partNo;
        m_ImageBackGround.Sprite = backGroundSprite;
        m_ButtonCtrl.SetOnPointerClickCallback(() => onPartClickCallback(partNo));
    }

    public SlideContentCtrl GetSlideContent() => m_SlideCtrl;
}
