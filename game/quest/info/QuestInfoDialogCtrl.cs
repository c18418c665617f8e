/*
 * Fills and runs the dialog that describes one quest, before a battle or in the middle of one.
 * SetupForBattle comes first, since the later steps read m_IsForBattle; then the short SetDisplay
 * fills texts, rewards, enemies and missions, while the long one calls it and adds the battle's
 * time, frame and buttons. Pictures load meanwhile, and m_IsLoaded tells Update when they are
 * there. The resume and retire buttons end in the callbacks that the caller handed over.
 */
using System.Globalization;
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>All about one quest: what waits there, what it takes and what it gives. In a battle it is the pause menu.</summary>
public sealed partial class QuestInfoDialogCtrl : StandardDialogCtrl
{
    const int MAX_ENEMY_ICON_NUM = 10;
    const float SmallIcon = 74f;

    [Wired] Text m_QuestTitleText = null!, m_QuestDescText = null!, m_CostParamText = null!, m_CostValueText = null!,
        m_RecommendedForcePrefixText = null!, m_RecommendedForceValueText = null!, m_FirstClearText = null!;
    [Wired] Text m_AchievementTargetValueText = null!;
    [Wired] QuestRewardPrefabCtrl m_FirstClearItemCtrl = null!;
    [Wired] Node m_FirstClearMark = null!, m_FirstClearObject = null!, m_RewardTextObject = null!;
    [Wired] MissionDescriptionCtrl[] m_MissionDescriptionCtrlList = [];
    [Wired] QuestRewardPrefabCtrl[] m_QuestRewardPrefabCtrlList = [];
    [Wired] EnemyIcon[] m_EnemyIconList = [];
    [Wired] ButtonCtrl m_ResumeButton = null!, m_RetireButton = null!, m_ReTryButton = null!, m_CloseButton = null!;
    [Wired] Text m_TextResumeButton = null!, m_TextRetryButton = null!, m_TextRetireButton = null!;
    [Wired(Optional = true)] SimpleButtonCtrl? m_OuterDialogButton;
    [Wired(Optional = true)] Node? m_TouchMaskObj;
    [Wired(Optional = true)] Node? m_ContinualBattleRoomPartyObj, m_DefendingPartyObj, m_SortieCharaObj;
    [Wired(Optional = true)] Text? m_ContinualBattleRoomPartyHeaderText;
    [Wired] QuestBossWeaknessViewCtrl m_BossWeaknessCtrl = null!;
    [Wired] Node m_BottomButtonParent = null!, m_Frame = null!;
    /// <summary>With the buttons of a fight below.</summary>
    [Wired] Vector2 m_FrameSizeForBattle;
    [Wired(Optional = true)] ButtonCtrl? m_CoopPlayableCharaButton;
    [Wired(Optional = true)] QuestInfoDialogRecommendElementViewCtrl? m_RecommendElementViewCtrl;
    [Wired(Optional = true)] QuestInfoDialogCharaIconViewCtrl? m_CharaIconViewCtrl;

    /// <summary>
    /// m_IsLoadSkip makes m_IsLoaded true at once, whatever is still loading; SetDisplay clears it
    /// and sets it again when there is no first-clear reward or no mission. m_IsEnemyListLoad is
    /// kept by the enemy routine.
    /// </summary>
    bool m_IsForBattle, m_IsLoadSkip, m_IsEnemyListLoad;
    Action? m_ResumeCallback, m_RetireCallback;
    Action<QuestVO>? m_CoopPlayableCharaButtonCallback;

    /// <summary>Its pictures are there.</summary>
    public bool m_IsLoaded => m_IsLoadSkip || m_FirstClearItemCtrl.IsLoadCompleted() && m_IsEnemyListLoad
        && Array.TrueForAll(m_MissionDescriptionCtrlList, static row => !row.Node.Active || row.m_IsLoadCompleted);

