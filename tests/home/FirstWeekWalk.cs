using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>A player's first week, by taps alone: each day something else calls him, and from everywhere he finds back home.</summary>
public sealed class FirstWeekWalk : IDisposable
{
    const string Home = "SQ_MyPage", Quests = "SQ_QuestPage";

    static readonly DateTimeOffset wednesday = new(2026, 5, 13, 12, 0, 0, TimeSpan.FromHours(9));

    readonly OwnServer server = new();
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <param name="Sign">What calls him at home. A badge is out when he comes back.</param>
    /// <param name="Way">One tap after the other.</param>
    /// <param name="Scene">Where that leads; pages may also open over the home page.</param>
    /// <param name="Words">What he finds there and nowhere at home.</param>
    /// <param name="Deed">What he does before he goes back.</param>
    sealed record Door(string Sign, string Way, string Scene, string Words, Func<Play, Play>? Deed = null);

    /// <summary>By day.</summary>
    static readonly Door[][] week =
    [
        [
            new("MissionBadge/Badge", "Mission", "SQ_DailyMission", "旅に出て3回勝つ", ReceiveAll),
            new("Notice/Badge", "Notice", "SQ_Notice", "灯火亭からのたより", ReadLetter),
            new("Present/Badge", "Present", "SQ_PresentBox", "毎日の灯り", TakeAll),
            new("あそびかた", "あそびかた", Home, "仲間三人"),
            new("もちもの", "もちもの", "SQ_ItemBox", "つかうもの"),
        ],
        [
            new("めあて", "Mission > Content/0/Line/Go", Quests, "坂の下の影", FightAndFlee),
            new("めあて", "Mission > Content/1/Line/Go", "SQ_Accessory", "技を鍛える"),
            new("めあて", "Mission > Content/3/Line/Go", "SQ_CharacterList", "仲間をえらんでください"),
            new("めあて", "Mission > Content/4/Line/Go", "SQ_Gacha", "お代はいりません", DrawOnce),
            new("MissionBadge/Badge", "Mission", "SQ_DailyMission", "旅に出て3回勝つ", ReceiveAll),
            new("めあて", "Mission > Content/2/Line/Go", "SQ_Request", "依頼をえらぶ", SendOut),
        ],
        [
            new("Request/Badge", "Notice > Content/0/Letter > むかえに行く", "SQ_Request", "むかえる", Welcome),
            new("Content/0", "Content/0", "SQ_Gacha", "お代はいりません"),
            new("Shop", "Shop", "SQ_Shop", "道中の焼き菓子（五つ）"),
            new("交換所", "交換所", "SQ_Shop", "品をえらぶ"),
            new("お知らせ", "お知らせ", Home, "灯り祭りのしたく"),
            new("Gacha", "Gacha", "SQ_Gacha", "めぐり会いの門"),
        ],
        [
            new("夜市のさいちゅうです。月曜の朝の四時まで、道の油が半分ですみます。", "Row/Right > Content/1", Quests, "坂の下の影"),
            new("Quest", "Quest > Plates/Events/Plate", Quests, "あつめもの", static play => LookInto(LookInto(play, "ひとつ光れば"), "坂の上まで", row: 1)),
            new("Quest", "Quest > Plates/Together/Plate", Quests, "あと", static play => LookInto(play, "三つ太鼓")),
            new("Quest", "Quest > Plates/Practice/Plate", Quests, "あと", static play => LookInto(play, "クロマル・ほの明かり")),
            new("思い出", "思い出", "SQ_Archive", "イベントの物語"),
        ],
        [
            new("隊を組む", "隊を組む", "SQ_Party", "一番隊"),
            new("フォロー", "フォロー", "SQ_Follow", "フォローした人"),
        ],
        [
            new("たより", "Notice > めぐり会い「影の週」がはじまりました > Buttons/Go", "SQ_Gacha", "めぐり会いの門"),
            new("Notice/Badge", "Notice", "SQ_Notice", "灯火亭からのたより", ReadAll),
            new("旅の手帳", "旅の手帳", "SQ_UserInfo", "お気に入りをえらぶ"),
            new("設定", "設定", "SQ_Setting", "音の大きさ"),
        ],
        [
            new("お問い合わせ", "お問い合わせ", Home, "送る"),
            new("各種表記", "各種表記", Home, "つくった人たち"),
            new("引きつぎ", "引きつぎ", Home, "合言葉をつくる"),
            new("実績", "実績", Home, "この端末の実績は"),
            new("Quest", "Quest", Quests, "坂の下の影"),
        ],
    ];

