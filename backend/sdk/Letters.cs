/*
 * Hands the game an address under /letters and serves the page behind it, where a player writes
 * letters and reads the replies. Address signs the player's id and an expiry time, and both routes
 * pass that key through PlayerOf before they touch a player. Posting stores the letter together
 * with its ready reply, then redirects to the page with sent=true. Opening the page without that
 * flag marks the letters as seen, which brings the count that the game asks for back to 0.
 */
using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>What players write to the support, and its replies. The page's address holds a key that opens one player's letters for a day.</summary>
public sealed class Letters : IServerPart
{
    public const string Inquiry = "inquiry";
    const int LongestLetter = 2000;
    const int MostLetters = 50;
    static readonly TimeSpan keyLife = TimeSpan.FromDays(1);
    /// <summary>
    /// Drawn anew whenever the process starts, so addresses handed out before a restart then answer
    /// 404.
    /// </summary>
    static readonly byte[] secret = RandomNumberGenerator.GetBytes(32);

    /// <summary>
    /// A reply is stored with its letter, so unseen letters are unread replies: two letters sent
    /// and the page not reopened give 2.
    /// </summary>
    [PlatformOperation]
    static JsonObject GlimmetInquiryGetInquiryResponsesNumber(PlatformRequest request) =>
        new() { ["num_replies"] = request.Player.Letters.Count(static letter => !letter.IsSeen) };

    [PlatformOperation]
    static JsonObject GlimmetSupportSiteGetInquiryURL(PlatformRequest request) => Address(request, Inquiry);
    [PlatformOperation]
    static JsonObject GlimmetSupportSiteGetOpinionURL(PlatformRequest request) => Address(request, "opinion");

    public void Map(WebApplication app, GameServer server)
    {
        app.MapGet("/letters/{kind}/{key}",
            (string kind, string key, bool? sent) => PlayerOf(server, key) is not { } id ? Results.NotFound() : server.Exclusively(() =>
            {
                var player = PlatformPlayer.Read(server.Store, id)!;
                // Built before the letters are marked below, because PageOf still needs to know
                // which were unseen.
                var page = PageOf(kind, player, sent == true);
                if (sent == true)
                    return Results.Content(page, Pages.Html);
                player.Letters = player.Letters.ConvertAll(static letter => letter with { IsSeen = true });
                player.Write(server.Store, id);
                return Results.Content(page, Pages.Html);
            }));
        app.MapPost("/letters/{kind}/{key}", (HttpContext context, string kind, string key) =>
        {
            // A browser counts the end of a line once, and sends it as two.
            var text = context.Request.Form["text"].ToString().ReplaceLineEndings("\n").Trim();
            // The length counts after trimming and joining line ends, so a letter of blanks only
            // has length 0 and is turned down like a bad key.
            if (PlayerOf(server, key) is not { } id || text.Length is 0 or > LongestLetter)
                return Results.NotFound();
            server.Exclusively(() =>
            {
                var player = PlatformPlayer.Read(server.Store, id)!;
                var letter = new PlatformPlayer.Letter(text,
                    kind == "opinion" ? "聞かせてくれて、ありがとうございます。みんなで読みます。" : "お手紙、受けとりました。灯台守がしらべています。");
                // Who never heard that his letter came sends it again.
                if (player.Letters.LastOrDefault() == letter)
                    return true;
                player.Letters.Add(letter);
                // Drops the oldest first: with 51 letters one goes, with 50 or fewer Math.Max
                // keeps the count at 0.
                player.Letters.RemoveRange(0, Math.Max(0, player.Letters.Count - MostLetters));
                player.Write(server.Store, id);
                return true;
            });
            // A redirect makes the browser fetch the page with GET, so reloading it doesn't post
            // the letter again. A repeated letter ends here too.
            return Results.Redirect(context.Request.Path + "?sent=true");
        });
    }

    /// <summary>Who has just written sees the replies to come when he opens the page again.</summary>
    static string PageOf(string kind, PlatformPlayer player, bool isSent)
    {
        var (title, greeting) = kind == "opinion"
            ? ("ご意見", "うれしかったことも、そうでなかったことも、聞かせてください。")
            : ("お問い合わせ", "こまったことや気づいたことを、書いて送ってください。</p><p>返事がとどくと、タイトル画面に印がつきます。");
        var page = new StringBuilder(
            $"<p>{greeting}</p><form method=\"post\"><textarea name=\"text\" rows=\"5\" maxlength=\"{LongestLetter}\" required></textarea><p><button>送る</button></p></form>");
        // Newest first. AsEnumerable is needed because the list's own Reverse would turn the
        // stored list round in place and return nothing.
        foreach (var letter in player.Letters.AsEnumerable().Reverse())
            page.Append(CultureInfo.InvariantCulture,
                $"<h2>{WebUtility.HtmlEncode(letter.Text)}</h2><p>{(isSent && !letter.IsSeen ? "送りました。返事をお待ちください。" : letter.Reply)}</p>");
        return Pages.Write(title, page.ToString());
    }

    public static JsonObject Address(PlatformRequest request, string kind)
    {
        var open = $"{request.PlayerId}-{(request.Now + keyLife).ToUnixTimeSeconds()}";
        return new() { ["url_with_token"] = $"{request.Origin}/letters/{kind}/{open}-{Sign(open)}" };
    }

    /// <summary>
    /// Null unless the key has exactly three parts, a matching signature and an expiry still ahead.
    /// The signature comes before the parsing, so long.Parse only meets numbers that Address wrote.
    /// A key made at second 1000000 expires at 1086400 and is already refused in that second.
    /// </summary>
    static long? PlayerOf(GameServer server, string key) =>
        key.Split('-') is [var id, var expires, var signature]
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.ASCII.GetBytes(Sign($"{id}-{expires}")))
        && long.Parse(expires, CultureInfo.InvariantCulture) > server.Options.Time.GetUtcNow().ToUnixTimeSeconds()
            ? long.Parse(id, CultureInfo.InvariantCulture) : null;

    static string Sign(string text) => Convert.ToHexStringLower(HMACSHA256.HashData(secret, Encoding.ASCII.GetBytes(text)));
}
