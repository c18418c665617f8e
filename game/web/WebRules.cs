using System.Globalization;
using System.Net;

namespace Tomoshibi;

/// <summary>What pages may do: which hosts are the game's own, and what those may ask of it.</summary>
public static class WebRules
{
    /// <summary>A link that is a message to the game begins so; a JSON object follows.</summary>
    public const string MessageScheme = "game:";

    /// <summary>Scenes that stand on their own. All others need what their caller prepares.</summary>
    static readonly HashSet<SQ> open =
    [
        SQ.LOGIN_BONUS, SQ.MY_PAGE, SQ.QUEST_PAGE, SQ.REQUEST, SQ.ACCESSORY, SQ.PRESENT_BOX, SQ.PARTY, SQ.GACHA, SQ.SHOP, SQ.FOLLOW, SQ.ITEM_BOX, SQ.SETTING,
        SQ.USER_INFO, SQ.NOTICE, SQ.DAILY_MISSION, SQ.SCENARIO_MISSION, SQ.CHARACTER_LIST, SQ.ARCHIVE, SQ.AWARD_LIST,
    ];

    /// <summary>Until these are over, no other scene has its tables.</summary>
    static readonly HashSet<SQ> startUp = [SQ.NONE, SQ.INTRO, SQ.LOGO, SQ.GAME_START, SQ.DATA_LOAD, SQ.NEW_PLAYER, SQ.TAKEOVER];

    static readonly string[] hosts = ["api.live", "api.review", "sdk.address", "content"];

    /// <summary>The page comes from one of the game's servers, down to the port.</summary>
    public static bool IsOwn(string address) => WebAddress(address) is { } uri
        && Array.Exists(hosts,
            name => WebAddress(ServerSettings.Get(name)) is { } host && host.GetLeftPart(UriPartial.Authority) == uri.GetLeftPart(UriPartial.Authority));

    public static bool CanJump(SQ from, SQ to) => !startUp.Contains(from) && open.Contains(to);

    /// <summary>Null when the text is no object.</summary>
    public static Dictionary<string, object?>? ReadMessage(string? message) =>
        message.IsNullOrNullStringOrEmpty() ? null : JSONUtil.ParseObject(message.StartsWith('{') ? message : WebUtility.UrlDecode(message));

    /// <summary>The scene that a message names; none when the number is missing or no number.</summary>
    public static SQ SceneOf(Dictionary<string, object?> message) =>
        int.TryParse(Convert.ToString(message.GetValueOrDefault("sq_id"), CultureInfo.InvariantCulture),
            NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? (SQ)id : SQ.NONE;

    /// <summary>Null for anything but http and https.</summary>
    public static Uri? WebAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps) ? uri : null;
}
