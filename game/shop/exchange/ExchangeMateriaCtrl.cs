/*
 * Shows one cost as an icon and a number on a plate. The owner sets the number with one of two
 * methods and the icon with SetIcon, in either order. The icon is borrowed from the shared pool at
 * the first SetIcon, reused after that, and given back in OnDestroy.
 */
using static Tomoshibi.ItemInfoUtil;

namespace Tomoshibi;

/// <summary>One of the things that an offer costs, with its number.</summary>
public sealed class ExchangeMateriaCtrl : Component
{
    const int maxWidthDigits = 6, textReducingDigits = 8;
    const float baseNumberBgWidth = 102.5f, addNumberBgWidth = 20f;
    const int maxNumberSize = 20, minNumberSize = 18;
    static readonly Color baseTextColor = Color.FromBytes(67, 67, 67);

    [Wired] Text m_ExchangeNumText = null!;
    [Wired] Node m_ExchangeIconRectTransform = null!, m_NumberBaseRectTransform = null!;
    cItemIconController? m_ExchangeMaterialIconCtrl;

    protected override void OnDestroy()
    {
        if (m_ExchangeMaterialIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_ExchangeMaterialIconCtrl);
    }

    /// <summary>
    /// Writes the text alone; plate width, letter size and colour stay as an earlier call left
    /// them.
    /// </summary>
    public void SetMaterialCount(string count) => m_ExchangeNumText.Value = count;

    /// <summary>A long number gets a wider plate, then smaller letters.</summary>
    /// <param name="isExchange">The player has too few.</param>
    public void SetMaterialCountAndColor(string count, bool isExchange)
    {
        SetMaterialCount(count);
        m_ExchangeNumText.Size = count.Length > textReducingDigits ? minNumberSize : maxNumberSize;
        // Six characters keep the width of 102.5, seven give 122.5, eight or more 142.5; from nine
        // on the letters shrink to 18 instead.
        m_NumberBaseRectTransform.SetSizeDeltaWidth(baseNumberBgWidth
            + Math.Clamp(count.Length - maxWidthDigits, 0, textReducingDigits - maxWidthDigits) * addNumberBgWidth);
        m_ExchangeNumText.Color = isExchange ? OutGameConst.exchangeWarningColor : baseTextColor;
    }

    public void SetIcon(ItemInfoData itemInfo)
    {
        if (m_ExchangeMaterialIconCtrl == null)
            m_ExchangeMaterialIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_ExchangeIconRectTransform);
        ExchangeIcon.ShowMaterial(m_ExchangeMaterialIconCtrl, itemInfo);
    }
}
