namespace Tomoshibi.Tests;

/// <summary>Players who find each other on the quest page.</summary>
public sealed class LobbyWalk
{
    [Fact]
    public void Two_who_want_the_same_fight_meet_talk_and_set_out()
    {
        using var server = new OwnServer();
        using var first = Enter(server, "シズク");
        using var second = Enter(server, "ガンテツ");
        Until(() => first.Read<int>("SVO.battle_coop_party.PlayerNum") == 2);
        Step(40);
        first.Picture("lobby_two", always: true);
        Console.WriteLine(string.Join("|", first.Texts()));
        second.Tap("Talk/RadioChatPrefab(Clone)/Tab").Step(20).Picture("lobby_words", always: true);
        second.Tap("うしろ頼む！");
        Step(12);
        first.Picture("lobby_said", always: true);
        first.Tap("Leave");
        Step(40);
        second.Picture("lobby_hurry", always: true);
        Console.WriteLine(string.Join("|", second.Texts()));
        second.Tap("Leave");
        for (var i = 0; i < 40; i++)
        {
            Step(20);
            Console.WriteLine(first.Read<string>("SQ_QuestPageCtrl.Instance.NowMode") + " " + second.Read<string>("SQ_QuestPageCtrl.Instance.NowMode") + " " + first.Scene + " " + second.Scene);
            if (first.Scene == "SQ_Battle") break;
        }

        void Step(int frames)
        {
            for (; frames > 0; frames--)
                Parallel.ForEach([first, second], static game => game.Step());
        }

        void Until(Func<bool> reached)
        {
            for (var frames = 0; !reached(); frames++)
            {
                Assert.True(frames < 600, "It never comes to that.");
                Step(1);
            }
        }
    }

    static Play Enter(OwnServer server, string person) => server.Play(null, "SQ_QuestPage", "chapter=e02201").UntilQuestsListen().Step(30).Back().Step(4).UntilQuestsListen()
        .Step(20).Tap("三つ太鼓").UntilQuestsListen().Step(20).Tap(person).UntilQuestsListen().Step(10);
}
