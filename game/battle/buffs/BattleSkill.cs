/*
 * Tracks the charge of a skill and gives access to its master data. All uses share one store of
 * time, m_ChargeTime, which goes up to the cool time multiplied by the number of uses; ready uses
 * and progress are worked out from it. For a tool, PreInit must come first and then Init has to
 * run as a coroutine to its end. A great art calls InitBySuperSkill instead, which reads only the
 * characteristics.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Something that a player's person can do now and then: the art of a tool, the own one, or the great art.</summary>
public sealed class BattleSkill
{
    internal AccessoryVO? m_AccessoryVo { get; private set; }
    float m_Power, m_Revision, m_BuffTime, m_ChargeTime, m_OneCoolTime, m_MaxChargeTime;
    int m_MaxCount, m_UseCount;
    BattleMasterData? m_BattleMaster;
    List<string> m_OtherCharacteristic = [];

    public float Power => m_Power;
    public float Revision => m_Revision;
    public float BuffTime => m_BuffTime;
    public int SkillMaxCount => m_MaxCount;
    public int SkillUseCount => m_UseCount;
    /// <summary>
    /// Stops ChargeTime, and with it ChargeNum and UpdateLocal. ChargeMax, ChargeEmpty and UseCount
    /// work all the same.
    /// </summary>
    public bool IsPauseCharge { get; set; }
    public ATTACK_CHARACTERISTIC Characteristic { get; set; }
    public ATTACK_CHARACTERISTIC_2 Characteristic2 { get; set; }
    public List<string> OtherCharacteristic => m_OtherCharacteristic;
    public Sprite? ButtonIcon { get; set; }
    public accessory_mast_VO? AccessoryMast => m_AccessoryVo?.m_accessory_mast_VO;
    public string AccessoryId => m_AccessoryVo?.accessory_id ?? "";
    public string MotionId => AccessoryMast?.motion_id ?? "";

    public BattleMasterData? BattleMaster => m_BattleMaster;
    public BattleMotion? m_BattleMotion => m_BattleMaster?.m_BattleMotion;
    public BattleChain? m_BattleChain => m_BattleMaster?.m_BattleChain;
    public BattleMove? m_BattleMove => m_BattleMaster?.m_BattleMove;
    public BattleAttack? m_BattleAttack => m_BattleMaster?.m_BattleAttack;
    public BattleEffect? m_BattleEffect => m_BattleMaster?.m_BattleEffect;
    public BattleColor? m_BattleColor => m_BattleMaster?.m_BattleColor;
    public BattleRot? m_BattleRot => m_BattleMaster?.m_BattleRot;
    public BattleSe? m_BattleSe => m_BattleMaster?.m_BattleSe;

    /// <summary>Uses that are ready.</summary>
    public int SkillCount => m_ChargeTime >= m_MaxChargeTime ? m_MaxCount : (int)CountCoolTimeRate;
    /// <summary>
    /// With a cool time of 8, 3 uses and 20 s stored this is 2.5: 2 are ready and the next is half
    /// there. Without a cool time all count as ready. SkillCount tests for a full store first, so
    /// rounding in this division can't cost the last use.
    /// </summary>
    public float CountCoolTimeRate => m_OneCoolTime > 0f ? m_ChargeTime / m_OneCoolTime : m_MaxCount;
    /// <summary>How much of the next use is there; 1 when all are.</summary>
    public float CoolTimeRate => m_ChargeTime >= m_MaxChargeTime ? 1f : CountCoolTimeRate - SkillCount;
    /// <summary>
    /// Time until the next use, 8 * 3 - 20 = 4 in that example. With a full store it gives a whole
    /// cool time, not 0.
    /// </summary>
    public float CoolTime => m_OneCoolTime * (SkillCount + 1) - m_ChargeTime;

    public void PreInit(AccessoryVO accessoryVo, BattleCharacterBase player)
    {
        // Must be set before the load, since MotionId is read from it.
        m_AccessoryVo = accessoryVo;
        m_UseCount = 0;
        m_BattleMaster = BattleMasterData.Load([$"{MotionId}-{player.Id}", MotionId], null, this);
    }

    /// <summary>Ends when the button's picture has come, or can't.</summary>
    public IEnumerator Init(BattleCharacterBase player, BattleVoice? voice, bool isCharaSkill)
    {
        var tool = m_AccessoryVo!;
        // Under IsOsd the values are those of level 1, however far the tool has been raised.
        float AtFirstLevel(int type) => tool.CalculateParameterByLevel(type, 1, 0, false);
        (m_Power, m_Revision, m_BuffTime, m_OneCoolTime, m_MaxCount) = BattleUtili.IsOsd
            ? (AtFirstLevel(AccessoryVO.PARAM_POWER), AtFirstLevel(AccessoryVO.PARAM_REVISION), AtFirstLevel(AccessoryVO.PARAM_BUFF_TIME),
                AtFirstLevel(AccessoryVO.PARAM_COOL_TIME), (int)AtFirstLevel(AccessoryVO.PARAM_COUNT))
            : (tool.current_power, tool.current_revision, tool.current_buff_time, tool.current_cooltime, tool.current_count);
        // At least one use, before the bonus is added. The bonus is read only here, so the
        // player's buffs must be attached by now; a later one doesn't change the number.
        m_MaxCount = Math.Max(m_MaxCount, 1);
        if (isCharaSkill)
            m_MaxCount += (int)(player.Buff?.GetBuffParamSum(BUFF_ID.CHARACTER_SKILL_NUM_UP, 1f) ?? 0f);
        // Needs the final number of uses. The skill then starts with all of them ready.
        m_MaxChargeTime = m_OneCoolTime * m_MaxCount;
        ChargeMax();
        if (m_BattleMaster is not null)
            m_BattleMaster.m_BattleVoice = voice;
        ReadCharacteristic(AccessoryMast?.characteristic);

        // Set before the request, because a callback that comes at once would otherwise be
        // overwritten and the loop would wait for ever.
        var isLoading = true;
        ResourceUtil.LoadAccessoryBattleIconImage(AccessoryMast?.battle_icon_id ?? "", icon => (ButtonIcon, isLoading) = (icon, false));
        while (isLoading)
            yield return null;
    }

    public void InitBySuperSkill(BattlePlayer player) => ReadCharacteristic(player.CharacterVo?.m_chara_special_skill_level_mast_VO?.characteristic);

    void ReadCharacteristic(string? text)
    {
        List<string>? others;
        // The order matters: the first call creates the list of others and the second works on
        // that same list.
        Characteristic = BattleUtili.ConvCharacteristic(text, out others);
        Characteristic2 = BattleUtili.ConvCharacteristic2(text, ref others);
        m_OtherCharacteristic = others ?? [];
    }

    public void ChargeMax() => m_ChargeTime = m_MaxChargeTime;
    public void ChargeEmpty() => m_ChargeTime = 0f;
    /// <summary>
    /// Takes fractions: 1.5 uses at a cool time of 8 add 12 s. What goes beyond the full store is
    /// lost.
    /// </summary>
    public void ChargeNum(float num) => ChargeTime(m_OneCoolTime * num);
    public void UpdateLocal(float deltTime) => ChargeTime(deltTime);

    public void ChargeTime(float deltTime)
    {
        if (!IsPauseCharge)
            m_ChargeTime = Math.Min(m_ChargeTime + deltTime, m_MaxChargeTime);
    }

    public void UseCount(int count)
    {
        // Doesn't check whether enough uses are ready, so ask SkillCount first; a shortage stops
        // at zero and is still counted in m_UseCount. Progress on the next use is kept: 20 s less
        // one use of 8 leaves 12, which is 1.5 uses.
        m_ChargeTime = Math.Max(m_ChargeTime - m_OneCoolTime * count, 0f);
        m_UseCount += count;
    }
}
