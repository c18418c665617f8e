using System.Collections;

namespace Tomoshibi;

// How the rows come, go and close up.
public sealed partial class PresentBoxUICtrl
{
    const float BetweenRows = 0.04f;

    public bool IsFinishContentsCreated { get; private set; }

    /// <summary>Shows the page anew; whoever asked polls <see cref="IsFinishContentsCreated"/>.</summary>
    /// <param name="isPlayAnimation">The rows slide in one after another; otherwise they are simply there.</param>
    /// <param name="keepsPlace">The list stays where it was scrolled to.</param>
    public void UpdateContentsRq(bool isPlayAnimation, bool keepsPlace = false)
    {
        IsFinishContentsCreated = false;
        StartRoutine(UpdateItemInfo(isPlayAnimation, keepsPlace));
    }

    IEnumerator UpdateItemInfo(bool isPlayAnimation, bool keepsPlace)
    {
        var page = CreatePageItemList();
        viewPresents = page.presents;
        m_PageNumMax[viewType] = MathUtil.GetPageNum(page.total_count, OnPage);
        if (!keepsPlace)
        {
            m_ScrollRect.StopMovement();
            m_AllContentsTransform.AnchoredPosition = Vector2.Zero;
        }
        SetMaxPresentCountText(page.total_count);
        ShowPage();
        ShowParcels();
        SetNothingText(viewPresents.Count == 0);
        for (var i = 0; i < m_ContentList.Count; i++)
        {
            var row = m_ContentList[i];
            if (i < viewPresents.Count)
            {
                row.Init(viewPresents[i], IsHistory, OnReceiveButtonCallback);
                row.SlideIn(isPlayAnimation);
                if (isPlayAnimation)
                    yield return Wait.Seconds(BetweenRows);
            }
            else
                row.Clear();
        }

        yield return Wait.Until(() => m_ContentList.TrueForAll(static row => !row.IsMoving));
        SetSelectViewChangeButton();
        IsFinishContentsCreated = true;
    }

    /// <summary>Nothing can be done with an empty page, and what was taken out once can't be taken again.</summary>
    void SetSelectViewChangeButton()
    {
        m_SortButton.SetInteractive(viewPresents.Count > 0);
        SetAllButton(!IsHistory && viewPresents.Count > 0);
    }

    /// <summary>All rows leave, the upper ones first.</summary>
    public IEnumerator CoDisableAllContents(Action? onFinish)
    {
        m_Nothing.Active = false;
        SetAllButton(false);
        foreach (var row in m_ContentList.Where(static row => row.Node.Active))
        {
            row.SlideOut();
            yield return Wait.Seconds(BetweenRows);
        }

        yield return Wait.Until(() => m_ContentList.TrueForAll(static row => !row.IsMoving));
        onFinish?.Invoke();
    }

    /// <summary>The list leaves to make room for another.</summary>
    public IEnumerator RightUICloseCoroutine(Action? onFinish)
    {
        m_Nothing.Active = false;
        RightUICloseRq();
        yield return Wait.Until(IsRightUIClose);
        onFinish?.Invoke();
    }

    /// <summary>What was taken out fades, and the rows below close up. Goes on once, also when nothing of it was on show.</summary>
    public IEnumerator CoRemoveReceivedContent(bool isAllReceive, Action? onFinish)
    {
        var received = success_present_id.ToHashSet();
        var rows = m_ContentList.FindAll(row => received.Contains(row.presentId));
        Forget(received);
        foreach (var row in rows)
            row.ReceiveAnimation(isAllReceive);
        yield return Wait.Until(() => rows.TrueForAll(static row => !row.IsMoving));
        foreach (var row in rows)
        {
            row.Node.MoveToFront();
            m_ContentList.Remove(row);
            m_ContentList.Add(row);
        }
        onFinish?.Invoke();
    }

    public void RemoveSoldContent(IEnumerable<long> presentIds) => Forget(presentIds.ToHashSet());

    /// <summary>The server may count more than it has told.</summary>
    void Forget(IReadOnlySet<long> ids) => presentList.total_count -= presentList.presents.RemoveAll(present => ids.Contains(present.present_id));

    void OnReceiveButtonCallback(long presentId)
    {
        if (m_SQ_PresentBoxCtrl == null || m_SQ_PresentBoxCtrl.IsBusy)
            return;
        m_ReceivePresentId = presentId;
        receivePresentCallback?.Invoke(presentId);
    }
}
