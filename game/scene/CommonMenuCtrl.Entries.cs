/*
 * Gives the menu's buttons their work and opens the support's web pages. Init binds the buttons to
 * scene choices, which run through CallbackMenuListButton, or to web pages, the takeover scene and
 * the achievements. A web page starts in LoadWebView, whose routine waits until the platform is
 * free, asks for the address and hands it to the web view. Init has to run after the texts are
 * loaded, because Bind looks up the labels at once.
 */
using System.Collections;

namespace Tomoshibi;

public sealed partial class CommonMenuCtrl
{
    /// <summary>Runs once, when the texts are there.</summary>
    public void Init()
    {
        if (SVO.IsIphoneX())
            Node.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        m_ChangeSQ = SQ.NONE;

        Bind(m_PartyButton, Way(SQ.PARTY));
        Bind(m_CharacterButton, Way(SQ.CHARACTER_LIST));
        // The arrival is worked out inside the lambda, so it follows the state at the tap and not
        // the state at Init. Way is enough where the target is a fixed id.
        Bind(m_QuestButton, () => CallbackMenuListButton(QuestPageArrival.Remembered()));
        Bind(m_RequestButton, Way(SQ.REQUEST));
        Bind(m_GachaButton, Way(SQ.GACHA));
        Bind(m_MypageButton, Way(SQ.MY_PAGE));
        Bind(m_ExchangeButton, () => CallbackMenuListButton(ShopArrival.Exchange()), "COMMON_MENU_EXCHANGE");
        Bind(m_AccessoryButton, Way(SQ.ACCESSORY), "COMMON_MENU_ACCESSORY");
        Bind(m_ShopButton, () => CallbackMenuListButton(ShopArrival.Shop()), "COMMON_MENU_SHOP");
        Bind(m_InGameNotificationButton, Way(SQ.NOTICE));
        Bind(m_ArchiveButton, Way(SQ.ARCHIVE));
        Bind(m_ItemButton, Way(SQ.ITEM_BOX), "COMMON_MENU_ITEM");
        Bind(m_PresentboxButton, Way(SQ.PRESENT_BOX), "COMMON_MENU_PRESENT_BOX");
        Bind(m_MissionButton, Way(SQ.DAILY_MISSION), "COMMON_MENU_MISSION");
        Bind(m_FollowButton, Way(SQ.FOLLOW), "COMMON_MENU_FOLLOW");
        Bind(m_UserInfoPageButton, () => CallbackMenuListButton(UserInfoArrival.Own()), "COMMON_MENU_USERINFO");
        Bind(m_NotificationButton, Page(LoadNewsWebView), "COMMON_MENU_NOTIFICATION");
        Bind(m_SettingButton, Way(SQ.SETTING), "COMMON_MENU_SETTING");
        Bind(m_GameInfoButton, Page(() => LoadOrginalWebView("kakushu_hyouki_android")), "COMMON_MENU_GAME_INFO");
        Bind(m_TakeOverButton, OpenTakeover, "COMMON_MENU_TAKEOVER");
        Bind(m_HelpButton, Page(() => LoadOrginalWebView("help")), "COMMON_MENU_HELP");
        Bind(m_InquiryButton, Page(() => LoadOrginalWebView("inquiry")), "COMMON_MENU_INQUIRY");
        Bind(m_AchievementButton, OnGpgsAchievementShow);

        if (SVO.common_defines.is_obt_progress)
            m_TakeOverButton.Node.Active = false;
    }

    /// <summary>
    /// Without a key no text is looked up, and the button receives null for its label.
    /// </summary>
    static void Bind(ButtonCtrl button, Action action, [TextKey] string? key = null) =>
        button.SetOnPointerClickCallback(action, key is null ? null : text_mast_Proxy.Get_string(key));

    Action Way(SQ sq) => () => CallbackMenuListButton(sq);

    /// <summary>
    /// The menu closes right after the page was asked for, not after it arrived: LoadWebView only
    /// starts a routine and returns.
    /// </summary>
    Action Page(Action open) => () =>
    {
        open();
        CloseRq();
    };

    void OpenTakeover()
    {
        SA.m_APILoadingCtrl.OpenRq();
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        // An additive load passes its callback on as it is, without the clean-up in Uncovered. The
        // loading sign and the touch mask set above therefore outlast the load itself.
        SA.m_SQManager.LoadAsyncAdditive(SQ.TAKEOVER, static () =>
        {
            if (SQ_Takeover.Instance != null)
                SQ_Takeover.Instance.StartLink();
        });
        CloseRq();
    }

    public void LoadCommonWebView(string key) => LoadWebView((answered, refused) => GlimmetAPIProxy.GetCommonTemplateURL_Call(key, answered, refused));
    public void LoadOrginalWebView(string key) => LoadWebView((answered, refused) => GlimmetAPIProxy.GetOriginalTemplateURL_Call(key, answered, refused));
    void LoadNewsWebView() => LoadWebView(GlimmetAPIProxy.GetNewsURL_Call);

    void LoadWebView(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> ask)
    {
        SA.m_APILoadingCtrl.OpenRq();
        StartRoutine(AskForPage(ask));
    }

    /// <summary>
    /// The platform drops what is asked while another call runs, so that one ends first.
    /// Whoever was taken to another scene meanwhile reads nothing there.
    /// </summary>
    IEnumerator AskForPage(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> ask)
    {
        // Noted before the wait, so that a scene change during the wait counts as well as one
        // during the call.
        var reader = SA.m_SQManager.CurrectSQ;
        while (GlimmetAPIProxy.IsCalling)
            yield return null;
        ask(answer =>
        {
            // Comes before the scene check, because the sign has to go even when the answer is no
            // longer wanted.
            SA.m_APILoadingCtrl.CloseRq();
            if (SA.m_SQManager.CurrectSQ != reader)
                return;
            SA.m_WebViewCtrl.SetUrl(DictionaryUtil.GetString(answer ?? [], "url_with_token"));
            SA.m_WebViewCtrl.OpenRq();
        }, error =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            HandleError(error.ErrorCode);
        });
    }

    public void HandleError(string responceCode) => m_Mode.HandleError(responceCode, static _ => { });
}
