namespace Tomoshibi.Content;

/// <summary>Makes one kind of content from its sources.</summary>
public interface IMaker
{
    /// <summary>Folder of the maker's code below content/build: when it changes, its results are made again.</summary>
    string Code { get; }

    IEnumerable<Piece> Plan(Sources sources);
}
