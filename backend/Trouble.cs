using System.Collections.Concurrent;

namespace Tomoshibi.Backend;

/// <summary>What a test lets go wrong with the next answer to an operation. The operation itself is carried out, as on a bad line.</summary>
public sealed class Trouble
{
    readonly ConcurrentDictionary<string, ConcurrentQueue<Func<HttpContext, string, Task<string?>>>> planned = new();
    int answers;

    /// <summary>Every so many answers are lost; 0 loses none.</summary>
    public int LosesEvery { get; set; }

    /// <summary>Paths that nobody answers while this says so, those of the content included.</summary>
    public Func<string, bool>? Cuts { get; set; }

    /// <summary>While this is set, nobody stays connected to the players' rooms.</summary>
    public bool CutsRooms { get; set; }

    /// <summary>Paths that bring nonsense while this says so.</summary>
    public Func<string, bool>? Spoils { get; set; }
    public string Nonsense { get; set; } = "nonsense";

    /// <summary>The answer never arrives: the connection breaks.</summary>
    public void DropNext(string path) => Plan(path, static (context, _) => { context.Abort(); return Task.FromResult<string?>(null); });
    public void DelayNext(string path, TimeSpan time) => Plan(path, async (_, answer) => { await Task.Delay(time); return answer; });
    public void GarbleNext(string path) => Plan(path, static (_, answer) => Task.FromResult<string?>(answer[..(answer.Length / 2)] + "~"));
    /// <summary>One byte of the answer's last text is none that a text can have.</summary>
    public void BreakNext(string path) => Plan(path, static async (context, answer) =>
    {
        var bytes = System.Text.Encoding.UTF8.GetBytes(answer);
        bytes[Array.LastIndexOf(bytes, (byte)'"') - 1] = 0xFF;
        await context.Response.Body.WriteAsync(bytes);
        return null;
    });
    /// <summary>That text instead of the answer.</summary>
    public void AnswerNext(string path, string text, int status = 200) =>
        Plan(path, (context, _) => { context.Response.StatusCode = status; return Task.FromResult<string?>(text); });

    internal Task<string?> Meet(HttpContext context, string path, string answer)
    {
        if (LosesEvery > 0 && Interlocked.Increment(ref answers) % LosesEvery == 0)
        {
            context.Abort();
            return Task.FromResult<string?>(null);
        }
        return planned.TryGetValue(path, out var queue) && queue.TryDequeue(out var trouble) ? trouble(context, answer) : Task.FromResult<string?>(answer);
    }

    void Plan(string path, Func<HttpContext, string, Task<string?>> trouble) => planned.GetOrAdd(path, static _ => new()).Enqueue(trouble);
}
