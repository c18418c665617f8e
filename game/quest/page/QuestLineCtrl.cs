/*
 * Fills a reusable list row with one quest. Set is the entry: it stores the quest, draws drops and
 * weakness, calls Reset to undo what the last quest left, lets ShowByEvent choose by event type,
 * and then adds cost, name, discount and limits. Later steps overwrite or read what earlier ones
 * set, so their order matters. Icons and stage data arrive later through callbacks, which compare
 * their quest with m_QuestVO before they touch the row. Update looks once a minute whether a
 * discount has ended.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A quest in a list: what it is called, what it costs and gives, who may go.</summary>
public sealed partial class QuestLineCtrl : Component
{
    /// <summary>
    /// In seconds, counted from the last Set or the last check.
    /// </summary>
    const float CampaignCheckTime = 60f;
    /// <summary>
    /// In characters, the ellipsis included.
    /// </summary>
    const int LongestName = 12;
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    [Wired] Sprite m_SpriteLineEasyBack = null!, m_SpriteLineHardBack = null!,
        m_SpriteLineSpecialBack = null!, m_SpriteLineEasyEventBack = null!, m_SpriteLineHardEventBack = null!,
        m_SpriteLineBossEventBack = null!, m_SpriteLineHellEventBack = null!, m_SpriteLineOnlyScenarioBack = null!, m_SpriteLineCoopBack = null!;
    [Wired] Image m_ImageBackGround = null!;
    [Wired] Text m_QuestNameText = null!, m_QuestNumberText = null!, m_QuestNumberExtension = null!;
    /// <summary>One for each mission.</summary>
    [Wired] Node[] m_Star = [];
    [Wired] Node m_ActPointCostUI = null!, m_DiscountActPoint = null!, m_NewMark = null!, m_ClearMark = null!,
        m_ObjectStarRoot = null!, m_ObjectDropRoot = null!, m_SuppressionImageObject = null!, m_ContinualQuestClearBg = null!, m_StorySign = null!;
    [Wired] Text m_ActPointCostPrefixText = null!, m_ActPointCostText = null!,
        m_DiscountActPointText = null!, m_AutoFlagText = null!, m_NoPlayableCharacterText = null!;
    /// <summary>The discount in turn with the words beside it.</summary>
    [Wired] SyncSwitchTweenAlpha m_SwitchAlphaDiscountAndTimeLimit = null!;
    /// <summary>What is found in turn with who may go.</summary>
    [Wired] SyncSwitchTweenAlpha m_DropSwitchTweenAlpha = null!;
    [Wired] SwitchTweenAlpha m_SwitchAlphaActPointCostAndLimitCharaType = null!;
    [Wired] QuestTimeLimitView m_TimeLimitView = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!, m_InfoButtonCtrl = null!;
    [Wired] Text m_RecommendForcePrefix = null!, m_RecommendForce = null!;
    [Wired] Node m_RecommendForcePrefixRect = null!, m_RecommendObject = null!;
    [Wired] QuestRewardPrefabCtrl[] m_QuestRewardPrefabCtrlList = [];
    [Wired] Sprite[] m_SpriteTypeIcons = [];
    [Wired] Image m_ImageTypeIcon = null!;
    [Wired] QuestLineLockChangeColorCtrl m_QuestLineChangeColorCtrl = null!;
    [Wired(Optional = true)] QuestBossWeaknessViewCtrl? m_BossWeaknessCtrl;
    [Wired] Node m_LimitCharacterType = null!;
    [Wired] Text m_LimitCharacterTypeText = null!;
    List<string> m_OldNumeric = [];
    string m_BossClearCntPrefixStr = "", m_LvUpEventClearCntPerfixStr = "";
    /// <summary>
    /// The quest shown now. Late callbacks compare against it by reference, so it has to be
    /// replaced before anything of a new quest is loaded.
    /// </summary>
    QuestVO? m_QuestVO;
    QuestListVO? m_QuestListVO;
    /// <summary>
    /// How many reward slots hold a real reward; IsLoadCompleted waits for just these, and with 0
    /// it is true at once.
    /// </summary>
    int m_ItemNum;
    float m_ElapseTime;

    /// <summary>
    /// Empty for a row without a chapter, which ShowByEvent treats like the story.
    /// </summary>
    string EventType => m_QuestListVO?.event_type ?? "";

    /// <summary>The pictures of what can be found are there.</summary>
    public bool IsLoadCompleted => m_QuestRewardPrefabCtrlList.Take(m_ItemNum).All(static reward => reward.IsLoadCompleted());

    /// <summary>
    /// These words are the same for every quest, so they are fetched once. Set relies on the two
    /// prefixes and the old numerals read here.
    /// </summary>
    protected override void Awake()
    {
        m_ActPointCostPrefixText.Value = text_mast_Proxy.Get_string("QUEST_ACTPOINT_COST_PREFIX");
        m_ConsumeItemPrefixText.Value = text_mast_Proxy.Get_string("QUEST_CONSUME_ITEM_COUNT_PREFIX");
        m_RecommendForcePrefix.Value = text_mast_Proxy.Get_string("RECOMMEND_FORCE_PREFIX");
        m_NoPlayableCharacterText.Value = text_mast_Proxy.Get_string("QUEST_NO_PLAYABLE_CHARA");
        m_PlayableCharaPrefixText.Value = m_CoopPlayableCharaPrefixText.Value = text_mast_Proxy.Get_string("QUEST_PLAYABLE_CHARA_PREFIX");
        m_QuestNumberExtension.Value = text_mast_Proxy.Get_string("QUEST_NAME_WITH_PREFIX");
        m_AutoFlagText.Value = text_mast_Proxy.Get_string("QUEST_AUTO_FLAG");
        m_BossClearCntPrefixStr = text_mast_Proxy.Get_string("BOSS_CLEAR_CNT_PREFIX");
        m_LvUpEventClearCntPerfixStr = text_mast_Proxy.Get_string("LV_UP_EVENT_CLEAR_CNT_PREFIX");
        m_OldNumeric = OutGameUtility.GetOldNumeric();
        m_EnemyLvUpEffect.Enabled = false;
    }

    /// <param name="a_QuestInfoBuutonCallback">Hears the event's type and the quest.</param>
    public void Set(QuestVO a_QuestVO, QuestListVO? a_QuestListVO, Action<string, QuestVO>? a_QuestInfoBuutonCallback, bool showBossWeakness)
    {
        (m_QuestVO, m_QuestListVO, m_ElapseTime) = (a_QuestVO, a_QuestListVO, 0f);
        // This and the stars come before the check for the master row, so they are renewed even
        // for a quest without one.
        m_DropSwitchTweenAlpha.Reset(false);
        m_DropSwitchTweenAlpha.IsFade = false;
        // A mission the quest has no entry for counts as not done: [true, false] on three stars
        // lights only the first.
        for (var i = 0; i < m_Star.Length; i++)
            m_Star[i].Active = a_QuestVO.mission_clear.ElementAtOrDefault(i);
        // Without its master row the quest gets no further than the stars; the rest of the row
        // stays as it was.
        if (a_QuestVO.m_battle_quest_mast_VO is not { } row)
            return;
        var type = EventType;
        // The info button keeps the type and quest of this call, whereas the start button reads
        // m_QuestVO when it is clicked.
        m_InfoButtonCtrl.SetOnPointerClickCallback(() => a_QuestInfoBuutonCallback?.Invoke(type, a_QuestVO));
        CreateDropItemIcon(type);
        // The "or" belongs to the pattern, so showBossWeakness is required for both kinds of boss
        // quest.
        ShowWeakness(a_QuestVO, showBossWeakness && row.battle_type is OutGameConst.BATTLE_TYPE_BOSS or OutGameConst.BATTLE_TYPE_BOSS_AND_LIMIT_TIME);
        m_NewMark.Active = a_QuestVO.m_QuestClearType == QuestClearType.NEW;
        m_ClearMark.Active = a_QuestVO.m_QuestClearType == QuestClearType.CLEARED;
        // Has to come before ShowByEvent, which switches on again some of the parts that are
        // switched off here.
        Reset();

        // Only a first value: ShowByEvent replaces it for PvP quests.
        m_QuestNumberText.Value = a_QuestVO.display_number.ToString(culture);
        var isPlayable = row.battle_type != OutGameConst.BATTLE_TYPE_ONLY_SCENARIO;
        // Picks the background by event. The two checks below may replace it, and difficulty 5
        // wins even over a story quest.
        var isSuppressed = ShowByEvent(a_QuestVO, type);
        if (!isPlayable)
            m_ImageBackGround.Sprite = m_SpriteLineOnlyScenarioBack;
        if (a_QuestVO.difficulty == 5)
            m_ImageBackGround.Sprite = m_SpriteLineHellEventBack;
        // Waits until the final picture is chosen, as the size is taken from it.
        m_ImageBackGround.SetNativeSize();
        SetTypeIcon(row.battle_type);
        ShowCost(a_QuestVO, type, isPlayable, showBossWeakness);
        SetQuestName(a_QuestVO, row, type, isPlayable);
        // Set before ShowDiscount, which looks whether this text is active to decide if the two
        // take turns.
        m_AutoFlagText.Node.Active = a_QuestVO.AutoFlag != BattleQuestAutoFlag.NOMAL;
        ShowDiscount(a_QuestVO, isPlayable);
        ShowLimit(a_QuestVO, (int)row.limit_chara_type_group);

        // Such rows show no drops and no recommended force, and their action point cost moves to
        // the lower left.
        var isRace = CoopPartyVO.IsOsd(type);
        m_ObjectStarRoot.Active = isPlayable && !a_QuestVO.IsNullAllMission();
        m_RecommendObject.Active = isPlayable && !isRace;
        m_RecommendForce.Value = OutGameUtility.GetRecommendedForce(a_QuestVO, type).ToString(culture);
        m_ObjectDropRoot.Active = isPlayable;
        m_StorySign.Active = !isPlayable;
        // PVP2 rows have the info button in any case. PVP rows have it only when the group goes by
        // names or buffs, which the row itself can't list; other rows have it whenever there is a
        // battle.
        m_InfoButtonCtrl.Node.Active = type switch
        {
            OutGameConst.EVENT_TYPE_PVP2 => true,
            OutGameConst.EVENT_TYPE_PVP => isPlayable
                && battle_group_mast_Proxy.GetGroupId(a_QuestVO.enlist_chara_group_id ?? "") is { } group && IsByName(group),
            _ => isPlayable,
        };
        PlaceAt(m_ActPointCostUI, ACT_POINT_COST_POSITION[(int)(isRace ? ACT_POINT_COST_POSITION_TYPE.BOTTOM_LEFT : ACT_POINT_COST_POSITION_TYPE.TOP_RIGHT)]);
        // Comes last, because the steps above may have switched some of these parts on.
        if (isSuppressed)
            foreach (var part in m_ContinualQuestClearNotShowUiList)
                part.Active = false;
    }

    /// <summary>A row shows another quest than before.</summary>
    void Reset()
    {
        // Switched on first: a part that is also in the list below ends up off.
        foreach (var part in m_ContinualQuestClearNotShowUiList)
            part.Active = true;
        foreach (var part in (Node[])[m_ContinualQuestClearBg, m_ActPointCostUI, m_BossQuestClearCountUI,
            m_ConsumeItemCostUI, m_ObjectRecommendCharacteristic, m_QuestNumberExtension.Node,
            .. m_DefendingCharaIconParents, m_PlayableCharaObjParent, m_TimeLimitView.Node,
            m_AutoFlagText.Node, m_SuppressionImageObject, m_NoPlayableCharacterText.Node])
            part.Active = false;
        m_SwitchAlphaDiscountAndTimeLimit.Reset(true);
        m_SwitchAlphaDiscountAndTimeLimit.IsFade = false;
        m_ButtonCtrl.SetInteractive(true);
        // Runs while the icons and rewards of the last quest are still registered, so that they
        // get their colours back before the lists are emptied and the filter icons return to the
        // pool.
        m_QuestLineChangeColorCtrl.AllChangeUnlockColor();
        m_QuestLineChangeColorCtrl.ClearItemIconCtrlList();
        m_QuestLineChangeColorCtrl.ClearQuestRewardPrefabCtrl();
        m_QuestLineChangeColorCtrl.m_QuestBossWeaknessViewCtrl = null;
        ReturnFilterIcons();
        (m_RecommendForcePrefixRect.LocalPosition, m_RecommendForcePrefixRect.SizeDelta) =
            (NORMAL_RECOMMENDED_FORCE_POSITION, NORMAL_RECOMMENDED_FORCE_SIZEDELTA);
    }

    /// <summary>True when others have to go before anybody may come here again.</summary>
    bool ShowByEvent(QuestVO quest, string type)
    {
        // Full red for level-up and co-op quests; free boss quests use the paler
        // NOT_ENOUGH_ITEM_TEXT_COLOR.
        var alarm = new Color(1f, 0f, 0f);
        switch (type)
        {
            // The condition after "when" covers all three types, yet it fails only for a free boss
            // quest of a scenario event, which falls through to the next case. Difficulties other
            // than 1 and 3 keep the present background here.
            case "" or OutGameConst.EVENT_TYPE_SCENARIO_EVENT
                or OutGameConst.EVENT_TYPE_CHARA_EVENT when !(type == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && quest.IsFreeBossQuest()):
                m_ImageBackGround.Sprite = (quest.difficulty, type.Length > 0) switch
                {
                    (1, false) => m_SpriteLineEasyBack,
                    (3, false) => m_SpriteLineHardBack,
                    (1, true) => m_SpriteLineEasyEventBack,
                    (3, true) => m_SpriteLineHardEventBack,
                    _ => m_ImageBackGround.Sprite,
                };
                return false;
            // Reached by free boss quests alone, since the case above takes the rest of this type.
            case OutGameConst.EVENT_TYPE_SCENARIO_EVENT:
                m_ImageBackGround.Sprite = m_SpriteLineBossEventBack;
                ShowConsumeItem(quest, NOT_ENOUGH_ITEM_TEXT_COLOR, true);
                m_BossQuestClearCountText.Value = quest.clear_cnt.ToString(culture);
                return false;
            case OutGameConst.EVENT_TYPE_LEVELUP_EVENT:
                m_ImageBackGround.Sprite = m_SpriteLineBossEventBack;
                m_BossQuestClearCountText.Value = CountOf(quest, quest.AddLvClearCnt);
                // Level-up quests may cost action points instead, and then there is no item to
                // show.
                if (HasConsumeItem(quest))
                    ShowConsumeItem(quest, alarm, true);
                return false;
            case OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT:
                m_ImageBackGround.Sprite = m_SpriteLineEasyEventBack;
                // The one case that can return true.
                return ShowRoom(quest);
            case OutGameConst.EVENT_TYPE_EXP_TRAINING_EVENT or OutGameConst.EVENT_TYPE_ACCESSORY_TRIAL_EVENT or OutGameConst.EVENT_TYPE_TRAINING:
                m_ImageBackGround.Sprite = m_SpriteLineSpecialBack;
                return false;
            case OutGameConst.EVENT_TYPE_COOP:
                m_ImageBackGround.Sprite = m_SpriteLineCoopBack;
                // The price is written in any case, but the picture is loaded only if the item is
                // found in the list.
                ShowConsumeItem(quest, alarm, ItemBoxProxy.IsSameItemIdInList(quest.GetConsumeItemId()));
                ShowWhoMayGo(quest, type);
                return false;
            case OutGameConst.EVENT_TYPE_PVP or OutGameConst.EVENT_TYPE_PVP2:
                m_ImageBackGround.Sprite = m_SpriteLineCoopBack;
                ShowWhoMayGo(quest, type);
                m_QuestNumberExtension.Node.Active = true;
                // PvP quests are numbered with old numerals made from quest_no instead of
                // display_number. Beyond the largest one available the number stays empty.
                m_QuestNumberText.Value = quest.quest_no <= OutGameConst.MAX_OLD_NUMERIC_NUM
                    ? OutGameUtility.ConvertOldNumeric(m_OldNumeric, quest.quest_no) : "";
                return false;
            default:
                m_ImageBackGround.Sprite = m_SpriteLineEasyEventBack;
                return false;
        }
    }

    void SetQuestName(QuestVO quest, battle_quest_mast_VO row, string type, bool isPlayable)
    {
        // Difficulties count from 1 and the strings from 0, so difficulty 2 takes entry 1. An
        // index outside the list adds nothing.
        var name = row.quest_name + (OutGameUtility.IsAddDifficultyName(type, quest) ? SVO.m_DifficultyStrings?.ElementAtOrDefault(quest.difficulty - 1) : "");
        // Twelve characters fit. A name of 13 keeps its first 11 and gets the ellipsis, which
        // makes 12 again.
        m_QuestNameText.Value = name.Length > LongestName ? name[..(LongestName - 1)] + "…" : name;
        m_QuestNameText.Node.AnchoredPosition = QUEST_NAME_POSITION[(int)(isPlayable ? QUEST_NAME_DISPLAY_TYPE.DEFAULT : QUEST_NAME_DISPLAY_TYPE.SCENARIO)];
    }

    void SetTypeIcon(string battleType)
    {
        // One index serves both the picture and its place; -1 marks a kind without a sign, which
        // hides the icon.
        var index = battleType switch
        {
            OutGameConst.BATTLE_TYPE_LIMIT_TIME => TYPE_ID_LIMIT_TIME,
            OutGameConst.BATTLE_TYPE_BOSS => TYPE_ID_BOSS,
            OutGameConst.BATTLE_TYPE_BOSS_AND_LIMIT_TIME => TYPE_ID_LIMIT_TIME_AND_BOSS,
            OutGameConst.BATTLE_TYPE_DEFENCE => TYPE_ID_DEFENCE,
            _ => -1,
        };
        m_ImageTypeIcon.Node.Active = index >= 0;
        if (index < 0)
            return;
        m_ImageTypeIcon.Sprite = m_SpriteTypeIcons[index];
        m_ImageTypeIcon.SetNativeSize();
        m_ImageTypeIcon.Node.LocalPosition = TYPE_ICON_POSITION[index];
    }

    void CreateDropItemIcon(string type)
    {
        var isRace = CoopPartyVO.IsOsd(type);
        var rewards = isRace ? null : m_QuestVO!.m_RewardList;
        // Rewards beyond the number of slots are not shown.
        m_ItemNum = Math.Min(rewards?.Count ?? 0, m_QuestRewardPrefabCtrlList.Length);
        // Every slot is set on every call, so nothing of the last quest remains. Two rewards on
        // five slots give two icons and three empty frames; where IsOsd holds, all slots are
        // switched off instead.
        for (var i = 0; i < m_QuestRewardPrefabCtrlList.Length; i++)
            if (i < m_ItemNum)
                m_QuestRewardPrefabCtrlList[i].Init(rewards![i]);
            else if (isRace)
                m_QuestRewardPrefabCtrlList[i].Node.Active = false;
            else
                m_QuestRewardPrefabCtrlList[i].InitWithEmptyBackground();
    }

    void ShowWeakness(QuestVO quest, bool isShown)
    {
        // Rows without this optional view skip the search through the stages as well, so
        // CreateEnemyIconsFromMastData can count on the view when it starts.
        if (m_BossWeaknessCtrl == null)
            return;
        // Done even if nothing will be shown, so that a reused row starts without the former
        // weaknesses.
        m_BossWeaknessCtrl.Init();
        if (!isShown)
            return;
        // Known bosses are shown at once. Otherwise they are gathered from the stages and kept on
        // the quest, so that a later Set takes this short way.
        if (quest.boss_id_list is { } bosses)
            m_BossWeaknessCtrl.UpdateWeaknessElementIcon(bosses);
        else
            CreateEnemyIconsFromMastData(quest);
    }

    /// <summary>The stages come in any order; their lords are gathered. By then the row may show another quest.</summary>
    void CreateEnemyIconsFromMastData(QuestVO quest)
    {
        if (quest.m_battle_quest_rarity_VO is not { } own)
            return;
        // Shared by the callbacks of all stages, so that each answer adds to the others instead of
        // replacing them.
        HashSet<string> found = [];
        // Stages count from 1: a map_num of 2 asks for stages 1 and 2, and a rarity without a row
        // asks for none.
        foreach (var rarity in battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_List_From_id(own.chapter_id, own.quest_id, own.dificality))
            for (var stage = 1; stage <= (battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_VO_From_id(own.chapter_id,
                own.quest_id, own.dificality, rarity)?.map_num ?? 0); stage++)
                QuestInfoDialogCtrl.GetEnemyListFromStageData(quest, rarity, stage, _ =>
                {
                    // If found holds "a" and the quest's list now holds "b", the quest gets both.
                    // A null list adds nothing.
                    found.UnionWith(quest.boss_id_list ?? []);
                    quest.boss_id_list = [.. found];
                    // The gathered list is written to the quest in any case; only the drawing is
                    // left out when the row is destroyed or shows another quest.
                    if (this != null && ReferenceEquals(quest, m_QuestVO))
                        m_BossWeaknessCtrl!.UpdateWeaknessElementIcon(quest.boss_id_list);
                });
    }

    /// <summary>
    /// The quest is read at the click, so the callback stays right when Set gives the row another
    /// one.
    /// </summary>
    public void SetOnStartButtonClickCallback(Action<int, QuestVO>? callback) => m_ButtonCtrl.SetOnPointerClickCallback(() => callback?.Invoke(0, m_QuestVO!));
    public void SetDisable() => m_ButtonCtrl.SetInteractiveWithShadow(false);
    public void SetInteractiveInfoButtonWithColorChange(bool enable) => m_InfoButtonCtrl.SetInteractive(enable);

    protected override void Update()
    {
        m_ElapseTime += Clock.SmoothDelta;
        // The check needs no precision, so it is spared in most frames; Set starts the minute
        // anew.
        if (m_ElapseTime < CampaignCheckTime)
            return;
        m_ElapseTime = 0f;
        UpdateActPointCampaign();
    }

    protected override void OnDestroy()
    {
        // The pool gets its icons back before the row is gone; slots that Reset already emptied
        // are skipped.
        ReturnFilterIcons();
        MemUtil.SafeReleaseSprite(m_ConsumeItemImage);
        MemUtil.SafeReleaseSprite(m_ImageTypeIcon);
    }
}
