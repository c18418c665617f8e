namespace Tomoshibi;

/// <summary>Constants of the story scene.</summary>
public static partial class AdventureConst
{
    public const int MESSAGE_LINES_MAX = 3;

    public enum MessageSpeed { SLOW, NORMAL, HIGH, MAX }
}
