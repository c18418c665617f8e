namespace Tomoshibi.Backend;

/// <summary>How a server is set up. Keys are those of the settings file that the client reads too.</summary>
public sealed record ServerOptions
{
    /// <summary>Of servers that run alone, unless they are told another one.</summary>
    public const int UsualPort = 8470;

    public required string DataFolder { get; init; }
    public required IReadOnlyDictionary<string, string> Settings { get; init; }
    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }
    /// <summary>Where other machines may join, the address to listen on.</summary>
    public string Address { get; init; } = "127.0.0.1";
    public TimeProvider Time { get; init; } = TimeProvider.System;
    public int? Seed { get; init; }
    /// <summary>The folder of the content server; null serves none.</summary>
    public string? ContentFolder { get; init; }
    /// <summary>The folder of the packed tables, which the rules of the features read.</summary>
    public string? TableFolder { get; init; }
    /// <summary>How far new accounts are that don't say it themselves.</summary>
    public AccountStart Start { get; init; } = AccountStart.New;
    /// <summary>
    /// Clients may say how far their account is when it is made, and have it put in order for a battle.
    /// Only where players don't mind, as beside the game on one machine.
    /// </summary>
    public bool PreparesSorties { get; init; }
    /// <summary>Name of the content's version; null takes what stands in the content folder.</summary>
    public string? AssetVersion { get; init; }
    public string RequiredVersion { get; init; } = "5.6.0";
    public string LatestVersion { get; init; } = "5.6.0";
}
