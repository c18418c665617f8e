using System.Globalization;
using static Tomoshibi.APIErrorDialogCtrl;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.StoreStep;

namespace Tomoshibi;

/// <summary>
/// Gold coins for money, from the list of products to what a purchase brought. One that broke off earlier is settled before anything else is bought.
/// Whatever is refused leads back to the products, a birthday to its question; what the device knows of the purchase stays until it has been credited.
/// </summary>
public abstract class CoinStore<TMode> where TMode : struct, Enum
{
    const string StoreError = "STORE_SERVER_ERROR", NoNetwork = "NETWORK_ERROR", Cancelled = "PURCHASE_CANCELED",
        StillOpen = "PRODUCT_TRANSACTION_EXISTS", OverLimit = "MONTHLY_TOTAL_AMOUNT_OVER";

    static readonly Dictionary<StoreStep, TMode> modes = Enum.GetValues<StoreStep>()
        .ToDictionary(static step => step, static step => Enum.Parse<TMode>(step.ToString()));
    static readonly Dictionary<TMode, StoreStep> steps = modes.ToDictionary(static pair => pair.Value, static pair => pair.Key);

    readonly SceneModes<TMode> mode;
    readonly ShopItemPurchaseResultDialogCtrl result;
    readonly ShopRegisterBirthDayDialogCtrl birthday;
    readonly PurchaseRecovery<TMode> recovery;
    int m_IapAge, m_IapMonthlyLimitAmount;
    /// <summary>What the credit was asked for.</summary>
    string m_SyncIapID = "";
    /// <summary>The player has closed the dialog that a step waits for.</summary>
    bool isSeen;
    bool arePaymentsKnown, isEntered;
    /// <summary>The first try without network is repeated, the second one leads out.</summary>
    bool isRepeated;

    protected CoinStore(SceneModes<TMode> mode, ShopItemPurchaseResultDialogCtrl result, ShopRegisterBirthDayDialogCtrl birthday)
    {
        (this.mode, this.result, this.birthday) = (mode, result, birthday);
        recovery = new(mode, error => Refused(error.ErrorCode, Return));
    }

    /// <summary>A purchase waits for being settled.</summary>
    public bool m_IsExistRecover { get; private set; }

    protected SceneModes<TMode> Mode => mode;
    protected abstract int SelectedProduct { get; }
    /// <summary>Where another dialog makes room, the next one is heard; elsewhere the tap is enough.</summary>
    protected virtual bool OpensAloud => false;
    /// <summary>The scene has its products, and knows whether a purchase is open.</summary>
    protected abstract void Enter();
    /// <summary>Without products there is nothing to stay for.</summary>
    protected abstract void Leave();
    /// <summary>The player chooses among the products again.</summary>
    protected abstract void Return();
    /// <summary>A dialog of the store comes.</summary>
    protected virtual void MakeRoom() { }
    /// <summary>Coins have arrived.</summary>
    protected virtual void Credited() { }
    /// <summary>One more of a product that may be bought only so often; after the last one it is on the list no more.</summary>
    protected virtual void Counted(ShopItemListVO.ShopItemVO product) { }

