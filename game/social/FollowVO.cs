/*
 * Keeps the follow, race follow and block counts from both sides of one change, so that a reader
 * can compare before with after.
 */
namespace Tomoshibi;

/// <summary>What a change did to the player's numbers.</summary>
public class FollowVO
{
    [Answered] public int curr_follow_cnt_before { get; set; }
    [Answered] public int curr_follow_cnt_after { get; set; }
    [Answered("curr_multi_follow_cnt_before")] public int curr_pvp_follow_cnt_before { get; set; }
    [Answered("curr_multi_follow_cnt_after")] public int curr_pvp_follow_cnt_after { get; set; }
    [Answered] public int curr_block_cnt_before { get; set; }
    [Answered] public int curr_block_cnt_after { get; set; }
}
