/*
 * Runs one chest from closed to open and shows the icon of its reward. Init borrows an icon from
 * the pool and sets up both icon and chest; Reset or Hide then brings the place to its starting
 * state. Open and NewItemOpen start the chest's opening movement, whose completion reaches
 * OnOpened, and that reveals the icon through ShowContent. Skip goes to ShowContent directly.
 * IsOpenSPBox is shared by both ways and keeps the content from being revealed a second time when
 * a skipped movement still completes.
 */
namespace Tomoshibi;

/// <summary>A chest that opens and shows what lay in it.</summary>
public sealed class DropItemCtrl : Component
{
    const int FONT_SIZE_COUNT = 40;

    [Wired] Node m_ItemParent = null!;
    [Wired] Node m_SPBox = null!;
    [Wired] Animator m_Animator = null!;
    [Wired(Optional = true)] Node? m_ObjectNewMark;
    [Wired(Optional = true)] LongPressButtonCtrl? m_LongPressButtonCtrl;

    Skeleton? m_SpineBoxState;
    /// <summary>
    /// The chest's size as laid out, kept because hiding the chest overwrites its scale.
    /// </summary>
    Vector3 m_SpineBoxScale;
    /// <summary>Plain or rich.</summary>
    string m_AnimType = "n";
    cItemIconController? m_ItemIcon;
    /// <summary>
    /// Called once, when the opening movement completes, and then forgotten;
    /// m_OnOpenCompleteCallback instead follows the showing of the content and gets the reward
    /// type.
    /// </summary>
    Action? m_CallbackFinishedSpine;
    Action<DropItemCtrl>? m_OnClickCallBack, m_OnLongPressCallBack;
    Action<string>? m_OnOpenCompleteCallback;
    bool m_IsNew;

    public RewardBase? DisplayRewardBase { get; private set; }
    /// <summary>It stands open.</summary>
    public bool IsOpenSPBox { get; private set; }
    public bool IsOpenStart { get; private set; }
    /// <summary>
    /// A place that has never had an icon counts as loaded, so it holds nobody up.
    /// </summary>
    public bool IsLoadComplete => m_ItemIcon == null || m_ItemIcon.IsLoadComplete;
    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");

    public void SetCallbackFinishedSpine(Action? finished) => m_CallbackFinishedSpine = finished;
    public void SetOnClickCallBack(Action<DropItemCtrl> clicked) => m_OnClickCallBack = clicked;
    public void SetOnLongPressCallBack(Action<DropItemCtrl> pressed) => m_OnLongPressCallBack = pressed;
    public void SetOnOpenCompleteCallBack(Action<string>? opened) => m_OnOpenCompleteCallback = opened;

    protected override void Awake()
    {
        if (m_LongPressButtonCtrl == null)
            return;
        m_LongPressButtonCtrl.SetOnPointerClickCallback(() => m_OnClickCallBack?.Invoke(this));
        m_LongPressButtonCtrl.SetOnPointerLongPressCallback(() => m_OnLongPressCallBack?.Invoke(this));
        SetButtonActive(false);
    }

    protected override void OnDestroy()
    {
        if (m_ItemIcon == null)
            return;
        // Init or AdjustWithQuestResult may have changed the scale, and the next borrower from the
        // pool should not inherit it.
        m_ItemIcon.Node.LocalScale = Vector3.One;
        SA.m_ItemIconPoolCtrl.Return(m_ItemIcon);
    }

    /// <param name="count">Shown for what is not counted itself.</param>
    public void Init(RewardBase? iReward, int count)
    {
        // Zero means not yet recorded. A hidden chest has the scale (0, 0, 1), which differs from
        // zero, so a later Init cannot record the hidden size by mistake.
        if (m_SpineBoxScale == Vector3.Zero)
            m_SpineBoxScale = m_SPBox.LocalScale;
        if (m_ItemIcon == null)
        {
            m_ItemIcon = SA.m_ItemIconPoolCtrl.Request(m_ItemParent);
            // Fits the icon to its place: a parent 80 wide and an icon 160 wide give 0.5. It
            // happens only when the icon is borrowed, so a later Init leaves the scale of
            // AdjustWithQuestResult alone.
            m_ItemIcon.Node.LocalScale = new(m_ItemParent.Size.X / m_ItemIcon.Node.Size.X, m_ItemParent.Size.Y / m_ItemIcon.Node.Size.Y, 1f);
        }
        (DisplayRewardBase, m_IsNew, IsOpenStart) = (iReward, false, false);
        ShowNewMark(false);
        if (iReward is not null)
        {
            CreateIcon(iReward.reward_type, iReward.m_RewardId);
            // The reward's own count wins if it is above zero. Otherwise the caller's count is
            // shown, except for characters, which get none.
            if (iReward.m_RewardCount is > 0 and var own)
                m_ItemIcon.SetItemCount(own, false);
            else if (iReward.reward_type != OutGameConst.rewardtype_chara)
                m_ItemIcon.SetItemCount(count, false);
            SetBoxImage(iReward.box_rarity);
            SetButtonActive(false);
            // Whoever wants to hear of the opening must therefore register after Init, not before.
            m_OnOpenCompleteCallback = null;
        }
        else
            SetShowSPBox(false);
        m_ItemIcon.Close();
    }

