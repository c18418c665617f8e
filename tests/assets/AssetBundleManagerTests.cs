/*
 * Runs the asset bundle manager against a small content folder on disk and checks which files it
 * fetches, what it tells the player when something fails and when it closes bundles. The
 * constructor puts two bundles into the content and starts the services; a test then publishes a
 * version, and Load or Begin compares versions before asking for an asset. Answers come through
 * callbacks, so a test has to step frames with Until or Step before it can read them. Restart
 * builds the services anew while the device folder stays as it is.
 */
namespace Tomoshibi.Tests;

public sealed class AssetBundleManagerTests : Stage
{
    const string Bg = "bg/bg1.bytes", Icon = "item_icon/i1.bytes";

    readonly TinyContent content = new();
    AssetBundleManager manager = null!;

    public AssetBundleManagerTests()
    {
        // The device folder lies inside the content folder, so a search through content.Folder
        // covers the files on the device too.
        Files.DataFolder = Directory.CreateDirectory(Path.Combine(content.Folder, "device")).FullName;
        ExcelMasterUtil.mfLoadInternalAll();
        content.Put(Bg, "丘");
        content.Put(Icon, "包み");
        Restart();
    }

    public override void Dispose()
    {
        // The field is static and would otherwise carry its value into the next test.
        SVO.fileListName = null;
        content.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_fresh_client_comes_in_step_and_later_fetches_only_what_has_changed()
    {
        content.Publish("v1");
        // The path is asked for in capitals, so finding the bundle must not depend on case. One
        // load brings one of the two bundles, hence the counts 1 and 2 below.
        Assert.Equal("丘", Load(Bg.ToUpperInvariant()));
        Assert.Equal((1, 2), (manager.mfGetAssetBundleDownloadedCount(), manager.mfGetAssetBundleInServerCount()));

        // A second start with nothing new asks the server for nothing.
        var served = Path.Combine(content.Folder, "served");
        // With the served folder moved away a request for a file would fail, so this load succeeds
        // only if the stored list and bundle are enough.
        Directory.Move(served, served + ".away");
        Restart();
        Assert.Equal("丘", Load(Bg));
        Directory.Move(served + ".away", served);
        Assert.Equal("包み", Load(Icon));

        content.Put(Bg, "海");
        content.Publish("v2");
        // The icon has not changed between v1 and v2. Without its served file the load below works
        // only from the copy on the device, while the changed background has to be fetched.
        File.Delete(content.FileOf("Archive/Android/" + Icon));
        Restart();
        Assert.Equal("海", Load(Bg));
        Assert.Equal("包み", Load(Icon));

        // The same while the game runs on.
        content.Put(Bg, "空");
        content.Publish("v3");
        // Without a restart the bundles in memory are dropped first, so that the load below cannot
        // be answered by the one still open from v2.
        manager.mfCacheUnLoadAll();
        manager.mfUpdateAssetVersion();
        Step();
        Assert.Equal("空", Load(Bg));
    }

    [Theory]
    [InlineData("no list", "C04")]
    [InlineData("list of another folder", "C04")]
    [InlineData("damaged bundle", "C04")]
    [InlineData("no bundle", "C04")]
    [InlineData("unknown bundle", "C05")]
    [InlineData("full device", "D01")]
    public void What_the_server_does_wrong_is_told_and_a_retry_goes_on(string fault, string code)
    {
        var whole = File.ReadAllBytes(content.FileOf("Archive/Android/" + Bg));
        // A damaged or missing bundle is made so only after publishing, so the lists still
        // describe the whole one and the manager has something to compare with.
        content.Publish("v1", breakFiles: fault == "list of another folder" ? static list => list._sHashCode += "?" : null);
        switch (fault)
        {
            case "no list": content.Write("ArcList/Android/Android.json", "<html>"u8.ToArray()); break;
            // The damaged copy keeps its length and has zeros for its last 20 bytes, so a check of
            // the size alone would let it pass.
            case "damaged bundle": content.Write("Archive/Android/" + Bg, [.. whole[..^20], .. new byte[20]]); break;
            case "no bundle": File.Delete(content.FileOf("Archive/Android/" + Bg)); break;
            // There is no room nowhere.
            case "full device": Files.DataFolder = ""; break;
        }

        var answers = new List<string?>();
        Begin(fault == "unknown bundle" ? "bg/bg2.bytes" : Bg, answers);
        Until(SA.m_CommonDialogCtrl.IsOpen);
        Assert.Contains(SA.m_CommonDialogCtrl.Node.GetAll<Text>(), text => text.Value.Contains(code, StringComparison.Ordinal));
        // The request stays open while the dialog is shown; an answer of null here would let the
        // caller go on without its asset.
        Assert.Empty(answers);
        // Only the C04 faults are mended and tried again below. Restoring the served files would
        // neither add the unknown bundle nor give the device room.
        if (code != "C04")
            return;

        // Writing the whole bundle and publishing without breakFiles undoes each C04 fault.
        // Closing the dialog must then carry on the waiting request, which answers once without a
        // second Begin.
        content.Write("Archive/Android/" + Bg, whole);
        content.Publish("v1");
        SA.m_CommonDialogCtrl.Node.GetAll<ButtonCtrl>().Find(static button => button.Node.Name == "Close")!.OnPointerClick(new());
        Until(() => answers.Count > 0);
        Assert.Equal(["丘"], answers);
    }

    [Fact]
    public void Names_that_lead_out_of_the_content_are_left_out()
    {
        // One folder and one file in the list of bg get names that climb out of the content.
        // Neither may be counted or stored, so the server count below stays at the two proper
        // bundles.
        content.Publish("v1", static folders => folders.mfAddAssetBundleDir(new("../../outside")), static list =>
        {
            if (list._sName == "bg")
                list.mfAddAssetBundleFile(new() { _sDir = "bg", _sName = "../../../outside.bytes", _sPath = "bg/../../../outside.bytes", _sHashCode = "1" });
        });
        content.Write("outside.json", "{}"u8.ToArray());
        content.Write("Archive/outside.bytes", [1]);

        Assert.Equal("丘", Load(Bg));
        manager.mfDownloadAllAssetBundles();
        Until(() => manager.mfGetQueuesCount() == 0);
        Assert.Equal(2, manager.mfGetAssetBundleInServerCount());
        // The served folder holds files called outside on purpose and is passed over; the rest of
        // the content folder, with the device in it, must have none.
        Assert.DoesNotContain(Directory.EnumerateFiles(content.Folder, "*outside*", SearchOption.AllDirectories),
            file => !file.StartsWith(Path.Combine(content.Folder, "served"), StringComparison.Ordinal));
    }

    [Fact]
    public void A_damaged_or_lost_file_on_the_device_is_fetched_again()
    {
        content.Publish("v1");
        Load(Bg);
        var stored = LocalFileManager.getFilePath("Archive/" + Bg);
        // A hundred zero bytes are no bundle. The cache is unloaded before the next load, so that
        // the manager has to look at the file again.
        File.WriteAllBytes(stored, new byte[100]);
        manager.mfCacheUnLoadAll();
        Assert.Equal("丘", Load(Bg));
        File.Delete(stored);
        manager.mfCacheUnLoadAll();
        Assert.Equal("丘", Load(Bg));

        // It can still be opened, and says something else.
        var served = content.FileOf("Archive/Android/" + Bg);
        var whole = File.ReadAllBytes(served);
        // The changed bundle is copied to the device and the served one is put back, without
        // publishing. The stored file is thus a sound bundle whose content does not match the
        // published hash, and only comparing the two can reveal it.
        content.Put(Bg, "沼");
        File.Copy(served, stored, overwrite: true);
        File.WriteAllBytes(served, whole);
        manager.mfCacheUnLoadAll();
        Assert.Equal("丘", Load(Bg));
    }

    [Fact]
    public void An_open_bundle_answers_within_the_frame_and_is_closed_when_all_references_are_back()
    {
        // The background now depends on the icon, so loading it opens two bundles.
        content.Put(Bg, "丘", Icon);
        content.Publish("v1");
        var answers = new List<string?>();
        manager.mfUpdateAssetVersion();
        Until(manager.mfIsStandby);
        manager.mfAssetbundleLoad(Bg, null, false);
        Until(() => manager.mfGetQueuesCount() == 0);
        Assert.Equal(2, manager.mfGetAssetBundleHeapLoadedCount());

        Begin(Bg, answers);
        manager.mfAssetLoadAny_Server<DataAsset>(Bg, "no such asset", asset => answers.Add(asset?.Text), true);
        // Even for an open bundle the callback does not run inside the call. Both answers come
        // with the next step, in the order of asking, and an asset that the bundle lacks gives
        // null.
        Assert.Empty(answers);
        Step();
        Assert.Equal(["丘", null], answers);

        // Giving back the background alone leaves one bundle open, even after three frames; the
        // count falls to zero only once the references to its dependencies are given back too.
        manager.mfCacheUnLoad(Bg, false);
        Step(3);
        Assert.Equal(1, manager.mfGetAssetBundleHeapLoadedCount());
        manager.mfAssetUnLoadDependencies(Bg);
        Until(() => manager.mfGetAssetBundleHeapLoadedCount() == 0);
    }

    [Fact]
    public void Before_the_first_comparison_the_packaged_bundles_answer()
    {
        // No version update is started here, unlike in Begin, so nothing from the server can
        // answer.
        var answers = new List<bool>();
        manager.mfAssetLoadAny<DataAsset>("ExcelMaster/text_mast_VOs.bytes", "Assets/ExternalResources/ExcelMaster/text_mast_VOs.asset",
            asset => answers.Add(asset is not null), true);
        manager.mfAssetLoadAny<DataAsset>("ExcelMaster/text_mast_VOs.bytes", "Assets/ExternalResources/ExcelMaster/text_mast_VOs.asset",
            asset => answers.Add(asset is not null), true);
        manager.mfAssetLoadAny<DataAsset>("ExcelMaster/nothing.bytes", "nothing", asset => answers.Add(asset is not null), true);
        Until(() => answers.Count == 3);
        // The answers are sorted because their order of arrival is not what is tested; false sorts
        // before true, which gives one miss and two hits.
        Assert.Equal([false, true, true], answers.Order());
    }

    /// <summary>A new run of the program on the same device.</summary>
    void Restart()
    {
        Frame.Reset();
        var services = new Node("Services");
        services.Add<AndroidBackKeyCtrl>();
        services.Add<Adx2Manager>();
        services.Add<SoundManagerCtrl>();
        services.Add<APIErrorDialogCtrl>();
        // Failures are shown in this dialog, which the tests reach through SA.m_CommonDialogCtrl.
        Node.Copy(Templates.Find("ui/common_dialog")!);
        manager = services.Add<AssetBundleManager>();
    }

    /// <summary>
    /// Waits for the answer, which may be null, and fails if the callback has run more than once by
    /// then.
    /// </summary>
    string? Load(string path)
    {
        var answers = new List<string?>();
        Begin(path, answers);
        Until(() => answers.Count > 0);
        return Assert.Single(answers);
    }

    void Begin(string path, List<string?> answers)
    {
        manager.mfUpdateAssetVersion();
        // An open dialog ends the wait as well, so a comparison that fails cannot hold it up. The
        // asset is asked for in either case and can be answered after a retry.
        Until(() => manager.mfIsStandby() || SA.m_CommonDialogCtrl.IsOpenRq());
        manager.mfAssetLoadAny_Server<DataAsset>(path, "text", asset => answers.Add(asset?.Text), true);
    }
}
