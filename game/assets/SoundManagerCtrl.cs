namespace Tomoshibi;

public partial class SoundManagerCtrl : Component
{
    public void UnloadAtLoadError() { }
}
