/*
 * Takes a visit to the home page from its first requests to the moment the player can use it.
 * Begin chooses the character, the Take methods sort the answers into stories, finished requests
 * and a proposal, and CheckFirstVisit sends the first visit of the day past the greetings.
 * LoadHeader, BuildPage, LoadMiniCharas and CreateBanners then prepare the page behind a covered
 * screen, and OpenPage uncovers it. PickNextEvent starts whatever is still waiting, one thing at a
 * time, until ComeToRest hands the page to the player. IsPageBuilt and IsPageOpen tell when the
 * loading and opening are over.
 */
namespace Tomoshibi;

// What every visit asks the server, and the page that is built from it.
public sealed partial class SQ_MyPageCtrl
{
    void Begin()
    {
        // Must come before SetOnViewCharacter, which falls back on this id for the guide.
        m_NaviCharaId = game_const_mast_Proxy.Get_string("NAVI_CHARA_ID");
        if (IsTriggerTutorial())
        {
            m_IsPossibleEmoteMove = false;
            SetOnViewCharacter(TutorialManager.TUTORIAL_VIEW_CHARA_ID, false);
        }
        else
            SetOnViewCharacter(MainFavorite?.chara_id ?? m_NaviCharaId, true);
        // TakeFinishedRequests compares the finished slots with these numbers, so they have to be
        // loaded first.
        SVO.complete_request_no = RequestProxy.Load_RenditionPlayedRequestNOs();
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnClickBackKey);
        ModeChange(MODE.GET_CHARACTER_LIST_API_INIT);
    }

    void TakeMypageData()
    {
        m_UnReadOpeningEventDatas.Clear();
        if (SVO.m_ShopBannerList.Count > 0)
            SA.m_CommonMenuCtrl.SetShopButtonBalloonText(ShopBannerVO.GetSortedListFirstText(SVO.m_ShopBannerList, SQ_ShopCtrl.SHOP_TRANSITION_TYPE.ALL));
        // Until the tutorial is finished there are no event stories, proposals or greetings, and
        // both request steps are skipped.
        if (!SVO.user_data.IsFinishedMyPageTutorial())
        {
            SVO.request_proposal = null;
            ForgetGreetings();
            CheckFirstVisit();
            return;
        }
        // LoadStory needs the scenario id and MarkOpeningStoryRead needs both, so entries lacking
        // either are left out.
        m_UnReadOpeningEventDatas.AddRange(SVO.mypageDataVo.UnReadOpeningEventDatas.Where(static story =>
            !story.event_id.IsNullOrNullStringOrEmpty() && !story.opening_scenario_id.IsNullOrNullStringOrEmpty()));
        if (SVO.m_IsPlaySetting_HomeProposalReq == 0)
            SVO.request_proposal = null;
        if (SVO.m_IsPlaySetting_HomeBadMode == 0)
            ForgetGreetings();
        ModeChange(MODE.REQUEST_CHECK_API_INIT);
    }

    /// <summary>
    /// Finds the requests that finished since the last visit. With 1 and 2 stored and 2 and 3
    /// finished, slot 3 is queued, the numbers become 1, 2, 3, and 1 is then dropped because its
    /// slot is no longer finished.
    /// </summary>
    void TakeFinishedRequests()
    {
        var finished = SVO.request_slots.FindAll(static slot => slot.status == RequestSlotVO.STATUS_COMPLETED);
        foreach (var slot in finished)
            if (!SVO.complete_request_no.Contains(slot.request_no))
            {
                m_CompletedRequestSlots.Add(slot);
                SVO.complete_request_no.Add(slot.request_no);
            }
        // By now the list contains all finished numbers, so a different count means that old ones
        // are left in it.
        if (SVO.complete_request_no.Count != finished.Count)
            SVO.complete_request_no.RemoveAll(number => !finished.Exists(slot => slot.request_no == number));
        // Saved before the scenes play, so a visit that is cut short does not play them again next
        // time.
        RequestProxy.Save_RenditionPlayedRequestNOs(SVO.complete_request_no);
        ModeChange(MODE.REQUEST_PROPOSAL_API_INIT);
    }

    void TakeProposal()
    {
        // Checked again, because a proposal may have come in since TakeMypageData dropped the
        // earlier one.
        if (SVO.m_IsPlaySetting_HomeProposalReq == 0)
            SVO.request_proposal = null;
        m_ProposalEvent = SVO.request_proposal is not null;
        CheckFirstVisit();
    }

    void CheckFirstVisit()
    {
        var first = PlayerPrefsEx.GetString(OutGameConst.dailyLoginFirstKey, "");
        // With nothing stored, m_IsDailyFirstLogin keeps its value; any stored text other than
        // "true" means that it is not the first visit.
        if (first.Length > 0)
            m_IsDailyFirstLogin = first == "true";
        ModeChange(m_IsDailyFirstLogin ? MODE.SET_FATIGUE_AND_LEFT_EVENT : MODE.UI_LOAD_INIT);
    }

    void LoadHeader()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        SA.m_HeaderCtrl.Init(false, true);
        SA.m_HeaderCtrl.SetActiveCommonObject(true);
        SA.m_HeaderCtrl.SetActiveUiObject(true);
        SA.m_HeaderCtrl.OpenRq();
        ModeChange(MODE.UI_LOAD_LOOP);
    }

    /// <summary>
    /// Starts several loads without waiting for them; IsPageBuilt tells when they are done. The
    /// navigator comes first because IsPageBuilt asks its m_EmoteCtrl.
    /// </summary>
    void BuildPage()
    {
        var isTutorial = IsTriggerTutorial();
        BuildNavigator(isTutorial);
        InitVoiceMaster();
        SA.m_SoundManagerCtrl.LoadCharaSongBgmAsync(SVO.on_view_chara.GetCostumeSongName(SVO.on_view_chara.costume_id));
        SetCharacterVoice(SVO.on_view_chara.voice_key_id, true);

        m_MyPageTickerCtrl!.CloseRq();
        m_MyPageUICtrl!.SetButtonCallbacks(OnGachaButtonCallback, OnDailyMissionButtonCallback, OnNoticeButtonCallback, OnPresentBoxButtonCallback, OnRequestButtonCallback, OnMissionButtonCallback, OnShopBoxButtonCallback);
        SA.m_HeaderCtrl.SetCallbackMenuButton(OnMenuButtonCallback);
        m_CharacterViewMessageCtrl!.Init(false);
        if (m_CommonSelectBGCtrl != null && HasOwnBackground)
            m_CommonSelectBGCtrl!.Init(SVO.on_view_chara.background_id);
        // Made only when a finished request needs it, and kept once it exists.
        if (m_CompletedRequestSlots.Count > 0 && m_RequestEndRenditionCtrl == null && m_MyPageUI!.m_RequestStartEndRenditionPrefab != null)
            m_RequestEndRenditionCtrl = PrefabHolder.InstantiatePrefabTo<RequestStartEndRenditionCtrl>(m_MyPageUI.m_RequestStartEndRenditionPrefab!, m_RequestParent);

        SA.m_HeaderCtrl.SetParent(m_HeaderParent);
        m_MyPageUICtrl.OpenRq();
        m_MyPageTouchMaskCtrl.SetActive(false);
        ModeChange(MODE.UI_CREATE_LOOP);
    }

    static bool HasOwnBackground => !SVO.on_view_chara.background_id.IsNullOrNullStringOrEmpty();

    /// <summary>
    /// The return scene and the selected background count as ready when this visit has no use for
    /// them.
    /// </summary>
    bool IsPageBuilt => m_MyPageTickerCtrl!.IsClose() && m_EmoteCtrl!.IsLoadedFile() && m_MyPageUICtrl!.IsOpen() && !SA.m_SoundManagerCtrl.m_IsLoading
        && m_MyPageBGCtrl!.isLoadedBackground && (m_CompletedRequestSlots.Count == 0 || m_RequestEndRenditionCtrl != null)
        && (m_CommonSelectBGCtrl == null || !HasOwnBackground || m_CommonSelectBGCtrl!.m_IsLoadCompleted);

    void LoadMiniCharas()
    {
        // Cleared before the coroutine starts, since that sets it to true at its end.
        m_IsLoadedMiniChara = false;
        if (m_CompletedRequestSlots.Count == 0)
        {
            ModeChange(MODE.BANNER_CREATE_INIT);
            return;
        }
        ModeChange(MODE.MINI_CHARA_LOAD_LOOP);
        StartRoutine(CompletedRequestMiniCharaLoad());
    }

    void CreateBanners()
    {
        // While the player's next quest is the one named by this constant, banners of the type
        // WEBVIEW_GLIMMET are left out.
        var isQuestionary = SVO.user_data.next_quest_id == game_const_mast_Proxy.Get_string("QUESTIONARY_OPEN_QUEST_ID");
        m_MyPageBannerCarouselScroll!.Init([.. SVO.mypageDataVo.bannerDatas
            .Where(banner => !(isQuestionary && banner.banner_type == MyPageBannerContentParam.WEBVIEW_GLIMMET))
            .Select(static banner => new MyPageBannerContentParam(banner.image_path, banner.priority, banner.banner_type, banner.url, banner.chapter_id, banner.chapter_type, banner.difficulty,
                banner.gacha_control_id, banner.server_url, banner.fileName, banner.updateTime, 0L))], OnBannerClickCallback);
        ModeChange(MODE.BANNER_CREATE_LOOP);
    }

    void TellMissingBanner()
    {
        // The mode is set before the dialog opens, so it cannot overwrite the one its callback
        // sets.
        ModeChange(MODE.BANNER_LOAD_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.TellNextMissing(m_MyPageBannerCarouselScroll!.GetErrorUrlList(), () => ModeChange(MODE.BANNER_LOAD_ERROR_DIALOG_LISTCHECK));
    }

    void OpenPage()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        m_EmoteRenderImageCtrl.OpenRq();
        m_CharacterViewInputCtrl!.Open();

        if (IsTickerShown)
            OpenTicker();
        // The page stays locked while an event waits; ComeToRest unlocks it.
        SetInteractive(!IsEventSequence);
        m_MyPageUICtrl!.SetCampaignEffectActive(!IsExistsMypageTutorialOrADVEvent());
        ShowBackground();
        SetCharacterVoice(SVO.on_view_chara.voice_key_id, true);
        var song = SVO.on_view_chara.GetCostumeSongName(SVO.on_view_chara.costume_id);
        // A costume without a song of its own gets the common one. The name is kept, because
        // greetings and stories interrupt the music and the page returns to it.
        m_CurrentBgmName = song.Length > 0 ? song : BGM_NAME;
        PlayBGM(m_CurrentBgmName);
        if (IsEventSequence)
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        m_IsPlayHomeVoice = false;
        ModeChange(MODE.UI_OPEN_LOOP);
    }

    void ShowBackground()
    {
        if (m_CommonSelectBGCtrl == null)
            return;
        // A background equal to the character's default counts as the normal one. Just one of the
        // two controls is left active.
        var isOwn = HasOwnBackground && SVO.on_view_chara.background_id != SVO.on_view_chara.m_chara_mast_VO?.default_bg;
        m_CommonSelectBGCtrl!.Node.Active = isOwn;
        m_MyPageBGCtrl!.SetActive(!isOwn);
    }

    bool IsPageOpen => !SA.m_CommonCanvasCtrl.IsFade() && !SA.m_SoundManagerCtrl.m_IsLoading && m_EmoteRenderImageCtrl.IsOpen() && IsTickerReady && SA.m_ChangeViewLoadingCtrl.IsClose();

    void GoOnFromOpening()
    {
        SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = true;
        ModeChange(SVO.m_IsNoticeDisplayedMyPageOnce ? MODE.MYPAGE_OPEN_MESSAGE_OPEN_LOOP : MODE.HOME_NEWS_BANNER_INIT);
    }

    /// <summary>
    /// The order is event openings, returned requests, the proposal, greetings, then rest. With a
    /// returned request and a proposal both waiting, the first condition fails and the return plays
    /// first.
    /// </summary>
    void PickNextEvent()
    {
        if (IsCompleteUnReadEvent || (!IsCompleteQuests && m_ProposalEvent))
        {
            // Takes off the touch mask that OpenPage put on for the event sequence.
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
            SA.m_CommonCanvasCtrl.Fade2DIn();
            ModeChange(MODE.ADV_EVENT_START_INIT);
        }
        else if (IsCompleteQuests)
            ModeChange(MODE.COMPLETE_REQUEST_RENDITION_LOAD_INIT);
        else if (m_DailyLoginPlayFatigueEvent || m_DailyLoginPlayLeftEvent)
            ModeChange(MODE.ADV_EVENT_OPEN_INIT);
        else
            ComeToRest();
    }

    void ComeToRest()
    {
        // The first visit gets the login line, chosen by status and time of day; later ones get a
        // line by trust level.
        if (!SVO.m_IsVisitMyPageOnce)
        {
            SVO.m_IsVisitMyPageOnce = true;
            PlayLoginVoice();
        }
        else if (!m_IsPlayHomeVoice)
            PlayVoiceTrustLevel();
        m_IsPlayHomeVoice = true;
        SetInteractive(true);
        m_MyPageUICtrl!.SetCampaignEffectActive(!IsExistsMypageTutorialOrADVEvent());
        ChangeBehindMask(MODE.TUTORIAL_CHECK);
    }

    /// <summary>The page after a story that lay over it.</summary>
    void ReopenPage()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_HeaderCtrl.OpenRq();
        m_MyPageUICtrl!.OpenRq();
        if (IsTickerShown)
            OpenTicker();
        SetInteractive(!IsEventSequence);
        m_MyPageUICtrl.SetCampaignEffectActive(!IsExistsMypageTutorialOrADVEvent());
        // BringInStory switched this background off. ShowBackground does nothing without a
        // selectable background, so it is switched on here first.
        m_MyPageBGCtrl!.SetActive(true);
        ShowBackground();
        PlayBGM(m_CurrentBgmName);
        ModeChange(MODE.MYPAGE_REOPEN_LOOP);
    }
}
