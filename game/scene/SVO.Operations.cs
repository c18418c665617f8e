using System.Globalization;
using System.Runtime.InteropServices;

namespace Tomoshibi;

public static partial class SVO
{
    public static DateTime LimitTime => m_limitTime;
    public static string? fileListName { get => m_FileListName; set => m_FileListName = value; }
    public static string? glimmet_player_token { get => _glimmet_player_token; set => _glimmet_player_token = value; }

    public static string? uuid
    {
        get => _uuid;
        set
        {
            _uuid = value;
            if (!string.IsNullOrEmpty(value))
                CrashReport.SetExtra("uuid", value);
        }
    }

    public static bool IsLvUpEvent => battle_quest_list_type == OutGameConst.EVENT_TYPE_LEVELUP_EVENT;
    public static bool IsPlayingContinualBattle => continual_battle_room is { isContinualBattleRoomScene: true };

    public static bool IsPlayingContinualBattleAllQuestClear =>
        IsPlayingContinualBattle && FindEvent(continual_battle_room!.event_id)?.IsAllQuestClear() == true;

    public static int MaxGiftCnt => m_CharaTrustLevelGiftMaxCnt < 1 ? 1 : Math.Min(m_CharaTrustLevelGiftMaxCnt, OutGameConst.giftMaxCnt);
    public static bool IsDummyProxy => false;
    public static bool IsAppleSignInEnable => false;

    /// <summary>What the title resets each time it starts.</summary>
    public static void SetDefault()
    {
        mypageDataVo = new();
        m_CharaSortVO = new();
        ResetAccessoryEnvironments();
        m_CallItemBoxProxyList = m_CallCharaProxyList = m_CallAccessoryProxyList = m_CallPartyProxyList = false;
        m_GlimmetAssetBaseUrl = "";
        m_DifficultyStrings = new string[5];
        chara_list = new();
        item_list = new();
        m_EmoteQualityState = Preferences.GetInt("SETTING_EMOTE_QUALITY_SWITCH", -1) == 0 ? EmoteQualityState.Low : EmoteQualityState.High;
        m_EmoteStepUpdate = Preferences.GetInt(OutGameConst.settingEmoteAnimationSwitchKey, 1) != 1;
        updateSkipSettingAll();
        continual_battle_room = null;
        m_ContinualBattlePreQuestClearRate = null;
        m_ContinualBattleLastSetPartyCapterId = m_ContinualBattleLastSetPartyQuestId = null;
        battle_coop_chara = battle_PvP_chara = null;
        (m_GiftingResponseVo, IsEndBurnishMessageOpen) = (new(), false);
        // "Back" leads home again, not to the quests that the player left before he came here.
        QuestPageArrival.ForgetReturn();
        RadioChatCtrl.Destroy();
    }

    public static void updateSkipSettingAll()
    {
        var keys = OutGameConst.settingPerformancePrefsKeys;
        m_IsPlaySetting_HomeCompletedReq = Preferences.GetInt(keys[0], 1);
        m_IsPlaySetting_HomeBadMode = Preferences.GetInt(keys[1], 1);
        m_IsPlaySetting_HomeProposalReq = Preferences.GetInt(keys[2], 1);
    }

    /// <summary>An event that opens again tomorrow is in the list twice, and stays so while the day turns: the one that runs comes first.</summary>
    public static EventChapterListVO? FindEvent(string? event_id) =>
        event_chapters.FindAll(entry => entry.event_id == event_id).MaxBy(static entry => entry.IsInEventTime());

    /// <summary>Opens a new session when the server has ended the old one in the middle of the game.</summary>
    public static void RenewSession(Action opened, Action refused) => AuthProxy.CreateSession_Call(opened, refused);

    /// <summary>The time of the latest answer; from then on the game's now is the server's.</summary>
    public static void SetServerTime(long serverTime)
    {
        server_time = serverTime;
        timeGapForSv = TimeUtil.UnixTimeToDateTime(serverTime) - Clock.UtcNow.UtcDateTime;
        isReadyTimeGapForSv = true;
    }

    /// <summary>Both are whole numbers and the first is greater.</summary>
    public static bool IsMoreThanVersion(string current, string required) => TryCompare(current, required, out var order) && order > 0;

    /// <summary>Both are whole numbers and the first is smaller.</summary>
    public static bool IsLessThanVersion(string current, string required) => TryCompare(current, required, out var order) && order < 0;

    public static Rect SafeArea => Window.SafeArea;

