/*
 * Runs the screens of a visit: a sheet or campaign slides in, today's gift is stamped, the message
 * is spoken, and after a tap the scroll slides out and ChooseNext picks what follows. Update calls
 * these methods by mode, and each one ends by setting the next mode or returns to be called again
 * in the next frame. Flags say which extras are still due, and m_ParallelLoginBonusIndex says how
 * far the special sheets have come. A change of picture happens under a white fade or behind the
 * loading curtain, with the mode that follows kept in m_Mode.Recover.
 */
namespace Tomoshibi;

public sealed partial class SQ_LoginBonusCtrl
{
    const float WhiteFadePerSecond = 2f;

    public void InitLoginBonusSheet(LoginBonusSheetVO loginBonusSheet, string meesage)
    {
        m_LoginBonusUICtrl.Init(loginBonusSheet, false);
        m_LoginBonusMessageCtrl.LoginBonusSetMessage(meesage, loginBonusSheet, true);
    }

    public void InitParallelLoginBonussheet(LoginBonusSheetVO loginBonusSheet, bool isDrawTalkName)
    {
        m_LoginBonusUICtrl.Init(loginBonusSheet, true);
        m_LoginBonusMessageCtrl.ParallelLoginBonusSetMessage(loginBonusSheet, isDrawTalkName);
    }

    void InitUsualSheet() => InitLoginBonusSheet(Player.loginBonusVo.loginBonusSheet, text_mast_Proxy.Get_string("LOGIN_BONUS_MESSAGE_ONE"));

    /// <summary>
    /// Sheets fall with a sound; campaign and comeback gifts open without it.
    /// </summary>
    void OpenScreen(MODE next, bool isSheet)
    {
        m_LoginBonusUICtrl.OpenRq();
        if (isSheet)
            SA.m_SoundManagerCtrl.PlaySE(OutGameConst.loginBonusFallListSEKey);
        m_Mode.Change(next);
    }

    void AwaitScreen(MODE next)
    {
        if (!m_LoginBonusUICtrl.isAnimating)
            m_Mode.Change(next);
    }

    /// <summary>
    /// Serves the usual sheet and also a sheet that begins tomorrow; the companion moves once the
    /// scroll lies still.
    /// </summary>
    void AwaitSheet()
    {
        if (m_LoginBonusUICtrl.isAnimating)
            return;
        m_EmoteCtrl.PlayAppearAnimation();
        GoToStampOrMessage();
    }

    /// <summary>Nothing is received today from a sheet that begins tomorrow.</summary>
    void GoToStampOrMessage()
    {
        // The flag counts for one sheet: it is cleared as soon as it is read, so the sheet after
        // it is stamped again.
        m_Mode.Change(m_IsSkipMarkAnimation ? MODE.MESSAGE_INIT : MODE.MARK_ANIME_INIT);
        m_IsSkipMarkAnimation = false;
    }

    void LoadParallelPicture()
    {
        ShowParallelPicture(true);
        m_BackgroundCtrl.ParallleBgSpriteLoad(m_ParallelLoginBonusIndex);
        // Noted while the index still points at this sheet; AwaitParallelSheet moves it on.
        NoteParallelExtras(m_ParallelLoginBonusIndex);
        m_Mode.Change(MODE.PARALELLE_LOGIN_BONUS_UI_LOAD_LOOP);
    }

    void AwaitParallelPicture()
    {
        if (!m_BackgroundCtrl.isParallelImageLoaded)
            return;
        // Without a picture the companion and her room come back, so the sheet is still shown.
        if (m_BackgroundCtrl.isNullParallelSprite)
            ShowParallelPicture(false);
        // The first special sheet may load while the curtain of the scene change is still down,
        // and then that curtain is lifted. Later ones, and one that follows the comeback gifts,
        // were covered in white by GoToParallelSheet.
        if (SA.m_ChangeViewLoadingCtrl.IsOpen())
            SetFadeOut(MODE.PARALLEL_LOGIN_BONUS_UI_OPEN_INIT);
        else
            SetWhiteFadeOut(MODE.PARALLEL_LOGIN_BONUS_UI_OPEN_INIT);
    }

    /// <summary>A special sheet brings a picture of its own in place of the companion and her room.</summary>
    void ShowParallelPicture(bool isShown)
    {
        m_EmoteRenderImageCtrl.Node.Active = !isShown;
        // Whoever was hidden begins closed.
        if (!isShown)
            m_EmoteRenderImageCtrl.OpenRq();
        SetBackGroundActive(!isShown, isShown, false);
        m_LoginBonusUICtrl.SetRollImageActive(!isShown);
    }

