/*
 * Shows which characters a quest admits and, for continual battle rooms, which ones won it.
 * ShowByEvent calls ShowRoom for the rooms and ShowWhoMayGo for co-op and PvP quests. The latter
 * draws the conditions as pooled icons or words, then locks the row if no character fits. Filter
 * icons are handed back before each new quest, while a room's character icons stay with the row
 * and are used again.
 */
using static Tomoshibi.cItemIconController;

namespace Tomoshibi;

/// <summary>Who may go, and who went.</summary>
public sealed partial class QuestLineCtrl
{
    const int DEFENDING_CHARA_ICON_NUM_MAX = 3;
    const int FILTER_ICON_NUM_MAX = 7;
    /// <summary>The only group that changes with time.</summary>
    const string ChangingGroup = "gp0001";

    [Wired] Node m_ObjectRecommendCharacteristic = null!;
    [Wired] QuestInfoDialogRecommendElementViewCtrl m_RecommendElementViewCtrl = null!;
    [Wired] Node[] m_DefendingCharaIconParents = [];
    [Wired] GridLayout m_DefendingCharaIconTransform = null!;
    [Wired] Node m_PlayableCharaObjParent = null!;
    [Wired] Text m_PlayableCharaPrefixText = null!, m_CoopPlayableCharaPrefixText = null!,
        m_PlayableCharaDetailText = null!, m_CoopPlayableCharaDetailText = null!;
    [Wired] Node[] m_FilterIconParents = [], m_CoopFilterIconParents = [];
    /// <summary>Not seen on a row whose people have to stay.</summary>
    [Wired] List<Node> m_ContinualQuestClearNotShowUiList = [];
    /// <summary>
    /// Filled on the first room shown and reused for later ones.
    /// </summary>
    readonly cItemIconController?[] m_DefendingCharaIconCtrl = new cItemIconController?[DEFENDING_CHARA_ICON_NUM_MAX];
    /// <summary>
    /// Slot i holds the icon under parent i; the slots are empty between ReturnFilterIcons and the
    /// next SetFilterInfo.
    /// </summary>
    readonly cItemIconController?[] m_FilterIconCtrl = new cItemIconController?[FILTER_ICON_NUM_MAX];

