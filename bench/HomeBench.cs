/*
 * Loads the home page into an offscreen window and times its frames, first without drawing and
 * then with it. Frame and Window are shared by the whole process, hence the reset at both ends.
 */
using Tomoshibi.Gallery;

namespace Tomoshibi.Bench;

/// <summary>What moves on the home page: at least 30 pictures a second without a graphics chip.</summary>
static class HomeBench
{
    public static void Run()
    {
        Frame.Reset();
        Window.Open("home", 1334, 750, offscreen: true);
        GalleryScenes.Define();
        Scenes.Load("Gallery/Home");
        // Steps until the camera's node exists, so that loading isn't measured.
        while (Node.FindAnywhere("CameraCenter") == null)
            Frame.Run(1f / 30f);
        var logic = Measure.Milliseconds(() => Frame.Run(1f / 30f, draw: false), 0.5);
        var picture = Measure.Milliseconds(() => Frame.Run(1f / 30f), finish: () => Gpu.Api.Finish());
        Console.WriteLine($"home      {1000 / picture,10:0} pictures a second ({picture:0.00} ms, {logic:0.00} ms of them logic)");
        Window.Close();
        Frame.Reset();
    }
}
