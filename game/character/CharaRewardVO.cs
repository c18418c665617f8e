/*
 * Carries the outcome of one character reward, with the rank and experience before and after it,
 * and derives from got_method and the ranks what kind of gain it was.
 */
namespace Tomoshibi;

/// <summary>A person who joins the player, or what the same person gives who is there already.</summary>
public sealed class CharaRewardVO(string reward_type, bool present, int box_rarity, string chest_id, string chara_id, string got_method, int soul,
    int chara_rank_before, int chara_rank_after, List<long> chara_rank_exp_table, long chara_rank_exp_before, long chara_rank_exp_after)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public string chara_id { get; set; } = chara_id;
    public string got_method { get; set; } = got_method;
    public int soul { get; set; } = soul;
    public int chara_rank_before { get; set; } = chara_rank_before;
    public int chara_rank_after { get; set; } = chara_rank_after;
    public List<long> chara_rank_exp_table { get; set; } = chara_rank_exp_table;
    public long chara_rank_exp_before { get; set; } = chara_rank_exp_before;
    public long chara_rank_exp_after { get; set; } = chara_rank_exp_after;

    public bool isNew => got_method == "new";
    public bool isSoul => got_method == "soul";
    /// <summary>
    /// Only a rise in rank counts: 2 to 3 gives true, 3 to 3 gives false, whatever got_method says.
    /// </summary>
    public bool isLimitOver => chara_rank_before < chara_rank_after;
    /// <summary>
    /// Looked up again on each read, so it follows chara_id; an id without a row gives UNDEFINED.
    /// </summary>
    public CharacterType m_CharacterType =>
        chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id) is { } row
            ? chara_sort_mast_Proxy.GetMainTypeFromCharaType(row.chara_type) : CharacterType.UNDEFINED;
}
