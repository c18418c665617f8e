/*
 * Checks who stands in which place of a coop party, from the first join to the start of the fight
 * and after it. In the tests that use the stage, a member acts inside Do, which first makes the
 * program's one session his, and nothing he says reaches the others until Run or Until moves the
 * time on. Assertions about other members therefore come after a Run that is long enough for the
 * way up to the relay and down again. The tests on coins and on records need no room and call
 * CoopPartyVO or RoomValues directly.
 */
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>Who is in the room, as each member sees it.</summary>
public sealed class MembershipTests : Stage
{
    readonly SmallWorld world = new();
    readonly RoomStage room = new();

    public override void Dispose()
    {
        room.Dispose();
        world.Dispose();
        // Every Do on the stage leaves NewLine pointing at a member of this test, so it is put
        // back here; otherwise the next controller to connect would get a line into a stage that
        // is gone.
        PhotonNetworkCtrl.NewLine = static () => new UdpRoomLine();
        base.Dispose();
    }

    [Fact]
    public void All_see_the_same_people_in_the_same_places_whoever_comes_and_goes()
    {
        // One way takes a tenth of a second, so word from one member to another needs about 0.2
        // seconds, well within the full second that AssertSame waits.
        room.Delay = 0.1;
        var members = room.Gather(3);
        var person = SmallWorld.Person("c00010", 3, "hp attack lamps_defence leader", "lamp shell");
        // His own party is changed first, because the hash is made from it; the properties are set
        // before the call that tells everybody to look at them.
        members[1].Do(ctrl =>
        {
            members[1].Party.player.chara = person;
            ctrl.SetPlayerCustomProperties(members[1].Party.MakePlayerCharaHash());
            ctrl.UpdatePlayerCharaPropertyEverywhere();
        });
        // Each entry is place, account and strength, with 0 for whoever has no chara yet.
        AssertSame($"1 1 0|2 2 {person.current_total}|3 3 0");

        // The first leaves and a fourth comes. Those who stay move up, so account 2 goes from
        // place 2 to 1 and 3 from place 3 to 2, and the newcomer gets place 3 and not the one that
        // was freed. The strength of account 2 must be known to the newcomer too, who was not
        // there when it was told.
        members[0].Do(static ctrl => ctrl.LeaveRoom(null, null));
        var late = room.Add();
        room.Enter(late);
        members = [members[1], members[2], late];
        AssertSame($"1 2 {person.current_total}|2 3 0|3 4 0");
        Assert.All(members, static member => Assert.Equal(2, member.Party.MasterClient!.user_id));

        void AssertSame(string expected)
        {
            room.Run(1.0);
            Assert.All(members,
                member => Assert.Equal(expected,
                    string.Join('|',
                        member.Party.PlayerList.Select(static other =>
                            $"{other.index} {other.user_id} {(other.chara!.chara_id == "" ? 0 : other.chara.current_total)}"))));
        }
    }

    /// <param name="isAnnounced">What he says of himself is still under way when the room is closed.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_when_the_others_set_out_is_sent_away_and_leaves_no_trace(bool isAnnounced)
    {
        room.Delay = 0.1;
        var members = room.Gather(2);
        var late = room.Add();
        var fate = new List<string>();
        late.Do(ctrl => ctrl.SetOnPlayerKickCallback(() => fate.Add("kicked")));
        late.Do(ctrl => ctrl.JoinRoom("room", null, null));
        // He is in the room and knows everybody, but has not called TakePlace, so the others have
        // no place for him yet.
        room.Until(() => late.Ctrl.SuccessConnectRoom && late.Ask(static ctrl => ctrl.IsEverybodyKnown));
        if (isAnnounced)
            Announce();
        // When he has announced himself, that was about a tenth of a second ago, and his word
        // still has the way down to the master before it. When he has not, he does so in the same
        // moment as the room is closed, before he can have heard of it.
        members[0].Do(static ctrl => ctrl.CloseRoom(false));
        if (!isAnnounced)
            Announce();
        room.Run(1.0);

        Assert.Equal(["kicked"], fate);
        Assert.False(late.Ctrl.IsConnected());
        // Both lists are compared, since the party and the client each keep their own and he could
        // linger in either.
        Assert.All(members, static member => Assert.Equal((2, 2), (member.Party.PlayerNum, member.Client.Members.Count)));

        void Announce()
        {
            late.Do(static ctrl => ctrl.TakePlace());
            room.Run(0.1);
        }
    }

