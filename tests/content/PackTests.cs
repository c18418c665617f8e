/*
 * Runs the packer on a small checkout in a temporary folder and looks at the sprites, the cache
 * and the bundles it leaves. The constructor points the cache variable into that folder and writes
 * a palette with two drawings; each test adds its own sources through Write and calls Pack.Run,
 * which returns 0 on success and 1 on a fault. The environment variable and Resources.Folder are
 * shared by the whole process, so Dispose resets them along with deleting the folder.
 */
using System.Security.Cryptography;
using System.Xml.Linq;
using Tomoshibi.Content;

namespace Tomoshibi.Tests;

/// <summary>Packs a tiny checkout of its own.</summary>
public sealed class PackTests : Stage
{
    const string CacheVariable = "TOMOSHIBI_CACHE";

    readonly string root = Directory.CreateTempSubdirectory("checkout-").FullName;
    /// <summary>
    /// Remembered when the instance is made, before a test points Resources at its own output.
    /// </summary>
    readonly string folderBefore = Resources.Folder;

    string Output => Path.Combine(root, "packed");
    string Cache => Path.Combine(root, "cache");

    public PackTests()
    {
        Environment.SetEnvironmentVariable(CacheVariable, Cache);
        // Lies directly in the root, whereas Write puts its files under content.
        Directory.CreateDirectory(Path.Combine(root, "tables"));
        // The dot refers to this gradient without defining it, so its fill can only come from the
        // palette.
        Write("art/palette.svg",
            """<svg xmlns="http://www.w3.org/2000/svg"><defs><linearGradient id="gold"><stop stop-color="#FF0000"/></linearGradient></defs></svg>""");
        Write("art/test/dot.svg",
            """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" data-pivot="0,1"><rect x="10" y="4" width="8" height="6" fill="url(#gold)"/></svg>""");
        Write("art/test/frame.svg",
            """<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20" data-slice="1,2,3,4" data-scale="1"><rect x="10" y="4" width="8" height="6"/></svg>""");
    }

