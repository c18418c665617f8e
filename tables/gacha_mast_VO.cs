/*
 * Leads from a draw to its prizes; one weight id covers several gacha_weight_mast_VO rows, told
 * apart by prize_id.
 */
namespace Tomoshibi.Tables;

/// <summary>A draw of a gacha group.</summary>
public sealed class gacha_mast_VO
{
    [Key] public string gacha_id = "";
    public string name = "";
    public string desc = "";
    [IdOf<gacha_weight_mast_VO>] public string gacha_weight_id = "";
    [IdOf<gacha_weight_mast_VO>] public string first_gacha_weight_id = "";
}
