/*
 * Shows one prize of an earlier draw as a row with date, name, rarity and stamps. SetContentParam
 * takes the prize out of the draw, and Look turns its item text into a name and a rarity with the
 * help of the master tables. The rarity then decides the rarity text and the soul stamp. The bonus
 * stamp comes last, because its place depends on whether the soul stamp is shown.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A prize of the past.</summary>
public sealed class GachaHistoryContentCtrl : Component
{
    [Wired] Text m_Date = null!, m_Rarity = null!, m_Item = null!, m_Stamp = null!, m_BonusStamp = null!, m_GachaName = null!, m_RollCount = null!;

    /// <summary>
    /// prizeIndex must lie within the draw's prize_list; it is not checked here.
    /// </summary>
    public void SetContentParam(GachaHistoryVO draw, int prizeIndex, string rollCount)
    {
        var prize = draw.prize_list[prizeIndex];
        // The invariant culture keeps "/" and ":" as written, which in a date format otherwise
        // stand for the culture's own separators.
        m_Date.Value = TimeUtil.ConvertUnixtimeToLocalDateTime(draw.regdt).ToString("yy/MM/dd/ HH:mm", CultureInfo.InvariantCulture);
        var (name, rarity) = Look(prize);
        (m_Item.Value, m_Rarity.Value) = (name, RarityText(rarity));
        // The node follows the text's width, as the bonus stamp may be hung on it.
        m_Item.Node.SetSize(width: m_Item.PreferredWidth);
        // The pattern covers both rarities, so is_convert_soul is required for UR as well as for
        // SR.
        m_Stamp.Node.Active = prize.is_convert_soul && rarity is RarityType.SR or RarityType.UR;
        if (m_Stamp.Node.Active)
            m_Stamp.Value = text_mast_Proxy.Format("GACHA_HISTORY_SOUL_STAMP",
                text_mast_Proxy.Get_string(rarity == RarityType.UR ? "CHARA_UR_SOUL" : "CHARA_SR_SOUL"));
        (m_GachaName.Value, m_RollCount.Value) = (draw.gacha_name, text_mast_Proxy.Format("GACHA_HISTORY_ROLL_COUNT", rollCount));
        ShowBonus(prize.IsBonus);
    }

    /// <summary>Behind the name, or behind the other stamp.</summary>
    void ShowBonus(bool isBonus)
    {
        m_BonusStamp.Node.Active = isBonus;
        if (!isBonus)
            return;
        // Set on each call with a bonus, because the row may last have hung the stamp on the other
        // node.
        m_BonusStamp.Node.SetParent((m_Stamp.Node.Active ? m_Stamp : m_Item).Node, keepWorldPlace: false);
        m_BonusStamp.Node.AnchoredPosition = m_BonusStamp.Node.AnchoredPosition with { X = 0f };
    }

    /// <summary>
    /// The first field is the kind: "H:7" and "A:7" name a row, "I:7:3" a row and a count, and
    /// other kinds such as "C:500" carry only a count and use the name from the draw. A missing
    /// master row gives an empty name and NON.
    /// </summary>
    static (string Name, RarityType Rarity) Look(GachaHistoryPrizeVO prize) => prize.prize_item_info.Split(':') switch
    {
        ["H", var id, ..] => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id) is { } row ? (row.chara_name, (RarityType)row.rarity) : ("", RarityType.NON),
        ["A", var id, ..] => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id) is { } row
            ? (row.accessory_name, (RarityType)row.rarity) : ("", RarityType.NON),
        ["I", var id, var count, ..] => item_mast_Proxy.GetItemMasterFromID(id) is { } row
            ? (Many(row.name, count), (RarityType)row.rarity) : ("", RarityType.NON),
        [_, var count, ..] => (Many(prize.prize_item_name, count), RarityType.NON),
        _ => (prize.prize_item_name, RarityType.NON),
    };

    /// <summary>
    /// The count must be a whole number or the parsing throws; for 1 the plain name is returned.
    /// </summary>
    static string Many(string name, string count) =>
        int.Parse(count, CultureInfo.InvariantCulture) > 1 ? text_mast_Proxy.Format("GACHA_RESULT_MANY_ITEM_NAME", name, count) : name;

    /// <summary>
    /// Rarities besides these four, NON among them, give an empty text, so no text key is looked up
    /// for them.
    /// </summary>
    static string RarityText(RarityType rarity) => rarity is RarityType.N or RarityType.R or RarityType.SR or RarityType.UR
        ? text_mast_Proxy.Format("GACHA_HISTORY_RARITY", text_mast_Proxy.Get_string($"GACHA_HISTORY_RARITY_{rarity}")) : "";
}
