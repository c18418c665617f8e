/*
 * Draws one place of the request list from its RequestSlotVO and keeps the countdown running.
 * UpdateView picks the locked, free or busy look, asks for the figure and ends in ShowProgress,
 * which sets everything that differs between on the way and back. Update calls ShowProgress too,
 * when the time runs out while the place is on view. The figure loads on its own and calls Pose
 * when it arrives, so the pose fits whichever comes last, the figure or the state. Init has to run
 * first, because it makes the figure that the other methods use.
 */
namespace Tomoshibi;

/// <summary>A place for somebody who is away: locked, free, or with a small figure on the way and the time until it is back.</summary>
public sealed class RequestSlotCtrl : Component
{
    /// <summary>
    /// Sizes of the order button, for somebody who is back and for somebody on the way.
    /// </summary>
    static readonly Vector2 homeButton = new(182f, 84f), wayButton = new(172f, 64f);
    /// <summary>Their joy is another one.</summary>
    static readonly Dictionary<string, string> m_ClearPoseExceptionDict = new() { ["c02990"] = "wake1_2", ["c02750"] = "clear2" };

    [Wired] Node m_LockedSlot = null!, m_EmptySlot = null!, m_BusySlot = null!, m_SideUIObject = null!, m_MiniCharaEmitter = null!;
    /// <summary>What shines while somebody waits to be met.</summary>
    [Wired] Node[] m_CompletedObjects = null!;
    [Wired] Text m_ReleaseLvText = null!, m_RemainTimeTitleText = null!, m_RemainTimeText = null!,
        m_SelectButtonTitleText = null!, m_QuestTypetext = null!, m_QuestNametext = null!;
    [Wired] RequestButtonCtrl m_UnlockedSlotButton = null!;
    [Wired] ButtonCtrl m_OrderButton = null!, m_EventIconButton = null!;
    [Wired] Image m_TypeBackground = null!;
    [Wired] RequestEmblemCtrl m_TypeImage = null!;
    /// <summary>By request type.</summary>
    [Wired] Sprite[] m_TypeBackgrounds = null!;
    /// <summary>Back, and on the way.</summary>
    [Wired] Sprite[] m_OrderButtonSprites = null!;

    /// <summary>
    /// The very object the list passes from SVO.request_slots, so a status that Update writes is
    /// seen by other readers of that slot.
    /// </summary>
    RequestSlotVO? m_RequestSlotVO;
    Action<int>? m_SlotClickCallback;
    Action<long>? m_OrderClickCallback;
    RequestSlotListCtrl.RequestSlotCharacter figure = null!;
    /// <summary>
    /// The index is the place in the row of joyful poses; the seconds are those last written to the
    /// countdown, or -1 to force a write.
    /// </summary>
    int m_ClearAnimIndex, m_SalvageTimeSeconds;
    bool m_IsCompletedQuest;

    Skeleton? m_SkeletonAnim => figure.SpineAnim;
    public bool IsLoadCompleted => figure.IsCompletedLoad;

    public void Init(Action<int> slotClicked, Action<long> orderClicked)
    {
        (m_SlotClickCallback, m_OrderClickCallback) = (slotClicked, orderClicked);
        figure = new(m_MiniCharaEmitter, Pose, FinishAnim);
        m_RemainTimeTitleText.Value = text_mast_Proxy.Get_string("REQUEST_REMAIN_TIME");
        m_SelectButtonTitleText.Value = text_mast_Proxy.Get_string("REQUEST_EMPTY_SLOT_TITLE");
        m_UnlockedSlotButton.SetOnPointerClickCallback(ClickSlot);
        m_EventIconButton.SetOnPointerClickCallback(ClickSlot);
        // One button with two tasks: for somebody who is back it acts like a click on the place,
        // otherwise it passes on the request's number. The state is read at the click, not when
        // this is set up.
        m_OrderButton.SetOnPointerClickCallback(() =>
        {
            if (m_IsCompletedQuest)
                ClickSlot();
            else
                m_OrderClickCallback(m_RequestSlotVO?.request_no ?? -1);
        });
    }

    /// <summary>A figure knows nothing of its list's fading.</summary>
    public void ShowFigure(bool isShown) => m_MiniCharaEmitter.Active = isShown;

