/*
 * Runs the shop scene as a state machine: Update looks at the present mode each frame, and a step
 * moves on by changing it. The way leads from the goods, for the shop also the gold shop and
 * product lists, through scenery and banners to the opening and then to the player's input. Ranges
 * of modes belong to the helpers made in Awake: shelf, purchase and counter have theirs, and store
 * gets what no case claims. IsExchange is read anew from SVO at each branch, so the flag has to
 * keep its value while the scene lives.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// The shop and the exchange counter: one place with two faces, chosen by whoever opens it. The shelf sells for the game's coins, and gold coins for money;
/// the counter is <see cref="ShopCounter"/>.
/// </summary>
public sealed partial class SQ_ShopCtrl : Component
{
    public const float EMOTE_IPHONEX_POSX_OFFSET = -80f;

    [Wired] Node m_BGLayer = null!, m_HeaderLayer = null!;
    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;
    [Wired] CharacterViewMessageCtrl m_CharacterViewMessageCtrl = null!;
    [Wired] ShopBackGroundCtrl m_ShopBackGroundCtrl = null!;
    [Wired] ShopFrontBackGroundCtrl m_ShopFrontBackGroundCtrl = null!;
    [Wired] ShopBannerCtrl m_ShopBannerCtrl = null!;
    [Wired] ShopItemListCtrl m_ShopItemListCtrl = null!;
    [Wired] Shop_ExchangeTopButtons m_ExchangeTopButtonsCtrl = null!;
    [Wired] ShopItemPurchaseResultDialogCtrl m_ShopItemPurchaseResultDialogCtrl = null!;
    [Wired] ShopRegisterBirthDayDialogCtrl m_ShopRegisterBirthDayDialogCtrl = null!;
    [Wired] CommonItemPurchaseDialogCtrl m_CommonItemPurchaseDialogCtrl = null!;
    [Wired] ItemBoxDialog m_ExchangeMaterialDialog = null!;
    [Wired] Node m_ShopListBg = null!, m_ExchangeListBg = null!;
    [Wired] ExchangeCounterCtrl m_ExchangeCounterCtrl = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock clickLock = new();
    PageFrame<MODE> page = null!;
    ShopKeeper keeper = null!;
    ShopShelf shelf = null!;
    ShopStore store = null!;
    ShopPurchase purchase = null!;
    ShopCounter counter = null!;
    /// <summary>
    /// The call being waited for; a step that asks the server puts its own proxy here for Await to
    /// watch.
    /// </summary>
    BaseProxy m_BaseProxy = new();
    /// <summary>
    /// Set in OpenScreen. It starts the keeper's doings in Update and tells HandleError whether
    /// there is a screen to return to.
    /// </summary>
    bool isOpened;

    /// <summary>
    /// HandleError belongs to the instance, which a field initializer cannot refer to, so the modes
    /// are made here.
    /// </summary>
    public SQ_ShopCtrl() => m_Mode = new(MODE.ERROR_DIALOG, HandleError);

    static bool IsExchange => SVO.m_TransformShopToExchange;

    protected override void Awake()
    {
        m_ShopListBg.Active = !IsExchange;
        m_ExchangeListBg.Active = IsExchange;
        if (SVO.IsIphoneX())
            m_BGLayer.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        // The order counts: shelf is given page and keeper, and both store and purchase are given
        // shelf.
        page = new(m_Mode, clickLock, CallbackHeaderBackButton);
        keeper = new(m_EmoteRenderImageCtrl, m_EmoteVoiceSynchronicity, m_CharacterViewMessageCtrl);
        shelf = new(m_Mode, page, clickLock, this, m_ShopItemListCtrl, m_ExchangeTopButtonsCtrl, keeper);
        store = new(m_Mode, shelf, m_ShopItemPurchaseResultDialogCtrl, m_ShopRegisterBirthDayDialogCtrl);
        purchase = new(m_Mode, shelf, keeper, new(m_CommonItemPurchaseDialogCtrl, m_ShopItemPurchaseResultDialogCtrl, m_ExchangeMaterialDialog));
        counter = new(m_Mode, page, clickLock, this, m_ExchangeCounterCtrl, keeper);
    }

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("SHOP_START");
    }

    protected override void OnDestroy()
    {
        page.End();
        // The list lives in SVO and would outlast the scene, so it is emptied here.
        SVO.m_ExchangeRewardList.Clear();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    protected override void Update()
    {
        keeper.Shake();
        // A mode whose when clause does not hold yet is tried against the cases below and ends in
        // store.Step unless a range claims it. So store is also stepped with modes that are merely
        // waiting.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.ITEM_LIST_API_INIT: m_Mode.Call(MODE.ITEM_LIST_API_LOOP, AskGoods); break;
            // AskGoods starts two calls but Await watches only the shop's, so this guard first
            // waits until the item box call has a status. The counter then skips the lists of gold
            // coins and products.
            case MODE.ITEM_LIST_API_LOOP when ItemBoxProxy.m_List.GetStatusCode() != BaseProxy.STATUS_NONE:
                m_Mode.Await(m_BaseProxy, IsExchange ? MODE.PREFAB_LOAD_INIT : MODE.GOLD_SHOP_LIST_API_INIT);
                break;
            case MODE.GOLD_SHOP_LIST_API_INIT: m_Mode.Call(MODE.GOLD_SHOP_LIST_API_LOOP, () => m_BaseProxy = GoldShopProxy.List()); break;
            case MODE.GOLD_SHOP_LIST_API_LOOP: m_Mode.Await(m_BaseProxy, MODE.IAP_LIST_API_INIT); break;
            case MODE.PREFAB_LOAD_INIT: BuildScreen(); break;
            // All three were set loading together in BuildScreen, and the screen goes on only when
            // the last of them is ready.
            case MODE.PREFAB_LOAD_LOOP when m_ShopBackGroundCtrl.IsFinishedLoad() && m_ShopFrontBackGroundCtrl.IsFinishedLoad() && keeper.IsLoaded:
                PlayMusic();
                break;
            case MODE.SHOP_BANNER_LOAD_INIT: LoadBanners(); break;
            case MODE.SHOP_BANNER_LOAD_LOOP when m_ShopBannerCtrl.m_IsLoadCompleted: m_Mode.Change(MODE.SHOP_BANNER_LOAD_ERROR_DIALOG_INIT); break;
            case MODE.SHOP_BANNER_LOAD_ERROR_DIALOG_INIT: TellOfMissingBanner(); break;
            case MODE.OPEN_INIT: OpenScreen(); break;
            case MODE.OPEN_LOOP when page.IsOpen: m_Mode.Change(MODE.TOP_OPEN_INIT); break;

            case MODE.TOP_OPEN_INIT: m_Mode.Change(IsExchange ? MODE.ITEMBOXLIST_API_INIT : MODE.TOP_INIT); break;
            // What store has to recover is shown before the player can choose anything new.
            case MODE.TOP_INIT: m_Mode.Change(store.m_IsExistRecover ? MODE.SHOW_RECOVER_IAP_INIT : MODE.INPUT_WAIT_INIT); break;
            // These are two closed ranges, as "and" binds tighter than "or". They rest on the
            // order in which MODE declares its members: a mode put in between goes to shelf.
            case >= MODE.INPUT_WAIT_INIT and <= MODE.ITEM_LIST_CLOSE_LOOP or >= MODE.COSTUME_LIST_OPEN_INIT and <= MODE.IAP_LIST_CLOSE_LOOP:
                shelf.Step();
                break;
            case >= MODE.ITEM_PURCHASE_DIALOG_INIT and <= MODE.ITEM_CANNOT_PURCHASE_LOOP: purchase.Step(); break;
            // The second range has no upper end, so modes declared from TUTORIAL_LOAD_INIT on go
            // to counter; those named in the cases below have to be declared before it.
            case >= MODE.ITEMBOXLIST_API_INIT and <= MODE.EXCHANGE_DIALOG_CLOSE_LOOP or >= MODE.TUTORIAL_LOAD_INIT: counter.Step(); break;
            // Adding 1 needs each LOOP to be declared right after its INIT, as RETURN_QUEST_LOOP
            // after RETURN_QUEST_INIT.
            case MODE.RETURN_MY_PAGE_INIT or MODE.RETURN_QUEST_INIT or MODE.RETURN_REQUEST_INIT or MODE.RETURN_ACCESSORY_INIT:
                page.Cover(m_Mode.Now + 1);
                break;
            case MODE.RETURN_MY_PAGE_LOOP when page.IsCovered: page.GoTo(SQ.MY_PAGE, MODE.RETURN_MY_PAGE); break;
            case MODE.RETURN_QUEST_LOOP when page.IsCovered: page.GoTo(SQ.QUEST_PAGE, MODE.CLOSE); break;
            case MODE.RETURN_REQUEST_LOOP when page.IsCovered: page.GoTo(SQ.REQUEST, MODE.CLOSE); break;
            case MODE.RETURN_ACCESSORY_LOOP when page.IsCovered: page.GoTo(SQ.ACCESSORY, MODE.CLOSE); break;
            default: store.Step(); break;
        }
        if (isOpened)
            keeper.GoOn(isQuiet: SA.m_CommonMenuCtrl.IsOpen() || m_ExchangeMaterialDialog.IsOpen() || counter.IsOccupied);
    }

    /// <summary>Only "try again" repeats a call. Without its goods the shop has nothing to show.</summary>
    void HandleError(string code) => m_Mode.HandleError(code, m_Mode.Recover, () =>
    {
        // Once open, the helper that owns the present face takes the player back; before that only
        // my page is left to go to.
        if (isOpened && IsExchange)
            counter.Return();
        else if (isOpened)
            shelf.Return();
        else
            page.GoTo(SQ.MY_PAGE, MODE.RETURN_MY_PAGE);
    });

    void Begin()
    {
        page.Enter();
        keeper.InitVoice();
        m_Mode.Change(MODE.ITEM_LIST_API_INIT);
    }

    /// <summary>The question how many to buy tells how many the player has.</summary>
    void AskGoods()
    {
        // This call is followed through ItemBoxProxy.m_List, which leaves m_BaseProxy free for the
        // shop's.
        ItemBoxProxy.List();
        m_BaseProxy = ShopProxy.List();
    }

    void BuildScreen()
    {
        m_ShopBackGroundCtrl.Init();
        m_ShopFrontBackGroundCtrl.Init();
        keeper.Load(id => keeper.OnCharacterClickCallback(id));
        m_ShopItemListCtrl.Init(isForMoney => Choose(isForMoney ? store.Choose : purchase.Choose),
            () => Choose(store.ShowCommercialLaw), () => Choose(store.ShowSettlementLaw));
        m_ShopItemListCtrl.SetActive(false);
        m_ShopRegisterBirthDayDialogCtrl.Init();
        m_ShopRegisterBirthDayDialogCtrl.SetActive(false);
        page.ShowHeader(m_HeaderLayer, IsExchange ? "EXCHANGER_TITLE" : "SHOP_TOP_HEADER_TITLE", sellsCoins: IsExchange);
        m_Mode.Change(MODE.PREFAB_LOAD_LOOP);

        // Tells the list whether the tap was taken: while clickLock is held it returns false and
        // runs nothing. The lock is not given back here.
        bool Choose(Action then)
        {
            if (!clickLock.Take())
                return false;
            then();
            return true;
        }
    }

    void PlayMusic()
    {
        // Music that is already playing under this name goes on instead of starting over.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(OutGameConst.bgm_Shop))
            SA.m_SoundManagerCtrl.PlayBGM(OutGameConst.bgm_Shop, 1f);
        // The node's state decides the next mode as well, so the counter, or a shop without
        // banners, opens directly.
        m_ShopBannerCtrl.Node.Active = !IsExchange && SVO.m_ShopBannerList.Count > 0;
        m_Mode.Change(m_ShopBannerCtrl.Node.Active ? MODE.SHOP_BANNER_LOAD_INIT : MODE.OPEN_INIT);
    }

    void LoadBanners()
    {
        m_ShopBannerCtrl.Initialize(SVO.m_ShopBannerList, () => CallbackTopButtons(VIEW.ITEM), () => CallbackTopButtons(VIEW.IAP));
        m_Mode.Change(MODE.SHOP_BANNER_LOAD_LOOP);
    }

    /// <summary>One after another; the shop opens without them.</summary>
    void TellOfMissingBanner()
    {
        if (m_ShopBannerCtrl.GetErrorUrlList().Count == 0)
        {
            m_Mode.Change(MODE.OPEN_INIT);
            return;
        }
        // The mode changes before the dialog is shown, so the next Update does not open a second
        // one. Closing it leads back to INIT and so into this method again, until the list of
        // failed addresses is empty.
        m_Mode.Change(MODE.SHOP_BANNER_LOAD_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.TellNextMissing(m_ShopBannerCtrl.GetErrorUrlList(), () => m_Mode.Change(MODE.SHOP_BANNER_LOAD_ERROR_DIALOG_INIT));
    }

    void OpenScreen()
    {
        keeper.Show();
        page.Open();
        isOpened = true;
        m_Mode.Change(MODE.OPEN_LOOP);
    }

    void CallbackTopButtons(VIEW view) => page.Take(COMMON_SE_OK, () => shelf.ChangeView(view));

    /// <summary>
    /// Only the jump state that belongs to the present face leads back to the quest page; with any
    /// other the way goes to my page.
    /// </summary>
    void CallbackHeaderBackButton() => page.Take(COMMON_SE_CANCEL,
        SVO.QuestJumpState == (IsExchange ? SQ_QuestPageCtrl.JUMP_STATE_FROM_EXCHANGE : SQ_QuestPageCtrl.JUMP_STATE_FROM_SHOP)
            ? MODE.RETURN_QUEST_INIT : MODE.RETURN_MY_PAGE_INIT);
}
