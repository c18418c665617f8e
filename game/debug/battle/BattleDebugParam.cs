/*
 * Describes a test fight as editable data: the quest, four characters with their accessories, and
 * various switches. CharacterParam is the part with behaviour: it can copy itself, which
 * BattleDebugDefaultParty uses to save a party, and it can turn itself into the CharaVO form. The
 * rest are starting values and tables to be read by whoever sets up the fight.
 */
namespace Tomoshibi;

/// <summary>A fight as a test sets it up.</summary>
public sealed class BattleDebugParam : Component
{
    public enum DEBUG_MENU_INIT { NON, ALL_INVALIT, SKILL_MAKE, AI_MAKE, COLLISION_MAKE, SUPER, SKILL_MAKE_DEBUG_VIEW, ENEMY_NUM_TEST }
    public enum ACCESSORY_SET { NON, LL, LIGHT, MIDDLE, MIDDLE_PLUS, HIGH, SUPER, SUPER_CRITICAL, SUPER2, SUPER2_CRITICAL }
    public enum ACCESSORY_MATCH_TYPE { NON, ACCESSORY_ELEMENT, ATTACK_ELEMENT }

    /// <summary>
    /// Pairs a list of accessory ids with the kind of element by which one is matched.
    /// </summary>
    public sealed record AccessorySetData(ACCESSORY_MATCH_TYPE m_MatchType, string[] m_IDs);

    public sealed class AccessoryParam
    {
        public string m_AccessoryId = "";
        public int m_Lv, m_Rank;

        /// <summary>
        /// A shallow copy is enough, as the fields are numbers and an immutable string.
        /// </summary>
        public AccessoryParam Clone() => (AccessoryParam)MemberwiseClone();
    }

    public sealed class CharacterParam
    {
        public string m_CharaId = "";
        public int m_Lv = 1, m_Rank = 1;
        /// <summary>
        /// Empty by default, so a character without accessories needs no special case.
        /// </summary>
        public AccessoryParam[] m_Slots = [];
        public List<string> m_soul_ids = [];

        /// <summary>
        /// Slots are cloned one by one and the soul ids go into a new list, so editing the copy
        /// leaves the source alone. A new field has to be added here too, or copies lose it.
        /// </summary>
        public CharacterParam Clone() =>
            new()
            {
                m_CharaId = m_CharaId, m_Lv = m_Lv, m_Rank = m_Rank,
                m_Slots = [.. m_Slots.Select(static slot => slot.Clone())], m_soul_ids = [.. m_soul_ids]
            };

        /// <summary>
        /// Builds a fresh CharaVO on each call. Slots and souls are filled in first, and the
        /// character's own GetClientMaster comes after them.
        /// </summary>
        public CharaVO CharaVO()
        {
            // The character id doubles as the costume id.
            var person = new CharaVO { chara_id = m_CharaId, level = m_Lv, costume_id = m_CharaId, chara_rank = m_Rank };
            foreach (var slot in m_Slots)
            {
                // Every worn accessory gets the same unique id of 1, so slots can't be told apart
                // by it. The rank goes into limit_over.
                var worn = new CharaSlotVO { accessory_uqid = 1, accessory_id = slot.m_AccessoryId, level = slot.m_Lv, limit_over = slot.m_Rank };
                // Is handed the wearer, so the person has to exist before the slots are made.
                worn.GetClientMaster(person);
                person.slot_normal.Add(worn);
            }
            person.release_soul_id.AddRange(m_soul_ids);
            person.GetClientMaster();
            // An id without a master row gives an empty group instead of an exception.
            person.chara_group_id = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(m_CharaId)?.chara_group_id ?? "";
            return person;
        }
    }

    /// <summary>
    /// The keys are exact strings, brackets included, so a lookup has to use them as written. Only
    /// the reference is readonly; the entries can still be changed, and each component has its own
    /// dictionary.
    /// </summary>
    public readonly Dictionary<string, AccessorySetData> ACCESSORY_GROUP = new()
    {
        ["(R手袋)"] = new(ACCESSORY_MATCH_TYPE.ACCESSORY_ELEMENT, ["r10100202", "r10210136", "r10220139", "r10230137", "r10240140", "r10250138"]),
        ["(R櫛)"] = new(ACCESSORY_MATCH_TYPE.ACCESSORY_ELEMENT, ["r10210142", "r10210142", "r10220145", "r10230143", "r10240146", "r10250144"]),
        ["(ガチャ手甲)"] = new(ACCESSORY_MATCH_TYPE.ACCESSORY_ELEMENT, ["r10460201", "r10410234", "r10420224", "r10430101", "r10440221", "r10450229"]),
        ["(ガチャ指輪)"] = new(ACCESSORY_MATCH_TYPE.ACCESSORY_ELEMENT, ["r10460206", "r10410108", "r10420310", "r10410266", "r10440258", "r10450274"]),
        ["(デバッグ共鳴装備)"] = new(ACCESSORY_MATCH_TYPE.ATTACK_ELEMENT,
            ["r10469013", "r10469010", "r10469011", "r10469012", "r10469013", "r10469014",
                "r10469015", "r10469016", "r10469017", "r10469018", "r10469019", "r10469013"]),
    };

    public string? m_ChapterId, m_QuestId;
    public int m_Dificality = 1, m_Rarity = 1;
    public int m_StageNo, m_MapNo, m_ClearCnt;
    public bool m_UseNavMesh, m_IsAdvSkip, m_IsChecker, m_UseNpcSuperSkill, m_UseAutoSkill, m_UseAutoSuperSkill, m_WaitGameStart;
    /// <summary>
    /// Never null at the start: an unset character is one with an empty id at level 1 and rank 1.
    /// </summary>
    public CharacterParam m_LeaderChara = new(), m_Sub1Chara = new(), m_Sub2Chara = new(), m_FriendChara = new();
    public string m_FriendUserName = "助っ人";
    public int m_DebugFieldNo = -1;
    public bool m_IsDebugRun;
    public int m_DebugGoldCoin, m_DebugSilverCoin;
    public int m_DebugGoldDrop = 3, m_DebugNomalDrop = 4;
    public int m_DebugContinue = -1, m_DebugFriendAppearMap = -1;
    public DEBUG_MENU_INIT m_DebugMode;
    public ACCESSORY_SET m_AccessorySet;
    public string? m_CharacterFilter, m_CharacterTypeFilter, m_AccessoryFilter, m_ChapterFilter, m_QuestFilter, m_PlayerAward, m_HelperAward;
}
