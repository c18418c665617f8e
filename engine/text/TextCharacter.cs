namespace Tomoshibi.Engine;

/// <summary>One character as it is shown: what tags made of it, and where it stands.</summary>
struct TextCharacter
{
    /// <summary>0 takes no room and has no picture, such as the second half of a pair.</summary>
    internal int Codepoint;
    internal float Size;
    internal Color? Color;
    /// <summary>From the line's beginning.</summary>
    internal float X;
    internal float Width;
    internal int Line;
    /// <summary>Its place in the text with tags.</summary>
    internal int Source;
}
