/*
 * Particle effects are placed on a canvas by name, in three scenes. Show sets up an effect once
 * with a caption, while Repeat also plays it again on a timer, for effects that soon end. Those
 * that cover the whole picture are added directly, without a caption.
 */
namespace Tomoshibi.Gallery;

static class EffectScenes
{
    /// <summary>
    /// Captions share one line at y -330 whatever the height of the effect, so two effects with
    /// nearly the same x would have overlapping names.
    /// </summary>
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

    /// <summary>Short effects, again and again.</summary>
    [GalleryScene]
    static void Bursts()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        Repeat(canvas, "paper_light", -420, 60, 1f);
        Repeat(canvas, "level_up", 20, -60, 1f);
        Repeat(canvas, "touch", 420, 60, 1f);
    }

    /// <summary>Paper and blossoms that fall over the whole picture.</summary>
    [GalleryScene]
    static void Falling()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        Build.Place(canvas, "petals", 0, 0, 10, 10).Add<ParticleSystem>().Effect = "petals";
        Repeat(canvas, "confetti", 0, 390, 1f);
    }

    static void Repeat(Node canvas, string effect, float x, float y, float scale)
    {
        var system = Build.Place(canvas, effect, x, y, 1, 1).Add<ParticleSystem>();
        system.Node.LocalScale = new(scale);
        system.Effect = effect;
        // Plays again after 2 seconds and then every 2 seconds, so an effect that takes longer is
        // started anew before it is over.
        system.CallLater(() => system.Play(), 2f, 2f);
        // The label hangs on the canvas and not on the effect's node, so the scale leaves it
        // alone.
        Build.Label(canvas, effect, x, y - 100, 16);
    }
}
