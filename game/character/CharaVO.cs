namespace Tomoshibi;

/// <summary>
/// A person as the game knows one: the player's own, a helper, a reward, a guest. Holds what the server tells and the table rows bound
/// to it by <see cref="GetClientMaster"/>; whatever is derived is worked out each time it is read.
/// </summary>
public partial class CharaVO
{
    public const string STATUS_NORMAL = "normal";
    public const string STATUS_FATIGUE = "fatigue";
    public const string STATUS_LEFT = "left";
    public const int TRUST_LEVEL_RELEASE_SLOT4 = 10;
    public const int TRUST_LEVEL_RELEASE_SLOT5 = 20;
    public const int TRUST_LEVEL_RELEASE_SLOT6 = 45;

    const int OriginIdLength = 5;

    [Answered] public string chara_id = "";
    [Answered] public string chara_group_id = "";
    [Answered] public int chara_rank;
    [Answered] public int max_chara_rank;
    [Answered] public long chara_rank_exp;
    [Answered] public List<long> chara_rank_exp_table = [];
    [Answered] public bool is_busy;
    /// <summary>Away on a request.</summary>
    [Answered] public bool is_salvage;
    [Answered] public long get_time;
    [Answered] public int level;
    [Answered] public int max_level;
    [Answered] public long exp;
    [Answered] public List<long> exp_table = [];
    [Answered] public int trust_level;
    [Answered] public int trust_state;
    /// <summary>The state whose face and words the player chose.</summary>
    [Answered] public int user_trust_state;
    [Answered] public int max_trust_level;
    [Answered] public long trust_exp;
    [Answered] public List<long> trust_exp_table = [];
    [Answered] public List<string> release_soul_id = [];
    [Answered] public string status = "";
    /// <summary>The person's own skill.</summary>
    public AccessoryVO accessory_default = new();
    public List<CharaSlotVO> slot_normal = [];
    public CharaStoryListVO chara_story = new();
    [Answered] public string costume_id = "";
    [Answered("background")] public string background_id = "";
    /// <summary>The song of each costume; null until asked for.</summary>
    public Dictionary<string, string>? bgm_dictionary;
    /// <summary>How many, where the person is shown as a reward.</summary>
    public int count;
    public List<SoulSheetVO> soulSheet = [];
    [Answered] public int total_power;
    [Answered] public bool burnish_flg;
    [Answered] public int burnish_type;
    public chara_mast_VO? m_chara_mast_VO;
    public chara_special_skill_level_mast_VO? m_chara_special_skill_level_mast_VO;
    public List<chara_leader_skill_level_mast_VO> m_chara_leader_skill_level_mast_VOs = [];
    public accessory_mast_VO? m_chara_default_skill_mast_VO;
    public chara_image_position_mast_VO? m_chara_image_position_mast_VO;
    public List<chara_touch_rect_mast_VO> m_chara_touch_rect_mast_VOs = [];
    public List<chara_zoom_rect_mast_VO> m_chara_zoom_rect_mast_VOs = [];
    public List<chara_voice_mast_VO> m_chara_voice_mast_VOs = [];
    public chara_attack_rate_mast_VO? m_chara_attack_rate_mast_VO;
    public List<chara_soul_mast_VO> m_release_soul_vos = [];
    public bool IsLeader;
    public bool IsNew;
    public string[]? super_skill_attack_elements;

    public CharaVO()
    {
    }

