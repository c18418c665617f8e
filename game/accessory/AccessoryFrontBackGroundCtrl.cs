namespace Tomoshibi;

/// <summary>What stands before the place.</summary>
public sealed class AccessoryFrontBackGroundCtrl : AccessoryBackGroundCtrl
{
    protected override string BackgroundId => OutGameConst.bg_AccFrontName;
}
