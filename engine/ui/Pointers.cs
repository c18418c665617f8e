namespace Tomoshibi.Engine;

/// <summary>Turns touches into events on interface elements: press, release, click, then drags.</summary>
public static class Pointers
{
    /// <summary>More than one finger counts.</summary>
    public static bool MultiTouch { get; set; }

    /// <summary>Every element under a window point that takes touches, the front one first.</summary>
    public static List<Graphic> Under(System.Numerics.Vector2 screen) => [];

    /// <summary>The element that keys and text go to.</summary>
    public static Component? Selected { get; set; }

    internal static void Run() { }
}