    /// <summary>Whoever has won a room stays in it until all are won.</summary>
    bool ShowRoom(QuestVO quest)
    {
        (m_RecommendForcePrefixRect.LocalPosition, m_RecommendForcePrefixRect.SizeDelta) =
            (CONTINUAL_RECOMMENDED_FORCE_POSITION, CONTINUAL_RECOMMENDED_FORCE_SIZEDELTA);
        m_ObjectRecommendCharacteristic.Active = true;
        m_RecommendElementViewCtrl.Init(quest);
        // Rooms are looked up by chapter and quest joined with a dash: chapter "c1" and quest "q2"
        // give "c1-q2".
        var people = SVO.continual_battle_room?.GetClearCharaIds(quest.chapter_id, $"{quest.chapter_id}-{quest.quest_id}");
        for (var i = 0; i < DEFENDING_CHARA_ICON_NUM_MAX; i++)
        {
            var icon = m_DefendingCharaIconCtrl[i] = m_DefendingCharaIconCtrl[i].Alive() ?? SA.m_ItemIconPoolCtrl.Request(m_DefendingCharaIconParents[i]);
            // Reset has switched the parents off, so a place without a character simply stays
            // hidden.
            if (people?.ElementAtOrDefault(i) is not { } id || id.IsNullOrNullStringOrEmpty())
                continue;
            m_DefendingCharaIconParents[i].Active = true;
            icon.Initialize(TYPE_CHARA, id, null, RarityType.UR, Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
            icon.SetActiveRarity(false);
        }

        // A won room is closed only while its event is found and has rooms left to win. With the
        // last victory all of them open again; an event that isn't found closes nothing. The list
        // is not null here, because a row without one has the event type "" and doesn't reach this
        // method.
        var isSuppressed = quest.m_QuestClearType == QuestClearType.CLEARED
            && SVO.FindEvent(m_QuestListVO!.event_id)?.IsAllQuestClear() == false;
        if (isSuppressed)
        {
            m_ButtonCtrl.SetInteractive(false);
            m_SuppressionImageObject.Active = m_ContinualQuestClearBg.Active = true;
        }
        // A closed room shows its winners large, at 1.35; otherwise they stand small, at 0.96,
        // beside the rest of the row.
        var place = m_DefendingCharaIconTransform.Node;
        (place.LocalPosition, place.LocalScale, place.SizeDelta, m_DefendingCharaIconTransform.Spacing) = isSuppressed
            ? (CONTINUAL_QUEST_CLEAR_CHARA_ICON_POSITION, CONTINUAL_QUEST_CLEAR_CHARA_ICON_SCALE,
                CONTINUAL_QUEST_CLEAR_CHARA_ICON_SIZEDELTA, CONTINUAL_QUEST_CLEAR_CHARA_ICON_SPACE)
            : (CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_POSITION, CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_SCALE,
                CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_SIZEDELTA, CONTINUAL_QUEST_ALL_CLEAR_CHARA_ICON_SPACE);
        // Set uses this to hide the remaining parts at its very end.
        return isSuppressed;
    }

    void ShowWhoMayGo(QuestVO quest, string type)
    {
        var isCoop = type == OutGameConst.EVENT_TYPE_COOP;
        // Without a known group nothing is filtered and the row stays open.
        if (battle_group_mast_Proxy.GetGroupId(quest.enlist_chara_group_id ?? "") is not { } group)
            return;
        // Only co-op rows let the drops and the conditions take turns in one place.
        m_DropSwitchTweenAlpha.IsFade = isCoop;
        SetFilterInfo(type, group, quest.enlist_chara_group_id_to_time);
        if (quest.IsPlayableCharacterAvailable())
            return;
        m_ButtonCtrl.SetInteractive(false);
        // The icons, rewards and weakness view have to be registered before AllChangeLockColor, or
        // they would keep their bright colours on a locked row. SetFilterInfo has filled the icon
        // slots by now.
        m_QuestLineChangeColorCtrl.AddItemIconCtrlList(m_FilterIconCtrl);
        if (isCoop)
        {
            m_QuestLineChangeColorCtrl.AddQuestRewardPrefabCtrl(m_QuestRewardPrefabCtrlList);
            m_QuestLineChangeColorCtrl.m_QuestBossWeaknessViewCtrl = m_BossWeaknessCtrl;
        }
        m_QuestLineChangeColorCtrl.AllChangeLockColor();
        m_NoPlayableCharacterText.Node.Active = true;
    }

    /// <summary>
    /// Such a group names its characters or asks for a buff, which the filter icons can't express;
    /// a sentence stands in for them.
    /// </summary>
    static bool IsByName(battle_group_mast_VO group) => group.chara_id_list.Count > 0 || group.buff_list.Count > 0;

    void SetFilterInfo(string event_type, battle_group_mast_VO group, long enlistTime)
    {
        m_PlayableCharaObjParent.Active = event_type != OutGameConst.EVENT_TYPE_COOP;
        var isByName = IsByName(group);
        // Rarities come first, then elements, then character types. Rarity [4, 5], element [0] and
        // type [2] give three icons: 4, 5 and 2, as the 0 drops the whole element condition.
        var wanted = isByName ? []
            : Only(TYPE_RARITY, group.rarity).Concat(Only(TYPE_ELEMENT, group.element_type)).Concat(Only(TYPE_CHARA_TYPE, group.chara_type)).ToList();
        // Conditions beyond the seventh are not drawn.
        for (var i = 0; i < Math.Min(wanted.Count, FILTER_ICON_NUM_MAX); i++)
            AddFilterIcon(event_type, wanted[i].Type, wanted[i].Id, i);
        // Both texts get the same words, whichever of them the row shows. They stay empty when
        // icons tell the condition.
        m_PlayableCharaDetailText.Value = m_CoopPlayableCharaDetailText.Value =
            isByName ? text_mast_Proxy.Get_string("QUEST_PLAYABLE_CHARA_SPECIFIC_ID")
                : wanted.Count == 0 ? text_mast_Proxy.Get_string("QUEST_PLAYABLE_CHARA_ALL")
                : "";
        if (group.group_id == ChangingGroup)
            m_TimeLimitView.Set(enlistTime, text_mast_Proxy.Get_string("QUEST_EVENT_ENLIST_LIMIT_PREFIX"));

        // A 0 admits everybody.
        static IEnumerable<(int Type, int Id)> Only(int type, List<int> ids) => ids.Contains(0) ? [] : ids.Select(id => (type, id));
    }

    void AddFilterIcon(string event_type, int iconType, int id, int cnt)
    {
        // cnt picks both the parent and the slot. The slot is overwritten, so the former icons
        // must have been returned before, which Reset does.
        var icon = SA.m_ItemIconPoolCtrl.Request((event_type == OutGameConst.EVENT_TYPE_COOP ? m_CoopFilterIconParents : m_FilterIconParents)[cnt]);
        m_FilterIconCtrl[cnt] = icon;
        var scale = iconType switch
        {
            TYPE_CHARA_TYPE => FILTER_CHARA_TYPE_ICON_RESCALE_SIZE,
            TYPE_ELEMENT => FILTER_ELEMENT_ICON_RESCALE_SIZE,
            _ => FILTER_RARITY_ICON_RESCALE_SIZE,
        };
        icon.InitializeWithSprite(iconType, "", icon.GetMark(iconType, id), RarityType.N,
            Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal");
        icon.Node.LocalScale = new(scale, scale, 1f);
    }

    void ReturnFilterIcons()
    {
        for (var i = 0; i < m_FilterIconCtrl.Length; i++)
        {
            if (m_FilterIconCtrl[i].Alive() is { } icon)
                SA.m_ItemIconPoolCtrl.Return(icon);
            // Emptied so that a second call, such as OnDestroy after Reset, doesn't return the
            // same icon twice.
            m_FilterIconCtrl[i] = null;
        }
    }

    void ShowLimit(QuestVO quest, int limitedType)
    {
        m_LimitCharacterType.Active = quest.IsLimitQuest();
        // Done before the early return, so that a reused row without a limit is reset as well.
        m_SwitchAlphaActPointCostAndLimitCharaType.ResetCanvasGroups();
        if (!quest.IsLimitQuest())
            return;
        // The number is part of the text's key, so a defined type 2 reads
        // QUEST_LIST_CHARACTER_TYPE_TEXT_2. An undefined one gives an empty text rather than a key
        // that may not exist.
        m_LimitCharacterTypeText.Value = Enum.IsDefined((CharacterType)limitedType)
            ? text_mast_Proxy.Get_string(string.Create(culture, $"QUEST_LIST_CHARACTER_TYPE_TEXT_{limitedType}")) : "";
        m_SwitchAlphaActPointCostAndLimitCharaType.Init(1f, 2f);
    }
}
