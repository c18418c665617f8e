namespace Tomoshibi;

/// <summary>Who wears the accessory, and what it does for that person. In the battle room its own equipment counts.</summary>
public partial class AccessoryVO
{
    public string? equip_chara_group_id => GetEventEquipCharaGroupId();
    public bool is_busy => GetEventIsBusy();

    public string? GetEventEquipCharaGroupId() =>
        SVO.IsPlayingContinualBattle ? SVO.continual_battle_room!.GetEquipCharaGroupId(accessory_uqid) : equip_chara_group_id_normal;

    public bool GetEventIsBusy() => SVO.IsPlayingContinualBattle ? GetEventEquipCharaGroupId() is not null : is_busy_normal;

    /// <summary>Whoever keeps one of the event's rooms has it there. The rooms know it best once the player has seen them.</summary>
    public bool IsWornInRoom => SVO.continual_battle_room?.IsLockedAccessory(accessory_uqid) ?? is_kept;

    /// <summary>It may be sold or used up.</summary>
    public bool IsSpare => !is_protect && !is_busy && !IsWornInRoom;

    public bool HasPassiveBuff() => m_accessory_resonance_mast_VOs is { Count: > 0 }
        || Enumerable.Range(0, PASSIVE_BUFF_NUM)
            .Any(index => !GetPassiveBuffID(index).IsNullOrNullStringOrEmpty() || !GetCharaTypeBuffID(index).IsNullOrNullStringOrEmpty());

    public bool IsPassiveBuffEnable(CharaVO? charaVo) => m_accessory_resonance_mast_VOs?.Exists(row => row.IsEnable(charaVo)) == true;
    public bool IsPassiveBuffEnableToEquipChara() => IsWorn && IsPassiveBuffEnable(Wearer);
    /// <summary>Nobody wears it whom it would not suit.</summary>
    public bool is_enable_resonance => !IsWorn || IsPassiveBuffEnable(Wearer);
    public bool is_common_resonance => m_accessory_resonance_mast_VOs?.Exists(static row => row.is_equip_view == 1) == true;

    /// <summary>Another slot of the wearer has the same accessory, and it counts only once.</summary>
    public bool buff_once_exists => IsWorn && Wearer is { } wearer
        && wearer.slot.FindIndex(slot => slot.accessory_uqid == accessory_uqid) is >= 0 and var index && wearer.slot.BuffOnceExists(index);

    public string? GetResonanceBuffTargetCharaID() => m_accessory_resonance_mast_VOs?.FirstOrDefault()?.chara_id;

    public List<accessory_resonance_mast_VO>? GetResonanceBuffForEquip(string? chara_group_id) => chara_group_id.IsNullOrNullStringOrEmpty()
        ? m_accessory_resonance_mast_VOs
        : accessory_resonance_mast_Proxy.GetForEquip(accessory_id, SVO.chara_list.GetCharaVOByCharaGroupId(chara_group_id));

    public List<accessory_resonance_mast_VO>? GetResonanceBuffForEquip() => GetResonanceBuffForEquip(GetEventEquipCharaGroupId());
    public accessory_resonance_mast_VO? GetResonanceBuffForEquip(int slotIndex) => GetResonanceBuffForEquip()?.ElementAtOrDefault(slotIndex);

    bool IsWorn => !GetEventEquipCharaGroupId().IsNullOrNullStringOrEmpty();
    CharaVO? Wearer => SVO.chara_list.GetCharaVOByCharaGroupId(GetEventEquipCharaGroupId());
}
