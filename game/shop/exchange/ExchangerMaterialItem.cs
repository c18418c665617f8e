/*
 * Keeps the need for one material in step with the chosen count and compares it with what the
 * player holds. Init sets everything to a single exchange, SetOverLimitNum then opens the range,
 * and UpdateNum moves within it. LoadImage is a separate step, because Init hides any icon left
 * from an earlier offer. The held number is read once in Init, so a changed balance shows only
 * after another Init.
 */
using System.Globalization;
using static Tomoshibi.ItemInfoUtil;

namespace Tomoshibi;

/// <summary>One of the things that an exchange costs: how many it takes at the chosen count, and how many the player has.</summary>
public sealed class ExchangerMaterialItem : Component
{
    [Wired] Node m_Parent = null!;
    [Wired] Text m_NecessaryLabelText = null!, m_NecessaryText = null!, m_PosessionLabelText = null!, m_PosessionText = null!;
    [Wired] LongPressButtonCtrl m_ButtonCtrl = null!;
    [Wired(Optional = true)] Color m_EnabledColor = Color.White;

    /// <summary>
    /// Once SetOverLimitNum has run, the current need stays between the price of one exchange and
    /// that price times the highest count.
    /// </summary>
    int m_LowerLimitNecessaryNum, m_OverlimitNecessaryNum, m_NecessaryNum, m_PosessionNum;
    ItemVO? m_ItemVo;
    ItemInfoData m_ItemInfo = new();
    Action<ItemVO?, UserCurrencyType>? m_OnClickCallback;
    cItemIconController? m_MaterialIcon;

    /// <summary>What a single exchange takes.</summary>
    public int LowerLimitNecessaryNum => m_LowerLimitNecessaryNum;

    protected override void OnDestroy()
    {
        if (m_MaterialIcon != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_MaterialIcon);
    }

    /// <summary>Copper coins tell nothing more about themselves; everything else can be tapped.</summary>
    public void Init(ItemInfoData itemInfo, Action<ItemVO?, UserCurrencyType>? OnClickCallback)
    {
        (m_ItemInfo, m_OnClickCallback) = (itemInfo, OnClickCallback);
        // All three start equal, so UpdateNum cannot move the need until SetOverLimitNum has
        // raised the upper end.
        m_NecessaryNum = m_LowerLimitNecessaryNum = m_OverlimitNecessaryNum = itemInfo.Count;
        m_PosessionNum = ExchangerMaterialItemData.HeldOf(itemInfo);
        UnLoadImage();
        m_ItemVo = item_mast_Proxy.GetItemMasterFromID(itemInfo.Id ?? "") is { } row ? ItemBoxProxy.GetItemVo(row, 0) : null;
        m_ButtonCtrl.Enabled = itemInfo.UserCurrencyType != UserCurrencyType.Copper;
        m_ButtonCtrl.SetOnPointerClickCallback(OnClick);
        m_ButtonCtrl.SetOnPointerLongPressCallback(OnClick);
        m_PosessionLabelText.Value = text_mast_Proxy.Get_string("EXCHANGE_ITEM_POSESSION_LABEL");
        m_PosessionText.Value = m_PosessionNum.ToString(CultureInfo.InvariantCulture);
        m_NecessaryLabelText.Value = text_mast_Proxy.Get_string("EXCHANGE_NECESSARY_LABEL");
        ShowNeed();
    }

    public void LoadImage(ItemInfoData itemInfo)
    {
        if (m_MaterialIcon == null)
            m_MaterialIcon = SA.m_ItemIconPoolCtrl.Request(m_Parent);
        m_MaterialIcon.Node.Active = true;
        ExchangeIcon.ShowMaterial(m_MaterialIcon, itemInfo);
    }

    /// <summary>The icon stays with the place.</summary>
    public void UnLoadImage()
    {
        if (m_MaterialIcon != null)
            m_MaterialIcon.Node.Active = false;
    }

    /// <param name="necessaryNum">So many more, or fewer.</param>
    public void UpdateNum(int necessaryNum)
    {
        // The lower limit is applied last and wins if the two ever cross. With a price of 30 and
        // an upper end of 120, a need of 90 plus 60 stops at 120.
        m_NecessaryNum = Math.Max(Math.Min(m_NecessaryNum + necessaryNum, m_OverlimitNecessaryNum), m_LowerLimitNecessaryNum);
        ShowNeed();
    }

    /// <summary>
    /// Multiplies the current need, so it must run after Init and before UpdateNum, while the need
    /// is still the price of one exchange.
    /// </summary>
    public void SetOverLimitNum(int overLimitCount) => m_OverlimitNecessaryNum = overLimitCount * m_NecessaryNum;
    /// <summary>
    /// Also divides by the current need, so it tells the number of exchanges only at a count of
    /// one: 100 held at a price of 30 gives 3. The 1 prevents a division by zero.
    /// </summary>
    public int GetMaxCount() => m_PosessionNum / Math.Max(m_NecessaryNum, 1);
    public bool IsFullMaterial() => m_PosessionNum >= m_NecessaryNum;
    public bool IsFullMaterialOverLimit(int multipli) => m_PosessionNum > multipli * m_NecessaryNum;
    public bool IsSameFullMaterial(int multipli) => m_PosessionNum == multipli * m_NecessaryNum;

    /// <summary>
    /// The listener gets either an item with the kind None, or null with the kind of currency.
    /// </summary>
    public void OnClick() => m_OnClickCallback?.Invoke(m_ItemVo, m_ItemVo is null ? m_ItemInfo.UserCurrencyType : UserCurrencyType.None);

    void ShowNeed()
    {
        m_NecessaryText.Value = m_NecessaryNum.ToString(CultureInfo.InvariantCulture);
        m_PosessionText.Color = IsFullMaterial() ? m_EnabledColor : OutGameConst.exchangeWarningColor;
    }
}
