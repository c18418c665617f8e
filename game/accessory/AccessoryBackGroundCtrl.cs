/*
 * Only names the picture; the base class does the rest.
 */
namespace Tomoshibi;

/// <summary>The workshop's background.</summary>
public class AccessoryBackGroundCtrl : BackGroundCtrl
{
    protected override string BackgroundId => OutGameConst.bg_AccName;
}
