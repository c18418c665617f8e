/*
 * Checks the log, the paths and the preferences against a real temporary folder that each test
 * case gets for itself. The constructor points Files at the folder before Preferences.Open, which
 * reads from there; calling Open again within a test stands for a restart of the program. Some
 * tests damage the files between saving and opening to see what survives.
 */
using System.Globalization;

namespace Tomoshibi.Tests;

/// <summary>
/// The data folder, the preferences and the log are static, and xUnit runs the tests of one
/// collection one after another.
/// </summary>
[Collection("stage")]
public sealed class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi").FullName;

    public StorageTests()
    {
        Files.DataFolder = folder;
        Preferences.Open();
    }

    public void Dispose()
    {
        Files.DataFolder = "";
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_full_disk_ends_the_log_and_not_the_program()
    {
        // Writing to this Linux device fails as on a full disk; where it does not exist, the test
        // checks nothing.
        if (!File.Exists("/dev/full"))
            return;
        Log.ToFile("/dev/full");
        Log.Info("no room");
        Log.ToFile(Path.Combine(folder, "nowhere", "log.txt"));
        Log.Info("no folder");
        Log.ToFile(Path.Combine(folder, "log.txt"));
        Log.Info("here");
        // Takes the log away from the folder, which is about to be deleted.
        Log.ToFile("/dev/null");
        Assert.EndsWith("here", File.ReadAllText(Path.Combine(folder, "log.txt")).TrimEnd(), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("a/b.txt", true)]
    [InlineData("a/../b.txt", true)]
    [InlineData("../b.txt", false)]
    [InlineData("a/../../b.txt", false)]
    [InlineData("..\\b.txt", false)]
    [InlineData("/etc/passwd", false)]
    public void A_path_never_leaves_the_data_folder(string relative, bool stays) => Assert.Equal(stays, Files.PathOf(relative) is not null);

    /// <summary>
    /// With a folder "/tmp/x" the path becomes "/tmp/x2/x", which a plain comparison of beginnings
    /// would let through.
    /// </summary>
    [Fact]
    public void A_path_does_not_reach_a_neighbour_whose_name_begins_alike() => Assert.Null(Files.PathOf("../" + Path.GetFileName(folder) + "2/x"));

    [Fact]
    public void Entries_keep_their_type_through_a_restart()
    {
        var culture = CultureInfo.CurrentCulture;
        // German writes 0,35 with a comma, so numbers must be saved and read independently of the
        // culture.
        CultureInfo.CurrentCulture = new("de-DE");
        Preferences.Set("volume", 0.35f);
        Preferences.Set("count", -7);
        Preferences.Set("name", "灯火 \"i5\"");
        Preferences.Save();
        Preferences.Open();
        CultureInfo.CurrentCulture = culture;

        Assert.Equal(0.35f, Preferences.GetFloat("volume"));
        Assert.Equal(-7, Preferences.GetInt("count"));
        Assert.Equal("灯火 \"i5\"", Preferences.GetText("name"));
        // Asking for an entry as another type gives the default, not a conversion.
        Assert.Equal(0.5f, Preferences.GetFloat("name", 0.5f));
        Assert.Equal("no", Preferences.GetText("count", "no"));
    }

    [Fact]
    public void A_kill_during_writing_leaves_what_was_there()
    {
        Preferences.Set("count", 3);
        Preferences.Save();
        var path = Directory.GetFiles(folder).Single();
        // Looks like a write that was broken off after five bytes. Open has to ignore it and clear
        // it away, so that only the whole file is left.
        File.WriteAllBytes(path + ".77-1.new", File.ReadAllBytes(path)[..5]);

        Preferences.Open();
        Assert.Equal(3, Preferences.GetInt("count"));
        Assert.Equal(path, Directory.GetFiles(folder).Single());
    }

    [Fact]
    public void After_a_torn_file_the_defaults_hold_and_the_torn_one_is_kept()
    {
        Preferences.Set("count", 3);
        Preferences.Save();
        var path = Directory.GetFiles(folder).Single();
        // Keys to accounts lie there.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
        var whole = File.ReadAllBytes(path);
        // This time the file itself is cut in half, and Open has to get by without it.
        File.WriteAllBytes(path, whole[..(whole.Length / 2)]);

        Preferences.Open();
        Assert.Equal(9, Preferences.GetInt("count", 9));
        Preferences.Set("count", 4);
        Preferences.Save();
        Preferences.Open();

        Assert.Equal(4, Preferences.GetInt("count"));
        // The torn file is known by its length, and must still be there after a new save.
        Assert.Contains(Directory.GetFiles(folder), file => File.ReadAllBytes(file).Length == whole.Length / 2);
    }
}
