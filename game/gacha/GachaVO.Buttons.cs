/*
 * Decides which buttons a step shows and how many spins the player's money allows. The list is
 * built from the two price strings: the offer for one spin comes first, and the offer for many
 * follows unless the step belongs to a box or its first way to pay is copper. Each string is
 * walked way by way, and a way adds its buttons at the end. The ceilings for copper and tickets
 * read the player's data in SVO at every access, so a value kept from before a draw may be out of
 * date.
 */
namespace Tomoshibi;

public sealed partial class GachaVO
{
    /// <summary>
    /// Gold and silver ignore the balance, unlike copper and tickets below.
    /// </summary>
    public int m_MaxGachaGoldCount => MAX_GACHA_TIMES;
    public int m_MaxGachaSilverCount => MAX_GACHA_TIMES;

    /// <summary>How often the player's copper suffices, up to ten times.</summary>
    public int m_MaxGachaCopperCount =>
        GetGachaCurrencyType(0) == CurrencyType.COPPER_COIN && count_one != 0
        && m_DefaultConsume.GetValueOrDefault(CurrencyType.COPPER_COIN) is > 0 and var price
            ? (int)Math.Clamp(SVO.user_data.copper_coin / price, 0, MAX_GACHA_TIMES) : 0;

    /// <summary>How often the player's tickets suffice, up to a hundred times.</summary>
    public int m_MaxGachaTicketCount =>
        GetGachaCurrencyType(0) == CurrencyType.GACHA_TICKET
        && SVO.item_list.GetItemVoFromId(use_item_id_one) is { } ticket && GetGachaPrice("I", true) is > 0 and var price
            ? (int)Math.Clamp(ticket.cnt / price, 0, MAX_BOX_GACHA_TIMES) : 0;

    /// <summary>The buttons of the step in their order.</summary>
    public List<GachaButtonType> m_GachaButtonTypeList(GachaGroupVO gachaGroupVO)
    {
        var list = new List<GachaButtonType>();
        SetGachaButtonType(list, consume_item_info_one, gachaGroupVO);
        if (SVO.m_GachaList.Exists(group => group.gacha_control_id == gacha_control_id && group.IsBox) || consume_item_info_one.Split(':')[0] == "C")
            return list;
        // With "G" and "S" in both offers this makes G, S, G, S, which the swap below turns into
        // G, G, S, S.
        SetGachaButtonType(list, consume_item_info_n, gachaGroupVO);
        // Those of one currency stand side by side.
        if (list.Count == 4 && GetGachaCurrencyType(0) == CurrencyType.GOLD_COIN && GetGachaCurrencyType(1) == CurrencyType.SILVER_COIN)
            (list[1], list[2]) = (GachaButtonType.GOLD_COIN_BUTTON, GachaButtonType.SILVER_COIN_BUTTON);
        return list;
    }

    /// <summary>
    /// Appends to the caller's list; an empty price string adds nothing, as WaysToPay then yields
    /// no way.
    /// </summary>
    void SetGachaButtonType(List<GachaButtonType> list, string consumeStr, GachaGroupVO gachaGroupVO)
    {
        foreach (var way in WaysToPay(consumeStr))
            switch (way[0])
            {
                case "C":
                    list.AddRange([GachaButtonType.COPPER_COIN_ONCE_BUTTON, GachaButtonType.COPPER_COIN_MANY_BUTTON]);
                    // Copper ends the walk, so ways behind it in the string add no buttons.
                    return;
                case "G": list.Add(GachaButtonType.GOLD_COIN_BUTTON); break;
                case "S": list.Add(GachaButtonType.SILVER_COIN_BUTTON); break;
                case "I" when IsTicketGacha(gachaGroupVO): list.Add(GachaButtonType.GACHA_TIKECT_NOT_BOX_BUTTON); break;
                case "I":
                    list.Add(GachaButtonType.GACHA_TICKET_BUTTON);
                    if (discount_type != DISCOUNT_TYPE_NORMAL)
                        break;
                    list.Add(GachaButtonType.GACHA_TICKET_MANY_BUTTON);
                    // Above ten payable spins the same type is entered twice, so its place in the
                    // list, not its type, tells the two buttons apart. With 36 tickets at 3 each,
                    // 12 spins are payable and the second one appears.
                    if (m_MaxGachaTicketCount > MAX_GACHA_TIMES)
                        list.Add(GachaButtonType.GACHA_TICKET_MANY_BUTTON);
                    break;
                default: list.Add(GachaButtonType.UNDEFIND); break;
            }
    }
}
