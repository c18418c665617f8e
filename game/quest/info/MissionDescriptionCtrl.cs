/*
 * Fills one row of a quest's task list from a QuestVO. Initialize hides the row when the quest
 * names no tasks, else picks star, text and reward by the same index. m_IsLoadCompleted follows
 * the reward's icon alone.
 */
namespace Tomoshibi;

/// <summary>A further task of a quest, its star, and what it gives.</summary>
public sealed class MissionDescriptionCtrl : Component
{
    const float IconSize = 74f;

    [Wired] Image m_StarIcon = null!;
    [Wired] Sprite m_ActiveStarSprite = null!, m_InactiveStarSprite = null!;
    [Wired] Text m_MissionDescription = null!;
    [Wired] QuestRewardPrefabCtrl m_MissonClearItemCtrl = null!;

    public bool m_IsLoadCompleted => m_MissonClearItemCtrl.IsLoadCompleted();

    public void Initialize(int index, QuestVO a_QuestVO)
    {
        Node.Active = !a_QuestVO.IsNullAllMission();
        if (!Node.Active)
            return;
        // The index must lie within mission_clear; QuestInfoDialogCtrl.ShowMissions sees to that.
        m_StarIcon.Sprite = a_QuestVO.mission_clear[index] ? m_ActiveStarSprite : m_InactiveStarSprite;
        m_MissionDescription.Value = GetDescriptionText(index, a_QuestVO);
        MakeFirstClearItemIconPrefab(a_QuestVO.m_MissionRewardList?.ElementAtOrDefault(index));
    }

    public static string GetDescriptionText(int index, QuestVO a_QuestVO)
    {
        var rules = a_QuestVO.m_battle_quest_dificality_VO;
        // The three tasks are separate columns, so 0 to 2 pick one; another index, a missing row
        // or an unknown id ends as an empty text.
        var id = index switch { 0 => rules?.mission_type_1, 1 => rules?.mission_type_2, 2 => rules?.mission_type_3, _ => null };
        return id is null ? "" : battle_quest_mission_mast_Proxy.Get_VO_From_id(id)?.mission_desc ?? "";
    }

    public void MakeFirstClearItemIconPrefab(string? ItemData)
    {
        m_MissonClearItemCtrl.Node.Active = ItemData is not null;
        // For "1:205:3" the type is "1" and the id "205"; the rest isn't needed here.
        if (ItemData?.Split(':') is [var type, var id, ..])
            m_MissonClearItemCtrl.Init(type, id, IconSize);
    }
}
