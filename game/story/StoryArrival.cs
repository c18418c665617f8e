/*
 * Opens the story scene directly for a list of scenario ids. Arrive fills SVO for the first id and
 * hands Tell to the scene manager; Tell waits for the controller, runs it once per id and loads
 * MY_PAGE at the end.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Tells one story after the other and goes home.</summary>
static class StoryArrival
{
    /// <param name="story">Ids, parted by commas.</param>
    [Arrival(SQ.ADVENTURE)]
    static IEnumerator Arrive(string story = "m0001010")
    {
        var stories = story.Split(',');
        // Has to come before the scene awakes: Awake sets Instance only if a story is ready, and
        // Tell waits for Instance.
        Choose(stories[0]);
        // Somebody has to propose something, or a proposal speaks of nothing.
        if (request_type_mast_Proxy.m_request_type_mast_VOs?.elements.FirstOrDefault() is { } kind
            && request_mast_Proxy.Get_request_mast_VOs(kind.request_type_id).FirstOrDefault() is { } request)
            SVO.request_proposal = new() { request_type_id = request.request_type_id, request_id = request.request_id };
        SA.m_SQManager.StartRoutine(Tell(stories));
        yield break;
    }

    internal static void Choose(string story)
    {
        // A script left from the story before would make Run skip the loading.
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = "";
        SVO._AdventureScenarioID = story;
        SVO._AdventureCallCsRead = false;
    }

    static IEnumerator Tell(string[] stories)
    {
        while (SQ_AdventureCtrl.Instance == null)
            yield return null;
        var scene = SQ_AdventureCtrl.Instance;
        foreach (var story in stories)
        {
            Choose(story);
            scene.Run(false, true, false);
            // A failed load reaches IsFinish without IsLoadFinish; StartAdv then returns false and
            // the wait below ends at once.
            while (!scene.IsLoadFinish && !scene.IsFinish)
                yield return null;
            scene.StartAdv(false);
            while (!scene.IsFinish)
                yield return null;
        }
        SVO.request_proposal = null;
        SA.m_SQManager.LoadAsync(SQ.MY_PAGE, null);
    }
}
