namespace Tomoshibi;

public sealed partial class accessory_resonance_mast_Proxy
{
    /// <summary>The rows that count when the accessory is worn, by nobody in particular if the person is null.</summary>
    public static List<accessory_resonance_mast_VO> GetForEquip(string accessory_id, CharaVO? chara) =>
        FindAll((accessory_id, chara), static (row, key) => row.accessory_id == key.accessory_id
            && (row.is_equip_view == ShownAndApplied || (row.is_equip_view == AppliedOnly && row.IsEnable(key.chara))));
}
