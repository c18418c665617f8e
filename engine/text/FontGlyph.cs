namespace Tomoshibi.Engine;

/// <summary>A character's drawing in one of a font's faces, and its width in a text of size 1.</summary>
readonly record struct FontGlyph(int Face, ushort Index, float Advance);
