namespace Tomoshibi;

/// <summary>The street before the stall, or the counter's room.</summary>
public sealed class ShopBackGroundCtrl : BackGroundCtrl
{
    protected override string BackgroundId => SVO.m_TransformShopToExchange ? OutGameConst.bg_ExchangeName : OutGameConst.bg_ShopName;
}
