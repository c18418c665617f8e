/*
 * Plays sounds from three sheets next to a movie that repeats. Each Row adds its sheet, makes a
 * SoundSource and ties to it a button that plays the next cue, a lamp and two sliders for volume
 * and pitch. Lamp and Screen work from Update: the one reads the loudness of its category, the
 * other prepares and starts the movie whenever it has none running.
 */
namespace Tomoshibi.Gallery;

static class SoundScenes
{
    /// <summary>Shines as brightly as its category is loud.</summary>
    sealed class Lamp : Component
    {
        public int Category;
        /// <summary>
        /// The fixed part keeps the lamp visible in silence: a loudness of 0 gives a scale of 0.35,
        /// and 0.5 gives 0.85.
        /// </summary>
        protected override void Update() => Node.LocalScale = new(0.35f + SoundEngine.Loudness(Category));
    }

    /// <summary>Shows a movie again and again.</summary>
    sealed class Screen : Component
    {
        public string Path = "";

        protected override void Update()
        {
            var player = Node.Ensure<MoviePlayer>();
            // While a picture exists and the movie has not ended there is nothing to do. Otherwise
            // Prepare is tried in each frame until it returns true, which covers both the first
            // start and every repeat.
            if ((player.Picture is not null && !player.HasEnded) || !player.Prepare(Path))
                return;
            player.Volume = 0.5f;
            // Handed over after each successful Prepare, so the image does not depend on the
            // player keeping the same picture between rounds.
            Get<RawImage>()!.Source = player.Picture;
            player.Play();
        }
    }

    /// <summary>Effects, music and voices with their volume and pitch, and a movie with its sound.</summary>
    [GalleryScene]
    static void SoundsAndMovie()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        Build.Label(canvas, "さわると止まります", -280, -240, 22);
        var picture = Build.Place(canvas, "Movie", -280, 10, 704, 396).Add<RawImage>();
        // At least one file must match, or the index throws and the rows below are not built.
        picture.Node.Add<Screen>().Path = Directory.GetFiles(Path.Combine(Resources.Folder, "server", "mov"), "opening-*")[0];
        picture.Node.Add<Button>().Clicked = () => picture.Get<MoviePlayer>()!.IsPaused ^= true;

        Row(canvas, "効果音", "internal_se", 230);
        Row(canvas, "音楽", "internal_bgm", 10);
        Row(canvas, "声", "internal_voice", -210);
    }

    static void Row(Node canvas, string title, string file, float y)
    {
        var sheet = SoundEngine.AddSheet("gallery_" + file, Resources.FileOf($"Sound/Android/{file}.acb")!, Resources.FileOf($"Sound/Android/{file}.awb"));
        var cues = sheet.Cues.ToArray();
        var source = Build.Place(canvas, title, 380, y, 480, 200).Add<SoundSource>();
        (source.SheetName, source.FadeOut) = (sheet.Name, 300);

        var lamp = Build.Image(source.Node, Sketch.Draw(120, 120, static art => art.Glow(60, 60, 60)), -180, 20).Node.Add<Lamp>();
        // The first cue speaks for the whole row: the lamp follows its category even while another
        // cue plays. The sheet must hold at least one cue.
        lamp.Category = sheet.Find(cues[0])!.Category;
        var next = 0;
        var plate = WidgetScenes.Plate(source.Node, "Play", 40, 56, 250, 56, WidgetScenes.Round(Sketch.Gold, "#8A5312"));
        var name = WidgetScenes.Fill(plate.Node, title, 24, Color.FromBytes(0x22, 0x2B, 0x4A));
        // Each click takes the next cue and starts over after the last: with three cues the
        // indexes run 0, 1, 2, 0. The inner assignment writes the cue's name on the plate and
        // passes the same name to Play.
        var button = plate.Node.Add<Button>();
        (button.Target, button.Clicked) = (plate, () => source.Play(name.Value = cues[next++ % cues.Length]));

        WidgetScenes.Slider(source.Node, 40, 0).ValueChanged += volume => source.Volume = volume;
        Build.Label(source.Node, "大きさ", 205, 0, 18);
        var pitch = WidgetScenes.Slider(source.Node, 40, -50);
        // Spreads the slider's share evenly around zero: 0 gives -1200, 0.5 gives 0 and 1 gives
        // 1200. The start value of 0.5 below is therefore the unchanged pitch.
        pitch.ValueChanged += share => source.Pitch = share * 2400f - 1200f;
        pitch.Value = 0.5f;
        Build.Label(source.Node, "高さ", 205, -50, 18);
    }
}
