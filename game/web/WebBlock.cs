namespace Tomoshibi;

/// <summary>One piece of a page, from edge to edge.</summary>
/// <param name="Text">What is written, or what a field holds.</param>
/// <param name="Address">Of a picture; of a button, where its form goes.</param>
/// <param name="Name">Of a field in its form.</param>
public sealed record WebBlock(WebBlock.Sort Kind, string Text, string Address = "", string Name = "")
{
    public enum Sort { Heading, SubHeading, Paragraph, Item, Divider, Picture, Field, LongField, Button }

    /// <summary>Which of the text's characters lead where.</summary>
    public List<(int From, int To, string Address)> Links { get; init; } = [];

    /// <summary>Of a picture, as far as the page says so: the text below keeps its place when the picture comes.</summary>
    public Vector2 Size { get; init; }
}
