namespace Tomoshibi;

/// <summary>The mark of a received mission while it is stamped.</summary>
public sealed class cDailyMissionReceivedIndicatorCtrl : Component
{
    Animator? m_Animator;

    protected override void Awake() => m_Animator = Get<Animator>();

    public bool IsOpen() => m_Animator == null || m_Animator.RestsIn("OpenLoop");
}
