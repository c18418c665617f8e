using System.Text.Json;
using Tomoshibi.Backend;

// The servers alone, for several players on one network: --port N --data FOLDER --address ADDRESS --content FOLDER
string Value(string name, string fallback) => Array.IndexOf(args, name) is >= 0 and var index && index + 1 < args.Length ? args[index + 1] : fallback;

// What the game's build has packed lies above the folders that programs are built in.
static string? Packed(DirectoryInfo? above) =>
    above is null ? null
    : Path.Combine(above.FullName, "content") is var folder && Directory.Exists(Path.Combine(folder, "server")) ? folder
    : Packed(above.Parent);

var content = Value("--content", Packed(new(AppContext.BaseDirectory)) ?? "");
if (!Directory.Exists(Path.Combine(content, "server")))
{
    Console.Error.WriteLine("There is no content to serve. Run ./play once, or name its folder with --content.");
    return 1;
}
var options = new ServerOptions
{
    DataFolder = Value("--data",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "tomoshibi", "server")),
    Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
    ContentFolder = Path.Combine(content, "server"),
    TableFolder = Path.Combine(content, "tables"),
    Port = int.Parse(Value("--port", "8470")),
    Address = Value("--address", "127.0.0.1"),
};
try
{
    await using var server = await GameServer.Start(options);
    Console.WriteLine($"The servers of Tomoshibi listen on {server.Url}");
    await server.WaitForEnd();
    return 0;
}
// A damaged players' file, a folder that can't be written, a port that is taken.
catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
