namespace Tomoshibi.Engine;

/// <summary>Additions to any shader.</summary>
[Flags]
enum ShaderSwitches { None = 0, Cut = 1, Twice = 2, Negative = 4, Monochrome = 8, Sepia = 16, Masked = 32, Flat = 64 }
