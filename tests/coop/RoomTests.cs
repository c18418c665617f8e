/*
 * Tests what members of a room hear, keep and may do when packets are late or lost, somebody
 * vanishes or somebody sends nonsense. RoomTests runs on RoomStage, where Do lets one member act
 * and Run or Until carries his words to the relay and on to the others; what arrives is gathered
 * in Heard. The tests that ask for a lock or stop time also need a SmallBattle, which all members
 * of the process share. RoomNetworkTests does without the stage and meets a server over
 * UdpRoomLine.
 */
using Tomoshibi.Backend;
using Tomoshibi.BattleDefine;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

public sealed class RoomTests : Stage
{
    /// <summary>
    /// A new stage for each test, as xUnit makes a new instance of the class for each. Its dice
    /// always begin with the same seed, so losses and delays fall alike in every run.
    /// </summary>
    readonly RoomStage room = new();

    public override void Dispose()
    {
        room.Dispose();
        // The stage has put its own line here, and RoomNetworkTests needs the real one.
        PhotonNetworkCtrl.NewLine = static () => new UdpRoomLine();
        base.Dispose();
    }

    /// <summary>Delay, what may come on top, loss.</summary>
    [Theory]
    [InlineData(0.001, 0.0, 0.0)]
    [InlineData(0.05, 0.1, 0.0)]
    [InlineData(0.1, 0.05, 0.2)]
    public void Everybody_hears_the_same_in_one_order(double delay, double jitter, double loss)
    {
        (room.Delay, room.Jitter, room.Loss) = (delay, jitter, loss);
        // Delay and loss are set before this, so the joining has to survive them too.
        var members = room.Gather(3);
        for (var i = 0; i < 100; i++)
        {
            foreach (var member in members)
                member.Do(ctrl => ctrl.Say(CallTo.AllInOrder, i.ToString()));
            // Less than one frame, so exactly one step is made. With a delay of 0.1 the next words
            // are spoken before the last have arrived, and the words of all three mix on the way.
            room.Run(0.03);
        }
        room.Run(5.0);

        // Three members with a hundred calls each; AllInOrder also reaches the one who speaks.
        // Each entry begins with the speaker's number, so equal lists mean equal order between
        // speakers as well.
        Assert.Equal(300, members[0].Ctrl.Heard.Count);
        Assert.All(members, member => Assert.Equal(members[0].Ctrl.Heard, member.Ctrl.Heard));
    }

    [Fact]
    public void Whoever_comes_late_knows_what_was_kept_of_those_who_are_still_there()
    {
        var members = room.Gather(2);
        members[0].Do(static ctrl => ctrl.SetPlayerCustomProperties(new Dictionary<string, object?> { ["place"] = 7, ["souls"] = new[] { "a", "b" } }));
        foreach (var member in members)
            member.Do(static ctrl => ctrl.Say(CallTo.OthersKept, "kept"));
        members[0].Do(static ctrl => ctrl.Say(CallTo.Others, "gone"));
        room.Run(1.0);
        // What he had kept goes with him, which is why the newcomer hears "1kept" and no "2kept".
        // What was said to Others without being kept is not repeated to him either.
        members[1].Do(static ctrl => ctrl.LeaveRoom(null, null));
        room.Run(1.0);

        var late = room.Add();
        late.Do(static ctrl => ctrl.JoinRoom("room", null, null));
        room.Until(() => late.Ctrl.SuccessConnectRoom);

        Assert.Equal(["1kept"], late.Ctrl.Heard);
        // Numbers are not given out again: 2 has left, and the newcomer is 3.
        Assert.Equal((1, 3), (late.Client.Master!.Number, late.Client.Self.Number));
        Assert.Equal((7, "a b"),
            (PhotonHashtableUtil.GetInt(late.Client.Master.Properties, "place"),
                string.Join(" ", PhotonHashtableUtil.GetListString(late.Client.Master.Properties, "souls"))));

        members[0].Do(static ctrl => ctrl.CloseRoom(false));
        room.Run(1.0);
        var tooLate = room.Add();
        tooLate.Do(static ctrl => ctrl.JoinRoom("room", null, null));
        room.Until(() => tooLate.Ctrl.FailedConnectRoom);
    }

    [Fact]
    public void Why_no_room_could_be_made_is_read_before_the_player_goes_on()
    {
        AddServices();
        Copy("ui/common_dialog");
        var dialog = SA.m_CommonDialogCtrl;
        // The room must exist already, so that making another of the same name fails.
        room.Gather(1);
        var late = room.Add();
        var hasGoneOn = false;
        late.Do(ctrl => ctrl.CreateRoom("room", null, () => hasGoneOn = true));
        // The dialog is open and the callback has not run; only a click on Close lets it.
        room.Until(() => late.Ctrl.FailedConnectRoom && dialog.IsOpen());
        Assert.False(hasGoneOn);
        dialog.Node.GetAll<ButtonCtrl>().Single(static button => button.Name == "Close").OnPointerClick(new());
        room.Until(() => hasGoneOn);
    }

