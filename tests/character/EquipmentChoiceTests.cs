/*
 * Checks which accessory ids CharacterEquipDecisionData puts together for the slots, both when the
 * game chooses and when one slot is changed by hand. It reads the person and the owned things from
 * SVO, so each test fills these first, calls one method and compares the resulting list as text.
 * The person shown before is kept in a field and put back at the end.
 */
namespace Tomoshibi.Tests;

/// <summary>What is sent for the slots. Ids count the things from 1 on; "-" is an empty slot.</summary>
public sealed class EquipmentChoiceTests : Stage
{
    /// <summary>
    /// Field initializers run before the constructor's body, so this still catches the person whom
    /// the constructor replaces.
    /// </summary>
    readonly CharaVO before = SVO.on_view_chara;
    readonly CharacterEquipDecisionData choice = new Node("Choice").Add<CharacterEquipDecisionData>();

    public EquipmentChoiceTests()
    {
        MasterTables.AsWritten();
        SVO.accessory_list = new();
        SVO.on_view_chara = new() { chara_id = "c01001", chara_group_id = "own", level = 1 };
        SVO.on_view_chara.GetClientMaster();
        // Only the first slot takes a skill, the other five take equipment. That is why a lone
        // r00107 lands in second place.
        for (var no = 1; no <= 6; no++)
            SVO.on_view_chara.slot_normal.Add(new() { no = no, type = no == 1 ? "skl" : "equ", accessory_uqid = 0, accessory_id = null });
    }

    public override void Dispose()
    {
        (SVO.on_view_chara, SVO.accessory_list) = (before, new());
        base.Dispose();
    }

    /// <summary>
    /// An id is written without regard to the machine's language, and a null becomes "-", so empty
    /// places can be seen in a failed comparison.
    /// </summary>
    static string Written(List<long?> ids) => string.Join(' ', ids.Select(static id => id?.ToString(System.Globalization.CultureInfo.InvariantCulture) ?? "-"));

    /// <summary>Things are written "r00009", and with who wears them "r00009:other".</summary>
    [Theory]
    [InlineData("", 1, "- -")]
    [InlineData("r00009", 1, "1 - -")]
    [InlineData("r00107", 1, "- 1")]
    [InlineData("r00001 r00006 r00009:other", 1, "2 - -")] // the strongest is taken
    [InlineData("r00001 r00006 r00009:own", 1, "3 - -")]
    [InlineData("r00007 r00901", 1, "1 - -")] // a helping skill only where there is no other; no material
    [InlineData("r00007 r00001", 1, "2 - -")]
    [InlineData("r00128 r00102 r00107:other", 1, "- 2 1")] // 10 of the own light are more than 12
    [InlineData("r00001 r00101 r00105 r00106", 1, "1 4 3")] // then what is rarest
    [InlineData("r00001 r00101 r00105 r00106", 10, "1 4 3 2")]
    public void The_game_chooses_by_itself(string things, int trust, string expected)
    {
        SVO.on_view_chara.trust_level = trust;
        foreach (var (i, thing) in things.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
        {
            // The first six characters are the id. What follows the colon is the wearer's group,
            // and it is empty when nobody wears the thing.
            var owned = new AccessoryVO
            {
                accessory_uqid = i + 1, accessory_id = thing[..6], level = 1, equip_chara_group_id_normal = thing[6..].TrimStart(':')
            };
            owned.GetClientMaster();
            SVO.accessory_list.accessory.Add(owned);
        }
        choice.SetAutoEquipUqids();
        Assert.Equal(expected, Written(choice.slotAccessoryUqids));
    }

    /// <summary>The person wears 11, 12 and nothing.</summary>
    [Theory]
    [InlineData(2, 15, null, 0, "11 15 -")]
    [InlineData(2, 12, 12L, 2, "11 - -")]
    [InlineData(3, 12, 12L, 0, "11 - 12")] // it moves
    public void One_slot_is_changed(int slot, long chosen, long? wornAlready, int released, string expected)
    {
        // Slots are numbered from 1 and the list from 0, hence the subtraction below. The test
        // changes the very slot objects that the method reads.
        var slots = SVO.on_view_chara.slot_normal;
        (slots[0].accessory_uqid, slots[1].accessory_uqid) = (11, 12);
        (choice.selectedSlotVo, choice.selectedAccessoryVo, choice.swapAccessoryUqid) = (slots[slot - 1], new() { accessory_uqid = chosen }, wornAlready);
        // The argument is the number of the slot to empty, or 0 for none. In the last case nothing
        // is released, yet 12 leaves the second slot because it is worn there already, and the
        // list becomes "11 - 12".
        choice.SetAccessoryUqids(released);
        Assert.Equal(expected, Written(choice.slotAccessoryUqids));
        Assert.Equal(released == 0 ? CharacterEquipDecisionData.EquipChangeAction.SET : CharacterEquipDecisionData.EquipChangeAction.REMOVE,
            choice.equipChangeFlg);
    }
}
