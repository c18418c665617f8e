/*
 * Keeps the sort settings of the follow lists and of the search results as text in Preferences,
 * each under its own key. Saving writes kind, order and filters divided by semicolons, and loading
 * splits the text at the same places, so the two must change together.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What the device remembers of how lists of players are sorted.</summary>
public static partial class FollowProxy
{
    /// <summary>
    /// Places in the stored text, counted from 0; moving one would misread what devices already
    /// hold.
    /// </summary>
    public const int SORT_TYPE = 0;
    public const int SORT_ORDER = 1;
    public const int BLACKLIST_VIEW = 2;

    public static FollowSortVO LoadFollowSortVO_Follow() => LoadFollowSortVO(FollowSortVOSaveType.FOLLOW);
    public static FollowSortVO LoadFollowSortVO_Search() => LoadFollowSortVO(FollowSortVOSaveType.SEARCH);
    public static void SaveFollowSortVO_Follow(FollowSortVO vo) => SaveFollowSortVO(vo, FollowSortVOSaveType.FOLLOW);
    public static void SaveFollowSortVO_Search(FollowSortVO vo) => SaveFollowSortVO(vo, FollowSortVOSaveType.SEARCH);

    public static FollowSortVO LoadFollowSortVO(FollowSortVOSaveType type)
    {
        // The first load writes the defaults, 0;0;1, so that the split below finds a full text.
        if (Preferences.GetText(KeyOf(type)).Length == 0)
            SaveFollowSortVO(new(), type);
        // Of the filters just the first is read back, and anything but 0, even a missing field,
        // counts as shown.
        var fields = Preferences.GetText(KeyOf(type)).Split(';');
        return new()
        {
            m_SortKind = StoredIds.Number(fields, SORT_TYPE),
            m_SortOrderMode = StoredIds.Number(fields, SORT_ORDER),
            m_ViewFilter = [fields.ElementAtOrDefault(BLACKLIST_VIEW)?.Split(',')[0] != "0"],
        };
    }

    public static void SaveFollowSortVO(FollowSortVO vo, FollowSortVOSaveType type)
    {
        // Kind 2, ascending, with blocked players hidden becomes 2;1;0.
        Preferences.Set(KeyOf(type),
            string.Create(CultureInfo.InvariantCulture,
                $"{vo.m_SortKind};{vo.m_SortOrderMode};{string.Join(',', vo.m_ViewFilter.Select(static isShown => isShown ? "1" : "0"))}"));
        Preferences.Save();
    }

    static string KeyOf(FollowSortVOSaveType type) => type switch
    {
        FollowSortVOSaveType.FOLLOW => OutGameConst.followsortvo_follow_pprefs_key,
        FollowSortVOSaveType.SEARCH => OutGameConst.followsortvo_search_pprefs_key,
        _ => "",
    };
}
