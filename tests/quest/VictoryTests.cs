/*
 * Puts the server through a full disk, expired sessions, a damaged save and broken answers, and
 * checks that the player's progress survives. Tests act as the game through Ask, whose result is
 * empty on success and otherwise an error code, and look into the store through Exclusively.
 * Retries tells how often the game had to repeat a call.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>What was won stays won, whatever happens to the servers meanwhile.</summary>
public sealed class VictoryTests : ServerStage
{
    SetClock Time => (SetClock)Server.Options.Time;

    string Start(string quest) =>
        Ask("QuestStart", new() { ["quest_id"] = quest, ["dificality"] = 1, ["party_no"] = 1, ["use_exp_boost"] = false });

    /// <summary>
    /// Each reading builds a new result with the number of the battle now in the QuestBook, so a
    /// quest must have been started before.
    /// </summary>
    Dictionary<string, object?> Result => new()
    {
        ["quest_no"] = Server.Exclusively(() => new Player(Server.Store, SVO.user_id).Get<QuestBook>().Battle!.No),
        ["result"] = "clear", ["clear_time"] = 61_000, ["max_combo"] = 1, ["score"] = 1, ["mission_clear"] = new List<object?>(),
    };

    int Victories(string form) => Server.Exclusively(() => new Player(Server.Store, SVO.user_id).Get<QuestBook>().Cleared[form].Count);

    [Fact]
    public void On_a_full_disk_it_waits_for_room()
    {
        LogIn();
        // So much is found that no corner of the file has room for it.
        Server.Exclusively(() =>
        {
            var player = new Player(Server.Store, SVO.user_id);
            var book = player.Get<QuestBook>();
            book.Boxes = 300;
            player.Set(book);
            return true;
        });
        Assert.Equal("", Start("a00002-q00001"));
        Server.Store.Shrink();
        // SQLite doesn't go below the present size, so a limit of 1 means that the file can't
        // grow. Shrinking it first leaves no free pages to write into.
        Server.Store.Run("PRAGMA max_page_count = 1");
        var result = new BaseProxy();
        result.Ask("QuestResult", Result, static _ => { });
        for (var attempt = 0; attempt < 2; attempt++)
        {
            Stage.Until(static () => SA.m_CommonDialogCtrl.IsOpen());
            Assert.Contains("空きがありません",
                SA.m_CommonDialogCtrl.Node.GetAll<Text>().Select(static text => text.Value).Aggregate(string.Concat), StringComparison.Ordinal);
            // Room is made before the second dialog is left, because the repeat after it has to
            // succeed. Two dialogs make two retries.
            if (attempt == 1)
                Server.Store.Run("PRAGMA max_page_count = 100000");
            Until(static () => !SA.m_CommonDialogCtrl.IsOpen());
        }
        // Nothing new is asked here: the empty action only waits for the answer to the call that
        // is still being repeated.
        Assert.Equal("", Ask(result, static () => { }));
        Assert.Equal((2, 2), (Victories("a00002-q00001-1"), Retries));
    }

    /// <summary>Whoever plays stays logged in; the lid of the machine was closed for a week only after that.</summary>
    [Fact]
    public void It_outlasts_the_session()
    {
        LogIn();
        for (var visit = 0; visit < 2; visit++)
        {
            // Ten days pass in two visits without a new log-in, as each use prolongs the session.
            // Eight days at once are too long: a start is refused, but the result of the battle
            // already begun is accepted.
            Time.Time += TimeSpan.FromDays(5);
            Assert.Equal("", Start("a00002-q00001"));
        }
        Time.Time += TimeSpan.FromDays(8);
        Assert.Equal("errors.session.expired", Start("a00002-q00001"));
        Assert.Equal("", Ask("QuestResult", Result));
        Assert.Equal((2, 0), (Victories("a00002-q00001-1"), Retries));
    }

    /// <summary>
    /// The copy of this morning takes the place of what can't be read, and the device goes on with it, even if the clock was a year ahead before.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, 2)]
    [InlineData(366, 1, -366, 1)]
    public async Task A_damaged_file_has_a_copy(int first, int second, int third, int kept)
    {
        LogIn();
        foreach (var (name, days) in new[] { ("おととい", first), ("きのう", second), ("けさ", third) })
        {
            Assert.Equal("", Ask("SetName", new() { ["user_name"] = name }));
            Time.Time += TimeSpan.FromDays(days);
            Assert.Equal("", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
        }
        var options = Server.Options;
        await Server.DisposeAsync();
        var file = Path.Combine(options.DataFolder, "players.db");
        var copies = Directory.GetFiles(Path.Combine(options.DataFolder, "copies")).Order().ToList();
        // In the second row the clock goes back by 366 days. Copies from the time ahead mustn't
        // remain, or one of them would come last in the order and be taken for the newest.
        Assert.Equal(kept, copies.Count);

        // Damage is done to the head of the file, to a later page and to a single byte inside a
        // stored text. Each must be noticed on opening, and the message must name the newest copy,
        // which then replaces the file for the next round.
        foreach (var (place, length) in ((int, int)[])[(0, 2000), (2 * 4096, 2000), (File.ReadAllBytes(file).AsSpan().IndexOf("\"TookSkipReward\""u8), 1)])
        {
            var bytes = File.ReadAllBytes(file);
            bytes.AsSpan(place, length).Fill(7);
            File.WriteAllBytes(file, bytes);
            Assert.Contains(copies[^1], Assert.Throws<DamagedStoreException>(() => new Store(file)).Message, StringComparison.Ordinal);
            File.Copy(copies[^1], file, overwrite: true);
        }
        UseServer(options);
        Assert.Equal("", Ask(AuthProxy.m_CreateSession, AuthProxy.CreateSession_Call));
        Assert.Equal("けさ", Server.Exclusively(() => new Player(Server.Store, SVO.user_id).Get<Profile>().Name));
    }

    /// <summary>A list is asked for often, and is as good when it is made again. What is too old to be asked for gives its room back.</summary>
    [Fact]
    public void Only_what_changes_something_is_remembered()
    {
        LogIn();
        long Answers() => (long)Server.Exclusively(() => Server.Store.One("SELECT count(*) FROM answer")!);
        long Pages() => (long)Server.Exclusively(() => Server.Store.One("PRAGMA page_count")!);
        Assert.Equal("", Ask("QuestList", []));
        var (answers, pages) = (Answers(), Pages());
        Assert.Equal("", Ask("QuestList", []));
        Assert.Equal(answers, Answers());

        Server.Exclusively(() => Server.Store.Run("INSERT INTO answer VALUES ('old', '', 0, $0)", new string('x', 1 << 20)));
        Assert.True(Pages() > pages + 200);
        // The old answer of 1 MiB takes more than 200 pages. Free pages still count in page_count,
        // so deleting it isn't enough; within these calls the file itself has to shrink.
        for (var call = 0; call < 1000; call++)
            Server.Exclusively(() => Server.Once($"{call}", "", () => new() { ["number"] = Server.Store.Next("call") }));
        Assert.True(Pages() < pages + 200);
    }

    [Fact]
    public void An_answer_with_a_broken_letter_is_none()
    {
        Server.Trouble.BreakNext("/sdk/GlimmetUserTokenCreatePlayer");
        LogIn();
        Assert.NotEqual(0, Retries);
    }
}
