/*
 * Fills one row of the refill dialog with a currency: its name, description, the amount held and
 * an icon that loads later. A tap goes to one of two callbacks: the choice of this item, or the
 * purchase of gold when none is held. The rows are used again for other items, so Init sets each
 * of these anew and the late icon is checked against the current item.
 */
namespace Tomoshibi;

/// <summary>One way to pay for boosts.</summary>
public sealed class QuestBoostRecoverContentCtrl : Component
{
    static readonly Color ENOUGH_CURRENCY_COLOR = Color.FromBytes(67, 67, 67);
    static readonly Color NOT_ENOUGH_CURRENCY_COLOR = Color.FromBytes(191, 61, 61);
    const int HeldDigits = 6;

    [Wired] Image m_ImageIcon = null!;
    [Wired] Node m_ImageLoadIcon = null!;
    [Wired] Text m_TextItemName = null!, m_TextItemDescription = null!, m_TextItemOwnParam = null!, m_TextItemOwnValue = null!;
    [Wired] ButtonCtrl m_ButtonContent = null!;
    BoostCurrencyItem? m_ItemVo;

    public void Init(BoostCurrencyItem itemVo, Action<QuestBoostRecoverContentCtrl, BoostCurrencyItem>? callbackContent, Action? callbackPurchaseIap)
    {
        m_ItemVo = itemVo;
        // hasAny says that the count isn't zero, not that it covers UseCount.
        var (isGold, hasAny) = (itemVo.Type == SVO.CURRENCY_GOLD, itemVo.OwnCount != 0);
        (m_TextItemName.Value, m_TextItemDescription.Value) = (itemVo.ItemName, itemVo.ItemDescription);
        m_TextItemOwnParam.Value = text_mast_Proxy.Get_string("ACT_RECOVER_DIALOG_OWN_TEXT");
        m_TextItemOwnValue.Value = itemVo.OwnCount.ToStringNumberDigit(HeldDigits);
        m_TextItemOwnValue.Color = hasAny ? ENOUGH_CURRENCY_COLOR : NOT_ENOUGH_CURRENCY_COLOR;
        // Gold stays tappable at zero because that tap leads to the purchase; silver at zero is
        // locked.
        m_ButtonContent.SetInteractive(isGold || hasAny);
        m_ButtonContent.SetOnPointerClickCallback(() =>
        {
            // Gold can be bought; silver can't.
            if (isGold && !hasAny)
                callbackPurchaseIap?.Invoke();
            else
                callbackContent?.Invoke(this, itemVo);
        });

        m_ImageIcon.Enabled = false;
        m_ImageLoadIcon.Active = true;
        ResourceUtil.LoadItemIconSprite(isGold ? OutGameConst.gold_coin : OutGameConst.silver_coin, icon =>
        {
            // The row may be gone or show another item by now. Without an icon the loading sign
            // stays.
            if (this == null || icon is null || !ReferenceEquals(m_ItemVo, itemVo))
                return;
            m_ImageIcon.Sprite = icon;
            m_ImageIcon.Enabled = true;
            m_ImageLoadIcon.Active = false;
        }, "", true);
    }
}
