/*
 * Turns the flat accessory columns of a tutorial party row into a list of three slots for each of
 * its four characters. Each method hands the id and level pairs of its character, in column order,
 * to CreateSlots, which decides what an unset column becomes.
 */
namespace Tomoshibi;

public static class tutorial_party_mast_VO_Extension
{
    public static List<(string Id, int Level)> CreateChara1Slots(this tutorial_party_mast_VO vo) =>
        CreateSlots((vo.chara1_acce1_id, vo.chara1_acce1_lv), (vo.chara1_acce2_id, vo.chara1_acce2_lv), (vo.chara1_acce3_id, vo.chara1_acce3_lv));

    public static List<(string Id, int Level)> CreateChara2Slots(this tutorial_party_mast_VO vo) =>
        CreateSlots((vo.chara2_acce1_id, vo.chara2_acce1_lv), (vo.chara2_acce2_id, vo.chara2_acce2_lv), (vo.chara2_acce3_id, vo.chara2_acce3_lv));

    public static List<(string Id, int Level)> CreateChara3Slots(this tutorial_party_mast_VO vo) =>
        CreateSlots((vo.chara3_acce1_id, vo.chara3_acce1_lv), (vo.chara3_acce2_id, vo.chara3_acce2_lv), (vo.chara3_acce3_id, vo.chara3_acce3_lv));

    public static List<(string Id, int Level)> CreateChara4Slots(this tutorial_party_mast_VO vo) =>
        CreateSlots((vo.chara4_acce1_id, vo.chara4_acce1_lv), (vo.chara4_acce2_id, vo.chara4_acce2_lv), (vo.chara4_acce3_id, vo.chara4_acce3_lv));

    static List<(string, int)> CreateSlots(params ReadOnlySpan<(string Id, int Level)> columns)
    {
        var slots = new List<(string, int)>();
        // An id that is null, empty or the text "null" becomes an empty slot of level 1 instead of
        // being left out, so the position still tells the slot: "a", "null", "b" give "a", "",
        // "b".
        foreach (var (id, level) in columns)
            slots.Add(id is null or "" or "null" ? ("", 1) : (id, level));
        return slots;
    }
}
