using System.Globalization;

namespace Tomoshibi;

/// <summary>One member of a room.</summary>
public sealed class CoopPlayerVO
{
    public const int PHASE_MATCHING_DEFAULT = 0, PHASE_MATCHING_IN_ROOM = 1, PHASE_MATCHING_ORGANAZING = 2, PHASE_MATCHING_READY = 3;
    public const int PHASE_BATTLE_LOADING = 11, PHASE_BATTLE_READY_START = 12, PHASE_BATTLE_CALL = 19,
        PHASE_BATTLE_LOOP = 20, PHASE_BATTLE_DEAD = 30, PHASE_PVP_RECORD_SYNC = 40;

    const int CheerCount = 5;

    /// <summary>Its number in the room; for a computer that of the member who added it.</summary>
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
    /// <summary>What it starts a race with.</summary>
    public int default_coin;
    public bool use_exp_boost;
    public CharaVO? chara = new();
    public int leader_skill_level = 1;
    public int phase;
    public float loading_rate;

    public CoopPlayerVO() { }

    /// <summary>The player himself.</summary>
    public CoopPlayerVO(UserDataVO userVo, CharaVO charaVo, string? eventType)
    {
        (self, user_id, user_name, user_profile, user_base, user_rank, award_id) =
            (true, userVo.user_id, userVo.user_name, userVo.user_profile, userVo.user_base, userVo.rank, userVo.award_id);
        Bring(charaVo, eventType);
    }

    /// <summary>A helper who fills a free place.</summary>
    public CoopPlayerVO(HelperVO helperVo, string? eventType)
    {
        (npc, phase) = (true, PHASE_MATCHING_READY);
        (user_id, user_name, user_profile, user_base, user_rank, award_id) =
            (helperVo.user_id, helperVo.user_name, helperVo.user_profile, helperVo.user_base, helperVo.rank, helperVo.award_id);
        Bring(helperVo.m_HelperChara, eventType);
    }

    public chara_leader_skill_level_mast_VO? leader_skill_mast_vo => chara?.GetLeaderSkillByCharacterRank(leader_skill_level);
    /// <summary>A racer's own shadow stands in the dusk; only what hangs on this bone shines.</summary>
    public const string Lamp = "lamp";
    /// <inheritdoc cref="Lamp"/>
    public static readonly Color Dusk = new(0.36f, 0.38f, 0.6f);

    /// <summary>A computer has always come as far as the master.</summary>
    public int BattlePhase => npc && SVO.battle_coop_party?.MasterClient is { } master ? master.phase : phase;

    /// <summary>Nobody's person: the owner's own fills the place.</summary>
    public bool IsStranger => npc && user_id is 0 or 1;

    /// <summary>Makes it a stranger whom the computer leads, with the very person that the owner of the room brings.</summary>
    public void CreatePvpNPCPlayer(CoopPlayerVO owner, int unique_id, string? eventType)
    {
        (npc, self, master_client, photon_player_id, index, phase) = (true, false, false, 0, 0, PHASE_MATCHING_READY);
        owner.chara?.IsLeader = false;
        (user_id, user_name, user_rank, award_id) = (unique_id, game_const_mast_Proxy.Get_string("DEFAULT_PLAYER_NAME"), owner.user_rank, "");
        user_profile = text_mast_Proxy.Get_string(string.Create(CultureInfo.InvariantCulture, $"COOP_RESULT_MVP_MESS_{Dice.Range(0, CheerCount):00}"));
        Bring(owner.chara, eventType);
    }

    void Bring(CharaVO? person, string? eventType) =>
        (chara, leader_skill_level) = (person, CoopPartyVO.IsOsd(eventType) ? 1 : person?.GetLeaderSkillLevel() ?? 1);
}
