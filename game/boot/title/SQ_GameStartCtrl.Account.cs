using static Tomoshibi.MessageDialog;

namespace Tomoshibi;

// The log-in: the platform knows the player, the game's server knows the account.
public sealed partial class SQ_GameStartCtrl
{
    const int STATUS_MISSING = 0, STATUS_EXISTS = 1;

    /// <summary>What the platform said last; 2 when the player has moved to another device.</summary>
    int m_PlayerStatus = -1;
    int platformPlayer;

    static bool IsDebugUser => SVO.common_defines.debug_user != 0 && SVO.common_defines.debug_user == SVO.user_id;

    void AskPlayerStatus()
    {
        m_RecoverMode = MODE.GLIMMET_GET_PLAYER_STATUS_INIT;
        OutGameUtility.LoadUUIDAndSalt();
        m_Mode.Ask(MODE.GLIMMET_GET_PLAYER_STATUS_LOOP, GlimmetAPIProxy.GetPlayerStatus_Call, answer =>
        {
            var before = SVO.user_id;
            m_PlayerStatus = DictionaryUtil.GetInt(answer, "is_created");
            SVO.user_id = platformPlayer = DictionaryUtil.GetInt(answer, "player_id");
            // Who has been told that his journey moved on has nothing of it here any more; the platform may still speak of it.
            if (m_PlayerStatus == STATUS_MISSING || (m_PlayerStatus != STATUS_EXISTS && string.IsNullOrEmpty(SVO.uuid)))
                m_Mode.Change(MODE.GLIMMET_CREATE_PLAYER_INIT);
            else if (m_PlayerStatus == STATUS_EXISTS)
                m_Mode.Change(MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT);
            else
                TellMovedAccount(before);
        });
    }

    void TellMovedAccount(int userId)
    {
        Open(CommonDialogCtrl.TYPE_SMALL, Text("PLAYER_STAUS_TAKEOVER_TITLE"), Text("PLAYER_STAUS_TAKEOVER_NOTE", userId),
            center: new("TEXT_CLOSE", () =>
            {
                SA.m_CommonDialogCtrl.CloseRq();
                OutGameUtility.DeletePlayerPrefs();
                m_Mode.Change(MODE.ERROR_FINISH);
            }));
    }

    void BeginJourney()
    {
        if (!LostJourney.IsNoted())
            CreatePlayer();
        else if (LostJourney.IsPutOff)
            WaitForTakeover();
        else
            AskToBegin();
    }

    void AskToBegin()
    {
        m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
        LostJourney.Ask(CreatePlayer, WaitForTakeover);
    }

    /// <summary>The title stays until the player taps again, also for whoever has tapped during a maintenance.</summary>
    void WaitForTakeover()
    {
        (m_Isinvaliduuid, m_IsRetryLogin) = (true, false);
        m_Mode.Change(MODE.BAN_USER_CHECK_INIT);
    }

    void CreatePlayer() =>
        m_Mode.Ask(MODE.GLIMMET_CREATE_PLAYER_LOOP, static (answered, refused) => GlimmetAPIProxy.CreatePlayer_Call(null, true, answered, refused), answer =>
        {
            SVO.user_id = platformPlayer = DictionaryUtil.GetInt(answer, "player_id");
            m_Mode.Change(MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT);
        }, error =>
        {
            const int AlreadyThere = 409;
            if (error.ResponseCode == AlreadyThere)
                m_Mode.Change(MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT);
            else
                HandleError(error.ErrorCode);
        });

    void AskToken() => m_Mode.Ask(MODE.GLIMMET_GET_LINKAGE_TOKEN_LOOP, GlimmetAPIProxy.GetLinkagePlayerToken_Call, answer =>
    {
        TakeToken(answer);
        m_Mode.Change(string.IsNullOrEmpty(SVO.uuid) ? MODE.CREATE_UUID_INIT : MODE.CREATE_SESSION_INIT);
    });

    /// <summary>An account has the number of its player. Another one is still that of before a take-over whose answer never arrived.</summary>
    void CheckSession()
    {
        if (SVO.user_id != platformPlayer)
        {
            Preferences.Set(OutGameConst.key_TakeoverDeviatedId, 1);
            Preferences.Save();
        }
        m_Mode.Change(IsDebugUser ? MODE.ERROR_CHECK_DIALOG_INIT : MODE.UPDATE_GLIMMET_TOKEN_INIT);
    }

    internal static void TakeToken(Dictionary<string, object?> answer)
    {
        SVO.glimmet_player_token = DictionaryUtil.GetString(answer, "glimmet_player_game_linkage_token");
        SetGlimmetPlayerToken();
    }

    /// <summary>Written under the key that <see cref="OutGameUtility.LoadUUIDAndSalt"/> reads.</summary>
    public static void SetGlimmetPlayerToken()
    {
        PlayerPrefsEx.SetString("glimmet_user_token" + OutGameUtility.SuffixOf(SVO.server_define_type), SVO.glimmet_player_token ?? "");
        PlayerPrefsEx.Save();
    }

    void CreationRefused(string code)
    {
        if (code == "errors.glimmetplayertoken.expired")
            m_Mode.Change(MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT);
        else
            HandleError(code);
    }

    void TellDebugUser()
    {
        m_Mode.Change(MODE.ERROR_CHECK_DIALOG_LOOP);
        Open(CommonDialogCtrl.TYPE_SMALL, Text("DEBUG_USER_TITLE"), Text("DEBUG_USER_MESSAGE"),
            center: Closing("TEXT_CLOSE", SoundManagerCtrl.COMMON_SE_CANCEL, () => m_Mode.Change(MODE.UPDATE_GLIMMET_TOKEN_INIT)));
    }

    /// <summary>An answer that names no restriction leaves the last one, which may be another account's, or over.</summary>
    void AskUserData()
    {
        SVO.user_data.accountBanVo = null;
        m_Mode.Call(MODE.GET_USER_DATA_API_LOOP, MemberProxy.GetUserData);
    }

    void TakeUserData()
    {
        m_Isinvaliduuid = false;
        PlayerPrefsEx.SetString(OutGameConst.keySaveUserId, SVO.user_data.user_uqid);
        PlayerPrefsEx.Save();
        m_GameStartCtrl.UpdateUserIdAndVersion();
        m_Mode.Change(MODE.LOAD_USERDATA_TO_GLIMMET_INIT);
    }

    /// <summary>The platform keeps the player's own words.</summary>
    void AskProfile() => m_Mode.Ask(MODE.LOAD_USERDATA_TO_GLIMMET_LOOP, GlimmetAPIProxy.LoadPlayerData, answer =>
    {
        if (DictionaryUtil.GetDictionary(answer, "player") is { } player && DictionaryUtil.GetDictionary(player, "base") is { } profile)
        {
            if (DictionaryUtil.GetString(profile, "player_name") is var name && !name.IsNullOrNullStringOrEmpty())
                SVO.user_data.user_name = name;
            if (DictionaryUtil.GetString(profile, "player_profile") is var words && !words.IsNullOrNullStringOrEmpty())
                SVO.user_data.user_profile = words;
        }
        m_Mode.Change(MODE.GET_INQUIRY_COUNT_API_INIT);
    });
}