    /// <summary>
    /// The choice is made when the key is pressed, not when the property is read, so a later
    /// SetupForBattle still counts.
    /// </summary>
    protected override Action BackKey => () => (m_IsForBattle ? OnAndroidBackKey : base.BackKey)();

    public void SetupForBattle(bool isForBattle)
    {
        m_IsForBattle = isForBattle;
        SetUseCustomSE(isForBattle);
    }

    public void SetCoopPlayableCharaButtonCallback(Action<QuestVO>? callback) => m_CoopPlayableCharaButtonCallback = callback;

    public void SetOuterDialogCallback(Action outerCloseCallback)
    {
        if (m_OuterDialogButton != null)
            m_OuterDialogButton.SetOnPointerClickCallback(outerCloseCallback);
    }

    public int GetTouchMaskObjIndex() => m_TouchMaskObj == null ? 0 : m_TouchMaskObj.SiblingIndex;

    public void SetDisplay(QuestVO a_QuestVO, bool isStartedCostCampaign, Action a_ResumeCallback, Action a_RetireCallback)
    {
        SetDisplay(a_QuestVO, isStartedCostCampaign);
        // Has to follow the call above, which puts the quest's description into the same text.
        SetTime();
        m_BottomButtonParent.Active = true;
        m_Frame.SizeDelta = m_FrameSizeForBattle;
        m_CloseButton.Node.Active = false;
        (m_ResumeCallback, m_RetireCallback) = (a_ResumeCallback, a_RetireCallback);
        (m_DecisionButton, m_CancellButton) = (m_ResumeButton, m_RetireButton);
        // The resume and retire buttons must already stand as decision and cancel button, since
        // Init is given the actions but not the buttons.
        Init(OnResumeButton, OnRetaireButton, false);
        // Retry goes straight to the battle controller, not through a callback, so a battle must
        // be running when it is pressed.
        m_ReTryButton.SetOnPointerClickCallback(static () => SQ_BattleCtrl.Instance!.ModeChange(SQ_BattleCtrl.MODE.RETRY_INIT));
    }

