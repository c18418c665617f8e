namespace Tomoshibi;

public partial class CharaVO
{
    /// <summary>What the person wears: in the battle room its own set counts.</summary>
    public List<CharaSlotVO> slot => GetEventSlot();

    public List<CharaSlotVO> GetEventSlot() => SVO.IsPlayingContinualBattle ? SVO.continual_battle_room!.GetEquip(this) : slot_normal;

    /// <summary>The own skill, then what stands in each place for one; empty for an empty place.</summary>
    public IEnumerable<string> GetSkillIds() => GetEventSlot().Where(static slot => slot.type == "skl")
        .Select(static slot => slot.accessory_id ?? "").Prepend(m_chara_mast_VO?.accessory_default_id ?? "");

    public int GetReleasedSlotCount() => trust_level switch
    {
        < TRUST_LEVEL_RELEASE_SLOT4 => 3,
        < TRUST_LEVEL_RELEASE_SLOT5 => 4,
        < TRUST_LEVEL_RELEASE_SLOT6 => 5,
        _ => 6,
    };

    public bool IsEquipSkillCheck() => GetEventSlot() is [{ accessory_id: not (null or "") }, ..];
    public bool IsEquipSkillAvailableForCoopBeta() => IsEquipSkillCheck() && !BattleUtili.IsEquipSkillFilterForCoopBeta(GetEventSlot()[0].accessory_id);
}
