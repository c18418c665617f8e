/*
 * Plays the accessory scene through the real interface against an own server, and checks
 * afterwards what the server has stored. Begin prepares the player and his things and enters the
 * scene; a test then taps its way through and waits for texts or steps between the taps. The
 * directory named by device outlives a single run of the game, so a second run goes on as the same
 * player. Trouble spoils chosen answers of the server to test refusals and lost connections.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The workshop as a player meets it, with a skill just below its highest level.</summary>
public sealed class AccessoryWalk : IDisposable
{
    const string Lamp = "灯りの傘";
    /// <summary>
    /// The things a test adds are numbered from here on, so counting ids from LampId upwards leaves
    /// out what the player had already.
    /// </summary>
    const long LampId = 900_001;

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    /// <summary>
    /// Box and Purse read the store anew at each use, inside Exclusively, so they show what the
    /// server holds now and not what the game displays.
    /// </summary>
    AccessoryBox Box => server.Game.Exclusively(() => new Player(server.Game.Store, OwnServer.First).Get<AccessoryBox>());
    Purse Purse => server.Game.Exclusively(() => new Player(server.Game.Store, OwnServer.First).Get<Purse>());
    OwnedAccessory? OwnedLamp => Box.Accessories.Find(static owned => owned.Id == LampId);

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>
    /// The first run is closed before box and purse are changed, so the game started by Enter
    /// fetches the new things. The lamp is one point short of level 40, with one limit already
    /// raised, and a single powder is enough to lift it.
    /// </summary>
    Play Begin()
    {
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<AccessoryBox>(OwnServer.First, static box => box.Accessories.AddRange(
        [
            new() { Id = LampId, Kind = "r00008", Exp = Accessories.Levels.StartOf(40) - 1, LimitOver = 1 },
            new() { Id = 900_002, Kind = "r00901" },
            new() { Id = 900_003, Kind = "r00913" },
        ]));
        server.Change<Purse>(OwnServer.First, static purse => (purse.Copper, purse.Tickets) = (10_000, 25));
        return Enter();
    }

    /// <summary>
    /// Also used alone to come back on the same device after a run was killed.
    /// </summary>
    Play Enter() => server.Play(device, "SQ_Accessory").UntilScene("SQ_Accessory").UntilShows("技を見る");

    [Fact]
    public void A_skill_grows_to_its_limit_and_over_it()
    {
        using var play = Begin();
        play.Picture("accessory-top");
        // The first back key comes two steps after the tap and must not keep the window for coins
        // from opening; the second closes it.
        play.Tap("AddGold").Step(2).Back().UntilShows("金貨を買う").Back().UntilGone("金貨を買う").Step(20);
        play.Tap("技を鍛える").UntilShows(Lamp).Tap(Lamp).UntilShows("鍛えの粉").Tap("鍛えの粉").Step(30).Picture("accessory-powder");
        play.Tap("Decide").Step(60).Picture("accessory-show");
        play.UntilShows("技を鍛えました").Picture("accessory-result");
        play.Tap("OK").UntilShows("いちばん上のレベル").Picture("accessory-limit");
        play.Tap("Paper/Close").UntilShows("鍛えるものをえらんでください").Step(60).Picture("accessory-bases");
        play.Back().UntilShows("技を見る").Tap("技を打ちなおす").UntilShows(Lamp).Tap(Lamp).UntilShows("紫の火種").Tap("紫の火種").Step(30).Picture("accessory-over");
        play.Tap("Decide").Step(60).Picture("accessory-over-show");
        play.Tap("Skip").UntilShows("技を打ちなおしました").Picture("accessory-over-result");
        play.Tap("OK").UntilShows(Lamp).Picture("accessory-over-bases");
        // The powder cost 1,950 and the new limit 2,000, which is 39 and 40 times 50, so 10,000
        // becomes 6,050. Both materials are used up and only the lamp is left of the three.
        Assert.Equal((2, 1, 6050L), (OwnedLamp!.LimitOver, Box.Accessories.Count(static owned => owned.Id >= LampId), Purse.Copper));
    }

    [Fact]
    public void What_is_protected_stays_and_the_rest_can_be_sold()
    {
        using var play = Begin();
        play.Tap("技を見る").UntilShows(Lamp).Tap(Lamp).Until("Protect").Step(30).Picture("accessory-detail");
        play.Tap("Protect").Step(30).Picture("accessory-protected");
        play.Back().Step(30).Back().UntilShows("技を売る").Tap("技を売る").UntilShows(Lamp).Step(30).Tap("Auto/Setting").Step(60).Picture("accessory-auto");
        // The lamp is tapped like the flame but is protected, so the sale takes the flame alone.
        play.Back().Step(60).Tap(Lamp).Step(30).Tap("紫の火種").Step(30).Picture("accessory-sale");
        play.Tap("Decide").Step(30).Picture("accessory-sale-question");
        play.Tap("Yes").Step(60).Picture("accessory-sold");
        play.Tap("Ok").Step(60).Picture("accessory-sale-rest");
        // The powder's sale is answered with no, which is why two of the three things remain at
        // the end.
        play.Back().UntilShows("技を見る").Tap("技を見る").UntilShows("鍛えの粉").Tap("鍛えの粉").Step(30).Tap("Sell").Step(30).Tap("No").Step(30).Picture("accessory-kept");
        play.Back().Step(30).Back().UntilShows("技を見る").Step(60).Back().UntilScene("SQ_MyPage");
        Assert.Equal((true, 2), (OwnedLamp!.Protected, Box.Accessories.Count(static owned => owned.Id >= LampId)));
    }

    /// <summary>What could not be made better just now is still among the others after one of them was sold.</summary>
    [Fact]
    public void A_refusal_hides_nothing()
    {
        using var play = Begin();
        play.Tap("技を見る").UntilShows(Lamp).Tap(Lamp).UntilShows("鍛える");
        // Has to be set before the tap that sends the request, as it replaces only the next
        // answer.
        server.Game.Trouble.AnswerNext("/api/accessory/powerupcheck", """{"status":"errors.parameter.invalid"}""");
        play.Tap("PowerUp").Tap("Paper/Close").Step(30).Back().Step(30);
        // Selling the powder makes the list show itself anew; the lamp must be in it.
        play.Tap("鍛えの粉").Step(30).Tap("Sell").Step(30).Tap("Yes").Step(60).Tap("Ok").Step(60).Shows(Lamp);
    }

    /// <summary>What was paid for is there when the player returns, and was paid for once.</summary>
    [Fact]
    public void A_program_that_ends_before_the_answer_loses_nothing()
    {
        using (var play = Begin())
        {
            play.Tap("技を鍛える").UntilShows(Lamp).Tap(Lamp).UntilShows("鍛えの粉").Tap("鍛えの粉").Step(30);
            // The server carries the request out, but its answer never reaches the game.
            server.Game.Trouble.DropNext("/api/accessory/powerup");
            // Killed only once the coins have gone down; earlier, the request might not have been
            // carried out yet.
            play.Tap("Decide").Until(() => Purse.Copper < 10_000, "it is paid for").Kill();
        }
        using var again = Enter();
        again.Tap("技を見る").UntilShows(Lamp).Tap(Lamp).UntilShows("40/40").Picture("accessory-returned");
        // 10,000 - 1,950 = 8,050: paid once, with the powder gone and the lamp and flame left.
        Assert.Equal((2, 8050L), (Box.Accessories.Count(static owned => owned.Id >= LampId), Purse.Copper));
    }

    [Fact]
    public void Tickets_turn_into_wicks()
    {
        using var play = Begin();
        play.Tap("品を取りかえる").UntilShows("灯心").Step(60).Picture("accessory-offers");
        play.Tap("灯心").Step(60).Tap("Exchange/Frame/Body/Used/One").Step(60).Picture("accessory-ticket");
        play.Tap("Thing/Close").Step(60).Tap("Exchange/Frame/Body/Exchange").Step(60).Picture("accessory-exchanged");
        play.Tap("Paper/Close").Step(60).Back().UntilShows("技を見る");
        // One wick costs 20 of the 25 tickets.
        Assert.Equal(5L, Purse.Tickets);
    }

    /// <summary>The words close, the list is fetched anew, and another offer can be had.</summary>
    [Fact]
    public void An_offer_that_has_ended_leaves_the_others()
    {
        using var play = Begin();
        play.Tap("品を取りかえる").UntilShows("灯心").Step(60).Tap("灯心").Step(60);
        // The server takes them nevertheless.
        server.Change<Purse>(OwnServer.First, static purse => purse.Tickets += 20);
        // Only the answer is replaced: the server still does the exchange and takes 20 tickets,
        // which were added above so that a second try can be paid.
        server.Game.Trouble.AnswerNext("/api/exchange/execute", """{"status":"errors.exchange.expired","data":{}}""");
        play.Tap("Exchange/Frame/Body/Exchange").UntilShows("もう取りかえられません").Picture("accessory-expired");
        play.Tap("Paper/Close").Step(90).Tap("灯心").Step(60).Tap("Exchange/Frame/Body/Exchange").UntilShows("受けとりました");
        // 25 + 20 tickets, less 20 for the exchange reported as ended and 20 for the one that
        // followed.
        Assert.Equal(5L, Purse.Tickets);
    }
}
