/*
 * Puts itself into SA.m_TutorialManager on Awake; callers find it there only afterwards.
 */
namespace Tomoshibi;

public partial class TutorialManager : Component
{
    protected override void Awake() => SA.m_TutorialManager = this;

    public void ResetTutorialTapIconParent() { }
}
