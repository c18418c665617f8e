/*
 * Unlocks completed achievements with the platform's service, in steps of the menu's m_Mode. After
 * sign-in the list is requested; success and failure both lead to the finish mode, and
 * m_IsGpgsAchievement tells them apart. SendGpgsAchievement starts at most one unlock a call, and
 * AwaitUnlocking returns to the send mode once the service is idle.
 */
namespace Tomoshibi;

public sealed partial class CommonMenuCtrl
{
    bool m_IsGpgsAchievement;
    int m_CheckGpgsAchOfs;

    public void OnGpgsAchievementShow()
    {
        if (SVO.common_defines.is_obt_progress)
        {
            m_Mode.Stop();
            return;
        }
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        m_Mode.Change(MODE.GPGS_TASK_START);
    }

    void AwaitSignIn()
    {
        if (!PGpgsUtil.IsBusy())
            m_Mode.Change(PGpgsUtil.IsAuthenticated() ? MODE.GPGS_GET_ACHIEVEMENT_LIST_START : MODE.GPGS_TASK_CLOSE);
    }

    void AskForAchievements()
    {
        // Set before the call, so that an answer arriving at once is not overwritten by the
        // waiting mode.
        m_Mode.Change(MODE.GPGS_GET_ACHIEVEMENT_LIST_LOOP);
        SA.m_APILoadingCtrl.OpenRq();
        AchievementProxy.AchievementListCall(true, () => Answered(true), () => Answered(false));

        void Answered(bool isKnown)
        {
            SA.m_APILoadingCtrl.CloseRq();
            m_IsGpgsAchievement = isKnown;
            m_Mode.Change(MODE.GPGS_GET_ACHIEVEMENT_LIST_FINISH);
        }
    }

    void AwaitUnlocking()
    {
        if (!PGpgsUtil.IsBusy())
            m_Mode.Change(MODE.GPGS_GET_ACHIEVEMENT_SEND_LOOP);
    }

    /// <summary>Unlocks the next completed achievement from there on, known or not; true when none is left.</summary>
    public bool SendGpgsAchievement(int startofs)
    {
        var achievements = SVO.gpgs_achievement_list.list;
        for (var index = startofs; index < achievements.Count; index++)
        {
            var achievement = achievements[index];
            // gpgs_type counts from 1: type 1 takes the id at index 0, while 0 or a type beyond
            // the table is skipped.
            if (achievement.gpgs_type < 1 || achievement.gpgs_type > GPGSIds.achievements.Length || !achievement.IsCompleted)
                continue;
            PGpgsUtil.UnlockAchievement(GPGSIds.achievements[achievement.gpgs_type - 1]);
            m_CheckGpgsAchOfs = index + 1;
            return false;
        }
        return true;
    }
}
