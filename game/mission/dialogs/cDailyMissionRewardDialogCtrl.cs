/*
 * Shows one dialog with two faces, a received reward or a title to wear. SetMissionRewardItem and
 * SetMissionRewardAward each pass through Show first, which sets the heading and switches the two
 * halves, so a dialog used again for the other kind does not keep the old half. Both then let
 * MissionReward put the icon in place and hide the number on it. The words for a reward come from
 * a RewardTextType, which KeyOf turns into a text key.
 */
namespace Tomoshibi;

/// <summary>What was received: a reward with its amount, or a title to wear.</summary>
public sealed class cDailyMissionRewardDialogCtrl : StandardDialogCtrl
{
    /// <summary>
    /// The first three come from TypeOf, which looks at the distinct "present" flags: true and true
    /// give ITEM, true and false give MIX, while only false, or an empty list, gives COIN. The last
    /// two are never found that way; the caller asks for them with its own flags.
    /// </summary>
    internal enum RewardTextType { ITEM, COIN, MIX, CHARA_STORY, AWAKE_CHARA }

    [Wired] Node m_RewardObjx = null!, m_PoolIconParentTransform = null!;
    [Wired] Node m_AwardObj = null!, m_PoolAwardIconParentTransform = null!;
    [Wired] Text m_DialogMessage = null!, m_DialogTitle = null!, m_AwardName = null!, m_AwardDescription = null!;
    [Wired] ButtonCtrl m_OuterDialogButton = null!;
    /// <summary>
    /// Handed over by ref, so that MissionReward.Show can fill them; both are used right after that
    /// call and must be set by then.
    /// </summary>
    cItemIconController? m_PoolIconCtrl, m_PoolAwardIconCtrl;

    protected override void Awake()
    {
        base.Awake();
        m_OuterDialogButton.SetOnPointerClickCallback(() =>
        {
            if (!m_IsUseCustomSE)
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
            OnCancellButton();
        });
    }

    /// <param name="_rewardList">All that came with it; where each went decides the words.</param>
    /// <param name="_isCharaStory">A person's story has opened.</param>
    /// <param name="_isAwakeChara">Somebody has come back in another form.</param>
    public void SetMissionRewardItem(RewardBase? _dailyMissionRewardBase, List<Dictionary<string, object?>> _rewardList, bool _isCharaStory, bool _isAwakeChara)
    {
        Show(isTitle: false, "AWARD_MISSION_REWARD_TITLE_TEXT");
        var reward = MissionReward.Of(_dailyMissionRewardBase);
        // Another form goes before a story, and a story before what the list says. A reward
        // without a count is told as 1.
        m_DialogMessage.Value =
            text_mast_Proxy.Format(KeyOf(_isAwakeChara ? RewardTextType.AWAKE_CHARA : _isCharaStory ? RewardTextType.CHARA_STORY : TypeOf(_rewardList)),
                reward.Name, reward.Count ?? 1);
        reward.Show(ref m_PoolIconCtrl, m_PoolIconParentTransform);
        m_PoolIconCtrl!.SetActiveItemCountObject(false);
    }

    public void SetMissionRewardAward(AwardRewardVO _reward)
    {
        Show(isTitle: true, "AWARD_MISSION_TITLE_RECEIVED_TEXT");
        // A title that has no master row still opens the dialog, with an empty name and
        // description.
        var row = award_mast_proxy.Get_award_mast_VO_From_Id(_reward.award_id);
        (m_AwardName.Value, m_AwardDescription.Value) = (row?.award_name ?? "", row?.description ?? "");
        MissionReward.Of(_reward).Show(ref m_PoolAwardIconCtrl, m_PoolAwardIconParentTransform);
        m_PoolAwardIconCtrl!.SetActiveItemCountObject(false);
        SA.m_SoundManagerCtrl.PlaySE("title");
    }

    /// <summary>Into the present box, at once to the player, or some of both.</summary>
    internal static RewardTextType TypeOf(List<Dictionary<string, object?>> rewards) =>
        rewards.Select(static reward => DictionaryUtil.GetBool(reward, "present")).Distinct().ToList() switch
        {
            [true] => RewardTextType.ITEM,
            [_, _] => RewardTextType.MIX,
            _ => RewardTextType.COIN,
        };

    /// <summary>
    /// COIN has no arm of its own and falls to the last one, as would any value added to the enum
    /// without a key.
    /// </summary>
    [return: TextKey]
    static string KeyOf(RewardTextType type) => type switch
    {
        RewardTextType.ITEM => "DAILY_MISSION_REWARD_ITEM_DIALOG_MESSAGE",
        RewardTextType.MIX => "DAILY_MISSION_REWARD_MIX_DIALOG_MESSAGE",
        RewardTextType.CHARA_STORY => "DAILY_MISSION_REWARD_CHARA_STORY_DIALOG_MESSAGE",
        RewardTextType.AWAKE_CHARA => "DAILY_MISSION_REWARD_AWAKE_CHARA_DIALOG_MESSAGE",
        _ => "DAILY_MISSION_REWARD_COIN_DIALOG_MESSAGE",
    };

    void Show(bool isTitle, [TextKey] string heading)
    {
        m_DialogTitle.Value = text_mast_Proxy.Get_string(heading);
        m_DialogMessage.Node.Active = m_RewardObjx.Active = !isTitle;
        m_AwardObj.Active = isTitle;
    }
}
