/*
 * Takes the player from the quest page into other scenes and handles the dialogs that lie over it
 * for a moment. A departure goes in the order Leave, Cover, Go: the choice and jump state are put
 * into SVO, the loading cover is opened, and the remembered scene is loaded once the cover is
 * fully open. Dialogs leave the page in place, park it in a waiting mode and lead back to
 * CLICK_INIT when they have closed.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>The ways into other scenes, of which the player comes back to where he was; and what lies over the page for a moment.</summary>
public sealed class QuestPageExits(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts, QuestPageChoice choice)
{
    /// <summary>
    /// Set by Leave and read by Go, so Go depends on a Leave before it.
    /// </summary>
    SQ next;

    public void OnClickGotoMission() => LeaveByTap(JUMP_STATE_FROM_MISSION, MODE.GO_TO_MISSION_INIT, SQ.DAILY_MISSION);
    public void OnClickGotoGacha() => LeaveByTap(JUMP_STATE_FROM_GACHA, MODE.GO_TO_GACHA_INIT, SQ.GACHA);

    public void OnClickGotoExchange()
    {
        // Arguments are worked out before LeaveByTap can look at the lock. Without this test a
        // blocked tap would still run ShopArrival.Exchange.
        if (clicks.IsOn)
            return;
        LeaveByTap(JUMP_STATE_FROM_EXCHANGE, MODE.GO_TO_EXCHANGE_INIT, ShopArrival.Exchange());
    }

    public void OnClickGotoPartyDeck()
    {
        SA.m_HadoopLogManager.Add("QUEST_PAGE_CLICK_CHANGE_PARTY");
        Leave(JUMP_STATE_FROM_PARTY, MODE.GO_TO_SQ_PARTY_INIT, SQ.PARTY);
    }

    /// <summary>The party on show sets out next time, whatever the server says to it now.</summary>
    public void OnClickGotoCharaInfoEquip(string charaId)
    {
        // The trial party is not stored as the default, and neither is a missing one. The player
        // leaves for the other scene in each case.
        if (choice.m_PartyVO is { } party && party.party_no != PartyVO.TRIAL_PARTY_NO)
            PartyProxy.SetDefault(party, null, null);
        Leave(JUMP_STATE_FROM_CHARA_INFO, MODE.GO_TO_SQ_CHARA_INFO_EQUIP_INIT, CharacterInfoArrival.Person(charaId, CharacterInfoType.EquipToQuest));
    }

    public void Cover(MODE waiting)
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        mode.Change(waiting);
    }

    /// <summary>
    /// Does nothing until the cover is open, so it has to be called repeatedly. The mode becomes
    /// NONE before the load starts, which keeps a further call from loading the scene twice.
    /// </summary>
    public void Go()
    {
        if (!SA.m_ChangeViewLoadingCtrl.IsOpen())
            return;
        mode.Change(MODE.NONE);
        SA.m_SQManager.LoadAsync(next, null);
    }

    /// <summary>Nobody waits for coins while the shop says that it is closed.</summary>
    public void BuyCoins()
    {
        SA.m_HeaderCtrl.OnAddGoldCoinButtonCallback();
        mode.Change(MODE.IAP_DIALOG_OPEN_LOOP);
    }

    public void AwaitNothingOnTop()
    {
        if (SA.m_SQManager.AdditiveSceneCount == 0)
            mode.Change(MODE.CLICK_INIT);
    }

    public void OpenRecovery()
    {
        // Set before the load begins, so that the change made by the callback comes later and is
        // not overwritten.
        mode.Change(MODE.ACT_POINT_RECOVER_DIALOG_OPEN_LOOP);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ACT_POINT_RECOVER, () =>
        {
            // The mode moves on even if the dialog's instance is not there; only its way to the
            // shop is then not set.
            if (SQ_ActPointRecoverCtrl.Instance != null)
                SQ_ActPointRecoverCtrl.Instance.SetCallbackGoToShop(static () =>
                {
                    SVO.QuestJumpState = JUMP_STATE_FROM_SHOP;
                    ShopArrival.Shop();
                });
            mode.Change(MODE.ACT_POINT_RECOVER_DIALOG_LOOP);
        });
    }

    /// <summary>One picture after the other that could not be had; the page goes on without them.</summary>
    public void TellMissing(List<string> addresses, MODE waiting, MODE next)
    {
        if (addresses.Count == 0)
        {
            mode.Change(next);
            return;
        }
        // Read before the change, because this is the check mode to come back to; read afterwards
        // it would be the waiting mode. The round ends when the list is empty, so TellNextMissing
        // is relied on to shorten it.
        var again = mode.Now;
        mode.Change(waiting);
        SA.m_APIErrorDialogCtrl.TellNextMissing(addresses, () => mode.Change(again));
    }

    public void OnClickOpenSortieHistoryDialog()
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        parts.m_SortieHistoryDialogCtrl.Init(choice.m_SelectQuestListVO?.event_id ?? "",
            OnClickSortieHistoryCloseButtonCallback, OnSortieHistoryAreaButtonClickCallback);
        parts.m_SortieHistoryDialogCtrl.OpenRq();
        mode.Change(MODE.SORTIE_HISTORY_DIALOG_OPEN_LOOP);
    }

    public void AwaitHistory()
    {
        if (parts.m_SortieHistoryDialogCtrl.IsOpen())
            mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>
    /// The scroll area is switched off only after the dialog has closed, so it stays visible during
    /// the animation.
    /// </summary>
    public void AwaitClosedHistory()
    {
        if (!parts.m_SortieHistoryDialogCtrl.IsClose())
            return;
        parts.m_SortieHistoryDialogCtrl.SetActiveFromScrollRect(false);
        mode.Change(MODE.CLICK_INIT);
    }

    void OnClickSortieHistoryCloseButtonCallback()
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        parts.m_SortieHistoryDialogCtrl.CloseRq();
        mode.Change(MODE.SORTIE_HISTORY_DIALOG_CLOSE_LOOP);
    }

    /// <summary>
    /// The dialog stays open while areas change, so this neither takes the lock nor touches the
    /// mode.
    /// </summary>
    void OnSortieHistoryAreaButtonClickCallback(int index)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        parts.m_SortieHistoryDialogCtrl.ChangeAreaButtonSprite(index);
        parts.m_SortieHistoryDialogCtrl.ChangeViewArea(index);
    }

    void LeaveByTap(int jumpState, MODE leaving, SQ scene)
    {
        if (clicks.Take())
            Leave(jumpState, leaving, scene);
    }

    void Leave(int jumpState, MODE leaving, SQ scene)
    {
        SVO.QuestJumpState = jumpState;
        choice.SetJumpSQInfo();
        // Alone means that no helper was picked and the list is not bringing a random one either.
        SVO.m_IsGoingAlone = choice.m_SelectHelperVO is null && !parts.m_QuestHelperListCtrl.IsBringingRandomHelper();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        next = scene;
        mode.Change(leaving);
    }
}
