using System.Diagnostics;
using System.Globalization;

namespace Tomoshibi.Bench;

/// <summary>Textured quads of 32 x 32, off-screen; MonoGame's sprite batch draws the same.</summary>
static class QuadBench
{
    const int Count = 20_000, Edge = 32, Rounds = 4;
    const byte Solid = 255, Clear = 200;

    static readonly Vector2[] places = [.. Enumerable.Range(0, Count).Select(i => new Vector2(i * 7919L % 1300, i * 104729L % 720))];

    public static void Run()
    {
        Run("quads, a picture without holes", Solid);
        Run("quads, light shines through", Clear);
    }

    /// <summary>By turns, so that a busy moment of the machine counts for neither.</summary>
    static void Run(string title, byte alpha)
    {
        var (ours, theirs) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            ours = Math.Min(ours, Ours(alpha));
            theirs = Math.Min(theirs, Theirs(alpha));
        }
        Console.WriteLine($"{title,-32}{Count / ours * 1000,10:0} a second ({ours:0.0} ms); MonoGame {Count / theirs * 1000:0} ({theirs:0.0} ms)");
    }

    /// <summary>In a process of its own: two libraries that open and close the graphics device in one end in a crash.</summary>
    static double Theirs(byte alpha)
    {
        var start = new ProcessStartInfo("dotnet", ["exec", typeof(QuadBench).Assembly.Location, "monogame", $"{alpha}"]) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        return double.Parse(process.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
    }

    public static void RunMonoGame(byte alpha)
    {
        using var game = new MonoGameQuads(1334, 750, Pixels(alpha), places);
        game.Run();
        Console.WriteLine(game.Milliseconds.ToString(CultureInfo.InvariantCulture));
    }

    static byte[] Pixels(byte alpha)
    {
        var pixels = new byte[Edge * Edge * 4];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = i % 4 == 3 ? alpha : (byte)(i * 7 % alpha);
        return pixels;
    }

    static double Ours(byte alpha)
    {
        Frame.Reset();
        Window.Open("quads", 1334, 750, offscreen: true);
        var sprite = new Sprite(Texture.FromPixels(Edge, Edge, Pixels(alpha)));
        var camera = new Node("Camera").Add<Camera>();
        camera.Target = new(1334, 750);
        foreach (var place in places)
        {
            var renderer = new Node("Quad").Add<SpriteRenderer>();
            renderer.Sprite = sprite;
            renderer.Node.LocalPosition = new(place - new Vector2(650, 360), 0);
        }
        // A picture that stands still would not be painted again.
        var step = 0;
        var time = Measure.Milliseconds(() =>
        {
            camera.Node.LocalPosition = new(++step % 2, 0, 0);
            Display.Draw();
        }, seconds: 1.5, finish: () => Gpu.Api.Finish());
        Window.Close();
        Frame.Reset();
        return time;
    }
}
