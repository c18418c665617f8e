/*
 * Feeds hand-written server answers to RequestProxy and checks what it leaves in the static SVO
 * fields. Slots and results are first parsed on their own, then TakeStart and TakeResult run in
 * that order over one request. The tests fill the SVO fields they rely on before calling the
 * proxy, because values there outlive a test.
 */
namespace Tomoshibi.Tests;

/// <summary>
/// Tests in one xUnit collection do not run in parallel, which matters here because they share the
/// SVO fields.
/// </summary>
[Collection("stage")]
public sealed class RequestTests
{
    [Fact]
    public void Slots_are_renewed_by_number_and_sorted_by_what_they_need()
    {
        SVO.request_slots = [];
        RequestProxy.DeserializeSlots(DictionaryUtil.GetObjects(Answer.Of("""
            {"slots":[{"slot_no":1,"status":"empty","request_no":5},{"slot_no":2,"status":"requesting","chara":{}},{"slot_no":3,"status":"requesting","chara":{}},
             {"slot_no":4,"status":"unreleased","release_rank":9},{"slot_no":5,"status":"requesting","chara":{"chara_id":"c"},"support_scenario_id":"help","scenario_id":"own","return_fee":{"G":3}}]}
            """), "slots"));
        // Brings slot 3 alone. The other four must survive, so the list is merged by slot_no and
        // not replaced.
        RequestProxy.DeserializeSlots([Answer.Of("""{"slot_no":3,"status":"completed","chara":{}}""")]);
        // Completed comes first, then requesting, empty and unreleased. The two requesting slots
        // stay in the order 2, 5.
        Assert.Equal([3, 2, 5, 1, 4], SVO.request_slots.Select(static slot => slot.slot_no));

        // The indexes follow the sorted order: 3 is slot 1 and 2 is slot 5.
        var (free, busy) = (SVO.request_slots[3], SVO.request_slots[2]);
        // The empty slot was sent with request_no 5 but reads 0, so a stale number does not stick
        // to it.
        Assert.Equal((0L, null, 9), (free.request_no, free.request_proposal_no, SVO.request_slots[4].release_rank));
        // The support scenario wins over the slot's own one, and a fee without silver counts as 0
        // silver.
        Assert.Equal(("help", 3, 0, 0L), (busy.scenario_id, busy.return_fee_gold_coin, busy.return_fee_silver_coin, busy.request_proposal_no));
    }

    [Fact]
    public void A_result_tells_one_reward_for_each_level_of_trust()
    {
        SVO.chara_list = new() { chara = [new() { chara_id = "c" }] };
        var result = RequestProxy.DeserializeResult(Answer.Of("""
            {"success_degree":"success","reward_order":["pickup_reward","up_2","up_3","up_4"],"chara":{"chara_id":"c","trust_level_before":1,"trust_level_after":4},
             "pickup_reward":[{"reward_type":"accessory","accessory_id":"r","chest_id":"x"},{"reward_type":"accessory","accessory_id":"r","chest_id":"x"}],
             "up_2":[{"reward_type":"item","item_id":"a"},{"reward_type":"item","item_id":"b"}],"up_3":[],"up_4":[{"reward_type":"item","item_id":"c"}]}
            """));
        // Two equal accessories are folded into one entry with a count of 2.
        Assert.Equal((1, 2), (result.pickup_reward.Count, result.pickup_reward[0].m_RewardCount));
        // Of up_2 the first item counts, the empty up_3 adds nothing, and up_4 gives "c".
        Assert.Equal(["a", "c"], result.trust_level_up_reward.Select(static reward => reward.m_RewardId));
        Assert.Equal((4, 1, "c"), (SVO.chara_list.chara[0].trust_level, SVO.chara_list.chara[0].trust_state, result.GetTrustLevelupCharaId()));
    }

    [Fact]
    public void An_answer_without_its_subject_is_an_error() =>
        Assert.Throws<FormatException>(() => RequestProxy.DeserializeResult(Answer.Of("""{"success_degree":"success"}""")));

    [Fact]
    public void Somebody_goes_out_and_comes_back()
    {
        CharaVO Person(string id) => new() { chara_id = id, chara_group_id = id };
        var (favorite, other) = (Person("a"), Person("b"));
        SVO.chara_list = new() { chara = [favorite, other] };
        SVO.user_data = new() { favorite = new(Person("a")), silver_coin = 1 };
        SVO.request_slots = [new() { slot_no = 1, status = "empty" }, new() { slot_no = 2, status = "empty" }];
        SVO.request_types = [new() { request_type_id = "t", requests = [new() { request_type_id = "t", request_id = "01", flag = "new" }] }];

        RequestProxy.TakeStart(
            Answer.Of("""{"slot":{"slot_no":2,"status":"requesting","request_no":77,"request_type_id":"t","request_id":"01","chara":{"chara_id":"a","chara_group_id":"a"}}}"""),
            "t", "01", "a");
        // The favourite "a" is away, so "b" stands in. The started slot moves to the front and the
        // quest loses its "new" flag.
        Assert.Equal((2, true, "b", null),
            (SVO.request_slots[0].slot_no, favorite.is_salvage, SVO.user_data.substitute_chara_id, RequestProxy.FindQuest("t", "01")!.flag));

        // 77 is the request_no that the start brought. The answer names no request, so "01" has to
        // come from what was known before.
        RequestProxy.TakeResult(
            Answer.Of("""{"success_degree":"excellent","progress_after":40,"chara":{"chara_id":"a"},"gold_coin_after":3,"silver_coin_after":9,"proposal":{"request_type_id":"t","chara":{}}}"""), 77);
        var quest = RequestProxy.FindQuest("t", "01")!;
        Assert.Equal(("cleared", 40, false, "", 9),
            (quest.flag, quest.progress, favorite.is_salvage, SVO.user_data.substitute_chara_id, SVO.user_data.silver_coin));
        Assert.Equal(("01", "empty", "t"), (SVO.request_result.cleared_request_id, SVO.request_slots[1].status, SVO.request_proposal!.request_type_id));
    }
}
