using System.Text.Json;

namespace Tomoshibi.Backend;

/// <summary>What the platform keeps of a player.</summary>
public sealed class PlatformPlayer
{
    public Dictionary<string, string> Data = [];
    /// <summary>How far his account in the game is when it is made; null leaves it to the game's servers.</summary>
    public AccountStart? Start;
    public string Token = "";
    public string PassphraseHash = "";
    /// <summary>Outside service to the account there.</summary>
    public Dictionary<string, string> Links = [];
    public List<Payment> Payments = [];
    /// <summary>Paid, but the game has not heard of it yet.</summary>
    public List<int> Aborted = [];
    public int BirthYear, BirthMonth;
    public string PushToken = "";
    public List<Letter> Letters = [];

    /// <summary>A payment is credited once the game's server has given the player what he paid for.</summary>
    public sealed record Payment(int Product, string State, long Time, bool IsCredited = false);

    public sealed record Letter(string Text, string Reply, bool IsSeen = false);

    public static PlatformPlayer? Read(Store store, long id) =>
        store.One("SELECT json FROM platform_player WHERE id = $0", id) is string json ? JsonSerializer.Deserialize<PlatformPlayer>(json, Store.Json) : null;

    public void Write(Store store, long id) =>
        store.Run("INSERT INTO platform_player VALUES ($0, $1) ON CONFLICT DO UPDATE SET json = excluded.json", id, JsonSerializer.Serialize(this, Store.Json));
}
