namespace Tomoshibi.Engine;

/// <summary>The machine around the program, as far as the game asks for it. What a desktop lacks answers quietly.</summary>
public static class Device
{
    public static string Clipboard { get; set; } = "";
    public static string Model => "Desktop";
    public static string Name => "Desktop";
    public static string System => global::System.Runtime.InteropServices.RuntimeInformation.OSDescription;
    public static string Kind => "Handheld";
    public static bool HasNetwork => true;
    public static bool KeepsAwake { get; set; }

    /// <summary>Opens the player's browser; only http and https addresses. False when refused or impossible.</summary>
    public static bool OpenBrowser(string address) => false;
    public static void Quit() { }
}
