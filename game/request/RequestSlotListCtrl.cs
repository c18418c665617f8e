/*
 * Keeps one view for each entry of SVO.request_slots, paired by position, and passes their clicks
 * on to the two callbacks.
 */
namespace Tomoshibi;

/// <summary>All places for people who are away.</summary>
public sealed partial class RequestSlotListCtrl : RequestListCtrlBase
{
    [Wired] Node m_RequestSlotObject = null!;
    readonly List<RequestSlotCtrl> m_RequestSlotCtrls = [];
    Action<int>? m_ContentClickCallback;
    Action<long>? m_OrderButtonClickCallback;

    /// <summary>
    /// True for an empty list too.
    /// </summary>
    public bool IsCompletedMakingContent => m_RequestSlotCtrls.TrueForAll(static slot => slot.IsLoadCompleted);

    protected override void Update()
    {
        base.Update();
        // Run at each frame, so the figures vanish when the list has closed.
        m_RequestSlotCtrls.ForEach(slot => slot.ShowFigure(!IsClose()));
    }

    public void SetSlotClickCallback(Action<int> clicked) => m_ContentClickCallback = clicked;
    public void SetOrderButtonClickCallback(Action<long> clicked) => m_OrderButtonClickCallback = clicked;

    /// <summary>By the slots as they are now. Whoever is still on the way keeps walking.</summary>
    public void UpdateView()
    {
        // Views are made anew only when the number of slots changes; otherwise they stay and keep
        // their figures.
        if (m_RequestSlotCtrls.Count != SVO.request_slots.Count)
            MakeRq();
        for (var i = 0; i < m_RequestSlotCtrls.Count; i++)
            m_RequestSlotCtrls[i].UpdateView(SVO.request_slots[i]);
    }

    void MakeRq()
    {
        Clear(m_RequestSlotCtrls);
        foreach (var _ in SVO.request_slots)
        {
            var view = Add<RequestSlotCtrl>(m_RequestSlotObject);
            // The callbacks are looked up at the click, so they may be set or exchanged after the
            // views are made.
            view.Init(number => m_ContentClickCallback?.Invoke(number), number => m_OrderButtonClickCallback?.Invoke(number));
            m_RequestSlotCtrls.Add(view);
        }
    }
}
