namespace Tomoshibi;

public static class accessory_resonance_mast_VO_extention
{
    /// <summary>The row is for everybody, or for this person and this person's resonance element.</summary>
    public static bool IsEnable(this accessory_resonance_mast_VO row, CharaVO? chara) =>
        (row.chara_id.IsNullOrNullStringOrEmpty() || row.chara_id == chara?.chara_id)
        && (row.resonance_element.IsNullOrNullStringOrEmpty() || row.resonance_element == ElementOf(chara));

    static string? ElementOf(CharaVO? chara) => chara is null ? null : chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara.chara_id)?.resonance_element;
}
