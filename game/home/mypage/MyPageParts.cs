/*
 * Runs the scenery of the home page and reports when it has settled. Build starts the loading and
 * opening, Open picks background and music for the character on view, and StepAside or Rest gives
 * way until Return brings things back. These calls ask for a change, and the Is properties tell
 * when header, buttons and news have got there. ownBackground may be null, and the common
 * background then serves alone.
 */
namespace Tomoshibi;

/// <summary>
/// What the home page shows by itself: background, buttons, banners, news and music. It steps aside for whatever lies over it, and comes back.
/// </summary>
public sealed class MyPageParts(MyPageBGCtrl background, CommonSelectBGCtrl? ownBackground,
    MyPageUICtrl buttons, MyPageBannerCarouselScroll banners, MyPageTickerCtrl news)
{
    const string BGM_NAME = "bgm002001";

    /// <summary>
    /// Chosen in Open and played again by Return, so Open has to come first.
    /// </summary>
    string m_CurrentBgmName = "";
    /// <summary>
    /// What ShowNews last decided, not whether the strip is open. It keeps IsNewsReady from waiting
    /// for a strip that nobody opened.
    /// </summary>
    bool isNewsShown;

    /// <summary>The menu lies over the page.</summary>
    public bool m_isOpenCommonMenu { get; private set; }

    static bool HasNews => SVO.mypageDataVo.marqueeDatas.Count > 0;
    static bool HasOwnBackground => !SVO.on_view_chara.background_id.IsNullOrNullStringOrEmpty();

    public bool IsBackgroundLoaded => background.isLoadedBackground;
    /// <summary>
    /// The own background is waited for under the same condition under which Build starts it; if
    /// the two differed, the page could wait for a load that was not begun.
    /// </summary>
    public bool IsBuilt =>
        news.IsClose() && buttons.IsOpen() && IsBackgroundLoaded && (ownBackground == null || !HasOwnBackground || ownBackground.m_IsLoadCompleted);
    public bool IsNewsReady => !isNewsShown || news.IsOpen();
    public bool IsBack => SA.m_HeaderCtrl.IsOpen() && buttons.IsOpen() && IsNewsReady;
    public bool IsAside => SA.m_HeaderCtrl.IsClose() && buttons.IsClose() && news.IsClose();

    public void Build(MyPageEmotePosCtrl placement, MyPageExits exits, bool isGuided)
    {
        background.Init(placement, !isGuided);
        if (ownBackground != null && HasOwnBackground)
            ownBackground.Init(SVO.on_view_chara.background_id);
        news.CloseRq();
        buttons.SetButtonCallbacks(exits.OnGachaButtonCallback, exits.OnDailyMissionButtonCallback, exits.OnNoticeButtonCallback,
            exits.OnPresentBoxButtonCallback, exits.OnRequestButtonCallback, exits.OnMissionButtonCallback, exits.OnShopBoxButtonCallback);
        buttons.OpenRq();
    }

    public void Open()
    {
        ShowBackground();
        var song = SVO.on_view_chara.GetCostumeSongName(SVO.on_view_chara.costume_id);
        m_CurrentBgmName = song.Length > 0 ? song : BGM_NAME;
        PlayBGM(m_CurrentBgmName);
    }

    /// <summary>Makes room for a guest, whose words go with the home's own music.</summary>
    public void StepAside()
    {
        // m_CurrentBgmName is left alone, so that Return can bring back the costume's song.
        PlayBGM(BGM_NAME);
        SA.m_HeaderCtrl.CloseRq();
        buttons.CloseRq();
        news.CloseRq();
    }

    /// <summary>A story covers everything.</summary>
    public void Rest()
    {
        banners.SetTimerScroll(false);
        background.SetActive(false);
    }

    /// <summary>After a guest or a story.</summary>
    public void Return()
    {
        SA.m_HeaderCtrl.OpenRq();
        buttons.OpenRq();
        banners.SetTimerScroll(true);
        // Needed before ShowBackground, which does nothing without an own background and would
        // leave the page as Rest hid it.
        background.SetActive(true);
        ShowBackground();
        PlayBGM(m_CurrentBgmName);
    }

    public void ShowNews(bool isShown)
    {
        // Without marquee data a wish to show the news comes to nothing, and IsNewsReady is true
        // at once.
        isNewsShown = isShown && HasNews;
        if (!isNewsShown)
            return;
        // FollowMenu may have left the strip paused.
        news.Pause(false);
        news.OpenRq();
    }

    public void StartNews()
    {
        if (HasNews && !news.IsStartScroll)
            news.StartScroll();
    }

    public void SetInteractive(bool isInteractive, bool isCampaignShown)
    {
        SA.m_HeaderCtrl.SetInteractiveHeaderButtons(isInteractive);
        buttons.SetButtonsInteractive(isInteractive);
        banners.SetBannerInteractive(isInteractive);
        buttons.SetCampaignEffectActive(isCampaignShown);
    }

    public void ShowGuestBackground()
    {
        // The guest's picture goes into the common background, with a fixed one for an empty id.
        // The own background was loaded for somebody else and is hidden below.
        background.LoadBackground(SVO.on_view_chara.background_id.Length > 0 ? SVO.on_view_chara.background_id : OutGameConst.mypageBackground_yoru);
        if (ownBackground == null)
            return;
        ownBackground.Node.Active = false;
        background.SetActive(true);
    }

    /// <summary>
    /// Does not show the own background again; that happens in Return, through ShowBackground.
    /// </summary>
    public void ShowHomeBackground() => background.ReturnNormalBackground();

    /// <summary>Under the open menu nothing moves on.</summary>
    public void FollowMenu()
    {
        // Anything but a closed menu counts as open. The comparison makes repeated calls harmless:
        // timer and news are touched when the state changes.
        var isOpen = !SA.m_CommonMenuCtrl.IsClose();
        if (isOpen == m_isOpenCommonMenu)
            return;
        m_isOpenCommonMenu = isOpen;
        banners.SetTimerScroll(!isOpen);
        news.Pause(isOpen);
    }

    void ShowBackground()
    {
        if (ownBackground == null)
            return;
        // An id equal to the character's default counts as no choice: with default A, id A shows
        // the common background and id B the own one. Without a master record the default is null,
        // so a set id counts as own.
        var isOwn = HasOwnBackground && SVO.on_view_chara.background_id != SVO.on_view_chara.m_chara_mast_VO?.default_bg;
        ownBackground.Node.Active = isOwn;
        background.SetActive(!isOwn);
    }

    static void PlayBGM(string name)
    {
        // A song that is already playing runs on and does not start over.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(name))
            SA.m_SoundManagerCtrl.PlayBGM(name);
    }
}
