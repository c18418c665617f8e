namespace Tomoshibi.Backend;

/// <summary>Terms, help, news: small pages of our own, one file each.</summary>
public sealed class Pages : IServerPart
{
    public void Map(WebApplication app, GameServer server)
    {
        var pages = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "pages"), "*.html").ToDictionary(static path => Path.GetFileNameWithoutExtension(path), File.ReadAllText);
        app.MapGet("/pages/{key}", (string key) => pages.TryGetValue(key, out var page) ? Results.Content(page, "text/html; charset=utf-8") : Results.NotFound());
    }
}
