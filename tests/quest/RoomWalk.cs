/*
 * Plays the last fight of an event through its real pages, from 75 percent to the certificate and
 * a new beginning. The server's books are changed first, so that the other lighthouses are already
 * won and held. The walk then looks at the history, picks three people, wins, receives the
 * certificate and starts the event again. Taps are parted by waits until the page listens.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The last lighthouse of an event whose winners stay where they won.</summary>
public sealed class RoomWalk : IDisposable
{
    /// <summary>
    /// Both starts of the game share this folder, so the second finds what the first left on the
    /// device.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.Advanced);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    [Fact]
    public void A_room_is_won_and_says_by_whom()
    {
        using (server.Play(device, "SQ_MyPage").UntilScene("SQ_MyPage"))
            server.Change<EventBook>(OwnServer.First, static book =>
            {
                // Three of four lighthouses get a keeper, which is why the page shows 75 percent
                // below.
                foreach (var (quest, keeper) in new[] { ("e01501-q00001", "c00130"), ("e01501-q00002", "c00570"), ("e01502-q00001", "c01630") })
                    book.Rooms[quest] = new() { Keepers = [keeper], Last = [keeper] };
            });
        // The same quests must also count as cleared, under the quest id with its difficulty 1
        // added.
        server.Change<QuestBook>(OwnServer.First, static book =>
        {
            foreach (var quest in new[] { "e01501-q00001", "e01501-q00002", "e01502-q00001" })
                book.Cleared[quest + "-1"] = new() { Count = 1 };
        });

        using var play = server.Play(device, "SQ_QuestPage", "chapter=e01501").UntilQuestsListen();
        play.Step(30).Back().UntilQuestsListen().Shows("75<size=18>%</size>");
        play.Tap("戦いの記録").UntilQuestsListen().Step(20).Shows("勝った隊").Picture("room_history");
        play.Back().UntilQuestsListen().Step(20).Tap("西").UntilQuestsListen().Step(20).Tap("影の灯台").UntilQuestsListen().Step(20);
        foreach (var (place, who) in new[] { ("Leader", "ミオ"), ("Second", "ベニオ"), ("Third", "シズク") })
            play.Tap($"Cards/{place}/Select").UntilQuestsListen().Tap(who).UntilQuestsListen();
        // The scene is there before the fight is, so the pause waits for the battle loop.
        play.Tap("Leave").UntilScene("SQ_Battle", 60f).Until(() => play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the fight", 60f)
            .Step(10).Tap("Pause").Until("GoOn").Step(10).Shows("向かう仲間").Picture("room_pause");
        play.Back().UntilGone("GoOn").WinByThemselves().UntilShows("勝った仲間は").Step(12).Tap("Paper/Close").HurryThroughResult()
            .Tap("Next").PassStoriesUntil(() => play.Scene == "SQ_QuestPage", "the way back");
        play.UntilShows("すべての灯台に灯りがともりました！", 60f).Until("Certificate/Paper/Next").Step(20).Picture("room_certificate");
        play.Back().UntilGone("Certificate/Paper").UntilQuestsListen().Shows("100<size=18>%</size>").Shows("はじめから");
        // Now its keepers may go again, and with them those of the others.
        play.Tap("影の灯台").UntilQuestsListen().Step(20).Tap("Cards/Leader/Select").UntilQuestsListen().Tap("アカリ").UntilQuestsListen()
            .Shows("アカリ").Back().UntilQuestsListen().Step(20);
        play.Tap("はじめから").UntilShows("はじめから行きますか？").Tap("Right").UntilGone("すべて払いました").UntilQuestsListen().Step(20).Picture("room_again");
        // Beginning again also takes the certificate off the gauge.
        Assert.False(play.IsShown("Gauge/Certificate"));
    }
}
