/*
 * Holds the figures of one battle for sending. It can start empty and be filled through the
 * setters and Add methods, or be built at once by the long constructor. That constructor replaces
 * missing lists with fresh ones but leaves missing hit point and use count maps null, and readers
 * of the record have to allow for that.
 */
namespace Tomoshibi;

/// <summary>How a battle went: filled while it is fought, then sent.</summary>
public sealed partial class QuestRegisterBattleVO
{
    public const string RESULT_CLEAR = "clear";
    public const string RESULT_FAILED = "failure";
    public const string RESULT_ABORT = "abort";

    /// <summary>
    /// Sets how many flags the mission list gets when the long constructor receives none.
    /// </summary>
    const int MissionsOfAQuest = 3;
    /// <summary>The place of a racer who did not arrive.</summary>
    public const int NotArrived = 9999;

    /// <summary>
    /// Leaves m_MissionClear with no flags at all, unlike the long constructor. RecordReset keeps
    /// the existing length, so it won't add them either.
    /// </summary>
    public QuestRegisterBattleVO() { }

    /// <summary>
    /// The lists and maps passed in are kept, not copied: a later AddEnemy also changes the
    /// caller's list.
    /// </summary>
    public QuestRegisterBattleVO(List<bool>? a_MissionClear, List<Dictionary<string, object?>>? a_Enemy, string a_QuestResult, int a_QuestContinue,
        List<Dictionary<string, object?>>? a_Party, string a_MvpCharaId, long a_ClearTime, int a_MaxCombo, int a_TotalDamageCount, int a_UseSwitchButtonCount,
        int a_Score, int a_ReachWaveNum, bool a_UseAutoMode, int a_CurrentAutoMode, Dictionary<string, int>? a_PartyRestHP,
        Dictionary<string, int>? a_PartyMaxHP, Dictionary<string, int>? a_PartyUseCount,
        List<DropVO>? a_Drop, List<PvpQuestRegisterBattleVO.PvpCategoryRankingData>? a_Pvp)
    {
        // Null becomes three false flags; a given list is used whatever its length.
        m_MissionClear = a_MissionClear ?? [.. new bool[MissionsOfAQuest]];
        m_Enemy = a_Enemy ?? [];
        m_QuestResult = a_QuestResult;
        m_QuestContinue = a_QuestContinue;
        m_Party = a_Party ?? [];
        m_MvpCharaId = a_MvpCharaId;
        m_ClearTime = a_ClearTime;
        m_MaxCombo = a_MaxCombo;
        m_TotalDamageCount = a_TotalDamageCount;
        m_UseSwitchButtonCount = a_UseSwitchButtonCount;
        m_Score = a_Score;
        m_ReachWaveNum = a_ReachWaveNum;
        m_IsUseAutoMode = a_UseAutoMode;
        m_CurrentAutoMode = a_CurrentAutoMode;
        // These three maps may stay null.
        m_PartyRestHP = a_PartyRestHP;
        m_PartyMaxHP = a_PartyMaxHP;
        m_PartyUseCount = a_PartyUseCount;
        m_Drop = a_Drop ?? [];
        // The ranking is taken over just when a battle is running and its IsOsd is set; otherwise
        // a_Pvp is ignored and m_PvpVo stays null until AddPvp creates it.
        if (SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.IsOsd)
            m_PvpVo = new() { m_Pvp = a_Pvp ?? [] };
    }

    /// <summary>
    /// RecordReset replaces this list, so don't hold on to a reference across tries.
    /// </summary>
    public List<bool> m_MissionClear { get; set; } = [];
    /// <summary>"enemy_id", "kill_cnt" and, if its armour broke, "break_cnt", in the order of their first defeat.</summary>
    public List<Dictionary<string, object?>> m_Enemy { get; set; } = [];
    public string m_QuestResult { get; set; } = "";
    public int m_QuestContinue { get; set; }
    /// <summary>"chara_id" and "special_attack_cnt".</summary>
    public List<Dictionary<string, object?>> m_Party { get; set; } = [];
    public string m_MvpCharaId { get; set; } = "";
    /// <summary>
    /// Not a constructor parameter, so it stays 0 until somebody sets it.
    /// </summary>
    public long m_MvpUserId { get; set; }
    /// <summary>
    /// Both damage sums start at 0 and are set from outside the constructor; RecordReset puts them
    /// back to 0.
    /// </summary>
    public float m_GaveDamage { get; set; }
    public float m_ReceiveDamage { get; set; }
    public long m_ClearTime { get; set; }
    /// <summary>From 0, C, to 3, S.</summary>
    public int m_ClearRank { get; set; }
    public int m_MaxCombo { get; set; }
    public int m_TotalDamageCount { get; set; }
    public int m_UseSwitchButtonCount { get; set; }
    public int m_Score { get; set; }
    public int m_ReachWaveNum { get; set; }
    public bool m_IsUseAutoMode { get; set; }
    /// <summary>
    /// The battle's AutoMode as a number, refreshed by RecordReset.
    /// </summary>
    public int m_CurrentAutoMode { get; set; }
    public Dictionary<string, int>? m_PartyRestHP { get; set; }
    /// <summary>
    /// Hit points by character; GetTotalMaxHp adds them up and gives 0 when the map is null.
    /// </summary>
    public Dictionary<string, int>? m_PartyMaxHP { get; set; }
    /// <summary>
    /// Null until given, but an empty map after RecordReset.
    /// </summary>
    public Dictionary<string, int>? m_PartyUseCount { get; set; }
    /// <summary>
    /// By chara_id. GetCharaForm gives 0 both for a null map and for an unknown character.
    /// </summary>
    public Dictionary<string, int>? m_PartyCharaForm { get; set; }
    public List<DropVO> m_Drop { get; set; } = [];
    /// <summary>By player.</summary>
    public Dictionary<long, int>? m_PartyRecordCnt { get; set; }
    /// <summary>Only after a race.</summary>
    public PvpQuestRegisterBattleVO? m_PvpVo { get; set; }
    /// <summary>
    /// RecordReset doesn't touch this, so it survives another try.
    /// </summary>
    public bool m_IsClearVoiceChange { get; set; }
}
