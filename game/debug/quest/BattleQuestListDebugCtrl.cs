/*
 * Shows the quests of the chapter given to UpdateList and hands the callback to each entry. Init
 * empties the list until a chapter is chosen.
 */
namespace Tomoshibi;

/// <summary>The quests of one chapter.</summary>
public class BattleQuestListDebugCtrl : DebugPicker<battle_quest_mast_VO>
{
    Action<bool, string, string, int>? m_CallbackContent;
    string m_ChapterId = "";

    public string GetChapterId() => m_ChapterId;
    public List<battle_quest_mast_VO> GetQuestVOs() => battle_quest_mast_Proxy.Get_battle_quest_VO_list_From_id(m_ChapterId);

    public void Init() => ShowRows([]);

    /// <summary>
    /// The chapter is stored first, because GetQuestVOs looks the quests up by it.
    /// </summary>
    public void UpdateList(string chapter_id, Action<bool, string, string, int> callback)
    {
        (m_ChapterId, m_CallbackContent) = (chapter_id, callback);
        ShowRows(GetQuestVOs());
    }

    protected override void Fill(Node item, battle_quest_mast_VO row) => item.Get<QuestContentDebug>()!.Init(row, m_CallbackContent);
}