    [Fact]
    public void Of_two_who_ask_at_once_one_gets_the_lock_and_the_next_master_decides_what_is_left_open()
    {
        using var battle = new SmallBattle();
        var members = room.Gather(3);
        var answers = new List<string>();
        // Both ask within the same step, before either could hear of the other. The second's
        // request was sent first, arrives first and wins.
        foreach (var member in members.Skip(1))
            member.Do(ctrl => ctrl.BeginLock(PhotonNetworkCtrl.LockType.SuperSkill, member.Client.Self.Number,
                () => answers.Add($"{member.Account} has it"), () => answers.Add($"{member.Account} has not")));
        room.Run(0.5);
        Assert.Equal(["2 has it", "3 has not"], answers);
        // Those who lost or never asked must also know who holds the lock.
        Assert.All(members,
            static member => Assert.Equal(PhotonNetworkCtrl.LockState.Locked, member.Ctrl.GetLockState(PhotonNetworkCtrl.LockType.SuperSkill, 2)));

        foreach (var member in members)
            member.Do(static ctrl => ctrl.UnlockAll());
        members[2].Do(ctrl => ctrl.BeginLock(PhotonNetworkCtrl.LockType.SuperSkill, 3, () => answers.Add("3 has it"), null));
        // No step lies between the request and this, so the request is still on its way when the
        // master goes. It must not be lost with him: the next master answers it.
        members[0].Vanish();
        room.Run(0.5);
        Assert.Equal("3 has it", answers[^1]);
        // The one who vanished is cut off and leads his own party from now on, so that his game
        // can go on alone.
        Assert.Equal((2, false, true), (members[1].Client.Master!.Number, members[0].Ctrl.IsConnected(), members[0].Party.IsMasterClient));
    }

    /// <summary>
    /// Place 0 takes the master away, who decides about locks himself; place 1 takes somebody who
    /// only asked for one.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Who_leaves_before_his_great_art_begins_keeps_nobody_else_from_theirs(int place)
    {
        using var battle = new SmallBattle();
        var members = room.Gather(3);
        foreach (var member in members)
            member.Do(static ctrl => ctrl.UpdatePlayerPhaseEverywhere(CoopPlayerVO.PHASE_BATTLE_LOOP));
        room.Run(0.5);
        members[place].Do(ctrl => ctrl.BeginLock(PhotonNetworkCtrl.LockType.SuperSkill, place + 1, null, null));
        // His request has reached the relay, and no answer him.
        room.Run(0.05);
        members[place].Vanish();
        room.Run(0.5);
        var isGranted = false;
        // The third can only get the lock if the one who vanished no longer holds it in anybody's
        // eyes.
        members[2].Do(ctrl => ctrl.BeginLock(PhotonNetworkCtrl.LockType.SuperSkill, 3, () => isGranted = true, null));
        room.Run(0.5);
        Assert.True(isGranted);
    }

    [Fact]
    public void A_lock_that_is_never_given_back_costs_the_room_and_not_the_fight()
    {
        var members = room.Gather(2);
        var isLost = false;
        // The battle ends with this block while the lock is still held, so nobody is left to give
        // it back.
        using (new SmallBattle())
        {
            members[1].Do(ctrl => ctrl.BeginLock(PhotonNetworkCtrl.LockType.SuperSkill, 2, null, null));
            members[1].Do(ctrl => ctrl.SetOnDisconnectCallback(() => isLost = true));
            room.Run(1.0);
        }
        // With the second before it, 29 seconds have passed since the request and all are still
        // connected. Three more make 32, and by then the room is given up: the limit lies between.
        room.Run(28.0);
        Assert.All(members, static member => Assert.True(member.Ctrl.IsConnected()));
        room.Run(3.0);
        Assert.All(members,
            static member => Assert.Equal((false, false, true), (member.Ctrl.IsConnected(), member.Ctrl.IsAnyLock(), member.Party.IsMasterClient)));
        // The loss was not reported as a disconnection; each is without locks and leads his own
        // party, so the fight can go on.
        Assert.False(isLost);
    }

