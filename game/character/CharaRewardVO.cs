namespace Tomoshibi;

/// <summary>A person who joins the player, or what the same person gives who is there already.</summary>
public sealed class CharaRewardVO : RewardBase
{
    public CharaRewardVO(string a_reward_type, bool a_present, int a_box_rarity, string a_chest_id, string a_chara_id, string a_got_method, int a_soul,
        int a_chara_rank_before, int a_chara_rank_after, List<long> a_chara_rank_exp_table, long a_chara_rank_exp_before, long a_chara_rank_exp_after)
    {
        (reward_type, present, box_rarity, chest_id) = (a_reward_type, a_present, a_box_rarity, a_chest_id);
        (chara_id, got_method, soul) = (a_chara_id, a_got_method, a_soul);
        (chara_rank_before, chara_rank_after) = (a_chara_rank_before, a_chara_rank_after);
        (chara_rank_exp_table, chara_rank_exp_before, chara_rank_exp_after) = (a_chara_rank_exp_table, a_chara_rank_exp_before, a_chara_rank_exp_after);
    }

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public string chara_id { get; set; }
    public string got_method { get; set; }
    public int soul { get; set; }
    public int chara_rank_before { get; set; }
    public int chara_rank_after { get; set; }
    public List<long> chara_rank_exp_table { get; set; }
    public long chara_rank_exp_before { get; set; }
    public long chara_rank_exp_after { get; set; }

    public bool isNew => got_method == "new";
    public bool isSoul => got_method == "soul";
    public bool isLimitOver => chara_rank_before < chara_rank_after;
    public CharacterType m_CharacterType =>
        chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id) is { } row ? chara_sort_mast_Proxy.GetMainTypeFromCharaType(row.chara_type) : CharacterType.UNDEFINED;
}
