using static SDL.SDL3;

namespace Tomoshibi.Engine;

/// <summary>The machine around the program, as far as the game asks for it. What a desktop lacks answers quietly.</summary>
public static class Device
{
    static string ownClipboard = "";

    /// <summary>The system's clipboard while the window is open, else one of the program's own.</summary>
    public static string Clipboard
    {
        get => Window.IsOpen ? SDL_GetClipboardText() ?? "" : ownClipboard;
        set
        {
            ownClipboard = value;
            if (Window.IsOpen && !SDL_SetClipboardText(value))
                Log.Warning($"clipboard: {SDL_GetError()}");
        }
    }

    public static string Model => "Desktop";
    public static string System => global::System.Runtime.InteropServices.RuntimeInformation.OSDescription;
    /// <summary>The link that opened the program, if one did.</summary>
    public static string LaunchAddress { get; set; } = "";
    public static string Kind => "Handheld";
    /// <summary>The servers may run on this very machine, so only a request can tell; the question itself never stops the game.</summary>
    public static bool HasNetwork => true;

    public static bool KeepsAwake
    {
        get;
        set
        {
            field = value;
            if (Window.IsOpen)
                _ = value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
        }
    }

    /// <summary>False in a steered run: what would open another program, or show a notice, is only remembered.</summary>
    public static bool ReachesOut { get; set; } = true;

    /// <summary>Where players look for their pictures; a steered run has a place of its own.</summary>
    public static string PicturesFolder =>
        ReachesOut
            ? Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify)
            : Path.Combine(Files.DataFolder, "pictures");

    /// <summary>The address that was last given to the browser or the mail program.</summary>
    public static string LastAddress { get; private set; } = "";

    /// <summary>Opens the player's browser; only http and https addresses. False when refused or impossible.</summary>
    public static bool OpenBrowser(string address) => OpenAddress(address, Uri.UriSchemeHttp, Uri.UriSchemeHttps);

    /// <summary>Begins a letter in the player's mail program; only mailto addresses. False when refused or impossible.</summary>
    public static bool OpenMail(string address) => OpenAddress(address, Uri.UriSchemeMailto);

    /// <summary>Closes the window as the player would.</summary>
    public static unsafe void Quit()
    {
        var quit = new SDL.SDL_Event { type = (uint)SDL.SDL_EventType.SDL_EVENT_QUIT };
        if (Window.IsOpen)
            SDL_PushEvent(&quit);
    }

    static bool OpenAddress(string address, params ReadOnlySpan<string> schemes)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || !schemes.Contains(uri.Scheme))
            return false;
        LastAddress = uri.AbsoluteUri;
        return !ReachesOut || SDL_OpenURL(uri.AbsoluteUri);
    }
}
