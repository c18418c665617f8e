/*
 * Builds two scenes that show motion. Panels lays out ten cards, and on each one an Animator runs
 * the state machine whose name the card bears, while an Asker keeps feeding it triggers. Curves
 * plots the values of the Ease enum as dots and sends a light along each plot with a looping
 * tween. Both draw their pictures through Sketch when the scene opens.
 */
namespace Tomoshibi.Gallery;

static class MotionScenes
{
    /// <summary>Sets one trigger after another, with a pause between.</summary>
    sealed class Asker : Component
    {
        public string[] Triggers = [];
        int next;

        protected override void Start() => CallLater(Ask, 0.4f, 1f);

        /// <summary>
        /// The counter keeps growing and the remainder wraps it, so two triggers come as 0, 1, 0,
        /// 1. Triggers must hold a name by the first call, since a remainder by zero throws.
        /// </summary>
        void Ask() => Get<Animator>()!.SetTrigger(Triggers[next++ % Triggers.Length]);
    }

    static void Panel(Node canvas, string machine, float x, float y, params string[] triggers)
    {
        var panel = Build.Place(canvas, machine, x, y, 280, 150);
        panel.Add<CanvasGroup>();
        var back = Build.Image(panel, Sketch.Draw(280, 150, art =>
        {
            art.Fill("M14 3H230L276 75L230 147H14Q3 147 3 136V14Q3 3 14 3Z", Sketch.Paper);
            art.Line("M14 3H230L276 75L230 147H14Q3 147 3 136V14Q3 3 14 3Z", Sketch.Gold, 4);
        }), 0, 0);
        back.Node.Name = "Back";
        Build.Label(panel, machine, -14, 0, 26).Color = Color.FromBytes(0x3A, 0x2A, 0x1A);
        panel.Add<Animator>().Machine = machine;
        // Setting the triggers after Add is enough: Start only schedules Ask, which reads the
        // array when it runs.
        panel.Add<Asker>().Triggers = triggers;
    }

    /// <summary>The shared machines of panels, lists and rows, opening and closing.</summary>
    [GalleryScene]
    static void Panels()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        Panel(canvas, "panel", -460, 200, "Open", "Close");
        Panel(canvas, "panel_up", -150, 200, "Open", "Close");
        Panel(canvas, "panel_down", 160, 200, "Open", "Close");
        Panel(canvas, "panel_fade", 470, 200, "Open", "Close");
        Panel(canvas, "frame", -460, 0, "FrameIn", "FrameOut");
        Panel(canvas, "frame_left", -150, 0, "FrameIn", "FrameOut");
        Panel(canvas, "frame_up", 160, 0, "FrameIn", "FrameOut");
        Panel(canvas, "frame_two_sides", 470, 0, "FrameIn", "RightOut", "RightIn", "FrameOut");
        Panel(canvas, "slide", -460, -200, "SlideIn", "SlideOut");
        Panel(canvas, "fade", -150, -200, "FadeIn", "FadeOut");
    }

    /// <summary>All curves of a tween, each with a light that runs along it.</summary>
    [GalleryScene]
    static void Curves()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var dot = Sketch.Draw(6, 6, art => art.Circle(3, 3, 2.5f, "#EFDDB8"));
        var lamp = Sketch.Draw(26, 26, art => { art.Glow(13, 13, 13); art.Circle(13, 13, 5, "#FFF8E8"); });
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // Nine plots to a row: the ease with value 10 lands in column 1 of row 1, at -450, 90.
            var place = Build.Place(canvas, ease.ToString(), -600 + (int)ease % 9 * 150, 270 - (int)ease / 9 * 180, 110, 90);
            for (var i = 0; i <= 36; i++)
                Build.Image(place, dot, i / 36f * 110 - 55, Tweens.At(ease, i / 36f) * 90 - 45, 3, 3);
            Build.Label(place, ease.ToString(), 0, -78, 13);
            var light = Build.Image(place, lamp, -55, -45).Node;
            // The tween itself stays linear, so the light crosses evenly and only its height
            // follows the curve, by the same formula as the dots.
            Tweens.Value(light, 0f, 1f, 2f,
                share => light.AnchoredPosition = new(share * 110 - 55, Tweens.At(ease, share) * 90 - 45), Ease.Linear, loop: TweenLoop.Loop);
        }
    }
}
