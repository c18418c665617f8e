namespace Tomoshibi;

public partial class CharaVoiceDebugCtrl : Component
{
}
