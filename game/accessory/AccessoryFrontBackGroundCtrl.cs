namespace Tomoshibi;

/// <summary>What stands in the workshop's foreground.</summary>
public sealed class AccessoryFrontBackGroundCtrl : AccessoryBackGroundCtrl
{
    protected override string BackgroundId => OutGameConst.bg_AccFrontName;
}
