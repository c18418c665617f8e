using System.Globalization;
using Tomoshibi.Backend;

namespace Tomoshibi.App;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public string? Scene { get; init; }
    /// <summary>What the arrival in the scene shall bring along, by name.</summary>
    public Dictionary<string, string> Wishes { get; } = [];
    /// <summary>0 when none is named.</summary>
    public int Profile { get; init; }
    public string? Server { get; init; }
    /// <summary>0 for a window that suits the display.</summary>
    public int Width { get; init; }
    public int Height { get; init; }
    public bool Offscreen { get; init; }
    /// <summary>With the drawer of tools for those who make the game.</summary>
    public bool Debug { get; init; }
    /// <summary>Steered through standard input and output instead of running by itself.</summary>
    public bool Steered { get; init; }
    public string? DataFolder { get; init; }
    /// <summary>Begins with the content that a first data load would bring.</summary>
    public bool Installed { get; init; }

    /// <summary>Null when an option is unknown or lacks its value.</summary>
    public static Options? Parse(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            string? Value() => i + 1 < arguments.Length ? arguments[++i] : null;
            switch (arguments[i])
            {
                case "--offscreen": options = options with { Offscreen = true }; break;
                case "--debug": options = options with { Debug = true }; break;
                case "--installed": options = options with { Installed = true }; break;
                case "--steered": options = options with { Steered = true }; break;
                case "--scene" when Value() is { } scene: options = options with { Scene = scene }; break;
                case "--server" when AddressOf(Value()) is { } server: options = options with { Server = server }; break;
                case "--data" when Value() is { } folder: options = options with { DataFolder = folder }; break;
                case "--profile" when int.TryParse(Value(), NumberStyles.None, CultureInfo.InvariantCulture, out var profile) && profile > 0:
                    options = options with { Profile = profile };
                    break;
                case "--size" when Value()?.Split('x') is [var wide, var high]
                    && int.TryParse(wide, NumberStyles.None, CultureInfo.InvariantCulture, out var width)
                    && int.TryParse(high, NumberStyles.None, CultureInfo.InvariantCulture, out var height)
                    && width > 0 && height > 0:
                    options = options with { Width = width, Height = height };
                    break;
                case not ['-', ..] when arguments[i].Split('=', 2) is [var name, var wish]: options.Wishes[name] = wish; break;
                default: return null;
            }
        }
        return options;
    }

    /// <summary>However it is typed: "HOST" is enough where the servers have their usual port, and a slash behind it does no harm.</summary>
    static string? AddressOf(string? server)
    {
        if (server?.Contains("://", StringComparison.Ordinal) == false)
            server = $"http://{server.TrimEnd('/')}{(server.Contains(':') ? "" : $":{ServerOptions.UsualPort}")}";
        return Uri.TryCreate(server, UriKind.Absolute, out var address) ? address.AbsoluteUri.TrimEnd('/') : null;
    }
}
