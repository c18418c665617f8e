namespace Tomoshibi;

/// <summary>One member of a room.</summary>
public partial class CoopPlayerVO
{
    public const int PHASE_MATCHING_DEFAULT = 0, PHASE_MATCHING_IN_ROOM = 1, PHASE_MATCHING_ORGANAZING = 2, PHASE_MATCHING_READY = 3;
    public const int PHASE_BATTLE_LOADING = 11, PHASE_BATTLE_READY_START = 12, PHASE_BATTLE_CALL = 19, PHASE_BATTLE_LOOP = 20, PHASE_BATTLE_DEAD = 30, PHASE_PVP_RECORD_SYNC = 40;

    public int photon_player_id;
    /// <summary>From 1, in the order in which they came.</summary>
    public int index;
    public bool master_client;
    /// <summary>Led by the computer.</summary>
    public bool npc;
    public bool self;
    public long user_id;
    public string user_name = "";
    public string user_profile = "";
    public string user_base = "";
    public int user_rank;
    public string? award_id;
    public int default_coin;
    public bool use_exp_boost;
    public CharaVO? chara;
    public int leader_skill_level = 1;
    public int phase;
    public float loading_rate;

    public chara_leader_skill_level_mast_VO? leader_skill_mast_vo => chara?.GetLeaderSkillByCharacterRank(leader_skill_level);
}