    public void SetDisplay(QuestVO a_QuestVO, bool isStartedCostCampaign)
    {
        // The quest must come with both rows, as GetClientMaster looks them up; the title and the
        // target text depend on them.
        var (row, rules) = (a_QuestVO.m_battle_quest_mast_VO!, a_QuestVO.m_battle_quest_dificality_VO!);
        m_IsLoadSkip = false;
        // ShowEvent may have shown the party and hidden the prefix for an earlier quest, so both
        // are put back first.
        Show(m_ContinualBattleRoomPartyObj, false);
        m_RecommendedForcePrefixText.Node.Active = true;
        m_RecommendedForcePrefixText.Value = text_mast_Proxy.Get_string("RECOMMEND_FORCE_PREFIX");
        m_BossWeaknessCtrl.Init();
        // Difficulty counts from 1 and the names from 0, so difficulty 2 takes the name at 1;
        // without such a name the title stays bare.
        m_QuestTitleText.Value = row.quest_name + (OutGameUtility.IsAddDifficultyName(SVO.battle_quest_list_type, a_QuestVO)
            ? SVO.m_DifficultyStrings?.ElementAtOrDefault(a_QuestVO.difficulty - 1) : "");
        if (m_RecommendElementViewCtrl != null)
            m_RecommendElementViewCtrl.Init(a_QuestVO);
        // During a battle these are its players, otherwise those who cleared the quest in the
        // battle room, which may be nobody.
        if (m_CharaIconViewCtrl != null)
            m_CharaIconViewCtrl.Init(m_IsForBattle && SQ_BattleCtrl.Instance.Alive() is { } battle
                ? battle.AllPlayer.ConvertAll(static player => player.Id) : KeepersOf(a_QuestVO));
        m_QuestDescText.Value = DescriptionOf(a_QuestVO, (int)row.limit_chara_type_group);

        if (a_QuestVO.m_FirstClearList is [var first, ..])
            m_FirstClearItemCtrl.Init(first);
        else
        {
            // With no reward to load, the whole wait is dropped, for enemies and mission icons
            // too.
            m_IsLoadSkip = true;
            m_FirstClearItemCtrl.Init(null);
        }
        m_CostParamText.Value = text_mast_Proxy.Get_string("QUEST_INFO_USE_ACT_POINT_LABEL");
        m_CostValueText.Value = (isStartedCostCampaign ? a_QuestVO.campaign_cost : a_QuestVO.cost).ToString(CultureInfo.InvariantCulture);
        // Comes after the cost lines, because a scenario event's free boss quest overwrites them
        // with the count of an item.
        ShowEvent(a_QuestVO, event_control_mast_Proxy.GetEventControlMastFromChapterId(a_QuestVO.chapter_id)?.event_type);
        m_RecommendedForceValueText.Value = OutGameUtility.GetRecommendedForce(a_QuestVO, SVO.battle_quest_list_type).ToString(CultureInfo.InvariantCulture);
        for (var i = 0; i < m_QuestRewardPrefabCtrlList.Length; i++)
            m_QuestRewardPrefabCtrlList[i].Init(a_QuestVO.m_RewardList?.ElementAtOrDefault(i));
        MakeEnemyIconPrefabs(a_QuestVO);
        ShowMissions(a_QuestVO);
        m_AchievementTargetValueText.Value = rules.condition_desc;
        m_FirstClearMark.Active = a_QuestVO.m_QuestClearType == QuestClearType.CLEARED;
        m_FirstClearText.Value = text_mast_Proxy.Get_string("QUEST_INFO_DIALOG_FIRST_CLEAR");
        m_TextResumeButton.Value = text_mast_Proxy.Get_string("QUEST_INFO_RESUME_BUTTON_TEXT");
        m_TextRetireButton.Value = text_mast_Proxy.Get_string("QUEST_INFO_RETIRE_BUTTON_TEXT");
        m_TextRetryButton.Value = text_mast_Proxy.Get_string("TEXT_BATTLE_RETRY");
        m_FirstClearObject.Active = !a_QuestVO.IsNullAllMission();
        m_RewardTextObject.Active = a_QuestVO.m_RewardList is { Count: > 0 };
    }

    /// <summary>
    /// 0 means no limit. With 2, if that is a defined CharacterType, the text whose key ends in _2
    /// is added on a new line; an undefined number is logged and leaves the plain description.
    /// </summary>
    static string DescriptionOf(QuestVO quest, int limitedType)
    {
        if (limitedType == 0)
            return quest.Desc;
        if (Enum.IsDefined((CharacterType)limitedType))
            return $"{quest.Desc}\n{text_mast_Proxy.Get_string(string.Create(CultureInfo.InvariantCulture, $"QUEST_INFO_CHARACTER_TYPE_TEXT_{limitedType}"))}";
        Log.Error($"未定義のキャラクタータイプが設定されています：{limitedType}");
        return quest.Desc;
    }

    /// <summary>
    /// The room is asked for chapter and quest together: chapter 12 and quest 3 make "12-3". No
    /// room or no entry ends as an empty list, never null.
    /// </summary>
    static List<string> KeepersOf(QuestVO quest) =>
        SVO.continual_battle_room?.GetClearCharaIds(quest.chapter_id, $"{quest.chapter_id}-{quest.quest_id}")?.OfType<string>()
            .Where(static id => !id.IsNullOrNullStringOrEmpty()).ToList() ?? [];

    static void Show(Node? part, bool isShown)
    {
        if (part != null)
            part.Active = isShown;
    }

