namespace Tomoshibi;

public partial class SoundManagerCtrl : Component
{
}