    public void Step()
    {
        switch (steps.GetValueOrDefault(mode.Now))
        {
            case IAP_LIST_API_INIT:
                recovery.AskProducts(modes[IAP_LIST_API_LOOP], () => Go(CHECK_RECOVER_IAP_INIT), error => FailedToEnter(error, IAP_LIST_API_INIT));
                break;
            case CHECK_RECOVER_IAP_INIT:
                recovery.AskStatus(modes[CHECK_RECOVER_IAP_LOOP], TakeStatus, error => FailedToEnter(error, CHECK_RECOVER_IAP_INIT));
                break;
            case CHECK_NOT_FINISHED_SYNC_IAP_INIT: LookForPurchase(); break;
            case SHOW_RECOVER_IAP_INIT:
                // Once a visit: who can't be helped now may still buy other things.
                m_IsExistRecover = false;
                recovery.Confirm(modes[SHOW_RECOVER_IAP_LOOP], () => ShowDialogWithRecover(RUN_RECOVER_IAP_INIT), Return, code => Refused(code, Return));
                break;
            case RUN_RECOVER_IAP_INIT: recovery.Recover(modes[RUN_RECOVER_IAP_LOOP], modes[IAP_SYNC_INIT]); break;
            case IAP_PURCHASE_INIT: Purchase(); break;
            case IAP_PURCHASE_MONTHLY_ERROR_INIT:
                ShopItemPurchaseResultDialogCtrl.OpenRqCommonWithIapMonthlyError(m_IapAge, m_IapMonthlyLimitAmount, Return);
                Go(IAP_PURCHASE_MONTHLY_ERROR_LOOP);
                break;
            case IAP_SYNC_INIT:
                m_SyncIapID = OpenPurchase.Paid;
                recovery.Sync(modes[IAP_SYNC_LOOP]);
                break;
            case IAP_SYNC_LOOP: recovery.AwaitCredit(TakeCredit, code => Refused(code, Return, () => Go(IAP_SYNC_INIT))); break;
            case IAP_PURCHASE_RESULT_INIT: ShowCoins(); break;
            case IAP_PURCHASE_RESULT_LOOP when isSeen && result.IsClose(): Go(IAP_ITEM_SEND_RESULT_INIT); break;
            case IAP_ITEM_SEND_RESULT_INIT: ShowItem(); break;
            case IAP_ITEM_SEND_RESULT_LOOP when isSeen && result.IsClose(): End(); break;

            case REGISTER_BIRTHDAY_INIT when birthday.IsClose(): AskBirthday(); break;
            case REGISTER_BIRTHDAY_CONFIRM_INIT when birthday.IsClose(): ConfirmBirthday(); break;
            case REGISTER_BIRTHDAY_API_INIT when birthday.IsClose(): RegisterBirthday(); break;
            case REGISTER_BIRTHDAY_LOOP or REGISTER_BIRTHDAY_CONFIRM_LOOP when isSeen && birthday.IsClose():
                birthday.SetActive(false);
                Return();
                break;
            case WEBVIEW_COMMERCIAL_INIT: OpenPage(WEBVIEW_COMMERCIAL_LOOP, SVO.COMMERCIAL_URL_KEY); break;
            case WEBVIEW_SETTLEMENT_INIT: OpenPage(WEBVIEW_SETTLEMENT_LOOP, "shikin_kessai_ho"); break;
            case ERROR_FINISH:
                mode.Stop();
                SA.m_SQManager.ReturnTitle();
                break;
        }
    }

    /// <summary>Who has never bought anything says first when he was born: the young may spend only so much.</summary>
    public void Choose()
    {
        birthday.SetPlaySe(OpensAloud);
        Go(SVO.shop_iap_list.IsRegisterBirthDay ? IAP_PURCHASE_INIT : REGISTER_BIRTHDAY_INIT);
    }

    public void ShowCommercialLaw() => Go(WEBVIEW_COMMERCIAL_INIT);
    public void ShowSettlementLaw() => Go(WEBVIEW_SETTLEMENT_INIT);

    protected void Go(StoreStep step) => mode.Change(modes[step]);

