/*
 * Skeleton figures from SampleFigure are shown playing, following and in grey. Skeletons shares
 * one figure among all its skeletons, and a Follower carries sparks along with a hand. Grey swaps
 * shaders through BlendRenderer, the common base of skeletons and particle systems, so the same
 * two local functions serve both.
 */
namespace Tomoshibi.Gallery;

static class FigureScenes
{
    /// <summary>Figures of twenty bones: every animation, a second skin, a tint, a follower of a bone, and a crowd.</summary>
    [GalleryScene]
    static void Skeletons()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var figure = SampleFigure.Make();
        foreach (var (x, animation, skin) in new[] { (-480f, "stand", ""), (-220f, "move", ""), (40f, "jump", "ember"), (300f, "stand", "") })
        {
            var skeleton = Build.Place(canvas, animation, x, 20, 10, 10).Add<Skeleton>();
            skeleton.Figure = figure;
            skeleton.InitialSkin = skin;
            skeleton.Loops = true;
            skeleton.AnimationName = animation;
            skeleton.Node.LocalScale = new(1.4f);
            if (x > 200)
                skeleton.Color = Color.FromBytes(0x9A, 0x6B, 0xD6);
            Build.Label(canvas, animation + (skin == "" ? "" : $" ({skin})"), x, -20);
            // The sparks are a child of the skeleton's node, so the bone's coordinates can be used
            // as a local position and the scale of 1.4 applies to them as well.
            if (animation == "move")
            {
                var sparks = Build.Place(skeleton.Node, "sparks", 0, 0, 1, 1);
                sparks.Add<ParticleSystem>().Effect = "sparks";
                sparks.Add<Follower>().Skeleton = skeleton;
            }
        }
        for (var i = 0; i < 24; i++)
        {
            var skeleton = Build.Place(canvas, "crowd", -600 + i * 52, -300, 10, 10).Add<Skeleton>();
            skeleton.Figure = figure;
            // Each start is moved on by 0.13 seconds, so the crowd does not move in step: number
            // 10 begins at 1.3. Play may return null, so the animation's name must exist in the
            // figure.
            skeleton.Play(0, i % 3 == 0 ? "jump" : "move", true)!.Time = i * 0.13f;
            // Every second figure is mirrored by a negative width.
            skeleton.Node.LocalScale = new(i % 2 == 0 ? 0.6f : -0.6f, 0.6f, 1);
        }
    }

    /// <summary>
    /// A figure and a cloud of sparks, and both with their colours switched off: lights stay lights, and a figure that comes later is grey too.
    /// </summary>
    [GalleryScene]
    static void Grey()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas, "#182041 #2E9A6D");
        foreach (var (x, isGrey) in new[] { (-320f, false), (320f, true) })
        {
            var skeleton = Build.Place(canvas, "figure", x - 130, -60, 10, 10).Add<Skeleton>();
            var sparks = Build.Place(canvas, "sparks", x + 60, -60, 10, 10).Add<ParticleSystem>();
            // Done before the figure and the effect are set, so materials made by those later
            // steps have to be caught through the event.
            if (isGrey)
            {
                SwitchOff(skeleton);
                SwitchOff(sparks);
            }
            skeleton.Figure = SampleFigure.Make();
            skeleton.Play(0, "stand", true);
            skeleton.Node.LocalScale = new(2f);
            sparks.Effect = "sparks";
            sparks.Node.LocalScale = new(2f);
            Build.Label(canvas, isGrey ? "grey" : "in colour", x, -150);
        }

        // Both halves are needed: the first paints the materials that exist already, the second
        // those made from now on. Without the event, newly made materials would appear in colour.
        static void SwitchOff(BlendRenderer renderer)
        {
            Paint(renderer.OwnMaterials);
            renderer.MaterialsMade += Paint;
        }

        static void Paint(Material[] materials)
        {
            foreach (var material in materials)
                material.Shader = Shader.Find("Sprites/Monochrome")!;
        }
    }

    sealed class Follower : Component
    {
        public Skeleton Skeleton = null!;

        /// <summary>
        /// Runs in the late pass, so that the hand has been posed for this frame and the sparks do
        /// not trail behind. If the figure has no such bone, the sparks stay where they are.
        /// </summary>
        protected override void LateUpdate()
        {
            if (Skeleton.Bone("hand_r") is { } hand)
                Node.LocalPosition = new(hand.X, hand.Y, 0);
        }
    }
}
