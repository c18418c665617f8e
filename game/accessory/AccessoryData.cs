namespace Tomoshibi;

/// <summary>An accessory as an entry of a list.</summary>
public partial class AccessoryData
{
    public AccessoryVO AccessoryVo = new();
}
