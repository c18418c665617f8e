/*
 * One buff with its switch, which starts off, and helpers that make labels such as "3:NAME".
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi;

public sealed class BattleDebugStageBuffVO
{
    public BUFF_ID buff_id;
    public bool enable;

    public static string CreateLabel(BUFF_ID buffId) => CreateLabel(buffId, buffId.ToString());
    /// <summary>
    /// Takes the name separately because enum names can share a number, and ToString then gives
    /// just one of them.
    /// </summary>
    public static string CreateLabel(BUFF_ID buffId, string name) => $"{(int)buffId}:{name}";
}
