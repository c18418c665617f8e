namespace Tomoshibi;

/// <summary>Players that an answer lists.</summary>
public class FollowlistVO
{
    public int max_block_cnt { get; set; }
    public int max_follow_cnt { get; set; }
    public int curr_follower_cnt { get; set; }
    public int curr_follow_cnt { get; set; }
    public int curr_block_cnt { get; set; }
    public List<FollowDataVO> search_result_list { get; set; } = [];
    /// <summary>Those whom the player follows, or those who follow him.</summary>
    public List<FollowDataVO> follow_list { get; set; } = [];
    public List<FollowDataVO> block_list { get; set; } = [];
}
