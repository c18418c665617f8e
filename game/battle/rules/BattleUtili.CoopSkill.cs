namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>The skill stays outside battles with other players.</summary>
    public static bool IsEquipSkillFilterForCoopBeta(string? accessoryId) =>
        accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessoryId ?? "") is { coop_skill_control: 0 };
}
