/*
 * Checks the game's own record of a lighthouse event: who wears which accessory there, which
 * accessories are locked, and who holds which quest. Room gives each test a fresh record in which
 * X wears 5 and 6, Y wears 7, the accessories 7 and 8 are locked, and the parties of e1 and e2
 * have gaps.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class ContinualBattleRoomTests
{
    static CharaSlotVO Slot(int no, long accessory) => new() { no = no, accessory_uqid = accessory };

    static ContinualBattleRoomVO Room() => new("ev1", [7, 8], new() { ["X"] = [Slot(1, 5), Slot(2, 6)], ["Y"] = [Slot(1, 7)] }, [],
        new() { ["e1"] = new() { ["q1"] = ["X", null, "Z"] }, ["e2"] = new() { ["q1"] = ["Y", "", null] } }, [], "");

    [Fact]
    public void An_accessory_is_worn_by_one()
    {
        var room = Room();
        // X takes 7 from Y, whose slot falls to 0, moves 5 to the second slot and gives up 6,
        // which then belongs to nobody.
        room.SetEquip("X", [Slot(1, 7), Slot(2, 5)], true);
        Assert.Equal(("X", "X", null, null),
            (room.GetEquipCharaGroupId(7), room.GetEquipCharaGroupId(5), room.GetEquipCharaGroupId(6), room.GetEquipCharaGroupId(99)));
        Assert.Equal(0, room.eventEquipList["Y"][0].accessory_uqid);

        // Unlocking 7 also takes it off X; 8 stays locked.
        room.RemoveLockedAccessory([7]);
        Assert.Equal((false, true, null), (room.IsLockedAccessory(7), room.IsLockedAccessory(8), room.GetEquipCharaGroupId(7)));
    }

    [Fact]
    public void Everybody_comes_with_empty_slots()
    {
        var (room, chara) = (Room(), new CharaVO { chara_group_id = "New", slot_normal = [Slot(1, 3), Slot(2, 4)] });
        var slots = room.GetEquip(chara);
        Assert.Equal([(1, 0L), (2, 0L)], slots.Select(static slot => (slot.no, slot.accessory_uqid!.Value)));
        // The empty slots are made once and kept, so a change to them is still there at the next
        // call.
        Assert.Same(slots, room.GetEquip(chara));
    }

    [Fact]
    public void Who_holds_a_quest_stays_until_it_is_reset()
    {
        var room = Room();
        // The parties hold an empty string and nulls for missing members, and these must not count
        // as people.
        Assert.Equal([true, false, false, true], new[] { "X", "", null, "Y" }.Select(room.IsClearChara));
        room.RemoveClearParty("e1");
        Assert.Equal([false, true], new[] { "X", "Y" }.Select(room.IsClearChara));
        // An empty chapter id clears the parties of every chapter.
        room.RemoveClearParty("");
        Assert.Empty(room.GetAllClearCharaGroupID());
    }
}
