using System.Globalization;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>People of the villages who play as others do, so that nobody is alone. No device can open their accounts.</summary>
static class Residents
{
    /// <summary>Below the numbers of players.</summary>
    const long First = 9001;
    const int Neighbours = 3;
    /// <summary>Whom they lend is a help beside the borrower's party, and doesn't win in its place.</summary>
    const int LevelsBehind = 3;
    /// <summary>A traveller's people are so far ahead of himself.</summary>
    const int LevelsAhead = 8;

    /// <summary>Whom they send, the first who is free: who tells the story's first chapter, then who can be met later.</summary>
    static readonly string[] lent = ["c01001", "c00690", "c00780", "c00130", "c00440", "c00850", "c00320", "c00910", "c00210", "c02350", "c01630", "c00570"];

    static readonly (string Name, string Words, int Award, int Rank, string Favorite)[] all =
    [
        ("ランプ屋のヨネ", "油はけちらないのよ。", 3, 1, "c01001"),
        ("夜番のトメキチ", "足もとに、気をつけてな。", 2, 1, "c00690"),
        ("手紙くばりのハナ", "となり村まで、ひとっ走り！", 1, 1, "c00780"),
        ("なぎさ", "今夜も桟橋で灯りをつけています。いつでも寄ってください。", 5, 31, "c00780"),
        ("しおり", "お茶をいれて待っています。", 7, 44, "c02350"),
        ("いろは", "花道は、暗いほうが映えるのです。", 3, 28, "c00440"),
        ("石橋のくまごろう", "こわれた提灯、なおします。", 2, 52, "c01630"),
        ("みつ", "飴は三つまで。四つめは、また明日。", 1, 19, "c00850"),
        ("そろばんのタエ", "数がちがうときは、星のせいです。", 12, 37, "c00690"),
        ("寝ぼけ館長", "開館は昼すぎ。たぶん。", 17, 61, "c00910"),
        ("かさ屋のジロウ", "晴れの日は、ひまです。さそってください。", 15, 24, "c00130"),
        ("まんじゅうの会", "会員は、ひとり。募集中。", 13, 16, "c00850"),
        ("月見そば", "月は、別料金ではありません。", 6, 40, "c00210"),
        ("ふたごの姉のほう", "妹がお世話になっています。", 10, 33, "c00570"),
        ("ふたごの妹のほう", "姉は、あっちです。", 10, 33, "c02350"),
        ("遠まわりのゲン", "近道は、まだ見つけていません。", 11, 47, "c00130"),
        ("ポストの中の人", "中にはいません。よく聞かれます。", 16, 29, "c00320"),
        ("星かぞえ隊", "四千とんで……ああ、最初から。", 20, 72, "c00320"),
        ("湯のみのフク", "熱いので、気をつけて。", 14, 35, "c00210"),
        ("朝に弱いアサヒ", "名前に負けています。", 22, 12, "c00570"),
        ("道ばたの楽団", "太鼓の人が、まだ来ません。", 24, 26, "c00440"),
        ("橋の下のうらない", "今日は、いい日です。毎日、当たります。", 4, 50, "c00910"),
        ("三代めノコギリ", "切るより、つなぐほうが好きです。", 19, 45, "c01630"),
        ("おかわりのマツ", "もう一杯いけます。", 6, 21, "c00850"),
        ("風よけのサキ", "うしろ、どうぞ。", 15, 38, "c00130"),
        ("帳面わすれ", "これを読んだ人は、帳面をとどけてください。", 3, 9, "c00320"),
        ("灯台のおとなり", "まぶしいけれど、なれました。", 9, 56, "c02350"),
        ("ころばない会", "きのう、ひとりへりました。", 11, 30, "c00780"),
        ("影ふみ名人", "影のほうが、うまいです。", 5, 66, "c00690"),
        ("はじめてのトモ", "なにもわかりません。よろしくお願いします！", 1, 3, "c01001"),
    ];

    /// <summary>They lend somebody even to strangers.</summary>
    public static IEnumerable<long> NeighbourIds => Enumerable.Range(0, Neighbours).Select(static place => First + Neighbours - 1 - place);

    public static bool IsOne(long id) => id >= First && id < First + all.Length;
    public static bool IsNeighbour(long id) => id >= First && id < First + Neighbours;

    /// <summary>How long they take to follow back, from ten minutes to almost three hours.</summary>
    public static long PatienceOf(long id) => (long)TimeSpan.FromMinutes(10 + id * 37 % 160).TotalMilliseconds;

    /// <summary>Each comes by at hours of his own.</summary>
    public static long LastVisit(long id, DateTimeOffset now)
    {
        var pause = (long)TimeSpan.FromMinutes(25 + id * 71 % 1700).TotalMilliseconds;
        var time = now.ToUnixTimeMilliseconds();
        return time - time % pause;
    }

