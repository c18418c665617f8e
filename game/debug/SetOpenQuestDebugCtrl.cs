namespace Tomoshibi;

public partial class SetOpenQuestDebugCtrl : Component
{
}
