namespace Tomoshibi;

public static partial class OutGameUtility
{
    // Orders for lists of accessories: what ties is ordered by time, the newest first.
    public static int SortAccessoryKind_GetTime(AccessoryVO a, AccessoryVO b) => b.get_time.CompareTo(a.get_time);
    public static int SortAccessoryKindID(AccessoryVO a, AccessoryVO b) => Or(a.accessory_uqid.CompareTo(b.accessory_uqid), a, b);
    public static int DescendingSortAccessoryKindID(AccessoryVO a, AccessoryVO b) => Or(b.accessory_uqid.CompareTo(a.accessory_uqid), a, b);
    public static int SortAccessoryKindPowerEquip(AccessoryVO a, AccessoryVO b) => Or(b.current_attack.CompareTo(a.current_attack), a, b);
    public static int SortAccessoryKindRarity(AccessoryVO a, AccessoryVO b) => Or(b.m_accessory_mast_VO!.rarity.CompareTo(a.m_accessory_mast_VO!.rarity), a, b);

    public static int SortAccessoryKindPower(AccessoryVO a, AccessoryVO b) =>
        b.current_power != a.current_power ? b.current_power.CompareTo(a.current_power) : SortAccessoryKindRarity(a, b);

    /// <summary>
    /// Attack with the viewed character's bonus. Compared in whole numbers: had differences below one counted as ties,
    /// three accessories could each come before the next in a circle.
    /// </summary>
    public static int SortAccessoryKindPowerEquipForAutoEquip(AccessoryVO a, AccessoryVO b) =>
        Or(((int)EffectiveAttack(b)).CompareTo((int)EffectiveAttack(a)), a, b);

    static int Or(int order, AccessoryVO a, AccessoryVO b) => order != 0 ? order : SortAccessoryKind_GetTime(a, b);

    static float EffectiveAttack(AccessoryVO accessory) =>
        accessory.current_attack > 0 && accessory.element == SVO.on_view_chara.element
            ? accessory.current_attack * SVO.on_view_chara.GetAccessoryElementBonus(ParamType.Attack)
            : accessory.current_attack;
}
