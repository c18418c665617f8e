/*
 * Checks which texts the login bonus window shows for a day's presents or for a prepared sheet,
 * and how they appear over time. The constructor serves small tables, loads them, chooses the
 * speaker and copies the window, so each test begins with a freshly initialised one. Tests then
 * set a message, open the window and read the visible texts through Seen. Shown does this in one
 * go by skipping the slow writing, while Advance takes it step by step.
 */
namespace Tomoshibi.Tests;

public sealed class LoginBonusMessageTests : Stage
{
    readonly Node root;
    readonly LoginBonusMessageCtrl words;

    public LoginBonusMessageTests()
    {
        // The tables have to be filled before the proxies load them, and loaded before a message
        // is set, since formats and names are looked up there.
        var tables = new MasterTables();
        tables.Set("text_mast", """
            id,text_ja
            LOGIN_BONUS_ITEM_NAME_FORMAT,今日は{0}
            LOGIN_BONUS_MESSAGE_THREE_A,明日は{0}
            LOGIN_BONUS_MESSAGE_THREE_B,おしまい
            LOGIN_BONUS_GET_ITEM_PLUS,など
            MESSAGE_ITEMS_COUNT,{0}{1}こ
            COPPER_COIN_PLUS,銅貨{0}枚
            """);
        tables.Set("item_mast", "item_id,name\ni00001,三日月の形をした灯\n");
        tables.Set("chara_mast", "chara_id,chara_name\nc00570,ミオ\n");
        text_mast_Proxy.mfLoadAsync();
        item_mast_Proxy.mfLoadAsync();
        chara_mast_Proxy.mfLoadAsync();
        // The speaker isn't passed with the message. The window takes the id from this static
        // field and finds the name ミオ for it in chara_mast.
        SVO.on_view_chara = new() { chara_id = "c00570" };

        root = Copy("home/login_bonus_message");
        words = root.Get<LoginBonusMessageCtrl>()!;
        words.Init();
    }

    /// <summary>
    /// On day1 today's list gives 銅貨2500枚 and tomorrow's comes from day2, where two items are named
    /// and the third becomes など. An item without a count is shown as 1こ. On day2 nothing is listed
    /// for tomorrow, so its line ends after the prefix, and day7 has a closing line instead of a
    /// tomorrow.
    /// </summary>
    [Theory]
    [InlineData("day1", "今日は銅貨2500枚|明日は三日月の形をした灯1こ、三日月の形をした灯2こ、など")]
    [InlineData("day2", "今日は三日月の形をした灯1こ、三日月の形をした灯2こ、など|明日は")]
    [InlineData("day7", "今日は|おしまい")]
    [InlineData("", "今日は|明日は")]
    public void Presents_are_named_as_far_as_they_fit(string day, string expected)
    {
        words.LoginBonusSetMessage("おかえり", new()
        {
            progress = day,
            item_info_day1 = [new() { reward_type = "copper_coin", cnt = 2500 }],
            item_info_day2 = [new() { id = "i00001" }, new() { id = "i00001", cnt = 2 }, new() { id = "i00001", cnt = 3 }],
        }, true);
        Assert.Equal($"ミオ|おかえり|{expected}", Shown());
    }

    /// <summary>
    /// Both a semicolon and &lt;br&gt; part the lines. Empty lines and the word null are dropped,
    /// and a fourth line has no place, so ";二;null;四" leaves just 二. A text that is NULL as a whole
    /// shows nothing, not even the name asked for.
    /// </summary>
    [Theory]
    [InlineData("一;二", true, "ミオ|一|二")]
    [InlineData(";二;null;四", false, "二")]
    [InlineData("一<br>二<br>三<br>四", false, "一|二|三")]
    [InlineData("NULL", true, "")]
    public void A_sheet_brings_its_own_lines(string text, bool isNamed, string expected)
    {
        words.ParallelLoginBonusSetMessage(new() { text = text }, isNamed);
        Assert.Equal(expected, Shown());
    }

    /// <summary>Also when the window has shown a reading before.</summary>
    [Fact]
    public void Lines_come_in_one_by_one_until_a_tap()
    {
        words.SetMessage("<RUBY:ともしび>灯火</RUBY>", new string('あ', 20), "う", null);
        words.MessageOpen();
        // Ten updates aren't enough for the twenty letters of the second line, so only the first
        // line and its reading are visible and writing goes on.
        for (var i = 0; i < 10; i++)
            Advance(false);
        Assert.True(words.isPlay);
        Assert.Equal(["灯火", "ともしび"], Seen());
        Advance(true);
        Step(2);
        // The tap completes everything at once: three lines and the one reading make four texts.
        Assert.Equal(4, Seen().Length);
        Assert.False(words.isPlay);
        Step(20);
        Assert.True(root.GetInChildren<GoNextCtrl>()!.mfIsOpen());

        // The window is used a second time. The new first line has no reading, so ともしび must not
        // remain above it.
        words.Init();
        Assert.False(root.Find("Parent")!.Active);
        words.SetMessage("次", "", "", null);
        words.MessageOpen();
        Advance(true);
        Assert.Equal(["次"], Seen());
    }

    /// <summary>
    /// One update of the writing followed by one step of the stage; true stands for the player's
    /// tap.
    /// </summary>
    void Advance(bool isSkip)
    {
        words.UpdateTextSending(isSkip);
        Step();
    }

    string Shown()
    {
        words.MessageOpen();
        words.UpdateTextSending(true);
        // Seen leaves out disabled and empty texts. False sorts before true, so the node called
        // Name comes first, and the others keep their order.
        return string.Join('|', Seen());
    }

    /// <summary>The name comes first.</summary>
    string[] Seen() =>
        [.. root.GetAll<Text>().Where(static text => text.Enabled && text.Value.Length > 0)
            .OrderBy(static text => text.Node.Name != "Name").Select(static text => text.Value)];
}
