/*
 * Keeps the bar below a list of accessories in step with what is chosen, for powering up, raising
 * the limit-over or selling. The scene fixes the work in m_Type; Make sets the stage and the base
 * accessory and clears the numbers, and must come before UpdateData, which is given the whole
 * selection after a change. UpdateData works out the copper, picks the explanation and switches
 * the button. Texts are written one over another, so the last one that applies is the one seen.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The bar below a list: how many are chosen, what that costs or brings, what to mind, and the button that does it.</summary>
public sealed class AccessoryUnderInfoCtrl : Component
{
    public enum InfoType { POWER_UP, LIMIT_OVER, SELL }

    public enum DispType { BASE, MATERIAL, SELL }

    public const int UNDER_TEXT_NORMAL_SIZE = 30, UNDER_TEXT_FIX_SIZE = 26;

    /// <summary>The scene's limit for materials and for what is sold at once.</summary>
    const int MaxChosen = 50;
    /// <summary>Nothing rises higher.</summary>
    const int HighestLimitOver = 3;

    [Wired] InfoType m_Type;
    [Wired] Node m_Root = null!;
    [Wired] ButtonCtrl m_DecideButton = null!;
    [Wired] Node m_DecideButtonOn = null!, m_DecideButtonOff = null!;
    [Wired] Text m_CopperNumber = null!;
    [Wired] Text m_ExplainBase = null!, m_ExplainMaterial = null!;
    [Wired] Color m_NormalTextColor, m_ErrorTextColor;
    [Wired] Text m_SelectNumber = null!, m_SelectMaxNumber = null!;

    AccessoryVO? m_BaseAccessoryVO;
    DispType m_DispType;
    /// <summary>
    /// Set by Make and written behind the slash by UpdateSelectNumMax.
    /// </summary>
    long m_SelectableMaxNum;

    public ButtonCtrl DecideButton => m_DecideButton;

    protected override void Awake()
    {
        // Selling has the same text at both stages; the other two have one for choosing the base
        // and one for choosing materials.
        var (whileBase, whileMaterial) = m_Type switch
        {
            InfoType.POWER_UP => ("ACCESSORY_POWER_UP_EXPLAIN_1", "ACCESSORY_POWER_UP_EXPLAIN_2"),
            InfoType.LIMIT_OVER => ("ACCESSORY_LIMIT_OVER_EXPLAIN_1", "ACCESSORY_LIMIT_OVER_EXPLAIN_2"),
            _ => ("ACCESSORY_SELL_EXPLAIN", "ACCESSORY_SELL_EXPLAIN"),
        };
        m_ExplainBase.Value = text_mast_Proxy.Get_string(whileBase);
        m_ExplainMaterial.Value = text_mast_Proxy.Get_string(whileMaterial);
    }

    /// <param name="baseAccessory">What the materials are for.</param>
    public void Make(DispType type, AccessoryVO? baseAccessory)
    {
        (m_DispType, m_BaseAccessoryVO) = (type, baseAccessory);
        (m_CopperNumber.Value, m_CopperNumber.Color, m_SelectNumber.Value) = ("0", m_NormalTextColor, "0");
        // For limit-over it is what the base still lacks: a maximum of 3 with 1 reached leaves 2,
        // and no base leaves 0. Taking a uint from an int is done in long, so the difference can't
        // wrap around.
        m_SelectableMaxNum = m_Type != InfoType.LIMIT_OVER ? MaxChosen : baseAccessory is null ? 0 : baseAccessory.max_limit_over - baseAccessory.limit_over;
        // BASE shows only the base text, MATERIAL only the material text and the root; SELL is
        // neither, so it shows all three.
        m_ExplainBase.Node.Active = m_DispType != DispType.MATERIAL;
        m_ExplainMaterial.Node.Active = m_Root.Active = m_DispType != DispType.BASE;
        SetEnableDecideButton(false);
        UpdateSelectNumMax();
        Explain(ExplainKey);
    }

    /// <summary>
    /// Except when selling, Make must have been given a base accessory, since the cost is read from
    /// it; for limit-over its master row is needed too.
    /// </summary>
    public void UpdateData(List<AccessoryData> selected)
    {
        m_SelectNumber.Value = selected.Count.ToString(CultureInfo.InvariantCulture);
        UpdateSelectNumMax();
        Explain(ExplainKey);
        if (m_Type == InfoType.SELL)
        {
            // Summed in long, so many high prices don't overflow an int; an entry without a master
            // row adds 0.
            ShowCopper(selected.Sum(static entry => (long)(entry.AccessoryVo.m_accessory_mast_VO?.sell_price ?? 0)), m_NormalTextColor);
            WarnOfRarity(selected, "ACCESSORY_CONSUME_WARNING_EQUIP", "ACCESSORY_CONSUME_WARNING_SKILL");
            SetEnableDecideButton(selected.Count > 0);
            return;
        }

        // A missing price stays recognisable after multiplying: -1 for each of 2 materials gives
        // -2, which the next check refuses like a cost beyond the player's copper. With nothing
        // chosen the product is 0, and the count alone keeps the button off.
        var cost = CostOfOne() * selected.Count;
        if (cost < 0 || cost > SVO.user_data.copper_coin)
        {
            ShowCopper(cost, m_ErrorTextColor);
            Explain("ACCESSORY_COPPER_NOT_ENOUGH");
            SetEnableDecideButton(false);
            return;
        }
        ShowCopper(cost, m_NormalTextColor);
        // The cast keeps the subtraction signed: the constant 3 less a uint would be reckoned in
        // uint, and 3 - 4 would become 4294967295. A base at 1 is full with 2 materials.
        if (selected.Count == (m_Type == InfoType.POWER_UP ? MaxChosen : HighestLimitOver - (long)m_BaseAccessoryVO!.limit_over))
            Explain(m_Type == InfoType.POWER_UP ? "ACCESSORY_PRESS_POWER_UP_BUTTON" : "ACCESSORY_PRESS_LIMIT_OVER_BUTTON");
        WarnOfRarity(selected, "ACCESSORY_EQUIPSELL_DIALOG_WARNING", "ACCESSORY_SKILLSELL_DIALOG_WARNING");
        // Checked last, so a material that has itself been raised outranks the warning of rarity.
        if (m_Type == InfoType.LIMIT_OVER && selected.Exists(static entry => entry.AccessoryVo.limit_over != 0))
        {
            // Explain puts back the normal colour and size, so the warning's own must be set after
            // it.
            Explain("ACCESSORY_LIMIT_OVER_WARNING");
            (m_ExplainMaterial.Color, m_ExplainMaterial.Size) = (OutGameConst.Accessory_Text_Warning_color, UNDER_TEXT_FIX_SIZE);
        }
        SetEnableDecideButton(selected.Count > 0);
    }

    public void SetEnableDecideButton(bool enable)
    {
        m_DecideButtonOn.Active = enable;
        m_DecideButtonOff.Active = !enable;
    }

    public void UpdateSelectNumMax() =>
        m_SelectMaxNumber.Value = text_mast_Proxy.Get_string("ACCESSORY_SLASH") + m_SelectableMaxNum.ToString(CultureInfo.InvariantCulture);

    public void SetUnderText(string text) => m_ExplainMaterial.Value = text;

    [TextKey] string ExplainKey => m_Type switch
    {
        InfoType.POWER_UP => "ACCESSORY_POWER_UP_EXPLAIN_2",
        InfoType.LIMIT_OVER => "ACCESSORY_LIMIT_OVER_EXPLAIN_2",
        _ => "ACCESSORY_SELL_EXPLAIN_1",
    };

    /// <summary>Below zero for what has no price.</summary>
    long CostOfOne() => m_Type == InfoType.POWER_UP
        ? m_BaseAccessoryVO!.m_AccessoryPowerUpCheckVO.consume_copper_coin_par_material
        : accessory_rebirth_cost_mast_Proxy.GetCost(m_BaseAccessoryVO!.m_accessory_mast_VO!.rarity, m_BaseAccessoryVO.limit_over);

    void ShowCopper(long copper, Color color) =>
        (m_CopperNumber.Value, m_CopperNumber.Color) = (copper.ToStringNumberDigit(OutGameConst.CopperStringLength), color);

    /// <summary>
    /// Sets the style along with the text, or the look of an earlier warning would stay on the next
    /// message.
    /// </summary>
    void Explain([TextKey] string key)
    {
        SetUnderText(text_mast_Proxy.Get_string(key));
        (m_ExplainMaterial.Color, m_ExplainMaterial.Size) = (OutGameConst.Accessory_Text_Normal_color, UNDER_TEXT_NORMAL_SIZE);
    }

    void WarnOfRarity(List<AccessoryData> selected, [TextKey] string forEquip, [TextKey] string forSkill)
    {
        // The first precious entry in the order of selection decides between the two texts;
        // without one, the text already there remains.
        if (selected.Find(static entry => entry.AccessoryVo.is_precious) is { } precious)
            Explain(precious.AccessoryVo.IsEquip() ? forEquip : forSkill);
    }
}
