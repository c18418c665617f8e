/*
 * Shows the front desk picture only while the shop is not turned into the exchange, and fits it to
 * the iPhone X screen.
 */
namespace Tomoshibi;

/// <summary>The stall's own table, before the keeper.</summary>
public sealed class ShopFrontBackGroundCtrl : BackGroundCtrl
{
    const float IPHONEX_FRONT_DESK_POSY_OFFSET = -30f;

    protected override string BackgroundId => OutGameConst.bg_ShopFrontName;

    protected override void Awake()
    {
        Get<Image>()!.Enabled = !SVO.m_TransformShopToExchange;
        if (!SVO.IsIphoneX())
            return;
        Node.OffsetMax = Node.OffsetMax with { X = CommonCanvasCtrl.IPHONEX_OFFSET_MAX.X };
        Node.OffsetMin = Node.OffsetMin with { X = CommonCanvasCtrl.IPHONEX_OFFSET_MIN.X };
        // Comes after the offsets, which take only X from the common values; the height changes by
        // this shift alone.
        Node.AnchoredPosition += new Vector2(0f, IPHONEX_FRONT_DESK_POSY_OFFSET);
    }
}
