namespace Tomoshibi;

/// <summary>What the question before a sale and the news after it write in the same way.</summary>
static class AccessorySale
{
    const long MostShown = 999999999;

    public static string TitleOf(bool hasSkill, bool hasEquip) =>
        TextOf(hasSkill, hasEquip, "ACCESSORY_TOP_SKILL_EQUIP_SUB", "ACCESSORY_TOP_SUB_2_4", "ACCESSORY_TOP_SUB_1_4");

    public static string TextOf(bool hasSkill, bool hasEquip, [TextKey] string forBoth, [TextKey] string forSkill, [TextKey] string forEquip) =>
        text_mast_Proxy.Get_string(hasSkill && hasEquip ? forBoth : hasSkill ? forSkill : forEquip);

    /// <summary>What the player has before and after the sale.</summary>
    public static void Show(long before, long after, Text beforeText, Text afterText)
    {
        beforeText.Value = Math.Min(before, MostShown).ToStringNumberDigit(OutGameConst.CopperStringLength);
        afterText.Value = Math.Min(after, MostShown).ToStringNumberDigit(OutGameConst.CopperStringLength);
    }
}