    static void Tell(string title, string message, Action then) =>
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, title, message, center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE, then));

    void ShowDialogWithRecover(StoreStep nextMode)
    {
        MakeRoom();
        Tell(MessageDialog.Text("TEXT_CONFIRM"), MessageDialog.Text("SHOP_IAP_EXIST_RECOVER_MESSAGE"), () => Go(nextMode));
    }

    void TakeStatus(bool isAborted)
    {
        m_IsExistRecover = isAborted;
        Go(CHECK_NOT_FINISHED_SYNC_IAP_INIT);
    }

    /// <summary>The platform may have taken the money while its answer got lost: then only the payments tell.</summary>
    void LookForPurchase()
    {
        if (m_IsExistRecover || OpenPurchase.IsToBeCredited || arePaymentsKnown || OpenPurchase.Tried.Length == 0)
        {
            m_IsExistRecover |= OpenPurchase.IsToBeCredited;
            if (!isEntered)
            {
                isEntered = true;
                Enter();
            }
            else if (m_IsExistRecover)
                Go(SHOW_RECOVER_IAP_INIT);
            else
                Return();
        }
        else
            recovery.AskPayments(modes[CHECK_RECOVER_IAP_LOOP], _ => GoOn(), _ =>
            {
                // The game's server knows, too; without a word the player might pay again.
                OpenPurchase.NotePaid(OpenPurchase.Tried);
                GoOn();
            });

        void GoOn()
        {
            arePaymentsKnown = true;
            Go(CHECK_NOT_FINISHED_SYNC_IAP_INIT);
        }
    }

    void Purchase()
    {
        if (SVO.shop_iap_list.GetVoById(SelectedProduct) is not { } product)
        {
            Return();
            return;
        }
        if (game_const_mast_Proxy.Get_int("BUY_GOLD_COIN_MAX_AMOUNT") < SVO.user_data.gold_coin + product.label)
        {
            ShowDialogOverPurchaseIapAmount();
            return;
        }
        OpenPurchase.NoteTried(product.id);
        mode.Ask(modes[IAP_PURCHASE_LOOP], (answered, refused) => GlimmetAPIProxy.InAppPurchase(product.id, answered, refused), _ =>
        {
            OpenPurchase.NotePaid(product.id.ToString(CultureInfo.InvariantCulture));
            OpenPurchase.ForgetTried();
            Go(IAP_SYNC_INIT);
        }, PurchaseRefused);
    }

    void ShowDialogOverPurchaseIapAmount()
    {
        Go(ERROR_DIALOG);
        Tell(text_mast_Proxy.Get_string("SHOP_PURCHASE_GOLD_BUY_TITLE"), text_mast_Proxy.Get_string("SHOP_BUY_GOLD_OVER_AMOUNT_MESSAGE"), Return);
    }

    void PurchaseRefused(GlimmetError error)
    {
        // With any other code money may have been taken.
        if (error.ErrorCode is StillOpen or OverLimit or Cancelled)
            OpenPurchase.ForgetTried();
        switch (error.ErrorCode)
        {
            case StillOpen:
                recovery.NoteAborted();
                Go(SHOW_RECOVER_IAP_INIT);
                break;
            case OverLimit:
                var detail = JSONUtil.ParseObject(error.ErrorDetailJSON) ?? [];
                (m_IapAge, m_IapMonthlyLimitAmount) = (DictionaryUtil.GetInt(detail, "age"), DictionaryUtil.GetInt(detail, "payment_limit_yen"));
                Go(IAP_PURCHASE_MONTHLY_ERROR_INIT);
                break;
            case Cancelled: mode.HandleError(error.ErrorCode, _ => Return()); break;
            default: mode.HandleError(error.ErrorCode == StoreError ? "STORE_SERVER_ERROR_PURCHASE_ANDROID" : error.ErrorCode, _ => LookAgain()); break;
        }
    }

    /// <summary>Nobody shall pay a second time for what is on its way.</summary>
    void LookAgain()
    {
        arePaymentsKnown = false;
        Go(CHECK_RECOVER_IAP_INIT);
    }

    void TakeCredit()
    {
        SA.m_HeaderCtrl.UpdateParameter();
        if (SVO.purchase_sync_response.Coins > 0)
            Go(IAP_PURCHASE_RESULT_INIT);
        else
            End();
    }

    void ShowCoins()
    {
        MakeRoom();
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_ShopPurchaseGold, 1f, 1f);
        result.SetActive(true);
        isSeen = false;
        result.OpenRqWithIap(CloseResult);
        Credited();
        Go(IAP_PURCHASE_RESULT_LOOP);
    }

    void ShowItem()
    {
        if (SVO.purchase_sync_response.iapGetItem is not { } got || item_mast_Proxy.GetItemMasterFromID(got.item_id) is not { } item)
        {
            End();
            return;
        }
        isSeen = false;
        result.OpenRqWithIapItemGet(item.item_id, item.name, item.item_type, item.icon_type,
            (RarityType)item.rarity, got.cnt_after - got.cnt_before, CloseResult);
        Go(IAP_ITEM_SEND_RESULT_LOOP);
    }

    void CloseResult()
    {
        isSeen = true;
        result.CloseRq();
    }

    void End()
    {
        result.SetActive(false);
        var products = SVO.shop_iap_list;
        if (int.TryParse(m_SyncIapID, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) && products.GetVoById(id) is { buy_limit: > 0 } bought)
        {
            bought.bought_quantity = SVO.purchase_sync_response.purchase_count;
            if (!bought.IsForSale)
                products.IapList!.Remove(bought);
            Counted(bought);
        }
        m_SyncIapID = "";
        Return();
    }

    void AskBirthday()
    {
        MakeRoom();
        birthday.SetActive(true);
        isSeen = false;
        birthday.OpenRqWithRegister(isWrong =>
        {
            CloseBirthday(isHeard: false);
            if (isWrong)
                return;
            birthday.SetPlaySe(OpensAloud);
            Go(REGISTER_BIRTHDAY_CONFIRM_INIT);
        }, () => Go(REGISTER_BIRTHDAY_INIT), LeaveBirthday);
        Go(REGISTER_BIRTHDAY_LOOP);
    }

    void ConfirmBirthday()
    {
        isSeen = false;
        birthday.OpenRqWithConfirm(isWrong =>
        {
            CloseBirthday(isHeard: false);
            if (!isWrong)
                Go(REGISTER_BIRTHDAY_API_INIT);
        }, LeaveBirthday);
        Go(REGISTER_BIRTHDAY_CONFIRM_LOOP);
    }

    void LeaveBirthday()
    {
        isSeen = true;
        CloseBirthday(isHeard: true);
    }

    void CloseBirthday(bool isHeard)
    {
        birthday.SetPlaySe(isHeard);
        birthday.CloseRq();
    }

    void RegisterBirthday() =>
        mode.Ask(modes[REGISTER_BIRTHDAY_API_LOOP],
            (answered, refused) => GlimmetAPIProxy.SetBirthday(birthday.GetInputtedYear(), birthday.GetInputtedMonth(), answered, refused), _ =>
            {
                birthday.SetActive(false);
                SVO.shop_iap_list.IsRegisterBirthDay = true;
                ShowDialogWithRegisterBirthdayFinish();
            }, error => Refused(error.ErrorCode, () => Go(REGISTER_BIRTHDAY_CONFIRM_INIT)));

    void ShowDialogWithRegisterBirthdayFinish()
    {
        Tell(text_mast_Proxy.Get_string("SHOP_FINISH_REGISTER_BIRTHDAY_TITLE"),
            text_mast_Proxy.Get_string("SHOP_FINISH_REGISTER_BIRTHDAY_MESSAGE"), () => Go(IAP_PURCHASE_INIT));
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(OpensAloud);
    }

    void OpenPage(StoreStep waiting, string key) =>
        mode.Ask(modes[waiting], (answered, refused) => GlimmetAPIProxy.GetCommonTemplateURL_Call(key, answered, refused), answer =>
        {
            SA.m_WebViewCtrl.SetUrl(DictionaryUtil.GetString(answer, "url_with_token"));
            SA.m_WebViewCtrl.OpenReqWithCloseCallback(Return);
        }, error => Refused(error.ErrorCode, Return));

    /// <summary>Inside, the question was the store's own: the player hears nothing of it.</summary>
    void FailedToEnter(GlimmetError error, StoreStep again)
    {
        if (isEntered)
        {
            Return();
            return;
        }
        var isWorthTrying = error.ErrorCode == NoNetwork && !isRepeated;
        isRepeated = isWorthTrying;
        Refused(error.ErrorCode, isWorthTrying ? () => Go(again) : Leave);
    }

    /// <summary>A store that fails leads to the title. Only "try again" repeats a call.</summary>
    void Refused(string code, Action then, Action? again = null) => mode.HandleError(code, type =>
    {
        if (type == ERROR_TYPE.GLIMMET_API && code.Contains(StoreError, StringComparison.Ordinal))
            Go(ERROR_FINISH);
        else if (type == ERROR_TYPE.COMMON && again is not null)
            again();
        else
            then();
    });
}
