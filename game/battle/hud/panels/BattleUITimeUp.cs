/*
 * Shows the last counts and the end of a battle through the animator's integer "Id". Show changes
 * the mode and plays its sound, and Reset goes back to NON. Update waits until the animator on
 * this node rests in EndLoop, then calls what Init or Reset was given.
 */
namespace Tomoshibi;

/// <summary>Counts the last seconds, and says that time is up.</summary>
public sealed class BattleUITimeUp : Component
{
    /// <summary>
    /// The numbers go to the animator as they are, from TIME_UP as 0 to NON as 6, so a new order
    /// here would need the same change there.
    /// </summary>
    public enum SHOW_MODE { TIME_UP, COUNT_1, COUNT_2, COUNT_3, TIME_UP_FAILED, PVP_END, NON }

    [Wired] Animator m_Anim = null!;
    [Wired(Optional = true)] Skeleton? m_TimeUpAnim;
    [Wired(Optional = true)] float m_TimeCountAnimOffset = 0.9f;
    [Wired(Optional = true)] int m_TimeCountNum = 4;

    SHOW_MODE m_Mode = SHOW_MODE.NON;
    Action? m_Complete;
    Animator m_Animator = null!;

    public float TimeCountAnimOffset => m_TimeCountAnimOffset;
    public int TimeCountNum => m_TimeCountNum;

    protected override void Awake()
    {
        if (SQ_BattleCtrl.Instance == null)
            Destroy(Node);
        else
        {
            m_Animator = Get<Animator>()!;
            Reset(null);
        }
    }

    public void Init(Action? complete) => m_Complete = complete;

    public void Reset(Action? complete)
    {
        m_Mode = SHOW_MODE.NON;
        m_Anim.SetInteger("Id", (int)SHOW_MODE.NON);
        if (m_TimeUpAnim != null)
            m_TimeUpAnim.Node.Active = false;
        m_Complete = complete;
    }

    public void Show(SHOW_MODE mode)
    {
        // A repeated call with the same mode does nothing, so the sound and the skeleton don't
        // start again.
        if (mode == m_Mode)
            return;
        m_Mode = mode;
        var isEnd = mode is SHOW_MODE.PVP_END or SHOW_MODE.TIME_UP_FAILED or SHOW_MODE.TIME_UP;
        // A defeat stops the time of the engine as well.
        m_Anim.Clock = isEnd ? AnimatorClock.Unscaled : AnimatorClock.Normal;
        // With a skeleton wired, a failure is shown by it alone: "Id" becomes 6 while m_Mode stays
        // TIME_UP_FAILED. Without one, "Id" becomes 4.
        m_Anim.SetInteger("Id", (int)(mode == SHOW_MODE.TIME_UP_FAILED && m_TimeUpAnim != null ? SHOW_MODE.NON : mode));
        if (mode == SHOW_MODE.TIME_UP_FAILED && m_TimeUpAnim != null)
        {
            m_TimeUpAnim.Node.Active = true;
            m_TimeUpAnim.Reset();
        }
        SQ_BattleCtrl.Instance!.SoundManager.PlaySe2D(isEnd ? Define.TIME_UP_SE_B : Define.TIME_UP_SE_A, 1f, 1f);
    }

    protected override void Update()
    {
        if (m_Complete is not { } complete || !m_Animator.RestsIn("EndLoop"))
            return;
        // Cleared before the call, so it runs once, and a callback that sets a new one through
        // Init or Reset does not lose it.
        m_Complete = null;
        complete();
    }
}
