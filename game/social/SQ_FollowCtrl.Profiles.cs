/*
 * Fills in what players write about themselves and shows a single player's profile over the scene.
 * TakeWords walks through a list in batches, AskWords once for each, and then goes on to the mode
 * it was given. OpenProfileOf covers the screen and sets the mode from which Update fetches the
 * profile; OpenProfile loads it on top, and ReturnFromProfile decides whether the list is shown
 * again or asked anew.
 */
namespace Tomoshibi;

// What players say about themselves, which the platform keeps, and the profile that opens on top.
public sealed partial class SQ_FollowCtrl
{
    /// <summary>
    /// The full list, whose players receive the words; the work list below is a copy that shrinks
    /// with each answer, so the full one keeps its length.
    /// </summary>
    List<FollowDataVO> m_GettingPlayerDataOriginalList = [];
    List<FollowDataVO> m_GetPlayerDataWorkList = [];
    MODE m_GetPlayerDataAfterMode;

    /// <summary>Asks for everybody's words, some at a time, then goes on.</summary>
    void TakeWords(List<FollowDataVO> players, MODE then)
    {
        m_GettingPlayerDataOriginalList = players;
        m_GetPlayerDataWorkList = [.. players];
        m_GetPlayerDataAfterMode = then;
        m_Mode.Change(players.Count > 0 ? MODE.CALL_GLIMMET_USER_DATA_INIT : then);
    }

    void AskWords()
    {
        // At least one, since a batch of zero would never shorten the work list and the calls
        // would go on without end. With 20 at a time, 45 players take three calls: 20, 20 and 5.
        var count = Math.Max(1, game_const_mast_Proxy.Get_int("GLIMMET_GET_PLAYER_DATA_MAX_COUNT"));
        var ids = m_GetPlayerDataWorkList.Take(count).Select(static player => player.user_id).ToList();
        m_Mode.Ask(MODE.CALL_GLIMMET_USER_DATA_LOOP, (answered, refused) => GlimmetAPIProxy.GetPlayerData(ids, answered, refused), answer =>
        {
            SetGlimmetData(m_GettingPlayerDataOriginalList, answer);
            // Uses the number of ids and not the batch size, because the last batch may be shorter
            // and RemoveRange throws when asked for more than there is.
            m_GetPlayerDataWorkList.RemoveRange(0, ids.Count);
            m_Mode.Change(m_GetPlayerDataWorkList.Count > 0 ? MODE.CALL_GLIMMET_USER_DATA_INIT : m_GetPlayerDataAfterMode);
        });
    }

    /// <summary>Whoever the platform doesn't know keeps the words that the game's server sent.</summary>
    static void SetGlimmetData(List<FollowDataVO> players, Dictionary<string, object?> answer)
    {
        foreach (var entry in DictionaryUtil.GetObjects(answer, "players"))
            if (DictionaryUtil.GetDictionary(entry, "player_data") is { } data && DictionaryUtil.GetDictionary(data, "base") is { } known)
                foreach (var player in players.FindAll(player => player.user_id == DictionaryUtil.GetLong(entry, "player_id")))
                    player.user_profile = DictionaryUtil.GetString(known, "player_profile");
    }

    void OpenProfileOf(long id)
    {
        m_OpenUserId = id;
        // Somebody who comes by a letter gets here before BuildScreen, when there are no contents
        // to put away yet.
        if (isBuilt)
            m_FollowUICtrl.AllContentDisable();
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        m_Mode.Change(MODE.OPEN_USER_PROFILE_DIALOG_INIT);
    }

    void OpenProfile()
    {
        // That mode waits until no scene lies on top, so it ends when the profile is closed.
        m_Mode.Change(MODE.CLOSE_USER_PROFILE_DIALOG_INIT);
        SA.m_SQManager.LoadAsyncAdditive(UserInfoArrival.Other(m_OpenUserId, (int)GetFollowBy(), canFollow: true), () =>
        {
            if (SQ_UserInfoPageCtrl.Instance != null)
                SQ_UserInfoPageCtrl.Instance.SetBackKeyCallback(OnClickCloseUserProfileButtonCallback);
        });
    }

    /// <summary>
    /// Only ever adds to the mark, so a later report without a change doesn't wipe out an earlier
    /// one.
    /// </summary>
    void OnClickCloseUserProfileButtonCallback(bool isChanged) => m_NeedRefreshList |= isChanged;

    /// <summary>There is nobody to show: back to the list, also for who came by a letter.</summary>
    void LeaveProfile(string code) => m_Mode.HandleError(code, MODE.CLOSE_USER_PROFILE_DIALOG_LOOP);

    void ReturnFromProfile()
    {
        SVO.m_IsSceneAdditive = false;
        // The letter is used up here, so START now finds no target and loads the follow list as on
        // a normal visit. That fetches everything, so the refresh mark can go.
        if (JumpTarget != 0)
        {
            SVO.m_JumpFollowUserId = "";
            m_NeedRefreshList = false;
            m_Mode.Change(MODE.START);
            return;
        }
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        ShowHeader();
        m_FollowUICtrl.SetFollowLabel(GetViewTabType());
        // Nothing changed, so the rows that are already known are laid out again without a call.
        if (!m_NeedRefreshList)
        {
            m_Mode.Change(MODE.UPDATE_VIEW_LIST_INIT);
            return;
        }
        m_NeedRefreshList = false;
        Reread();
    }
}
