/*
 * Shows one quest, lets a button step through its difficulties and reports the choice. Init looks
 * up the difficulties, and the subclasses' buttons call Choose with a flag that the receiver of
 * the callback interprets.
 */
namespace Tomoshibi;

/// <summary>A quest in its difficulties, and what can be done with it.</summary>
public abstract class QuestContentDebug : Component
{
    static readonly string[] words = ["初級", "中級", "上級", "超級", "獄級"];

    [Wired] Text m_Text = null!, m_TextDificality = null!;

    Action<bool, string, string, int>? m_CallbackContent;
    string m_ChapterId = "", m_QuestId = "";
    List<battle_quest_dificality_mast_VO> m_DificalityList = [];
    int m_DificalityIndex;

    /// <summary>
    /// The index returns to 0, so a node filled anew doesn't keep the last quest's place.
    /// </summary>
    public void Init(battle_quest_mast_VO row, Action<bool, string, string, int>? callback)
    {
        (m_ChapterId, m_QuestId, m_CallbackContent, m_DificalityIndex) = (row.chapter_id, row.quest_id, callback, 0);
        m_Text.Value = $"{m_QuestId}\n{row.quest_name}";
        m_DificalityList = battle_quest_dificality_mast_Proxy.Get_battle_quest_dificality_VOs(m_ChapterId, m_QuestId);
        UpdateDificality();
    }

    public void OnClickDificalityButton()
    {
        // Wraps round: three difficulties give 0, 1, 2, 0. An empty list stays at 0.
        m_DificalityIndex = m_DificalityIndex + 1 < m_DificalityList.Count ? m_DificalityIndex + 1 : 0;
        UpdateDificality();
    }

    /// <summary>
    /// Difficulties 1 to 5 have a word, so 2 gives 中級; others, such as 6, show their number.
    /// Without an entry the text is empty.
    /// </summary>
    void UpdateDificality() => m_TextDificality.Value = m_DificalityList.ElementAtOrDefault(m_DificalityIndex) switch
    {
        null => "",
        { dificality: > 0 and var difficulty } when difficulty <= words.Length => words[difficulty - 1],
        var row => $"難易度\n{row.dificality}",
    };

    /// <summary>
    /// Passes on the difficulty's own number, not its index; a quest without difficulties reports
    /// nothing.
    /// </summary>
    protected void Choose(bool flag)
    {
        if (m_DificalityList.ElementAtOrDefault(m_DificalityIndex) is { } row)
            m_CallbackContent?.Invoke(flag, m_ChapterId, m_QuestId, row.dificality);
    }
}
