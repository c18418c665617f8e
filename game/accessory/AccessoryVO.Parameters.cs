/*
 * Works out an accessory's values from its master row, its level and its limit-over. The current_
 * properties and the buff getters go through Current to CalculateParameterByLevel, which settles
 * whose level counts, reads the value off its growth curve, adds what limit-over brings and, for a
 * person's own skill, what the souls bring. Nothing is stored, so each read reckons anew and
 * follows changes of level or owner at once. The master row must have been fetched before; without
 * it the numbers are 0 and the buff ids empty.
 */
namespace Tomoshibi;

/// <summary>
/// What an accessory gives at its level.
/// The order of the steps and the single precision are part of the result: the server and the battle must get the same numbers.
/// </summary>
public partial class AccessoryVO
{
    /// <summary>
    /// The PARAM_ numbers choose the branch in CalculateParameterByLevel; one without a branch
    /// there gives 0.
    /// </summary>
    public const int PARAM_HP = 0;
    public const int PARAM_ATTACK = 1;
    public const int PARAM_DEFENSE = 2;
    public const int PARAM_SPEED = 3;
    public const int PARAM_TECH = 4;
    public const int PARAM_LUCK = 5;
    public const int PARAM_COOL_TIME = 6;
    public const int PARAM_POWER = 7;
    public const int PARAM_CRITICAL = 8;
    public const int PARAM_REVISION = 9;
    public const int PARAM_COUNT = 10;
    public const int PARAM_BUFF_TIME = 11;
    /// <summary>
    /// These three must stay in sequence, as must the three after them, because the getters add an
    /// index of 0 to 2 to the first. An index of 3 here would already read 15, the first value for
    /// a character type.
    /// </summary>
    public const int PARAM_PASSIVE_BUFF_PARAM1 = 12;
    public const int PARAM_PASSIVE_BUFF_PARAM2 = 13;
    public const int PARAM_PASSIVE_BUFF_PARAM3 = 14;
    public const int PARAM_PASSIVE_CHARA_TYPE_BUFF_PARAM1 = 15;
    public const int PARAM_PASSIVE_CHARA_TYPE_BUFF_PARAM2 = 16;
    public const int PARAM_PASSIVE_CHARA_TYPE_BUFF_PARAM3 = 17;
    public const int PASSIVE_BUFF_NUM = 3;

    /// <summary>
    /// The casts cut the fraction off after all steps, souls included: 230.9 becomes 230.
    /// </summary>
    public int current_hp => (int)Current(PARAM_HP);
    public int current_attack => (int)Current(PARAM_ATTACK);
    public int current_defense => (int)Current(PARAM_DEFENSE);
    public int current_speed => (int)Current(PARAM_SPEED);
    public int current_tech => (int)Current(PARAM_TECH);
    public int current_luck => (int)Current(PARAM_LUCK);
    public int current_critical => (int)Current(PARAM_CRITICAL);
    public int current_power => (int)Current(PARAM_POWER);
    public int current_revision => (int)Current(PARAM_REVISION);
    public int current_count => (int)Current(PARAM_COUNT);
    /// <summary>
    /// Times keep their fraction, unlike the whole numbers above.
    /// </summary>
    public float current_cooltime => Current(PARAM_COOL_TIME);
    public float current_buff_time => Current(PARAM_BUFF_TIME);
    /// <summary>
    /// Adds the three values after each has been cut to a whole number, so it can be lower than the
    /// cut sum of the raw ones.
    /// </summary>
    public int current_total => current_attack + current_defense + current_hp;

    /// <summary>
    /// Empty when there is no master row or the index is outside 0 to 2.
    /// </summary>
    public string GetPassiveBuffID(int index) =>
        m_accessory_mast_VO is not { } row ? "" : index switch { 0 => row.buff_id, 1 => row.buff_id2, 2 => row.buff_id3, _ => "" };
    public float GetCurrentBuffParams(int index) => Current(PARAM_PASSIVE_BUFF_PARAM1 + index);
    public string GetCharaTypeBuffID(int index) =>
        m_accessory_mast_VO is not { } row ? ""
        : index switch { 0 => row.chara_type_buff_id, 1 => row.chara_type_buff_id2, 2 => row.chara_type_buff_id3, _ => "" };
    public float GetCurrentCharaTypeBuffParam(int index) => Current(PARAM_PASSIVE_CHARA_TYPE_BUFF_PARAM1 + index);

