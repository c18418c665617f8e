namespace Tomoshibi;

/// <summary>A story told on top of a scene. Both change places behind the loading screen.</summary>
public static class CoveredStory
{
    public static void Load(string scenario)
    {
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = "";
        SVO._AdventureScenarioID = scenario;
        SVO._AdventureCallCsRead = true;
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, static () =>
        {
            if (SQ_AdventureCtrl.Instance != null)
                SQ_AdventureCtrl.Instance.Run(false, true, false);
        });
    }

    /// <summary>Lifts the loading screen as soon as the story can be told. True then; it stays in its scene until somebody unloads that.</summary>
    public static bool TryBegin()
    {
        var story = SQ_AdventureCtrl.Instance;
        if (story == null || !story.IsLoadFinish && !story.IsFinish)
            return false;
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_TipLoadingCtrl.CloseRq();
        story.StartAdv(false);
        return true;
    }

    public static bool IsOver => SQ_AdventureCtrl.Instance == null || SQ_AdventureCtrl.Instance.IsFinish;
}
