using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Players, the words that move them to another device, and the tokens for the game's own servers.</summary>
static class PlayerOperations
{
    static readonly TimeSpan tokenLife = TimeSpan.FromHours(12);
    const string PassphraseLetters = "abcdefghjkmnpqrstuvwxyz23456789";

    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetUserTokenCreatePlayer(PlatformRequest request)
    {
        if (request.PlayerId != 0)
            throw new PlatformRefusal(409, "PLAYER_ALREADY_EXISTS");
        request.MoveTo(request.Server.Store.Next("player"), keepOthers: true);
        request.Save(new PlatformPlayer { Start = request.Start });
        return new() { ["player_id"] = request.PlayerId };
    }

    /// <summary>
    /// 0 none, 1 a player, 2 a player who has moved to another device. The game asks twice on its way to telling the player that he has moved;
    /// after that the device is free for a new one.
    /// </summary>
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetUserTokenGetPlayerStatus(PlatformRequest request)
    {
        if (request.PlayerId != 0)
            return new() { ["is_created"] = 1, ["player_id"] = request.PlayerId };

        var store = request.Server.Store;
        var moved = (long)store.One("SELECT moved FROM platform_device WHERE device = $0", request.Device)!;
        var before = (long)store.One("SELECT player FROM platform_device WHERE device = $0", request.Device)!;
        if (moved == 1)
            store.Run("UPDATE platform_device SET moved = 2 WHERE device = $0", request.Device);
        else if (moved == 2)
            store.Run("UPDATE platform_device SET player = 0, moved = 0 WHERE device = $0", request.Device);
        return new() { ["is_created"] = moved == 0 ? 0 : 2, ["player_id"] = before };
    }

    [PlatformOperation]
    static JsonObject GlimmetGameServerLinkageGetLinkagePlayerToken(PlatformRequest request)
    {
        var token = RandomNumberGenerator.GetHexString(40, lowercase: true);
        request.Server.Store.Run("DELETE FROM platform_token WHERE expires < $0", request.Now.ToUnixTimeMilliseconds());
        request.Server.Store.Run("INSERT INTO platform_token VALUES ($0, $1, $2)", token,
            request.PlayerId.ToString(System.Globalization.CultureInfo.InvariantCulture), (request.Now + tokenLife).ToUnixTimeMilliseconds());
        return new() { ["glimmet_player_game_linkage_token"] = token };
    }

    [PlatformOperation]
    static JsonObject GlimmetPassphraseGetPassphrase(PlatformRequest request)
    {
        var phrase = RandomNumberGenerator.GetString(PassphraseLetters, 12);
        var player = request.Player;
        player.PassphraseHash = Hash(phrase);
        request.Save(player);
        return new() { ["passphrase"] = phrase };
    }

    /// <summary>The words are good for one move.</summary>
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetUserTokenCreatePlayerFromPassphraseWithPlayerId(PlatformRequest request)
    {
        var id = request.Number("originalPlayerId");
        // A Japanese keyboard writes wide letters.
        var phrase = request.Text("passphrase").Normalize(NormalizationForm.FormKC).Trim().ToLowerInvariant();
        if (request.Read(id) is not { PassphraseHash.Length: > 0 } player || player.PassphraseHash != Hash(phrase))
            throw new PlatformRefusal(404, "PLAYER_NOT_FOUND");
        player.PassphraseHash = "";
        request.MoveTo(id, request.Flag("keepOtherPlayerDevices"));
        request.Save(player);
        return new() { ["player_id"] = id };
    }

    [PlatformOperation]
    static JsonObject GlimmetPlayerDataLoadPlayerData(PlatformRequest request)
    {
        var player = request.Player;
        player.Token = RandomNumberGenerator.GetHexString(24, lowercase: true);
        request.Save(player);
        return new() { ["player"] = DataOf(player), ["cdrf_token"] = player.Token };
    }

    [PlatformOperation]
    static JsonObject? GlimmetPlayerDataSavePlayerData(PlatformRequest request)
    {
        var player = request.Player;
        if (player.Token.Length == 0 || request.Text("token") != player.Token)
            throw new PlatformRefusal(409, "INVALID_TOKEN");
        if (JsonNode.Parse(request.Text("playerData"))?["base"] is not JsonObject pairs)
            throw new PlatformRefusal(400, "PLAYER_VALIDATION_FAILED");
        if (pairs.Count > 20)
            throw new PlatformRefusal(400, "PLAYER_VALIDATION_FAILED");
        if (request.Flag("replace"))
            player.Data.Clear();
        foreach (var (key, value) in pairs)
        {
            var text = value?.ToString() ?? "";
            if (text.Length > 200 || key.Length > 40)
                throw new PlatformRefusal(400, "PLAYER_VALIDATION_FAILED");
            if (key == "player_name" && (text.Length == 0 || !Writing.Fits(text, Writing.LongestName)))
                throw new PlatformRefusal(400, "PLAYER_VALIDATION_FAILED");
            if (WordFilter.IsRefused(text))
                throw new PlatformRefusal(400, "PLAYER_INCLUDED_NG_WORDS");
            player.Data[key] = text;
        }
        request.Save(player);
        return null;
    }

    [PlatformOperation]
    static JsonObject GlimmetPlayerDataGetPlayerData(PlatformRequest request) => new()
    {
        ["players"] = new JsonArray([.. (request.Arguments["ids"] as JsonArray ?? []).OfType<JsonValue>()
            .Select(static id => id.TryGetValue<long>(out var number) ? number : 0).Distinct().Take(100)
            .Select(id => (Id: id, Player: request.Read(id))).Where(entry => entry.Player is not null)
            .Select(entry => new JsonObject { ["player_id"] = entry.Id, ["player_data"] = DataOf(entry.Player!) })]),
    };

    [PlatformOperation]
    static JsonObject? GlimmetBirthdaySetBirthday(PlatformRequest request)
    {
        var (year, month) = (request.Number("year"), request.Number("month"));
        if (year < 1900 || year > request.Now.Year || month is < 1 or > 12)
            throw new PlatformRefusal(400, "INVALID_PARAMETER");
        var player = request.Player;
        (player.BirthYear, player.BirthMonth) = (year, month);
        request.Save(player);
        return null;
    }

    static JsonObject DataOf(PlatformPlayer player)
    {
        var pairs = new JsonObject();
        foreach (var (key, value) in player.Data)
            pairs[key] = value;
        return new() { ["base"] = pairs };
    }

    static string Hash(string phrase) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(phrase)));
}