    [Fact]
    public void Nobody_stops_the_world_who_was_not_given_the_right()
    {
        using var battle = new SmallBattle();
        var player = battle.AddPlayer();
        SmallBattle.Set(battle.Ctrl, "m_Camera", new Node("rig") { Active = false }.Add<BattleCamera>());
        var members = room.Gather(2);
        Stop();
        // The right is to one's own art, not to another's.
        members[1].Do(static ctrl => ctrl.BeginLock(PhotonNetworkCtrl.LockType.SuperSkill, 2, null, null));
        room.Run(1.0);
        Stop();

        void Stop()
        {
            // Tell sends the call by its name and asks for no right first, so it is up to those
            // who receive it to refuse.
            members[1].Do(ctrl => ctrl.Tell("GetSuperSkill", (short)player.UnitId, CHARA_MODE.WAIT));
            room.Run(1.0);
            // There is one battle for the whole process, so its time would stand still if any
            // member obeyed.
            Assert.Equal(1f, battle.Ctrl.GameTimeScaleCtrl.GameTimeScale);
        }
    }

    /// <summary>He has seen the end of it already and says nothing more, and the others can't tell him.</summary>
    [Fact]
    public void Time_goes_on_for_whoever_loses_the_room_during_a_great_art()
    {
        using var battle = new SmallBattle();
        var rig = new Node("rig");
        new Node("field", rig).Add<Camera>();
        SmallBattle.Set(battle.Ctrl, "m_Camera", rig.Add<BattleCamera>());
        rig.Active = false;
        var members = room.Gather(3);
        // Stops time as a great art does while it is running.
        battle.Ctrl.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL_COOP, 0f, -1f);
        members[1].Do(static ctrl => ctrl.SendSuperSkillEnd(0));
        room.Run(0.5);
        // One member's end is not enough; time waits for the others.
        Assert.Equal(0f, battle.Ctrl.GameTimeScaleCtrl.GameTimeScale);

        // Vanish tells him of the end at once, so time must go on without another step.
        members[1].Vanish();
        Assert.Equal(1f, battle.Ctrl.GameTimeScaleCtrl.GameTimeScale);
    }

    [Fact]
    public void Only_the_master_gives_orders_and_nonsense_ends_the_connection()
    {
        var members = room.Gather(3);
        members[1].Do(static ctrl => ctrl.Order("run"));
        members[0].Do(static ctrl => ctrl.Order("stay"));
        room.Run(0.5);
        Assert.Equal(["!stay"], members[2].Ctrl.Heard);

        // The first four bytes give the length of what follows, here the word and three bytes. The
        // relay passes this on since its frame is sound, and the members drop what they can't
        // read.
        byte[] call = [0, 0, 0, 4, (byte)RoomWord.Call, 0, 1, 2];
        Assert.True(members[1].SendsRaw(call), "what only members could understand is theirs to judge");
        room.Run(0.5);
        Assert.Equal(["!stay"], members[2].Ctrl.Heard);
        // Among them are a message too short for its length, one that promises 9 bytes and brings
        // 1, and a Create that announces a name of 32767 bytes and ends there.
        foreach (var nonsense in (byte[][])[[1], [0, 0, 0, 9, 1], [255, 255, 255, 255], [0, 0, 0, 1, 200], [0, 0, 0, 3, (byte)RoomWord.Create, 127, 255]])
            Assert.False(members[1].SendsRaw(nonsense));

        byte[] harmless = [0, 0, 0, 1, (byte)RoomWord.Mark];
        Assert.True(members[2].SendsRaw(harmless));
        // The same message that was welcome once is refused a million times over, and so is
        // endless news in the next line: it is the amount that counts, even when each piece is
        // sound.
        Assert.False(members[2].SendsRaw([.. Enumerable.Repeat(harmless, 1_000_000).SelectMany(static message => message)]));
        Assert.False(members[0].MaySendNews(100_000));
    }

    [Fact]
    public void What_one_says_costs_nobody_else_his_place()
    {
        var members = room.Gather(2);
        members[1].Do(static ctrl => ctrl.Say(CallTo.OthersKept, new string('x', 30_000)));
        members[1].Do(static ctrl => ctrl.Say(CallTo.OthersKept, new string('x', 30_000)));
        room.Run(1.0);
        // The second has 60,000 letters kept by now. The first adds 10,000 of his own and must not
        // pay for the other's.
        for (var i = 0; i < 5; i++)
            members[0].Do(static ctrl => ctrl.Say(CallTo.OthersKept, new string('x', 2000)));
        room.Run(1.0);
        Assert.All(members, static member => Assert.True(member.Ctrl.IsConnected()));

        // A key of broken letters grows when it is written again, and nobody could join any more.
        byte[] key = [.. Enumerable.Repeat((byte)0xFF, short.MaxValue)], nothing = [0, 0, 0, 1, (byte)'*'];
        // The length fits exactly, 1 + 2 + 32767 + 5 = 32775, or 128 * 256 + 7, so it is not the
        // frame that is refused.
        Assert.False(members[1].SendsRaw([0, 0, 128, 7, (byte)RoomWord.Properties, 127, 255, .. key, .. nothing]));

        // What was still under way when he left comes too late.
        members[1].Vanish();
        Assert.False(members[1].SendsRaw([0, 0, 0, 7, (byte)RoomWord.Join, 0, 4, .. "room"u8]));
        Assert.Equal([1], room.Relay.AccountsIn("room"));
    }

    [Fact]
    public void Whoever_never_says_who_he_is_loses_his_place()
    {
        var (silent, member) = (new RoomGuest(static (_, _) => { }), room.Add());
        Assert.True(room.Relay.IsPatientWith(silent) && member.IsWelcome);
        // The relay takes its time from the stage, so these seconds pass without waiting. The
        // member is in no room either, but he has said who he is.
        room.Run(15.0);
        Assert.Equal((false, true), (room.Relay.IsPatientWith(silent), member.IsWelcome));
    }

    /// <summary>The others would wait for ever for the one whom nobody leads any more.</summary>
    [Fact]
    public void Whoever_comes_back_before_he_is_missed_is_there_once()
    {
        var members = room.Gather(2);
        // A second member with the same account comes in while the first is still connected. The
        // relay keeps one of the two, and the master's party must not count both.
        room.Enter(room.Add(members[1].Account));
        room.Run(1.0);
        Assert.Equal([1, 2], room.Relay.AccountsIn("room"));
        Assert.Equal(2, members[0].Party.PlayerNum);
    }

    [Fact]
    public void A_hit_arrives_as_it_was_and_half_a_hit_not_at_all()
    {
        using var battle = new SmallBattle();
        var hit = new CoopDamageEventVO(battle.AddPlayer(), SmallBattle.Blow(), -1,
            battle.AddEnemy(), new() { m_Damage = 1f, m_IsCritical = true, m_IsDead = true });
        var record = CoopDamageEventVO.Serialize(hit);
        Assert.Equal("003F800000" + "00000000" + "00000000" + "00000021", Convert.ToHexString(record[10..]));
        Assert.Equivalent(hit, CoopDamageEventVO.Deserialize(record), strict: true);
        Assert.All(Enumerable.Range(0, record.Length), length => Assert.Null(CoopDamageEventVO.Deserialize(record[..length])));

        // Without buffs the record has 27 bytes; with 25 of them it must come to 255 and no more.
        hit.m_Result.m_Buffs = [.. Enumerable.Repeat(new BattleDamageUtili.DamageResult.Buff(1, 2f, 3f), 25)];
        Assert.Equal(255, CoopDamageEventVO.Serialize(hit).Length);
        // NaN can be written, but the reader takes the whole hit for broken.
        hit.m_Result.m_Damage = float.NaN;
        Assert.Null(CoopDamageEventVO.Deserialize(CoopDamageEventVO.Serialize(hit)));
    }
}