    public static ScreenAspect GetScreenAspect() => AspectOf(Window.Width, Window.Height);

    public static ScreenAspect AspectOf(int width, int height)
    {
        var ratio = (float)Math.Max(width, height) / Math.Min(width, height);
        var rounded = (float)Math.Round((float)Math.Round(ratio, 2), 1) + float.Epsilon;
        return rounded >= 2f ? ScreenAspect.Ratio2To1 : rounded >= 1.5f ? ScreenAspect.Ratio16To9 : ScreenAspect.Ratio4To3;
    }

    public static bool IsIphoneX() => SafeArea != new Rect(0, 0, Window.Width, Window.Height) || GetScreenAspect() == ScreenAspect.Ratio2To1;
    public static bool IsIPadPro() => false;

    public static void ResetJumpPartyFromQuest()
    {
        m_TransratePartyNo = 0;
        m_QuestDifficulty = 0;
        m_SelectChapterCategoryId = 0;
        m_SelectQuestListVO = null;
        m_SelectQuestVO = null;
        m_SelectChapterNo = -1;
        m_SelectHelperVO = null;
        m_IsGoingAlone = false;
    }

    public static void ResetJumpQuestPageHierarchy()
    {
        m_SelectChapterCategoryId = 0;
        m_SelectQuestPartNo = 0;
        m_MoveNormalQuestPartCount = 1;
        m_SelectPardTabCategory = 0;
        m_SelectEventTabSubCategory = 0;
    }

    public static void SetJumpInfoToSceneDefault() =>
        m_JumpInfoToScene = new() { ["chapter_id"] = "", ["chapter_type"] = OutGameConst.CHAPTER_TYPE_NORMAL, ["difficulty"] = 1 };

    /// <summary>
    /// Quests, draws and missions open with what they are asked for, once.
    /// Other scenes ask through their arrivals, pages of the web in words of their own.
    /// </summary>
    public static SQ Ask(SQ scene, Dictionary<string, object?> wish)
    {
        m_JumpInfoToScene = wish;
        return scene;
    }

    public static string GetPartyTopCharaVoiceId()
    {
        if (battle_coop_party is { } coop)
            return coop.player!.chara!.voice_key_id;
        if (battle_party is { } party)
            return party.leader_chara!.voice_key_id;
        Log.Warning("パーティ情報が未格納です!!");
        return "";
    }

    public static void RefreshPhotonCharaVO()
    {
        if (battle_coop_chara is { } coop)
            battle_coop_chara = chara_list.GetCharaVOByCharaId(coop.chara_id);
        if (battle_PvP_chara is { } pvp)
            battle_PvP_chara = chara_list.GetCharaVOByCharaId(pvp.chara_id);
    }

    public static void MastError(bool isWindowClose, string errorType, string errorID) { }

    static bool TryCompare(string current, string required, out int order)
    {
        order = 0;
        if (!int.TryParse(current, NumberStyles.Integer, CultureInfo.InvariantCulture, out var left)
            || !int.TryParse(required, NumberStyles.Integer, CultureInfo.InvariantCulture, out var right))
            return false;
        order = left.CompareTo(right);
        return true;
    }

    /// <summary>What the player has chosen on a list stays for the whole run; only its tab goes back to the first.</summary>
    static void ResetAccessoryEnvironments()
    {
        AccessoryEnvironmentVO[] lists =
        [
            m_AccessoryEnvironmentVO_List, m_AccessoryEnvironmentVO_PowerUp, m_AccessoryEnvironmentVO_LimitOver,
            m_AccessoryEnvironmentVO_Sell, m_AccessoryEnvironmentVO_PowerUpMaterial, m_AccessoryEnvironmentVO_LimitOverMaterial,
        ];
        for (var mode = 0; mode < lists.Length; mode++)
            Reset(lists[mode], mode);
        if (Reset(m_AccessoryEnvironmentVO_Equip, AccessoryEnvironmentVO.LIST_MODE_LIST))
            foreach (var filter in m_AccessoryEnvironmentVO_Equip.m_FilterKind)
                CollectionsMarshal.AsSpan(filter).Fill(true);

        static bool Reset(AccessoryEnvironmentVO list, int mode)
        {
            var isFresh = list.m_TabMode.Count == 0;
            if (isFresh)
                list.Init(mode);
            list.m_ListMode = mode;
            list.m_TabIndex = 0;
            return isFresh;
        }
    }
}
