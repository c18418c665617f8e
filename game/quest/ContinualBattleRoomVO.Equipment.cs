namespace Tomoshibi;

/// <summary>What people wear in the room, apart from their usual equipment.</summary>
public partial class ContinualBattleRoomVO
{
    /// <summary>By group id.</summary>
    public Dictionary<string, List<CharaSlotVO>> eventEquipList = [];
    /// <summary>Who wears an accessory; null where it was taken off.</summary>
    public Dictionary<long, string?> eventEquipToCharaList = [];

    /// <summary>Everybody enters the room with empty slots.</summary>
    public List<CharaSlotVO> GetEquip(CharaVO charaVo)
    {
        if (eventEquipList.TryGetValue(charaVo.chara_group_id, out var worn) && worn.Count > 0)
            return worn;
        if (charaVo.slot_normal.Count == 0)
            return charaVo.slot_normal;
        return eventEquipList[charaVo.chara_group_id] = charaVo.slot_normal.ConvertAll(static usual =>
        {
            var empty = new CharaSlotVO();
            empty.SetEmpty(usual.no, usual.type);
            return empty;
        });
    }

    public string? GetEquipCharaGroupId(long accessory_uqid) => eventEquipToCharaList.GetValueOrDefault(accessory_uqid);
}