    void ShowEvent(QuestVO quest, string? eventType)
    {
        if (m_CoopPlayableCharaButton != null)
        {
            m_CoopPlayableCharaButton.SetTitle(text_mast_Proxy.Get_string("QUEST_JOINABLE_CHARA_BUTTON_LABEL"));
            // The callback is looked up at the click, so it may be set after the display.
            m_CoopPlayableCharaButton.SetOnPointerClickCallback(m_IsForBattle ? null : () => m_CoopPlayableCharaButtonCallback?.Invoke(quest));
            // The group has to name characters or buffs; one that limits rarity, element or type
            // alone doesn't bring up the button.
            m_CoopPlayableCharaButton.Node.Active = eventType == EVENT_TYPE_COOP && !m_IsForBattle
                && battle_group_mast_Proxy.GetGroupId(quest.enlist_chara_group_id ?? "") is { } group
                && (group.chara_id_list.Count > 0 || group.buff_list.Count > 0);
        }
        if (eventType == EVENT_TYPE_SCENARIO_EVENT && quest.IsFreeBossQuest())
        {
            m_CostParamText.Value = text_mast_Proxy.Get_string("QUEST_INFO_USE_ITEM_COUNT_LABEL");
            m_CostValueText.Value = quest.GetConsumeItemCnt().ToString(CultureInfo.InvariantCulture);
        }
        if (eventType == EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT)
        {
            Show(m_ContinualBattleRoomPartyObj, m_IsForBattle || KeepersOf(quest).Count > 0);
            Show(m_DefendingPartyObj, true);
            Show(m_SortieCharaObj, false);
            if (m_ContinualBattleRoomPartyHeaderText != null)
                m_ContinualBattleRoomPartyHeaderText.Value =
                    text_mast_Proxy.Get_string($"CONTINUAL_BATTLE_ROOM_QUEST_INFO_{(m_IsForBattle ? "SORTIE" : "DEFENDING")}_CHARA_HEADER_TEXT");
        }
        if (CoopPartyVO.IsOsd(eventType))
            m_RecommendedForcePrefixText.Node.Active = false;
    }

    void ShowMissions(QuestVO quest)
    {
        // Added to the flag, not assigned, to keep a skip already set for a missing first-clear
        // reward.
        m_IsLoadSkip |= quest.mission_clear.Count == 0;
        for (var i = 0; i < m_MissionDescriptionCtrlList.Length; i++)
        {
            // Must come before Initialize, which may hide the row again. The same bound keeps the
            // index inside mission_clear.
            m_MissionDescriptionCtrlList[i].Node.Active = i < quest.mission_clear.Count;
            if (i < quest.mission_clear.Count)
                m_MissionDescriptionCtrlList[i].Initialize(i, quest);
        }
    }

    /// <summary>How long the fight has lasted.</summary>
    public void SetTime()
    {
        // Fractions are dropped, and minutes run on past an hour: 3725.9 becomes 3725, shown as
        // "62" and "05". A battle must be running.
        var seconds = (int)SQ_BattleCtrl.Instance!.GameTime;
        m_QuestDescText.Value = text_mast_Proxy.Format("QUEST_INFO_ELAPSE_TIME_FORMAT",
            (seconds / 60).ToString("D2", CultureInfo.InvariantCulture), (seconds % 60).ToString("D2", CultureInfo.InvariantCulture));
    }

    protected override void Update()
    {
        // While the dialog is closed and still loading, the base class gets no update; once it has
        // left the closed state, updates go on even if another quest starts loading.
        if (m_IsLoaded || !IsClose())
            base.Update();
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        base.Open();
    }

    public override void Close()
    {
        // In battle the resume and retire buttons play their own sound, so closing stays silent.
        if (!m_IsForBattle)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        base.Close();
    }

    public void OnResumeButton()
    {
        if (m_IsForBattle)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_DECIDE);
        // Null if the long SetDisplay was never used; the press then does nothing further.
        m_ResumeCallback?.Invoke();
    }

    public void OnRetaireButton()
    {
        if (m_IsForBattle)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        m_RetireCallback?.Invoke();
    }

    void OnAndroidBackKey()
    {
        // In battle the back key means resume, never retire, and does nothing unless the dialog is
        // open.
        if (IsOpen())
            OnResumeButton();
    }
}
