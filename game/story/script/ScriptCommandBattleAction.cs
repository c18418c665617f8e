/*
 * Reads a battle command from a script line: an id and the CHARA_MODE that a character is to take.
 * Parse goes through mfGetValueToBattleCharMode, which looks first among the renamed words and
 * then among those that both sides share.
 */
using System.Collections.Frozen;
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>In a story during a battle the player's lantern-bearer acts.</summary>
public sealed class ScriptCommandBattleAction : ScriptCommandAction
{
    /// <summary>Words that scripts have for an action where the battle has another.</summary>
    static readonly FrozenDictionary<string, CHARA_MODE> s_OtherWords = new Dictionary<string, CHARA_MODE>
    {
        ["BOSS_APPEAR_STOP"] = CHARA_MODE.BOSS_APPEAR_BACK,
        ["APPER_DAMAGE"] = CHARA_MODE.UPPER_DAMAGE,
        ["SKILL"] = CHARA_MODE.SKILL_START,
        ["SUPER_KILL"] = CHARA_MODE.SUPER_SKILL,
        ["SUPER_KILL_END"] = CHARA_MODE.SUPER_SKILL_END,
    }.ToFrozenDictionary();

    /// <summary>
    /// Each word here must also be a name in CHARA_MODE, or Enum.Parse throws when a script uses
    /// it. A mode that is missing from both tables comes out as 0, even if the enumeration has it.
    /// </summary>
    static readonly FrozenSet<string> s_SameWords = FrozenSet.Create(
        "WAIT", "RUN", "APPEAR_RUN", "APPEAR_RUN_2_1", "APPEAR_RUN_3_1", "APPEAR_AIR", "BOSS_APPEAR", "BOSS_APPEAR_START", "BOSS_APPEAR_END",
        "SWITCH_IN", "SWITCH_OUT", "SWITCH_OUT_END", "SWITCH_IN2", "START", "START_WAVE_IN", "START_CALL", "WAVE_OUT", "CLEAR", "DAMAGE_START",
        "DAMAGE", "AIR_DAMAGE", "SIDE_BLOW", "DOWN_DAMAGE", "DEAD_FLY", "DEAD_BOUND", "DEAD_END", "BREAK_FLY", "DAMAGE_END",
        "ATTACK1", "ATTACK1_CHARGE", "ATTACK1_CHARGE_LOOP", "ATTACK2", "ATTACK3", "ATTACK4", "ATTACK5", "FINISH");

    public BattleType _Type;
    public int _iArg_ID;
    public CHARA_MODE _eArg_Mode;

    /// <summary>
    /// _sActionName must be set before and be a name in BattleType, or Enum.Parse throws.
    /// </summary>
    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<BattleType>(_sActionName);
        _iArg_ID = mfGetValueToInt(dictionary, "id", 0);
        _eArg_Mode = mfGetValueToBattleCharMode(mfGetValueToString(dictionary, "mode", null));
    }

    /// <summary>
    /// "SKILL" gives SKILL_START and "RUN" gives RUN, but "run" gives 0, as case counts. Null and
    /// unknown words also give 0, without a log.
    /// </summary>
    public static CHARA_MODE mfGetValueToBattleCharMode(string? word) =>
        word is null ? 0 : s_OtherWords.TryGetValue(word, out var other) ? other : s_SameWords.Contains(word) ? Enum.Parse<CHARA_MODE>(word) : 0;
}
