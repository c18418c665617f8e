namespace Tomoshibi;

public partial class AccessoryEnvironmentVO
{
    public void SetDefault(int mode, bool isEquip) { }
}
