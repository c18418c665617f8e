namespace Tomoshibi;

public partial class Adx2Manager : Component
{
    public void StopLoad() { }
}
