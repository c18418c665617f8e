/*
 * Opens chests in a scrolling grid whose objects are reused for different rewards.
 * CreateRewardItems lays out the list, and OnUpdateItem binds an object to a reward index and
 * notes it in places, through which At and Each find the objects. While chests open, the mask
 * blocks scrolling and SetScrollPos moves the view one row at a time. ScrollEnable ends this
 * phase, and from then on OnUpdateItem shows each reward already opened.
 */
namespace Tomoshibi;

/// <summary>More chests than there are places: the cloth moves on by a row whenever one has been opened, and can be leafed through in the end.</summary>
public sealed class DropItemRewardListCtrl : GridLayoutInfiniteScroll
{
    const int m_MaxScreenDisplayDropItemNum = 12;

    [Wired] Animator m_NewItemEffect = null!;
    /// <summary>Keeps the list from moving while chests open.</summary>
    [Wired] ButtonCtrl m_ScrollLockMask = null!;
    /// <summary>Which reward each object stands for.</summary>
    readonly Dictionary<Node, int> places = [];
    List<RewardBase> m_RewardBases = [];
    /// <summary>
    /// Kept so that OnUpdateItem can also equip objects that appear after the callbacks were set.
    /// </summary>
    Action<DropItemCtrl>? clicked, pressed;
    bool m_isOpenEnd;
    /// <summary>
    /// Number of rows scrolled so far, and thus the first row that IsInView accepts.
    /// </summary>
    int m_SetScrollPosCount;

    int Columns => m_TwoAxisInfiniteScroll.SubAxisItemCount;

    public bool IsFinishEffect() => m_NewItemEffect.RestsIn("CloseLoop");

    public void CreateRewardItems(List<RewardBase>? rewards)
    {
        if (rewards is null)
            return;
        // Counter and rewards are set before the list is laid out, because OnUpdateItem reads
        // both.
        m_SetScrollPosCount = 0;
        m_RewardBases = rewards;
        InitForLimited(rewards.Count, true);
        m_ScrollLockMask.Node.Active = true;
    }

    public void AdjustWithQuestResult() => Each(static item => item.AdjustWithQuestResult());

    public void SetOnClickItem(Action<DropItemCtrl> action)
    {
        clicked = action;
        Each(item => item.SetOnClickCallBack(action));
    }

    public void SetOnLongPressItem(Action<DropItemCtrl> action)
    {
        pressed = action;
        Each(item => item.SetOnLongPressCallBack(action));
    }

    public void SetOnClickScrollMask(Action action) => m_ScrollLockMask.SetOnPointerClickCallback(action);

    public void SetCallbackFinishedSpine(int index, Action? finished) => At(index, item => item.SetCallbackFinishedSpine(finished));
    public void Open(int index) => At(index, static item => item.Open());
    public void OpenNewItem(int index) => At(index, item => item.NewItemOpen(m_NewItemEffect));
    public void DropItemAnimSkip(int index) => At(index, static item => item.Skip());

    /// <summary>Brings the row into view whose first chest is next.</summary>
    public void SetScrollPos(int index, bool isSkip)
    {
        // Moves only for the first chest of a row below the first screen. This also guarantees at
        // least one hidden row for the division below.
        if (index < m_MaxScreenDisplayDropItemNum || index % Columns != 0 || index >= m_RewardBases.Count)
            return;
        // Each such row must be announced once and in order, as the counter does not look at the
        // index. It rises before the refresh because IsInView depends on it.
        m_SetScrollPosCount++;
        // With 6 columns and 20 rewards there are 4 rows, 2 of them hidden. Index 12 gives 1 - 1/2
        // * (2 - 1) = 0.5, and index 18 gives 0, the bottom.
        var hiddenRows = (m_RewardBases.Count + Columns - 1) / Columns - m_MaxScreenDisplayDropItemNum / Columns;
        var place = 1f - 1f / hiddenRows * (index / Columns - 1);
        m_ScrollRect.NormalizedPosition = m_ScrollRect.NormalizedPosition with
        {
            Y = MathF.Abs(place) <= game_const_mast_Proxy.Get_float("MISSION_REWARD_ANIMATION_SCROLL_SPEED_THRESHOLD") ? 0f : place
        };
        m_TwoAxisInfiniteScroll.RefreshItemList();
        foreach (var (node, reward) in places)
            if (IsInView(reward) && node.Get<DropItemCtrl>() is { IsOpenSPBox: false } item)
                item.Reset(false);
            else if (!IsInView(reward))
                node.Get<DropItemCtrl>()!.SetShowSPBox(false);
    }

    public void ScrollEnable()
    {
        m_isOpenEnd = true;
        m_ScrollLockMask.Node.Active = false;
        // Drops callbacks still waiting for a chest, so that none fires while the player leafs
        // through.
        Each(static item => item.SetCallbackFinishedSpine(null));
    }

    public override void OnUpdateItem(int itemIndex, Node obj)
    {
        base.OnUpdateItem(itemIndex, obj);
        if (itemIndex < 0 || itemIndex >= m_RewardBases.Count)
        {
            // An object without a reward must not be found by At or Each under its former index.
            places.Remove(obj);
            return;
        }
        places[obj] = itemIndex;
        var item = obj.Get<DropItemCtrl>()!;
        // The object may still be opening its former reward, and that completion would reveal the
        // new one.
        item.RemoveSpainStateCompleteCallback();
        item.Init(m_RewardBases[itemIndex], 1);
        item.AdjustWithQuestResult();
        if (clicked is not null)
            item.SetOnClickCallBack(clicked);
        if (pressed is not null)
            item.SetOnLongPressCallBack(pressed);
        item.ResetAnimator();
        if (m_isOpenEnd)
        {
            // After Init, which clears the mark, and before Skip, which shows it.
            if (ResultGains.IsNew(itemIndex))
                item.MarkNew();
            item.Skip();
            // Init has switched the button off, and Skip does not switch it on.
            item.SetButtonActive(true);
        }
        else
            item.Reset(!IsInView(itemIndex));
    }

    /// <summary>Chests are no part of the masked list: those outside of the two rows in view are not there.</summary>
    bool IsInView(int reward) => reward >= Columns * m_SetScrollPosCount && reward < Columns * (m_SetScrollPosCount + 2);

    /// <summary>
    /// A reward that no object currently stands for is passed over.
    /// </summary>
    void At(int index, Action<DropItemCtrl> action)
    {
        foreach (var (node, reward) in places)
            if (reward == index)
                action(node.Get<DropItemCtrl>()!);
    }

    void Each(Action<DropItemCtrl> action)
    {
        foreach (var node in places.Keys)
            action(node.Get<DropItemCtrl>()!);
    }
}
