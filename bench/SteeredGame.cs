/*
 * Starts the game in a child process with a temporary data folder and talks to it over redirected
 * standard input and output. A request is one line holding a JSON array, and the next line of
 * output is taken as its answer, so calls to Ask must not overlap. Scene, IsShown and Tap all go
 * through Ask.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Tomoshibi.Bench;

/// <summary>The built game as its own process, steered a step at a time.</summary>
sealed class SteeredGame : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("tomoshibi-bench-");
    readonly Process process;

    public SteeredGame(string scene, params string[] wishes)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "..", "..", "app", "release", "Tomoshibi.dll");
        process = Process.Start(new ProcessStartInfo("dotnet", ["exec", program, "--steered", "--data", folder.FullName, "--scene", scene, .. wishes])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true,
        })!;
    }

    public string Scene => Ask("scene").GetString()!;

    public JsonElement Ask(params object[] words)
    {
        process.StandardInput.WriteLine(JsonSerializer.Serialize(words));
        process.StandardInput.Flush();
        var answer = JsonDocument.Parse(process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the game has ended")).RootElement;
        // Failures are printed before the outcome is looked at, so they are seen even when the
        // answer is an error and this throws.
        foreach (var failure in answer.GetProperty("failures").EnumerateArray())
            Console.Error.WriteLine(failure.GetString());
        return answer.TryGetProperty("ok", out var value) ? value : throw new InvalidOperationException(answer.GetProperty("error").GetString());
    }

    public bool IsShown(string name) => Ask("find", name).ValueKind == JsonValueKind.Object;

    public void Tap(string name)
    {
        Ask("press", name);
        Ask("release");
    }

    public void Dispose()
    {
        // The process must have ended before its data folder is deleted, or it could still hold
        // files there.
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
        folder.Delete(recursive: true);
    }
}
