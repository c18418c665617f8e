/*
 * Shows a quest's tasks with stars and a first-clear seal, and lets a caller light up what this
 * fight has added. Init sets the marks to their state before the fight and remembers it; Open and
 * FirstClearOpen then animate new ones, and their result tells whether there is anything to wait
 * for. Skip jumps to the final state. What was met in this fight is read from the shared battle
 * record at each call.
 */
namespace Tomoshibi;

/// <summary>A quest's further tasks: a star for each that is met, and a seal for the first victory.</summary>
public sealed class MissionDetailCtrl : Component
{
    [Wired] Animator m_FirstClear = null!;
    [Wired] Text m_FirstClearText = null!;
    [Wired] Animator[] m_StarIcons = null!;
    [Wired] Text[] m_MissionInfoText = null!;
    /// <summary>Hidden where the quest has no task.</summary>
    [Wired] Node[] m_MissionRows = null!;
    bool m_ClearedQuest;
    /// <summary>Met in an earlier fight.</summary>
    bool[] m_AlreadyGet = [];

    static List<bool> Met => SVO.m_QuestRegisterBattleVO.m_MissionClear;

    public void Init(QuestVO quest, List<bool> missionClear, bool isMissionNone)
    {
        if (isMissionNone)
            return;
        for (var i = 0; i < m_MissionInfoText.Length; i++)
        {
            // Only the length of missionClear counts here: a row past its end gets no text and is
            // therefore hidden.
            m_MissionInfoText[i].Value = i < missionClear.Count ? MissionDescriptionCtrl.GetDescriptionText(i, quest) : "";
            m_MissionRows[i].Active = m_MissionInfoText[i].Value.Length > 0;
        }
        // One entry per item of missionClear, false where the quest has none. Skip indexes it by
        // the battle record, so missionClear must be no shorter than that record within the stars.
        m_AlreadyGet = [.. missionClear.Select((_, i) => quest.mission_clear.ElementAtOrDefault(i))];
        for (var i = 0; i < m_StarIcons.Length; i++)
            Show(m_StarIcons[i], m_AlreadyGet.ElementAtOrDefault(i));
        m_ClearedQuest = quest.m_QuestClearType == QuestClearType.CLEARED;
        Show(m_FirstClear, m_ClearedQuest);
        m_FirstClearText.Value = text_mast_Proxy.Get_string("QUEST_INFO_DIALOG_FIRST_CLEAR");
    }

    /// <summary>False when there is nothing to show.</summary>
    public bool FirstClearOpen() => !m_ClearedQuest && Shine(m_FirstClear);
    public bool IsFirstClearOpen() => m_FirstClear.RestsIn("OpenLoop");

    public bool Open(int index) => IsDue(index) && Shine(m_StarIcons[index]);
    /// <summary>
    /// A star that is not due counts as open, so the caller does not wait for it.
    /// </summary>
    public bool IsOpen(int index) => !IsDue(index) || m_StarIcons[index].RestsIn("OpenLoop");

    /// <summary>At once as it stands in the end.</summary>
    public void Skip()
    {
        Show(m_FirstClear, true);
        // Met now or earlier both light the star.
        for (var i = 0; i < Math.Min(m_StarIcons.Length, Met.Count); i++)
            Show(m_StarIcons[i], Met[i] || m_AlreadyGet[i]);
    }

    /// <summary>
    /// Met now but not before: with true, false, true now and true, false, false before, only index
    /// 2 is due. The range check must stay first, as it guards the indexing.
    /// </summary>
    bool IsDue(int index) => index >= 0 && index < Math.Min(Met.Count, m_StarIcons.Length) && m_MissionRows[index].Active && Met[index] && !m_AlreadyGet[index];

    static void Show(Animator mark, bool isThere) => mark.Play(isThere ? "OpenLoop" : "CloseLoop");

    static bool Shine(Animator mark)
    {
        mark.SetTrigger("Open");
        return true;
    }
}
