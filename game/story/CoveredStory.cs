namespace Tomoshibi;

/// <summary>A story told on top of a scene. Both change places behind the loading screen.</summary>
public static class CoveredStory
{
    /// <param name="character">Whose story it is.</param>
    /// <param name="loaded">Runs once the scene is there; its texts and pictures still have to come.</param>
    public static void Load(string scenario, string character = "", Action? loaded = null)
    {
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = character;
        SVO._AdventureScenarioID = scenario;
        SVO._AdventureCallCsRead = true;
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, () =>
        {
            if (SQ_AdventureCtrl.Instance != null)
                SQ_AdventureCtrl.Instance.Run(false, true, false);
            loaded?.Invoke();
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
