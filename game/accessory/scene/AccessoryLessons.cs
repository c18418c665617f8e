/*
 * Prepares and runs the scene's tutorial in steps: Load opens the loading display and makes the
 * manager, Fill sets up its scroll window, and Begin closes the loading display again. Progress
 * reports the tutorial as finished, and End goes back to CLICK_INIT.
 */
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>What the scene is for is explained at the first visit, and again when the player asks.</summary>
public sealed class AccessoryLessons(SceneModes<MODE> mode, AccessoryNavigator navigator, Node place)
{
    const TutorialManager.CATEGORY m_TutorialCategory = TutorialManager.CATEGORY.ACCESSORY;

    public bool IsDue => !SVO.user_data.IsFinishedTutorial(m_TutorialCategory);

    public void CreateTutorialManager(MODE next)
    {
        // An existing manager is used again, so a repeated request does not load a second one.
        if (SA.m_TutorialManager == null)
            TutorialManager.LoadUIPrefab(place);
        mode.Change(next);
    }

    public void Load()
    {
        SA.m_APILoadingCtrl.OpenRq();
        CreateTutorialManager(MODE.TUTORIAL_LOAD_LOOP);
    }

    public void Fill(MODE next)
    {
        SA.m_TutorialManager.InitScrollWindow(m_TutorialCategory);
        mode.Change(next);
    }

    public void Begin()
    {
        SA.m_APILoadingCtrl.CloseRq();
        mode.Change(MODE.TUTORIAL_LOOP);
    }

    public void Progress() => MemberProxy.TutorialProgress((int)m_TutorialCategory, (int)TutorialManager.PROGRESS.FINISHED);

    public void End()
    {
        navigator.PlayVoiceWithTopView();
        mode.Change(MODE.CLICK_INIT);
    }
}
