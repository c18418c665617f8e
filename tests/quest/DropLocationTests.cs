/*
 * Opens the dialog that tells where an item is found and checks its rows, its buttons and its
 * empty state. The constructor points the data folder at a temporary one, loads the tables and
 * copies the dialog's prefab under a canvas; ways notes which of the two callbacks a button has
 * called. Each part of the test fills the list with UpdateScrollList and then reads the rows that
 * are in sight.
 */
namespace Tomoshibi.Tests;

/// <summary>Where an item can be had, and the way there.</summary>
public sealed class DropLocationTests : Stage
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-places-").FullName;
    readonly DropLocationListDialog dialog;
    readonly List<string> ways = [];

    public DropLocationTests()
    {
        Files.DataFolder = folder;
        MasterTables.AsWritten();
        AddServices();
        dialog = Copy<DropLocationListDialog>("itembox/DropLocationListDialogPrefab", new Node("Canvas").Add<Canvas>().Node);
        dialog.Init(() => ways.Add("quest"), () => ways.Add("request"));
    }

    public override void Dispose()
    {
        // The stage goes first, so that nothing is still using the folder when it is deleted.
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Hidden rows stay under the dialog, so they are sorted out; the rest come from top to bottom.
    /// </summary>
    DropLocationListContentCtrl[] Rows =>
        [.. dialog.Node.GetAll<DropLocationListContentCtrl>().Where(static row => row.Node.ActiveInScene).OrderByDescending(static row => row.Node.Position.Y)];
    static string Text(Component row, string part) => row.Node.Find(part)!.Get<Text>()!.Value;

    /// <summary>Quests first; one that can't be named is left out, whatever its row showed before.</summary>
    [Fact]
    public void Each_place_has_its_way()
    {
        Assert.Equal("", dialog.DropID);
        dialog.UpdateScrollList(new("itm10001", [new("a00002", "q00001", 1, 1), new("a00002", "q00001", 3, 1)], [new("r1", "q1")]));
        dialog.OpenRq(null);
        Until(dialog.IsOpen);
        Assert.Equal(3, Rows.Length);
        Assert.Equal(("坂の下の影 ・夜ふけ", "旅の道"), (Text(Rows[1], "Name"), Text(Rows[1], "Kind")));
        Rows[1].Node.Find("Go")!.Get<ButtonCtrl>()!.OnPointerClick(new());
        // The quest's button saves where to go before the callback is called, and the difficulty 3
        // shows that it took the second row's place.
        Assert.Equal("""{"chapter_id":"a00002","chapter_type":"N","quest_id":"q00001","difficulty":3,"event_id":""}""",
            PlayerPrefsEx.GetString(OutGameConst.key_SaveJumpQuestInfo, ""));
        Rows[2].Node.Find("Go")!.Get<ButtonCtrl>()!.OnPointerClick(new());
        Assert.Equal(["quest", "request"], ways);

        // Filled again while open, and with no requests at all: the quest of difficulty 6 has no
        // name, and of the three rows one remains.
        dialog.UpdateScrollList(new("itm10002", [new("a00002", "q00001", 1, 1), new("a00002", "q00001", 6, 1)], null));
        Assert.Single(Rows);

        // The key is held for one step and then released, so that the dialog sees a single press.
        Input.FeedKey(Key.Escape, true);
        Step();
        Input.FeedKey(Key.Escape, false);
        Until(dialog.IsClose);
        dialog.UpdateScrollList(new("itm10003", [], []));
        dialog.OpenRq(null);
        Until(dialog.IsOpen);
        Assert.Equal((0, true), (Rows.Length, dialog.Node.GetAll<Text>().Any(static text => text.Node.ActiveInScene && text.Value == "いまは、行ける場所がありません。")));
    }
}