    [Fact]
    public void Every_door_of_the_week_opens_and_leads_back()
    {
        for (var day = 0; day < week.Length; day++)
        {
            server.SetTime(wednesday.AddDays(day));
            // Whoever fights every day has come so far by then.
            if (day == 3)
                server.Change<Profile>(OwnServer.First, static profile => profile.Exp = Members.Ranks.StartOf(5));
            using var play = Rest(server.Play(device, "SQ_LoginBonus").PassLoginBonus());
            play.Picture($"week-{day + 1}");
            foreach (var door in week[day])
            {
                Enter(play, door);
                Leave(play, door);
            }
        }
    }

    static void Enter(Play play, Door door)
    {
        // What home has no sign for stands in the menu.
        if (!play.IsShown(door.Sign))
            play.Tap("Common/Menu");
        play.Until(door.Sign);
        foreach (var step in door.Way.Split(" > "))
        {
            // A page that has just come doesn't listen before it rests.
            if (play.Until(step).Scene != Home)
                play.Step(60);
            // The next banner takes a moment to arrive.
            play.Tap(step).Step(12);
        }
        play.UntilScene(door.Scene).UntilGone("ChangeCover");
        if (door.Scene == Quests)
            play.UntilQuestsListen();
        play.UntilShows(door.Words).Step(30);
        door.Deed?.Invoke(play);
    }

    static void Leave(Play play, Door door)
    {
        play.Back().UntilScene(Home);
        if (door.Scene == Home)
            play.UntilGone(door.Words).Step(12);
        else
            Rest(play);
        if (door.Sign.EndsWith("/Badge", StringComparison.Ordinal))
            Assert.False(play.IsShown(door.Sign), $"{door.Sign} never goes out");
    }

    /// <summary>Hears whoever has something to tell, until he is welcomed.</summary>
    internal static Play Rest(Play play) => play.UntilScene(Home).PassStoriesUntil(() =>
    {
        foreach (var word in (string[])["Board/Close", "Paper/Close", "Greeting/Screen", "またこんど"])
            if (play.IsShown(word))
                play.Tap(word).Step(20);
        return play.IsShown("Balloon") && !play.Read<bool>("SQ_MyPageCtrl.IsEventSequence") && !play.Read<bool>("SQ_MyPageCtrl.IsFatigueAndLeftEvent");
    }, "a home that rests", 60f);

    static Play ReadLetter(Play play) => play.Tap("Content/0/Letter").Tap("Buttons/Close").UntilGone("Sheet").Step(12);
    static Play ReadAll(Play play) => play.Tap("ReadAll").UntilShows("すべて「読んだ」").Tap("Buttons/Go").UntilGone("Sheet").Step(20);
    static Play TakeAll(Play play) => play.Tap("All").UntilShows("受けとりました").TapIn("Canvas", 60f, 60f).UntilShows("ここには何もありません。");
    static Play DrawOnce(Play play) => play.Tap("Draw0").PassDraw().UntilShows("あと0回").Step(60);
    static Play SendOut(Play play) => RequestWalk.SeeOff(RequestWalk.Choose(play.Step(30), "とどけもの", "あつあつの弁当", "アカリ"));
    static Play Welcome(Play play) => RequestWalk.Rest(RequestWalk.Meet(play.Tap("むかえる")).Tap("Welcome"));

    /// <summary>What waits lies in the long list of the day, or among the first steps of the journey.</summary>
    static Play ReceiveAll(Play play)
    {
        MissionWalk.ShowList(play, "Item 0: ");
        Take();
        play.Tap("旅").Step(60);
        return Take();

        Play Take() => play.IsShown("受けとる") ? play.Tap("All").UntilShows("もらいました").Tap("Paper/Close").UntilGone("Paper/Close").Step(90) : play;
    }

    static Play FightAndFlee(Play play)
    {
        play.Tap("坂の下の影").UntilQuestsListen().Tap("Leave")
            .PassStoriesUntil(() => play.Scene == "SQ_Battle" && play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the fight");
        return play.Tap("Pause").Tap("引きかえす").UntilShows("引きかえしますか").Tap("はい").UntilShows("OK").Step(60).Tap("OK").UntilQuestsListen().Step(20);
    }

    /// <summary>An event of the list, with its help, and back to the list.</summary>
    static Play LookInto(Play play, string quest, int row = 0)
    {
        play.Tap($"{row}/Line/Banner").UntilQuestsListen();
        if (play.IsShown("Help/Paper"))
            play.Step(30).Back().Step(4).UntilQuestsListen();
        return play.UntilShows(quest).Back().UntilGone(quest).UntilQuestsListen().Step(20);
    }
}
