namespace Tomoshibi;

public enum QuestClearType { UNDEFINED, NEW, CLEARED }

public enum BattleQuestAutoFlag { NOMAL, SEMI_AUTO, FORCE_AUTO }

/// <summary>What serves best in a quest: an element, or one of two texts.</summary>
public enum CharacteristicType
{
    ATTRIBUTION_TYPE_1 = 1,
    ATTRIBUTION_TYPE_2 = 2,
    ATTRIBUTION_TYPE_3 = 3,
    ATTRIBUTION_TYPE_4 = 4,
    ATTRIBUTION_TYPE_5 = 5,
    ATTRIBUTION_TYPE_99 = 99,
    ATTRIBUTION_TYPE_100 = 100,
}

/// <summary>
/// A quest at one difficulty: what the server says of it, and the rows that describe its battle. Who builds one by hand sets its ids
/// and calls <see cref="GetClientMaster"/>.
/// </summary>
public sealed partial class QuestVO
{
    public const string QUEST_TYPE_NORMAL = "N";
    public const string QUEST_TYPE_FREE = "F";

    /// <summary>The enemies that are bosses; kept by whoever has read the stage.</summary>
    public List<string>? boss_id_list;

    /// <summary>"new", "cleared", or neither.</summary>
    [Answered] public string flag { get; set; } = "";
    public int part_no { get; set; }
    public string chapter_id { get; set; } = "";
    public string quest_id { get; set; } = "";
    [Answered("dificality")] public int difficulty { get; set; } = 1;
    /// <summary>Which stage the server chose for this battle.</summary>
    public int rarity { get; set; } = 1;
    /// <summary>Below 0 there is no limit.</summary>
    [Answered] public int continue_cnt { get; set; }
    [Answered] public int limit_rank { get; set; }
    [Answered] public List<bool> mission_clear { get; set; } = [];
    public List<string>? reward_order { get; set; }
    /// <summary>What a battle uses up: an item's id, ":", how many.</summary>
    [Answered] public string battle_item_info { get; set; } = "";
    [Answered] public int clear_cnt { get; set; }
    /// <summary>As the latest list had it, while <see cref="clear_cnt"/> may have moved on.</summary>
    public int prev_clear_cnt { get; set; }
    public int display_number { get; set; }
    /// <summary>Who may go; empty lets everybody.</summary>
    public string? enlist_chara_group_id { get; set; }
    public long enlist_chara_group_id_to_time { get; set; }
    [Answered] public int cost { get; set; }
    [Answered] public int campaign_cost { get; set; }
    public QuestBonusVO bonus { get; set; } = new();
    public string chapter_type { get; set; } = OutGameConst.CHAPTER_TYPE_NORMAL;
    public string quest_type { get; set; } = QUEST_TYPE_NORMAL;
    public battle_quest_mast_VO? m_battle_quest_mast_VO { get; set; }
    public battle_quest_rarity_mast_VO? m_battle_quest_rarity_VO { get; set; }
    public battle_quest_dificality_mast_VO? m_battle_quest_dificality_VO { get; set; }
    public List<RewardBase>? m_FirstClearList { get; set; }
    public List<RewardBase>? m_RewardList { get; set; }

    public QuestClearType m_QuestClearType => flag switch
    {
        "new" => QuestClearType.NEW,
        "cleared" => QuestClearType.CLEARED,
        _ => QuestClearType.UNDEFINED,
    };

    public int quest_no => IdNumber.Of(quest_id);
    public int chapter_no => IdNumber.Of(chapter_id);
    public List<battle_quest_mission_reward_mast_VO> m_MissonMastList =>
        battle_quest_mission_reward_mast_Proxy.Get_VO_list_From_id(chapter_id, quest_id, difficulty);
    public List<string>? m_MissionRewardList => m_MissonMastList is { Count: > 0 } rows ? rows.ConvertAll(static row => row.item_info) : null;
    public int ContinueLimitNum => continue_cnt;
    public bool UnlimitedContinue => continue_cnt < 0;
    /// <summary>The map on which the helper joins.</summary>
    public uint FriendAppearMap => m_battle_quest_rarity_VO is not { } row ? 0u : row.friend_appear_map >= 1 ? (uint)row.friend_appear_map : row.map_num;
    public string Desc => m_battle_quest_mast_VO?.quest_desc.ToCorrectLine() ?? "";
    public BattleQuestAutoFlag AutoFlag => (BattleQuestAutoFlag)(m_battle_quest_mast_VO?.auto_flag ?? 0);
    public bool IsBattleMapNameSwitch =>
        GetBattleMapFileName() != battle_quest_rarity_mast_Proxy.GetBattleMapFileName(chapter_id, quest_id, difficulty, rarity);
    public int MapAddLv => m_battle_quest_rarity_VO is { } row ? row.map_add_lv + (int)row.map_clear_add_lv * AddLvClearCnt : 0;
    public int AddLvClearCnt => WithinLevelLimit(clear_cnt);
    public int AddLvPrevClearCnt => WithinLevelLimit(prev_clear_cnt);
    public bool IsLevelLimit => LevelLimit != 0;
    public bool IsLimitAddLevel => IsLevelLimit && prev_clear_cnt >= LevelLimit;

    int LevelLimit => (int)(m_battle_quest_dificality_VO?.limit_add_lv_clear_cnt ?? 0u);

    public void GetClientMaster()
    {
        m_battle_quest_mast_VO = battle_quest_mast_Proxy.Get_battle_quest_VO_From_id(chapter_id, quest_id);
        m_battle_quest_rarity_VO = battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_VO_From_id(chapter_id, quest_id, difficulty, rarity);
        m_battle_quest_dificality_VO = battle_quest_dificality_mast_Proxy.Get_battle_quest_dificality_VO_From_id(chapter_id, quest_id, difficulty);
    }

    public string GetBattleMapFileName() => GetBattleMapFileName(rarity);

    public string GetBattleMapFileName(int rarityNum) =>
        battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_VO_From_id(chapter_id, quest_id, difficulty, rarityNum)?.map_file is { } file
        && !file.IsNullOrNullStringOrEmpty()
            ? file
            : battle_quest_rarity_mast_Proxy.GetBattleMapFileName(chapter_id, quest_id, difficulty, rarityNum);

    int WithinLevelLimit(int count) => IsLevelLimit ? Math.Min(count, LevelLimit) : count;
}
