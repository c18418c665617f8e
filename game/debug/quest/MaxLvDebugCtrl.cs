namespace Tomoshibi;

public sealed class MaxLvDebugCtrl : Component
{
    /// <summary>What the sets of skills are called, by <see cref="BattleDebugParam.ACCESSORY_SET"/>.</summary>
    public static readonly string[] LIST = ["Non", "LL", "L", "M", "M+", "H", "S", "Sc", "SS", "SSc"];
}