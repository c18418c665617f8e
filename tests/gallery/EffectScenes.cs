namespace Tomoshibi.Gallery;

static class EffectScenes
{
    static void Show(Node canvas, string effect, string name, float x, float y)
    {
        Build.Place(canvas, name, x, y, 10, 10).Add<ParticleSystem>().Effect = effect;
        Build.Label(canvas, name, x, -330);
    }

    /// <summary>Sparks of a lantern, fireflies, embers on the wind, and a falling star.</summary>
    [GalleryScene]
    static void Lights()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        Build.Place(canvas, "embers", 0, 0, 10, 10).Add<ParticleSystem>().Effect = "embers";
        Show(canvas, "sparks", "火の粉", -480, -120);
        Show(canvas, "fireflies", "ほたる", 60, -100);
        Show(canvas, "falling_star", "流れ星", 320, 120);
    }

    /// <summary>A burst of light and paper, again and again.</summary>
    [GalleryScene]
    static void Bursts()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var system = Build.Place(canvas, "burst", 0, 40, 10, 10).Add<ParticleSystem>();
        system.Effect = "paper_light";
        system.CallLater(() => system.Play(), 3f, 3f);
    }
}
