/*
 * Turns the text of an item list into entries: ParseItemInfo cuts it at the semicolons, and the
 * ItemInfoData constructor cuts each piece at the colons. The letters G, S, C and E mark
 * currencies, which have no id, so IsCurrency decides where the count stands.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Reads the item lists of the exchange and shop tables, such as "G:100;I:itm40001:3".</summary>
public static class ItemInfoUtil
{
    public enum UserCurrencyType { None, Gold, Silver, Copper, ExchangeTicket }

    public sealed class ItemInfoData
    {
        public string? ItemType;
        public string? Id;
        public int Count;

        public ItemInfoData() { }

        public ItemInfoData(string entry)
        {
            var fields = entry.Split(':');
            // Must be set before the call to IsCurrency, which reads it through UserCurrencyType.
            ItemType = fields[0];
            var count = 1;
            if (!IsCurrency(this))
            {
                Id = fields.ElementAtOrDefault(1);
                count = 2;
            }
            // "G:100" has its count at index 1, "I:itm40001:3" at index 2. A missing or unreadable
            // count leaves 0 and doesn't throw.
            int.TryParse(fields.ElementAtOrDefault(count), NumberStyles.Integer, CultureInfo.InvariantCulture, out Count);
        }

        public UserCurrencyType UserCurrencyType => ItemType switch
        {
            "G" => ItemInfoUtil.UserCurrencyType.Gold,
            "S" => ItemInfoUtil.UserCurrencyType.Silver,
            "C" => ItemInfoUtil.UserCurrencyType.Copper,
            "E" => ItemInfoUtil.UserCurrencyType.ExchangeTicket,
            _ => ItemInfoUtil.UserCurrencyType.None,
        };

        public void Set(string type, string id, int count) => (ItemType, Id, Count) = (type, id, count);
    }

    /// <summary>
    /// An empty text or a trailing semicolon still yields an entry, with an empty type and count 0.
    /// </summary>
    public static List<ItemInfoData> ParseItemInfo(string text) => text.Split(';').Select(static entry => new ItemInfoData(entry)).ToList();

    public static bool IsCurrency(ItemInfoData data) => data.UserCurrencyType != UserCurrencyType.None;
}