    public override void Dispose()
    {
        Environment.SetEnvironmentVariable(CacheVariable, null);
        Resources.Folder = folderBefore;
        Directory.Delete(root, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void Drawings_become_sprites_without_their_empty_edges()
    {
        Assert.Equal(0, Pack.Run(new(root), Output));
        Resources.Folder = Output;
        var dot = Resources.Load<Sprite>("test/dot")!;
        var frame = Resources.Load<Sprite>("test/frame")!;

        // Sizes are in drawing units, and without data-scale there are 2 pixels to each. The
        // offset below follows from that: 10 * 2 - 1 = 19 from the left, and (20 - 4 - 6) * 2 - 1
        // = 19 from the bottom, the 1 being the empty line.
        Assert.Equal((new Vector2(40, 20), new Vector2(0, 1), 2f), (dot.Size, dot.Pivot, dot.PixelsPerUnit));
        // 8 x 6 units at 2 pixels each, and one empty line on every side.
        Assert.Equal((new Vector2(18, 14), new Vector2(19, 19)), (dot.Area.Size, dot.TrimOffset));
        // One pixel inside the area the drawing begins; the corner itself belongs to the empty
        // line around it.
        Assert.Equal(1f, dot.Texture.AlphaAt((int)dot.Area.X + 1, (int)dot.Area.Y + 1));
        Assert.Equal(0f, dot.Texture.AlphaAt((int)dot.Area.X, (int)dot.Area.Y));
        // A sliced sprite keeps its empty edges, since its borders are measured from the full
        // outline. At one pixel to the unit its area is therefore 40 by 20.
        Assert.Equal((new Vector4(1, 2, 3, 4), new Vector2(40, 20)), (frame.Border, frame.Area.Size));
        Assert.Same(dot.Texture, frame.Texture);
    }

    [Fact]
    public void Words_become_outlines_that_fit_their_place()
    {
        var palette = XElement.Parse("<svg><style>text { font-weight: 900 } .tall { font-size: 40px; stroke: #000; stroke-width: .1em }</style></svg>");
        // Draws the text alone and gives the width of the result in drawing units, whatever scale
        // the picture was made at. The same file is overwritten on each call.
        float Width(string text)
        {
            Write("art/test/word.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" width="300" height="60">{text}</svg>""");
            using var picture = Picture.Draw(Path.Combine(root, "content/art/test/word.svg"), palette);
            return picture.Bitmap.Width / picture.Scale;
        }

        // Two characters at 40 pixels take about 80 units. Five would take about 200, but
        // data-width holds them to 100. The ranges leave room for the glyphs' own margins and the
        // stroke.
        Assert.InRange(Width("""<text x="10" y="50" class="tall">灯り</text>"""), 70f, 90f);
        Assert.InRange(Width("""<text x="150" y="50" class="tall" text-anchor="middle" data-width="100">灯りをふる</text>"""), 85f, 106f);
        Assert.EndsWith("word.svg(1): error : the palette has no class tal for words",
            Assert.Throws<ContentException>(() => Width("""<text class="tal">灯</text>""")).Message);
    }

    /// <summary>Otherwise whoever takes his change back would still see it.</summary>
    [Fact]
    public void What_was_made_of_a_source_that_changed_meanwhile_is_forgotten()
    {
        // Asks a freshly opened store for one key and returns the byte it gets. The second
        // function tells the store whether the sources changed while the result was being made.
        byte Get(byte made, bool isOutdated) =>
            File.ReadAllBytes(Store.Open().Get("key", () => [Made.Of<DataAsset>("a", [made])], () => isOutdated)[0].File)[0];

        // The first call still gets its 1, but the result is not kept. The second makes a 2 that
        // stays, so the third gets that 2 and not its own 3.
        Assert.Equal((1, 2, 2), (Get(1, true), Get(2, false), Get(3, false)));
    }

    [Fact]
    public void What_another_build_finishes_meanwhile_does_not_stop_a_sweep()
    {
        // Two results that another build has not finished yet, recognisable by their ending.
        var group = Path.Combine(Cache, "ab");
        for (var i = 0; i < 2; i++)
            Directory.CreateDirectory(Path.Combine(group, $"ab{i}.unfinished"));
        // This clock renames the folders as soon as the time is asked for, so they vanish under
        // their old names while the store is at work. Both must survive under their final names.
        Clock.Use(new Finishing(group));
        Store.Open().Sweep();
        Assert.Equal(["ab0", "ab1"], Directory.GetDirectories(group).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Only_what_has_changed_is_made_again_and_a_fault_leaves_the_folder_as_it_was()
    {
        Pack.Run(new(root), Output);
        // A second run over unchanged sources must add nothing to the cache, and one new story
        // exactly one result.
        var made = CountMade();
        Pack.Run(new(root), Output);
        Assert.Equal(made, CountMade());

        Write("stories/first.txt", "灯");
        Pack.Run(new(root), Output);
        Assert.Equal(made + 1, CountMade());

        var list = File.ReadAllText(Path.Combine(Output, FolderAssets.ListName));
        // This story is sound, but it comes together with three broken files. The list has to stay
        // as it was, so nothing of a failed run may reach the output, not even its good parts.
        Write("stories/second.txt", "潮");
        Write("art/test/broken.svg", "<svg");
        Write("figures/broken.svg", "<svg/>");
        Write("figures/broken.xml", "<figure");
        Assert.Equal(1, Pack.Run(new(root), Output));
        Assert.Equal(list, File.ReadAllText(Path.Combine(Output, FolderAssets.ListName)));
    }

    /// <summary>A style that no part knows, a copy that still has the other's id, and clothes that nobody could ask for.</summary>
    [Theory]
    [InlineData("swept", "swopt")]
    [InlineData("belly", "bely")]
    [InlineData("c01001", "c00440")]
    [InlineData("cos0100101", "")]
    public void A_person_who_cannot_be_is_a_fault_of_the_file(string right, string wrong)
    {
        // Takes a real description and spoils one text in it. Replacing c01001, for example,
        // leaves the file name as it is while the id inside names somebody else.
        var person = Path.Combine(Sources.Around(AppContext.BaseDirectory).Folder, "characters/c01001.json");
        Write("characters/c01001.json", File.ReadAllText(person).Replace(right, wrong, StringComparison.Ordinal));
        Assert.Equal(1, Pack.Run(new(root), Output));
    }

    [Fact]
    public void What_is_served_fits_its_lists_and_has_everything_that_tables_name()
    {
        // The table names an item for which no icon is drawn here, yet an icon has to be served
        // for it.
        Write("tables/item_mast.csv", "item_id,name\ni1,包み\n");
        Write("bundles/battle_map/M1/M1_00001.xml", "<object name=\"Wave\"/>");
        Assert.Equal(0, Pack.Run(new(root), Output));
        var server = Path.Combine(Output, "server");
        string Served(string name) => File.ReadAllText(Path.Combine(server, name));

        var names = new HashSet<string>();
        foreach (var folder in AssetBundleManager.ReadFolders(Served("ArcList/Android/Android.json"))!._lAssetBundleDirLists)
        {
            var list = AssetBundleManager.ReadFiles(Served($"ArcList/Android/{folder._sDirName}.json"))!;
            // The hashes form a chain: the folder list repeats the hash of each file list, and
            // that list holds the MD5 of each file's bytes. If one link differs, the lists no
            // longer describe what is served.
            Assert.Equal(folder._sHashCode, list._sHashCode);
            foreach (var file in list._lAssetBundleFileLists)
            {
                names.Add(file._sPath);
                Assert.Equal(file._sPath.ToLowerInvariant(), file._sPath);
                Assert.Equal(file._sHashCode, Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(Path.Combine(server, "Archive/Android", file._sPath)))));
            }
        }
        Assert.Superset(new HashSet<string>
        {
            "item_icon/i1.bytes", "excelmaster/item_mast_vos.bytes", "character/c00130.bytes", "scene_ui/adventure.bytes"
        }, names);

        // Whoever has it all has nothing to download when another machine, or one with an empty cache, serves the same.
        string[] Everything() => [.. Directory.GetFiles(server, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(static file => $"{file} {Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file)))}")];
        // Path and hash of each served file, sorted because the order in which a directory is read
        // is not fixed.
        var before = Everything();
        // Without the cache everything has to be made anew, so equal hashes show that the bytes
        // depend on the sources and not on the run.
        Directory.Delete(Cache, recursive: true);
        Assert.Equal(0, Pack.Run(new(root), Output));
        Assert.Equal(before, Everything());

        Resources.Folder = Output;
        // The folder M1 becomes one bundle with a lower-case path, while the asset inside keeps
        // its case and is asked for as a prefab although its source is XML.
        Assert.Equal("Wave", Open("battle_map/m1.bytes").Load<Node>("Assets/ExternalResources/Battle_Map/M1/M1_00001.prefab")!.Name);
        Assert.Equal(192, Open("item_icon/i1.bytes").Load<Texture>("Assets/ExternalResources/item_icon/i1/i1.png")!.Width);
        Assert.All(JSONUtil.Parse(Served("Zip/Android/ziplist.json")) as List<object?> ?? [], pack =>
            Assert.True(File.Exists(Path.Combine(server, "Zip/Android", ((Dictionary<string, object?>)pack!)["fileName"] + ".zip"))));

        // Opens a served bundle the way the game does. Loading spreads over frames, so the stage
        // is stepped until it is done.
        Bundle Open(string path)
        {
            var opening = AssetBundleExtensions.CoLoadFromEncryptoFile(Path.Combine(server, "Archive/Android", path));
            while (!opening.IsDone)
                Step();
            return opening.Result!;
        }
    }

    /// <summary>
    /// Each result in the cache has one file called list, so their number tells how many were made
    /// and kept.
    /// </summary>
    int CountMade() => Directory.EnumerateFiles(Cache, "list", SearchOption.AllDirectories).Count();

    void Write(string name, string text)
    {
        var file = Path.Combine(root, "content", name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Whenever somebody looks at the clock, all results in a folder get their names.</summary>
    sealed class Finishing(string folder) : TimeProvider
    {
        /// <summary>
        /// Dropping the extension turns ab0.unfinished into ab0. A later look at the clock finds no
        /// such folder any more and changes nothing.
        /// </summary>
        public override DateTimeOffset GetUtcNow()
        {
            foreach (var place in Directory.GetDirectories(folder, "*.unfinished"))
                Directory.Move(place, Path.ChangeExtension(place, null));
            return base.GetUtcNow();
        }
    }
}
