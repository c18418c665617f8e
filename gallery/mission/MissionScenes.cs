/*
 * Shows the strip of mission banners once its data has been fetched. A coroutine waits until the
 * empty sequence is the current one, asks for the daily missions, then for the achievements, and
 * polls a finish flag each frame after either request. The strip is built last, so its Init runs
 * with both answers in.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

/// <summary>Parts of the missions page. Start with --installed.</summary>
static class MissionScenes
{
    /// <summary>All lists of missions as a strip of banners.</summary>
    [GalleryScene]
    static void MissionBanners()
    {
        Arrivals.Enter(SQ.EMPTY, new Dictionary<string, string>());
        SA.m_SQManager.StartRoutine(Run());

        static IEnumerator Run()
        {
            while (SA.m_SQManager.CurrectSQ != SQ.EMPTY)
                yield return null;
            DailyMissionProxy.DailyMissionListCall();
            while (!DailyMissionProxy.DailyMissionListProxy.m_callback_task_finish)
                yield return null;
            AchievementProxy.AchievementListCall(false);
            while (!AchievementProxy.AchievementListProxy.m_callback_task_finish)
                yield return null;
            var canvas = Build.Canvas();
            Build.Backdrop(canvas);
            Build.Copy<cDailyMissionBannerScrollerCtrl>("mission/strip", canvas).Init(eDailyMission_TabCategory.DAILY_MISSION, "");
        }
    }
}
