/*
 * Illustrated people and skeleton toys are set in motion here, with nothing for the viewer to do.
 * Person makes a player and shows its picture on a canvas; Faces gives each player a Director,
 * which changes faces and moves the mouth from Update, while Pushes drives its players with
 * repeated delayed calls. Toys needs no clock, because the end of each motion starts the next.
 * Road leaves the canvas out and places toys, effects and a person directly before a camera with
 * perspective.
 */
namespace Tomoshibi.Gallery;

static class PeopleScenes
{
    /// <summary>Plays one thing after another, and lets the mouth speak.</summary>
    sealed class Director : Component
    {
        /// <summary>
        /// Pairs that are played together: the face with 0 and the gesture with 1 as second
        /// argument, so that neither takes the other's place.
        /// </summary>
        static readonly (string Face, string Gesture)[] scenes =
        [
            ("平常", "腕タイプ_1"), ("笑顔", "手を振る"), ("微笑", "お辞儀"), ("驚き", "身を引く"), ("怒り", "首振り"),
            ("悲しみ", "うつむく"), ("得意", "灯り掲げ"), ("喜び", "はずむ"), ("照れ", "照れ動作"), ("眠り", "舟をこぐ"),
        ];

        /// <summary>
        /// Seconds until the next pair. It starts at zero, so the first Update already plays one.
        /// </summary>
        float left;
        int next;
        bool mouthOpen;
        float mouthLeft;

        /// <summary>
        /// Has to be set before the first Update, which uses it without a check; Faces does so
        /// right after adding the component. The label may stay null, and then only the text is
        /// left out.
        /// </summary>
        public IllustrationPlayer Player = null!;
        public Text? Label;

        protected override void Update()
        {
            // The countdown is set anew instead of being added to, so a very long frame leads to
            // one change and not to several at once.
            if ((left -= Clock.Delta) <= 0f)
            {
                left = 2.4f;
                var (face, gesture) = scenes[next++ % scenes.Length];
                // The reset and the gesture both play with 1, so the reset must come first; after
                // the gesture it would take its place.
                Player.PlayTimeline("動作リセット", 1);
                Player.PlayTimeline(face, 0);
                Player.PlayTimeline(gesture, 1);
                if (Label is { } label)
                    label.Value = $"{face}　{gesture}";
            }
            // The mouth has its own countdown and goes on through changes of face. The value flips
            // between 5 and 0 every 0.15 seconds, beginning with 5, and the same 0.15 is handed to
            // SetVariable.
            if ((mouthLeft -= Clock.Delta) <= 0f)
            {
                mouthLeft = 0.15f;
                mouthOpen = !mouthOpen;
                Player.SetVariable("face_talk", mouthOpen ? 5f : 0f, 0.15f, 1f);
            }
        }
    }

    static IllustrationPlayer Person(Node canvas, float x, float y, float scale, float height)
    {
        // The player's node gets no parent; what appears on the canvas is the RawImage, which
        // shows the player's Picture. Moving the view therefore means x and y, while scale and
        // height move the person within the picture.
        var player = new Node("Player").Add<IllustrationPlayer>();
        player.Illustration = Resources.Load<Illustration>("AssetBundle/chara/motion_image/c01001");
        player.Scale = scale;
        player.Coordinate = new(0, height);
        Build.Place(canvas, "View", x, y, 750, 750).Add<RawImage>().Source = player.Picture;
        return player;
    }

