/*
 * Works out an actor's battle values from three sources: his own numbers, those of his accessories
 * and the sums held in a BattleBuff. A player goes through Create, which fills a new BattleBuff
 * and hands it to the long Init; an enemy's Init grows table values by level and calls the same
 * long Init. That method stores the raw numbers and runs the Reset methods, which write the public
 * values. A Reset starts again from the stored numbers, so repeating it does not pile one buff
 * upon another. When a buff starts or ends, UpdateBuff picks the Reset that its id touches.
 */
namespace Tomoshibi;

/// <summary>What somebody is worth in battle: own values, those of his tools, and what buffs make of both.</summary>
public sealed class BattleStatus
{
    /// <summary>
    /// Floor that ResetSpd keeps for players; for others the floor is 0.
    /// </summary>
    const float LeastSpeedOfPlayer = 10f;
    const int FirstVersionWithFloor = 10;

    float m_MaxHp = 100f, m_Atk = 100f, m_Def = 100f, m_Armor, m_SuperArmor, m_Spd = 100f, m_Critical = 100f;
    /// <summary>
    /// Raw inputs, written by the long Init and read again by the Resets. Finished values must not
    /// be fed back into them, or buffs would count twice.
    /// </summary>
    float m_CharHp = 100f, m_CharAtk = 100f, m_CharDef = 100f, m_CharArmor, m_CharSuperArmor, m_CharSpd = 100f, m_CharCritical;
    float m_AccessoryHp, m_AccessoryAtk, m_AccessoryDef, m_AccessoryArmor, m_AccessorySuperArmor, m_AccessorySpd, m_AccessoryCriticalRate;
    /// <summary>
    /// Floors for ResetAtk and ResetDef, 0 until an enemy's Init raises them.
    /// </summary>
    float m_MinAtk, m_MinDef;

    public float MaxHp => m_MaxHp;
    public float Atk => m_Atk;
    public float MinAtk => m_MinAtk;
    public float Def => m_Def;
    public float MinDef => m_MinDef;
    public float Armor => m_Armor;
    public float SuperArmor => m_SuperArmor;
    public float Critical => m_Critical;
    public float Spd => m_Spd;

    /// <summary>All that a person brings along: the leaders' help, what he has learned and what he wears.</summary>
    /// <param name="isPvpLvReset">In a race everybody counts as a beginner.</param>
    public BattleBuff Create(CharaVO characterVo, CharaVO? leaderVo, CharaVO? friendVo,
        BattleCharacterBase? parent, List<CoopPlayerVO>? playerVoList, bool isPvpLvReset)
    {
        // The buffs are attached before Init runs at the end, because Init reads their sums at
        // once.
        var buff = new BattleBuff(parent);
        foreach (var row in LeaderSkillsOf(characterVo, leaderVo, friendVo, playerVoList, isPvpLvReset))
            if (row is not null)
                SetLeaderSkill(buff, row);
        // With levels reset, souls and accessories stay out, in keeping with the zeros that Init
        // gets for accessory values below. Leader skills and the buff of the person's own row
        // still count.
        if (!isPvpLvReset)
        {
            AttachSouls(buff, characterVo);
            AttachAccessories(buff, characterVo);
        }
        buff.AttachBuffFromList(characterVo.m_chara_mast_VO?.buff);

        int AtFirstLevel(ParamType type) => characterVo.CalculateParameterByLevel(type, 1);
        // The accessory rate for critical is 1 here, not 0: ResetCritical adds it to the buff rate
        // and takes 1 away, so without buffs 1 + 1 - 1 = 1 leaves the value unchanged.
        if (isPvpLvReset)
            Init(AtFirstLevel(ParamType.Hp), 0f, AtFirstLevel(ParamType.Attack), 0f, AtFirstLevel(ParamType.Defence),
                0f, 0f, 0f, 0f, 0f, AtFirstLevel(ParamType.Tech), 1f, AtFirstLevel(ParamType.Speed), 0f, buff, true);
        else
            Init(characterVo.char_hp, characterVo.accessory_hp, characterVo.char_attack, characterVo.accessory_attack, characterVo.char_defense,
                characterVo.accessory_defense, 0f, 0f, 0f, 0f, characterVo.char_tech,
                characterVo.accessory_tech_rate, characterVo.char_speed, characterVo.accessory_speed, buff, true);
        return buff;
    }

