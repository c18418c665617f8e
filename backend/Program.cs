/*
 * Starts the servers by themselves from the command line and stays until they end. Defaults are
 * laid down first, arguments then overwrite them in pairs of name and value, and the result is
 * checked before a server is started. The content folder is sought upwards from the program's own
 * folder, and a named one takes its place. The process ends with 2 for arguments it can't use, 1
 * for missing content or a failed start, and 0 after a normal end.
 */
using System.Data.Common;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Tomoshibi.Backend;

// The servers alone, for several players on one network.
var values = new Dictionary<string, string>
{
    ["--address"] = "127.0.0.1",
    ["--port"] = ServerOptions.UsualPort.ToString(CultureInfo.InvariantCulture),
    ["--data"] =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "tomoshibi", "server"),
    ["--content"] = Packed(new(AppContext.BaseDirectory)) ?? "",
};
// An odd count leaves a last name without its value; the loop passes over it, so it has to be
// caught here.
var isClear = args.Length % 2 == 0;
for (var i = 0; i + 1 < args.Length; i += 2)
{
    // The name is looked up before the assignment below, which would add an unknown one and so let
    // it pass.
    isClear &= values.ContainsKey(args[i]) && args[i + 1].Length > 0;
    values[args[i]] = args[i + 1];
}
// A port is digits alone, from 0 to 65535, so +80 and 70000 are refused; so is an IPv6 address
// such as ::1.
if (!isClear || !IPAddress.TryParse(values["--address"], out var address) || address.AddressFamily != AddressFamily.InterNetwork
    || !ushort.TryParse(values["--port"], NumberStyles.None, CultureInfo.InvariantCulture, out var port))
{
    Console.Error.WriteLine($"""
        dotnet run --project backend -- [--address 0.0.0.0] [--port {ServerOptions.UsualPort}] [--data FOLDER] [--content FOLDER]
          --address 0.0.0.0  lets other machines join; without it only this one can
        """);
    return 2;
}

// What the game's build has packed lies above the folders that programs are built in.
static string? Packed(DirectoryInfo? above) =>
    above is null ? null
    : Path.Combine(above.FullName, "content") is var folder && Directory.Exists(Path.Combine(folder, "server")) ? folder
    : Packed(above.Parent);

var content = values["--content"];
if (!Directory.Exists(Path.Combine(content, "server")))
{
    Console.Error.WriteLine("There is no content to serve. Run ./play once, or name its folder with --content.");
    return 1;
}
var options = new ServerOptions
{
    DataFolder = values["--data"],
    Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
    ContentFolder = Path.Combine(content, "server"),
    TableFolder = Path.Combine(content, "tables"),
    Port = port,
    Address = address.ToString(),
};
try
{
    await using var server = await GameServer.Start(options);
    Console.WriteLine($"The servers of Tomoshibi listen on {server.Url}");
    await server.WaitForEnd();
    return 0;
}
// A damaged players' file, a folder that can't be written, a port that is taken, an address that this machine hasn't.
catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or DbException or SocketException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
