/*
 * Holds one accessory's record: the fields the server answers with, the master rows found by its
 * id, and the names, kinds and flags read from those rows. GetClientMaster must run once
 * accessory_id is set; until then the texts are empty, the kind checks are false, and element and
 * character type are those numbered 0. A person's own skill is told by the link in chara_VO, and
 * CopyFor carries such a skill over to another record of its owner.
 */
namespace Tomoshibi;

/// <summary>
/// An accessory: the player's own, somebody else's, a person's own skill, or a bare reward. Its values come from
/// <see cref="CalculateParameterByLevel"/> alone.
/// </summary>
public partial class AccessoryVO
{
    /// <summary>
    /// The two types are compared as text with the master row's accessory_type in IsEquip and
    /// IsSkill, so they must match the data exactly.
    /// </summary>
    public const string TYPE_EQU = "equ";
    public const string TYPE_SKL = "skl";
    public const string SUB_TYPE_NOR = "nor";
    public const string SUB_TYPE_EXP = "exp";
    public const string SUB_TYPE_RNK = "rnk";
    public const int RARITY_N = 10;
    public const int RARITY_R = 20;
    public const int RARITY_SR = 30;
    public const int RARITY_UR = 40;
    /// <summary>
    /// Attack is 0 and 2, support 1 and 3; the higher of each pair also sets
    /// is_no_display_effect_value. A new type must be added to the patterns of those properties, or
    /// it counts as neither.
    /// </summary>
    public const int SKILL_TYPE_ATTACK = 0;
    public const int SKILL_TYPE_SUPPORT = 1;
    public const int SKILL_TYPE_ATTACK_NO_DISPLAY_EFFECT = 2;
    public const int SKILL_TYPE_SUPPORT_NO_DISPLAY_EFFECT = 3;

    /// <summary>Given by the server to each accessory that somebody owns.</summary>
    [Answered] public long accessory_uqid;
    [Answered] public string accessory_id = "";
    [Answered] public bool is_protect;
    /// <summary>
    /// The state outside the continual battle. Read is_busy instead, which asks the battle room
    /// while one is being played.
    /// </summary>
    [Answered("is_busy")] public bool is_busy_normal;
    [Answered] public bool is_kept;
    [Answered] public DateTime get_time = DateTime.UnixEpoch;
    [Answered] public int level;
    [Answered] public int max_level;
    [Answered] public long exp;
    /// <summary>Where the level begins and where the next does; at the highest level only one.</summary>
    [Answered] public List<long> exp_table = [];
    [Answered] public ulong material_exp;
    [Answered] public int sale_price;
    [Answered("sale_exchange_ticket")] public int sell_exchange_ticket;
    /// <summary>Whose own skill this is.</summary>
    public CharaVO? chara_VO;
    public int count;
    public AccessoryPowerUpCheckVO m_AccessoryPowerUpCheckVO = new();
    public AccessoryLimitOverCheckVO m_AccessoryLimitOverCheckVO = new();
    public long present_id;
    public bool has_expire_time;
    /// <summary>
    /// Unsigned, so convert it to a signed type before taking it from a constant, or the result can
    /// wrap around.
    /// </summary>
    [Answered] public uint limit_over;
    [Answered] public int max_limit_over;
    /// <summary>
    /// The wearer outside the continual battle; equip_chara_group_id chooses between this and the
    /// battle room's own.
    /// </summary>
    [Answered("equip_chara_group_id")] public string? equip_chara_group_id_normal;
    [Answered] public string evolution_accessory_id = "";
    public accessory_mast_VO? m_accessory_mast_VO;
    public List<accessory_resonance_mast_VO>? m_accessory_resonance_mast_VOs;
    /// <summary>
    /// Filled by GetClientMaster, and null as long as no master row with elements has been found.
    /// </summary>
    public string[]? attack_elements;

    public AccessoryVO()
    {
    }

    /// <summary>A reward to be shown.</summary>
    public AccessoryVO(string id, int cnt)
    {
        accessory_id = id;
        // A reward given without a number counts as one; other numbers are kept as they come.
        count = cnt == 0 ? 1 : cnt;
    }

    public string accessory_name => m_accessory_mast_VO?.accessory_name ?? "";
    public string accessory_desc => m_accessory_mast_VO?.accessory_desc.ToCorrectLine() ?? "";
    public string protection_desc => m_accessory_mast_VO?.protection_desc.ToCorrectLine() ?? "";
    public Element element => (Element)(m_accessory_mast_VO?.element_type ?? 0);
    public CharacterType character_type => (CharacterType)(m_accessory_mast_VO?.chara_type_group ?? 0);
    public bool is_attack_skill => m_accessory_mast_VO is { accessory_skill_type: SKILL_TYPE_ATTACK or SKILL_TYPE_ATTACK_NO_DISPLAY_EFFECT };
    public bool is_support_skill => m_accessory_mast_VO is { accessory_skill_type: SKILL_TYPE_SUPPORT or SKILL_TYPE_SUPPORT_NO_DISPLAY_EFFECT };
    public bool is_no_display_effect_value =>
        m_accessory_mast_VO is { accessory_skill_type: SKILL_TYPE_ATTACK_NO_DISPLAY_EFFECT or SKILL_TYPE_SUPPORT_NO_DISPLAY_EFFECT };
    /// <summary>The player is warned before it is used up or sold.</summary>
    public bool is_precious => m_accessory_mast_VO?.rarity >= (uint)AccessorySceneDefine.NEED_CONFIRM_RARITY;
    public bool IsSkill() => m_accessory_mast_VO is { accessory_type: TYPE_SKL };
    public bool IsEquip() => m_accessory_mast_VO is { accessory_type: TYPE_EQU };
    /// <summary>
    /// The link alone isn't enough: this must also be the accessory that the person holds as the
    /// default. An accessory that only points to someone keeps its own level and limit-over in
    /// CalculateParameterByLevel.
    /// </summary>
    public bool IsCharaDefaultAccessory() => chara_VO is not null && chara_VO.accessory_default == this;

    public void GetClientMaster()
    {
        // Both lookups go by accessory_id, so call this again after the id changes, or names and
        // values still come from the old rows.
        m_accessory_mast_VO = accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory_id);
        m_accessory_resonance_mast_VOs = accessory_resonance_mast_Proxy.Get(accessory_id);
        // Elements are listed with commas, so "1,3" becomes "1" and "3"; blanks around them would
        // stay.
        if (m_accessory_mast_VO is { } row && !row.attack_elements.IsNullOrNullStringOrEmpty())
            attack_elements = row.attack_elements.Split(',');
    }

    /// <summary>The same skill, as another record of its owner has it.</summary>
    public AccessoryVO CopyFor(CharaVO owner)
    {
        // A shallow copy: numbers and flags become its own, but lists, check records and master
        // rows are shared, so a change inside one of them shows in both.
        var copy = (AccessoryVO)MemberwiseClone();
        // Only a skill that had a person gets the new one, and owner.accessory_default isn't set
        // here.
        if (chara_VO is not null)
            copy.chara_VO = owner;
        return copy;
    }
}
