namespace Tomoshibi;

/// <summary>
/// One change of what the viewed person wears, and how the game chooses by itself.
/// Lists of ids have one for each slot from the first on, null for an empty one.
/// </summary>
public sealed class CharacterEquipDecisionData : Component
{
    public enum EquipChangeAction
    {
        NONE,
        SET,
        REMOVE,
        /// <summary>All slots at once.</summary>
        ENTRUST,
        /// <summary>In a battle room, the same as outside.</summary>
        SYNC,
    }

    /// <summary>What the selected slot held before.</summary>
    public AccessoryVO? slotAccessoryVo { get; set; }
    public List<long?> slotAccessoryUqids { get; } = [];
    /// <summary>Before all slots changed at once.</summary>
    public List<long?> preSetAccessoryUqids { get; } = [];
    /// <summary>As it was when the player tapped it.</summary>
    public CharaSlotVO? selectedSlotVo { get; set; }
    public AccessoryVO? selectedAccessoryVo { get; set; }
    /// <summary>The chosen accessory, when the person wears it in another slot.</summary>
    public long? swapAccessoryUqid { get; set; }
    public EquipChangeAction equipChangeFlg { get; set; }

    static CharaVO Person => SVO.on_view_chara;

    /// <summary>
    /// The strongest skill, else the rarest; then equipment by attack, and by rarity where attack decides nothing.
    /// The player's accessories keep the last order.
    /// </summary>
    public void SetAutoEquipUqids()
    {
        ReleaseAllEquipUqids();
        Comparison<AccessoryVO>? order = null;
        long? skill = null;
        var open = Person.GetReleasedSlotCount();
        foreach (var slot in Person.slot.Take(open))
            if (slot.type == AccessoryVO.TYPE_SKL)
            {
                var strongest = Best(OutGameUtility.SortAccessoryKindPower,
                    static accessory => accessory is { is_support_skill: false, is_no_display_effect_value: false, current_power: not 0 }, slot.type);
                Take(strongest);
                skill = strongest ?? skill;
                if (skill is null)
                    slotAccessoryUqids.Add(skill = Best(OutGameUtility.SortAccessoryKindRarity, static _ => true, slot.type));
            }
            else
                Take(Best(OutGameUtility.SortAccessoryKindPowerEquipForAutoEquip, static accessory => accessory.current_attack != 0, slot.type));

        for (var missing = open - slotAccessoryUqids.Count - (skill is null ? 1 : 0); missing > 0; missing--)
            slotAccessoryUqids.Add(Best(OutGameUtility.SortAccessoryKindRarity, static _ => true, AccessoryVO.TYPE_EQU));

        void Take(long? id)
        {
            if (id is not null)
                slotAccessoryUqids.Add(id);
        }

        long? Best(Comparison<AccessoryVO> wanted, Predicate<AccessoryVO> suits, string type)
        {
            if (order != wanted)
                SVO.accessory_list.accessory.Sort(order = wanted);
            return SVO.accessory_list.accessory.Find(accessory => IsSetSlot(accessory, type) && suits(accessory))?.accessory_uqid;
        }
    }

    public void ReleaseAllEquipUqids()
    {
        preSetAccessoryUqids.Clear();
        preSetAccessoryUqids.AddRange(Person.slot.Select(static slot => slot.accessory_uqid));
        slotAccessoryUqids.Clear();
    }

    /// <param name="releaseSlotNo">The slot to be emptied;
    /// 0 puts the selected accessory into the selected slot, and what was there moves to where it came from.</param>
    public void SetAccessoryUqids(int releaseSlotNo)
    {
        slotAccessoryUqids.Clear();
        foreach (var (i, slot) in Person.slot.Take(Person.GetReleasedSlotCount()).Index())
        {
            var id = slot.accessory_uqid;
            if (selectedSlotVo?.no == i + 1)
                (id, equipChangeFlg) = slot.no == releaseSlotNo
                    ? (null, EquipChangeAction.REMOVE) : (selectedAccessoryVo?.accessory_uqid, EquipChangeAction.SET);
            else if (id is not null && id == swapAccessoryUqid)
                id = selectedSlotVo?.accessory_uqid;
            slotAccessoryUqids.Add(id is 0 ? null : id);
        }
    }

    /// <summary>Nobody else wears it, it isn't chosen yet, and it is of the slot's type.</summary>
    public bool IsSetSlot(AccessoryVO vo, string type) =>
        vo.m_accessory_mast_VO is { accessory_sub_type: not (AccessoryVO.SUB_TYPE_EXP or AccessoryVO.SUB_TYPE_RNK) } row
        && (vo.equip_chara_group_id.IsNullOrNullStringOrEmpty() || vo.equip_chara_group_id == Person.chara_group_id)
        && !slotAccessoryUqids.Contains(vo.accessory_uqid)
        && !(SVO.IsPlayingContinualBattle && SVO.continual_battle_room!.IsLockedAccessory(vo.accessory_uqid))
        && row.accessory_type == type;
}
