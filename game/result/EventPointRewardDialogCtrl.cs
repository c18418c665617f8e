/*
 * Shows event points on one view and the rewards reached with them on another, reading both from
 * the quest's registered result. Init prepares texts and icons and opens the point view; the
 * caller then fills it with SetPoint, switches with SetViewMode and pages through the rewards with
 * SetReward. The dialog does not turn pages itself: the caller's callback from
 * SetCloseButtonCallback decides what a tap or the back key does.
 */
namespace Tomoshibi;

/// <summary>Points of an event, then what has been reached with them, page by page.</summary>
public sealed class EventPointRewardDialogCtrl : BaseUI
{
    const int MODE_POINT_VIEW = 0, MODE_REWARD_VIEW = 1;

    [Wired] Node m_GetPointViewUI = null!, m_GetRewardViewUI = null!, m_ShieldRectTransfrom = null!;
    [Wired] Text m_GetPointPrefixText = null!, m_GetPointText = null!,
        m_GetPointMessageText = null!, m_GetRewardTitleText = null!, m_GetRewardCautionText = null!;
    [Wired] List<Node> m_ItemIconParents = null!;
    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    /// <summary>
    /// Runs parallel to m_ItemIconParents: the icon at an index sits in the parent at that index.
    /// </summary>
    readonly List<cItemIconController> m_ItemIconCtrls = [];
    Action? closed;

    static QuestRegisterResponseVO Result => SVO.m_QuestRegisterResponseVO;

    /// <summary>
    /// Looks up the callback when the key is pressed, so it may be set or replaced later; before
    /// that the key does nothing.
    /// </summary>
    protected override Action BackKey => () => closed?.Invoke();

    /// <summary>
    /// The page size by which a caller can step through the rewards.
    /// </summary>
    public int MaxViewRewardCount() => m_ItemIconParents.Count;
    public void SetShowCautionText(bool isShown) => m_GetRewardCautionText.Node.Active = isShown;

    public void Init()
    {
        if (SVO.IsIphoneX())
            m_ShieldRectTransfrom.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        m_GetPointPrefixText.Value = text_mast_Proxy.Get_string("QUEST_EVENT_POINT_PREFIX_TEXT");
        m_GetRewardTitleText.Value = text_mast_Proxy.Get_string("QUEST_RESULT_EVENT_REWARD_GET_MESSAGE");
        m_GetRewardCautionText.Value = text_mast_Proxy.Get_string("QUEST_RESULT_EVENT_REWARD_CAUTION_MESSAGE");
        SetViewMode(MODE_POINT_VIEW);
        foreach (var place in m_ItemIconParents)
        {
            // Adds one borrowed icon per place, so a second Init would borrow another set and
            // SetReward would run past the places.
            m_ItemIconCtrls.Add(SA.m_ItemIconPoolCtrl.Request(place));
            place.Active = false;
        }
    }

    public void SetViewMode(int mode)
    {
        // Values other than the two modes leave the view as it is.
        if (mode is MODE_POINT_VIEW or MODE_REWARD_VIEW)
            (m_GetPointViewUI.Active, m_GetRewardViewUI.Active) = (mode == MODE_POINT_VIEW, mode == MODE_REWARD_VIEW);
    }

    public void SetCloseButtonCallback(Action close)
    {
        closed = close;
        m_CloseButton.SetOnPointerClickCallback(close);
        m_OuterDialogButton.SetOnPointerClickCallback(close);
    }

    public void SetPoint(bool isGotAllReward)
    {
        m_GetPointText.Value = text_mast_Proxy.Format("QUEST_RESULT_EVENT_TOTAL_POINT", Result.event_point_after);
        // With a special effect the general points and the extra points get a line each; without
        // one, GotEventPoint supplies the single figure.
        var isHelped = Result.special_effect_event_point > 0;
        var words = text_mast_Proxy.Format("QUEST_RESULT_EVENT_POINT_GET_MESSAGE", isHelped ? Result.general_event_point : Result.GotEventPoint());
        if (isHelped)
            words += "\n" + text_mast_Proxy.Format("QUEST_RESULT_SPECIAL_EFFECT_EVENT_POINT_GET_MESSAGE", Result.special_effect_event_point);
        if (isGotAllReward)
            words += "\n" + text_mast_Proxy.Get_string("QUEST_RESULT_EVENT_REWARD_ALLGOT_MESSAGE");
        m_GetPointMessageText.Value = words;
    }

    public void SetReward(int firstRewardIndex, int count)
    {
        for (var i = 0; i < m_ItemIconCtrls.Count; i++)
        {
            // With 5 places and 7 rewards, (0, 5) fills the first page and (5, 2) the second,
            // whose last 3 places are hidden. An index past the end of the rewards also yields a
            // hidden place.
            var reward = i < count ? Result.event_point_reward.ElementAtOrDefault(firstRewardIndex + i) : null;
            m_ItemIconParents[i].Active = reward is not null;
            if (reward is null)
                continue;
            RewardLook.Show(m_ItemIconCtrls[i], reward.m_RewardId, reward.reward_type);
            // A reward without a count is shown as one.
            m_ItemIconCtrls[i].SetItemCount(reward.m_RewardCount ?? 1, false);
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var icon in m_ItemIconCtrls)
            SA.m_ItemIconPoolCtrl.Return(icon);
        // Emptied so that icons given back to the pool are no longer held here.
        m_ItemIconCtrls.Clear();
    }
}
