using System.Text.Json;
using Tomoshibi.Backend;

// The servers alone, for several players on one network: --port N --data FOLDER --address ADDRESS --content FOLDER
string Value(string name, string fallback) => Array.IndexOf(args, name) is >= 0 and var index && index + 1 < args.Length ? args[index + 1] : fallback;

var content = Value("--content", Path.Combine(AppContext.BaseDirectory, "content"));
await using var server = await GameServer.Start(new ServerOptions
{
    DataFolder = Value("--data", Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "tomoshibi", "server")),
    Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
    ContentFolder = Path.Combine(content, "server"),
    TableFolder = Path.Combine(content, "tables"),
    Port = int.Parse(Value("--port", "8470")),
    Address = Value("--address", "127.0.0.1"),
});
Console.WriteLine($"The servers of Tomoshibi listen on {server.Url}");
await server.WaitForEnd();
return 0;
