/*
 * Joins the inherited sale of gold coins to the shelf. CoinStore reads the selected product from
 * here, and the overrides turn its events into modes or into a refreshed row.
 */
using static Tomoshibi.SQ_ShopCtrl;

namespace Tomoshibi;

/// <summary>Gold coins for money, on the shelf.</summary>
public sealed class ShopStore(SceneModes<MODE> mode, ShopShelf shelf, ShopItemPurchaseResultDialogCtrl result, ShopRegisterBirthDayDialogCtrl birthday)
    : CoinStore<MODE>(mode, result, birthday)
{
    /// <summary>
    /// Gives 0 while nothing has been chosen.
    /// </summary>
    protected override int SelectedProduct => shelf.List.GetSelectedItemVO()?.id ?? 0;

    protected override void Enter()
    {
        // ChooseFirstView looks into the recommended goods, so they have to be read first.
        SVO.shop_item_list.DeserializeRecommended(SVO.m_ShopRecommendedListVO);
        shelf.ChooseFirstView();
        Mode.Change(MODE.PREFAB_LOAD_INIT);
    }

    protected override void Leave() => Mode.Change(MODE.RETURN_MY_PAGE_INIT);
    protected override void Return() => shelf.Return();

    protected override void Counted(ShopItemListVO.ShopItemVO product)
    {
        shelf.List.UpdateSelectedContent();
        if (!product.IsForSale)
            shelf.StockNumCheck(product);
    }
}
