/*
 * Shows the built people and shades in two gallery scenes, reading them from folders that Figures
 * finds on disk. People sets up a person, a toy and an empty label, which Parade then looks up by
 * node name and fills turn by turn. Crowd loads every folder once into a grid of toys, and Drill
 * gives them all the same motion from one shared time. Without any folder starting with "c",
 * People shows only the build command.
 */
namespace Tomoshibi.Gallery;

/// <summary>The people and shades as <c>dotnet run --project content/build -- people</c> has made them.</summary>
static class PeopleScenes
{
    /// <summary>One person after the other speaks, makes faces and gestures; their toy does what it can beside them.</summary>
    [GalleryScene]
    static void People()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        // Parade divides by the number of these folders, so it may only be added when there is at
        // least one.
        if (Figures("c").Length == 0)
        {
            Build.Label(canvas, "dotnet run --project content/build -- people", 0, 0, 24);
            return;
        }
        var place = Build.Place(canvas, "Person", -260, 0, 900, 900);
        place.Add<IllustrationPlayer>();
        place.Add<RawImage>();
        Build.Place(canvas, "Toy", 360, -200, 10, 10).Add<Skeleton>();
        Build.Label(canvas, "", 360, 300, 20);
        canvas.Add<Parade>();
    }

    /// <summary>All toys and shades stand, and all at once run, fight and cheer.</summary>
    [GalleryScene]
    static void Crowd()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var figures = Figures("");
        foreach (var (i, folder) in figures.Index())
        {
            // Eight to a row: toy 9 stands in the second column of the second row, at -600 + 165 =
            // -435 and 130 - 235 = -105.
            var toy = Build.Place(canvas, Path.GetFileName(folder), -600 + i % 8 * 165, 130 - i / 8 * 235, 10, 10).Add<Skeleton>();
            toy.Figure = Figure.Read(toy.Node.Name, File.ReadAllBytes(Path.Combine(folder, "mini.bytes")));
            toy.InitialSkin = "normal";
            // Needs the figure set above, since its bounds choose the scale.
            toy.Node.LocalScale = new(toy.Figure!.Data.Bounds[3] > 240 ? 50 : 90);
        }
        canvas.Add<Drill>();
    }

    /// <summary>
    /// Climbs from the program's folder to the nearest ancestor holding artifacts/people, and
    /// returns its folders whose names begin with kind, in ordinal order. An empty kind takes them
    /// all; the result is empty when no ancestor fits.
    /// </summary>
    static string[] Figures(string kind)
    {
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above is not null; above = above.Parent)
            if (Path.Combine(above.FullName, "artifacts", "people") is var made && Directory.Exists(made))
                return [.. Directory.GetDirectories(made, kind + "*").Order(StringComparer.Ordinal)];
        return [];
    }

    sealed class Parade : Component
    {
        const float Turn = 2.5f;
        static readonly (string Face, string Gesture, string Motion)[] acts =
            [("平常", "腕タイプ_1", "stand"), ("笑顔", "手を振る", "move"), ("驚き", "身を引く", "damage"), ("得意", "灯り掲げ", "attack1_1"), ("微笑", "お辞儀", "clear")];

        int step = -1;
        /// <summary>
        /// Starts full, so the first update already begins step 0.
        /// </summary>
        float time = Turn;

        protected override void Update()
        {
            var player = Node.Find("Person")!.Get<IllustrationPlayer>()!;
            var toy = Node.Find("Toy")!.Get<Skeleton>()!;
            time += Clock.Delta;
            // The mouth moves only during a person's first act; the negative half of the sine is
            // cut to 0, which closes it between syllables.
            player.SetVariable("face_talk", MathF.Max(0f, 5f * MathF.Sin(time * 14f)) * (step % acts.Length == 0 ? 1 : 0));
            if (time < Turn)
                return;
            time = 0;
            step++;
            // A person stays for all five acts: step 7 is the second person's third act, and after
            // the last person the first returns.
            var folder = Figures("c") is var all ? all[step / acts.Length % all.Length] : "";
            var (face, gesture, motion) = acts[step % acts.Length];
            if (step % acts.Length == 0)
            {
                player.Illustration = Illustration.Read(folder, File.ReadAllBytes(Path.Combine(folder, "illustration.bytes")));
                player.Scale = 0.42f;
                player.PlayTimeline("初期化", 0);
                player.Get<RawImage>()!.Source = player.Picture;
                toy.Figure = Figure.Read(folder, File.ReadAllBytes(Path.Combine(folder, "mini.bytes")));
                toy.Node.LocalScale = new(180);
            }
            player.PlayTimeline(face, 0);
            // Faces go to slot 0 and gestures to slot 1, where the reset is sent before each new
            // gesture.
            player.PlayTimeline("動作リセット", 1);
            player.PlayTimeline(gesture, 1);
            toy.Loops = true;
            toy.AnimationName = motion;
            Node.Find("Label")!.Get<Text>()!.Value = $"{Path.GetFileName(folder)}  {face}・{gesture}  {motion}";
        }
    }

    sealed class Drill : Component
    {
        static readonly string[] motions = ["stand", "move", "attack1_1", "damage", "skill", "clear", "down"];

        float time;

        protected override void Update()
        {
            time += Clock.Delta;
            foreach (var toy in Node.Children.Select(child => child.Get<Skeleton>()).Where(toy => toy != null))
            {
                toy!.Loops = true;
                // At 5 seconds, 5 / 2.4 gives index 2, "attack1_1"; the round starts again after 7
                // × 2.4 = 16.8 seconds.
                toy.AnimationName = motions[(int)(time / 2.4f) % motions.Length];
            }
        }
    }
}
