namespace Tomoshibi;

public static class CharaSlotVO_Extension
{
    /// <summary>The accessory counts once for each person, and an earlier slot has it already.</summary>
    public static bool BuffOnceExists(this List<CharaSlotVO> _list, int _targetIndex) =>
        _list.ElementAtOrDefault(_targetIndex) is { accessory_vo.m_accessory_mast_VO.buff_once: 1 } target
        && _list.Take(_targetIndex).Any(slot => slot is not null && slot.accessory_id == target.accessory_id);
}
