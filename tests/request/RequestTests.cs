namespace Tomoshibi.Tests;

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
        RequestProxy.DeserializeSlots([Answer.Of("""{"slot_no":3,"status":"completed","chara":{}}""")]);
        Assert.Equal([3, 2, 5, 1, 4], SVO.request_slots.Select(static slot => slot.slot_no));

        var (free, busy) = (SVO.request_slots[3], SVO.request_slots[2]);
        Assert.Equal((0L, null, 9), (free.request_no, free.request_proposal_no, SVO.request_slots[4].release_rank));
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
        Assert.Equal((1, 2), (result.pickup_reward.Count, result.pickup_reward[0].m_RewardCount));
        Assert.Equal(["a", "c"], result.trust_level_up_reward.Select(static reward => reward.m_RewardId));
        Assert.Equal((4, "c"), (SVO.chara_list.chara[0].trust_level, result.GetTrustLevelupCharaId()));
    }

    [Fact]
    public void An_answer_without_its_subject_is_an_error() => Assert.Throws<FormatException>(() => RequestProxy.DeserializeResult(Answer.Of("""{"success_degree":"success"}""")));
}
