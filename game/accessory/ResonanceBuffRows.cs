namespace Tomoshibi;

static class ResonanceBuffRows
{
    public static List<accessory_resonance_mast_VO>? Of(AccessoryVO accessory, CharaVO? character) =>
        character is null ? accessory.GetResonanceBuffForEquip() : accessory.GetResonanceBuffForEquip(character.chara_group_id);

    /// <summary>It suits who wears it, and no earlier slot of theirs has the same.</summary>
    public static bool IsMatched(AccessoryVO accessory) => accessory.is_enable_resonance && !accessory.buff_once_exists;
}
