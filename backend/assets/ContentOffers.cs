using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Names what the content server has to show: pictures for loading times, and what the archive plays.</summary>
static class ContentOffers
{
    const int Sound = 1, Movie = 2, Song = 1, Voice = 2, AnyMovie = 101;

    /// <summary>The film that tells how the journey ends: nobody sees it before.</summary>
    const string LastFilm = "the_last_light";

    /// <summary>The music that the archive offers, by cue: everybody's own song, then what is heard on the way.</summary>
    static readonly (string Cue, string Title, string Line)[] songs =
    [
        ("pb_bgm0101", "ひとつ足りない", "ミオ"), ("pb_bgm0102", "風まかせ", "ハルカゼ"), ("pb_bgm0103", "夜のはしまで", "アカリ"), ("pb_bgm0104", "あわてるな、石は逃げん", "ガンテツ"),
        ("pb_bgm0105", "潮が変わるまで", "シズク"), ("pb_bgm0106", "星の帳面", "ヨイチ"), ("pb_bgm0107", "五人目はお昼寝", "トキワ"), ("pb_bgm0108", "おなかの音は書かない", "ソラ"),
        ("pb_bgm0109", "拍手はまだか", "ベニオ"), ("pb_bgm0110", "どういたしまして", "ナギ"), ("pb_bgm0111", "こだまと大笑い", "コハク"), ("pb_bgm0112", "寝て待つ一手", "ゲンサイ"),
        ("bgm000001", "はじめの灯", "旅のはじまりに"), ("bgm001001", "ストーブのそばの物語", "長い夜のひとやすみ"), ("bgm003001", "旅路", "灯りをさげて歩くうた"),
        ("bgm003002", "灯りを数えて", "ひとつ、またひとつ"), ("bgm004001", "闇にむかって", "影があらわれたら"), ("bgm004002", "大いなる影", "灯りを高くかかげよ"),
        ("bgm004003", "灯りをつれて帰る", "おかえりなさい"), ("bgm006001", "ちいさな贈りもの", "包みをあけるときに"), ("bgm008002", "門がひらく", "新しい仲間のために"),
    ];

    /// <summary>What everybody says, by person. Nobody speaks words, so the title tells what is meant.</summary>
    static readonly (string Person, string Title, string Name)[] voices =
    [
        ("c01001", "ぜんぶ数えました。……あれ？", "ミオ"), ("c00130", "近道だよ。ここ、どこだろう", "ハルカゼ"), ("c00570", "待って待って、いま行く！　いたっ", "アカリ"), ("c01630", "石は待つ。茶は冷める", "ガンテツ"),
        ("c02350", "貝がらが、言いかけてやめたわ", "シズク"), ("c00690", "星が一つ多い。だれが足しました？", "ヨイチ"), ("c00210", "おはよう。……おやすみ", "トキワ"), ("c00320", "いまの話、もう一度ゆっくり", "ソラ"),
        ("c00440", "泣ける幕ですわ。まあ、なぜ笑うの", "ベニオ"), ("c00780", "舟は帰った。オレは、まだ沖にいる", "ナギ"), ("c00850", "あははは！　なあ、なんの話やっけ", "コハク"), ("c00910", "……寝ておらぬ。考えておる", "ゲンサイ"),
    ];

    static readonly (string File, string Title, string Line)[] films =
        [("opening", "灯火をもつ人びと", "旅のはじまり"), ("festival_night", "祭りの夜、ひとつ光った", "序の巻"), (LastFilm, "最後の灯り", "旅のおわり")];

    [Operation("/api/resource/loadinglist")]
    static JsonObject ListLoadingImages(Request request) => new()
    {
        ["loading_resource"] = new JsonArray([.. FilesIn(request, "images/loading").Select(static (file, i) => new JsonObject
        {
            ["id"] = i + 1, ["image_url"] = "loading/" + file.Name, ["moddt"] = TimeOf(file), ["last_moddt"] = TimeOf(file), ["fromdt"] = 0, ["todt"] = 0,
        })]),
    };

    [Operation("/api/resource/picturebooklist")]
    static JsonObject ListArchive(Request request) => new()
    {
        ["picture_book_resource"] = new JsonArray([
            .. songs.Select(static (song, i) => Describe(song.Cue, i + 1, Sound, Song, song.Title, song.Line)),
            .. voices.Select(static (voice, i) => Describe("memory_" + voice.Person, i + 1, Sound, Voice, voice.Title, voice.Name)),
            .. films.Where(film => film.File != LastFilm || new Quests(request).Next.Length == 0)
                .Select(film => film with { File = FilmOf(request, film.File) }).Where(static film => film.File.Length > 0)
                .Select(static (film, i) => Describe(Path.GetFileNameWithoutExtension(film.File), i + 1, Movie, AnyMovie, film.Title, film.Line)),
        ]),
    };

    static JsonObject Describe(string file, int place, int category, int kind, string title, string line) => new()
    {
        ["resources_id"] = file, ["no"] = place, ["main_category_type"] = category, ["sub_category_type"] = kind, ["filename"] = file,
        ["main_title_text"] = title, ["sub_title_text"] = line, ["url"] = "", ["fromdt"] = 0, ["todt"] = 0,
    };

    /// <summary>The file of a script of content/movies; empty when there is none.</summary>
    public static string FilmOf(Request request, string name) => FilesIn(request, "mov", name + "-*").FirstOrDefault()?.Name ?? "";

    /// <summary>The address, below that of all server pictures, of a picture of content/images; empty when there is none.</summary>
    public static string AddressOf(Request request, string name) => Addresses(request, name + "-*").FirstOrDefault("");

    /// <summary>Those of NAME_1, NAME_2 and so on.</summary>
    public static IEnumerable<string> AddressesOf(Request request, string name) => Addresses(request, name + "_*");

    static IEnumerable<string> Addresses(Request request, string pattern) =>
        FilesIn(request, "images/" + Path.GetDirectoryName(pattern), Path.GetFileName(pattern))
            .Select(file => Path.Combine(Path.GetDirectoryName(pattern)!, file.Name).Replace('\\', '/'));

    static FileInfo[] FilesIn(Request request, string folder, string pattern = "*") =>
        request.Server.Options.ContentFolder is { } content && new DirectoryInfo(Path.Combine(content, folder)) is { Exists: true } found
            ? [.. found.EnumerateFiles(pattern).OrderBy(static file => file.Name, StringComparer.Ordinal)] : [];

    static long TimeOf(FileInfo file) => new DateTimeOffset(file.LastWriteTimeUtc).ToUnixTimeMilliseconds();
}
