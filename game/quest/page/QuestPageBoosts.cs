/*
 * Sells experience boosts from the party screen. A click fetches the prices, the list dialog lets
 * the player pick one, a common dialog confirms it, and the purchase then refreshes the coins and
 * the party group. Each stage is a mode that Step carries out, and the dialogs' callbacks name the
 * next one. The chosen item isn't kept here but read from the list dialog, even after that has
 * been asked to close.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>More experience for the next battles, for coins.</summary>
public sealed class QuestPageBoosts(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts, QuestPageChoice choice, QuestPageInfo info)
{
    /// <summary>
    /// Holds the request under way, for prices or purchase alike. Each Call puts its own proxy here
    /// before the matching Await reads it, so the two can't overlap.
    /// </summary>
    BaseProxy m_BaseProxy = new();

    QuestBoostRecoverDialogCtrl Dialog => parts.m_QuestBoostRecoverDialogCtrl;

    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.BOOST_PURCHASE_LIST_API_INIT: AskPrices(); return true;
            case MODE.BOOST_PURCHASE_LIST_API_LOOP: AwaitPrices(); return true;
            case MODE.BOOST_PURCHASE_LIST_INIT: ShowBoostRecoverDialog(); return true;
            case MODE.BOOST_PURCHASE_CONFIRM_INIT: ShowBoostItemBuyConfirmDialog(); return true;
            case MODE.BOOST_PURCHASE_API_INIT: Buy(); return true;
            case MODE.BOOST_PURCHASE_API_LOOP: AwaitBought(); return true;
            case MODE.SHOP_IAP_DIALOG_INIT: OpenIapList(); return true;
            default: return false;
        }
    }

    public void Listen()
    {
        Dialog.SetActive(false);
        parts.m_QuestPartyGroupCtrl.SetCallbackBuyBoost(OnBuyExpBoostCallback);
    }

    void OnBuyExpBoostCallback()
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.BOOST_PURCHASE_LIST_API_INIT);
    }

    void AskPrices() => mode.Call(MODE.BOOST_PURCHASE_LIST_API_LOOP, () => m_BaseProxy = GoldShopProxy.List());

    void AwaitPrices() => mode.Await(m_BaseProxy, () =>
    {
        // Switched on for a fresh visit only. Choosing an item switches it off, and a no in the
        // confirmation leads back to the list without passing here, so it stays off.
        Dialog.SetPlaySe(true);
        mode.Change(MODE.BOOST_PURCHASE_LIST_INIT);
    });

    void ShowBoostRecoverDialog()
    {
        mode.Change(MODE.BOOST_PURCHASE_LIST_LOOP);
        Dialog.SetActive(true);
        // The callbacks are, in order: go on to confirm, go to the coin shop, and leave. While
        // is_obt_progress is set, the shop callback shows an error and leaves both the list and
        // the mode as they are.
        Dialog.Init(() =>
        {
            Dialog.SetPlaySe(false);
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            Close(MODE.BOOST_PURCHASE_CONFIRM_INIT);
        }, () =>
        {
            if (SVO.common_defines.is_obt_progress)
                SA.m_CommonDialogCtrl.OpenShopOBTError(null);
            else
                Close(MODE.SHOP_IAP_DIALOG_INIT);
        }, () => Close(MODE.CLICK_INIT));
        Dialog.OpenRq();
    }

    void ShowBoostItemBuyConfirmDialog()
    {
        // Another message may still be closing in the shared dialog; the mode is left as it is, so
        // a later step tries again.
        if (!SA.m_CommonDialogCtrl.IsClose())
            return;
        mode.Change(MODE.BOOST_PURCHASE_CONFIRM_LOOP);
        // Needs a selected item, which the list dialog must still know although its closing has
        // begun. The currency decides the wording and whether the commercial law button shows.
        var item = Dialog.GetSelectedItem()!;
        var isGold = item.Type == SVO.CURRENCY_GOLD;
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_CONFIRM"),
            text_mast_Proxy.Format(isGold ? "QUEST_BOOST_RECOVER_CONFIRM_GOLD_MESSAGE_FORMAT" : "QUEST_BOOST_RECOVER_CONFIRM_SILVER_MESSAGE_FORMAT",
                item.ItemName, item.UseCount, item.Amount),
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CANCEL, () => mode.Change(MODE.BOOST_PURCHASE_LIST_INIT)),
            right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, () => mode.Change(MODE.BOOST_PURCHASE_API_INIT)));
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        SA.m_CommonDialogCtrl.SetActiveCommercialLawButton(isGold);
    }

    /// <summary>
    /// Takes only gold or not from the dialog, so its selection has to last until the request is
    /// made.
    /// </summary>
    void Buy() =>
        mode.Call(MODE.BOOST_PURCHASE_API_LOOP, () => m_BaseProxy = GoldShopProxy.ExpBoost(Dialog.IsSelectedGold()), MODE.BOOST_PURCHASE_CONFIRM_INIT);

    void AwaitBought() => mode.Await(m_BaseProxy, () =>
    {
        UpdateHeaderCoin();
        // Sets the party group again for the same quest, so that it shows the state after the
        // purchase; a quest must be selected by now.
        parts.m_QuestPartyGroupCtrl.Set(choice.m_SelectQuestVO!, choice.RunningChapter, info.OnQuestInfoButtonClickCallback);
        mode.Change(MODE.CLICK_INIT);
    });

    static void UpdateHeaderCoin()
    {
        SA.m_HeaderCtrl.UpdateGoldCoin();
        SA.m_HeaderCtrl.UpdateSilverCoin();
        SA.m_HeaderCtrl.UpdateCopperCoin();
    }

    void OpenIapList()
    {
        // The mode is set before the shop opens, so its callback has the last word. It returns to
        // the list without asking for the prices again.
        mode.Change(MODE.SHOP_IAP_DIALOG_LOOP);
        SQ_ShopDialogCtrl.Open(() => mode.Change(MODE.BOOST_PURCHASE_LIST_INIT));
    }

    void Close(MODE next)
    {
        Dialog.CloseRq();
        mode.Change(next);
    }
}
