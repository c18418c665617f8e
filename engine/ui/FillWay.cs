namespace Tomoshibi.Engine;

/// <summary>How a filled picture grows.</summary>
public enum FillWay { Horizontal, Vertical, Radial90, Radial180, Radial360 }
