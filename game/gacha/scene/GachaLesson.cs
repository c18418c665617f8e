/*
 * Leads a new player through the first draw with a speaking navigator, as steps of the page's mode
 * machine. The visit's m_TutorialProgress remembers the stage: BATTLE_AFTER, GACHA_BEFORE, GACHA
 * for the draw itself, then GACHA_AFTER. Each talk runs through Open, Speak and the player's
 * touches; the first two end in Close and GoOn, the last in CoverScreen and Leave. LoadNavigator
 * and TakeNavigator have to come before any talk. After the draw SendProgress reports it, and
 * EndDraw chooses between showing the prizes and the closing words.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>A new player's first draw: somebody speaks before it and after it, and nothing else can be touched.</summary>
public sealed class GachaLesson(SceneModes<MODE> mode, PageFrame<MODE> page,
    GachaVisit visit, GachaTopScreenCtrl topScreen, GachaCarouselScroll carousel, Node scene)
{
    const int Battle = (int)TutorialManager.CATEGORY.BATTLE, Drawn = (int)MemberProxy.TutorialStatus.FINISH_GACHA_INTRODUCTION_MESSAGE;
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Null until TakeNavigator has run, so IsOpen, IsClose and the talking methods must not be
    /// used earlier.
    /// </summary>
    SQ_TutorialNavigatorCtrl m_NaviCtrl = null!;

    static bool IsStill => !SA.m_CommonCanvasCtrl.IsFade();
    /// <summary>
    /// All that LoadNavigator sets going has to be finished: the manager exists, the navigator is
    /// set up and the tip screen is closed.
    /// </summary>
    public static bool IsLoaded =>
        SA.m_TutorialManager != null && SQ_TutorialNavigatorCtrl.Instance is { IsSetupComplete: true } && SA.m_TipLoadingCtrl.IsClose();
    public bool IsOpen => !m_NaviCtrl.IsUIOpenRq() && IsStill;
    public bool IsClose => !m_NaviCtrl.IsUICloseRq() && IsStill;

    /// <summary>
    /// Progress below Drawn starts the lesson from its first talk; from Drawn on there is no
    /// lesson.
    /// </summary>
    public void Begin() => visit.m_TutorialProgress = SVO.user_data.ProgressOf(TutorialManager.CATEGORY.BATTLE) < Drawn
        ? TutorialProgress.BATTLE_AFTER : TutorialProgress.NONE;

    /// <summary>Nothing but the first draw is offered. Who has drawn already, and stopped before that was noted, goes on behind it.</summary>
    public MODE KeepOwnGacha()
    {
        var key = game_const_mast_Proxy.Get_string("TUTORIAL_NEW_PLAYER_GACHA_KEY");
        // The key is compared as a prefix, and the first match is taken. A missing gacha is an
        // error only at the GACHA stage, where the player is about to draw; at other stages the
        // draw counts as done and its progress is sent.
        if (SVO.m_GachaList.Find(group => group.gacha_control_id.StartsWith(key, StringComparison.Ordinal)) is not { } own)
            return visit.m_TutorialProgress == TutorialProgress.GACHA ? MODE.GACHA_EMPTY_LIST_ERROR_DIALOG_INIT : MODE.TUTORIAL_PROGRESS_API_INIT;
        // Replaces the shared list itself, so whatever reads it afterwards finds this one gacha.
        SVO.m_GachaList = [own];
        return MODE.GACHA_LIST_API_END;
    }

    public void LoadNavigator()
    {
        // Each part is requested only where it is missing, so coming here again does not load it
        // twice.
        if (SA.m_TutorialManager == null)
            TutorialManager.LoadUIPrefab(scene, null);
        if (SQ_TutorialNavigatorCtrl.Instance == null)
            SA.m_SQManager.LoadAsyncAdditive(SQ.TUTORIAL_NAVIGATOR, null);
        if (!SA.m_TipLoadingCtrl.IsClose())
            SA.m_TipLoadingCtrl.CloseRq();
        mode.Change(MODE.TUTORIAL_NAVI_LOAD_LOOP);
    }

    public void TakeNavigator()
    {
        m_NaviCtrl = SQ_TutorialNavigatorCtrl.Instance!;
        m_NaviCtrl.SetBGActive(visit.NeedToOpenTutorialNavi);
        m_NaviCtrl.SetOnTouchScreenCallback(OnClickTutorialNavi);
        mode.Change(MODE.UI_OPEN_INIT);
    }

    public void Open()
    {
        // Every stage other than the two named gets the words for after the draw.
        m_NaviCtrl.MessageSetup(visit.m_TutorialProgress switch
        {
            TutorialProgress.BATTLE_AFTER => SQ_TutorialNavigatorCtrl.MESSAGE_TYPE.BATTLE_AFTER,
            TutorialProgress.GACHA_BEFORE => SQ_TutorialNavigatorCtrl.MESSAGE_TYPE.GACHA_BEFORE,
            _ => SQ_TutorialNavigatorCtrl.MESSAGE_TYPE.GACHA_AFTER
        });
        // Close calls Fade2DIn after the BATTLE_AFTER talk, and this call is its counterpart for
        // the next one.
        if (visit.m_TutorialProgress == TutorialProgress.GACHA_BEFORE)
        {
            SA.m_CommonCanvasCtrl.Fade2DOut();
            PlayBGM(TUTORIAL_BGM_NAME);
        }
        m_NaviCtrl.UIOpenRq();
        SetTutorialUI();
        mode.Change(MODE.TUTORIAL_NAVI_OPEN_LOOP);
    }

    void SetTutorialUI()
    {
        SA.m_HeaderCtrl.SetInteractiveHeaderButtonsWithColorChange(false);
        carousel.GetGachaInfoButton().SetInteractive(false);
        carousel.GetGachaHistoryButton().SetInteractive(false);
        topScreen.GetAddGoldCoinButton().SetInteractiveExceptColor(false);
        topScreen.GetAddGoldCoinButton().SetColor(grey);
    }

    public void Speak()
    {
        m_NaviCtrl.NextMessage();
        mode.Change(MODE.TUTORIAL_NAVI_LOOP);
    }

    void OnClickTutorialNavi()
    {
        // Touches count only while a message stands open in the talking mode. One during opening
        // or closing would otherwise skip a message or change the mode a second time.
        if (mode.Now != MODE.TUTORIAL_NAVI_LOOP || !m_NaviCtrl.IsMessageOpen())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // After the last message the GACHA_AFTER talk leaves the page, while the earlier talks
        // only close the navigator and go on.
        if (SQ_TutorialNavigatorCtrl.IsExistNextMessage())
            m_NaviCtrl.NextMessage();
        else
            mode.Change(visit.m_TutorialProgress == TutorialProgress.GACHA_AFTER ? MODE.TUTORIAL_CLOSE_INIT : MODE.TUTORIAL_NAVI_CLOSE_INIT);
    }

    public void Close()
    {
        m_NaviCtrl.UICloseRq();
        if (visit.m_TutorialProgress == TutorialProgress.BATTLE_AFTER)
            SA.m_CommonCanvasCtrl.Fade2DIn();
        mode.Change(MODE.TUTORIAL_NAVI_CLOSE_LOOP);
    }

    public void GoOn()
    {
        m_NaviCtrl.SetBGActive(false);
        // Read before the stage is overwritten, because both the next stage and the next mode
        // depend on it. BATTLE_AFTER becomes GACHA_BEFORE and the navigator opens again;
        // GACHA_BEFORE becomes GACHA and the player may draw.
        var isTold = visit.m_TutorialProgress == TutorialProgress.GACHA_BEFORE;
        visit.m_TutorialProgress = isTold ? TutorialProgress.GACHA : TutorialProgress.GACHA_BEFORE;
        mode.Change(isTold ? MODE.INPUT_WAIT_INIT : MODE.TUTORIAL_NAVI_OPEN_INIT);
    }

    /// <summary>
    /// Sends the same status that Begin compares with, so once the player's data holds it a later
    /// visit starts without the lesson.
    /// </summary>
    public void SendProgress() => mode.Call(MODE.TUTORIAL_PROGRESS_API_LOOP, static () => MemberProxy.TutorialProgress(Battle, Drawn));

    /// <summary>The draw counts for the server already, so only "try again" and the title are offered.</summary>
    public void HandleError(string code)
    {
        // Away from the GACHA stage, KeepOwnGacha takes a missing gacha as already drawn instead
        // of reporting an empty list.
        visit.m_TutorialProgress = TutorialProgress.PROGRESS_API;
        mode.HandleError(code, MODE.TUTORIAL_PROGRESS_API_INIT, SA.m_SQManager.ReturnTitle);
    }

    /// <summary>Who drew before he stopped the last time has nothing to see any more.</summary>
    public void EndDraw()
    {
        // An answer in the visit means the draw was made just now, and its prizes are shown first.
        // Without one the lesson goes straight to its closing words.
        if (visit.m_GachaResultResponseVO is not null)
        {
            page.Cover(MODE.GACHA_RENDITION_LOAD_INIT, isDarkened: true);
            return;
        }
        visit.m_TutorialProgress = TutorialProgress.GACHA_AFTER;
        mode.Change(MODE.GACHA_LIST_API_SKIP);
    }

    public void CoverScreen()
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        SA.m_SoundManagerCtrl.StopAllVoice();
        SA.m_HeaderCtrl.SetActiveUiObject(false);
        mode.Change(MODE.TUTORIAL_CLOSE_LOOP);
    }

    public void Leave()
    {
        mode.Change(MODE.CLOSE);
        SA.m_SQManager.LoadAsync(SQ.NEW_PLAYER, null);
    }
}
