using System.Globalization;

namespace Tomoshibi;

public static partial class AccessoryProxy
{
    public const int SORT_TYPE = 0;
    public const int SORT_ORDER = 1;
    public const int FILTER_KIND = 2;

    const string NewAccessoryIds = "NewAccessoryIds";

    /// <summary>Ids of what the player has had at least once.</summary>
    public static List<string> LoadNewAccessoryIds() => StoredIds.Load(NewAccessoryIds);
    public static void SaveNewAccessoryIds(List<string> newIds) => StoredIds.Save(NewAccessoryIds, newIds);

    /// <summary>
    /// Unique ids of the accessories that the player has looked at. Under the key of earlier versions the list also names what has been sold since;
    /// it is stored under its own key before the old one goes. Needs the player's accessories.
    /// </summary>
    public static List<string> LoadKnownAccessoryUniqueIDs()
    {
        if (!Preferences.Has(OutGameConst.OldKnownUniqueIdsKey))
            return StoredIds.Load(OutGameConst.NewKnownUniqueIdsKey);
        var owned = StoredIds.Load(OutGameConst.OldKnownUniqueIdsKey).FindAll(static text =>
            long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) && SVO.accessory_list.GetAccessoryVOByUqid(id) is not null);
        SaveKnownAccessoryUniqueIDs(owned);
        Preferences.Delete(OutGameConst.OldKnownUniqueIdsKey);
        Preferences.Save();
        return owned;
    }

    public static void SaveKnownAccessoryUniqueIDs(List<string> knownUniqueIDs) => StoredIds.Save(OutGameConst.NewKnownUniqueIdsKey, knownUniqueIDs);
}
