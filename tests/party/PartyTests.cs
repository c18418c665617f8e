/*
 * Checks how parties are made from master data, and how the list of parties is paged through.
 * Tables are written as CSV text into MasterTables and then loaded by the proxies; both must
 * happen before a party is created, because its levels and souls are worked out from them.
 * SmallWorld is made anew for each test and disposed after it.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class PartyTests : IDisposable
{
    readonly SmallWorld world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(30, 50)]
    [InlineData(51, 70)] // two ranks more
    public void Guests_of_the_prologue_may_be_stronger_than_a_first_meeting_allows(int level, int highest)
    {
        using var tables = new MasterTables();
        // Level 30 fits under lv_default, 50. Level 51 doesn't, and the limit becomes 50 + 2 × 10
        // = 70, not the 60 that would just hold it.
        tables.Set("chara_mast", "chara_group_id,chara_id,lv_default,lv_per_maxlimit\nG1,c00010,50,10\nG2,c00020,50,10");
        chara_mast_Proxy.mfLoadAsync();

        var party = PartyVO.CreatePrologueParty(new()
        {
            chara1_id = "c00010", chara1_lv = level, chara1_acce1_id = "lamp",
            chara1_acce1_lv = 2, chara2_id = "null", chara3_id = "c00020", chara3_lv = 1
        });
        // The text "null" as chara2_id counts as nobody, so the second place has an empty group id
        // and no character.
        Assert.Equal((1, "G1", "", "G2"), (party.party_no, party.leader_chara_group_id, party.sub1_chara_group_id, party.sub2_chara_group_id));
        Assert.Null(party.sub1_chara);
        Assert.Equal((level, highest), (party.leader_chara!.level, party.leader_chara.max_level));
        Assert.Equal(["lamp", null, null], party.leader_chara.slot.Select(static slot => slot.accessory_vo?.accessory_id));
    }

    [Fact]
    public void A_guest_on_trial_has_the_souls_of_the_first_sheets()
    {
        using var tables = new MasterTables();
        tables.Set("game_const_mast", "id,param\nTRIAL_QUEST_CHARA_RANK,3\nTRIAL_QUEST_CHARA_LV,2\nTRIAL_QUEST_CHARA_REVISE_SHEET,2");
        // The quotes keep "attack,hp" in one field. Two sheets are granted above, so attack, hp
        // and leader make three souls, and weight on the third sheet stays out.
        tables.Set("chara_soul_sheet_mast", "chara_id,sheet_id,soul_id\nc00010,1,\"attack,hp\"\nc00010,2,leader\nc00010,3,weight");
        game_const_mast_Proxy.mfLoadAsync();
        chara_soul_sheet_mast_Proxy.mfLoadAsync();

        var party = new PartyVO("c00010");
        Assert.Equal((999, "G1", 123), (party.party_no, party.leader_chara_group_id, party.leader_chara!.current_attack)); // 83 + 40
        // With only a leader, the party is as strong as that one character.
        Assert.Equal(party.leader_chara.current_total, party.TotalStrength);
        Assert.Equal(3, party.leader_chara.release_soul_id.Count);
    }

    [Fact]
    public void Pages_of_parties_go_round()
    {
        SVO.party_list = new() { party = [new() { party_no = 1 }, new() { party_no = 2 }, new() { party_no = 3 }] };
        var parties = SVO.party_list.party;
        // From the first party, back leads round to the last. A party that isn't in the list, as
        // new() below, goes back to 3 and on to 1.
        Assert.Equal([3, 2], [PartyListVO.GetPrevPartyVO(parties[0]).party_no, PartyListVO.GetNextPartyVO(parties[0]).party_no]);
        Assert.Equal([1, 3, 1],
            [PartyListVO.GetNextPartyVO(parties[2]).party_no, PartyListVO.GetPrevPartyVO(new()).party_no, PartyListVO.GetNextPartyVO(new()).party_no]);
    }
}
