/*
 * Turns the released souls into bonuses on stats, skills and attacks. Each soul row has a type, a
 * set and a value; REVICE_TYPE_TABLE links the first two to a CharaReviseType, and is read
 * forwards by GetReviseValue and backwards by GetCharaReviseType. The sums run over
 * m_release_soul_vos, which GetClientMaster fills from release_soul_id, so a new id has no effect
 * until the next binding; AddReleaseSoulID does both steps.
 */
namespace Tomoshibi;

public partial class CharaVO
{
    const int CommonSheetCount = 4;

    /// <summary>How the souls' table writes each kind. The first match counts.</summary>
    static readonly Dictionary<CharaReviseType, (string Type, uint Set)> REVICE_TYPE_TABLE = new()
    {
        [CharaReviseType.ATTACK] = ("sta", 1),
        [CharaReviseType.DEFENCE] = ("sta", 2),
        [CharaReviseType.HP] = ("sta", 3),
        [CharaReviseType.TECH] = ("sta", 4),
        [CharaReviseType.LUCK] = ("sta", 5),
        [CharaReviseType.SPEED] = ("sta", 6),
        [CharaReviseType.LEADER_SKILL_LV_UP] = ("sta", 100),
        [CharaReviseType.MOVE_WEIGHT] = ("sta", 400),
        [CharaReviseType.UNLOCK_SWITCH_ATTACK] = ("chg", 1),
        [CharaReviseType.SWITCH_ATTACK_POWER_UP] = ("chg", 100),
        [CharaReviseType.CHAR_SKILL_POWER_UP] = ("fav", 1),
        [CharaReviseType.CHAR_SKILL_COOL_TIME_DOWN] = ("fav", 2),
        [CharaReviseType.CHAR_SKILL_NUM] = ("fav", 3),
        [CharaReviseType.SUPER_SKILL_POWER_UP] = ("fav", 4),
        [CharaReviseType.SUPER_SKILL_GAUGE_MAX_DOWN] = ("fav", 5),
        [CharaReviseType.CHAR_SKILL_BUFF_TIME_ADD_UP] = ("fav", 6),
        [CharaReviseType.SUPER_SKILL_BUFF_TIME_ADD_UP] = ("fav", 7),
        [CharaReviseType.UNLOCK_CHARGE_ATTACK] = ("chr", 1),
        [CharaReviseType.UNLOCK_CHARGE_ATTACK2] = ("chr", 3),
        [CharaReviseType.UNLOCK_DASH_ATTACK] = ("dsh", 1),
        [CharaReviseType.UNLOCK_DASH] = ("dsh", 3),
        [CharaReviseType.UNLOCK_JUST_ATTACK1] = ("atk", 1),
        [CharaReviseType.UNLOCK_JUST_ATTACK2] = ("atk", 2),
        [CharaReviseType.BOW_MOVE_UP] = ("atk", 100),
        [CharaReviseType.ATTACK_MOVE_UP] = ("atk", 110),
        [CharaReviseType.EX_ATTACK1_POWER_UP] = ("atk", 200),
        [CharaReviseType.EX_ATTACK_POWER_UP] = ("atk", 201),
        [CharaReviseType.COMMON_THROW_POWER_UP] = ("atk", 210),
        [CharaReviseType.ATTACK_MOTION_SPEED_RATE_UP] = ("atk", 220),
        [CharaReviseType.ATTACK_RANGE_Z_UP] = ("atk", 230),
        [CharaReviseType.ZEZEV_ATTACK_RANGE_UP] = ("atk", 300),
        [CharaReviseType.ACCESSORY_ELEMENT_BONUS_ATK] = ("equ", 1),
        [CharaReviseType.ACCESSORY_ELEMENT_BONUS_DEF] = ("equ", 2),
        [CharaReviseType.ACCESSORY_ELEMENT_BONUS_HP] = ("equ", 3),
        [CharaReviseType.ACCESSORY_ELEMENT_BONUS_HP_DEF] = ("equ", 21),
    };

    /// <summary>What the released souls add together.</summary>
    public float GetReviseValue(CharaReviseType reviseType) =>
        REVICE_TYPE_TABLE.TryGetValue(reviseType, out var pair) ? GetReviseValueFromType(pair.Type, pair.Set) : 0f;

    /// <summary>
    /// Both type and set have to match. Two souls of type sta and set 1 worth 50 and 30 give 80,
    /// one of set 2 is passed over, and no match gives 0. The sum is raw: the caller decides
    /// whether it is points or a percentage.
    /// </summary>
    public float GetReviseValueFromType(string type, uint set)
    {
        var sum = 0f;
        foreach (var soul in m_release_soul_vos)
            if (soul.set == set && soul.type == type)
                sum += soul.value;
        return sum;
    }

    public static CharaReviseType GetCharaReviseType(string type, uint set)
    {
        // Tuples compare by value, so this walks the table until type and set both agree.
        foreach (var (kind, pair) in REVICE_TYPE_TABLE)
            if (pair == (type, set))
                return kind;
        // A pair outside the table is taken as a buff when its type is the id of a buff row.
        return battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(type) is null ? CharaReviseType.UNKNOWN : CharaReviseType.BUFF;
    }

    public Dictionary<CharaReviseType, float> GetReviseValueAll()
    {
        var values = new Dictionary<CharaReviseType, float>();
        foreach (var soul in m_release_soul_vos)
        {
            var kind = GetCharaReviseType(soul.type, soul.set);
            // Values add up under one key per kind, so souls of different buffs merge into the
            // single BUFF entry.
            values[kind] = values.GetValueOrDefault(kind) + soul.value;
        }

        return values;
    }

    /// <summary>The technique that the common sheets can give when all of it is released.</summary>
    public float GetReviseCommonSheetMaxTech()
    {
        var sum = 0f;
        // Reads the tables rather than m_release_soul_vos, so the result does not depend on what
        // has been released.
        foreach (var soul in chara_soul_mast_Proxy.GetAllSoul(chara_id, CommonSheetCount))
            if (soul is { type: SoulSheetVO.SOUL_TYPE_STATUS, set: SoulSheetVO.SOUL_TYPE_STATUS_TECH })
                sum += soul.value;
        // The fraction is dropped once, after adding: 2.5 and 2.5 give 5, not 4.
        return (int)sum;
    }

    public void AddReleaseSoulID(string id)
    {
        release_soul_id.Add(id);
        // Without this the sums would still miss the new soul, since they read the bound rows and
        // not the ids.
        GetClientMaster();
    }

    /// <summary>How many souls there are, and how many of them are released.</summary>
    public int[] GetOpenReviseCnt() =>
    [
        chara_soul_sheet_mast_Proxy.Get_chara_soul_sheet_mast_VOs(chara_id).Sum(static sheet => SoulIds(sheet).Length),
        release_soul_id.Count,
    ];

    /// <summary>1 where the soul is released.</summary>
    public int GetReviseOpenOrder(int sheetIndex, int panelIndex) =>
        soulSheet.ElementAtOrDefault(sheetIndex)?.soul_release.ElementAtOrDefault(panelIndex) is { release: true } ? 1 : 0;

    /// <summary>
    /// Empty entries are dropped, so an empty field counts as no souls in GetOpenReviseCnt and adds
    /// none in SetupForTrialQuest.
    /// </summary>
    static string[] SoulIds(chara_soul_sheet_mast_VO sheet) => sheet.soul_id.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