    /// <summary>
    /// Shares the lists and rows of the other. The own skill is a record of its own, since it takes its level from whom it belongs to.
    /// </summary>
    public CharaVO(CharaVO origin)
    {
        chara_id = origin.chara_id;
        chara_group_id = origin.chara_group_id;
        chara_rank = origin.chara_rank;
        max_chara_rank = origin.max_chara_rank;
        chara_rank_exp = origin.chara_rank_exp;
        chara_rank_exp_table = origin.chara_rank_exp_table;
        is_busy = origin.is_busy;
        is_salvage = origin.is_salvage;
        get_time = origin.get_time;
        level = origin.level;
        max_level = origin.max_level;
        exp = origin.exp;
        exp_table = origin.exp_table;
        user_trust_state = origin.user_trust_state;
        trust_state = origin.trust_state;
        trust_level = origin.trust_level;
        max_trust_level = origin.max_trust_level;
        trust_exp = origin.trust_exp;
        trust_exp_table = origin.trust_exp_table;
        release_soul_id = origin.release_soul_id;
        soulSheet = origin.soulSheet;
        status = origin.status;
        slot_normal = origin.slot_normal;
        accessory_default = origin.accessory_default.CopyFor(this);
        chara_story = origin.chara_story;
        costume_id = origin.costume_id;
        background_id = origin.background_id;
        burnish_flg = origin.burnish_flg;
        burnish_type = origin.burnish_type;
        m_chara_mast_VO = origin.m_chara_mast_VO;
        m_chara_special_skill_level_mast_VO = origin.m_chara_special_skill_level_mast_VO;
        m_chara_leader_skill_level_mast_VOs = origin.m_chara_leader_skill_level_mast_VOs;
        m_chara_default_skill_mast_VO = origin.m_chara_default_skill_mast_VO;
        m_chara_image_position_mast_VO = origin.m_chara_image_position_mast_VO;
        m_chara_touch_rect_mast_VOs = origin.m_chara_touch_rect_mast_VOs;
        m_chara_zoom_rect_mast_VOs = origin.m_chara_zoom_rect_mast_VOs;
        m_chara_voice_mast_VOs = origin.m_chara_voice_mast_VOs;
        m_chara_attack_rate_mast_VO = origin.m_chara_attack_rate_mast_VO;
        m_release_soul_vos = origin.m_release_soul_vos;
        IsLeader = origin.IsLeader;
        IsNew = origin.IsNew;
    }

    public int limit_over_count => chara_rank - 1;
    /// <summary>Whose voice speaks: the costume's, or the character's own.</summary>
    public string voice_key_id => string.IsNullOrEmpty(costume_id) ? chara_id : costume_id;
    public bool is_another_char => chara_group_id != chara_id;
    public BurnishType Burnish => (BurnishType)burnish_type;
    public Element element => m_chara_mast_VO is { element_type: <= (uint)Element.COUNT } row ? (Element)row.element_type : Element.NON;
    public CharacterType m_CharacterType =>
        m_chara_mast_VO is { } row ? chara_sort_mast_Proxy.GetMainTypeFromCharaType(row.chara_type) : CharacterType.UNDEFINED;
    public int m_CharacterTypeIndex => (int)m_CharacterType;
    public string m_CharacterTypeString => m_chara_mast_VO is { } row ? chara_sort_mast_Proxy.GetTypeNameByID(row.chara_type) : "";
    public string MiniCharaFileName => m_chara_mast_VO?.minichara_filename_normal ?? "";
    public int char_max_lv_tech => m_chara_mast_VO?.tech_max ?? 0;

    public static CharaVO? SerchFrom_chara_id(string a_chara_id) => SVO.chara_list.GetCharaVOByCharaId(a_chara_id);

    /// <summary>People who are the same at heart share the start of their ids.</summary>
    public static string GetOriginCharaId(string charaId) => charaId.Length < OriginIdLength ? charaId : charaId[..OriginIdLength];
    public string GetOriginCharaId() => GetOriginCharaId(chara_id);
    public bool IsSameOriginCharaId(string charaId) => GetOriginCharaId() == GetOriginCharaId(charaId);
    public bool IsSameOriginCharaId(CharaVO? charaVO) => charaVO is not null && IsSameOriginCharaId(charaVO.chara_id);

    public bool IsSoulSheetsNormalComplete() => soulSheet.TrueForAll(static sheet => sheet.IsSpecialSheet() || sheet.IsSheetComplete());
    public bool IsSoulSheetsAllComplete() => soulSheet.TrueForAll(static sheet => sheet.IsSheetComplete());
    public bool IsSpecialSheetOpen() => soulSheet.Exists(static sheet => sheet.IsSpecialSheet()) && IsSoulSheetsNormalComplete();
    /// <summary>The special sheet waits, and nothing on it has been released.</summary>
    public bool IsSpecialSheetSoulReleaseNonRevise() =>
        IsSpecialSheetOpen() && !soulSheet.Find(static sheet => sheet.IsSpecialSheet())!.soul_release.Exists(static node => node.release);
}
