/*
 * Runs the gold coin store as a scene laid over another: the product list, building, opening,
 * waiting for input and closing. Open loads it and hands the callbacks to the Instance that Awake
 * has set. The player's taps count only in INPUT_WAIT_LOOP, and modes without a case here go to
 * store.Step. The owner hears of the end through TellOwner, reached from Leave or from
 * ERROR_FINISH.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The store for gold coins alone, over whatever scene ran out of them. That scene goes on where it was once the player has closed the list.</summary>
public sealed partial class SQ_ShopDialogCtrl : Component
{
    [Wired] ShopIapListDialogCtrl m_ShopIapListDialogCtrl = null!;
    [Wired] ShopItemPurchaseResultDialogCtrl m_ShopItemPurchaseResultDialogCtrl = null!;
    [Wired] ShopRegisterBirthDayDialogCtrl m_ShopRegisterBirthDayDialogCtrl = null!;
    readonly SceneModes<MODE> m_Mode = new(MODE.ERROR_DIALOG);
    ShopDialogStore store = null!;
    Action? m_CallbackClose, m_CallbackPurchaseSuccess;

    /// <summary>Null while no such scene is there.</summary>
    public static SQ_ShopDialogCtrl? Instance { get; private set; }

    /// <summary>Opens it over the present scene.</summary>
    /// <param name="closed">Once, when it has gone again.</param>
    /// <param name="credited">Each time coins have come.</param>
    public static void Open(Action closed, Action? credited = null) => SA.m_SQManager.LoadAsyncAdditive(SQ.SHOP_DIALOG, () =>
    {
        // If loading has brought no dialog, the owner is told at once, as nobody else would ever
        // call it back.
        if (Instance == null)
        {
            closed();
            return;
        }
        Instance.SetCallbackClose(closed);
        Instance.SetCallbackPurchaseSuccess(credited);
    });

    public void SetCallbackClose(Action? callback) => m_CallbackClose = callback;
    public void SetCallbackPurchaseSuccess(Action? callback) => m_CallbackPurchaseSuccess = callback;
    /// <summary>
    /// CLOSE is only passed through, since Leave goes on to NONE.
    /// </summary>
    public bool IsClose() => m_Mode.Now == MODE.CLOSE;
    /// <summary>A purchase that has begun is left alone.</summary>
    public void CloseRq() => WhileWaiting(() => m_Mode.Change(MODE.CLOSE_INIT));

    protected override void Awake()
    {
        Instance = this;
        // The callback is looked up when coins come, not now, because Open sets it only after
        // Awake has run.
        store = new(m_Mode, m_ShopIapListDialogCtrl, m_ShopItemPurchaseResultDialogCtrl, m_ShopRegisterBirthDayDialogCtrl,
            () => m_CallbackPurchaseSuccess?.Invoke());
        m_ShopItemPurchaseResultDialogCtrl.SetActive(false);
        m_ShopRegisterBirthDayDialogCtrl.SetActive(false);
    }

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("SHOP_DIALOG_START");
    }

    protected override void OnDestroy()
    {
        m_Mode.Stop();
        // Another dialog may have taken Instance meanwhile, and its entry has to stay.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START: m_Mode.Change(MODE.IAP_LIST_API_INIT); break;
            case MODE.PREFAB_LOAD_INIT: Build(); break;
            // What store has to recover comes before the list is opened.
            case MODE.PREFAB_LOAD_LOOP: m_Mode.Change(store.m_IsExistRecover ? MODE.SHOW_RECOVER_IAP_INIT : MODE.IAP_LIST_OPEN_INIT); break;
            case MODE.IAP_LIST_OPEN_INIT:
                InstallAttribution.Track(OutGameConst.adjustEventKey_IAPList);
                m_ShopIapListDialogCtrl.OpenRq();
                m_Mode.Change(MODE.IAP_LIST_OPEN_LOOP);
                break;
            case MODE.IAP_LIST_OPEN_LOOP when m_ShopIapListDialogCtrl.IsOpen(): m_Mode.Change(MODE.IAP_LIST_INIT); break;
            case MODE.IAP_LIST_INIT or MODE.IAP_LIST_LOOP: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.INPUT_WAIT_INIT:
                SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
                m_Mode.Change(MODE.INPUT_WAIT_LOOP);
                break;
            case MODE.CLOSE_INIT:
                m_ShopIapListDialogCtrl.CloseRq();
                m_Mode.Change(MODE.CLOSE_LOOP);
                break;
            case MODE.CLOSE_LOOP when m_ShopIapListDialogCtrl.IsClose(): m_Mode.Change(MODE.CLOSE); break;
            case MODE.CLOSE: Leave(); break;
            case MODE.ERROR_FINISH:
                // Leave is not passed on this way, so the owner is told here. Should the mode last
                // several frames, the later calls find no callback and do nothing.
                TellOwner();
                store.Step();
                break;
            default: store.Step(); break;
        }
    }

    void Build()
    {
        m_ShopIapListDialogCtrl.Init(() => WhileWaiting(store.Choose), CloseRq,
            () => WhileWaiting(store.ShowCommercialLaw), () => WhileWaiting(store.ShowSettlementLaw));
        m_ShopItemPurchaseResultDialogCtrl.Init();
        m_ShopRegisterBirthDayDialogCtrl.Init();
        m_Mode.Change(MODE.PREFAB_LOAD_LOOP);
    }

    /// <summary>
    /// Drops the tap in any other mode, so a second purchase or a closing cannot cut into one under
    /// way.
    /// </summary>
    void WhileWaiting(Action then)
    {
        if (m_Mode.Now == MODE.INPUT_WAIT_LOOP)
            then();
    }

    void Leave()
    {
        // Leaving CLOSE first keeps a further Update from unloading the scene again.
        m_Mode.Change(MODE.NONE);
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        SA.m_SQManager.Unload(SQ.SHOP_DIALOG);
        TellOwner();
    }

    void TellOwner()
    {
        // Cleared before the call, so it runs once, and a callback set while it runs is not wiped
        // afterwards.
        var closed = m_CallbackClose;
        m_CallbackClose = null;
        closed?.Invoke();
    }
}