    static IEnumerable<chara_leader_skill_level_mast_VO?> LeaderSkillsOf(CharaVO own,
        CharaVO? leader, CharaVO? friend, List<CoopPlayerVO>? players, bool isPvpLvReset)
    {
        // Without a co-op party the leader and the friend help, but a friend counts only beside a
        // leader. Missing skills are passed on as null, and Create drops them.
        if (SVO.battle_coop_party is null)
            return [leader?.GetLeaderSkillByCharacterRankInBattle(false), leader is null ? null : friend?.GetLeaderSkillByCharacterRankInBattle(true)];
        // Here a player gets his own skill at rank 1 and nothing from the others in the party.
        if (isPvpLvReset && !SQ_BattleCtrl.Instance!.IsOsdCoop)
            return [own.GetLeaderSkillByCharacterRankInBattle(1)];
        // The skills of all players in the list, at rank 1 or at the level each brings. A null
        // list gives no skills, and a player without a character gives null.
        return (players ?? []).Select(player => player.chara?.GetLeaderSkillByCharacterRankInBattle(isPvpLvReset ? 1 : player.leader_skill_level));
    }

    public static void SetLeaderSkill(BattleBuff buff, chara_leader_skill_level_mast_VO leaderSkill)
    {
        // A row holds up to three pairs of buff id and strength; a pair with an empty id is an
        // unused place.
        foreach (var (id, param) in ((string, float)[])[(leaderSkill.buff_id, leaderSkill.buff_param),
            (leaderSkill.buff_id2, leaderSkill.buff_param2), (leaderSkill.buff_id3, leaderSkill.buff_param3)])
            if (!id.IsNullOrNullStringOrEmpty())
                buff.AttachBuffFromBuffMasterId(id, param);
    }

    static void AttachSouls(BattleBuff buff, CharaVO person)
    {
        const string kind = "buf";
        // A soul id leads to its release row, and that row's type to the soul itself; if either is
        // missing the soul is passed over. The soul's type doubles as the buff id, so types that
        // do not begin with "buf" are no buffs and are left out.
        foreach (var id in person.release_soul_id)
            if (chara_soul_release_mast_Proxy.Get_chara_soul_release_mast_VO_From_soul_id(id) is { } release
                && chara_soul_mast_Proxy.Get_chara_soul_mast_VO_From_soul_type(release.soul_type) is { } soul
                && soul.type.StartsWith(kind, StringComparison.Ordinal))
                buff.AttachBuffFromBuffMasterId(soul.type, soul.value);
    }

    static void AttachAccessories(BattleBuff buff, CharaVO person)
    {
        // The strength comes as a function so that it is looked up only once the id has proved to
        // be there.
        void Attach(string id, Func<float> param)
        {
            if (!id.IsNullOrNullStringOrEmpty())
                buff.AttachBuffFromBuffMasterId(id, param());
        }
        var worn = new HashSet<string>();
        foreach (var slot in person.slot)
        {
            // Add returns false for an accessory id already met, and buff_once then decides. Of
            // two equal tools with buff_once 1 the second gives nothing, not even its resonance;
            // with 0 both count in full.
            if (slot.accessory_vo is not { m_accessory_mast_VO: { } row } tool || (!worn.Add(tool.accessory_id) && row.buff_once != 0))
                continue;
            foreach (var i in Enumerable.Range(0, AccessoryVO.PASSIVE_BUFF_NUM))
                Attach(tool.GetPassiveBuffID(i), () => tool.GetCurrentBuffParams(i));
            // These extra buffs need both the element and the character type of the tool to match
            // its wearer.
            if (tool.element == person.element && tool.character_type == person.m_CharacterType)
                foreach (var i in Enumerable.Range(0, AccessoryVO.PASSIVE_BUFF_NUM))
                    Attach(tool.GetCharaTypeBuffID(i), () => tool.GetCurrentCharaTypeBuffParam(i));
            foreach (var resonance in accessory_resonance_mast_Proxy.GetForEquip(tool.accessory_id, person))
                if (resonance.IsEnable(person))
                    Attach(resonance.buff_id, () => resonance.buff_param);
        }
    }

    /// <summary>
    /// Stores all raw numbers first and then works out every value. A null buff means no buffs, and
    /// isPlayer matters for the floor of speed alone.
    /// </summary>
    public void Init(float char_hp, float accessory_hp, float char_attack, float accessory_attack, float char_defense, float accessory_defense,
        float char_armor, float accessory_armor, float char_super_armor, float accessory_super_armor, float char_tech,
        float accessory_tech_rate, float char_speed, float accessory_speed, BattleBuff? buff, bool isPlayer)
    {
        (m_CharHp, m_AccessoryHp, m_CharAtk, m_AccessoryAtk, m_CharDef, m_AccessoryDef) =
            (char_hp, accessory_hp, char_attack, accessory_attack, char_defense, accessory_defense);
        (m_CharArmor, m_AccessoryArmor, m_CharSuperArmor, m_AccessorySuperArmor) = (char_armor, accessory_armor, char_super_armor, accessory_super_armor);
        (m_CharCritical, m_AccessoryCriticalRate, m_CharSpd, m_AccessorySpd) = (char_tech, accessory_tech_rate, char_speed, accessory_speed);
        ResetHp(buff);
        ResetAtk(buff);
        ResetDef(buff);
        ResetArmor(buff);
        ResetSuperArmor(buff);
        ResetSpd(buff, isPlayer);
        ResetCritical(buff);
    }

