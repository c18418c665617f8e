/*
 * Shows and hides one icon by playing states of its animator, and gives the accessory it was last
 * handed to a click callback. The show, hide, wait and add calls meet in Set, which notes whether
 * an add is pending and whether OnEnable must start the shown loop again. For a delayed arrival
 * SetAddWait comes first and PlayAddAnim later; SetShowLoop or SetHideLoop in between cancels the
 * wait.
 */
namespace Tomoshibi;

/// <summary>One small icon. A buff that has just become active can be kept back and then arrive with a flash.</summary>
public sealed class ResonanceBuffIconCtrl : ResonanceBuffBaseCtrl
{
    const string ShowLoop = "ShowLoop", HideLoop = "HideLoop", Add = "Add";

    [Wired(Optional = true)] ButtonCtrl? m_ButtonCtrl;
    [Wired] Animator m_Animator = null!;
    [Wired(Optional = true)] Skeleton? m_SkeletonAnim;

    AccessoryVO? m_AccessoryVO;
    bool m_IsAddWait, m_IsOnEnableShowLoop;
    Action<AccessoryVO?>? m_OnClickCallback;

    public bool IsAddWait => m_IsAddWait;

    protected override void Awake()
    {
        // Callback and accessory are read at the click, so both may be set or replaced after
        // Awake.
        if (m_ButtonCtrl != null)
            m_ButtonCtrl.SetOnPointerClickCallback(() => m_OnClickCallback?.Invoke(m_AccessoryVO));
    }

    /// <summary>Hiding has put the animation back to its start.</summary>
    protected override void OnEnable()
    {
        // Also true after PlayAddAnim, so an icon enabled again goes to the loop and doesn't
        // repeat the flash.
        if (m_IsOnEnableShowLoop)
            m_Animator.Play(ShowLoop);
    }

    /// <summary>Gets the accessory.</summary>
    public void SetOnClickCallback(Action<AccessoryVO?>? callback) => m_OnClickCallback = callback;

    public void SetResonanceBuff(AccessoryVO? accessory, accessory_resonance_mast_VO? row)
    {
        m_AccessoryVO = accessory;
        // Must go through base: the override of this overload calls the two-argument one and would
        // recurse without end.
        base.SetResonanceBuff(row);
    }

    /// <summary>
    /// Clears the accessory, so a later click hands over null.
    /// </summary>
    public override void SetResonanceBuff(accessory_resonance_mast_VO? row) => SetResonanceBuff(null, row);

    public override void SetActive(bool active)
    {
        if (active)
            SetShowLoop();
        else
            SetHideLoop();
    }

    public void SetShowLoop() => Set(ShowLoop, isWaiting: false, isShown: true);
    public void SetHideLoop() => Set(HideLoop, isWaiting: false, isShown: false);
    public void SetAddWait() => Set(HideLoop, isWaiting: true, isShown: false);

    public void PlayAddAnim()
    {
        // Set clears the wait, so a second call does nothing until SetAddWait is called again.
        if (!m_IsAddWait)
            return;
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Reset();
        Set(Add, isWaiting: false, isShown: true);
    }

    void Set(string state, bool isWaiting, bool isShown)
    {
        (m_IsAddWait, m_IsOnEnableShowLoop) = (isWaiting, isShown);
        m_Animator.Play(state);
    }
}
