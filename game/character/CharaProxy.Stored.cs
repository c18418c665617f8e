/*
 * Stores the ids of the player's people and the sort and filter settings of their lists on the
 * device. Ids go through StoredIds, each set under its own key. The settings of a list are one
 * text of five fields under the key that KeyOf gives for its type. LoadCharaSortVO reads that text
 * into SVO.m_CharaSortVO, and SaveCharaSortVO writes the session's settings back.
 * IsOpenSpecialCharaDialog compares a new person with the stored ids.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What the device remembers of the player's people, also before their list is there.</summary>
public static partial class CharaProxy
{
    /// <summary>
    /// These five numbers are the places of the fields in the stored text, as in "2;0;1,1;1,0;1".
    /// They must match the order in which SaveCharaSortVO writes them, or texts already on a device
    /// are misread.
    /// </summary>
    public const int SORT_TYPE = 0;
    public const int SORT_ORDER = 1;
    public const int FILTER_TYPE = 2;
    public const int FILTER_ELEMETNT = 3;
    public const int FILTER_RARITY = 4;

    const string NewCharaIds = "NewCharaIds";

    public static List<string> LoadNewCharaIds() => StoredIds.Load(NewCharaIds);
    public static void SaveNewCharaIds(List<string> newIds) => StoredIds.Save(NewCharaIds, newIds);
    public static List<string> LoadUserCharaIds() => StoredIds.Load(OutGameConst.ownCharaIds);
    public static void SaveUserCharaIds() => SaveUserCharaIds(SVO.chara_list.chara.ConvertAll(static character => character.chara_id));
    public static void SaveUserCharaIds(List<string> a_chara_Ids) => StoredIds.Save(OutGameConst.ownCharaIds, a_chara_Ids);

    /// <summary>The title shows one of them.</summary>
    public static List<string> LoadUserCharacterCostumeIds() => StoredIds.Load(OutGameConst.titleImageCostumeId);
    /// <summary>
    /// Takes the costumes as they are in the list now, so it has to be called again after somebody
    /// has changed clothes.
    /// </summary>
    public static void SaveUserCharacterCostumeIds() =>
        StoredIds.Save(OutGameConst.titleImageCostumeId, SVO.chara_list.chara.Select(static character => character.costume_id));

    /// <summary>Whose special sheet the player has seen open.</summary>
    public static List<string> LoadSpecialSheetOpendCharaIds() => StoredIds.Load(OutGameConst.special_sheet_opened_charaIds_pprefs_key);
    public static void SaveSpecialSheetOpendCharaIds(string charaId) =>
        StoredIds.Save(OutGameConst.special_sheet_opened_charaIds_pprefs_key, LoadSpecialSheetOpendCharaIds().Append(charaId));

    /// <summary>True once: when the player first has two forms of one person, and is to be told that they can change places.</summary>
    public static bool IsOpenSpecialCharaDialog(string a_new_chara_id)
    {
        // Once the dialog has been due, this mark ends every later call here.
        if (Preferences.GetInt(OutGameConst.keySpecialCharaChangeHelpDialogOpend) != 0)
            return false;
        // The stored ids are used and not SVO.chara_list, so that this also works before the list
        // has been loaded.
        var owned = LoadUserCharaIds();
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(a_new_chara_id) is not { } row)
            return false;
        // Looks for another form in the same group. If the group holds a and b and the player owns
        // a, a new b gives true. Getting b again while owning only b gives false, since the new id
        // itself does not count.
        if (chara_mast_Proxy.Get_chara_ids_From_chara_group_id(row.chara_group_id).Exists(id => id != a_new_chara_id && owned.Contains(id)))
        {
            Preferences.Set(OutGameConst.keySpecialCharaChangeHelpDialogOpend, 1);
            Preferences.Save();
            return true;
        }

        // The new id is remembered, so that a later form of the same person finds it among the
        // owned ones.
        SaveUserCharaIds([.. owned, a_new_chara_id]);
        return false;
    }

    /// <summary>Takes the settings of a list into the session. One seen for the first time begins with the session's own.</summary>
    public static void LoadCharaSortVO(SortableCharaListType type)
    {
        // A type without a key has no stored settings, and the session's stay untouched.
        if (KeyOf(type) is not { } key)
            return;
        // Matters only for a list without a stored text, because SaveCharaSortVO then writes the
        // session's settings as its first. If there is a text, its sort kind replaces this one at
        // the end. CONTINUAL_BATTLE_ROOM starts with the kind the session has at the moment.
        if (type == SortableCharaListType.REQUEST)
            SVO.m_CharaSortVO.m_SortKind = (int)CharaSortVO.eCharaSortKind.SORT_KIND_TRUST_LEVEL;
        else if (type != SortableCharaListType.CONTINUAL_BATTLE_ROOM)
            SVO.m_CharaSortVO.m_SortKind = (int)CharaSortVO.eCharaSortKind.SORT_KIND_LEVEL;
        if (Preferences.GetText(key).Length == 0)
            SaveCharaSortVO(type);

        // Read again after a possible first save, so that both cases go through the same reading.
        var fields = Preferences.GetText(key).Split(';');
        // A sort kind outside 0 to COUNT - 1 falls back to the level. Each filter gets its full
        // number of flags, however few the text holds.
        var stored = new CharaSortVO
        {
            m_SortKind = StoredIds.Number(fields, SORT_TYPE) is >= 0 and < (int)CharaSortVO.eCharaSortKind.COUNT and var kind ? kind
                : (int)CharaSortVO.eCharaSortKind.SORT_KIND_LEVEL,
            m_SortOrderMode = StoredIds.Number(fields, SORT_ORDER),
            m_TypeFilter = Flags(fields, FILTER_TYPE, CharaSortVO.TYPE_FILTER_ORDER.Length),
            m_ElementFilter = Flags(fields, FILTER_ELEMETNT, (int)CharaSortVO.eCharaSortElement.MAX),
            m_RarityFilter = Flags(fields, FILTER_RARITY, (int)CharaSortVO.eCharaSortRarity.COUNT),
        };
        SVO.m_CharaSortVO.Copy(stored);
    }

    public static void SaveCharaSortVO(SortableCharaListType type)
    {
        if (KeyOf(type) is not { } key)
            return;
        var settings = new CharaSortVO();
        settings.Copy(SVO.m_CharaSortVO);
        // Fields are parted by ';' and the flags within a filter by ',', so neither sign may
        // appear inside a value. The invariant culture keeps the numbers the same whatever the
        // device's language.
        Preferences.Set(key, string.Create(CultureInfo.InvariantCulture,
            $"{settings.m_SortKind};{settings.m_SortOrderMode};{Text(settings.m_TypeFilter)};{Text(settings.m_ElementFilter)};{Text(settings.m_RarityFilter)}"));
        Preferences.Save();
    }

    /// <summary>
    /// CHARAINFO, FAVORITE and COOP share one key, so settings saved from one of them are loaded in
    /// the other two.
    /// </summary>
    static string? KeyOf(SortableCharaListType type) => type switch
    {
        SortableCharaListType.CHARAINFO or SortableCharaListType.FAVORITE or SortableCharaListType.COOP => OutGameConst.charasortvo_info_pprefs_key,
        SortableCharaListType.PARTY => OutGameConst.charasortvo_party_pprefs_key,
        SortableCharaListType.REQUEST => OutGameConst.charasortvo_request_pprefs_key,
        SortableCharaListType.PVP => OutGameConst.charasortvo_pvp_pprefs_key,
        SortableCharaListType.CONTINUAL_BATTLE_ROOM => OutGameConst.charasortvo_continual_battle_room_pprefs_key,
        SortableCharaListType.PVP2 => OutGameConst.charasortvo_pvp2_pprefs_key,
        _ => null,
    };

    /// <summary>
    /// The flags true, false, true become "1,0,1", which Flags reads back by position.
    /// </summary>
    static string Text(List<bool> flags) => string.Join(',', flags.Select(static flag => flag ? '1' : '0'));

    /// <summary>What is missing lets its people through.</summary>
    static List<bool> Flags(string[] fields, int place, int count)
    {
        // Only an exact "0" shuts a flag. For a count of 3, the text "1,0" gives true, false,
        // true, and a missing field gives true for all three.
        var texts = fields.ElementAtOrDefault(place)?.Split(',') ?? [];
        return [.. Enumerable.Range(0, count).Select(i => texts.ElementAtOrDefault(i) != "0")];
    }
}