    /// <summary>
    /// Any value at any level and limit-over; below zero they are the present ones, which for a person's own skill are the person's.
    /// With <paramref name="reviceEnable"/> the person's souls raise the own skill.
    /// </summary>
    public float CalculateParameterByLevel(int parameterType, int a_level, int a_limit_over, bool reviceEnable)
    {
        if (m_accessory_mast_VO is not { } row)
            return 0f;

        // Set only for a person's own skill. Otherwise it is null, and level, limit-over and souls
        // of a person play no part.
        var owner = IsCharaDefaultAccessory() ? chara_VO : null;
        // Zero is taken as a real level; only a negative argument asks for the present one. With
        // a_level -1, an own skill at level 1 whose owner is at level 40 is reckoned at 40.
        var level = a_level >= 0 ? a_level : owner?.level ?? this.level;
        // For an own skill the person's rank stands in for the limit-over.
        var limitOver = a_limit_over >= 0 ? a_limit_over : owner?.chara_rank ?? (int)limit_over;
        // Level moves a value along its curve, while limit-over adds a fixed step outside it: a
        // buff of 5 from the curve with a step of 0.5 and limit-over 2 gives 6. Cool time knows no
        // level and falls with limit-over. The count is cut to a whole number here, before souls
        // are added, so the place of that cast affects the result.
        var value = parameterType switch
        {
            PARAM_HP => Whole(row.hp_default, row.hp_max, row.hp_growth_id),
            PARAM_ATTACK => Whole(row.attack_default, row.attack_max, row.attack_growth_id),
            PARAM_DEFENSE => Whole(row.defense_default, row.defense_max, row.defense_growth_id),
            PARAM_SPEED => Whole(row.speed_default, row.speed_max, row.speed_growth_id),
            PARAM_TECH => Whole(row.tech_default, row.tech_max, row.tech_growth_id),
            PARAM_LUCK => Whole(row.luck_default, row.luck_max, row.luck_growth_id),
            PARAM_COOL_TIME => row.cooltime_default - row.cooltime_add * limitOver,
            PARAM_POWER => Whole(row.power_default, row.power_max, row.power_growth_id),
            PARAM_CRITICAL => Whole(row.critical_default, row.critical_max, row.critical_growth_id),
            PARAM_REVISION => Fine(row.revision_default, row.revision_max, row.revision_growth_id),
            PARAM_COUNT => (int)(row.count_default + limitOver * row.count_add),
            PARAM_BUFF_TIME => Fine(row.buff_time_default, row.buff_time_max, row.buff_time_growth_id),
            PARAM_PASSIVE_BUFF_PARAM1 => Fine(row.buff_param, row.buff_param_max, row.buff_param_growth_id) + row.buff_param_limit_add * limitOver,
            PARAM_PASSIVE_BUFF_PARAM2 => Fine(row.buff_param2, row.buff_param2_max, row.buff_param2_growth_id) + row.buff_param2_limit_add * limitOver,
            PARAM_PASSIVE_BUFF_PARAM3 => Fine(row.buff_param3, row.buff_param3_max, row.buff_param3_growth_id) + row.buff_param3_limit_add * limitOver,
            PARAM_PASSIVE_CHARA_TYPE_BUFF_PARAM1 =>
                Fine(row.chara_type_buff_param, row.chara_type_buff_param_max, row.chara_type_buff_param_growth_id)
                + row.chara_type_buff_param_limit_add * limitOver,
            PARAM_PASSIVE_CHARA_TYPE_BUFF_PARAM2 =>
                Fine(row.chara_type_buff_param2, row.chara_type_buff_param2_max, row.chara_type_buff_param2_growth_id)
                + row.chara_type_buff_param2_limit_add * limitOver,
            PARAM_PASSIVE_CHARA_TYPE_BUFF_PARAM3 =>
                Fine(row.chara_type_buff_param3, row.chara_type_buff_param3_max, row.chara_type_buff_param3_growth_id)
                + row.chara_type_buff_param3_limit_add * limitOver,
            _ => 0f,
        };

        // Souls act on the finished value. Power and revision rise by a percentage: 200 with 15
        // gives 200 + 200 * 15 / 100 = 230. Cool time is shortened, and count and buff time are
        // raised, by the plain amount. Other parameters pass unchanged.
        return owner is null || !reviceEnable ? value : parameterType switch
        {
            PARAM_COOL_TIME => value - owner.GetReviseValue(CharaReviseType.CHAR_SKILL_COOL_TIME_DOWN),
            PARAM_POWER or PARAM_REVISION => value + value * owner.GetReviseValue(CharaReviseType.CHAR_SKILL_POWER_UP) / 100f,
            PARAM_COUNT => value + owner.GetReviseValue(CharaReviseType.CHAR_SKILL_NUM),
            PARAM_BUFF_TIME => value + owner.GetReviseValue(CharaReviseType.CHAR_SKILL_BUFF_TIME_ADD_UP),
            _ => value,
        };

        // Both helpers use the level settled above, not the field. Whole takes whole numbers as
        // the ends of the curve and Fine takes fractions; they call different growth functions, so
        // swapping them can change the numbers.
        float Whole(int from, int to, string curve) => GrowthUtil.CalcParamByGrowthId(from, to, curve, level);
        float Fine(float from, float to, string curve) => GrowthUtil.CalcFineParamByGrowthId(from, to, curve, level);
    }

    /// <summary>
    /// The two -1 ask for the present level and limit-over; souls are included.
    /// </summary>
    float Current(int parameterType) => CalculateParameterByLevel(parameterType, -1, -1, true);
}
