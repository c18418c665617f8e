/*
 * Serves the HTML files of the "pages" folder under /pages, with one shared style sheet, and wraps
 * other parts' content in the same look. Map reads the files once at start, and requests are
 * answered from memory. Write puts title and body in unchanged, so callers must encode whatever
 * players typed.
 */
namespace Tomoshibi.Backend;

/// <summary>Terms, help, news: small pages of our own, one file each.</summary>
public sealed class Pages : IServerPart
{
    public const string Html = "text/html; charset=utf-8";

    const string Style = """
        body { max-width: 42em; margin: 0 auto; padding: 1.2em; background: #fbf4e6; color: #3b2f2a; font: 1em/1.9 "M PLUS Rounded 1c", sans-serif }
        h1 { font-size: 1.4em; border-bottom: 3px solid #e8a13c; padding-bottom: .3em }
        h2 { font-size: 1.1em; margin-top: 1.6em; color: #9c4f1e }
        a { color: #1f7a78 }
        textarea, input { width: 100%; box-sizing: border-box; padding: .6em; border: 2px solid #d9c7a3; border-radius: .6em; font: inherit }
        button { padding: .5em 2em; border: 0; border-radius: 2em; background: #1f7a78; color: #fff; font: inherit }
        """;

    public void Map(WebApplication app, GameServer server)
    {
        // Keyed by file name without its ending: news.html becomes "news". An edited file shows
        // only after a restart, and a missing folder stops Map with an exception.
        var pages = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "pages"), "*.html")
            .ToDictionary(static path => Path.GetFileNameWithoutExtension(path), File.ReadAllText);
        app.MapGet("/pages/style.css", static () => Results.Content(Style, "text/css"));
        // The news open by themselves with each start, so they tell of the day.
        app.MapGet("/pages/news", () => Results.Content(pages["news"].Replace("{today}", TownNews.Of(server.Options.Time.GetUtcNow())), Html));
        // The fixed routes above win over {key}, so "news" comes here never without its day filled
        // in. Other keys are only looked up in the dictionary, not on disk, and unknown ones get
        // 404.
        app.MapGet("/pages/{key}", (string key) => pages.TryGetValue(key, out var page) ? Results.Content(page, Html) : Results.NotFound());
    }

    /// <summary>A page in the look of the others.</summary>
    public static string Write(string title, string body) => $"""
        <!doctype html>
        <meta charset="utf-8">
        <link rel="stylesheet" href="/pages/style.css">
        <title>{title}</title>
        <h1>{title}</h1>
        {body}
        """;
}
