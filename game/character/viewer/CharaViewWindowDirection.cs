namespace Tomoshibi;

/// <summary>How the viewer lies in the window: upright, or turned by -90 or by 90 degrees.</summary>
public enum CharaViewWindowDirection { Vertical_From_Orientation_Right, Vertical_From_Orientation_Left, Horizontal }
