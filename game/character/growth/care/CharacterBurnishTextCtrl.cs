/*
 * Plays one caption at a time through an animator. A caller leaves a request, and Update fires it
 * as a trigger only when the animator rests in the fitting state: openings wait for CloseLoop,
 * closing waits for TapLoop. There is one slot, so a newer request replaces one still waiting.
 * Init must come before the state queries.
 */
namespace Tomoshibi;

/// <summary>The words over the scene, one at a time: what to do, and that it is done.</summary>
public sealed class CharacterBurnishTextCtrl : Component
{
    const string Start_ = "Start", TapLoop = "TapLoop", Result = "Result", CloseTrigger = "Close", CloseLoop = "CloseLoop";

    [Wired] Image m_imgTapDusting = null!, m_imgTapUnique = null!;

    Animator m_Animator = null!;
    string? request;

    public bool IsClose() => m_Animator.RestsIn(CloseLoop);
    public bool IsTapLoopOpen() => m_Animator.RestsIn(TapLoop);
    public bool IsStartOpen() => IsShown(Start_);
    public bool IsResultOpen() => IsShown(Result);

    public void Init()
    {
        m_Animator = Get<Animator>()!;
        m_imgTapUnique.Node.Active = SVO.on_view_chara.Burnish == BurnishType.UNIQUE;
        m_imgTapDusting.Node.Active = !m_imgTapUnique.Node.Active;
    }

    public void StartOpenRq() => request = Start_;
    public void TapLoopOpenRq() => request = TapLoop;
    public void ResultOpenRq() => request = Result;
    public void CloseRq() => request = CloseTrigger;

    protected override void Update()
    {
        if (request is null || !m_Animator.RestsIn(request == CloseTrigger ? TapLoop : CloseLoop))
            return;
        m_Animator.SetTrigger(request);
        request = null;
    }

    /// <summary>
    /// A caption counts as shown once its request has been fired and the animator has left
    /// CloseLoop.
    /// </summary>
    bool IsShown(string words) => request != words && !IsClose();
}
