namespace Tomoshibi;

public partial class SQ_ShopCtrl
{
    /// <summary>Where a banner of the shop leads. All of them are meant by the last.</summary>
    public enum SHOP_TRANSITION_TYPE { NOT_TRANSITION, PURCHASE_ITEMS, IAP, ALL }
}
