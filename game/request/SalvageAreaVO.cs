/*
 * Holds salvage data: an area with its quests, the result of one salvage and the status of one
 * under way. These are plain values with a few lookups that work on them. Areas and quests find
 * their master rows by id, so GetClientMaster has to run after the id is set and before the master
 * row is read. Quest and status both take the area from the front of the salvage id.
 */
namespace Tomoshibi;

// Requests by area. No server sends them and no table has them.

public sealed class SalvageAreaVO
{
    public const string FLAG_NEW = "new";
    public const string FLAG_CLEARD = "cleared";

    public int remain_salvage { get; set; }
    public string flag { get; set; } = "";
    public string area_id { get; set; } = "";
    public List<SalvageQuestVO> salvage { get; set; } = [];
    /// <summary>
    /// Null until GetClientMaster has looked it up.
    /// </summary>
    public battle_salvage_area_mast_VO? m_battle_salvage_area_mast_VO { get; set; }

    public void GetClientMaster() => m_battle_salvage_area_mast_VO = battle_salvage_area_mast_Proxy.Get_battle_salvage_area_mast_VO_From_area_id(area_id);
    /// <summary>
    /// The first match wins; null when the area has no such quest.
    /// </summary>
    public SalvageQuestVO? GetSalvageQuestBySalvageId(string id) => salvage.Find(quest => quest.salvage_id == id);
}

public sealed class SalvageQuestVO
{
    public const string FLAG_NEW = "new";
    public const string FLAG_CLEARD = "cleared";

    public string flag { get; set; } = "";
    public string salvage_id { get; set; } = "";
    public int salvage_time { get; set; }
    public long from_time { get; set; }
    public long to_time { get; set; }
    public QuestBonusVO bonus { get; set; } = new();
    public int clear_cnt { get; set; }
    public int limit_clear_cnt { get; set; }
    public List<string> reward_order { get; set; } = [];
    public List<Dictionary<string, object?>> drop_reward { get; set; } = [];
    public int progress { get; set; }
    public battle_salvage_mast_VO? m_battle_salvage_mast_VO { get; set; }

    /// <summary>
    /// The area is what stands before the first hyphen: "a1-02-x" gives "a1". An id without a
    /// hyphen comes back whole.
    /// </summary>
    public string GetAreaId() => salvage_id.Split('-')[0];
    public void GetClientMaster() => m_battle_salvage_mast_VO = battle_salvage_mast_Proxy.Get_battle_salvage_mast_VO_From_salvage_id(salvage_id);
}

public sealed class SalvageResultVO
{
    public const string SUCCESS_DEGREE_FAILURE = "failure";
    public const string SUCCESS_DEGREE_SUCCESS = "success";
    public const string SUCCESS_DEGREE_EXCELLENT = "excellent";

    public string success_degree { get; set; } = "";
    public int progress_before { get; set; }
    public int progress_after { get; set; }
    public List<string> reward_order { get; set; } = [];
    public List<RewardBase> pickup_reward { get; set; } = [];
    public CharaGrowthPatternResponseVO grown_chara { get; set; } = new();
    public List<Dictionary<string, object?>> chara_story_open { get; set; } = [];
    public int return_fee { get; set; }

    /// <summary>
    /// One change is enough: level 4 to 4 with trust 1 to 2 gives the id, and null means that both
    /// stayed the same.
    /// </summary>
    public string? GetLevelupOrTrustLevelupCharaId() =>
        grown_chara.level_before != grown_chara.level_after || grown_chara.trust_level_before != grown_chara.trust_level_after ? grown_chara.chara_id : null;

    /// <summary>
    /// Looks only at rewards that are characters and keeps those whose rank changed. A character
    /// rewarded twice with a change each time is listed twice, in the order of the rewards.
    /// </summary>
    public List<string> GetRunkupCharaIds() =>
        [.. pickup_reward.OfType<CharaRewardVO>().Where(static reward => reward.chara_rank_before != reward.chara_rank_after)
            .Select(static reward => reward.chara_id)];

    public bool IsOpenedNewCharaStory() => chara_story_open.Count > 0;
}

public sealed class SalvageStatusVO
{
    public string salvage_no { get; set; } = "";
    public string salvage_id { get; set; } = "";
    public string chara_id { get; set; } = "";
    public int chara_level { get; set; }
    public int chara_trust_level { get; set; }
    public long from_time { get; set; }
    public long to_time { get; set; }
    public int return_fee { get; set; }

    /// <summary>
    /// Must split the id the same way as SalvageQuestVO, or a status and its quest would name
    /// different areas.
    /// </summary>
    public string GetAreaId() => salvage_id.Split('-')[0];
}
