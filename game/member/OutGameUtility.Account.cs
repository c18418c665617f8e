using System.Collections;

namespace Tomoshibi;

public static partial class OutGameUtility
{
    static readonly string[] accountSuffixes = ["2", "3", "4", "5", "Dev3", "Dev4",
        "Dev5", "Dev6", "6", "7", "8", "9", "10", "11", "12", "Asia", "Korea", "1", ""];

    /// <summary>What the device remembers of an account: another one must not find it here.</summary>
    static readonly string[] accountKeys =
    [
        OutGameConst.charasortvo_info_pprefs_key, OutGameConst.charasortvo_party_pprefs_key, OutGameConst.charasortvo_request_pprefs_key,
        OutGameConst.charasortvo_pvp_pprefs_key, OutGameConst.charasortvo_pvp2_pprefs_key, OutGameConst.charasortvo_continual_battle_room_pprefs_key,
        OutGameConst.followsortvo_follow_pprefs_key, OutGameConst.followsortvo_search_pprefs_key, "AccessorySort_List_S", "AccessorySort_List_E",
        "AccessorySort_PowerUp_E", "AccessorySort_PowerUp_S", "AccessorySort_LimitOver_E", "AccessorySort_LimitOver_S", "AccessorySort_Sell_E",
        "AccessorySort_Sell_S", "AccessorySort_MaterialPowerUp_E", "AccessorySort_MaterialPowerUp_S", "AccessorySort_MaterialLimitOver_E",
        "AccessorySort_MaterialLimitOver_S", "NewCharaIds", "NewAccessoryIds", OutGameConst.OldKnownUniqueIdsKey, OutGameConst.NewKnownUniqueIdsKey,
        "NewItemIds", "NewExchangerItemIds", OutGameConst.ownCharaIds, OutGameConst.titleImageCostumeId, OutGameConst.special_sheet_opened_charaIds_pprefs_key,
        OutGameConst.dailyLoginKey, OutGameConst.dailyLoginFatigueKey, OutGameConst.dailyLoginLeftKey, OutGameConst.dailyLoginFirstKey,
        OutGameConst.key_LastLoginMonth, "RenditionPlayedRequestNOs", OutGameConst.key_HighlightQuest, OutGameConst.key_QuestRecordDatas,
        OutGameConst.key_GotRewardListDatas, OutGameConst.key_ClearAllQuest, OutGameConst.key_SaveJumpQuestInfo, OutGameConst.key_SaveQuestPageHierarchy,
        OutGameConst.key_SaveQuestPageOpenEventIds, "ViewedEventIds", OutGameConst.key_ViewContinualBattleRoomAllClearDialog,
        OutGameConst.key_CompleteTwitterLinkMission, OutGameConst.key_CompleteLineLinkMission, OutGameConst.key_DrawedLineLinkWarningDialog,
        OutGameConst.key_GpgsIsAutologinSkip, OutGameConst.settingEmoteAnimationSwitchKey,
        OutGameConst.settingAccelerometerShakeSwitchKey, OutGameConst.settingAdvEventSwitchKey, OutGameConst.settingPushSwitchKey,
    ];

    /// <summary>Who plays here, what this player has been shown, and how he likes it.</summary>
    static readonly string[] playerKeys =
    [
        .. accountSuffixes.SelectMany(static suffix => (string[])["glimmet_user_token" + suffix, "uuid" + suffix, "salt" + suffix]),
        OutGameConst.keySaveUserId, OutGameConst.key_TakeoverDeviatedId, OutGameConst.key_TakeoverDeviatedIdForAppName,
        OutGameConst.keySpecialCharaChangeHelpDialogOpend, OutGameConst.key_ViewedBoxGachaIds,
        OutGameConst.key_ViewedNotBoxGachaIds, OutGameConst.key_FinishedCharacterInfoTutorialTips, OutGameConst.myPageShowReviewKey,
        OutGameConst.Background3dKey, OutGameConst.advAutoModeKey, OutGameConst.key_SettingDamageSize, OutGameConst.finishedLibraryMovieDownload,
    ];

    /// <summary>Starts the platform's library for the live game.</summary>
    public static bool ChangeGlimmetInitialized()
    {
        SVO.m_GlimmetAssetBaseUrl = OutGameConst.glimmetAssetBaseUrlLIVE;
        return GlimmetInitializer.Initialize((int)GlimmetSystem.ServerMode.PRODUCTION, OutGameConst.glimmetGameIdLIVE, OutGameConst.glimmetCommonKeyLIVE);
    }