    /// <summary>Else the master would lead somebody whom the others don't see.</summary>
    [Fact]
    public void Whoever_leaves_just_before_the_room_is_closed_is_gone_for_everybody()
    {
        room.Delay = 0.1;
        var members = room.Gather(3);
        foreach (var member in members)
            member.Do(static ctrl => ctrl.SetMyReadyToSortieEverywhere(false));
        room.Run(1.0);
        members[2].Do(static ctrl => ctrl.LeaveRoom(null, null));
        // About the time of one way, so the room is closed when the news of his leaving has hardly
        // had time to arrive.
        room.Run(0.1);
        members[0].Do(static ctrl => ctrl.CloseRoom(false));
        room.Run(1.0);
        Assert.All(members[..2], static member => Assert.Equal([1L, 2L], member.Party.PlayerList.Select(static other => other.user_id)));
    }

    /// <summary>Else nobody would tell the game server, which goes on taking the room for that of its maker.</summary>
    [Fact]
    public void Whoever_comes_into_a_room_while_its_maker_leaves_has_still_to_take_it_over()
    {
        var maker = room.Gather(1)[0];
        var late = room.Add();
        late.Do(static ctrl => ctrl.JoinRoom("room", null, null));
        // This stops as soon as he is in the room and before he has a place, so the maker leaves a
        // party that the newcomer has not yet entered.
        room.Until(() => late.Ctrl.SuccessConnectRoom);
        maker.Do(static ctrl => ctrl.LeaveRoom(null, null));
        room.Run(1.0);
        late.Do(static ctrl => ctrl.TakePlace());
        // He leads now, but owner_user_id still names the maker. That difference is what shows
        // that the room has yet to be taken over.
        Assert.Equal((true, maker.Account), (late.Party.IsMasterClient, (int)late.Party.owner_user_id));
    }

    [Fact]
    public void They_set_out_together_with_the_boxes_of_the_master_and_a_helper_in_the_free_place()
    {
        var members = room.Gather(2);
        var heard = new List<string>();
        foreach (var member in members)
            member.Do(ctrl =>
            {
                ctrl.SetStartBattleSequenceCallback(() =>
                    heard.Add($"{member.Account} sets out for {SVO.battle_quest!.quest_id} with {SVO.m_QuestStartResponseVO.drop?.Count} boxes"));
                ctrl.SetRequestReadyApiCallback(number => heard.Add($"{member.Account} asks for {number}"));
                // The argument travels as use_exp_boost and says nothing about being ready: only
                // the second passes true, yet both count as ready below.
                ctrl.SetMyReadyToSortieEverywhere(member.Account == 2);
            });
        room.Run(0.5);
        Assert.All(members, static member => Assert.True(member.Party.IsAllPlayerPhaseMatchingReady));
        Assert.True(members[0].Party.sub_players[0].use_exp_boost);

        SVO.battle_quest = new() { quest_id = "theirs" };
        SVO.m_QuestStartResponseVO = new(77, [new(BoxRarity.GOLD, "token", "chest", "", "")]);
        // Only the first is the master.
        foreach (var member in members)
            member.Do(ctrl =>
            {
                ctrl.CloseRoom(false);
                ctrl.RequestReadyApiEverywhere(77);
                ctrl.UpdateQuestStartResponseVOEverywhere();
                ctrl.StartBattleSequenceEverywhere();
            });
        // Account 2 is in the party already and gets no second place, so the free third one goes
        // to 9. The list that is handed in is emptied, of both.
        List<HelperVO> helpers = [new() { user_id = 2 }, new() { user_id = 9 }];
        members[0].Do(_ => members[0].Party.SetNPCSubPlayers("U", helpers));
        // All members share this one static in the test. It is emptied after the master has sent
        // his, so the one box that the second reports can only have come over the line.
        SVO.m_QuestStartResponseVO = new();
        room.Run(0.5);

        // The second made the same calls and the first heard none of them, nor does the master
        // hear his own. The order counts too: the request comes before the start.
        Assert.Equal(["2 asks for 77", "2 sets out for theirs with 1 boxes"], heard);
        Assert.Empty(helpers);
        Assert.All(members,
            static member => Assert.Equal([(1, 1, false), (2, 2, false), (3, 9, true)],
                member.Party.PlayerList.Select(static other => (other.index, (int)other.user_id, other.npc))));

        // Another response, with number 78 and no strings, must leave the one that is there
        // untouched.
        members[0].Do(static ctrl => ctrl.Tell("UpdateQuestStartResponseVO", 78L, Array.Empty<string>()));
        room.Run(0.5);
        Assert.Equal(77, SVO.m_QuestStartResponseVO.coop_quest_no);

        // Once they have set out, whoever is lost keeps his place and is led as an npc; before
        // that, his place would be gone.
        members[1].Vanish();
        room.Run(0.5);
        Assert.Equal([false, true, true], members[0].Party.PlayerList.Select(static other => other.npc));
    }

