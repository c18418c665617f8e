/*
 * Collects a player's running totals, such as days played, battles cleared and gifts, as plain
 * integers without any logic. The Answered mark stands once on the class, where FollowVO puts it
 * on each property.
 */
namespace Tomoshibi;

/// <summary>What a player has done so far, as the server counts it.</summary>
[Answered]
public sealed class MemberRecordVO
{
    /// <summary>
    /// A count that was never filled in reads zero, just like a true zero, so a reader can't tell
    /// the two apart.
    /// </summary>
    public int play_days { get; set; }
    public int max_continuous_login_days { get; set; }
    public int battle_clear_cnt_normal { get; set; }
    public int battle_clear_cnt_event { get; set; }
    public int coop_owner_cnt { get; set; }
    public int coop_play_cnt { get; set; }
    public int battle_help_cnt { get; set; }
    public int request_clear_cnt { get; set; }
    public int chara_total_level { get; set; }
    public int chara_total_trust_level { get; set; }
    public int gift_cnt { get; set; }
    public int gift_return_cnt { get; set; }
    public int burnish_cnt { get; set; }
    public int skill_powerup_cnt { get; set; }
    public int skill_limitover_cnt { get; set; }
    public int equip_powerup_cnt { get; set; }
    public int equip_limitover_cnt { get; set; }
    public int chara_cnt { get; set; }
    public int skill_total_num { get; set; }
    public int equip_total_num { get; set; }
    public int chara_story_open_cnt { get; set; }
}
