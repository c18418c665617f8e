/*
 * Turns taps on the home page into a change of scene or an opened page. A handler that leaves
 * takes the click lock through TakeTap, then CloseTo stores the exit and asks for CLOSE_INIT.
 * ClosePage covers the screen and moves on to CLOSE_LOOP, and ChangeSQ turns the stored exit into
 * a scene and loads it, so it has to come after CloseTo. The menu and the web pages open without
 * closing the home page.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_MyPageCtrl;
using static Tomoshibi.TutorialManager;

namespace Tomoshibi;

/// <summary>The ways out of the home page: buttons, the menu and the banners.</summary>
public sealed class MyPageExits(SceneModes<MODE> mode, ClickLock clicks, MyPageGuide guide)
{
    /// <summary>Picks the next scene once the page is closed.</summary>
    MODE m_AfterCloseMode;

    /// <summary>Steps that the guide teaches behind the buttons wait for the server before the page closes.</summary>
    public void OnRequestButtonCallback()
    {
        if (!TakeTap())
            return;
        if (guide.IsGuiding(PROGRESS_MYPAGE.REQUEST))
            guide.FinishStep(PROGRESS_MYPAGE.FINISHED, () => CloseTo(MODE.REQUEST_LOOP));
        else
            CloseTo(MODE.REQUEST_LOOP);
    }

    public void OnDailyMissionButtonCallback()
    {
        if (!TakeTap())
            return;
        if (guide.IsGuiding(PROGRESS_MYPAGE.DAILY_MISSION))
            guide.FinishStep(PROGRESS_MYPAGE.ACCESSORY, () => CloseTo(MODE.DAILY_MISSION_LOOP));
        else
            CloseTo(MODE.DAILY_MISSION_LOOP);
    }

    public void OnNoticeButtonCallback() => Leave(MODE.NOTICE_LOOP);
    public void OnPresentBoxButtonCallback() => Leave(MODE.PRESENT_BOX_LOOP);
    public void OnGachaButtonCallback() => Leave(MODE.GACHA_LOOP);
    public void OnCoopButtonCallback() => Leave(MODE.COOP_LOOP);
    public void OnGoldButtonCallback() { }

    public void OnShopBoxButtonCallback()
    {
        if (!TakeTap())
            return;
        // Called before the close begins, so the kind of arrival is settled by the time the next
        // scene loads.
        ShopArrival.Shop();
        CloseTo(MODE.SHOP_LOOP);
    }

    public void OnMissionButtonCallback()
    {
        if (!TakeTap())
            return;
        // During this step of the guide the tap goes to the story, otherwise to what is
        // remembered. The arrival is chosen before FinishStep, whose callback closes the page.
        if (guide.IsGuiding(PROGRESS_MYPAGE.BATTLE))
        {
            QuestPageArrival.Story();
            guide.FinishStep(PROGRESS_MYPAGE.CHARACTER, () => CloseTo(MODE.QUEST_LOOP));
            return;
        }
        QuestPageArrival.Remembered();
        CloseTo(MODE.QUEST_LOOP);
    }

    public void OnMenuButtonCallback()
    {
        // Looks at the lock without taking it: the home page stays, and its buttons must still
        // answer after the menu.
        if (clicks.IsOn)
            return;
        SA.m_CommonMenuCtrl.OpenRq();
        if (SA.m_TutorialManager != null)
            guide.GuideThroughMenu();
    }

    public void OnBannerClickCallback(MyPageBannerContent a_Banner)
    {
        // Checked before Follow, because web pages open without asking for the lock themselves. A
        // tap dropped here is not logged either.
        if (clicks.IsOn)
            return;
        // Has to run before the log entry, which records the scene it returns.
        var target = Follow(a_Banner);
        SA.m_HadoopLogManager.Add("MY_PAGE_CLICK_BANNER", "banner_id", a_Banner.GetID(), "banner_type",
            a_Banner.GetMoveType(), "sq_id", ((int)target).ToString(CultureInfo.InvariantCulture));
    }

    public void CloseTo(MODE exit)
    {
        // Stored before the mode changes, since CLOSE_INIT says only that the page closes and not
        // where it leads.
        m_AfterCloseMode = exit;
        mode.Change(MODE.CLOSE_INIT);
    }

    public void ClosePage()
    {
        // After a story the screen is covered already.
        if (!SA.m_CommonCanvasCtrl.IsFade2DIn())
            SA.m_CommonCanvasCtrl.Fade2DIn();
        SA.m_ChangeViewLoadingCtrl.OpenRq(null);
        // Stopped before the scene changes, or a spoken line could run on behind the loading view.
        SA.m_SoundManagerCtrl.StopAllVoice();
        mode.Change(MODE.CLOSE_LOOP);
    }

    public void ChangeSQ()
    {
        // The modes serve as names of exits here; START loads the home page anew.
        SQ? next = m_AfterCloseMode switch
        {
            MODE.START => SQ.MY_PAGE,
            MODE.REQUEST_LOOP => SQ.REQUEST,
            MODE.CHARACTER_INFO_LOOP => SQ.CHARACTER_LIST,
            MODE.DAILY_MISSION_LOOP => SQ.DAILY_MISSION,
            MODE.NOTICE_LOOP => SQ.NOTICE,
            MODE.PRESENT_BOX_LOOP => SQ.PRESENT_BOX,
            MODE.GACHA_LOOP => SQ.GACHA,
            MODE.QUEST_LOOP => SQ.QUEST_PAGE,
            MODE.SCENARIO_MISSION_LOOP => SQ.SCENARIO_MISSION,
            MODE.ACCESSORY_LOOP => SQ.ACCESSORY,
            MODE.PARTY_LOOP => SQ.PARTY,
            MODE.SHOP_LOOP => SQ.SHOP,
            _ => null,
        };
        if (next is { } scene)
            SA.m_SQManager.LoadAsync(scene, null);
    }

    /// <summary>The scene that the banner leads to, as it is logged. Requests and pages count as none.</summary>
    SQ Follow(MyPageBannerContent banner)
    {
        // The exits that close the page go through Leave, and the returned scene is used only for
        // the log.
        switch (banner.GetMoveType())
        {
            case MyPageBannerContentParam.GACHA:
                Leave(MODE.GACHA_LOOP);
                return GachaArrival.Draw(banner.GetGachaControlId());
            // Quest and co-op banners hand over a difficulty as well; the mission banners below
            // pass only chapter and type.
            case MyPageBannerContentParam.QUEST or MyPageBannerContentParam.COOP:
                Leave(MODE.QUEST_LOOP);
                return QuestPageArrival.Chapter(banner.GetChapterID(), banner.GetChapterType(), banner.GetDifficulty());
            case MyPageBannerContentParam.REQUEST:
                Leave(MODE.REQUEST_LOOP);
                return SQ.NONE;
            case MyPageBannerContentParam.SCENARIO_MISSION or MyPageBannerContentParam.MARATHON_MISSION:
                Leave(MODE.QUEST_LOOP);
                return QuestPageArrival.Chapter(banner.GetChapterID(), banner.GetChapterType());
            case MyPageBannerContentParam.WEBVIEW:
                // The home page is not left, so neither the lock nor the sound of TakeTap comes
                // into play.
                SA.m_WebViewCtrl.SetUrl(banner.GetUrl());
                SA.m_WebViewCtrl.OpenRq();
                return SQ.NONE;
            case MyPageBannerContentParam.WEBVIEW_GLIMMET:
                SA.m_CommonMenuCtrl.LoadOrginalWebView(banner.GetUrl());
                return SQ.NONE;
            case MyPageBannerContentParam.WEB_BROWSER:
                Device.OpenBrowser(banner.GetUrl());
                return SQ.NONE;
            case MyPageBannerContentParam.SHOP:
                Leave(MODE.SHOP_LOOP);
                return ShopArrival.Shop();
            default:
                return SQ.NONE;
        }
    }

    bool TakeTap()
    {
        // While the lock is held a tap is dropped without a sound, so two quick taps do not start
        // two exits.
        if (!clicks.Take())
            return false;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        return true;
    }

    void Leave(MODE exit)
    {
        if (TakeTap())
            CloseTo(exit);
    }
}
