/*
 * Passes each call on to the DropItemRewardCtrl and keeps no state of its own. CreateRewardItems
 * makes the chests for a result; the methods that take an index then deal with one chest at a
 * time.
 */
namespace Tomoshibi;

/// <summary>What is in the parcel: chests that open one after another.</summary>
public sealed class RequestResultInfoCtrl : Component
{
    [Wired] DropItemRewardCtrl m_DropItemRewardCtrl = null!;

    /// <summary>
    /// Asked afresh at each read, so it can be polled.
    /// </summary>
    public bool m_IsLoadComplete => m_DropItemRewardCtrl.m_IsLoadComplete;

    public void CreateRewardItems(List<RewardBase> rewards) => m_DropItemRewardCtrl.CreateRewardItems(rewards);
    public void RewardItemOpen(int index) => m_DropItemRewardCtrl.Open(index);
    public void NewRewardOpen(int index) => m_DropItemRewardCtrl.OpenNewItem(index);
    public bool IsOpen(int index) => m_DropItemRewardCtrl.IsOpen(index);
    public void DropItemAnimSkip(int index) => m_DropItemRewardCtrl.DropItemAnimSkip(index);
    public void SetTreasureBoxOpendCallBack(int index, Action opened) => m_DropItemRewardCtrl.SetCallbackFinishedSpine(index, opened);
    public bool IsFinishNewEffect() => m_DropItemRewardCtrl.IsFinishEffect();
}
