/*
 * Loads a story's scene over the running battle, plays it and takes it away again. Play puts the
 * story's settings into SVO and starts CoLoadAdv, which loads the scene and passes it to CoPrepare
 * to be uncovered and started. Whoever called Play can watch IsStarted and IsFinished, and ends
 * with Release. A scene that doesn't arrive or a story that won't start sets isLost, which makes
 * both true, so nobody waits for it forever.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Stories in a battle: their scene comes over this one, and goes with its last word. One that can't be had is over at once.</summary>
public sealed class BattleAdventureCtrl : Component
{
    const float LongestLoad = 30f;
    const float PollTime = 0.1f;
    const float TimeToUncover = 1f;

    readonly Wait m_WaitUnloadUnusedAssets = Wait.Seconds(0.666f);
    SQ_AdventureCtrl? m_SqAdventureCtrl;
    bool m_IsStarted, m_IsOverlay, isLost;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public bool IsStarted => m_IsStarted || isLost;
    /// <summary>
    /// Without a scene and without a loss this is false, so a story that is still loading doesn't
    /// pass for finished.
    /// </summary>
    public bool IsFinished() => isLost || m_SqAdventureCtrl != null && m_SqAdventureCtrl.IsFinish;

    /// <param name="restoreBgm">Plays again when the story is over.</param>
    public void Play(string scenarioName, string? restoreBgm, bool isOverlay)
    {
        Clock.TimeScale = 1f;
        (m_IsOverlay, m_IsStarted, isLost) = (isOverlay, false, false);
        if (!isOverlay)
            HideHud();
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = "";
        SVO._AdventureScenarioID = scenarioName;
        SVO._AdventureCallCsRead = false;
        SVO._AdventureRestorerStageBgmID = restoreBgm;
        StartRoutine(CoLoadAdv(isOverlay));
    }

    static void HideHud()
    {
        if (Battle.m_BattleUI != null)
            Battle.m_BattleUI.Fade(false, 0f, false, true);
    }

    IEnumerator CoLoadAdv(bool isOverlay)
    {
        MemUtil.CollectAsset();
        yield return m_WaitUnloadUnusedAssets;
        var isLoaded = false;
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, () => isLoaded = true);
        var limit = new BattleLimit(LongestLoad);
        while (!isLoaded && !limit.IsOver)
            yield return null;
        // The wait above ends after 30 seconds at the latest. What counts then is whether the
        // scene's instance is there, not whether the callback came.
        m_SqAdventureCtrl = SQ_AdventureCtrl.Instance;
        if (m_SqAdventureCtrl == null)
        {
            isLost = true;
            yield break;
        }
        if (Battle.m_BattleUI != null)
            m_SqAdventureCtrl.SetCanvasPlaneDistance(Battle.m_BattleUI.GetCanvasPlaneDistance());
        m_SqAdventureCtrl.Run(false, true, isOverlay);
        yield return CoPrepare(m_SqAdventureCtrl);
    }

    IEnumerator CoPrepare(SQ_AdventureCtrl story)
    {
        HideHud();
        var limit = new BattleLimit(LongestLoad);
        // Looks about ten times a second, and stops when the story is loaded, has already
        // finished, or 30 seconds are over.
        while (!story.IsLoadFinish && !story.IsFinish && !limit.IsOver)
            yield return Wait.Seconds(PollTime);
        // Only a story that takes the whole screen is uncovered with fade and wipe. The second of
        // waiting afterwards applies to both kinds.
        if (!m_IsOverlay)
        {
            SA.m_CommonCanvasCtrl.Fade2DOut();
            if (Battle.m_BattleUI != null)
                Battle.m_BattleUI.PlayWipeAnimation(Battle.OpenWipeType, false);
        }
        yield return Wait.Seconds(TimeToUncover);
        // Its scene goes in Release, once, and with it the story's own "back".
        isLost = !story.IsFinish && !story.StartAdv(false);
        // Comes last, after the result of StartAdv is known. A story that had already finished is
        // not started and not lost either, and IsFinished is true through its IsFinish.
        m_IsStarted = true;
    }

    public void Release()
    {
        // A call before the scene is there does nothing. Since both values are reset below, a
        // second call ends here too, and the scene is unloaded once.
        if (m_SqAdventureCtrl == null && !isLost)
            return;
        if (m_SqAdventureCtrl != null)
            Destroy(m_SqAdventureCtrl.Node);
        (m_SqAdventureCtrl, isLost) = (null, false);
        SA.m_SQManager.Unload(SQ.ADVENTURE);
    }
}
