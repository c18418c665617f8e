namespace Tomoshibi.Engine;

/// <summary>One line: its characters from the first up to, not with, the end; the baseline counts down from the text's top.</summary>
readonly record struct TextLine(int First, int End, float Width, float Top, float Height, float Baseline);