    /// <summary>
    /// Needs the icon that Init borrows. RewardLook takes the id before the type, the reverse of
    /// the order here.
    /// </summary>
    public void CreateIcon(string iRewardType, string iRewardID) => RewardLook.Show(m_ItemIcon!, iRewardID, iRewardType);

    public void SetBoxImage(int iBoxRarity)
    {
        // The letter completes the movement's name in PlayBox: rarity 1 gives "pose_n" and
        // "open_n", rarity 2 gives "pose_r" and "open_r".
        m_AnimType = iBoxRarity is 0 or 1 ? "n" : "r";
        m_SpineBoxState = m_SPBox.Get<Skeleton>();
        PlayBox("pose_", true);
    }

    /// <summary>Its content bears the mark as soon as it is shown.</summary>
    public void MarkNew() => m_IsNew = true;

    public void AdjustWithQuestResult()
    {
        if (m_ItemIcon == null)
            return;
        m_ItemIcon.SetItemFontSize(FONT_SIZE_COUNT);
        m_ItemIcon.Node.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Hides by scale and leaves the node active, so the skeleton can still finish a movement and
    /// report it.
    /// </summary>
    public void SetShowSPBox(bool isShown) => m_SPBox.LocalScale = isShown ? m_SpineBoxScale with { Z = 1f } : new(0f, 0f, 1f);

    public void SetButtonActive(bool isActive)
    {
        if (m_LongPressButtonCtrl != null)
            m_LongPressButtonCtrl.Node.Active = isActive;
    }

    /// <summary>Closed again.</summary>
    public void Reset(bool setSPBoxScaleToZero)
    {
        IsOpenSPBox = false;
        SetShowSPBox(!setSPBoxScaleToZero);
        CloseIcon();
    }

    /// <summary>There is nothing in this place.</summary>
    public void Hide()
    {
        IsOpenSPBox = IsOpenStart = false;
        SetShowSPBox(false);
        CloseIcon();
        m_OnOpenCompleteCallback = null;
    }

    public void Open()
    {
        EventOnOpenBox();
        IsOpenStart = true;
    }

    /// <param name="effect">Bursts over the chest.</param>
    public void NewItemOpen(Animator effect)
    {
        effect.Node.Position = Node.Position;
        effect.SetTrigger("Open");
        MarkNew();
        EventOnOpenBox();
    }

    public void EventOnOpenBox()
    {
        if (m_SpineBoxState == null)
            return;
        // Removing first keeps a second call from subscribing OnOpened twice.
        RemoveSpainStateCompleteCallback();
        m_SpineBoxState.Completed += OnOpened;
        PlayBox("open_", false);
    }

    /// <summary>Open at once. Whoever waits for the chest is not told.</summary>
    public void Skip()
    {
        // Only m_CallbackFinishedSpine stays uncalled here; m_OnOpenCompleteCallback is invoked by
        // ShowContent.
        m_Animator.SetTrigger("ForceOpen");
        ShowContent();
    }

    public void ResetAnimator()
    {
        // A trigger left over from an earlier reward would open the chest as soon as the animator
        // is back in its closed state.
        m_Animator.ResetTrigger("Open");
        m_Animator.ResetTrigger("NewItemOpen");
        m_Animator.Play("CloseLoop");
    }

    public void RemoveSpainStateCompleteCallback()
    {
        if (m_SpineBoxState != null)
            m_SpineBoxState.Completed -= OnOpened;
    }

    void OnOpened(SkeletonTrack track)
    {
        // The pose started below loops, and its completions must not come back here.
        RemoveSpainStateCompleteCallback();
        var isFirst = !IsOpenSPBox;
        PlayBox("pose_", true);
        // Cleared before the call, so that the callback can register a successor without losing
        // it.
        var finished = m_CallbackFinishedSpine;
        m_CallbackFinishedSpine = null;
        finished?.Invoke();
        // Where nobody asks about the contents, a tap on them goes on as anywhere.
        SetButtonActive(m_OnClickCallBack is not null || m_OnLongPressCallBack is not null);
        // Skip has already shown the content while the chest was still moving.
        if (!isFirst)
            return;
        m_Animator.SetTrigger(m_IsNew ? "NewItemOpen" : "Open");
        ShowContent();
    }

    void ShowContent()
    {
        IsOpenSPBox = true;
        SetShowSPBox(false);
        if (m_ItemIcon != null)
            m_ItemIcon.Open();
        ShowNewMark(m_IsNew);
        m_OnOpenCompleteCallback?.Invoke(DisplayRewardBase?.reward_type ?? "");
    }

    void PlayBox(string movement, bool loops)
    {
        if (m_SpineBoxState != null)
            m_SpineBoxState.Play(0, movement + m_AnimType, loops);
    }

    void CloseIcon()
    {
        if (m_ItemIcon != null)
            m_ItemIcon.Close();
        SetButtonActive(false);
    }

    void ShowNewMark(bool isNew)
    {
        if (m_ObjectNewMark != null)
            m_ObjectNewMark.Active = isNew;
    }
}