    /// <summary>Asks for this device's token for push messages; the empty text when there is none.</summary>
    public static IEnumerator GetFCMToken(Action<string> callback)
    {
        callback(PushMessages.Token);
        yield break;
    }

    /// <summary>The end of the account keys of a server; the live one has none.</summary>
    public static string SuffixOf(ServerDefineType type) => type switch
    {
        >= ServerDefineType.Stage2 and <= ServerDefineType.Stage10 => ((int)type + 1).ToString(System.Globalization.CultureInfo.InvariantCulture),
        >= ServerDefineType.Dev3 and <= ServerDefineType.Dev6 or ServerDefineType.Asia or ServerDefineType.Korea => type.ToString(),
        ServerDefineType.Stage1 => "1",
        ServerDefineType.Stage11 => "11",
        ServerDefineType.Stage12 => "12",
        _ => "",
    };

    /// <summary>Written under the keys that <see cref="LoadUUIDAndSalt"/> reads.</summary>
    public static void SaveUUIDAndSalt()
    {
        var suffix = SuffixOf(SVO.server_define_type);
        PlayerPrefsEx.SetString("uuid" + suffix, SVO.uuid ?? "");
        PlayerPrefsEx.SetString("salt" + suffix, SVO.salt ?? "");
        PlayerPrefsEx.Save();
    }

    public static void LoadUUIDAndSalt()
    {
        var suffix = SuffixOf(SVO.server_define_type);
        SVO.glimmet_player_token = PlayerPrefsEx.GetString("glimmet_user_token" + suffix, "");
        SVO.uuid = PlayerPrefsEx.GetString("uuid" + suffix, "");
        SVO.salt = PlayerPrefsEx.GetString("salt" + suffix, "");
    }

    /// <summary>Forgets the player, but not the sounds' volume and other habits of the device.</summary>
    public static void DeletePlayerPrefs()
    {
        LocalPushManager.Forget();
        Delete([.. accountKeys, .. playerKeys]);
    }

    /// <summary>The same player goes on with another account: the one before takes its marks, purchases and notices along.</summary>
    public static void DeleteAccountPrefs()
    {
        OpenPurchase.Forget();
        LocalPushManager.Forget();
        Delete(accountKeys);
    }

    static void Delete(string[] keys)
    {
        foreach (var key in keys)
            PlayerPrefsEx.DeleteKey(key);
        PlayerPrefsEx.Save();
    }

    public static bool IsDeleteFileToTime(int month) => month != TimeUtil.GetNowDateTimeForSv().Month;

    /// <summary>The stored map with one movie's mark changed; null when no map is stored or it lacks the movie.</summary>
    public static string? ChangeFinishedMovieDownload(string key, bool flag)
    {
        if (MovieMap() is not { } map || !map.ContainsKey(key))
            return null;
        map[key] = flag;
        return JSONUtil.Stringify(map);
    }

    public static string AddFinishedMovieDownload(string key, bool flag)
    {
        var map = MovieMap() ?? [];
        map[key] = flag;
        return JSONUtil.Stringify(map);
    }

    /// <summary>Null when nothing is noted about the movie yet.</summary>
    public static bool? IsFinishedMovieDownload(string key) => MovieMap()?.GetValueOrDefault(key) as bool?;

    static Dictionary<string, object?>? MovieMap() => JSONUtil.ParseObject(PlayerPrefsEx.GetString(OutGameConst.finishedLibraryMovieDownload, ""));

    /// <summary>The records of the list, then those of the array whose id is new.</summary>
    public static LocalServerAssetData.LocalServerAssetSmallData[] SaveServerLocalData(
        List<LocalServerAssetData.LocalServerAssetSmallData> dataList, LocalServerAssetData.LocalServerAssetSmallData[] mergeArray)
    {
        var merged = dataList.ConvertAll(static item => item.Copy());
        foreach (var item in mergeArray)
            if (!merged.Exists(known => known.id == item.id))
                merged.Add(item.Copy());
        return [.. merged];
    }

    public static string GetFileName(string url)
    {
        var name = url[(url.LastIndexOf('/') + 1)..];
        var dot = name.IndexOf('.', StringComparison.Ordinal);
        return (dot < 0 ? name : name[..dot]) + ".bytes";
    }

    /// <summary>The next list calls ask the server again.</summary>
    public static void OffIncrementalCallApi() =>
        SVO.m_CallAccessoryProxyList = SVO.m_CallCharaProxyList = SVO.m_CallItemBoxProxyList = SVO.m_CallPartyProxyList = false;
}