    public void UpdateView(RequestSlotVO slot)
    {
        m_RequestSlotVO = slot;
        var (isLocked, isFree) = (slot.status == RequestSlotVO.STATUS_UNRELEASED, slot.status == RequestSlotVO.STATUS_EMPTY);
        // Whatever is neither locked nor free counts as busy, so an unknown status would show a
        // figure as well.
        var isBusy = !isLocked && !isFree;
        (m_LockedSlot.Active, m_EmptySlot.Active) = (isLocked, isFree);
        m_UnlockedSlotButton.Node.Active = !isLocked;
        m_BusySlot.Active = m_SideUIObject.Active = m_UnlockedSlotButton.IsBusyRequest = isBusy;
        m_ReleaseLvText.Value = text_mast_Proxy.Format("REQUEST_REMAIN_LV", slot.release_rank);
        // An empty id sends away the figure of whoever was here before.
        ShowFigure(isBusy ? slot.chara_id : "");
        if (isBusy)
        {
            m_QuestTypetext.Value = request_type_mast_Proxy.Get_request_type_mast_VO(slot.request_type_id)?.request_type_name ?? "";
            m_QuestNametext.Value = request_mast_Proxy.Get_request_mast_VO(slot.request_type_id, slot.request_id)?.request_name ?? "";
            // A type without an index keeps the background shown so far.
            if (RequestTypeCtrl.IndexOf(slot.request_type_id) is >= 0 and var type)
                m_TypeBackground.Sprite = m_TypeBackgrounds[type];
            m_TypeImage.Show(slot.request_type_id, ResourceUtil.LoadRequestTypeImageInSlot);
        }
        else
            m_UnlockedSlotButton.SetInteractiveExceptColor(isFree);
        // Has to come after m_BusySlot is switched, because ShowProgress stops early for a place
        // that isn't busy.
        ShowProgress(slot.status == RequestSlotVO.STATUS_COMPLETED);
    }

    protected override void Update()
    {
        if (m_RequestSlotVO is not { status: RequestSlotVO.STATUS_REQUESTING } slot)
            return;
        // Cut to whole seconds: 65.9 and 65.1 both give 65, so the text is written once for that
        // second and not at each frame.
        var left = TimeUtil.GetRemainTimeFromServerTime(slot.to_time);
        if (left <= TimeSpan.Zero)
        {
            // The change is made here, without asking the server. It also makes the check above
            // fail from the next frame on, so ShowProgress runs once.
            slot.status = RequestSlotVO.STATUS_COMPLETED;
            ShowProgress(true);
        }
        else if ((int)left.TotalSeconds != m_SalvageTimeSeconds)
            m_RemainTimeText.Value = TimeUtil.ConvertSecondToTimeString(m_SalvageTimeSeconds = (int)left.TotalSeconds);
    }

    /// <summary>
    /// Gives the borrowed figure back, and by emptying CharaId turns away one that is still
    /// loading.
    /// </summary>
    protected override void OnDestroy() => figure.Clear();

    void ClickSlot() => m_SlotClickCallback?.Invoke(m_RequestSlotVO?.slot_no ?? -1);

    void ShowProgress(bool isBack)
    {
        m_IsCompletedQuest = isBack;
        // Done ahead of the early return, so that the shine also goes out on a place that has
        // become free.
        Array.ForEach(m_CompletedObjects, shine => shine.Active = isBack);
        if (!m_BusySlot.Active)
            return;
        // Forces the next Update to write the time, even if the new countdown starts at the second
        // shown last.
        m_SalvageTimeSeconds = -1;
        m_RemainTimeTitleText.Node.Active = m_RemainTimeText.Node.Active = !isBack;
        m_OrderButton.SetTitle(text_mast_Proxy.Get_string(isBack ? "REQUEST_COMPLETE_TITLE" : "REQUEST_TEXT_ORDER"));
        m_OrderButton.SetImageSprite(m_OrderButtonSprites[isBack ? 0 : 1]);
        m_OrderButton.Node.SizeDelta = isBack ? homeButton : wayButton;
        var hasStory = !isBack && m_RequestSlotVO!.scenario_id.Length > 0;
        m_EventIconButton.Node.Active = hasStory;
        // On the way without a story, a click on the place itself does nothing; the order button
        // still works.
        m_UnlockedSlotButton.SetInteractiveExceptColor(isBack || hasStory);
        Pose();
    }

    /// <summary>
    /// The same id leaves the figure alone, loaded or still loading, so a refreshed list doesn't
    /// restart its walk.
    /// </summary>
    void ShowFigure(string chara_id)
    {
        if (figure.CharaId == chara_id)
            return;
        figure.Clear();
        if (chara_id.Length > 0)
            figure.LoadSpine(chara_id);
    }

    /// <summary>
    /// Does nothing until the figure is there; its arrival calls this again. The pose of an
    /// exception loops, so FinishAnim doesn't lead on from it.
    /// </summary>
    void Pose()
    {
        if (m_SkeletonAnim == null)
            return;
        m_ClearAnimIndex = 0;
        if (!m_IsCompletedQuest)
            m_SkeletonAnim.Play(0, "move", true);
        else if (m_ClearPoseExceptionDict.GetValueOrDefault(figure.CharaId) is { } own)
            m_SkeletonAnim.Play(0, own, true);
        else
            m_SkeletonAnim.Play(0, MiniCharaClearPoseCtrl.GetClearPoseName(m_SkeletonAnim, ref m_ClearAnimIndex), false);
    }

    /// <summary>One pose after the other; the last goes on.</summary>
    void FinishAnim(SkeletonTrack track)
    {
        if (track.Loops || !m_IsCompletedQuest)
            return;
        // An index that the call leaves as it was marks the last pose: with 2 before and 2 after,
        // it is played as a loop, and the check above then ends the chain.
        var before = m_ClearAnimIndex;
        var name = MiniCharaClearPoseCtrl.GetClearPoseName(m_SkeletonAnim!, ref m_ClearAnimIndex);
        m_SkeletonAnim!.Play(0, name, before == m_ClearAnimIndex);
    }
}
