using System.Collections;

namespace Tomoshibi;

/// <summary>Tells one story and goes home.</summary>
static class StoryArrival
{
    [Arrival(SQ.ADVENTURE)]
    static IEnumerator Arrive(string story = "m0001010")
    {
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = "";
        SVO._AdventureScenarioID = story;
        SVO._AdventureCallCsRead = false;
        SA.m_SQManager.StartRoutine(Tell());
        yield break;
    }

    static IEnumerator Tell()
    {
        while (SQ_AdventureCtrl.Instance == null)
            yield return null;
        var story = SQ_AdventureCtrl.Instance;
        story.Run(false, true, false);
        while (!story.IsLoadFinish && !story.IsFinish)
            yield return null;
        story.StartAdv(false);
        while (!story.IsFinish)
            yield return null;
        SA.m_SQManager.LoadAsync(SQ.MY_PAGE, null);
    }
}
