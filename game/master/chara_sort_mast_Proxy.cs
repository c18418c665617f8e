/*
 * Finds the types of characters by chara_type and reads the main type out of their chara_sort_id.
 * GetVoFromMainType and GetMainTypeFromCharaType both rely on _parse_chara_sort_id, which gives
 * UNDEFINED for an id it can't read. The motion checks work on a row that the caller already
 * holds, so they don't touch the loaded table.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The types of people.</summary>
public sealed class chara_sort_mast_Proxy : SingletonProxy<chara_sort_mast_Proxy, chara_sort_mast_VOs, chara_sort_mast_VO>
{
    public static chara_sort_mast_VOs? m_chara_sort_mast_VOs => Asset;

    protected override string KeyOf(chara_sort_mast_VO row) => row.chara_type;

    public static chara_sort_mast_VO? GetVo(string charaType) => Find(charaType);
    /// <summary>The first row of a main type.</summary>
    public static chara_sort_mast_VO? GetVoFromMainType(CharacterType type) =>
        m_chara_sort_mast_VOs?.elements.Find(row => _parse_chara_sort_id(row.chara_sort_id) == type);
    public static string GetTypeNameByID(string charaType) => Find(charaType)?.description ?? "";

    /// <summary>
    /// A chara_sort_id of "1052" gives the main type 5, from its "05". An unknown type or an id
    /// shorter than three characters gives UNDEFINED, while a number that the enum doesn't name is
    /// cast as it is.
    /// </summary>
    public static CharacterType GetMainTypeFromCharaType(string charaType) =>
        Find(charaType) is { } row ? _parse_chara_sort_id(row.chara_sort_id) : CharacterType.UNDEFINED;

    /// <summary>
    /// A row lists several motions for an attack, so this asks for membership.
    /// </summary>
    public static bool IsCommonAttack1(chara_sort_mast_VO row, int motion_id) => row.attack_motion_1.Contains(motion_id);
    public static bool IsCommonAttack2(chara_sort_mast_VO row, int motion_id) => row.attack_motion_2.Contains(motion_id);
    public static bool IsDisableAutoSkill(chara_sort_mast_VO row, int motion_id) => row.disable_auto_skill_motion.Contains(motion_id);

    /// <summary>The second and third character are the main type.</summary>
    static CharacterType _parse_chara_sort_id(string chara_sort_id) =>
        chara_sort_id.Length >= 3 && int.TryParse(chara_sort_id.AsSpan(1, 2), NumberStyles.Integer, CultureInfo.InvariantCulture, out var type)
            ? (CharacterType)type
            : CharacterType.UNDEFINED;
}
