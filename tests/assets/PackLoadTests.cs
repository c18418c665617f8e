/*
 * Runs PackLoad, which fetches zip packs and bundle lists and unpacks the packs on the device, and
 * checks what it fetches, what it stores and how it fails. The constructor offers three packs and
 * two lists; a test then changes served or stored files and calls Load, which starts a new run on
 * the same device and waits until it is done or has failed. Runs share the device folder, the
 * preferences and the download status, so a test can set these to begin at a chosen step.
 */
using System.IO.Compression;
using Tomoshibi.Gallery;

namespace Tomoshibi.Tests;

public sealed class PackLoadTests : Stage
{
    readonly TinyContent content = new();
    readonly TinyPacks packs;

    public PackLoadTests()
    {
        packs = new(content);
        // The data folder is set before the preferences are opened, so that they are opened with
        // this test's device in place.
        Files.DataFolder = Directory.CreateDirectory(Path.Combine(content.Folder, "device")).FullName;
        Preferences.Open();
        SVO.fileListName = "v1";
        ExcelMasterUtil.mfLoadInternalAll();
        packs.Put("ExternalResources_a", "1", ("item_icon/i1.bytes", [1, 2, 3]), ("item_icon/i2.bytes", new byte[300_000]));
        packs.Put("ExternalSounds", "1", ("Battle/b.acb", [5]), ("external_sound.list", "Battle/b.acb,1,1\n"u8.ToArray()));
        packs.Put("SubExternalResources_bg", "1", ("bg/bg1.bytes", [7]));
        packs.PutLists(List("bg", ("bg1.bytes", "1")), List("item_icon", ("i1.bytes", "1")));
    }

    public override void Dispose()
    {
        base.Dispose();
        Preferences.Open();
        SVO.fileListName = null;
        content.Dispose();
    }

    [Fact]
    public void Only_what_is_missing_or_has_changed_is_fetched()
    {
        Assert.Null(Load().Failure);
        // The first run leaves out the sub pack with the background, although the list that names
        // it is already stored.
        Assert.False(LocalFileManager.Exists("Archive/bg/bg1.bytes"));
        Assert.Equal("1", HashOf("bg", "bg1.bytes"));

        // The player wants everything now; what is here already is not even there any more.
        packs.Put("ExternalSounds", "2", ("Battle/b.acb", [6]), ("external_sound.list", "Battle/b.acb,2,1\n"u8.ToArray()));
        packs.PutLists(List("bg", ("bg1.bytes", "2"), ("bg_black.bytes", "2"), ("bg3.bytes", "2")), List("item_icon", ("i1.bytes", "2")));
        // The stored list now knows bg1 and bg_black with hash 1 and lacks bg3, while the served
        // list gives all three hash 2.
        AssetBundleManager.mfSaveAssetBundleListJsonToLocal(JSONUtil.WriteRecord(List("bg", ("bg1.bytes", "1"), ("bg_black.bytes", "1"))),
            AssetBundleConst.enUpdateType.NOW, "bg");
        // The hash of this pack has not changed, so it must not be fetched again; a request for it
        // would now fail the run.
        File.Delete(packs.FileOf("ExternalResources_a"));
        PlayerPrefsEx.SetInt(OutGameConst.flag_IsDownloadAll, ZipDownloadStatus.TYPE_ALL);
        // Resetting the status makes the next run go through the packs again although the first
        // one was completed.
        new ZipDownloadStatus().Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_NONE);
        Assert.Null(Load().Failure);

