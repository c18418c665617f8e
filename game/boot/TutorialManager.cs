namespace Tomoshibi;

public partial class TutorialManager : Component
{
}
