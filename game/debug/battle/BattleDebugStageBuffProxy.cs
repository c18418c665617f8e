/*
 * Tells whether a buff number is switched on in the stage buff table; without a table or a
 * matching enabled row, the answer is false.
 */
namespace Tomoshibi;

public static class BattleDebugStageBuffProxy
{
    public const string PATH = "Assets/Editor/Battle/BattleDebugStageBuffVOs.asset";

    static BattleDebugStageBuffVOs? instance { get; set; }

    public static BattleDebugStageBuffVOs? VOs => instance;

    public static bool IsEnableBuffID(int buffId) => instance?.elements.Exists(row => (int)row.buff_id == buffId && row.enable) == true;
}