    /// <summary>Coins of the places; strength of each; coins of each.</summary>
    [Theory]
    [InlineData("100,80,60", "3 2 1", "100 80 60")]
    [InlineData("100,80,60", "3 3 1", "90 90 60")]
    [InlineData("100,80,60", "1 3 1", "70 100 70")]
    [InlineData("100,80,60", "2 2 2", "80 80 80")]
    [InlineData("100,81", "2 2 2", "60 60 60")]
    [InlineData("100,80", "3 2 1", "100 80 5")]
    public void The_strongest_begin_a_race_with_most_coins(string coins, string levels, string expected)
    {
        using var tables = new MasterTables();
        // The amounts stand in quotes because they contain commas, which separate the columns. The
        // table must be set before it is loaded.
        tables.Set("game_const_mast", $"id,param\nPARTY_DEFAULT_COIN_BY_RANK,\"{coins}\"");
        game_const_mast_Proxy.mfLoadAsync();
        var party = new CoopPartyVO();
        foreach (var (level, place) in levels.Split(' ').Select(static (level, place) => (int.Parse(level), place)))
        {
            // The party has its own player from the start, so only the others are added. The 5 is
            // there to show whose coins are left alone.
            var member = place == 0 ? party.player : new();
            (member.index, member.default_coin, member.chara) = (place + 1, 5, SmallWorld.Person("c00010", level));
            if (place > 0)
                party.sub_players.Add(member);
        }
        // Equals share the mean of the amounts for their ranks: with 100, 80 and 60, strengths 1 3
        // 1 give 100 to the second and (80 + 60) / 2 = 70 to the others. A missing amount adds
        // nothing to a mean, so 100 and 81 among three equals give 181 / 3, cut to 60. Whoever
        // stands alone on a rank without an amount keeps his 5.
        party.SetPartyDefaultCoin();
        Assert.Equal(expected, string.Join(' ', party.PlayerList.Select(static member => member.default_coin)));
    }

    [Theory]
    [InlineData(3, 1, "abc", "0000000300000001000000067300036162 63")]
    [InlineData(0, 0, null, "0000000000000000000000012A")]
    public void A_place_for_an_accessory_travels_as_it_is_written(int level, int limit, string? id, string bytes)
    {
        var slot = new CharaSlotVO { level = level, limit_over = limit, accessory_id = id };
        var record = CoopPartyVO.SerializeCharaSlotVO(slot);
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(record));
        Assert.Equivalent(slot, CoopPartyVO.DeserializeCharaSlotVO(record));
        // A record cut short anywhere, even to nothing, gives null and never half a slot.
        Assert.All(Enumerable.Range(0, record.Length), length => Assert.Null(CoopPartyVO.DeserializeCharaSlotVO(record[..length])));
    }

    /// <summary>Another's game may be newer than this one, or say anything.</summary>
    [Fact]
    public void What_no_table_knows_is_left_behind()
    {
        var party = new CoopPartyVO();
        party.UpdateHashToCoopPartyVO(new Dictionary<string, object?>
        {
            ["chara_id"] = "c00010", ["costume_id"] = "?", ["slot"] = (CharaSlotVO?[])[new() { accessory_id = "lamp" }, null, new() { accessory_id = "?" }],
        });
        // The party held nobody but its own player, so the update has made this place itself.
        var person = party.sub_players[0].chara!;
        Assert.Equal(("", "lamp|"), (person.costume_id, string.Join('|', person.slot_normal.Select(static slot => slot.accessory_id))));
    }

    /// <summary>Records within records, and lists within lists, would end the program of whoever reads them.</summary>
    [Fact]
    public void Where_one_kind_belongs_nothing_else_is_read()
    {
        var reads = 0;
        // The reader only counts how often it is called. It must stay at 0, because refusing a
        // value after reading it would already be too late.
        RoomValues.Register<object>('?', static _ => [], _ => ++reads);
        Assert.Null(CoopPartyVO.DeserializeCharaSlotVO([0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 5, (byte)'?', 0, 0, 0, 0]));
        var isSound = true;
        RoomValues.Read(new((byte[])[(byte)'l', (byte)'s', 0, 1, (byte)'l', (byte)'?', 0, 1, (byte)'?', 0, 0, 0, 0]), static _ => null, ref isSound);
        Assert.Equal((0, false), (reads, isSound));
    }

    [Fact]
    public void Whoever_comes_twice_has_one_place_and_nobody_unknown_has_any()
    {
        var members = room.Gather(2);
        members[1].Do(static ctrl => ctrl.SetJoinPlayerPropertyEverywhere());
        room.Run(1.0);
        Assert.Equal(2, members[0].Party.PlayerNum);

        // A chara that no table knows costs the sender both his place with the master and his
        // connection.
        members[1].Do(static ctrl => ctrl.SetPlayerCustomProperties(new Dictionary<string, object?> { ["chara_id"] = "nobody" }));
        members[1].Do(static ctrl => ctrl.UpdatePlayerCharaPropertyEverywhere());
        room.Run(1.0);
        Assert.Equal((1, false), (members[0].Party.PlayerNum, members[1].Ctrl.IsConnected()));
    }
}
