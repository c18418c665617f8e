/*
 * Decides which accessories the filter flags of a tab hide. IsFilterTarget asks the single tests
 * in turn, and one that answers true is enough to hide the entry. In the tests for rarity,
 * element, kago and skill type a set flag lets a group through, so clearing all flags of a group
 * hides what it covers. In the material test a set flag narrows the list instead. The flag list is
 * indexed by the FILTER constants and must be long enough for each one read.
 */
using static Tomoshibi.AccessoryEnvironmentVO;
using Entry = Tomoshibi.AccessoryData;

namespace Tomoshibi;

/// <summary>Each test says whether the flags of a tab hide the entry.</summary>
public static partial class AccessorySortMethods
{
    /// <summary>The words of the table for the flags from wind on; the last is for what has no element.</summary>
    static readonly string[] elementWords = ["wind", "water", "sword", "metal", "light", "ice", "tree", "fire", "thunder", "soil", "darkness", "null"];

    public static bool IsFilterTarget(Entry a_AccessoryData, List<bool> a_FilterKind, bool isUseMaterialFilter) =>
        IsFilterTargetRarity(a_AccessoryData, a_FilterKind) || IsFilterTargetElement(a_AccessoryData, a_FilterKind)
        || IsFilterTargetKago(a_AccessoryData, a_FilterKind)
        || IsFilterTargetSkillType(a_AccessoryData, a_FilterKind) || (isUseMaterialFilter && IsFilterTargetMaterial(a_AccessoryData, a_FilterKind));

    /// <summary>
    /// A rarity other than these four is hidden whatever the flags say.
    /// </summary>
    public static bool IsFilterTargetRarity(Entry a_AccessoryData, List<bool> a_FilterKind) => !(RarityOf(a_AccessoryData) switch
    {
        AccessoryVO.RARITY_N => a_FilterKind[FILTER_KIND_N],
        AccessoryVO.RARITY_R => a_FilterKind[FILTER_KIND_R],
        AccessoryVO.RARITY_SR => a_FilterKind[FILTER_KIND_SR],
        AccessoryVO.RARITY_UR => a_FilterKind[FILTER_KIND_UR],
        _ => false,
    });

    /// <summary>
    /// An entry without a master row, or of neither type, is always hidden.
    /// </summary>
    public static bool IsFilterTargetElement(Entry a_AccessoryData, List<bool> a_FilterKind) =>
        a_AccessoryData.AccessoryVo.m_accessory_mast_VO?.accessory_type switch
        {
            AccessoryVO.TYPE_SKL => IsFilterSkillTargetElement(a_AccessoryData, a_FilterKind),
            AccessoryVO.TYPE_EQU => IsFilterEquipTargetElement(a_AccessoryData, a_FilterKind),
            _ => true,
        };

    /// <summary>A skill whose row names no element at all counts as one without.</summary>
    public static bool IsFilterSkillTargetElement(Entry a_AccessoryData, List<bool> a_FilterKind)
    {
        var words = a_AccessoryData.AccessoryVo.attack_elements ?? ["null"];
        // One allowed element is enough to stay. For ["fire", "ice"], "fire" is at place 7, so the
        // flag FILTER_SKILL_KIND_WIND + 7 is read; if it is off, the ice flag at + 5 can still
        // save the entry. The flags must therefore stand in the order of the words.
        for (var i = 0; i < elementWords.Length; i++)
            if (a_FilterKind[FILTER_SKILL_KIND_WIND + i] && words.Contains(elementWords[i]))
                return false;
        // Also reached by an empty array, which holds no word to match; only null is read as
        // having no element.
        return true;
    }

    /// <summary>
    /// NON is tested first and has its own flag. The others go by their distance from JIN, so the
    /// flags from FILTER_KIND_JIN on must follow the order of Element; JIN itself gives distance 0.
    /// </summary>
    public static bool IsFilterEquipTargetElement(Entry a_AccessoryData, List<bool> a_FilterKind) => !(a_AccessoryData.AccessoryVo.element switch
    {
        Element.NON => a_FilterKind[FILTER_KIND_TOKU],
        >= Element.JIN and <= Element.MU and var element => a_FilterKind[FILTER_KIND_JIN + (element - Element.JIN)],
        _ => false,
    });

    /// <summary>
    /// Skills always pass. Anything else answers to exactly one of the two flags.
    /// </summary>
    public static bool IsFilterTargetKago(Entry a_AccessoryData, List<bool> a_FilterKind) =>
        !a_AccessoryData.AccessoryVo.IsSkill() && !a_FilterKind[a_AccessoryData.AccessoryVo.HasPassiveBuff() ? FILTER_KIND_KAGO : FILTER_KIND_NON_KAGO];

    /// <summary>
    /// Equipment always passes. A skill that is both attack and support stays if either flag is
    /// set; one that is neither is hidden.
    /// </summary>
    public static bool IsFilterTargetSkillType(Entry a_AccessoryData, List<bool> a_FilterKind) =>
        a_AccessoryData.AccessoryVo is var accessory && !accessory.IsEquip()
        && !(a_FilterKind[FILTER_KIND_ATTACK_SKILL] && accessory.is_attack_skill) && !(a_FilterKind[FILTER_KIND_SUPPORT_SKILL] && accessory.is_support_skill);

    /// <summary>
    /// All set flags must be met at once: with the level one and no limit over flags on, an entry
    /// of level 1 with limit_over 2 is hidden.
    /// </summary>
    public static bool IsFilterTargetMaterial(Entry a_AccessoryData, List<bool> a_FilterKind)
    {
        var accessory = a_AccessoryData.AccessoryVo;
        // Null without a master row, which differs from both sub types, so either of the last two
        // flags hides such an entry.
        var subType = accessory.m_accessory_mast_VO?.accessory_sub_type;
        return (a_FilterKind[FILTER_KIND_ONLY_LEVEL_ONE] && accessory.level != 1)
            || (a_FilterKind[FILTER_KIND_NO_LIMIT_OVER] && accessory.limit_over != 0)
            || (a_FilterKind[FILTER_KIND_EXP_MATERIAL] && subType != AccessoryVO.SUB_TYPE_EXP)
            || (a_FilterKind[FILTER_KIND_LIMITOVER_MATERIAL] && subType != AccessoryVO.SUB_TYPE_RNK);
    }
}
