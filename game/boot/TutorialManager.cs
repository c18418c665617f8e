namespace Tomoshibi;

public partial class TutorialManager : Component
{
    public void ResetTutorialTapIconParent() { }
}
