/*
 * Finds awards by id; the old rows answer during a reload, but one that brings no table leaves
 * none.
 */
namespace Tomoshibi;

public sealed class award_mast_proxy : StaticProxy<award_mast_proxy, award_mast_VOs, award_mast_VO>
{
    public static award_mast_VOs? Get_award_mast_VOs() => Asset;

    protected override string KeyOf(award_mast_VO row) => row.award_id;

    public static award_mast_VO? Get_award_mast_VO_From_Id(string award_id) => Find(award_id);
}
