using System.Globalization;

namespace Tomoshibi;

public static partial class AccessoryProxy
{
    public const int SORT_TYPE = 0;
    public const int SORT_ORDER = 1;
    public const int FILTER_KIND = 2;

    const string NewAccessoryIds = "NewAccessoryIds";
    static readonly string[] sortedLists = ["List", "PowerUp", "LimitOver", "Sell", "MaterialPowerUp", "MaterialLimitOver"];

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

    /// <summary>How the player sorts and filters one tab of one list of the scene; what can't be read leaves it as it was.</summary>
    public static void LoadAccessorySortInfo(int listMode, int tabMode)
    {
        if (SortKeyOf(listMode, tabMode) is not { } key)
            return;
        var list = AccessoryRoad.EnvironmentOf(listMode);
        var parts = (Preferences.GetText(key) ?? "").Split(';');
        if (list.GetTabIndexFromTabMode(tabMode) is not (>= 0 and var tab) || parts.Length <= FILTER_KIND
            || !int.TryParse(parts[SORT_TYPE], NumberStyles.Integer, CultureInfo.InvariantCulture, out var kind)
            || !int.TryParse(parts[SORT_ORDER], NumberStyles.Integer, CultureInfo.InvariantCulture, out var order))
            return;
        var flags = parts[FILTER_KIND].Split(',');
        (list.m_SortKind[tab], list.m_SortOrderMode[tab]) = (kind, order);
        // A flag that an earlier version did not have is set, but for the one that would hide all else.
        for (var flag = 0; flag < AccessoryEnvironmentVO.FILTER_KIND_COUNT; flag++)
            list.m_FilterKind[tab][flag] = flag < flags.Length ? flags[flag] != "0" : flag != AccessoryEnvironmentVO.FILTER_KIND_LIMITOVER_MATERIAL;
    }

    public static void SaveAccessorySortInfo(int listMode, int tabMode)
    {
        var list = AccessoryRoad.EnvironmentOf(listMode);
        if (SortKeyOf(listMode, tabMode) is not { } key || list.GetTabIndexFromTabMode(tabMode) is not (>= 0 and var tab))
            return;
        Preferences.Set(key, string.Create(CultureInfo.InvariantCulture,
            $"{list.m_SortKind[tab]};{list.m_SortOrderMode[tab]};{string.Join(',', list.m_FilterKind[tab].Select(static flag => flag ? '1' : '0'))};"));
        Preferences.Save();
    }

    static string? SortKeyOf(int listMode, int tabMode) => listMode is < 0 or >= SQ_AccessoryCtrl.LIST_MODE_MAX ? null
        : $"AccessorySort_{sortedLists[listMode]}_{(tabMode == AccessoryEnvironmentVO.TAB_MODE_SKILL ? 'S' : 'E')}";
}
