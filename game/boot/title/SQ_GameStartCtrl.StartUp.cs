/*
 * Prepares the title from the first frame until it is open and the log-in can begin. The steps run
 * by mode: reset of sound and shared state, platform, built-in sounds, first request for the
 * settings, game services, then the screen with its character, voices and music. Neither failed
 * settings nor a refused sign-in keeps the title from opening. The outcome of the first settings
 * request is kept in m_IsFailedGetStaticData, and AskSettingsAgain repeats the request only if it
 * failed.
 */
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

// From the first frame to the open title.
public sealed partial class SQ_GameStartCtrl
{
    /// <summary>
    /// The two keys belong together: they come from the same index in LoadScreen, or both from the
    /// character in UseVoiceOfChara.
    /// </summary>
    string m_LogoVoiceKey = "";
    string m_GameStartVoiceKey = "";
    bool m_IsFailedGetStaticData;

    /// <summary>
    /// The voice is waited for only if a character has an id; without one the image alone decides.
    /// </summary>
    bool IsScreenLoaded =>
        m_GameStartCtrl.IsLoadedChara() && (m_GameStartCtrl.GetLoadedCharaId().IsNullOrNullStringOrEmpty() || !SA.m_SoundManagerCtrl.m_IsLoading);
    bool IsScreenOpen => m_GameStartCtrl.IsOpen() && SA.m_ChangeViewLoadingCtrl.IsClose() && !SA.m_SoundManagerCtrl.IsPlayingAnyVoice();

    void Begin()
    {
        if (SVO.IsIphoneX())
        {
            m_FullbackTransform.LocalScale = m_FlushTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
            SA.m_CommonCanvasCtrl.SetIphoneXFullScreen(m_BackTransform);
            SA.m_CommonCanvasCtrl.SetIphoneXFullScreen(m_NoRideOnSafeAreaParent);
        }
        SQ_Takeover.FinishReset();
        SVO.SetDefault();
        FPSManager.Init();
        // Unloads what an earlier scene may have left in these categories before the title loads
        // its own sounds.
        foreach (var category in (CATEGORY[])[CATEGORY.VOICE, CATEGORY.BGM, CATEGORY.SE])
            SA.m_SoundManagerCtrl.UnloadByCategory(category);
        SA.m_HeaderCtrl.SetActiveUiObject(false);
        SA.m_HeaderCtrl.SetActiveCommonObject(false);
        m_Mode.Change(MODE.GLIMMET_INITIALIZED);
    }

    void StartPlatform()
    {
        // Until the platform reports itself ready the mode stays the same, so this step is tried
        // again.
        if (!OutGameUtility.ChangeGlimmetInitialized())
            return;
        OpenErrorDialog();
        m_Mode.Change(MODE.LOAD_INTERNAL_SOUND_INIT);
    }

    void LoadSounds()
    {
        SA.m_SoundManagerCtrl.LoadCommonSoundAsync();
        m_Mode.Change(MODE.LOAD_INTERNAL_SOUND_LOOP);
    }

    void AskSettingsFirst()
    {
        m_IsFailedGetStaticData = false;
        m_RecoverMode = MODE.FIRST_GET_STATIC_DATA_API_INIT;
        // Called directly and not through m_Mode.Call: TakeSettingsFirst receives the outcome and
        // goes on in both cases.
        CommonProxy.GetStaticData();
        m_Mode.Change(MODE.FIRST_GET_STATIC_DATA_API_LOOP);
    }

    /// <summary>The title opens in any case; a failure is told when the log-in needs the answer.</summary>
    void TakeSettingsFirst(bool succeeded)
    {
        m_IsFailedGetStaticData = !succeeded;
        m_Mode.Change(MODE.GPGS_SYSTEM_INIT);
    }

    void ActivateGameServices()
    {
        PGpgsUtil.ActivateGpgs();
        // Activation has to come first, since SignInGpgs refuses until it is done. A player whose
        // last sign-in failed gets the button instead of another automatic request.
        m_Mode.Change(PGpgsUtil.IsAutologinSkip() ? MODE.GPGS_LOGIN_BTN_ON : MODE.GPGS_LOGIN_START);
    }

    void SignInToGameServices()
    {
        m_GameStartButtonCtrl.Node.Active = false;
        m_GameStartButtonCtrl.SetEnableGpgsButton(false);
        // False means a request is still running, and the mode stays so that the step can be
        // repeated. A player already signed in also gives true and passes through the waiting
        // mode.
        if (PGpgsUtil.SignInGpgs())
            m_Mode.Change(MODE.GPGS_LOGIN_LOOP);
    }

