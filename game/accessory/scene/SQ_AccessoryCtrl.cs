/*
 * Drives the workshop as one machine of modes. Awake builds the helpers around the same m_Mode,
 * m_ClickLock and road, and Update runs, once a frame, the step that belongs to the present mode.
 * As a rule an INIT mode starts something and changes to a LOOP mode, which waits until it is
 * done; server calls go through Call and Await in the same way. Wherever the player may act again,
 * the way leads to CLICK_INIT, which opens the click lock. Leaving goes through CLOSE_INIT and
 * CLOSE_LOOP to Leave, which saves and loads the next scene.
 */
using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The workshop: skills and equipment are looked at, made better out of others, sold and exchanged.</summary>
public sealed partial class SQ_AccessoryCtrl : Component
{
    const string BGM_NAME = "bgm005001";
    /// <summary>
    /// The one answer of the server that HandleError tells in its own words, without the offer to
    /// try again.
    /// </summary>
    const string AlreadyMaxLevel = "errors.powerupaccessory.alreadymaxlevel";
    static readonly Vector3 IPHONEX_FULLSCREEN_RESULT_MOVIE_BG_SCALE = new(1.5f, 1.5f, 1f);

    [Wired] AccessoryPageLayerCtrl m_AccessoryPageLayerCtrl = null!;
    [Wired] Node m_BgLayer = null!, m_DialogLayer = null!;
    [Wired] CommonBGCtrl m_CommonBGCtrl = null!;
    [Wired] AccessorySortDialogCtrl m_AccessorySortDialogCtrl = null!;
    [Wired] AccessoryMovieCtrl m_AccessoryMovieCtrl = null!;
    [Wired] AccessoryConsumeMaterialDialogCtrl m_AccessoryConsumeMaterialDialogCtrl = null!;
    [Wired] AccessoryResultCtrl m_AccessoryResultCtrl = null!;
    [Wired] AccessorySellDialogCtrl m_AccessorySellDialogCtrl = null!;
    [Wired] AccessoryResultSellCtrl m_AccessoryResultSellCtrl = null!;
    [Wired] AccessoryTopMenuCtrl m_AccessoryTopMenuCtrl = null!;
    [Wired] AccessoryTopMenuSubCtrl m_AccessoryTopMenuSubCtrl = null!;
    [Wired] CharacterViewMessageCtrl m_CharacterViewMessageCtrl = null!;
    [Wired] AccessoryListCtrl m_AccessoryListCtrl = null!;
    [Wired] AccessoryPowerUpCtrl m_AccessoryPowerUpCtrl = null!;
    [Wired] AccessoryUnderInfoCtrl m_AccessoryPowerUpUnderCtrl = null!, m_AccessoryLimitOverUnderCtrl = null!, m_AccessorySellUnderCtrl = null!;
    [Wired] AccessoryLimitOverCtrl m_AccessoryLimitOverCtrl = null!;
    [Wired] AccessoryAutoSelectDialog m_AccessoryAutoSelectDialog = null!;
    [Wired] AccessoryDropExchangeListCtrl m_AccessoryDropExchangeListCtrl = null!;
    [Wired] Shop_ExchangeDialogCtrl m_ShopExchangeDialogCtrl = null!;
    [Wired] EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;
    [Wired] AccessoryBackGroundCtrl m_AccBackGroundCtrl = null!;
    [Wired] ButtonCtrl m_HelpButtonCtrl = null!;
    [Wired] Node m_AccessoryResultMovieBlackTransform = null!, m_AccessoryResultMovieBGTransform = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    /// <summary>
    /// Where the player is and where the next closing leads: list mode, type, chosen accessory,
    /// meaning of "back". The helpers hold this same object, so a change made by one is seen by the
    /// others at once.
    /// </summary>
    readonly AccessoryRoad road = new();
    /// <summary>
    /// This and the following helpers are null until Awake has built them out of the wired
    /// components.
    /// </summary>
    AccessoryWindows windows = null!;
    AccessoryChoice choice = null!;
    AccessoryNavigator navigator = null!;
    AccessoryLessons lessons = null!;
    AccessoryLists lists = null!;
    AccessoryTopMenu topMenu = null!;
    AccessoryDialogs dialogs = null!;
    AccessoryRuns runs = null!;
    AccessorySales sales = null!;
    AccessoryExchange exchange = null!;
    /// <summary>The scene to be loaded when this one has closed.</summary>
    MODE m_AfterCloseMode = MODE.MY_PAGE_LOOP;

