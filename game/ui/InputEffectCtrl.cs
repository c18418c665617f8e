namespace Tomoshibi;

public partial class InputEffectCtrl : Component
{
}
