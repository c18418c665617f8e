/*
 * Shows one quest as a row: its title, its colours and whether it can be tapped, all handed in
 * when ArchiveQuestListCtrl fills the row.
 */
namespace Tomoshibi;

/// <summary>A quest by its name.</summary>
public sealed class ArchiveQuestContentCtrl : Component
{
    [Wired] SlideContentCtrl m_SlideCtrl = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Text m_QuestTitleText = null!;
    [Wired] UiOutline2D m_Outline = null!;

    public SlideContentCtrl GetSlideContent() => m_SlideCtrl;

    public void Set(int indexNo, Color textColor, Color outlineColor, ArchiveQuestVO quest, Action<int> callback)
    {
        m_QuestTitleText.Value = battle_quest_mast_Proxy.Get_battle_quest_VO_From_id(quest.chapter_id, quest.quest_id)?.quest_name ?? "";
        (m_QuestTitleText.Color, m_Outline.Color) = (textColor, outlineColor);
        m_ButtonCtrl.SetInteractive(quest.is_clear);
        // A quest not cleared passes null, so a row filled again isn't given a tap.
        m_ButtonCtrl.SetOnPointerClickCallback(quest.is_clear ? () => callback(indexNo) : null);
    }
}
