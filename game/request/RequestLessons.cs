using static Tomoshibi.SQ_RequestCtrl;

namespace Tomoshibi;

/// <summary>What requests are is explained at the first visit, and again when the player asks.</summary>
public sealed class RequestLessons(SceneModes<MODE> mode, Node place)
{
    const TutorialManager.CATEGORY m_TutorialCategory = TutorialManager.CATEGORY.REQUEST;

    public static bool IsDue => !SVO.user_data.IsFinishedTutorial(m_TutorialCategory);

    public void Step()
    {
        switch (mode.Now)
        {
            case MODE.TUTORIAL_LOAD_INIT: Load(MODE.TUTORIAL_LOAD_LOOP); break;
            case MODE.TUTORIAL_LOAD_LOOP when SA.m_TutorialManager != null: Fill(MODE.TUTORIAL_INIT); break;
            case MODE.TUTORIAL_INIT when SA.m_TutorialManager.ScrollWindow.IsLoadCompleted():
                SA.m_APILoadingCtrl.CloseRq();
                mode.Change(MODE.TUTORIAL_LOOP);
                break;
            case MODE.TUTORIAL_LOOP when SA.m_TutorialManager.IsFinishedScrollTutorial(): mode.Change(MODE.TUTORIAL_PROGRESS_API_INIT); break;
            case MODE.TUTORIAL_PROGRESS_API_INIT: mode.Call(MODE.TUTORIAL_PROGRESS_API_LOOP, static () => MemberProxy.TutorialProgress((int)m_TutorialCategory, (int)TutorialManager.PROGRESS.FINISHED)); break;
            case MODE.TUTORIAL_PROGRESS_API_LOOP: mode.Await(MemberProxy.m_TutorialProgress, MODE.INPUT_WAIT_INIT); break;

            case MODE.TUTORIAL_HELP_IMAGE_INIT: Load(MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT); break;
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_INIT when SA.m_TutorialManager != null: Fill(MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP); break;
            case MODE.TUTORIAL_HELP_IMAGE_OPEN_LOOP when SA.m_TutorialManager.ScrollWindow.IsLoadCompleted():
                SA.m_APILoadingCtrl.CloseRq();
                mode.Change(MODE.TUTORIAL_HELP_IMAGE_END_LOOP);
                break;
            case MODE.TUTORIAL_HELP_IMAGE_END_LOOP when SA.m_TutorialManager.IsFinishedScrollTutorial(): mode.Change(MODE.INPUT_WAIT_INIT); break;
        }
    }

    void Load(MODE next)
    {
        SA.m_APILoadingCtrl.OpenRq();
        if (SA.m_TutorialManager == null)
            TutorialManager.LoadUIPrefab(place);
        mode.Change(next);
    }

    void Fill(MODE next)
    {
        SA.m_TutorialManager.InitScrollWindow(m_TutorialCategory);
        mode.Change(next);
    }
}