    void AwaitParallelSheet()
    {
        // Scroll and picture slide in on their own clocks, so both must be over.
        if (m_LoginBonusUICtrl.isAnimating || m_BackgroundCtrl.IsPlayingSlideInAnimation())
            return;
        // She is visible on a special sheet just when its picture is missing.
        if (m_BackgroundCtrl.isNullParallelSprite)
            m_EmoteCtrl.PlayAppearAnimation();
        // From here on the index names the next special sheet, and index - 1 the one on show.
        m_ParallelLoginBonusIndex++;
        GoToStampOrMessage();
    }

    void LoadUsualPicture()
    {
        // This shows the old room again, so it goes before Init, which hides the room until the
        // new picture is there.
        ShowParallelPicture(false);
        m_BackgroundCtrl.Init(OutGameConst.loginBonusBackgroundId);
        m_Mode.Change(MODE.LOGIN_BONUS_UI_LOAD_LOOP);
    }

    void AwaitUsualPicture()
    {
        if (m_BackgroundCtrl.isLoaded)
            SetWhiteFadeOut(MODE.UI_OPEN_INIT);
    }

    void StampToday()
    {
        m_LoginBonusUICtrl.PlayIconAnimation();
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.loginBonusGetItemSEKey);
        m_Mode.Change(MODE.MARK_ANIME_LOOP);
    }

    void AwaitStamp()
    {
        if (!m_LoginBonusUICtrl.isMarkisAnimating)
            m_Mode.Change(MODE.MESSAGE_INIT);
    }

    /// <summary>
    /// Runs every frame of MESSAGE_LOOP, so a tap is accepted from the first frame of the message
    /// on.
    /// </summary>
    void Speak()
    {
        m_ClickLock.IsOn = false;
        m_LoginBonusMessageCtrl.UpdateTextSending(false);
    }

    void GoOn()
    {
        // A tap during the text completes it and returns to MESSAGE_LOOP, where Speak unlocks the
        // next tap.
        if (m_LoginBonusMessageCtrl.isPlay)
        {
            m_LoginBonusMessageCtrl.UpdateTextSending(true);
            m_Mode.Change(MODE.MESSAGE_LOOP);
        }
        else
            m_Mode.Change(m_HasComebackBonus || m_IsNextLoginBonus || m_IsCampaignBonus || m_OpenedParallelLoginBonus ? MODE.UI_CLOSE_INIT : MODE.CLOSE_INIT);
    }

    void CloseScreen()
    {
        m_LoginBonusMessageCtrl.Init();
        m_LoginBonusUICtrl.CloseRq();
        m_Mode.Change(MODE.UI_CLOSE_LOOP);
    }

    void ChooseNext()
    {
        if (m_LoginBonusUICtrl.isAnimating)
            return;
        // The order of these tests is the order of the visit. With comeback gifts and one special
        // sheet that has both extras, it runs: comeback, special sheet, its campaign, its
        // following sheet, usual sheet, the sheet after that, usual campaign. Index - 1 is valid
        // below, because the comeback branch comes first and a special sheet has been shown by
        // then.
        if (Take(ref m_HasComebackBonus))
            ComebackBonusAfterMode();
        else if (Take(ref m_IsParallelCampaignBonus))
            AfterCampaignMode(Player.parallelLoginBonusVoList[m_ParallelLoginBonusIndex - 1]);
        else if (Take(ref m_IsNextParallelLoginBonus))
            AfterNextLoginBonusMode(Player.parallelLoginBonusVoList[m_ParallelLoginBonusIndex - 1].nextLoginBonusSheet);
        else if (m_ParallelLoginBonusIndex < Player.parallelLoginBonusVoList.Count)
            GoToParallelSheet();
        else if (m_OpenedParallelLoginBonus)
            ParallelLoginBonusAfterMode();
        else if (Take(ref m_IsNextLoginBonus))
            AfterNextLoginBonusMode(Player.loginBonusVo.nextLoginBonusSheet);
        else if (Take(ref m_IsCampaignBonus))
            AfterCampaignMode(Player.loginBonusVo);
        else
            m_Mode.Change(MODE.CLOSE_INIT);

        // Reads and clears in one go, so an extra is shown once and the next call falls through to
        // the test after it.
        static bool Take(ref bool flag)
        {
            var was = flag;
            flag = false;
            return was;
        }
    }

    void GoToParallelSheet()
    {
        m_LoginBonusUICtrl.EnabledUIRoot(true);
        // The sheet is filled while the scroll is out of view; its picture is read once the white
        // covers the scene.
        InitParallelLoginBonussheet(Player.parallelLoginBonusVoList[m_ParallelLoginBonusIndex].loginBonusSheet, false);
        SetWhiteFadeIn(MODE.PARALLEL_LOGIN_BONUS_UI_LOAD_INIT);
    }

    public void ComebackBonusAfterMode()
    {
        if (m_OpenedParallelLoginBonus)
        {
            GoToParallelSheet();
            return;
        }
        // The room and the companion are already on show, so no fade is needed here.
        InitUsualSheet();
        m_LoginBonusUICtrl.EnabledUIRoot(true);
        m_Mode.Change(MODE.UI_OPEN_INIT);
    }

    public void AfterCampaignMode(LoginBonusVO loginBonusVo)
    {
        m_LoginBonusUICtrl.EnabledUIRoot(false);
        m_LoginBonusMessageCtrl.CampaignSetMessage();
        m_LoginBonusUICtrl.InitCampaign(loginBonusVo);
        m_Mode.Change(MODE.CAMPAIGN_OPEN_INIT);
    }

    public void AfterNextLoginBonusMode(LoginBonusSheetVO nextLoginBonusSheet)
    {
        m_LoginBonusUICtrl.EnabledUIRoot(true);
        m_LoginBonusUICtrl.Refresh(nextLoginBonusSheet);
        m_LoginBonusMessageCtrl.NextLoginBonusSetMessage(text_mast_Proxy.Get_string("NEXT_LOGIN_BONUS_MESSAGE_ONE"),
            text_mast_Proxy.Get_string("NEXT_LOGIN_BONUS_MESSAGE_THREE"), nextLoginBonusSheet);
        // Nothing of this sheet has been received, so AwaitSheet must go straight to the message.
        m_IsSkipMarkAnimation = true;
        m_Mode.Change(MODE.UI_OPEN_INIT);
    }

    public void ParallelLoginBonusAfterMode()
    {
        m_LoginBonusUICtrl.EnabledUIRoot(true);
        InitUsualSheet();
        // Once this is false, ChooseNext can't come back here and moves on to the extras of the
        // usual sheet.
        m_OpenedParallelLoginBonus = m_IsSkipMarkAnimation = false;
        SetWhiteFadeIn(MODE.LOGIN_BONUS_UI_LOAD_INIT);
    }

    public void SetFadeIn(MODE iMode) => Fade(iMode, MODE.FADE_IN_INIT);
    public void SetWhiteFadeIn(MODE iMode) => Fade(iMode, MODE.WHITE_FADE_IN_INIT);
    public void SetFadeOut(MODE iMode) => Fade(iMode, MODE.FADE_OUT_INIT);
    public void SetWhiteFadeOut(MODE iMode) => Fade(iMode, MODE.WHITE_FADE_OUT_INIT);

    void Fade(MODE afterwards, MODE fade)
    {
        // There is one Recover, so a second fade begun before the first is over would replace
        // where the first leads.
        m_Mode.Recover = afterwards;
        m_Mode.Change(fade);
    }

    void CoverInWhite()
    {
        // Speed and colour are set before the fade starts, and they stay on the shared canvas
        // until BeginLeaving puts them back.
        SA.m_CommonCanvasCtrl.SetFade2DPerSeconds(WhiteFadePerSecond, WhiteFadePerSecond);
        SA.m_CommonCanvasCtrl.SetFade2DColor(1f, 1f, 1f);
        SA.m_CommonCanvasCtrl.Fade2DIn();
        m_Mode.Change(MODE.WHITE_FADE_IN_LOOP);
    }

    void AwaitWhite()
    {
        if (SA.m_CommonCanvasCtrl.IsFade())
            return;
        // The loading sign appears once all is white, and UncoverFromWhite takes it away.
        SA.m_APILoadingCtrl.OpenRq();
        m_Mode.Change(m_Mode.Recover);
    }

    void LiftCurtain()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        SlideParallelPictureIn();
        m_Mode.Change(MODE.FADE_OUT_LOOP);
    }

    void UncoverFromWhite()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_APILoadingCtrl.CloseRq();
        SlideParallelPictureIn();
        m_Mode.Change(MODE.WHITE_FADE_OUT_LOOP);
    }

    void SlideParallelPictureIn()
    {
        // A sheet without a picture of its own has that image switched off, so nothing slides and
        // AwaitParallelSheet doesn't wait for it.
        if (m_BackgroundCtrl.enabledParallelLoginBonusBg)
            m_BackgroundCtrl.PlayParallelBgSlideInAnimation();
    }
}