    /// <summary>A shade grows with its level.</summary>
    public void Init(enemy_mast_VO vo, int lv, BattleBuff? buff)
    {
        float At(int first, int most, string curve) => GrowthUtil.CalcParamByGrowthId(first, most, curve, lv);
        // Health is cut to a whole number, 150.9 to 150, while the other values keep their
        // fractions. An enemy has no accessories, hence the zeros.
        Init((int)At(vo.hp_default, vo.hp_max, vo.hp_growth_id), 0f, At(vo.attack_default, vo.attack_max, vo.attack_growth_id),
            0f, At(vo.defense_default, vo.defense_max, vo.defense_growth_id), 0f,
            At(vo.armor_default, vo.armor_max, vo.armor_growth_id), 0f, At(vo.super_armor_default, vo.super_armor_max, vo.super_armor_growth_id), 0f,
            At(vo.tech_default, vo.tech_max, vo.tech_growth_id), 0f, At(vo.speed_default, vo.speed_max, vo.speed_growth_id), 0f, buff, false);
        // The floors are a share of the attack and defence just worked out, so this has to follow
        // Init, and buffs held at that moment count in. With a limit of 0.1, an attack of 200 can
        // later fall no lower than 20. Without a battle, or when game_version is missing or below
        // 10, the floors stay as they were.
        var battle = SQ_BattleCtrl.Instance;
        if (battle == null || !(battle.ChapterMast?.game_version >= FirstVersionWithFloor))
            return;
        (m_MinAtk, m_MinDef) = (m_Atk * battle.GameConstEnemyStatusLimit, m_Def * battle.GameConstEnemyStatusLimit);
    }

    /// <summary>
    /// Health keeps a floor of 1, however strong the lowering buffs are.
    /// </summary>
    public void ResetHp(BattleBuff? buff) =>
        m_MaxHp = Math.Max(1f,
            Sum(buff, m_CharHp, m_AccessoryHp, BUFF_ID.CHARACTER_HP_RATEUP, BUFF_ID.ACCESSORY_HP_RATEUP,
                BUFF_ID.CHARACTER_HP_ADDUP, BUFF_ID.ACCESSORY_HP_ADDUP, BUFF_ID.HP_ADDUP) * Rate(buff, BUFF_ID.HP_RATEUP));

    public void ResetAtk(BattleBuff? buff) =>
        m_Atk = Math.Max(m_MinAtk,
            Sum(buff, m_CharAtk, m_AccessoryAtk, BUFF_ID.CHARACTER_ATK_RATEUP, BUFF_ID.ACCESSORY_ATK_RATEUP,
                BUFF_ID.CHARACTER_ATK_ADDUP, BUFF_ID.ACCESSORY_ATK_ADDUP, BUFF_ID.ATK_ADDUP) * Rate(buff, BUFF_ID.ATK_RATEUP));

    public void ResetDef(BattleBuff? buff)
    {
        // The two rates are joined by adding their gains, not by multiplying: 1.2 and 1.3 give
        // 1.5, not 1.56. Without buffs this is 1 + 1 - 1 = 1.
        var rate = Rate(buff, BUFF_ID.DEF_RATEUP) + (buff?.GetBuffParamSumMul(BUFF_ID.COMMON_DEFEND_ATTENUATION_RATE_UP, 0.5f) ?? 1f) - 1f;
        m_Def = Math.Max(m_MinDef,
            rate * Sum(buff, m_CharDef, m_AccessoryDef, BUFF_ID.CHARACTER_DEF_RATEUP, BUFF_ID.ACCESSORY_DEF_RATEUP,
                BUFF_ID.CHARACTER_DEF_ADDUP, BUFF_ID.ACCESSORY_DEF_ADDUP, BUFF_ID.DEF_ADDUP));
    }

    /// <summary>
    /// Armor and super armor are plain sums; the buff is not read, so no buff changes them here.
    /// </summary>
    public void ResetArmor(BattleBuff? buff) => m_Armor = m_CharArmor + m_AccessoryArmor;
    public void ResetSuperArmor(BattleBuff? buff) => m_SuperArmor = m_CharSuperArmor + m_AccessorySuperArmor;

