/*
 * Shows the two dialogs that answer a duplicate: one for a person whose rank rises, one for a
 * person who turns into a wick. The tests call Setup with a reward and open the dialog from its
 * callback, then step the stage until it reports the state they wait for. The last test lets
 * CharaRenditions lead a single dialog through several rewards.
 */
namespace Tomoshibi.Tests;

/// <summary>Somebody comes who is there already.</summary>
public sealed class DuplicateTests : Stage
{
    public DuplicateTests()
    {
        MasterTables.AsWritten();
        AddServices();
    }

    /// <summary>
    /// The rank after is one above the rank before, so the caller gives only the old one.
    /// </summary>
    static CharaRewardVO Reward(string id, int before) => new("chara", false, 1, "", id, "soul", 0, before, before + 1, [], 0, 0);
    static string Shown(Component dialog, string part) => dialog.Node.Find("Stage/" + part)!.Get<Text>()!.Value;

    /// <summary>A person that no table knows has no picture to wait for.</summary>
    [Fact]
    public void The_one_who_is_there_rises()
    {
        var dialog = Copy<CharaRankUpDialogCtrl>("CommonUI/CharaRankUpDialogPrefab");
        dialog.SetButtonCallBack(() => dialog.CloseRq(false));
        dialog.Setup(Reward("nobody", 1), () => dialog.OpenRq(true));
        Until(dialog.IsOpen);
        // The first rank has no star of its own: rank 1 lights none before, and rank 2 lights one
        // after.
        Assert.Equal([false, false, true, false], new[] { "Before1", "Before2", "After1", "After2" }
            .Select(star => dialog.Node.Find("Stage/" + star)!.Get<Image>()!.Sprite == Resources.Load<Sprite>("ui/star_on")));
        dialog.Node.Find("Next")!.Get<ButtonCtrl>()!.OnPointerClick(new());
        // The dark ground fades on its own, so a closed dialog alone doesn't mean that the screen
        // is free.
        Until(() => dialog.IsClose() && dialog.Node.Find("Dark")!.Get<Image>()!.Color.A == 0f);

        // The message is set within Setup, so it can be read without opening the dialog again.
        // Rank 3 is the one that allows level 70.
        dialog.Setup(Reward("c02350", 2), null);
        Assert.Equal("レベルが70まで上がるようになりました。", Shown(dialog, "Message"));
    }

    [Fact]
    public void Who_can_rise_no_higher_becomes_a_wick()
    {
        var dialog = Copy<CharaSoulDialogCtrl>("CommonUI/CharaSoulDialogPrefab");
        dialog.Setup(Reward("c00130", 3), () => dialog.OpenRq(dialog.RequestUpdate));
        Until(dialog.IsUpdateItem);
        Assert.Equal("ハルカゼは、大灯心になりました", Shown(dialog, "Message"));
        dialog.Setup(Reward("c02350", 3), dialog.RequestUpdate);
        // The dialog was ready a moment ago for the person before. Two steps keep the wait below
        // from ending on that old answer.
        Step(2);
        Until(dialog.IsUpdateItem);
        Assert.Equal("シズクは、灯心になりました", Shown(dialog, "Message"));
        // Somebody without a table entry is called by a general word, and the sentence stays
        // whole.
        dialog.Setup(Reward("nobody", 3), null);
        Assert.Equal("仲間は、灯心になりました", Shown(dialog, "Message"));
        dialog.CloseRq(null);
        Until(dialog.IsClose);
    }

    /// <summary>The second half of a double tap doesn't take the next one away before anybody has read who it is.</summary>
    [Fact]
    public void Each_of_several_wicks_is_seen()
    {
        var layer = new Node("Layer");
        var page = layer.Add<Canvas>();
        page.StartRoutine(new CharaRenditions(layer).Show([.. new[] { "c00130", "c02350" }
            .Select(static id => new CharaRewardVO("chara", false, 1, "", id, "soul", 0, 3, 3, [], 0, 0))]));
        // The dialog is made by the routine, so it has to be looked for again at each step until
        // it is there and ready.
        Until(() => layer.GetAll<CharaSoulDialogCtrl>().Any(static dialog => dialog.IsUpdateItem()));
        var dialog = layer.GetAll<CharaSoulDialogCtrl>().First();
        var next = dialog.Node.Find("Next")!.Get<ButtonCtrl>()!;
        Step(5);
        next.OnPointerClick(new());
        Step(5);
        // This second tap comes only five steps after the first, which has already called for the
        // next person. Sixty steps later that person must still be shown.
        next.OnPointerClick(new());
        Step(60);
        Assert.Equal((true, "シズクは、灯心になりました"), (dialog.IsUpdateItem(), Shown(dialog, "Message")));
        // Once the dialog has been ready for a while, a single tap is enough to end it.
        next.OnPointerClick(new());
        Until(dialog.IsClose);
    }
}
