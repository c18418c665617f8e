namespace Tomoshibi.Backend;

/// <summary>The accessories of a player.</summary>
public sealed class AccessoryBox
{
    public List<OwnedAccessory> Accessories = [];
}

public sealed class OwnedAccessory
{
    /// <summary>Nobody else has an accessory with this id.</summary>
    public long Id;
    public string Kind = "";
    public long Exp;
    public int LimitOver;
    public bool Protected;
    public long Time;
}
