/*
 * Passes the calls about the reward page on to three wired controls: the mission detail, the fixed
 * chest layout and the scrolling chest list. CreateRewardItems selects one of the two chest
 * controls by its flag and fills that one alone. The choice is not remembered here, so the caller
 * must give AdjustRewardItems the same flag and then stay with the matching methods, those named
 * after the list or those that are not. ResultGains is the caller that holds this choice.
 */
namespace Tomoshibi;

/// <summary>The second content: tasks, and the chests on their cloth or, when they are too many for it, in a list that moves over it.</summary>
public sealed partial class QuestResultScreenCtrl
{
    [Wired] MissionDetailCtrl m_MissionDetailCtrl = null!;
    [Wired] DropItemRewardCtrl m_DropItemRewardCtrl = null!;
    [Wired] DropItemRewardListCtrl m_DropItemRewardListCtrl = null!;

    /// <summary>False when there is nothing to show.</summary>
    public bool FirstClearOpen() => m_MissionDetailCtrl.FirstClearOpen();
    public bool SubMissionOpen(int index) => m_MissionDetailCtrl.Open(index);
    /// <summary>
    /// ResultGains asks this of the last mission, index count minus one, to learn that the missions
    /// are through.
    /// </summary>
    public bool IsSubMissionOpen(int index) => m_MissionDetailCtrl.IsOpen(index);

    /// <summary>
    /// Reads the drops from Result, so the battle response must be in SVO first. With zero drops
    /// the parent of the fixed layout is switched off, but the selected control is still given the
    /// empty list.
    /// </summary>
    public void CreateRewardItems(bool isRewardItemList)
    {
        // Some nights bring nothing.
        m_DropItemRewardCtrl.Node.Parent!.Active = Result.drop_reward.Count > 0;
        m_DropItemRewardListCtrl.Node.Active = isRewardItemList;
        m_DropItemRewardCtrl.Node.Active = !isRewardItemList;
        if (isRewardItemList)
            m_DropItemRewardListCtrl.CreateRewardItems(Result.drop_reward);
        else
            m_DropItemRewardCtrl.CreateRewardItems(Result.drop_reward);
    }

    /// <summary>
    /// Needs chests that CreateRewardItems has made under the same flag; with the other flag it
    /// would adjust the control that was hidden and not filled.
    /// </summary>
    public void AdjustRewardItems(bool isRewardItemList)
    {
        if (isRewardItemList)
            m_DropItemRewardListCtrl.AdjustWithQuestResult();
        else
            m_DropItemRewardCtrl.AdjustWithQuestResult();
    }

    public void SetOnClickDropItem(Action<DropItemCtrl> clicked) => m_DropItemRewardCtrl.SetOnClickItem(clicked);
    public void SetOnLongPressDropItem(Action<DropItemCtrl> pressed) => m_DropItemRewardCtrl.SetOnLongPressItem(pressed);
    /// <summary>
    /// ResultGains sets this before it opens the chest of the same index, so the callback is in
    /// place when the animation starts.
    /// </summary>
    public void RewardItemSetCallbackFinishedSpine(int index, Action finished) => m_DropItemRewardCtrl.SetCallbackFinishedSpine(index, finished);
    public void RewardItemOpen(int index) => m_DropItemRewardCtrl.Open(index);
    /// <summary>With the light for something that the player has never had.</summary>
    public void NewRewardOpen(int index) => m_DropItemRewardCtrl.OpenNewItem(index);
    public bool IsFinishNewEffect() => m_DropItemRewardCtrl.IsFinishEffect();
    public void DropItemAnimSkip(int index) => m_DropItemRewardCtrl.DropItemAnimSkip(index);

    public void SetOnClickDropItemList(Action<DropItemCtrl> clicked) => m_DropItemRewardListCtrl.SetOnClickItem(clicked);
    public void SetOnLongPressDropItemList(Action<DropItemCtrl> pressed) => m_DropItemRewardListCtrl.SetOnLongPressItem(pressed);
    public void SetOnClickRewardItemListMask(Action clicked) => m_DropItemRewardListCtrl.SetOnClickScrollMask(clicked);
    public void RewardItemListSetCallbackFinishedSpine(int index, Action finished) => m_DropItemRewardListCtrl.SetCallbackFinishedSpine(index, finished);
    public void RewardItemListOpen(int index) => m_DropItemRewardListCtrl.Open(index);
    public void RewardItemListNewRewardOpen(int index) => m_DropItemRewardListCtrl.OpenNewItem(index);
    public bool IsFinishRewardItemListNewEffect() => m_DropItemRewardListCtrl.IsFinishEffect();
    public void RewardItemListAnimSkip(int index) => m_DropItemRewardListCtrl.DropItemAnimSkip(index);
    /// <summary>
    /// The index is that of the next chest, not of the one just opened. After the last of 13 chests
    /// it is 13, one past the end.
    /// </summary>
    public void RewardItemListSetScrollPos(int index, bool isSkip) => m_DropItemRewardListCtrl.SetScrollPos(index, isSkip);
    /// <summary>Every chest stands open; the player may leaf through them.</summary>
    public void RewardItemListEnable() => m_DropItemRewardListCtrl.ScrollEnable();
}