/// <summary>Over a real network, with accounts of a real server.</summary>
public sealed class RoomNetworkTests : Stage
{
    [Fact]
    public void Two_players_of_one_server_meet()
    {
        using var session = new PlayerSession();
        var first = new Node("first").Add<PhotonNetworkCtrl>();
        first.Run(() => first.CreateRoom("room", null, null), null);
        // The room must be there before the second tries to join it.
        Until(() => first.SuccessConnectRoom);

        // This replaces the program's one session, so the second controller connects under the
        // other account while the first stays in its room.
        session.LogIn("second");
        var second = new Node("second").Add<PhotonNetworkCtrl>();
        var count = 0;
        second.Run(() => second.JoinRoom("room", joined => count = joined, null), null);
        Until(() => count > 0);
        // The second learns the number from the answer to his join, and the first only from news
        // that may arrive later, so each is waited for.
        Until(() => first.GetRoomPlayerCount() == 2);
        Assert.Equal(2, count);

        second.Disconnect(null);
        Until(() => first.GetRoomPlayerCount() == 1);
    }

    /// <summary>The relay believes nobody without his session.</summary>
    [Fact]
    public void Nobody_comes_in_under_another_name()
    {
        using var session = new PlayerSession();
        SA.m_APILoadingCtrl = null!;
        // The account is a real one and only the session is wrong, so nothing else can be the
        // reason for the refusal.
        SVO.session = "guessed";
        var client = new RoomClient(static () => new UdpRoomLine());
        var ends = new List<RoomEvent>();
        client.Happened += (what, _) => ends.Add(what);
        client.Connect(SVO.user_id, SVO.session);
        Until(() => ends.Count > 0);
        // The first and only event is the failure; nothing before it may claim a connection.
        Assert.Equal([RoomEvent.ConnectFailed], ends);
    }
}
