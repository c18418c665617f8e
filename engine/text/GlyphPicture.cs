namespace Tomoshibi.Engine;

/// <summary>A character in the atlas: its part of the texture, and its place around the foot of the pen in a text of size 1.</summary>
readonly record struct GlyphPicture(Rect Uv, Rect Place, bool HasColors);
