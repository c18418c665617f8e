using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Names what the content server has to show: pictures for loading times, and what the archive plays.</summary>
static class ContentOffers
{
    const int Sound = 1, Movie = 2, Song = 1, AnyMovie = 101;

    /// <summary>The music that the archive offers, by cue.</summary>
    static readonly (string Cue, string Title, string Line)[] songs =
    [
        ("bgm000001", "はじめの灯", "旅のはじまりに"), ("bgm001001", "ストーブのそばの物語", "長い夜のひとやすみ"), ("bgm003001", "旅路", "灯りをさげて歩くうた"),
        ("bgm003002", "灯りをかぞえて", "ひとつ、またひとつ"), ("bgm004001", "闇にむかって", "影があらわれたら"), ("bgm004002", "大いなる影", "灯りを高くかかげよ"),
        ("bgm004003", "灯りをつれて帰る", "おかえりなさい"), ("bgm006001", "ちいさな贈りもの", "包みをあけるときに"), ("bgm008002", "門がひらく", "新しい仲間のために"),
    ];

    static readonly Dictionary<string, string> movieTitles = new() { ["opening"] = "灯火をもつ人びと" };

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
            .. FilesIn(request, "mov").Select(static file => Path.GetFileNameWithoutExtension(file.Name)).Select(static (name, i) => Describe(name, i + 1, Movie, AnyMovie, movieTitles.GetValueOrDefault(name, name), "")),
        ]),
    };

    static JsonObject Describe(string file, int place, int category, int kind, string title, string line) => new()
    {
        ["resources_id"] = file, ["no"] = place, ["main_category_type"] = category, ["sub_category_type"] = kind, ["filename"] = file,
        ["main_title_text"] = title, ["sub_title_text"] = line, ["url"] = "", ["fromdt"] = 0, ["todt"] = 0,
    };

    /// <summary>The address, below that of all server pictures, of a picture of content/images; empty when there is none.</summary>
    public static string AddressOf(Request request, string name) => Addresses(request, name + "-*").FirstOrDefault("");

    /// <summary>Those of NAME_1, NAME_2 and so on.</summary>
    public static IEnumerable<string> AddressesOf(Request request, string name) => Addresses(request, name + "_*");

    static IEnumerable<string> Addresses(Request request, string pattern) =>
        FilesIn(request, "images/" + Path.GetDirectoryName(pattern), Path.GetFileName(pattern)).Select(file => Path.Combine(Path.GetDirectoryName(pattern)!, file.Name).Replace('\\', '/'));

    static FileInfo[] FilesIn(Request request, string folder, string pattern = "*") =>
        request.Server.Options.ContentFolder is { } content && new DirectoryInfo(Path.Combine(content, folder)) is { Exists: true } found
            ? [.. found.EnumerateFiles(pattern).OrderBy(static file => file.Name, StringComparer.Ordinal)] : [];

    static long TimeOf(FileInfo file) => new DateTimeOffset(file.LastWriteTimeUtc).ToUnixTimeMilliseconds();
}
