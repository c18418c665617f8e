/*
 * Shows one mission with its title, its progress and the rewards it brings. SetDailyMissionData
 * and SetAchievementData turn two different records into the same title, counts and reward list,
 * and the private Show hands these to the gauge and to the wired lines. Texts that do not depend
 * on the mission are set once in Awake.
 */
namespace Tomoshibi;

/// <summary>A mission with all that it brings.</summary>
public sealed class cDailyMissionRewardInfoDialogCtrl : StandardDialogCtrl
{
    [Wired] Text m_DialogTitle = null!, m_MissionTitle = null!, m_AchievementRateText = null!, m_CompletionGaugeValueText = null!, m_ClearText = null!;
    [Wired] Image m_CompletionGaugeImage = null!;
    [Wired] cDailyMissionRewardInfoContentCtrl[] m_ContentList = [];
    [Wired] ButtonCtrl m_OuterDialogButton = null!;

    protected override void Awake()
    {
        base.Awake();
        m_DialogTitle.Value = text_mast_Proxy.Get_string("DAILY_MISSION_REWARD_INFO_DIALOG_TITLE");
        m_AchievementRateText.Value = text_mast_Proxy.Get_string("DAILY_MISSION_ACHIEVEMENT_RATE");
        m_ClearText.Value = text_mast_Proxy.Get_string("DAILY_MISSION_REWARD_INFO_DIALOG_CLEAR");
        m_OuterDialogButton.SetOnPointerClickCallback(() =>
        {
            if (!m_IsUseCustomSE)
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
            OnCancellButton();
        });
    }

    /// <summary>Each line shows the mission's reward, with an amount of its own.</summary>
    public void SetDailyMissionData(DailyMissionVO dailyMissionVO)
    {
        var row = daily_mission_mast_proxy.Get_Daily_Mission_VO_From_ID(dailyMissionVO.daily_mission_id);
        var reward = MissionReward.Of(dailyMissionVO.daily_mission_reward);
        // The master row supplies only the amounts; name and kind come from the mission's own
        // reward, copied for each line. Amounts of 10 and 20 thus give two lines of the same
        // reward. Without a row the title is empty.
        Show(row?.complete_cinditon ?? "", dailyMissionVO.clear_times, dailyMissionVO.target_times,
            MissionReward.ReadList(row?.clear_item_info ?? "").ConvertAll(line => reward with { Count = line.Count }), isConcealName: false);
    }

    public void SetAchievementData(AchievementVO achievementVO)
    {
        var row = achievement_mast_proxy.GetById(achievementVO.achievement_id);
        // Here the incentive is read in full, so lines may differ in kind. Names are concealed
        // only if the master row exists and its flag is 1.
        Show(row?.desc ?? "", achievementVO.current_times, achievementVO.times, MissionReward.ReadList(achievementVO.incentive), row?.conceal_name == 1);
    }

    void Show(string title, int done, int wanted, List<MissionReward> rewards, bool isConcealName)
    {
        m_MissionTitle.Value = title;
        SetMissionGauge(done, wanted);
        SetMissionReward(rewards, isConcealName);
    }

    void SetMissionGauge(int done, int wanted)
    {
        // A target of 0 counts as full and avoids dividing by zero. With 3 of 4 the gauge stands
        // at 0.75; with 5 of 4 the text is held at 4 of 4, and the clear mark shows from 4 on.
        m_CompletionGaugeImage.FillAmount = wanted == 0 ? 1f : (float)done / wanted;
        m_CompletionGaugeValueText.Value = text_mast_Proxy.Format("DAILY_MISSION_REWARD_INFO_DIALOG_GAUGE", Math.Min(done, wanted), wanted);
        m_ClearText.Node.Active = done >= wanted;
    }

    void SetMissionReward(List<MissionReward> rewards, bool isConcealName)
    {
        // The number of wired lines is the limit: rewards beyond it are not shown, and lines left
        // over are hidden, so none keeps an earlier mission's reward.
        for (var i = 0; i < m_ContentList.Length; i++)
        {
            m_ContentList[i].Node.Active = i < rewards.Count;
            if (i < rewards.Count)
                m_ContentList[i].Set(rewards[i], isConcealName);
        }
    }
}
