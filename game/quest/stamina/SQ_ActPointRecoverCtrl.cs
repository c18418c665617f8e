/*
 * Runs a visit as a state machine that Update steps once a frame. INIT modes do one thing and move
 * on; LOOP modes mostly wait for an animation, an answer from the server or a tap. The usual path
 * fetches the items, builds and opens the list, asks about the chosen item, uses it, tells the
 * result and unloads the scene. Callbacks from the list and the message boxes change the mode from
 * outside Update, and a "no" opens the list again.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Refills the lantern from the player's own stock, on top of the scene that needs the oil; one thing is used a visit.</summary>
public sealed partial class SQ_ActPointRecoverCtrl : Component
{
    /// <summary>
    /// Modes without a case in Update, such as ACT_ITEM_LIST_LOOP and ACT_ITEM_USE_CONFIRM_LOOP,
    /// stay until a callback changes them.
    /// </summary>
    public enum MODE
    {
        NONE, START, ACT_ITEM_LIST_API_INIT, ACT_ITEM_LIST_API_LOOP, UI_INIT, UI_LOOP, ACT_ITEM_LIST_OPEN_INIT, ACT_ITEM_LIST_OPEN_LOOP,
        ACT_ITEM_LIST_INIT, ACT_ITEM_LIST_LOOP, ACT_ITEM_USE_CONFIRM_INIT, ACT_ITEM_USE_CONFIRM_LOOP, ACT_ITEM_USE_API_INIT, ACT_ITEM_USE_API_LOOP,
        ACT_ITEM_USE_RESULT_INIT, ACT_ITEM_USE_RESULT_LOOP, ACT_ITEM_LIST_CLOSE_INIT, ACT_ITEM_LIST_CLOSE_LOOP,
        CLOSE_INIT, CLOSE_LOOP, GO_TO_SHOP_INIT, GO_TO_SHOP_LOOP, CLOSE, ERROR_DIALOG,
    }

    readonly SceneModes<MODE> m_Mode = new(MODE.ERROR_DIALOG);
    [Wired] ActPointRecoverDialogCtrl m_ActPointRecoverDialogCtrl = null!;
    /// <summary>
    /// MakeList tests it for null once, so setting it after UI_INIT no longer changes whether the
    /// shop is offered.
    /// </summary>
    Action? m_CallbackGoToShop;

    public static SQ_ActPointRecoverCtrl? Instance { get; private set; }

    /// <summary>With it the list offers the way to the shop when there is nothing to use. Set right after the scene has loaded.</summary>
    public void SetCallbackGoToShop(Action? callback) => m_CallbackGoToShop = callback;
    public bool IsOpen() => m_ActPointRecoverDialogCtrl.IsOpen();
    /// <summary>
    /// A closed list is not enough, as the list is also closed while the question is asked. NONE
    /// follows once the unload has been requested.
    /// </summary>
    public bool IsClose() => m_Mode.Now == MODE.NONE && !m_ActPointRecoverDialogCtrl.IsOpen() && SA.m_CommonDialogCtrl.IsClose();
    public void ModeChange(MODE mode) => m_Mode.Change(mode);
    public void HandleError(string responceCode, MODE recoverMode) => m_Mode.HandleError(responceCode, recoverMode);

    protected override void Awake() => Instance = this;

    protected override void Start()
    {
        ModeChange(MODE.START);
        SA.m_HadoopLogManager.Add("ACT_POINT_RECOVER_START");
    }

    protected override void OnDestroy()
    {
        m_Mode.Stop();
        // If another instance has already taken over in its Awake, the end of this one must not
        // wipe it.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START: ModeChange(MODE.ACT_ITEM_LIST_API_INIT); break;
            case MODE.ACT_ITEM_LIST_API_INIT: m_Mode.Call(MODE.ACT_ITEM_LIST_API_LOOP, static () => ItemBoxProxy.List()); break;
            case MODE.ACT_ITEM_LIST_API_LOOP:
                // Without the items there is nothing to show, so the handler is given the
                // request's own mode to recover to and a way to CLOSE.
                m_Mode.Await(ItemBoxProxy.m_List, MODE.UI_INIT, code => m_Mode.HandleError(code, MODE.ACT_ITEM_LIST_API_INIT, () => ModeChange(MODE.CLOSE)));
                break;
            case MODE.UI_INIT: MakeList(); break;
            case MODE.UI_LOOP:
                // Turns the sound on for the first opening. After a "no" the machine enters at
                // ACT_ITEM_LIST_OPEN_INIT, past this line, so the list returns as silently as
                // AskBeforeUse closed it.
                m_ActPointRecoverDialogCtrl.SetPlaySe(true);
                ModeChange(MODE.ACT_ITEM_LIST_OPEN_INIT);
                break;
            case MODE.ACT_ITEM_LIST_OPEN_INIT:
                // MakeList left the dialog inactive, so it is activated before its animator gets
                // the trigger.
                m_ActPointRecoverDialogCtrl.SetActive(true);
                m_ActPointRecoverDialogCtrl.OpenRq();
                ModeChange(MODE.ACT_ITEM_LIST_OPEN_LOOP);
                break;
            // While the condition is false no case matches, and the next frame asks again.
            case MODE.ACT_ITEM_LIST_OPEN_LOOP when IsOpen(): ModeChange(MODE.ACT_ITEM_LIST_INIT); break;
            case MODE.ACT_ITEM_LIST_INIT: ModeChange(MODE.ACT_ITEM_LIST_LOOP); break;
            case MODE.ACT_ITEM_USE_CONFIRM_INIT: AskBeforeUse(); break;
            case MODE.ACT_ITEM_USE_API_INIT:
                // Uses one piece of the chosen item. The recover mode opens the list again, since
                // it was closed for the question.
                m_Mode.Call(MODE.ACT_ITEM_USE_API_LOOP, () => ItemBoxProxy.QuestKeyRecovery(m_ActPointRecoverDialogCtrl.GetSelectedItemId(), 1, null, null),
                    recover: MODE.ACT_ITEM_LIST_OPEN_INIT);
                break;
            case MODE.ACT_ITEM_USE_API_LOOP: m_Mode.Await(ItemBoxProxy.m_QuestKeyRecovery, MODE.ACT_ITEM_USE_RESULT_INIT); break;
            case MODE.ACT_ITEM_USE_RESULT_INIT: TellResult(); break;
            case MODE.ACT_ITEM_LIST_CLOSE_INIT:
                m_ActPointRecoverDialogCtrl.CloseRq();
                ModeChange(MODE.ACT_ITEM_LIST_CLOSE_LOOP);
                break;
            case MODE.ACT_ITEM_LIST_CLOSE_LOOP when m_ActPointRecoverDialogCtrl.IsClose():
                // Waits for the closing animation to come to rest, which deactivating the dialog
                // earlier would cut short.
                m_ActPointRecoverDialogCtrl.SetActive(false);
                ModeChange(MODE.CLOSE);
                break;
            case MODE.GO_TO_SHOP_INIT:
                SA.m_ChangeViewLoadingCtrl.OpenRq(null);
                m_ActPointRecoverDialogCtrl.CloseRq();
                ModeChange(MODE.GO_TO_SHOP_LOOP);
                break;
            // The shop is loaded once the list is closed and the loading screen fully covers the
            // change.
            case MODE.GO_TO_SHOP_LOOP when m_ActPointRecoverDialogCtrl.IsClose() && SA.m_ChangeViewLoadingCtrl.IsOpen(): GoToShop(); break;
            case MODE.CLOSE:
                SA.m_SQManager.Unload(SQ.ACT_POINT_RECOVER);
                // NONE has no case, so the unload is requested once and not in every frame.
                ModeChange(MODE.NONE);
                break;
        }
    }

    void MakeList()
    {
        // A missing shop callback is passed on as null, not wrapped, because the dialog takes any
        // callback other than null as a shop to offer.
        m_ActPointRecoverDialogCtrl.Init(() => Leave(MODE.ACT_ITEM_USE_CONFIRM_INIT),
            m_CallbackGoToShop is null ? null : () => Leave(MODE.GO_TO_SHOP_INIT), () => Leave(MODE.ACT_ITEM_LIST_CLOSE_INIT));
        m_ActPointRecoverDialogCtrl.SetActive(false);
        ModeChange(MODE.UI_LOOP);
    }

    /// <summary>One tap leads on; a second one while the list closes finds nobody listening.</summary>
    void Leave(MODE next)
    {
        // Taps count from the moment the list begins to open, so the player need not wait for the
        // animation.
        if (m_Mode.Now is not (MODE.ACT_ITEM_LIST_OPEN_LOOP or MODE.ACT_ITEM_LIST_INIT or MODE.ACT_ITEM_LIST_LOOP))
            return;
        // The other two ways out get their sound from the dialog, which plays it after its
        // callback returns.
        if (next == MODE.ACT_ITEM_USE_CONFIRM_INIT)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        ModeChange(next);
    }

    void AskBeforeUse()
    {
        // Must come before CloseRq, which reads the flag. The mode moves on before the box opens,
        // so Update does not ask twice.
        m_ActPointRecoverDialogCtrl.SetPlaySe(false);
        m_ActPointRecoverDialogCtrl.CloseRq();
        ModeChange(MODE.ACT_ITEM_USE_CONFIRM_LOOP);
        var item = m_ActPointRecoverDialogCtrl.GetSelectedItemVo()!;
        Tell("ACT_RECOVER_CONFIRM", [item.m_item_mast_VO?.name, item.param],
            left: MessageDialog.Closing("TEXT_NO", SoundManagerCtrl.COMMON_SE_CLOSE, () => ModeChange(MODE.ACT_ITEM_LIST_OPEN_INIT)),
            right: MessageDialog.Closing("TEXT_YES", SoundManagerCtrl.COMMON_SE_DECIDE, () => ModeChange(MODE.ACT_ITEM_USE_API_INIT)));
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
    }

    void TellResult()
    {
        SA.m_HeaderCtrl.UpdateActPoint();
        m_ActPointRecoverDialogCtrl.UpdateSelectedContent();
        ModeChange(MODE.ACT_ITEM_USE_RESULT_LOOP);
        // The list is already closed here, so the button goes straight to CLOSE, past the list's
        // closing modes.
        Tell("ACT_RECOVER_RESULT", [m_ActPointRecoverDialogCtrl.GetSelectedItemVo()!.param],
            center: MessageDialog.Closing("TEXT_CLOSE", SoundManagerCtrl.COMMON_SE_CLOSE, () => ModeChange(MODE.CLOSE)));
    }

    void GoToShop()
    {
        m_CallbackGoToShop?.Invoke();
        SA.m_SQManager.LoadAsync(SQ.SHOP, null);
        ModeChange(MODE.CLOSE);
    }

    /// <summary>
    /// One key names two texts: "ACT_RECOVER_RESULT" reads ACT_RECOVER_RESULT_TITLE and
    /// ACT_RECOVER_RESULT_MESSAGE. The values fill the placeholders of the message in order, not
    /// those of the title.
    /// </summary>
    static void Tell([TextKey("", "_TITLE")] [TextKey("", "_MESSAGE")] string key, object?[] values,
        MessageDialog.Choice? left = null, MessageDialog.Choice? center = null, MessageDialog.Choice? right = null)
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string(key + "_TITLE"),
            string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string(key + "_MESSAGE"), values), left, center, right);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }
}
