using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Everybody's portrait ships with the program, "portraits/ID": they are introduced while the first download runs.</summary>
sealed class PortraitMaker : IMaker
{
    const float Scale = 0.58f;

    public string Code => "people";

    public IEnumerable<Piece> Plan(Sources sources) =>
        sources.Files("characters", "c*.json").Select(file => new Piece("portrait " + Path.GetFileNameWithoutExtension(file), [file],
            _ => [Made.Of<Texture>("portraits/" + Path.GetFileNameWithoutExtension(file), PeopleMaker.StillsOf(file).Draw("bust", Scale))]));
}