    /// <summary>Moves in who isn't there yet.</summary>
    public static void Settle(Request request)
    {
        var store = request.Server.Store;
        for (var place = all.Length - 1; place >= 0 && PlatformPlayer.Read(store, First + place) is null; place--)
        {
            var (id, (name, words, award, rank, favorite)) = (First + place, all[place]);
            store.Run("INSERT OR IGNORE INTO account (id, uuid, salt, token) VALUES ($0, $1, $2, $3)",
                id, Guid.NewGuid().ToString(), Guid.NewGuid().ToString(), "");
            new PlatformPlayer { Data = { ["player_name"] = name, ["player_profile"] = words } }.Write(store, id);

            var resident = new Request(request.Server, new Player(store, id), request.Data, request.Now);
            var profile = resident.Player.Get<Profile>();
            (profile.Name, profile.Words, profile.Award, profile.Exp) = (name, words, $"aw{award:D4}", Members.Ranks.StartOf(rank));
            (profile.Days, profile.MostDaysInARow) = (rank * 3, rank);
            resident.Player.Set(profile);
            Gather(resident, favorite, rank);
            Deeds.Add(resident.Player, Deed.Quest, rank * 4);
            Deeds.Add(resident.Player, Deed.Help, rank * 2);
        }
    }

    /// <summary>Somebody who isn't in the player's party already, so that no two of a kind stand side by side.</summary>
    public static void LendFree(Request request, Request owner, JsonObject helper)
    {
        var characters = new Characters(owner);
        // The last of them stands first in the list.
        var free = lent.OrderBy(id => Parties.IsMember(request.Player, id)).ElementAt((int)(First + Neighbours - 1 - owner.Player.Id));
        var accessories = new Accessories(owner);
        var person = CharacterSeed.GiveReady(characters, accessories, free);
        accessories.Save();
        characters.Save();
        // What he wears is known to whoever looks after it was kept.
        characters = PeopleOf(owner, request);
        person = characters.FindForm(free)!;
        (helper["favorite_chara"], helper["helper_chara"]) = (characters.Describe(person), characters.Describe(person));
        helper["element_favorite_chara"] = new JsonArray(characters.Describe(person));
    }

    /// <summary>Another's people. Those of neighbours suit the borrower; this isn't kept, since the next one may have only begun.</summary>
    public static Characters PeopleOf(Request owner, Request borrower)
    {
        var characters = new Characters(owner);
        if (IsNeighbour(owner.Player.Id) && LevelBeside(borrower) is var level)
            foreach (var person in characters.All.Where(person => characters.LevelOf(person) < level))
                characters.Raise(person, level);
        return characters;
    }

    /// <summary>How far neighbours have come themselves, for whoever meets them with whom they lend him.</summary>
    public static int RankBeside(Request borrower) => Math.Max(1, LevelBeside(borrower) - LevelsAhead);

    /// <summary>What others are told of somebody's doings. Whoever lives in the villages has done what the title asks for that he wears.</summary>
    public static Deeds DeedsOf(Request owner)
    {
        var (deeds, title) = (owner.Player.Get<Deeds>(), owner.Player.Get<Profile>().Award);
        if (IsOne(owner.Player.Id))
            foreach (var (series, step) in Series.All.SelectMany(static series => series.Steps, static (series, step) => (series, step)))
                if (step.Title == title && series.Recorded is { } deed)
                    deeds.Counts[deed.ToString()] = Math.Max(deeds.Of(deed), step.Count);
        return deeds;
    }

    /// <summary>A few levels below the borrower's best three, whomever he takes along: between the choice and the result nothing changes.</summary>
    static int LevelBeside(Request borrower)
    {
        var own = new Characters(borrower);
        return (int)own.All.Select(own.LevelOf).OrderDescending().Take(3).DefaultIfEmpty().Average() - LevelsBehind;
    }

    /// <summary>The longer on the road, the more friends.</summary>
    static void Gather(Request resident, string favorite, int rank)
    {
        var (characters, accessories) = (new Characters(resident), new Accessories(resident));
        foreach (var id in lent.SkipWhile(id => id != favorite).Concat(lent).Distinct().Take(1 + rank / 7))
        {
            var person = CharacterSeed.GiveReady(characters, accessories, id);
            characters.Raise(person, Math.Max(5, rank + LevelsAhead));
            if (characters.RowOf(id) is { } row && characters.Favorites[(int)row.element_type + 1].Length == 0)
                characters.Favorites[(int)row.element_type + 1] = person.Group;
        }
        characters.Favorites[Characters.MainFavorite] = characters.Favorites[1] = characters.FindForm(favorite)!.Group;
        accessories.Save();
        characters.Save();
    }
}
