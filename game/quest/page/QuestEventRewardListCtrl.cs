/*
 * Feeds an event's point rewards to an endless scroll and opens or closes the panel around it.
 * Init picks the chapter and hands the scroll a count; the scroll then asks OnUpdateItem to fill
 * each row by its index in m_RewardList. Update drives the panel's animation.
 */
namespace Tomoshibi;

/// <summary>What an event gives for its points.</summary>
public sealed class QuestEventRewardListCtrl : Component, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Animator m_Animator = null!;
    List<ScenarioEventPointRewardVO> m_RewardList = [];
    PanelSwitch panel = null!;

    public bool IsInitialized { get; private set; }

    protected override void Awake() => panel = new(m_Animator, "FrameInLoop", "FrameOutLoop");

    public void Init(string event_id)
    {
        // An event that begins anew while its page stands has told only what it gave before.
        if (SVO.event_chapters.FindLast(entry => entry.event_id == event_id && entry.event_point_rewards.Count > 0) is not { } chapter)
            return;
        // Set before the scroll is touched, because OnUpdateItem reads its rows from this list.
        m_RewardList = chapter.event_point_rewards;
        // The scroll is built once; later calls only give it the new count.
        if (IsInitialized)
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_RewardList.Count, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_RewardList.Count);
        IsInitialized = true;
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        var reward = m_RewardList.ElementAtOrDefault(itemIndex);
        // An index past the end hides the row instead of failing.
        obj.Active = reward is not null;
        if (reward is not null)
            obj.Get<QuestEventRewardCtrl>()!.Init(reward);
    }

    public void OpenRq() => panel.OpenRq();
    public void CloseRq() => panel.CloseRq();
    public bool IsOpen() => panel.IsOpen;
    public bool IsClose() => panel.IsClose;

    protected override void Update() => panel.Serve("FrameIn", "FrameOut");
}
