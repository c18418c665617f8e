/*
 * Opens the new player's scene with one master table taken away and checks that a dialog tells of
 * it. Files.DataFolder points to an empty folder of the test's own while it runs.
 */
using Tomoshibi.App;

namespace Tomoshibi.Tests;

public sealed class MissingTableTests : Stage
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-tables-").FullName;

    public MissingTableTests() => Files.DataFolder = folder;

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void A_new_player_hears_of_a_table_that_is_missing_instead_of_waiting_for_it()
    {
        using var tables = MasterTables.AsWritten();
        // Has to happen before the scene is loaded, so that the scene meets the gap.
        tables.Remove("accessory_mast");
        GlimmetSystem.Library = new GlimmetLibrary();
        Node.Copy(Templates.Find("scene/root")!);
        Step(2);
        SVO.user_data = new();

        SA.m_SQManager.ChangeSQ(SQ.GAME_START, false);
        SA.m_SQManager.Load(SQ.NEW_PLAYER, null);
        // Thirty steps are all the time the message has to appear.
        Step(30);
        Assert.Contains(SA.m_CommonDialogCtrl.Node.GetAll<Text>(), static text => text.Value.Contains("荷物がひとつ足りません"));
    }
}
