/*
 * Opens one of two dialogs for an offer: characters, skills and equipment go to the detailed one,
 * other goods to the common item box. InitializeDialog makes the choice and keeps it in isItem;
 * the state and close calls then go to the dialog chosen, so they mean something only after it.
 * Start switches both nodes off.
 */
using static Tomoshibi.ExchangerVO;

namespace Tomoshibi;

/// <summary>What an offer gives, in the dialog that suits it.</summary>
public sealed class ItemDetailsConfirmCtrl : Component
{
    [Wired] CharaAndAccessoryDetailsDialog m_CharaAndAccessoryDialog = null!;
    [Wired] ItemBoxDialog m_CommonItemDialog = null!;
    /// <summary>
    /// False before the first offer, so until then the character dialog is the one that is asked.
    /// </summary>
    bool isItem;

    public bool IsOpenDialog() => isItem ? m_CommonItemDialog.IsOpen() : m_CharaAndAccessoryDialog.IsOpen();
    public bool IsCloseDialog() => isItem ? m_CommonItemDialog.IsClose() : m_CharaAndAccessoryDialog.IsClose();

    protected override void Start() => DisableDialog();

    public void DisableDialog() => m_CharaAndAccessoryDialog.Node.Active = m_CommonItemDialog.Node.Active = false;

    public void InitializeDialog(ExchangerVO offer, Action onClickDialogCloseButton)
    {
        isItem = offer.goods_type is not (GoodsType.cha or GoodsType.chasup or GoodsType.ski or GoodsType.acc);
        if (isItem)
        {
            // A number at the icon is what the player gets, never what he has.
            var goods = ItemInfoUtil.ParseItemInfo(offer.goods_info) is [{ Id: not null } first, ..] ? first : null;
            // Only a count above 1 is passed on: 5 stays 5, while 1 or unreadable goods give 0.
            var count = goods is { Count: > 1 } ? goods.Count : 0;
            m_CommonItemDialog.Node.Active = true;
            // Goods without a row in the item master still get an item, made of just their id and
            // count.
            m_CommonItemDialog.Make(offer, item_mast_Proxy.GetItemMasterFromID(goods?.Id ?? "") is { } row
                ? ItemBoxProxy.GetItemVo(row, count) : new(goods?.Id ?? "", "", 0, 0L, count), onClickDialogCloseButton);
            m_CommonItemDialog.OpenRq();
            return;
        }
        m_CharaAndAccessoryDialog.Node.Active = true;
        m_CharaAndAccessoryDialog.SetExchangeItem(offer);
        m_CharaAndAccessoryDialog.Init(null, onClickDialogCloseButton, true);
    }

    public void CloseDialogRq()
    {
        if (isItem)
            m_CommonItemDialog.CloseRq();
        else
            m_CharaAndAccessoryDialog.CloseRq(null);
    }
}
