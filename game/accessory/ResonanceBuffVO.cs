namespace Tomoshibi;

/// <summary>What an accessory does besides for those whom it suits.</summary>
public partial class ResonanceBuffVO
{
    public const int DEFAULT_MAX = 3;

    public AccessoryVO? accesory_vo;
    int buff_index;
    /// <summary>The row that counts for who wears the accessory.</summary>
    public accessory_resonance_mast_VO? m_accessory_resonance_mast_vo;
    public BattleDefine.BUFF_ID buff_id;
    public bool is_equip_target;
    /// <summary>An earlier slot has the accessory, which counts only once.</summary>
    public bool is_accessory_exists;
    /// <summary>Of the buffs of one attack element, this one counts.</summary>
    public bool is_top_element = true;

    public ResonanceBuffVO(AccessoryVO? accessory, int buffIndex, bool is_equip_target)
    {
        accesory_vo = accessory;
        buff_index = buffIndex;
        this.is_equip_target = is_equip_target;
        if (accessory?.m_accessory_mast_VO is null || buffIndex < 0 || !(buffIndex < accessory.m_accessory_resonance_mast_VOs?.Count))
            return;
        m_accessory_resonance_mast_vo = accessory.GetResonanceBuffForEquip(buff_index);
        buff_id = (BattleDefine.BUFF_ID)(battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(m_accessory_resonance_mast_vo?.buff_id)?.type ?? 0);
    }

    public bool is_active => is_equip_target && !is_accessory_exists && is_top_element;

    /// <summary>Of all that a person wears, slot by slot.</summary>
    public static List<ResonanceBuffVO> CreateBuffList(CharaVO character)
    {
        var buffs = new List<ResonanceBuffVO>();
        var tops = new Dictionary<BattleDefine.ATTACK_ELEMENT, ResonanceBuffVO>();
        var slots = character.slot;
        for (var place = 0; place < slots.Count; place++)
        {
            if (slots[place]?.accessory_vo is not { m_accessory_resonance_mast_VOs: { Count: > 0 } rows } accessory)
                continue;
            var exists = slots.BuffOnceExists(place);
            var suits = accessory.IsPassiveBuffEnableToEquipChara();
            for (var i = 0; i < DEFAULT_MAX; i++)
                if (rows.FindIndex(row => row.slot == i) is >= 0 and var index)
                {
                    var buff = new ResonanceBuffVO(accessory, index, suits) { is_accessory_exists = exists };
                    buffs.Add(buff);
                    Rank(buff, tops);
                }
        }

        return buffs;
    }

    static void Rank(ResonanceBuffVO buff, Dictionary<BattleDefine.ATTACK_ELEMENT, ResonanceBuffVO> tops)
    {
        var element = buff.buff_id.GetElement();
        if (element == BattleDefine.ATTACK_ELEMENT.NON)
            return;
        if (!tops.TryGetValue(element, out var top))
            tops[element] = buff;
        else if (buff.Displaces(top))
        {
            top.is_top_element = false;
            tops[element] = buff;
        }
        else
            buff.is_top_element = false;
    }

    /// <summary>It suits where the other doesn't, is the same but stronger, or is for all attacks instead of the common ones.</summary>
    bool Displaces(ResonanceBuffVO top) =>
        (!top.is_equip_target && is_equip_target)
        || (top.buff_id == buff_id && top.m_accessory_resonance_mast_vo?.buff_param < m_accessory_resonance_mast_vo?.buff_param)
        || (top.buff_id.IsElementCommonAttackBuff() && buff_id.IsElementAllAttackBuff());
}
