namespace Tomoshibi.Backend;

/// <summary>What the platform keeps of a player.</summary>
public sealed class PlatformPlayer
{
    public Dictionary<string, string> Data = [];
    public string Token = "";
    public string PassphraseHash = "";
    /// <summary>Outside service to the account there.</summary>
    public Dictionary<string, string> Links = [];
    public List<Payment> Payments = [];
    /// <summary>Paid, but the game has not heard of it yet.</summary>
    public List<int> Aborted = [];
    public int BirthYear, BirthMonth;
    public string PushToken = "";
    public int Replies;

    public sealed record Payment(int Product, string State, long Time);
}
