using Tomoshibi.Backend;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>
/// Several members of one room in this process, each with a party and a line of its own to one relay.
/// The test leads their time and the dice for whatever goes wrong on the way.
/// </summary>
sealed class RoomStage : IDisposable
{
    const double FrameLength = 1.0 / 30.0;

    readonly Random dice = new(1);
    readonly PriorityQueue<Action, (double Time, int Number)> onTheWay = new();
    int sent;

    public RoomStage() => Relay = new(static account => $"session {account}", new Passing(this));

    public RoomRelay Relay { get; }
    public List<Member> Members { get; } = [];
    /// <summary>Seconds since the stage began.</summary>
    public double Time { get; private set; }
    /// <summary>Seconds from a game to the relay, and what may come on top.</summary>
    public double Delay { get; set; } = 0.03;
    public double Jitter { get; set; }
    /// <summary>How much of all packets is lost, from 0 to 1.</summary>
    public double Loss { get; set; }

    /// <summary>Somebody, by default new, connected but in no room.</summary>
    public Member Add(int account = 0)
    {
        var member = new Member(this, account > 0 ? account : Members.Count + 1);
        Members.Add(member);
        member.Do(ctrl => ctrl.Run(null, null));
        Until(() => member.Ctrl.IsConnected());
        return member;
    }

    /// <summary>That many members in one room, the first as its master.</summary>
    public Member[] Gather(int count)
    {
        var gathered = Enumerable.Range(0, count).Select(_ => Add()).ToArray();
        foreach (var member in gathered)
            Enter(member);
        Run(1.0);
        return gathered;
    }

    /// <summary>Into the room that is there, or a new one, and to the next place in it.</summary>
    public void Enter(Member member)
    {
        member.Do(ctrl =>
        {
            ctrl.SetPlayerCustomProperties(member.Party.MakeMyPlayerProperties());
            Assert.True(Relay.HasPlace("room") ? ctrl.JoinRoom("room", null, null) : ctrl.CreateRoom("room", null, null));
        });
        Until(() => member.Ctrl.SuccessConnectRoom && member.Ask(static ctrl => ctrl.IsEverybodyKnown));
        member.Do(static ctrl => ctrl.TakePlace());
    }

    public void Run(double seconds)
    {
        for (var end = Time + seconds; Time < end;)
            Step();
    }

    public void Until(Func<bool> reached)
    {
        for (var end = Time + 30.0; !reached(); Step())
            Assert.True(Time < end, "It never comes to that.");
    }

    void Step()
    {
        Time += FrameLength;
        Frame.Run((float)FrameLength, draw: false);
        while (onTheWay.TryPeek(out var arrival, out var due) && due.Time <= Time)
        {
            onTheWay.Dequeue();
            arrival();
        }
        foreach (var member in Members)
            member.Do(static ctrl => ctrl.Step());
    }

    public void Dispose() => SVO.battle_coop_party = null;

    /// <summary>Everything that is reached through the program's one session is this member's while he acts.</summary>
    public sealed class Member : IRoomLine
    {
        readonly RoomStage stage;
        readonly RoomGuest guest;
        Action<ReadOnlyMemory<byte>, bool> received = null!;
        Action<string?> ended = null!;
        readonly PoorWay up, down;
        bool isOpen;

        public Member(RoomStage stage, int account)
        {
            this.stage = stage;
            (up, down) = (new(stage.dice.NextDouble), new(stage.dice.NextDouble));
            Account = account;
            Party.player = new() { self = true, user_id = account, user_name = $"member {account}" };
            guest = new((message, mayGetLost) => Carry(message.ToArray(), mayGetLost, down, bytes =>
            {
                if (isOpen)
                    Do(_ => received(bytes, mayGetLost));
            }));
            Ctrl = new Node($"member {account}").Add<Controller>();
            Ctrl.Enabled = false;
        }

        public int Account { get; }
        public Controller Ctrl { get; }
        public RoomClient Client => Ctrl.Rooms!;
        public CoopPartyVO Party { get; } = new();

        public void Do(Action<Controller> act)
        {
            PhotonNetworkCtrl.NewLine = () => this;
            (SA.m_PhotonNetworkCtrl, SVO.battle_coop_party, SVO.user_id, SVO.session) = (Ctrl, Party, Account, $"session {Account}");
            act(Ctrl);
        }

        public T Ask<T>(Func<Controller, T> question)
        {
            T answer = default!;
            Do(ctrl => answer = question(ctrl));
            return answer;
        }

        public bool IsWelcome => stage.Relay.IsPatientWith(guest);

        /// <summary>The cable is pulled out, or the program killed: nobody says goodbye.</summary>
        public void Vanish()
        {
            isOpen = false;
            stage.Relay.Leave(guest);
            Do(_ => ended("Timeout"));
        }

        /// <summary>Something that no game sends. False when the relay shows him the door.</summary>
        public bool SendsRaw(params byte[] bytes) => stage.Relay.Take(guest, bytes);
        /// <summary>News of nothing, without end.</summary>
        public bool MaySendNews(int times) => Enumerable.Range(0, times).All(_ => stage.Relay.TakeState(guest, []));

        void IRoomLine.Open(Action<ReadOnlyMemory<byte>, bool> received, Action<string?> ended)
        {
            (this.received, this.ended, isOpen) = (received, ended, true);
            guest.Flush();
        }

        void IRoomLine.Send(ReadOnlySpan<byte> message, bool mayGetLost) => Carry(message.ToArray(), mayGetLost, up, bytes =>
        {
            if (isOpen && !(mayGetLost ? stage.Relay.TakeState(guest, bytes) : stage.Relay.Take(guest, bytes)))
                Vanish();
        });

        void IRoomLine.Close() => stage.onTheWay.Enqueue(() =>
        {
            if (!isOpen)
                return;
            isOpen = false;
            stage.Relay.Leave(guest);
            Do(_ => ended(null));
        }, (stage.Time, stage.sent++));

        void Carry(byte[] bytes, bool mayGetLost, PoorWay way, Action<byte[]> arrive)
        {
            (way.Delay, way.Jitter, way.Loss) = (stage.Delay, stage.Jitter, stage.Loss);
            if (way.GetArrival(stage.Time, mayGetLost) is { } time)
                stage.onTheWay.Enqueue(() => arrive(bytes), (time, stage.sent++));
        }
    }

    public sealed class Controller : PhotonNetworkCtrl
    {
        public List<string> Heard { get; } = [];

        public void Say(CallTo to, string words) => Call(to, nameof(Hear), words);
        /// <summary>Whatever it is, the others hear it.</summary>
        public void Tell(string method, params object?[] values) => Call(CallTo.Others, method, values);
        public void Order(string words) => Call(CallTo.Others, nameof(Follow), words);

        [RoomCall]
        void Hear(string words) => Heard.Add($"{Rooms!.Caller.Number}{words}");

        [RoomCall(MasterOnly = true)]
        void Follow(string words) => Heard.Add($"!{words}");

        /// <summary>The frame's steps, for which the stage finds the right moment.</summary>
        public void Step()
        {
            Update();
            LastUpdate();
        }
    }

    sealed class Passing(RoomStage stage) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddSeconds(stage.Time);
    }
}
