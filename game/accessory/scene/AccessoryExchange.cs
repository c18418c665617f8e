/*
 * Runs the exchange of gathered things as steps of a scene-wide mode: a step does its work, then
 * sets the mode that waits for it or follows it. The way leads from the top menu to the list, from
 * chosen goods to the question dialog, and from there to the materials and the places where they
 * drop. Answer and error both set m_IsExchange, which TakeNewGoods clears once the fresh goods are
 * taken over. Build has to come first, as both item dialogs are null until then.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>The wicks of souls, for things that the player has gathered; and where those can be found.</summary>
public sealed class AccessoryExchange(SceneModes<MODE> mode, ClickLock clickLock, AccessoryRoad road, AccessoryTopMenu topMenu, AccessoryNavigator navigator,
    AccessoryBackGroundCtrl background, AccessoryDropExchangeListCtrl list, Shop_ExchangeDialogCtrl dialog)
{
    const string Expired = "errors.exchange.expired";

    ItemBoxDialog m_ExchangeMaterialDialog = null!;
    DropLocationListDialog m_DropLocationDialog = null!;
    string m_SearchDropId = "";
    /// <summary>
    /// Outlives the closing of the list, so Fill and Refill show the kind that was picked last.
    /// </summary>
    ExchangerDisplayType m_CurrentExchangerDisplayType;
    /// <summary>
    /// Tells EndExchange whether the question may come again: true after an error other than
    /// Expired, false after a success or when the goods have expired.
    /// </summary>
    bool isRefused;

    /// <summary>The list is open and its goods are asked for again.</summary>
    public bool m_IsExchange { get; private set; }
    public bool IsMaterialOpen => m_ExchangeMaterialDialog.IsOpen();
    public bool IsMaterialClose => m_ExchangeMaterialDialog.IsClose();
    public bool IsLocationsClose => m_DropLocationDialog.IsClose();

    public void Build(Node dialogLayer, Action<MODE> leave)
    {
        list.CheckExistsSoulTypeGoodsInExchangeList();
        list.Node.Active = false;
        m_ExchangeMaterialDialog = PrefabHolder.InstantiatePrefabTo<ItemBoxDialog>("itembox/ItemBoxDialogPrefab", dialogLayer);
        m_ExchangeMaterialDialog.Init(null, null);
        m_ExchangeMaterialDialog.Node.Active = false;
        m_DropLocationDialog = PrefabHolder.InstantiatePrefabTo<DropLocationListDialog>("itembox/DropLocationListDialogPrefab", dialogLayer);
        m_DropLocationDialog.Init(() => Leave(MODE.RETURN_QUEST), () => Leave(MODE.RETURN_REQUEST));
        m_DropLocationDialog.SetCloseButtonCallback(() => When(COMMON_SE_CLOSE, MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_CLOSE_INIT));

        // Hands the way out to the caller instead of changing the mode here, so it takes the click
        // lock itself rather than through When.
        void Leave(MODE way)
        {
            if (!clickLock.Take())
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            leave(way);
        }
    }

    public void OnTopMenuDropButtonCallback() => When(COMMON_SE_OK, MODE.DROP_EXCHANGE_LIST_OPEN_FADE_IN_INIT);

    public void LeaveTopMenu()
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        topMenu.CloseMenus();
        mode.Change(MODE.DROP_EXCHANGE_LIST_OPEN_FADE_IN_LOOP);
    }

    /// <summary>
    /// The slide is moved on at each call, also while the fade still runs; the next step waits
    /// until both are over, whichever takes longer.
    /// </summary>
    public void AwaitTopMenu()
    {
        topMenu.Slide();
        if (SA.m_CommonCanvasCtrl.IsFade() || !topMenu.IsCompleteSlide)
            return;
        navigator.Hide();
        mode.Change(MODE.DROP_EXCHANGE_LIST_OPEN_FADE_OUT_INIT);
    }

    public void Fill()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        list.Node.Active = true;
        list.Make(() => When(COMMON_SE_OK, MODE.EXCHANGE_DIALOG_OPEN_INIT, Subject), OnClickExchangerDisplyTypeButton, m_CurrentExchangerDisplayType);
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("ACCESSORY_DROP_LIST_TITLE"));
        SA.m_HeaderCtrl.OpenRq();
        mode.Change(MODE.DROP_EXCHANGE_LIST_OPEN_FADE_OUT_LOOP);
    }

    public void OpenList()
    {
        list.OpenDropEnableButton();
        list.OpenRq();
        mode.Change(MODE.DROP_EXCHANGE_LIST_OPEN_LOOP);
    }

    public void EndOpening()
    {
        background.Node.Active = true;
        road.m_ReturnButtonMode = RETURN_BUTTON_MODE_EXCHANGE_LIST_TO_TOP_TYPE;
        mode.Change(MODE.CLICK_INIT);
    }

    public void CloseList()
    {
        list.CloseRq();
        mode.Change(MODE.DROP_EXCHANGE_LIST_CLOSE_LOOP);
    }

    public void Hide() => list.Node.Active = false;

    /// <summary>
    /// After a refusal the same goods are asked about again, unless TakeNewGoods found them gone
    /// and emptied the selection. A success or expired goods lead to CLICK_INIT.
    /// </summary>
    public void EndExchange() => Refill(isRefused && list.GetSelectedItemVO() is not null ? MODE.EXCHANGE_DIALOG_OPEN_INIT : MODE.CLICK_INIT);

    public void Refill(MODE next)
    {
        list.UpdateList(m_CurrentExchangerDisplayType);
        mode.Change(next);
    }

    public void OpenDialog()
    {
        dialog.OpenRq(null);
        mode.Change(MODE.EXCHANGE_DIALOG_OPEN_LOOP);
    }

    public void EndOpeningDialog()
    {
        dialog.LoadIcons();
        mode.Change(MODE.CLICK_INIT);
    }

    public void CloseDialog()
    {
        dialog.CloseRq(null);
        mode.Change(MODE.EXCHANGE_DIALOG_CLOSE_LOOP);
    }

    /// <summary>
    /// Needs a selected item, otherwise reading the id throws. Id and count are read when the
    /// request is run, not when it is handed over.
    /// </summary>
    public void Exchange() => mode.Call(MODE.EXCHANGE_API_LOOP, () => ExchangerProxy.Execute(list.GetSelectedItemVO()!.exchange_id, dialog.countNumber));

    public void TakeAnswer()
    {
        (m_IsExchange, isRefused) = (true, false);
        dialog.CloseRq(null);
        SA.m_HeaderCtrl.UpdateParameter();
        mode.Change(MODE.EXCHANGE_LIST_CHECK_INIT);
    }

    /// <summary>What can no longer be had is taken from the list; for anything else the question comes again, with the goods as they are now.</summary>
    public void HandleError(string code)
    {
        dialog.CloseRq(null);
        (m_IsExchange, isRefused) = (true, code != Expired);
        mode.HandleError(code, MODE.ITEMBOXLIST_API_INIT);
    }

    /// <summary>Of several gifts the first is named.</summary>
    public void TellReward()
    {
        // A missing or empty reward list does not match the pattern and counts as no present; in a
        // longer one only the first entry is looked at.
        var isPresent = SVO.m_ExchangeRewardList is [{ present: true }, ..];
        // The selection must still be there, so this step belongs before TakeNewGoods, which may
        // empty it. A missing master row only leaves the name null.
        var name = ExchangerProxy.Get_exchange_mast_VO(list.GetSelectedItemVO()!.exchange_id)?.name;
        var message = text_mast_Proxy.Format(isPresent ? "EXCHANGE_RECEIVE_DIALOG_DECISION_EXPLANATION_MAX" : "EXCHANGE_RECEIVE_DIALOG_DECISION_EXPLANATION",
            name, dialog.countNumber.ToString(CultureInfo.InvariantCulture));
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("EXCHANGE_DIALOG_DECISION_TITLE"), message,
            center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CLOSE, () => mode.Change(MODE.EXCHANGE_RECEIVE_DIALOG_CLOSE_LOOP)));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        mode.Change(MODE.EXCHANGE_RECEIVE_DIALOG_OPEN_LOOP);
    }

    /// <summary>The chosen goods as they are now; they may be gone.</summary>
    public void TakeNewGoods()
    {
        m_IsExchange = false;
        // The search still uses the id of the old selection, because its result is found before
        // the selection is replaced. If no goods carry that id, or nothing was selected, the
        // result is null and the selection becomes empty.
        list.UpdateSelectedItemVO(SVO.m_ExchangerList.FindLast(goods => goods.exchange_id == list.GetSelectedItemVO()?.exchange_id));
        dialog.SetInformation(list.GetSelectedItemVO(), OnMaterialItemButton, false);
        if (list.GetSelectedItemVO() is not null)
            dialog.LoadIcons();
        mode.Change(MODE.DROP_EXCHANGE_UPDATE_INIT);
    }

    public void OpenMaterial()
    {
        m_ExchangeMaterialDialog.Node.Active = true;
        m_ExchangeMaterialDialog.Node.MoveToFront();
        m_ExchangeMaterialDialog.OpenRq();
        mode.Change(MODE.EXCHANGE_MATERIAL_DIALOG_OPEN_LOOP);
    }

    public void CloseMaterial()
    {
        m_ExchangeMaterialDialog.CloseRq();
        mode.Change(MODE.EXCHANGE_MATERIAL_DIALOG_CLOSE_LOOP);
    }

    public void EndMaterial()
    {
        m_ExchangeMaterialDialog.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>
    /// The drop id was stored by OnClickDropLocationButton, and the dialog itself takes the answer
    /// through UpdateScrollList.
    /// </summary>
    public void AskLocations() =>
        mode.Call(MODE.EXCHANGE_MATERIAL_DROP_LOCATION_API_LOOP, () => DropProxy.DropLocation(m_SearchDropId, m_DropLocationDialog.UpdateScrollList));

    public void OpenLocations()
    {
        m_DropLocationDialog.Node.MoveToFront();
        // The way on to CLICK_INIT is given to the opening itself. This relies on the callback
        // coming after OpenRq returns, because the next line sets the waiting mode.
        m_DropLocationDialog.OpenRq(() => mode.Change(MODE.CLICK_INIT));
        mode.Change(MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_OPEN_LOOP);
    }

    public void CloseLocations()
    {
        m_DropLocationDialog.CloseRq(null);
        mode.Change(MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_CLOSE_LOOP);
    }

    /// <summary>
    /// The new kind is set before the list closes, but the goods shown change only with the next
    /// Refill, which passes the kind to the list.
    /// </summary>
    void OnClickExchangerDisplyTypeButton() => When(COMMON_SE_OK, MODE.DROP_EXCHANGE_LIST_CLOSE_INIT, () =>
    {
        m_CurrentExchangerDisplayType = m_CurrentExchangerDisplayType == ExchangerDisplayType.All ? ExchangerDisplayType.Exchangable : ExchangerDisplayType.All;
        list.ChangeSpriteDisplayButton(m_CurrentExchangerDisplayType == ExchangerDisplayType.All);
    });

    void Subject()
    {
        dialog.InitDialog(() => When(COMMON_SE_DECIDE, MODE.EXCHANGE_API_INIT), () => When(COMMON_SE_CLOSE, MODE.EXCHANGE_DIALOG_CLOSE_INIT), null);
        dialog.SetInformation(list.GetSelectedItemVO(), OnMaterialItemButton, false);
    }

    /// <summary>
    /// A null item means that the material is a currency, which is shown without a callback for
    /// drop locations. Closing is the same for both.
    /// </summary>
    void OnMaterialItemButton(ItemVO? item, ItemInfoUtil.UserCurrencyType currency) => When(COMMON_SE_OPEN, MODE.EXCHANGE_MATERIAL_DIALOG_OPEN_INIT, () =>
    {
        if (item is null)
            m_ExchangeMaterialDialog.MakeForCurrency(currency, Close, null);
        else
            m_ExchangeMaterialDialog.Make(item, false, Close, OnClickDropLocationButton);

        void Close() => When(COMMON_SE_CLOSE, MODE.EXCHANGE_MATERIAL_DIALOG_CLOSE_INIT);
    });

    void OnClickDropLocationButton(string dropId)
    {
        m_SearchDropId = dropId;
        // A dialog that already holds this drop id opens at once; for another id the locations are
        // asked for first, through AskLocations.
        When(COMMON_SE_OPEN, m_DropLocationDialog.DropID == dropId
            ? MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_OPEN_INIT : MODE.EXCHANGE_MATERIAL_DROP_LOCATION_API_INIT);
    }

    /// <summary>
    /// Does nothing when the click lock cannot be taken, so two quick taps do not both change the
    /// mode. The given action runs before the change, so that the step that follows finds its
    /// dialogs and fields prepared.
    /// </summary>
    void When(int sound, MODE next, Action? first = null)
    {
        if (!clickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        first?.Invoke();
        mode.Change(next);
    }
}