    void OfferGameServices(bool isOffered)
    {
        m_GameStartButtonCtrl.SetEnableGpgsButton(isOffered);
        m_GameStartButtonCtrl.SetCallbackGpgsButton(isOffered ? OnTap(() => m_Mode.Change(MODE.GPGS_LOGIN_START)) : null);
        m_Mode.Change(MODE.GPGS_SYSTEM_FINISH);
    }

    void LoadScreen()
    {
        // One index serves both lists, so that the greeting and the start voice match; the lists
        // must therefore be equally long.
        var voice = Dice.Range(0, OutGameConst.voice_titles.Length);
        m_LogoVoiceKey = OutGameConst.voice_titles[voice];
        m_GameStartVoiceKey = OutGameConst.voice_gameStarts[voice];
        // The key is read when the voice is played, so a character loaded in the meantime can
        // still replace it.
        m_GameStartCtrl.Init(() => SA.m_SoundManagerCtrl.PlayVoice(m_LogoVoiceKey, 1f, 1f));
        m_GameStartCtrl.LoadCharaImage(UseVoiceOfChara);

        m_GameStartButtonCtrl.Init();
        m_GameStartButtonCtrl.SetInquiryCount(0);
        m_GameStartButtonCtrl.SetEnableStartButton(true);
        m_GameStartButtonCtrl.SetCallbackDeleteResourcesButton(OnTap(() => m_Mode.Change(MODE.DELETE_ALL_RESOURCES_DIALOG_INIT)));
        m_GameStartButtonCtrl.SetCallbackTakeOverButton(OnTap(OpenTakeover));
        m_GameStartButtonCtrl.SetCallbackInquiryButton(OnTap(OnInformation));
        m_GameStartButtonCtrl.SetCallbackNewsButton(OnTap(() => m_Mode.Change(MODE.NEWS_INIT)));
        // Not wrapped in OnTap like the menu buttons, because OnTapScreen must also hear taps
        // during maintenance, outside CLICK_LOOP.
        m_GameStartButtonCtrl.SetCallbackScreenButton(OnTapScreen);
        // The buttons are set up but stay hidden until OpenButtons, after the log-in.
        m_GameStartButtonCtrl.Node.Active = false;
        m_Mode.Change(MODE.LOAD_LOOP);
    }

    void UseVoiceOfChara(bool isLoaded)
    {
        // Without a character image the keys drawn in LoadScreen remain in use.
        if (!isLoaded)
            return;
        (m_LogoVoiceKey, m_GameStartVoiceKey) = ("v0002", "v0001");
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY_NAME, m_GameStartCtrl.GetLoadedCharaId());
    }

    void BeginMusic()
    {
        // Puts the buttons directly after the title screen among its siblings.
        m_GameStartButtonCtrl.Node.SiblingIndex = m_GameStartCtrl.Node.SiblingIndex + 1;
        SA.m_SoundManagerCtrl.PlayBGMForce(BGM_NAME, 1f);
        m_Mode.Change(MODE.GAME_START_OPEN_INIT);
    }

    void OpenScreen()
    {
        // Back to "nothing answered yet", so a status from before does not count for this log-in.
        m_PlayerStatus = -1;
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        m_GameStartCtrl.OpenRq();
        m_Mode.Change(MODE.GAME_START_OPEN_LOOP);
    }

    /// <summary>Until the home page allows them again, scenes change without a comic.</summary>
    void LeaveComics()
    {
        SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = false;
        m_Mode.Change(MODE.BEFORE_CALL_APIS_INIT);
    }

    void AskSettingsAgain()
    {
        // The settings arrived with the first request, so the log-in begins at once.
        if (!m_IsFailedGetStaticData)
        {
            m_Mode.Change(MODE.GLIMMET_GET_PLAYER_STATUS_INIT);
            return;
        }
        m_Mode.Call(MODE.GET_STATIC_DATA_API_LOOP, CommonProxy.GetStaticData);
    }

    /// <summary>The menu listens only while the title waits for a tap.</summary>
    Action OnTap(Action action) => () =>
    {
        // Checked at the moment of the tap, not when the button is set up.
        if (m_Mode.Now == MODE.CLICK_LOOP)
            action();
    };
}