        foreach (var (name, bytes) in packs.Expected)
            Assert.Equal(bytes, File.ReadAllBytes(LocalFileManager.getFilePath(name)));
        Assert.Empty(Directory.EnumerateFiles(Files.DataFolder, "*.zip*", SearchOption.AllDirectories));
        // Bundles of the main packs keep their versions, and so does every list that the later packs don't touch.
        Assert.Equal(("2", "1", "2", "1"),
            (HashOf("bg", "bg1.bytes"), HashOf("bg", "bg_black.bytes"), HashOf("bg", "bg3.bytes"), HashOf("item_icon", "i1.bytes")));
    }

    [Theory]
    [InlineData("a page instead of the list", "errors.assetbundle.notexist")]
    [InlineData("a pack outside", "errors.assetbundle.notexist")]
    [InlineData("a missing pack", "errors.assetbundle.notexist")]
    [InlineData("a file outside", "errors.assetbundle.unzip")]
    [InlineData("a cut archive", "errors.assetbundle.unzip")]
    [InlineData("a changed byte", "errors.assetbundle.unzip")]
    [InlineData("a folder in the way", "errors.assetbundle.unzip")]
    [InlineData("more than the device holds", "errors.notenough.free.size")]
    [InlineData("more than the device holds when unpacked", "errors.notenough.free.size")]
    public void What_goes_wrong_is_told_and_never_counts_as_done(string fault, string code)
    {
        const string Pack = "ExternalResources_a";
        var file = packs.FileOf(Pack);
        var whole = File.ReadAllBytes(file);
        var stored = LocalFileManager.getFilePath($"Archive/{Pack}.zip");
        switch (fault)
        {
            case "a page instead of the list": content.Write("Zip/Android/ziplist.json", "<html>"u8.ToArray()); break;
            case "a pack outside": packs.Announce("../../outside", "1"); break;
            case "a missing pack": File.Delete(file); break;
            // A zip archive ends with its directory, so without the last 30 bytes it cannot be
            // opened.
            case "a cut archive": File.WriteAllBytes(file, whole[..^30]); break;
            // A folder now stands where i1.bytes should be written, so the archive is whole but
            // its file cannot be put in place.
            case "a folder in the way": Directory.CreateDirectory(LocalFileManager.getFilePath("Archive/item_icon/i1.bytes/x")); break;
            case "more than the device holds": Grow(file); break;
            case "a changed byte":
                whole[whole.Length / 2]++;
                File.WriteAllBytes(file, whole);
                break;
            case "a file outside":
                using (var archive = ZipFile.Open(file, ZipArchiveMode.Update))
                    archive.CreateEntry("../../outside.bytes");
                break;
            case "more than the device holds when unpacked":
                // This case begins at unpacking: the record says that the pack has come with hash
                // 1, the stored archive is only a very long file, and the status skips the
                // download.
                PravostFileUtil.WriteAllText(LocalFileManager.getFilePath("Archive/jsons/BaseAssetZipList.json"), $$"""[{"fileName":"{{Pack}}","hash":"1"}]""");
                Grow(stored);
                new ZipDownloadStatus().Set(ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_EXTRACT);
                break;
        }

        var load = Load();
        Assert.Equal(code, load.Failure?.Code);
        // The code must also have a text in the error table, or the player could not be told.
        Assert.NotNull(internal_app_error_text_Proxy.GetById(code));
        // The stored status may not go past unpacking, or the next start would take the failed
        // load as done.
        Assert.InRange(new ZipDownloadStatus().Get(), 0, ZipDownloadStatus.STATUS_DOWNLOAD_ZIP_EXTRACT);
        // The search covers the served folder and the device alike.
        Assert.Empty(Directory.EnumerateFileSystemEntries(content.Folder, "outside*", SearchOption.AllDirectories));
        if (code == "errors.assetbundle.unzip")
            Assert.True(File.Exists(stored));
        // Only a lack of room for unpacking adds the space that is needed, in gigabytes.
        if (fault.EndsWith("unpacked", StringComparison.Ordinal))
            Assert.Matches(@"^解凍に必要な容量 : [\d.]+GB$", load.Failure!.Value.Option);
    }

    [Fact]
    public void A_retry_fetches_only_what_failed()
    {
        var file = packs.FileOf("ExternalResources_a");
        File.Move(file, file + ".away");
        var load = Load();
        Assert.Equal("errors.assetbundle.notexist", load.Failure?.Code);

        File.Move(file + ".away", file);
        // This pack arrived in the first run. Taking it off the server makes the retry fail if it
        // asks for more than the pack that was missing.
        File.Delete(packs.FileOf("ExternalSounds"));
        load.Retry();
        Await(load);
        Assert.Null(load.Failure);
        Assert.Equal([1, 2, 3], File.ReadAllBytes(LocalFileManager.getFilePath("Archive/item_icon/i1.bytes")));
        Assert.True(LocalFileManager.Exists("ExternalSounds/Battle/b.acb"));
    }

    [Fact]
    public void A_missing_list_leaves_the_stored_one_and_a_pack_that_comes_anew_is_no_longer_unpacked()
    {
        Assert.Null(Load().Failure);
        File.Delete(content.FileOf("Zip/Android/bg.json"));
        // The status goes back to the step of the lists, so the next run asks for them again and
        // meets the missing one.
        new ZipDownloadStatus().Set(ZipDownloadStatus.STATUS_DOWNLOAD_JSON_ASSET_LIST);
        Assert.Equal("errors.assetbundle.notexist", Load().Failure?.Code);
        Assert.Equal("1", HashOf("bg", "bg1.bytes"));

        // Reads the stored record anew, as a fresh start of the program does.
        static UnZipListManager Start()
        {
            var unpacked = new UnZipListManager();
            unpacked.Init();
            return unpacked;
        }
        Assert.True(Start().IsEnd("ExternalResources_a"));
        // The pack must lose its mark in the stored record as soon as the work on it begins.
        // Otherwise a kill halfway would leave a partly replaced pack that counts as unpacked.
        Start().StartDownloadOrUnzip("ExternalResources_a");
        // The program is killed here.
        Assert.False(Start().IsEnd("ExternalResources_a"));
    }

    [Theory]
    [InlineData("op.usm", null)]
    [InlineData("none.usm", "errors.assetbundle.notexist")]
    [InlineData("../preferences.json", "errors.assetbundle.notexist")]
    [InlineData("", "errors.assetbundle.notexist")]
    public void A_movie_comes_to_its_folder_or_is_missed(string name, string? code)
    {
        content.Write("mov/op.usm", [1, 2]);
        // This file makes the name ../preferences.json point at something that exists on the
        // server, and it must still be reported as missing and not be stored.
        content.Write("preferences.json", [3]);
        var node = new Node("Movies");
        var movies = node.Add<MovieDownloader>();
        var ends = new List<string?>();
        movies.Init(node.Add<CommonDownloader>());
        movies.SetCallbackFinished(ends.Add);
        movies.Run(name);
        Until(() => ends.Count > 0);

        Assert.Equal([code], ends);
        Assert.Equal(code is null, LocalFileManager.Exists("Movies/op.usm"));
        Assert.False(LocalFileManager.Exists("preferences.json"));
    }

    [Fact]
    public void Archives_can_be_unpacked_into_encrypted_files()
    {
        var target = Path.Combine(content.Folder, "encrypted");
        using (var archive = ZipFile.OpenRead(packs.FileOf("ExternalResources_a")))
            archive.ExtractAllOutputStream(target);

        // The bytes are read back through CryptoFileStream, so they match only if packing out and
        // reading use the same encryption.
        using var stream = new CryptoFileStream(Path.Combine(target, "item_icon/i1.bytes"), FileMode.Open, FileAccess.Read, null);
        var read = new MemoryStream();
        stream.CopyTo(read);
        Assert.Equal([1, 2, 3], read.ToArray());
    }

    /// <summary>Longer than all free space, without taking any.</summary>
    static void Grow(string file)
    {
        using var stream = new FileStream(file, FileMode.OpenOrCreate);
        // The length is 4 GiB more than the free space. The shift needs a long, since 4 << 30 as
        // an int is 0.
        stream.SetLength(Files.FreeBytes + (4L << 30));
    }

    /// <summary>A new run of the program on the same device.</summary>
    static PackLoad Load()
    {
        Frame.Reset();
        var load = new Node("Load").Add<PackLoad>();
        Await(load);
        return load;
    }

    /// <summary>
    /// A failure ends the wait too, so callers have to look at Failure. After Retry this works only
    /// if the old failure has been cleared by then.
    /// </summary>
    static void Await(PackLoad load) => Until(() => load.IsDone || load.Failure is not null);

    static clsAssetBundleFileList List(string folder, params (string Name, string Hash)[] files) =>
        new()
        {
            _sName = folder,
            _lAssetBundleFileLists =
                [.. files.Select(file => new clsAssetBundleFile { _sName = file.Name, _sHashCode = file.Hash, _sPath = $"{folder}/{file.Name}" })]
        };

    /// <summary>
    /// Looks in the stored list of the present version and gives null when the list or the file is
    /// not there.
    /// </summary>
    static string? HashOf(string folder, string name) =>
        AssetBundleManager.ReadFiles(AssetBundleManager.mfLoadAssetBundleListJsonByLocal(AssetBundleConst.enUpdateType.NOW, folder))
            ?.mfGetAssetBundleFile(name)?._sHashCode;
}
