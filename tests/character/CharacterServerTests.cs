/*
 * Sends the game's requests to a server held by a PlayerSession and checks both the answer and
 * what it leaves in the static SVO. A test usually opens a session, loads accessories, parties and
 * people with LoadAll, then calls a proxy. A call alone proves nothing yet: session.Until waits
 * for that proxy's answer and expects success, or the error named. Several calls work on
 * SVO.on_view_chara, which has to be set before them.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class CharacterServerTests : Stage
{
    [Theory]
    [InlineData(AccountStart.New, 3, 1)]
    [InlineData(AccountStart.Ready, 3, 1)]
    [InlineData(AccountStart.Advanced, 12, 5)]
    public void Every_account_has_people_with_equipment_and_a_party(AccountStart start, int people, int parties)
    {
        using var session = new PlayerSession(start);
        LoadAll(session);

        Assert.Equal(people, SVO.chara_list.chara.Count);
        Assert.Equal(parties, SVO.party_list.party.Count(static party => party is { leader_chara: not null, sub1_chara: not null, sub2_chara: not null }));
        Assert.True(SVO.party_list.default_party!.TotalStrength > 3000);
        Assert.Contains(SVO.chara_list.favorite_chara_id, SVO.chara_list.chara.Select(static person => person.chara_id));
        Assert.All(SVO.chara_list.chara, static person =>
        {
            Assert.Equal(6, person.slot.Count);
            Assert.Equal(4, person.soulSheet.Count);
            Assert.NotEmpty(person.chara_story.main);
            // The first slot holds the skill. It must be the very object from the accessory list,
            // not an equal one, and must name its wearer's group.
            var skill = person.slot[0];
            Assert.Same(SVO.accessory_list.GetAccessoryVOByUqid(skill.accessory_uqid), skill.accessory_vo);
            Assert.Equal(person.chara_group_id, skill.accessory_vo!.equip_chara_group_id);
            // The comparison works both ways: who is in a party is busy, and who is in none is
            // not.
            Assert.True(person.is_busy == SVO.party_list.party.Exists(party => party.GetByID(person.chara_id) is not null));
        });
    }

    /// <summary>The server counts for itself how lucky somebody is who looks for boxes.</summary>
    [Fact]
    public void Everybody_is_as_lucky_as_his_page_says()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        LoadAll(session);
        session.Server.Exclusively(() =>
        {
            // The server's own count is made for the same user id, so it can be compared person by
            // person with what the page shows.
            var people = new Characters(new(session.Server, new(session.Server.Store, SVO.user_id), [], default));
            Assert.All(SVO.chara_list.chara, person => Assert.Equal(person.current_luck, people.LuckOf(people.FindForm(person.chara_id)!)));
            return 0;
        });
    }

    [Fact]
    public void Accessories_of_two_players_never_share_an_id()
    {
        using var session = new PlayerSession();
        LoadAll(session);
        // The ids are copied out first, because the second login loads another player's
        // accessories into the same SVO.
        var first = SVO.accessory_list.accessory.ConvertAll(static accessory => accessory.accessory_uqid);
        session.LogIn("second");
        LoadAll(session);
        // If ids were counted from 1 for each player, the two lists would overlap.
        Assert.DoesNotContain(1, first);
        Assert.Empty(first.Intersect(SVO.accessory_list.accessory.Select(static accessory => accessory.accessory_uqid)));
    }

    [Fact]
    public void An_accessory_changes_hands()
    {
        using var session = new PlayerSession();
        LoadAll(session);
        var (receiver, giver) = (SVO.chara_list.chara[0], SVO.chara_list.chara[1]);
        // The skill comes from the giver and the coat is the receiver's own, so one call tests
        // both taking over and keeping.
        var (skill, coat) = (giver.slot[0].accessory_uqid, receiver.slot[1].accessory_uqid);
        var old = receiver.slot[0].accessory_vo!;
        SVO.on_view_chara = new(receiver);

        // The place in the list is the slot. Two ids are sent for six slots, and the other four
        // come out as 0.
        CharaProxy.SetSlot([skill, coat], false);
        session.Until(CharaProxy.m_SetSlot);

        Assert.Equal([skill, coat, 0, 0, 0, 0], receiver.slot.Select(static slot => slot.accessory_uqid));
        Assert.Null(giver.slot[0].accessory_vo);
        // The skill now belongs to the receiver's group and is busy, while the one it replaced is
        // free again.
        Assert.Equal((receiver.chara_group_id, true, false),
            (receiver.slot[0].accessory_vo!.equip_chara_group_id, receiver.slot[0].accessory_vo!.is_busy, old.is_busy));

        // A coat is no skill, and nobody wears one thing twice.
        CharaProxy.SetSlot([coat], false);
        session.Until(CharaProxy.m_SetSlot, "errors.parameter.invalid");
        CharaProxy.SetSlot([skill, coat, coat], false);
        session.Until(CharaProxy.m_SetSlot, "errors.parameter.invalid");
    }

    /// <summary>More than trust has room for is not taken, and who feels well isn't dusted.</summary>
    [Fact]
    public void Gifts_have_a_limit_and_care_has_a_reason()
    {
        const string Gift = "itm20013";
        using var session = new PlayerSession();
        LoadAll(session);
        SVO.on_view_chara = new(SVO.chara_list.chara[0]);
        var group = SVO.on_view_chara.chara_group_id;
        CharaProxy.MaxGiftCnt(group, Gift);
        session.Until(CharaProxy.m_MaxGiftCnt);
        Assert.Equal(100, SVO.MaxGiftCnt);
        // One more than the limit is refused as invalid. 99 is within the limit of 100 but more
        // than the player owns, so it fails for want of items. The refusals come before the one
        // real gift, so the trust level of 2 at the end comes from that gift alone.
        CharaProxy.Gifting(group, Gift, SVO.m_CharaTrustLevelGiftMaxCnt + 1);
        session.Until(CharaProxy.m_Gifting, "errors.parameter.invalid");
        CharaProxy.Gifting(group, Gift, 99);
        session.Until(CharaProxy.m_Gifting, "errors.itembox.shortitem");
        CharaProxy.Burnish();
        session.Until(CharaProxy.m_Burnish, "errors.parameter.invalid");
        CharaProxy.Gifting(group, Gift, 1);
        session.Until(CharaProxy.m_Gifting);
        Assert.Equal((2, "success"), (SVO.chara_list.chara[0].trust_level, SVO.m_GiftingResponseVo.success_degree));
    }

    [Fact]
    public void A_party_takes_one_of_each_and_the_server_remembers_it()
    {
        using var session = new PlayerSession();
        LoadAll(session);
        // The change is made on a separate PartyVO filled from the first party. Giving the third
        // place the group and id of the second puts one person in twice.
        var party = new PartyVO();
        party.Copy(SVO.party_list.party[0]);
        (party.sub2_chara_group_id, party.sub2_chara_id) = (party.sub1_chara_group_id, party.sub1_chara_id);
        PartyProxy.SetParty(party, null, null);
        session.Until(PartyProxy.m_SetParty, "errors.party.duplicate");

        // The person is kept here because the party no longer names them once the place is
        // emptied. An empty place is sent as the group "null" with an empty id.
        var left = SVO.party_list.party[0].sub2_chara!;
        (party.sub2_chara_group_id, party.sub2_chara_id) = ("null", "");
        PartyProxy.SetParty(party, null, null);
        session.Until(PartyProxy.m_SetParty);
        Assert.False(left.is_busy);
        PartyProxy.SetDefault(SVO.party_list.party[1], null, null);
        session.Until(PartyProxy.m_SetDefault);

        // With these flags down the lists are asked for again, so the checks below see what the
        // server kept and not what the game remembered.
        SVO.m_CallCharaProxyList = SVO.m_CallPartyProxyList = false;
        LoadAll(session);
        Assert.Equal((2, ""), (SVO.party_list.default_party!.party_no, SVO.party_list.party[0].sub2_chara_id));
        Assert.False(SVO.chara_list.GetCharaVOByCharaId(left.chara_id)!.is_busy);
    }

    [Fact]
    public void The_parties_stay_after_the_battle_rooms_party_came_and_went()
    {
        using var session = new PlayerSession();
        // The third argument of List asks for the battle room's party, which has the number 10.
        // Asked for twice in a row, it must still stand there once.
        SVO.m_CallPartyProxyList = false;
        PartyProxy.List(null, null, true);
        session.Until(PartyProxy.m_List);
        PartyProxy.List(null, null, true);
        session.Until(PartyProxy.m_List);
        Assert.Equal([10], SVO.party_list.party.Select(static party => party.party_no));

        PartyProxy.List(null, null, false);
        session.Until(PartyProxy.m_List);
        Assert.Equal([1, 2, 3, 4, 5], SVO.party_list.party.Select(static party => party.party_no));

        PartyProxy.List(null, null, true);
        session.Until(PartyProxy.m_List);
        // The five parties were loaded before, so this call needs no request even after the room's
        // party came. The callback fails the test if it runs, and no Until follows because there
        // is no answer to wait for.
        PartyProxy.List(static () => Assert.Fail("Nothing was asked."), null, false);
        Assert.Equal(5, SVO.party_list.party.Count);
    }

    [Fact]
    public void Favourites_stories_and_trust_are_checked_and_kept()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        MemberProxy.GetUserData();
        session.Until(MemberProxy.m_GetUserData);
        LoadAll(session);
        // The element matters: this person fits the place SUB_REI and is refused for SUB_GI.
        var person = SVO.chara_list.chara.Find(static person => person.element == Element.REI)!;
        // Somebody else is made the substitute first, so that the empty ids below show that a new
        // main favourite clears it.
        SVO.user_data.SetCharaVOToSubstituteChara(SVO.chara_list.chara.Find(other => other != person));
        CharaProxy.SetFavorite(person.chara_group_id, FavoriteCharaIndex.MAIN);
        session.Until(CharaProxy.m_SetFavorite);
        Assert.Equal(("", ""), (SVO.user_data.substitute_chara_id, SVO.user_data.substitute_chara_group_id));
        CharaProxy.SetFavorite(person.chara_group_id, FavoriteCharaIndex.SUB_REI);
        session.Until(CharaProxy.m_SetFavorite);
        Assert.Same(person, SVO.user_data.favorite.GetCharaVO(FavoriteCharaIndex.SUB_REI, false));
        CharaProxy.SetFavorite(person.chara_group_id, FavoriteCharaIndex.SUB_GI);
        session.Until(CharaProxy.m_SetFavorite, "errors.parameter.invalid");
        // An empty group empties a sub place. The main place can't be emptied, so the same call
        // for MAIN is refused.
        CharaProxy.SetFavorite("", FavoriteCharaIndex.SUB_REI);
        session.Until(CharaProxy.m_SetFavorite);
        Assert.Null(SVO.user_data.favorite.GetCharaVO(FavoriteCharaIndex.SUB_REI, false));
        CharaProxy.SetFavorite("", FavoriteCharaIndex.MAIN);
        session.Until(CharaProxy.m_SetFavorite, "errors.parameter.invalid");

        // The viewed person is an object of its own, made from the one in the list. The story is
        // taken from the list's person, so the check below shows that the reading reaches the list
        // too.
        SVO.on_view_chara = new(person);
        var story = person.chara_story.main[0];
        CharaProxy.CsRead(person.chara_id, story.scenario_id);
        session.Until(CharaProxy.m_CsRead);
        Assert.True(story is { read: true, open: true });
        CharaProxy.CsRead(person.chara_id, story.scenario_id);
        session.Until(CharaProxy.m_CsRead, "errors.csread.alreadyreadscenario");

        CharaProxy.SetTrustState(person.chara_group_id, 2);
        session.Until(CharaProxy.m_SetTrustState);
        // The chosen state is written to both the list's person and the viewed one. It is separate
        // from trust_state, which is 3 here while 2 is chosen.
        Assert.Equal((2, 2, 3), (person.user_trust_state, SVO.on_view_chara.user_trust_state, person.trust_state));

        // Who is met again is the same person everywhere.
        PresentBoxProxy.CharaListDeserialize(Answer.Of($$"""{"chara_got":[{"chara_id":"{{person.chara_id}}"}]}"""));
        Assert.Same(CharaVO.SerchFrom_chara_id(person.chara_id), SVO.user_data.favorite.Main);
    }

    /// <summary>What somebody wears by nature, and what the player has for that person.</summary>
    [Theory]
    [InlineData("c00570", "cos0057002", true)]
    [InlineData("c00570", "c00570", true)]
    [InlineData("c00570", "cos0235002", false)]
    [InlineData("c00570", "c02350", false)]
    public void People_wear_what_is_theirs(string person, string costume, bool isAllowed)
    {
        using var session = new PlayerSession();
        LoadAll(session);
        SVO.on_view_chara = new(CharaVO.SerchFrom_chara_id(person)!);
        // Somebody's own id stands for what they wear by nature, so it is also a costume id they
        // may go back to.
        Assert.Equal(person, SVO.on_view_chara.costume_id);
        // The same person is made the substitute, so a change of costume has to arrive in two
        // places.
        SVO.user_data.SetCharaVOToSubstituteChara(SVO.on_view_chara);
        CharaProxy.SetCostume(costume);
        // Null means that success is expected. After a refusal both places must still hold the
        // person's own id.
        session.Until(CharaProxy.m_SetCostume, isAllowed ? null : "errors.parameter.invalid");
        Assert.All([SVO.on_view_chara.costume_id, SVO.user_data.substitute_chara_costume_id], worn => Assert.Equal(isAllowed ? costume : person, worn));
    }

    [Fact]
    public void A_save_of_the_first_version_still_loads()
    {
        using var session = new PlayerSession();
        // The stored roster is overwritten before anything is loaded, so LoadAll has to read this
        // short form. Its 5000 points of experience must come out as level 10.
        session.Server.Store.Run("UPDATE state SET json = $0 WHERE feature = 'Roster'",
            """{"People":[{"Group":"c01630","Id":"c01630","Forms":["c01630"],"Exp":5000,"Slots":[0,0,0,0,0,0]}]}""");
        LoadAll(session);
        Assert.Equal([("c01630", 10)], SVO.chara_list.chara.Select(static person => (person.chara_id, person.level)));
    }

    static void LoadAll(PlayerSession session)
    {
        // Each list is waited for before the next is asked. Accessories and parties come before
        // the people, whose slots point at accessories and whose is_busy depends on the parties.
        AccessoryProxy.List();
        session.Until(AccessoryProxy.m_List);
        PartyProxy.List(null, null, false);
        session.Until(PartyProxy.m_List);
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
    }
}
