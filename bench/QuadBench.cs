namespace Tomoshibi.Bench;

/// <summary>Textured quads of 32 x 32, blended, off-screen; MonoGame's sprite batch draws the same.</summary>
static class QuadBench
{
    const int Count = 20_000;

    public static void Run()
    {
        Frame.Reset();
        Window.Open("quads", 1334, 750, offscreen: true);
        var pixels = new byte[32 * 32 * 4];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = (byte)(i % 4 == 3 ? 200 : i);
        var sprite = new Sprite(Texture.FromPixels(32, 32, pixels));
        new Node("Camera").Add<Camera>();
        var places = Enumerable.Range(0, Count).Select(i => new Vector2(i * 7919L % 1300, i * 104729L % 720)).ToArray();
        foreach (var place in places)
        {
            var renderer = new Node("Quad").Add<SpriteRenderer>();
            renderer.Sprite = sprite;
            renderer.Node.LocalPosition = new(place - new Vector2(650, 360), 0);
        }
        var time = Measure.Milliseconds(Display.Draw, finish: () => Display.CaptureTexture());
        Console.WriteLine($"quads     {Count / time * 1000,10:0} a second ({time:0.0} ms for {Count})");
        Window.Close();
        Frame.Reset();

        using var other = new MonoGameQuads(1334, 750, pixels, places);
        other.Run();
        Console.WriteLine($"  MonoGame{Count / other.Milliseconds * 1000,10:0} a second ({other.Milliseconds:0.0} ms)");
    }
}
