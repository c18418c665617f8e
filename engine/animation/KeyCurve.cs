namespace Tomoshibi.Engine;

/// <summary>How a value runs from one key to the next.</summary>
public enum KeyCurve
{
    Linear,
    /// <summary>Stays until the next key.</summary>
    Hold,
    /// <summary>Starts and ends softly.</summary>
    Smooth,
    /// <summary>Gathers speed.</summary>
    In,
    /// <summary>Settles.</summary>
    Out,
    /// <summary>Settles after going a little too far.</summary>
    Over,
}
