/*
 * Steps through three kinds of lesson: the scrolling pages of a first visit, a spoken warning
 * before a departure, and the same pages again as help. IsTriggerTutorial has to be called before
 * TUTORIAL_LOAD_INIT, as it notes the category and the mode to return to. A first visit and a
 * warning both end by reporting the category as finished to the server, and GoOn then returns to
 * the noted mode. Help reports nothing and goes back to waiting for input.
 */
using static Tomoshibi.SQ_RequestCtrl;

namespace Tomoshibi;

/// <summary>What requests are is explained at the first visit, and again when the player asks.</summary>
public sealed class RequestLessons(SceneModes<MODE> mode, Node place, RequestQuestInfoCtrl slip)
{
    const float UntilClosed = -1f;

    TutorialManager.CATEGORY m_TutorialCategory;
    MODE m_TutorialRecoverMode;

    /// <summary>
    /// Null until the prefab loaded by Load is there, which is why the modes following a load test
    /// it first.
    /// </summary>
    static TutorialManager Guide => SA.m_TutorialManager;

    /// <summary>Whether a lesson is due, after which the page goes on at <paramref name="tutorialRecoverMode"/>.</summary>
    public bool IsTriggerTutorial(TutorialManager.CATEGORY category, MODE tutorialRecoverMode)
    {
        (m_TutorialCategory, m_TutorialRecoverMode) = (category, tutorialRecoverMode);
        // Category and return mode are noted even when the answer is no.
        return !SVO.user_data.IsFinishedTutorial(category);
    }

    public void Step()
    {
        switch (mode.Now)
        {
            case MODE.TUTORIAL_LOAD_INIT: Load(MODE.TUTORIAL_LOAD_LOOP); break;
            // Has to stand before the general case below, or the warning would be given the
            // scrolling pages. It has no pages to wait for, so the loading sign goes here.
            case MODE.TUTORIAL_LOAD_LOOP when Guide != null && m_TutorialCategory == TutorialManager.CATEGORY.REQUEST_WARNING:
                SA.m_APILoadingCtrl.CloseRq();
                mode.Change(MODE.TUTORIAL_WARNING_INIT);
                break;
            case MODE.TUTORIAL_LOAD_LOOP when Guide != null: Fill(MODE.TUTORIAL_INIT); break;
            // The loading sign stays until the pages are loaded.
            case MODE.TUTORIAL_INIT when Guide.ScrollWindow.IsLoadCompleted():
                SA.m_APILoadingCtrl.CloseRq();
                mode.Change(MODE.TUTORIAL_LOOP);
                break;
            case MODE.TUTORIAL_LOOP when Guide.IsFinishedScrollTutorial(): mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT); break;
            case MODE.TUTORIAL_WARNING_INIT: Warn(); break;
            case MODE.TUTORIAL_PROGRESS_API_INIT:
                mode.Call(MODE.TUTORIAL_PROGRESS_API_LOOP, () => MemberProxy.TutorialProgress((int)m_TutorialCategory, (int)TutorialManager.PROGRESS.FINISHED));
                break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP: mode.Await(MemberProxy.m_TutorialProgress, GoOn); break;

            case MODE.TUTORIAL_HELP_IMAGE_INIT: Load(MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT); break;
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT when Guide != null: Fill(MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP); break;
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP when Guide.ScrollWindow.IsLoadCompleted():
                SA.m_APILoadingCtrl.CloseRq();
                mode.Change(MODE.TUTORIAL_HELP_IMAGE_END_LOOP);
                break;
            case MODE.TUTORIAL_HELP_IMAGE_END_LOOP when Guide.IsFinishedScrollTutorial(): mode.Change(MODE.INPUT_WAIT_INIT); break;
        }
    }

    void Warn()
    {
        Guide.AddTutorialGuideMessage(text_mast_Proxy.Get_string("TUTORIAL_CHARA_WORD_REQUEST_WARNING"));
        Guide.AddTutorialGuideMessage(text_mast_Proxy.Get_string("TUTORIAL_CHARA_WORD_REQUEST_WARNING_2"));
        // Shows the first of the two messages. The first touch shows the second at another
        // position; the next touch finds none left, closes the window and goes on to the report.
        Say(TutorialManager.REQUEST_TRAP_TUTORIAL_GUID_WINDOW_POSITION);
        Guide.GuideWindow.AskToGoOn();
        Guide.TutorialTouchScreenCtrl.SetActive(true);
        Guide.TutorialTouchScreenCtrl.Init(TutorialTouchScreenCallback);
        // Stays locked until GoOn, after the server has answered.
        SetInteractiveSortie_HeaderButton(false);
        mode.Change(MODE.TUTORIAL_WARNING_LOOP);
    }

    void TutorialTouchScreenCallback()
    {
        // Relies on Say returning false when no message is left.
        if (Say(TutorialManager.REQUEST_TRAP_TUTORIAL_GUID_WINDOW_POSITION_2))
            return;
        Guide.GuideWindow.Close();
        Guide.TutorialTouchScreenCtrl.SetActive(false);
        mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT);
    }

    void GoOn()
    {
        // Runs after the scrolling lesson too, where this class had locked nothing.
        SetInteractiveSortie_HeaderButton(true);
        mode.Change(m_TutorialRecoverMode);
    }

    /// <summary>Whoever is warned can't set out or leave before that is noted; a page that is left gives the header back.</summary>
    void SetInteractiveSortie_HeaderButton(bool enabled)
    {
        slip.SortieButton.SetInteractive(enabled);
        SA.m_HeaderCtrl.SetInteractiveHeaderButtonsWithColorChange(enabled);
    }

    static bool Say(Vector3 position)
    {
        if (Guide.GetGuideMessage() is not { } message)
            return false;
        Guide.TutorialGuidWindowOpen(TutorialGuideWindowCtrl.Chara.C01000, message, position, UntilClosed, false);
        return true;
    }

    void Load(MODE next)
    {
        SA.m_APILoadingCtrl.OpenRq();
        // A guide that is already there is used again. Otherwise the next mode waits for it.
        if (Guide == null)
            TutorialManager.LoadUIPrefab(place);
        mode.Change(next);
    }

    void Fill(MODE next)
    {
        // The pages are those of REQUEST whatever category was noted; the warning branches off
        // earlier and does not come here.
        Guide.InitScrollWindow(TutorialManager.CATEGORY.REQUEST);
        mode.Change(next);
    }
}
