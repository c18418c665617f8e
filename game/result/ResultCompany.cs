/*
 * Handles what a result page needs after a cooperative battle: chat balloons, the cut-in for the
 * best player, and the disconnect. Listen connects incoming chat to the balloons on the screen.
 * LoadCharaMvpCutinPrefab starts the cut-in, then AwaitPicture and AwaitClosed are polled in turn
 * until the reward page may begin. If the best player can't be found, the cut-in is skipped. Leave
 * disconnects, and its callback moves the scene on to closing.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>After a fight together: who has done most, what the others say, and goodbye.</summary>
public sealed class ResultCompany(SceneModes<MODE> mode, QuestResultScreenCtrl screen, Node dialogs)
{
    CharaMvpCutinCtrl? m_CharaMvpCutinCtrl;
    /// <summary>
    /// Remembers that the cut-in has been seen open; AwaitPicture resets it for each showing.
    /// </summary>
    bool m_IsOpenDialog;

    public static string EventType =>
        SVO.battle_quest is { } quest ? event_control_mast_Proxy.GetEventControlMastFromChapterId(quest.chapter_id)?.event_type ?? "" : "";

    public void Listen() => RadioChatCtrl.Create(dialogs, OnRecieveRadioChatMessage, EventType);

    /// <summary>Whoever is known to nobody speaks for the player himself.</summary>
    void OnRecieveRadioChatMessage(int photonId, string message)
    {
        // Messages arrive by callback, so the screen may be gone or the party unset by then; such
        // a message is dropped.
        if (screen == null || SVO.battle_coop_party is not { } party)
            return;
        // Place 0 belongs to the player, hence the shift by one. The second of the other players
        // has index 1 and gets place 2; the player's own id gives -1 and so place 0.
        var other = photonId == party.player.photon_player_id ? -1 : party.sub_players.FindIndex(player => player.photon_player_id == photonId);
        screen.PlayBalloonPopup(message, other + 1, other < 0);
    }

    /// <summary>Whoever has run for somebody missing has a word to say.</summary>
    public void LetShadowSpeak()
    {
        var others = SVO.battle_coop_party?.sub_players ?? [];
        // Takes the first stranger only. The same shift applies: index 0 among the others is place
        // 1 on the page.
        var shadow = others.FindIndex(static player => player.IsStranger);
        if (shadow >= 0)
            screen.PlayBalloonPopup(others[shadow].user_profile, shadow + 1, false);
    }

    public void LoadCharaMvpCutinPrefab()
    {
        m_CharaMvpCutinCtrl = PrefabHolder.InstantiatePrefabTo<CharaMvpCutinCtrl>("CommonUI/CharaMvpCutinPrefab", dialogs);
        m_CharaMvpCutinCtrl.Init(OnCharacterMvpCutinButton, null, false);
        m_CharaMvpCutinCtrl.Node.Active = false;
        // Without a best player the prefab stays hidden and the loading view is never opened, so
        // the reward page follows directly.
        if (!SetupCharaMvpCutinPrefab())
        {
            mode.Change(MODE.QUEST_REWARD_SCREEN_INIT);
            return;
        }
        SA.m_APILoadingCtrl.OpenRq();
        mode.Change(MODE.QUEST_RESULT_COOP_LOAD_LOOP);
    }

    bool SetupCharaMvpCutinPrefab()
    {
        var battle = SVO.m_QuestRegisterBattleVO;
        // No party, or nobody in it with the best player's user id, both end here with false.
        if (SVO.battle_coop_party?.PlayerList.Find(player => player.user_id == battle.m_MvpUserId) is not { } best)
            return false;
        m_CharaMvpCutinCtrl!.SetUp(battle.m_MvpCharaId, best.chara?.costume_id ?? "", best.user_profile, best.user_name, best.award_id);
        return true;
    }

    /// <summary>
    /// Polled until the cut-in has loaded. The loading view opened by LoadCharaMvpCutinPrefab is
    /// closed here, before the cut-in appears.
    /// </summary>
    public void AwaitPicture()
    {
        if (!m_CharaMvpCutinCtrl!.IsLoadCompleted())
            return;
        SA.m_APILoadingCtrl.CloseRq();
        m_IsOpenDialog = false;
        m_CharaMvpCutinCtrl.Node.Active = true;
        m_CharaMvpCutinCtrl.OpenRq(null);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultCharaLevelUp, 1f, 1f);
        mode.Change(MODE.QUEST_RESULT_COOP_ANIME_LOOP);
    }

    public void AwaitClosed()
    {
        // Closed counts only after open has been seen once. Otherwise a cut-in that has not begun
        // to open could be taken for one already dismissed, and the reward page would start too
        // soon.
        m_IsOpenDialog |= m_CharaMvpCutinCtrl!.IsOpen();
        if (!m_IsOpenDialog || !m_CharaMvpCutinCtrl.IsClose())
            return;
        m_CharaMvpCutinCtrl.Node.Active = false;
        mode.Change(MODE.QUEST_REWARD_SCREEN_INIT);
    }

    void OnCharacterMvpCutinButton()
    {
        // Taps during the opening are ignored. After an accepted one the cut-in is made
        // unresponsive before it closes, so it can't be dismissed twice.
        if (!m_CharaMvpCutinCtrl!.IsOpen())
            return;
        SA.m_SoundManagerCtrl.StopSE(OutGameConst.se_QuestResultCharaLevelUp);
        m_CharaMvpCutinCtrl.SetIntaractive(false);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_DECIDE);
        m_CharaMvpCutinCtrl.CloseRq(null);
    }

    public void Leave()
    {
        // The mode is set before Disconnect is called, so that a callback arriving at once is not
        // overwritten and CLOSE_INIT stands.
        mode.Change(MODE.QUEST_RESULT_PHOTON_DISCONNECT_LOOP);
        SA.m_APILoadingCtrl.OpenRq();
        SA.m_PhotonNetworkCtrl.Disconnect(OnPhotonSuccessDisconnect);
    }

    void OnPhotonSuccessDisconnect()
    {
        SA.m_APILoadingCtrl.CloseRq();
        mode.Change(MODE.CLOSE_INIT);
    }
}