    /// <summary>
    /// Made in the constructor because a field initializer in C# can't refer to HandleError, a
    /// method of the instance.
    /// </summary>
    public SQ_AccessoryCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    /// <summary>
    /// The order matters: each helper is given the ones it needs as they are at that moment. Were
    /// lists built before choice, for example, it would be handed null and would not notice the
    /// later assignment.
    /// </summary>
    protected override void Awake()
    {
        windows = new(road, m_AccessoryListCtrl, m_AccessoryPowerUpCtrl, m_AccessoryLimitOverCtrl,
            m_AccessoryPowerUpUnderCtrl, m_AccessoryLimitOverUnderCtrl, m_AccessorySellUnderCtrl);
        choice = new(road, windows);
        navigator = new(m_EmoteRenderImageCtrl, m_EmoteVoiceSynchronicity, m_CharacterViewMessageCtrl);
        lessons = new(m_Mode, navigator, m_AccessoryPageLayerCtrl.m_DialogRectTransform);
        lists = new(m_Mode, road, windows, choice, navigator, m_CommonBGCtrl, OnReturnButtonClickCallback);
        topMenu = new(m_Mode, m_ClickLock, road, m_AccessoryTopMenuCtrl, m_AccessoryTopMenuSubCtrl,
            m_AccBackGroundCtrl, m_HelpButtonCtrl, navigator, lists, lessons);
        dialogs = new(m_Mode, m_ClickLock, road, choice, m_AccessoryListCtrl, m_AccessorySortDialogCtrl, m_AccessoryAutoSelectDialog);
        runs = new(m_Mode, m_ClickLock, road, choice, lists, navigator, m_AccessoryConsumeMaterialDialogCtrl,
            m_AccessoryMovieCtrl, m_AccessoryResultCtrl, m_AccessoryPageLayerCtrl.Node);
        sales = new(m_Mode, m_ClickLock, road, choice, navigator, m_AccessorySellDialogCtrl, m_AccessoryResultSellCtrl);
        exchange = new(m_Mode, m_ClickLock, road, topMenu, navigator, m_AccBackGroundCtrl, m_AccessoryDropExchangeListCtrl, m_ShopExchangeDialogCtrl);
    }

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("ACCESSORY_START");
    }

    protected override void OnDestroy()
    {
        // Comes first, so that the modes are at rest before the things they work with are let go.
        m_Mode.Stop();
        // Leave saves the sorting too; saving here as well keeps it when the scene goes without
        // passing through Leave, as on the return to the title.
        SaveSorting();
        // Dropped without saving: the saving belongs to Leave, which has to come before this.
        SVO.m_KnownAccessoryUniqueIDs = null;
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        OutGameUtility.ReleaseGachaFieldImage();
    }

    /// <summary>
    /// One case at most runs in a frame, and a mode set by it is taken up in a later one. A case
    /// whose "when" is false does nothing, so the mode simply waits. Modes without a case, such as
    /// ERROR_DIALOG_LOOP, rest until a callback changes them; a new mode needs its case here or the
    /// scene stands still in it.
    /// </summary>
    protected override void Update()
    {
        // Outside the switch, so it goes on in every mode, also while a list or a dialog is
        // loading.
        navigator.Shake();
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            // The four lists are asked for one after another: characters, accessories, item box,
            // exchange. Each answer opens the way to the next call.
            case MODE.CHARA_LIST_API_INIT: m_Mode.Call(MODE.CHARA_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.CHARA_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, MODE.ACCESSORY_LIST_API_INIT); break;
            case MODE.ACCESSORY_LIST_API_INIT: m_Mode.Call(MODE.ACCESSORY_LIST_API_LOOP, static () => AccessoryProxy.List()); break;
            case MODE.ACCESSORY_LIST_API_LOOP: m_Mode.Await(AccessoryProxy.m_List, TakeAccessories); break;
            // Also entered after an exchange, to fetch the item box and the goods anew. TakeGoods
            // then tells the two ways apart.
            case MODE.ITEMBOXLIST_API_INIT: m_Mode.Call(MODE.ITEMBOXLIST_API_LOOP, static () => ItemBoxProxy.List()); break;
            case MODE.ITEMBOXLIST_API_LOOP: m_Mode.Await(ItemBoxProxy.m_List, MODE.EXCHANGE_LIST_API_INIT); break;
            case MODE.EXCHANGE_LIST_API_INIT: m_Mode.Call(MODE.EXCHANGE_LIST_API_LOOP, ExchangerProxy.List); break;
            case MODE.EXCHANGE_LIST_API_LOOP: m_Mode.Await(ExchangerProxy.m_ExchangerList, TakeGoods); break;
            case MODE.LOAD_INIT: Load(); break;
            // The music waits until the sounds asked for in Load have arrived.
            case MODE.LOAD_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: PlayMusic(); m_Mode.Change(MODE.COM_UI_INIT); break;
            case MODE.COM_UI_INIT: Build(); break;
            case MODE.COM_UI_LOOP: m_Mode.Change(MODE.TOP_MENU_LOAD_INIT); break;

            case MODE.TOP_MENU_LOAD_INIT: topMenu.Load(); break;
            case MODE.TOP_MENU_LOAD_LOOP when m_AccBackGroundCtrl.IsFinishedLoad(): topMenu.ShowBackground(); break;
            case MODE.TOP_MENU_EMOTE_LOAD_INIT: navigator.Load(OnCharacterClickCallback); m_Mode.Change(MODE.TOP_MENU_EMOTE_LOAD_LOOP); break;
            case MODE.TOP_MENU_EMOTE_LOAD_LOOP when navigator.IsLoaded: m_Mode.Change(MODE.TOP_MENU_OPEN_INIT); break;
            case MODE.TOP_MENU_OPEN_INIT: topMenu.Open(); break;
            case MODE.TOP_MENU_OPEN_LOOP when !IsFading: m_Mode.Change(MODE.TOP_MENU_HEADER_OPEN_INIT); break;
            case MODE.TOP_MENU_HEADER_OPEN_INIT: topMenu.OpenHeader(); break;
            case MODE.TOP_MENU_HEADER_OPEN_LOOP when SA.m_HeaderCtrl.IsOpen():
                // Coming from elsewhere than the top menu leads to the step for a changed tab,
                // which doesn't slide both menus in as OpenMenus does.
                m_Mode.Change(road.m_SceneMovemode == SCENE_MOVEMODE_TOP_MENU ? MODE.TOP_MENU_TYPE_OPEN_INIT : MODE.TOP_MENU_SUB_OPEN_INIT);
                break;
            case MODE.TOP_MENU_TYPE_OPEN_INIT: topMenu.OpenMenus(); break;
            // No "when" here: the menus must be moved in every frame, so AwaitMenus does the
            // sliding and the waiting itself. The same holds for the two closings below.
            case MODE.TOP_MENU_TYPE_OPEN_LOOP: topMenu.AwaitMenus(); break;
            case MODE.TOP_MENU_TYPE_CLOSE_INIT: topMenu.CloseTab(); break;
            case MODE.TOP_MENU_TYPE_CLOSE_LOOP: topMenu.AwaitTabClosing(); break;
            case MODE.TOP_MENU_SUB_OPEN_INIT: topMenu.ChangeTab(); break;
            case MODE.TOP_MENU_SUB_OPEN_LOOP when topMenu.IsTabChanged: topMenu.EndTabChange(); break;
            case MODE.TOP_MENU_CLOSE_INIT: topMenu.Close(); break;
            case MODE.TOP_MENU_CLOSE_LOOP: topMenu.AwaitClosing(); break;

            case MODE.LIST_LOAD_INIT: dialogs.LoadAutoSelect(); lists.Load(); break;
            case MODE.LIST_LOAD_LOOP when lists.IsReady: lists.GoOnFromLoading(); break;
            case MODE.LIST_OPEN_FADE_OUT_INIT: lists.Uncover(); break;
            case MODE.LIST_OPEN_FADE_OUT_LOOP when !IsFading && SA.m_HeaderCtrl.IsOpen(): lists.GoOnFromUncovering(); break;
            case MODE.LIST_OPEN_INIT: lists.Open(); break;
            case MODE.LIST_OPEN_LOOP when m_AccessoryListCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.LIST_CLOSE_INIT: lists.Close(); break;
            // The exchange list is hidden here too, because "back" from it uses the same closing
            // as "back" from an accessory list.
            case MODE.LIST_CLOSE_LOOP when !IsFading && m_AccessoryListCtrl.IsClose(): exchange.Hide(); lists.GoOnFromClosing(); break;
            case MODE.LIST_ONLY_OPEN_INIT: lists.OpenWithinScreen(); break;
            case MODE.LIST_ONLY_OPEN_LOOP when m_AccessoryListCtrl.IsOpen(): lists.EndMove(); break;
            // From a list of bases to the list of its materials: the old list closes,
            // GoToMaterials takes over, the window of the base opens, and then the new list opens
            // through LIST_ONLY_OPEN_INIT.
            case MODE.LIST_ONLY_CLOSE_INIT: lists.CloseForMaterials(); break;
            case MODE.LIST_ONLY_CLOSE_LOOP when m_AccessoryListCtrl.IsClose(): lists.GoToMaterials(); break;
            case MODE.POWER_UP_WINDOW_OPEN_INIT: lists.OpenBase(MODE.POWER_UP_WINDOW_OPEN_LOOP); break;
            case MODE.LIMIT_OVER_WINDOW_OPEN_INIT: lists.OpenBase(MODE.LIMIT_OVER_WINDOW_OPEN_LOOP); break;
            // The "when" counts for both modes. windows.Base picks the window by the road's list
            // mode, so that must already be the one for materials: with
            // LIST_MODE_MATERIAL_LIMIT_OVER it waits for the limit window, with any other for the
            // power-up window.
            case MODE.POWER_UP_WINDOW_OPEN_LOOP or MODE.LIMIT_OVER_WINDOW_OPEN_LOOP when windows.Base.IsOpen(): m_Mode.Change(MODE.LIST_ONLY_OPEN_INIT); break;
            case MODE.POWER_UP_MATERIAL_CLOSE_INIT: lists.CloseMaterials(MODE.POWER_UP_MATERIAL_CLOSE_LOOP); break;
            case MODE.LIMIT_OVER_MATERIAL_CLOSE_INIT: lists.CloseMaterials(MODE.LIMIT_OVER_MATERIAL_CLOSE_LOOP); break;
            // The way back from the materials. The two modes share the closing and differ in the
            // list of bases they return to.
            case MODE.POWER_UP_MATERIAL_CLOSE_LOOP when lists.IsMaterialsClosed: lists.GoToBases(LIST_MODE_POWER_UP); break;
            case MODE.LIMIT_OVER_MATERIAL_CLOSE_LOOP when lists.IsMaterialsClosed: lists.GoToBases(LIST_MODE_LIMIT_OVER); break;

            case MODE.DETAIL_LOAD_INIT: dialogs.LoadDetail(); break;
            case MODE.DETAIL_LOAD_LOOP when dialogs.IsDetailLoaded: m_Mode.Change(MODE.DETAIL_OPEN_INIT); break;
            case MODE.DETAIL_OPEN_INIT: dialogs.OpenDetail(); break;
            case MODE.DETAIL_OPEN_LOOP when dialogs.IsDetailOpen: m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.DETAIL_CLOSE_INIT: dialogs.CloseDetail(); break;
            // Where the way goes after the detail isn't fixed here; the road holds the mode that
            // was left for it.
            case MODE.DETAIL_CLOSE_LOOP when dialogs.IsDetailClose: m_Mode.Change(road.TakeDetailCloseAfterMode()); break;
            case MODE.RESONANCE_BUFF_LOAD_INIT: dialogs.LoadResonances(); break;
            case MODE.RESONANCE_BUFF_LOAD_LOOP when dialogs.IsResonanceLoaded: m_Mode.Change(MODE.RESONANCE_BUFF_OPEN_INIT); break;
            case MODE.RESONANCE_BUFF_OPEN_INIT: dialogs.ShowResonances(); break;
            case MODE.RESONANCE_BUFF_OPEN_LOOP when dialogs.IsResonanceOpen: dialogs.EndOpeningResonances(); break;
            case MODE.RESONANCE_BUFF_CLOSE_INIT: dialogs.CloseResonances(); break;
            case MODE.RESONANCE_BUFF_CLOSE_LOOP when dialogs.IsResonanceClose: dialogs.ReturnFromResonances(); break;
            case MODE.SORT_DIALOG_OPEN_INIT: dialogs.OpenSort(); break;
            case MODE.SORT_DIALOG_OPEN_LOOP when m_AccessorySortDialogCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.SORT_DIALOG_CLOSE_INIT: dialogs.BeginClosingSort(); break;
            case MODE.SORT_DIALOG_CLOSE_LOOP when m_AccessorySortDialogCtrl.IsClose(): dialogs.EndSort(); break;
            case MODE.AUTO_SELECT_DIALOG_OPEN_INIT: dialogs.OpenAutoSelect(); break;
            case MODE.AUTO_SELECT_DIALOG_OPEN_LOOP when m_AccessoryAutoSelectDialog.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.AUTO_SELECT_DIALOG_CLOSE_INIT: dialogs.BeginClosingAutoSelect(); break;
            case MODE.AUTO_SELECT_DIALOG_CLOSE_LOOP when m_AccessoryAutoSelectDialog.IsClose(): dialogs.EndAutoSelect(); break;
            case MODE.ACCESSORY_PROTECT_API_INIT: dialogs.Protect(); break;
            // The answer is shown by the dialogs helper, which also has to choose the next mode,
            // since Await is given a method here and not a mode.
            case MODE.ACCESSORY_PROTECT_API_LOOP: m_Mode.Await(AccessoryProxy.m_Protect, dialogs.ShowProtection); break;

            // The check has to be answered before gains can be counted: PowerUpPreview.Of reads
            // the bonus rate and the table of levels from the accessory's check.
            case MODE.ACCESSORY_POWER_UP_CHECK_API_INIT: runs.CheckPowerUp(); break;
            case MODE.ACCESSORY_POWER_UP_CHECK_API_LOOP: m_Mode.Await(AccessoryProxy.m_PowerUpCheck, runs.GoOnFromCheck); break;
            case MODE.ACCESSORY_LIMIT_OVER_CHECK_API_INIT: runs.CheckLimitOver(); break;
            case MODE.ACCESSORY_LIMIT_OVER_CHECK_API_LOOP: m_Mode.Await(AccessoryProxy.m_LimitOverCheck, runs.GoOnFromCheck); break;
            // The limit has one warning before its call to the server. WarnOfWork is given three
            // modes: the one that waits for the dialog, the one that closes it, and the one that
            // comes after the warning.
            case MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_OPEN_INIT:
                runs.WarnOfWork(MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_OPEN_LOOP,
                    MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_CLOSE_INIT, MODE.ACCESSORY_LIMIT_OVER_API_INIT);
                break;
            // The power-up has two warnings in a row: first this one, then the one about rarity,
            // and then the call to the server. So the mode after this one is the rarity warning
            // and not the call.
            case MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_OPEN_INIT:
                runs.WarnOfWork(MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_OPEN_LOOP,
                    MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_CLOSE_INIT, MODE.CONFIRM_CONSUME_MATERIAL_RARITY_OPEN_INIT);
                break;
            case MODE.CONFIRM_CONSUME_MATERIAL_RARITY_OPEN_INIT: runs.WarnOfRarity(); break;
            // All warnings use the same dialog, so they can share the wait for its opening.
            case MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_OPEN_LOOP or MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_OPEN_LOOP
                or MODE.CONFIRM_CONSUME_MATERIAL_RARITY_OPEN_LOOP when m_AccessoryConsumeMaterialDialogCtrl.IsOpen():
                m_Mode.Change(MODE.CLICK_INIT);
                break;
            case MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_CLOSE_INIT: runs.CloseWarning(MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_CLOSE_LOOP); break;
            case MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_CLOSE_INIT: runs.CloseWarning(MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_CLOSE_LOOP); break;
            case MODE.CONFIRM_CONSUME_MATERIAL_RARITY_CLOSE_INIT: runs.CloseWarning(MODE.CONFIRM_CONSUME_MATERIAL_RARITY_CLOSE_LOOP); break;
            // The closings can't be shared as the opening is, because each goes on to a different
            // mode: the limit call, the rarity warning, or the power-up call.
            case MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_CLOSE_LOOP when m_AccessoryConsumeMaterialDialogCtrl.IsClose():
                runs.GoOnFromWarning(MODE.ACCESSORY_LIMIT_OVER_API_INIT);
                break;
            case MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_CLOSE_LOOP when m_AccessoryConsumeMaterialDialogCtrl.IsClose():
                runs.GoOnFromWarning(MODE.CONFIRM_CONSUME_MATERIAL_RARITY_OPEN_INIT);
                break;
            case MODE.CONFIRM_CONSUME_MATERIAL_RARITY_CLOSE_LOOP when m_AccessoryConsumeMaterialDialogCtrl.IsClose():
                runs.GoOnFromWarning(MODE.ACCESSORY_POWER_UP_API_INIT);
                break;
            case MODE.ACCESSORY_POWER_UP_API_INIT: runs.PowerUp(); break;
            // Both runs, power-up and limit, hand their answers to the same TakeAnswer.
            case MODE.ACCESSORY_POWER_UP_API_LOOP: m_Mode.Await(AccessoryProxy.m_PowerUp, runs.TakeAnswer); break;
            case MODE.ACCESSORY_LIMIT_OVER_API_INIT: runs.LimitOver(); break;
            case MODE.ACCESSORY_LIMIT_OVER_API_LOOP: m_Mode.Await(AccessoryProxy.m_LimitOver, runs.TakeAnswer); break;

            case MODE.FADE_IN_INIT: SA.m_CommonCanvasCtrl.Fade2DIn(); m_Mode.Change(MODE.MOVIE_LOAD_INIT); break;
            // An INIT mode with a condition: it stays here for as many frames as the fade takes,
            // so that loading begins after the screen is covered.
            case MODE.MOVIE_LOAD_INIT when !IsFading: runs.LoadMovie(); break;
            case MODE.MOVIE_LOAD_LOOP when m_AccessoryMovieCtrl.IsLoadCompleteData(): m_Mode.Change(MODE.MOVIE_OPEN_INIT); break;
            case MODE.MOVIE_OPEN_INIT: runs.OpenMovie(); break;
            case MODE.MOVIE_OPEN_LOOP when m_AccessoryMovieCtrl.IsOpen(): m_Mode.Change(MODE.MOVIE_CLOSE_INIT); break;
            case MODE.MOVIE_CLOSE_INIT: runs.CloseMovie(); break;
            // The workshop's music is asked for again after the movie; if it is still playing,
            // PlayMusic leaves it alone.
            case MODE.MOVIE_CLOSE_LOOP when m_AccessoryMovieCtrl.IsClose(): PlayMusic(); m_Mode.Change(MODE.FADE_OUT_INIT); break;
            case MODE.FADE_OUT_INIT: runs.ReturnToMaterials(); break;
            // Needs both: the fade may be over before the list has been filled again, and the
            // result must not come up before either is done.
            case MODE.FADE_OUT_LOOP when !IsFading && lists.IsReady: m_Mode.Change(MODE.RESULT_LOAD_INIT); break;
            case MODE.RESULT_LOAD_INIT: runs.MakeResult(); break;
            case MODE.RESULT_LOAD_LOOP when m_AccessoryResultCtrl.IsLoadCompleted(): m_Mode.Change(MODE.RESULT_OPEN_INIT); break;
            case MODE.RESULT_OPEN_INIT: runs.OpenResult(); break;
            case MODE.RESULT_OPEN_LOOP when m_AccessoryResultCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.RESULT_CLOSE_INIT: runs.CloseResult(MODE.RESULT_CLOSE_LOOP); break;
            case MODE.RESULT_CLOSE_LOOP when m_AccessoryResultCtrl.IsClose(): runs.GoOnFromResult(); break;
            // The result can also be left towards the resonances. That way ends at the mode kept
            // on the road and not in GoOnFromResult.
            case MODE.RESULT_RESONANCE_CLOSE_INIT: runs.CloseResult(MODE.RESULT_RESONANCE_CLOSE_LOOP); break;
            case MODE.RESULT_RESONANCE_CLOSE_LOOP when m_AccessoryResultCtrl.IsClose(): m_Mode.Change(road.TakeDetailCloseAfterMode()); break;

            case MODE.SELL_DIALOG_OPEN_INIT: sales.Ask(); break;
            case MODE.SELL_DIALOG_OPEN_LOOP when m_AccessorySellDialogCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.SELL_DIALOG_CLOSE_INIT: sales.CloseQuestion(); break;
            case MODE.SELL_DIALOG_CLOSE_LOOP when m_AccessorySellDialogCtrl.IsClose(): sales.GoOnFromQuestion(); break;
            case MODE.ACCESSORY_SALE_API_INIT: sales.Sell(); break;
            case MODE.ACCESSORY_SALE_API_LOOP: m_Mode.Await(AccessoryProxy.m_Sale, sales.TakeAnswer); break;
            case MODE.RESULT_SELL_OPEN_INIT: sales.ShowResult(); break;
            case MODE.RESULT_SELL_OPEN_LOOP when m_AccessoryResultSellCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.RESULT_SELL_CLOSE_INIT: sales.CloseResult(); break;
            case MODE.RESULT_SELL_CLOSE_LOOP when m_AccessoryResultSellCtrl.IsClose(): m_Mode.Change(MODE.SELL_END_FADE_IN_INIT); break;
            // In spite of the mode names nothing fades here: after a sale the list closes, is
            // renewed while it is closed, and opens again, so the player doesn't see the entries
            // change.
            case MODE.SELL_END_FADE_IN_INIT: m_AccessoryListCtrl.CloseRq(); m_Mode.Change(MODE.SELL_END_FADE_IN_LOOP); break;
            case MODE.SELL_END_FADE_IN_LOOP when m_AccessoryListCtrl.IsClose(): m_Mode.Change(MODE.SELL_END_LOAD_INIT); break;
            case MODE.SELL_END_LOAD_INIT: lists.Renew(); m_Mode.Change(MODE.SELL_END_LOAD_LOOP); break;
            case MODE.SELL_END_LOAD_LOOP when lists.IsReady: m_Mode.Change(MODE.SELL_END_FADE_OUT_INIT); break;
            case MODE.SELL_END_FADE_OUT_INIT: m_AccessoryListCtrl.OpenRq(); m_Mode.Change(MODE.SELL_END_FADE_OUT_LOOP); break;
            case MODE.SELL_END_FADE_OUT_LOOP when m_AccessoryListCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;

            case MODE.DROP_EXCHANGE_LIST_OPEN_FADE_IN_INIT: exchange.LeaveTopMenu(); break;
            case MODE.DROP_EXCHANGE_LIST_OPEN_FADE_IN_LOOP: exchange.AwaitTopMenu(); break;
            case MODE.DROP_EXCHANGE_LIST_OPEN_FADE_OUT_INIT: exchange.Fill(); break;
            case MODE.DROP_EXCHANGE_LIST_OPEN_FADE_OUT_LOOP when !IsFading && SA.m_HeaderCtrl.IsOpen(): m_Mode.Change(MODE.DROP_EXCHANGE_LIST_OPEN_INIT); break;
            case MODE.DROP_EXCHANGE_LIST_OPEN_INIT: exchange.OpenList(); break;
            case MODE.DROP_EXCHANGE_LIST_OPEN_LOOP when m_AccessoryDropExchangeListCtrl.IsOpen(): exchange.EndOpening(); break;
            case MODE.DROP_EXCHANGE_LIST_CLOSE_INIT: exchange.CloseList(); break;
            // The list closes and reopens in place: it is refilled in between, and the mode given
            // here brings it back.
            case MODE.DROP_EXCHANGE_LIST_CLOSE_LOOP when m_AccessoryDropExchangeListCtrl.IsClose(): exchange.Refill(MODE.DROP_EXCHANGE_LIST_OPEN_INIT); break;
            case MODE.EXCHANGE_DIALOG_OPEN_INIT: exchange.OpenDialog(); break;
            case MODE.EXCHANGE_DIALOG_OPEN_LOOP when m_ShopExchangeDialogCtrl.IsOpen(): exchange.EndOpeningDialog(); break;
            case MODE.EXCHANGE_DIALOG_CLOSE_INIT: exchange.CloseDialog(); break;
            case MODE.EXCHANGE_DIALOG_CLOSE_LOOP when m_ShopExchangeDialogCtrl.IsClose(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.EXCHANGE_MATERIAL_DIALOG_OPEN_INIT: exchange.OpenMaterial(); break;
            case MODE.EXCHANGE_MATERIAL_DIALOG_OPEN_LOOP when exchange.IsMaterialOpen: m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.EXCHANGE_MATERIAL_DIALOG_CLOSE_INIT: exchange.CloseMaterial(); break;
            case MODE.EXCHANGE_MATERIAL_DIALOG_CLOSE_LOOP when exchange.IsMaterialClose: exchange.EndMaterial(); break;
            case MODE.EXCHANGE_MATERIAL_DROP_LOCATION_API_INIT: exchange.AskLocations(); break;
            case MODE.EXCHANGE_MATERIAL_DROP_LOCATION_API_LOOP:
                m_Mode.Await(DropProxy.m_DropLocation, MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_OPEN_INIT);
                break;
            case MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_OPEN_INIT: exchange.OpenLocations(); break;
            case MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_CLOSE_INIT: exchange.CloseLocations(); break;
            // The material dialog is still open below, so the way leads to its OPEN_LOOP, which
            // finds it open and goes on to CLICK_INIT.
            case MODE.EXCHANGE_MATERIAL_DROP_LOCATION_DIALOG_CLOSE_LOOP when exchange.IsLocationsClose:
                m_Mode.Change(MODE.EXCHANGE_MATERIAL_DIALOG_OPEN_LOOP);
                break;
            case MODE.EXCHANGE_API_INIT: exchange.Exchange(); break;
            // The third argument lets the exchange deal with its own errors; the other calls to
            // Await here don't give one.
            case MODE.EXCHANGE_API_LOOP: m_Mode.Await(ExchangerProxy.m_ExchangerExecute, exchange.TakeAnswer, exchange.HandleError); break;
            case MODE.EXCHANGE_LIST_CHECK_INIT: m_Mode.Change(MODE.EXCHANGE_RECEIVE_DIALOG_OPEN_INIT); break;
            case MODE.EXCHANGE_RECEIVE_DIALOG_OPEN_INIT: exchange.TellReward(); break;
            // What the player owns and what can still be exchanged have changed, so both lists are
            // fetched again before the page is renewed.
            case MODE.EXCHANGE_RECEIVE_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): m_Mode.Change(MODE.ITEMBOXLIST_API_INIT); break;
            case MODE.DROP_EXCHANGE_UPDATE_INIT: exchange.EndExchange(); break;

            // The gate through which every way comes back to the player. A way that ends without
            // passing here leaves the lock on and the buttons dead.
            case MODE.CLICK_INIT:
                m_ClickLock.IsOn = false;
                navigator.ResetLeaveAnimationParam();
                m_Mode.Change(MODE.CLICK_LOOP);
                break;
            // The navigator idles on only while the picture is active in the scene, and is told
            // whether the common menu is open.
            case MODE.CLICK_LOOP when m_EmoteRenderImageCtrl.Node.ActiveInScene: navigator.GoOn(SA.m_CommonMenuCtrl.IsOpen()); break;

            case MODE.TUTORIAL_LOAD_INIT: lessons.Load(); break;
            // The manager isn't there at once after Load, so this waits until it has appeared; the
            // steps after it may use it without asking.
            case MODE.TUTORIAL_LOAD_LOOP when SA.m_TutorialManager != null: lessons.Fill(MODE.TUTORIAL_INIT); break;
            case MODE.TUTORIAL_INIT when SA.m_TutorialManager.ScrollWindow.IsLoadCompleted(): lessons.Begin(); break;
            case MODE.TUTORIAL_LOOP when SA.m_TutorialManager.IsFinishedScrollTutorial(): m_Mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT); break;
            // The finished lesson is reported to the server before lessons.End goes on.
            case MODE.TUTORIAL_PROGRESS_API_INIT: m_Mode.Call(MODE.TUTORIAL_PROGRESS_API_LOOP, lessons.Progress); break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP: m_Mode.Await(MemberProxy.m_TutorialProgress, lessons.End); break;
            // The help button shows the same kind of pages as the lesson, but reports no progress
            // and ends in CLICK_INIT.
            case MODE.TUTORIAL_HELP_IMAGE_INIT: lessons.CreateTutorialManager(MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT); break;
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT when SA.m_TutorialManager != null: lessons.Fill(MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP); break;
            // A player may close the pages while they are still opening. Without the second
            // condition this would wait for an "open" that no longer comes.
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP when SA.m_TutorialManager.TutorialScrollIsOpen() || SA.m_TutorialManager.TutorialScrollIsCloseRq():
                m_Mode.Change(MODE.TUTORIAL_HELP_IMAGE_WAIT_LOOP);
                break;
            case MODE.TUTORIAL_HELP_IMAGE_WAIT_LOOP when !SA.m_TutorialManager.TutorialScrollIsOpen(): m_Mode.Change(MODE.TUTORIAL_HELP_IMAGE_END_LOOP); break;
            case MODE.TUTORIAL_HELP_IMAGE_END_LOOP when SA.m_TutorialManager.IsFinishedScrollTutorial(): m_Mode.Change(MODE.CLICK_INIT); break;

            case MODE.CLOSE_INIT: Close(); break;
            // Leave must not run before the screen is covered and the loading view stands, or the
            // player would see the scene being taken apart.
            case MODE.CLOSE_LOOP when !IsFading && SA.m_ChangeViewLoadingCtrl.IsOpen(): Leave(); break;
        }
    }

    static bool IsFading => SA.m_CommonCanvasCtrl.IsFade();

    /// <summary>
    /// What "try again" can't cure must not hold the player: without what the scene is made of there is only the title, anything else is left out.
    /// </summary>
    public void HandleError(string responceCode)
    {
        if (responceCode == AlreadyMaxLevel)
        {
            // Set before the message, because ERROR_DIALOG_LOOP has no case in Update: the modes
            // rest while the player reads.
            m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
            runs.TellHighestLevel();
            return;
        }
        // Recover is both the mode for "try again" and the key for giving up. If the item box call
        // fails, for example, trying again returns to ITEMBOXLIST_API_INIT and giving up goes to
        // the title. A failed question about drop locations goes back to the material dialog,
        // which is still open; the rest goes to CLICK_INIT, which also opens the lock.
        m_Mode.HandleError(responceCode, m_Mode.Recover, m_Mode.Recover switch
        {
            MODE.CHARA_LIST_API_INIT or MODE.ACCESSORY_LIST_API_INIT or MODE.ITEMBOXLIST_API_INIT or MODE.EXCHANGE_LIST_API_INIT => SA.m_SQManager.ReturnTitle,
            MODE.EXCHANGE_MATERIAL_DROP_LOCATION_API_INIT => () => m_Mode.Change(MODE.EXCHANGE_MATERIAL_DIALOG_OPEN_LOOP),
            _ => () => m_Mode.Change(MODE.CLICK_INIT),
        });
    }

    /// <summary>"Back" on every way: to the home page, to the first page, or from the materials to what they are for.</summary>
    public void OnReturnButtonClickCallback()
    {
        // The coin store may be on its way.
        if (SA.m_SQManager.AdditiveSceneCount > 0 || !m_ClickLock.Take())
            return;
        // The additive scenes are counted before the lock is taken. The other way round, a refused
        // tap would keep the lock, and no change of mode would follow to open it.
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        switch (road.m_ReturnButtonMode)
        {
            case RETURN_BUTTON_MODE_TOP or RETURN_BUTTON_MODE_EXCHANGE_LIST_TO_TOP_TYPE:
                road.m_SceneMovemode = SCENE_MOVEMODE_TOP_MENU;
                road.m_IsNeedCloseHeader = true;
                // Must be on the road before the closing starts, since LIST_CLOSE_LOOP ends by
                // asking the lists where to go on.
                road.m_ListCloseAfterMode = MODE.TOP_MENU_LOAD_INIT;
                m_Mode.Change(MODE.LIST_CLOSE_INIT);
                break;
            case RETURN_BUTTON_MODE_LIST_TO_LIST:
                // The one flag chooses both the move mode and the closing, so the two can't
                // contradict each other.
                var isLimitOver = road.m_ListMode == LIST_MODE_MATERIAL_LIMIT_OVER;
                road.m_SceneMovemode = isLimitOver ? SCENE_MOVEMODE_LIMIT_OVER_MATERIAL_TO_BASE : SCENE_MOVEMODE_POWER_UP_MATERIAL_TO_BASE;
                m_Mode.Change(isLimitOver ? MODE.LIMIT_OVER_MATERIAL_CLOSE_INIT : MODE.POWER_UP_MATERIAL_CLOSE_INIT);
                break;
            // Takes the rest, among them both values that the top menu sets: "back" leads home
            // after the first opening and after a change of tab alike.
            default: CloseTo(MODE.MY_PAGE_LOOP); break;
        }
    }

    void Begin()
    {
        SA.m_ChangeViewLoadingCtrl.Cover();
        if (SVO.IsIphoneX())
        {
            m_BgLayer.LocalScale = m_AccessoryResultMovieBlackTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
            m_AccessoryResultMovieBGTransform.LocalScale = IPHONEX_FULLSCREEN_RESULT_MOVIE_BG_SCALE;
        }
        // An additive scene lies over another one, whose back key callbacks must still be there
        // when this one goes.
        if (!SVO.m_IsSceneAdditive)
            SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        // The device's back key and the arrow in the header run the same method, so the click lock
        // guards both.
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnReturnButtonClickCallback);
        // Before the first list is made, so that each comes up in the order the player last chose.
        EachSorting(AccessoryProxy.LoadAccessorySortInfo);
        m_Mode.Change(MODE.CHARA_LIST_API_INIT);
    }

    /// <summary>
    /// Leave saves these IDs if they are not null. Before this answer there is nothing loaded, so
    /// an early leaving doesn't overwrite what is stored.
    /// </summary>
    void TakeAccessories()
    {
        SVO.m_KnownAccessoryUniqueIDs = AccessoryProxy.LoadKnownAccessoryUniqueIDs();
        m_Mode.Change(MODE.ITEMBOXLIST_API_INIT);
    }

    /// <summary>
    /// The goods arrive on two ways: at the start of the scene, where loading follows, and after an
    /// exchange, where the scene is already built and Build must not run again.
    /// </summary>
    void TakeGoods()
    {
        if (exchange.m_IsExchange)
            exchange.TakeNewGoods();
        else
            m_Mode.Change(MODE.LOAD_INIT);
    }

    /// <summary>
    /// The screen is covered first; topMenu.Open uncovers it later. LOAD_LOOP then waits for the
    /// voices that are requested here.
    /// </summary>
    void Load()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        navigator.InitVoice();
        m_Mode.Change(MODE.LOAD_LOOP);
    }

    /// <summary>
    /// Runs once, after the data has come and before the first page: everything is hidden and the
    /// callbacks are tied. What happens on a tap is decided in the callbacks by the road's list
    /// mode, so they needn't be tied again for each list.
    /// </summary>
    void Build()
    {
        CreateHeader();
        windows.Hide();
        lists.ShowBackground(false);
        m_AccessoryListCtrl.SetOnAccessoryClickCallback(OnAccessoryClickCallback);
        m_AccessoryPowerUpUnderCtrl.DecideButton.SetOnPointerClickCallback(runs.OnPowerUpRunButtonCallback);
        m_AccessoryLimitOverUnderCtrl.DecideButton.SetOnPointerClickCallback(runs.OnLimitOverRunButtonCallback);
        m_AccessorySellUnderCtrl.DecideButton.SetOnPointerClickCallback(sales.OnSellRunButtonCallback);
        m_AccessoryResultCtrl.SetOnCloseButtonCallback(runs.Result_OnCloseButtonCallback);
        m_AccessoryResultCtrl.SetOnResonanceBuffButtonCallback(dialogs.OpenResonancesOfResult);
        topMenu.Build(topMenu.OnTopMenuTabButtonCallback, exchange.OnTopMenuDropButtonCallback);
        dialogs.Build(m_DialogLayer, m_AccessoryPageLayerCtrl.m_DialogRectTransform,
            () => runs.ChooseDetail(false), () => runs.ChooseDetail(true), sales.OnSellButtonCallback);
        sales.Build();
        // The exchange is given CloseTo, so it can end the whole scene and name the way out.
        exchange.Build(m_DialogLayer, CloseTo);
        m_AccBackGroundCtrl.Init();
        // Takes the lock because it changes the mode; the way through the help pages ends in
        // CLICK_INIT, which opens it again.
        m_HelpButtonCtrl.SetOnPointerClickCallback(() =>
        {
            if (m_ClickLock.Take())
                m_Mode.Change(MODE.TUTORIAL_HELP_IMAGE_INIT);
        });
        m_Mode.Change(MODE.COM_UI_LOOP);
    }

    void CreateHeader()
    {
        var header = SA.m_HeaderCtrl;
        header.SetActiveUiObject(true);
        header.SetActiveCommonObject(true);
        header.Init(true, true);
        // The lock is looked at but not taken: opening the menu changes no mode of this scene, so
        // nothing would come by to open the lock again. The coin button below follows the same
        // rule.
        header.SetCallbackMenuButton(() =>
        {
            if (m_ClickLock.IsOn)
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
            SA.m_CommonMenuCtrl.OpenRq();
        });
        header.SetCallbackReturnButton(OnReturnButtonClickCallback);
        header.SetCallbackAddGoidCoinButton(() =>
        {
            if (!m_ClickLock.IsOn)
                header.OnAddGoldCoinButtonCallback();
        });
        // From here on the common header stands inside this scene, and Leave has to take it out
        // before the scene is unloaded.
        header.SetParent(m_AccessoryPageLayerCtrl.m_HeadRectTransform);
    }

    /// <summary>
    /// One list serves all purposes, and the road's list mode says what a tap means: look at the
    /// entry, choose it as the base, or, for materials and sales, add it to the chosen ones or take
    /// it away.
    /// </summary>
    void OnAccessoryClickCallback(AccessoryData entry)
    {
        switch (road.m_ListMode)
        {
            case LIST_MODE_LIST: dialogs.LookAt(entry); break;
            case LIST_MODE_POWER_UP or LIST_MODE_LIMIT_OVER: runs.Choose(entry.AccessoryVo); break;
            default:
                // Asked but not taken, as choosing stays within the same mode and several taps may
                // follow each other.
                if (!m_ClickLock.IsOn)
                    choice.Toggle(entry);
                break;
        }
    }

    /// <summary>
    /// Reactions of the character change no mode, so the lock is only asked. While something opens
    /// or closes, a touch is ignored.
    /// </summary>
    void OnCharacterClickCallback(int area)
    {
        if (!m_ClickLock.IsOn)
            navigator.OnCharacterClickCallback(area);
    }

    /// <summary>
    /// Starting a tune that already plays would begin it anew, so it is asked for by name first.
    /// </summary>
    static void PlayMusic()
    {
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
    }

    /// <summary>
    /// The aim is stored before the mode changes, because Leave reads it at the very end to choose
    /// the scene.
    /// </summary>
    void CloseTo(MODE way)
    {
        m_AfterCloseMode = way;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    /// <summary>
    /// Starts the fade, the loading view and the closing of the header together; CLOSE_LOOP waits
    /// for the first two.
    /// </summary>
    void Close()
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        SA.m_HeaderCtrl.CloseRq();
        m_Mode.Change(MODE.CLOSE_LOOP);
    }

    void Leave()
    {
        // Saved before the next scene is asked for, because that one may be this same scene, which
        // reads the sorting again in Begin.
        SaveSorting();
        if (SVO.m_KnownAccessoryUniqueIDs is { } known)
            AccessoryProxy.SaveKnownAccessoryUniqueIDs(known);
        // Before the scene goes: the header stands in it.
        SA.m_HeaderCtrl.ResetParent();
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        // The modes that can be set here for leaving have no case in Update, so no step runs while
        // the next scene loads. IsClose also recognizes two of them, CLOSE and MY_PAGE_LOOP.
        m_Mode.Change(m_AfterCloseMode);
        // MODE.CLOSE loads this same scene again, which is how CloseRq opens it anew. Any mode
        // without its own line here leads to the home page.
        SA.m_SQManager.LoadAsync(m_AfterCloseMode switch
        {
            MODE.RETURN_QUEST => SQ.QUEST_PAGE,
            MODE.RETURN_REQUEST => SQ.REQUEST,
            MODE.CLOSE => SQ.ACCESSORY,
            _ => SQ.MY_PAGE
        }, null);
    }

    static void SaveSorting() => EachSorting(AccessoryProxy.SaveAccessorySortInfo);

    /// <summary>Each list and each of its tabs is sorted in its own way.</summary>
    static void EachSorting(Action<int, int> each)
    {
        // Both ends are exclusive. With two lists and two tabs it would call (0,0), (0,1), (1,0)
        // and (1,1). A new list or tab must lie below its MAX, or its sorting is neither loaded
        // nor saved.
        for (var list = 0; list < LIST_MODE_MAX; list++)
            for (var tab = 0; tab < TAB_MODE_MAX; tab++)
                each(list, tab);
    }
}