    /// <summary>A person breathes, blinks, speaks and shows face after face.</summary>
    [GalleryScene]
    static void Faces()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        // One person at half size, and one at full size shifted by -400 within the view.
        foreach (var (x, scale, height) in new[] { (-320f, 0.5f, 0f), (280f, 1f, -400f) })
        {
            var player = Person(canvas, x, 0, scale, height);
            var director = player.Node.Add<Director>();
            director.Player = player;
            director.Label = Build.Label(canvas, "", x, -340);
        }
    }

    /// <summary>Three who are pushed again and again: hair, cloth and lantern follow. One moves in steps, one is half there.</summary>
    [GalleryScene]
    static void Pushes()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        for (var i = 0; i < 3; i++)
        {
            var player = Person(canvas, -420 + i * 420, 0, 0.65f, -150);
            player.PlayTimeline("平常", 0);
            player.StepUpdate = i == 1;
            player.Color = i == 2 ? Color.White with { A = 0.5f } : Color.White;
            // Declared inside the loop, so each player has its own side. The sign flips before
            // use: the first push is -1 at 0.5 seconds, the release follows at 1, the opposite
            // push at 2.5 and its release at 3.
            var side = 1f;
            player.CallLater(() => Push(side = -side), 0.5f, 2f);
            player.CallLater(() => Push(0f), 1f, 2f);

            void Push(float force)
            {
                foreach (var group in (string[])["hair", "bust", "parts"])
                    player.SetOuterForce(group, force, 0f);
            }
        }
    }

    /// <summary>The toys of three people, with every motion that they know, one after another.</summary>
    [GalleryScene]
    static void Toys()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        foreach (var (i, id) in new[] { "c01001", "c00130", "c00570" }.Index())
        {
            var toy = Build.Place(canvas, id, -400 + i * 400, -180, 10, 10).Add<Skeleton>();
            toy.Node.LocalScale = new(180f);
            toy.Figure = Resources.Load<Figure>("people/" + id);
            // Without a loaded figure there are no animations to list, so this toy gets neither
            // label nor motion and the others go on.
            if (toy.Figure is not { } figure)
                continue;
            var label = Build.Label(canvas, "stand", -400 + i * 400, -300);
            string[] motions = [.. figure.Animations];
            // Starts at 0, 7 and 14, so that the three toys are at different points of their
            // lists.
            var next = i * 7;
            toy.AnimationName = "stand";
            // Each motion plays once without looping, and its end calls this handler again, which
            // keeps the chain alive. A motion played with looping on would change when the handler
            // runs. The index wraps, so the list starts over after its last motion.
            toy.Completed += _ =>
            {
                label.Value = motions[next++ % motions.Length];
                toy.Play(0, label.Value, false);
            };
        }
    }

    /// <summary>Toys in a world with depth, some mirrored, with effects that face the camera; behind them a person who is drawn without a texture.</summary>
    [GalleryScene]
    static void Road()
    {
        var camera = Build.Camera();
        camera.IsFlat = false;
        camera.FieldOfView = 26f;
        camera.Background = Color.FromBytes(0x18, 0x20, 0x41);
        camera.Node.LocalPosition = new(0, 2.2f, -9);
        camera.Node.LocalEulerAngles = new(10, 0, 0);
        string[] effects = ["lantern_glow", "hit_light_burst", "shade_fade", "lantern_flare", "shade_ready"];
        for (var i = 0; i < effects.Length; i++)
        {
            // Each toy stands further right and deeper than the one before: the first at x -2.6
            // and z 0, the fifth at x 2.2 and z 2.8. Odd ones are mirrored by a negative x scale,
            // which their effects inherit as children.
            var place = new Node("Toy") { LocalPosition = new(-2.6f + i * 1.2f, 0, i * 0.7f), LocalScale = new(i % 2 == 0 ? 1 : -1, 1, 1) };
            var toy = place.Add<Skeleton>();
            toy.Figure = Resources.Load<Figure>(i % 2 == 0 ? "people/c00130" : "people/c00570");
            toy.Play(0, "move", true);
            var effect = new Node("Effect", place) { LocalPosition = new(0, 0.6f, 0) }.Add<ParticleSystem>();
            effect.Effect = "battle/" + effects[i];
            effect.Loops = true;
        }
        // The illustration is measured in hundreds of units and the world in single ones, hence
        // the tiny scale: 1000 units become 1.5.
        var person = new Node("Person") { LocalPosition = new(3f, 1.3f, 2.6f), LocalScale = new(0.0015f) }.Add<IllustrationPlayer>();
        person.RendersToTexture = false;
        person.Illustration = Resources.Load<Illustration>("AssetBundle/chara/motion_image/c01001");
        person.PlayTimeline("笑顔", 0);
    }
}
