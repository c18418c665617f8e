/*
 * Fits the coin purchase of CoinStore to the modes of the shop dialog, telling it which product is
 * chosen and how the list steps aside and returns.
 */
using static Tomoshibi.SQ_ShopDialogCtrl;

namespace Tomoshibi;

/// <summary>Gold coins for money, over another scene. The list makes room for every other dialog and comes again after it.</summary>
public sealed class ShopDialogStore(SceneModes<MODE> mode, ShopIapListDialogCtrl list, ShopItemPurchaseResultDialogCtrl result,
    ShopRegisterBirthDayDialogCtrl birthday, Action credited) : CoinStore<MODE>(mode, result, birthday)
{
    protected override int SelectedProduct => list.GetSelectedIapId();
    protected override bool OpensAloud => true;

    protected override void Enter() => Mode.Change(MODE.PREFAB_LOAD_INIT);
    protected override void Leave() => Mode.Change(MODE.CLOSE);
    protected override void Counted(ShopItemListVO.ShopItemVO product) => list.UpdateList();

    protected override void MakeRoom()
    {
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        // Muted before the close request, so that the list makes way without a sound of its own.
        list.SetPlaySe(false);
        list.CloseRq();
    }

    protected override void Return()
    {
        // The gold is brought up to date before the list opens again, so an old amount is not
        // shown.
        list.UpdateGold();
        Mode.Change(MODE.IAP_LIST_OPEN_INIT);
    }

    protected override void Credited() => credited();
}
