namespace Tomoshibi.Content;

/// <summary>
/// A piece of work whose results are kept: they depend on nothing but its name, the contents of its input files and the maker's own code.
/// </summary>
/// <param name="Missing">How many things no source makes yet, so that a stand-in was made; by kind.</param>
/// <param name="Cost">How long it takes, in hundredths of a second of one core. The longest begin first.</param>
public sealed record Piece(string Name, IReadOnlyList<string> Inputs, Func<Store, IEnumerable<Made>> Make,
    Audience Audience = Audience.Program, IReadOnlyDictionary<string, int>? Missing = null, int Cost = 5);

/// <summary>Who gets the results.</summary>
public enum Audience
{
    /// <summary>Ships with the program.</summary>
    Program,
    /// <summary>Is fetched from the content server.</summary>
    Server,
}
