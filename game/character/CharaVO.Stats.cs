/*
 * Computes a character's stats, special skill figures and equipment previews. Each stat has three
 * layers: the value grown from the table row for a level, the released souls on top, and the
 * accessories from GetEventSlot, which in a continual battle are the room's. The current_ stats
 * join the layers and apply a lower limit. Results are worked out on each read, but
 * GetClientMaster must have bound the rows first. ParamType is cast to CharaReviseType, so the
 * numbers of the two enums must agree for the stats.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>All of it is single precision in the written order, and whole numbers lose their fraction: the server and the battle count the same way.</summary>
public partial class CharaVO
{
    /// <summary>
    /// The bounds of the speed text: 59 is shown as 50 and 120 as 100. Between them whole-number
    /// division drops the fraction, so 90 gives 31 * 50 / 61 = 25, plus 50, which is 75.
    /// </summary>
    public const int m_MinCharaMoveSpeed = 59;
    public const int m_MaxCharaMoveSpeed = 120;
    public const int m_AdjustedSpeedMin = 50;
    public const int m_AdjustedSpeedMax = 100;
    public const int m_RangeDiff = m_MaxCharaMoveSpeed - m_MinCharaMoveSpeed;

    public int char_hp => CalculateCharStatus(ParamType.Hp, -1);
    public int char_attack => CalculateCharStatus(ParamType.Attack, -1);
    public int char_defense => CalculateCharStatus(ParamType.Defence, -1);
    public int char_speed => CalculateCharStatus(ParamType.Speed, -1);
    public int char_tech => CalculateCharStatus(ParamType.Tech, -1);
    public int char_luck => CalculateCharStatus(ParamType.Luck, -1);

    public int accessory_hp => CalculateAccessoryStatus(ParamType.Hp);
    public int accessory_attack => CalculateAccessoryStatus(ParamType.Attack);
    public int accessory_defense => CalculateAccessoryStatus(ParamType.Defence);
    public int accessory_speed => CalculateAccessoryStatus(ParamType.Speed);
    public int accessory_tech => CalculateAccessoryStatus(ParamType.Tech);
    public int accessory_luck => CalculateAccessoryStatus(ParamType.Luck);

    public int current_hp => Math.Max(char_hp + accessory_hp, OutGameConst.MIN_PARAM_HP);
    public int current_attack => Math.Max(char_attack + accessory_attack, OutGameConst.MIN_PARAM_ATK);
    public int current_defense => Math.Max(char_defense + accessory_defense, OutGameConst.MIN_PARAM_DEF);
    public int current_speed => Math.Max(char_speed + accessory_speed, OutGameConst.MIN_PARAM_SPD);
    public int current_luck => Math.Max(char_luck + accessory_luck, OutGameConst.MIN_PARAM_LUCK);
    public int current_total => current_attack + current_defense + current_hp;

    public int current_tech => TechWith(0);

    /// <summary>What the technique would be with so much more of the person's own. Accessories scale it instead of adding to it.</summary>
    public int TechWith(int more)
    {
        // The addition comes before scaling, so the accessories multiply it too. With a unit of
        // 100 and 50 from accessories, 200 becomes 200 + 50 * 200 / 100 = 300, and with 20 more it
        // is 220 + 110 = 330.
        var tech = char_tech + more;
        return Math.Max(tech + ScaledTech(tech, accessory_tech), OutGameConst.MIN_PARAM_TECH);
    }

    public float accessory_tech_rate => game_const_mast_Proxy.Get_float("PARAM_TECH_UNIT") is not 0f and var unit ? accessory_tech / unit + 1f : 1f;

    public int current_super_skill_power
    {
        get
        {
            if (m_chara_special_skill_level_mast_VO is not { } row)
                return 0;
            var power = (int)GrowthUtil.CalcParamByGrowthId(row.power_default, row.power_max, row.power_growth_id, level);
            // Base and bonus lose their fractions separately: 333 with 10 percent gives 333 + 33 =
            // 366.
            return power + (int)(GetReviseValue(CharaReviseType.SUPER_SKILL_POWER_UP) * power / 100f);
        }
    }

    public float current_super_skill_revision
    {
        get
        {
            if (m_chara_special_skill_level_mast_VO is not { } row)
                return 0f;
            var revision = GrowthUtil.CalcFineParamByGrowthId(row.revision_default, row.revision_max, row.revision_growth_id, level);
            return revision + revision * GetReviseValue(CharaReviseType.SUPER_SKILL_POWER_UP) / 100f;
        }
    }

    /// <summary>
    /// The souls add time itself here, not a percentage of the grown value.
    /// </summary>
    public float current_super_skill_buff_time => m_chara_special_skill_level_mast_VO is not { } row ? 0f
        : GrowthUtil.CalcFineParamByGrowthId(row.buff_time_default, row.buff_time_max, row.buff_time_growth_id, level)
            + GetReviseValue(CharaReviseType.SUPER_SKILL_BUFF_TIME_ADD_UP);

    public int current_super_skill_max_charge
    {
        get
        {
            var charge = (int)(m_chara_special_skill_level_mast_VO?.max_charge ?? 0);
            // The fraction is dropped from the reduction, not from the result: 150 less 15 percent
            // is 150 - 22 = 128.
            return charge - (int)(GetReviseValue(CharaReviseType.SUPER_SKILL_GAUGE_MAX_DOWN) * charge / 100f);
        }
    }

    /// <summary>
    /// Souls are taken off before the division: 120 less 30 gives 0.9, and taking off more than the
    /// default gives 0.
    /// </summary>
    public float damage_move_weight => Math.Max(((m_chara_mast_VO?.damage_weight_default ?? 0) - GetReviseValue(CharaReviseType.MOVE_WEIGHT)) / 100f, 0f);

    /// <summary>What the person alone has at a level; -1 is the present one.</summary>
    public int CalculateParameterByLevel(ParamType parameterType, int levelFor)
    {
        if (m_chara_mast_VO is not { } row)
            return 0;
        var (from, to, curve) = parameterType switch
        {
            ParamType.Hp => (row.hp_default, row.hp_max, row.hp_growth_id),
            ParamType.Attack => (row.attack_default, row.attack_max, row.attack_growth_id),
            ParamType.Defence => (row.defense_default, row.defense_max, row.defense_growth_id),
            ParamType.Speed => (row.speed_default, row.speed_max, row.speed_growth_id),
            ParamType.Tech => (row.tech_default, row.tech_max, row.tech_growth_id),
            ParamType.Luck => (row.luck_default, row.luck_max, row.luck_growth_id),
            _ => (0, 0, ""),
        };
        // A stat without a growth curve stays at its default at every level; parameter types not
        // listed above come out as 0 this way.
        return curve == "" ? from : (int)GrowthUtil.CalcParamByGrowthId(from, to, curve, levelFor == -1 ? level : levelFor);
    }

    /// <summary>With what the souls add.</summary>
    public int CalculateCharStatus(ParamType parameterType, int levelFor) =>
        CalculateParameterByLevel(parameterType, levelFor) + (int)GetReviseValue((CharaReviseType)parameterType);

    public int CalculateAccessoryStatus(ParamType parameterType)
    {
        var sum = 0;
        foreach (var slot in GetEventSlot())
            if (slot.accessory_vo is { } accessory)
            {
                // The fraction goes before the bonus and again after it: 101.8 with a factor of
                // 1.25 becomes 101, then 126. Values below 1, negative ones included, get no
                // bonus.
                var value = (int)accessory.CalculateParameterByLevel((int)parameterType, -1, -1, true);
                sum += value >= 1 && HasElementOf(accessory) ? (int)(GetAccessoryElementBonus(parameterType) * value) : value;
            }

        return sum;
    }

    /// <summary>How much more an accessory of the person's own element gives.</summary>
    public float GetAccessoryElementBonus(ParamType parameterType)
    {
        // The numbers of ParamType serve as offsets from ACCESSORY_ELEMENT_BONUS_START, so
        // renumbering either enum would pick the wrong bonus. Health and defence also get a shared
        // one. The result is a factor: 15 from souls and a base of 1.5 give 1.65.
        var raised = GetReviseValue(CharaReviseType.ACCESSORY_ELEMENT_BONUS_START + (int)parameterType);
        if (parameterType is ParamType.Hp or ParamType.Defence)
            raised += GetReviseValue(CharaReviseType.ACCESSORY_ELEMENT_BONUS_HP_DEF);
        return raised / 100f + SVO.m_AccessoryElementBonus;
    }

    /// <summary>A stat as it would be with some accessories taken off and others put on. Only differences of two results are shown.</summary>
    public int CalculateCurrentParamEquipDelta(ParamType parameterType, int levelFor, List<long?>? prev, List<long?>? after)
    {
        var own = CalculateCharStatus(parameterType, levelFor);
        var worn = 0;
        // A worn accessory that is also in after is skipped here and counted once below, so moving
        // it between slots does not double it.
        foreach (var slot in GetEventSlot())
            if (slot.accessory_vo is { } accessory && prev?.Contains(accessory.accessory_uqid) != true && after?.Contains(accessory.accessory_uqid) != true)
                worn += Contribution(accessory, parameterType);
        foreach (var id in after ?? [])
            if (SVO.accessory_list.GetAccessoryVOByUqid(id) is { } accessory)
                worn += Contribution(accessory, parameterType);
        // For technique only the accessories' share comes back, which is enough for a difference
        // at one level; the minimums of the current_ stats are not applied.
        return parameterType == ParamType.Tech ? ScaledTech(own, worn) : own + worn;
    }

    public int CalculateCurrentParamEquipDelta(ParamType parameterType, int levelFor, AccessoryVO? prev, AccessoryVO? after) =>
        CalculateCurrentParamEquipDelta(parameterType, levelFor, [prev?.accessory_uqid], [after?.accessory_uqid]);

    /// <summary>Speed is shown on a scale of its own.</summary>
    public static string GetCharaCalculationSpeedText(int a_speed) =>
        ((a_speed - m_MinCharaMoveSpeed) * (m_AdjustedSpeedMax - m_AdjustedSpeedMin) / m_RangeDiff + m_AdjustedSpeedMin).ToString(CultureInfo.InvariantCulture);

    int Contribution(AccessoryVO accessory, ParamType parameterType)
    {
        var value = accessory.CalculateParameterByLevel((int)parameterType, -1, -1, true);
        // The bonus goes on before the fraction is dropped, unlike in CalculateAccessoryStatus:
        // 101.8 with a factor of 1.25 gives 127 here.
        return value > 0f && HasElementOf(accessory) ? (int)(value * GetAccessoryElementBonus(parameterType)) : (int)value;
    }

    /// <summary>
    /// NON matches nothing, not even an accessory that is NON too.
    /// </summary>
    bool HasElementOf(AccessoryVO accessory) => element != Element.NON && accessory.element == element;

    /// <summary>Without a unit there is nothing to scale by.</summary>
    static int ScaledTech(int own, int accessories) =>
        game_const_mast_Proxy.Get_int("PARAM_TECH_UNIT") is not 0 and var unit ? accessories * own / unit : 0;
}