    public void ResetSpd(BattleBuff? buff, bool isPlayer)
    {
        var total = Rate(buff, BUFF_ID.SPD_RATEUP) * Sum(buff, m_CharSpd, m_AccessorySpd, BUFF_ID.CHARACTER_SPD_RATEUP,
            BUFF_ID.ACCESSORY_SPD_RATEUP, BUFF_ID.CHARACTER_SPD_ADDUP, BUFF_ID.ACCESSORY_SPD_ADDUP, BUFF_ID.SPD_ADDUP);
        // The cap limits what buffs and accessories together add to the own speed, but not what
        // they take away. With an own speed of 100 and a cap of 50, a total of 180 becomes 150,
        // while a total of 60 stays 60.
        m_Spd = Math.Max(isPlayer ? LeastSpeedOfPlayer : 0f, m_CharSpd + Math.Min(total - m_CharSpd, game_const_mast_Proxy.Get_float("ADDITIVE_SPEED_CAP")));
    }

    /// <summary>Tools count by their rate alone.</summary>
    public void ResetCritical(BattleBuff? buff) =>
        m_Critical = Math.Max(0f, (Rate(buff, BUFF_ID.TECH_RATEUP) + m_AccessoryCriticalRate - 1f)
            * Sum(buff, m_CharCritical, 0f, BUFF_ID.CHARACTER_TECH_RATEUP, BUFF_ID.ACCESSORY_TECH_RATEUP,
                BUFF_ID.CHARACTER_TECH_ADDUP, BUFF_ID.ACCESSORY_TECH_ADDUP, BUFF_ID.TECH_ADDUP));

    /// <summary>
    /// Without a BattleBuff both helpers give the neutral value: 1 for a factor, 0 for an addend.
    /// </summary>
    static float Rate(BattleBuff? buff, BUFF_ID id) => buff?.GetBuffParamSumMul(id, 1f) ?? 1f;
    static float Add(BattleBuff? buff, BUFF_ID id) => buff?.GetBuffParamSum(id, 1f) ?? 0f;

    /// <summary>
    /// Own and accessory parts take their addend first and their rate after it, while the general
    /// addend joins last, outside both rates. Own 100 with rate 1.5 and addend 10, accessory 20
    /// without buffs and a general addend of 5 give 5 + 1.5 * 110 + 20 = 190. The callers then
    /// multiply by their overall rate.
    /// </summary>
    static float Sum(BattleBuff? buff, float own, float accessory, BUFF_ID ownRate, BUFF_ID accessoryRate, BUFF_ID ownAdd, BUFF_ID accessoryAdd, BUFF_ID add) =>
        Add(buff, add) + Rate(buff, ownRate) * (Add(buff, ownAdd) + own) + Rate(buff, accessoryRate) * (Add(buff, accessoryAdd) + accessory);

    /// <summary>One of his buffs began or ceased to hold.</summary>
    public void UpdateBuff(BattleBuff buff, BattleBuffData data, bool isPlayer)
    {
        // The Resets read the sums anew, so the BattleBuff must already show the change when this
        // is called.
        switch ((int)data.BuffId)
        {
            // Ids outside 1001 to 2000 touch none of these values, nor do those in the named span
            // of defence addends.
            case <= 1000 or > 2000 or >= (int)BUFF_ID.DARKNESS_DEF_ADDUP and <= (int)BUFF_ID.SWORD_DEF_ADDUP: break;
            // In this arm and the next four the last digit of the listed ids tells the value: 1
            // attack, 2 defence, 3 health, 4 critical, 5 speed. So 1013 leads to ResetHp.
            case 1001 or 1011 or 1021 or 1101 or 1111 or 1121: ResetAtk(buff); break;
            case 1002 or 1012 or 1022 or 1102 or 1112 or 1122 or (int)BUFF_ID.COMMON_DEFEND_ATTENUATION_RATE_UP: ResetDef(buff); break;
            case 1003 or 1013 or 1023 or 1103 or 1113 or 1123: ResetHp(buff); break;
            case 1004 or 1014 or 1024 or 1104 or 1114 or 1124: ResetCritical(buff); break;
            case 1005 or 1015 or 1025 or 1105 or 1115 or 1125: ResetSpd(buff, isPlayer); break;
            // An id in the range that the enum does not know is logged, and the values stay as
            // they are.
            default:
                // The buffs of single lights and weapons change no value here, and are known all the same.
                if (!Enum.IsDefined(data.BuffId))
                    Log.Error($"unknown buff:{data.BuffId}");
                break;
        }
    }
}
