/*
 * Finds a character's image position by chara_id through the base class's index, which answers
 * from the old rows during a reload.
 */
namespace Tomoshibi;

public sealed class chara_image_position_mast_Proxy : StaticProxy<chara_image_position_mast_Proxy, chara_image_position_mast_VOs, chara_image_position_mast_VO>
{
    protected override string KeyOf(chara_image_position_mast_VO row) => row.chara_id;

    public static chara_image_position_mast_VO? Get_chara_image_position_mast_VO_From_chara_id(string chara_id) => Find(chara_id);
}
