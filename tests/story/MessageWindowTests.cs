namespace Tomoshibi.Tests;

public sealed class MessageWindowTests : Stage
{
    readonly AdventureMessageWindowCtrl window;

    public MessageWindowTests() => window = Copy<AdventureMessageWindowCtrl>("story/message_window");

    /// <summary>Each row brings in one line at a time; a reading comes with its line.</summary>
    [Fact]
    public void Lines_come_in_one_after_the_other()
    {
        // True means that nothing is left to send, which already holds before any line is set.
        Assert.True(window.TextSending(false));
        Say(1, "灯火", "ともしび");
        Say(2, "旅", "たび");
        Assert.Equal(["Norm2", "Ruby2"], Coming());
        window.SetTextSendSpead(0.1f);
        SendUntil(() => Coming() is ["Norm3", "Ruby3"]);
        SendUntil(() => window.TextSending(false));
        // The count is that of the last line, 旅, and not the 3 characters of both lines.
        Assert.Equal(1, window.GetVisibleMessageCharCnt());
    }

    [Fact]
    public void A_reading_without_a_line_needs_no_line()
    {
        window.mfSetSmallMessageActive(0, true);
        window.mfSetSmallMessage(0, "小さな声");
        window.mfSetBigMessageActive(1, true, true);
        window.mfSetBigMessage(1, "声", "こえ");
        // Ruby1 comes in although Norm1 doesn't, so a reading isn't held back by a missing line.
        Assert.Equal(["Norm2", "Ruby1", "Big2"], Coming());
        Assert.True(window.TextSending(true));
        Step(3);
        Assert.Equal(["Norm2", "Ruby1", "Big2"], Visible());
    }

    [Theory]
    [InlineData(ScriptCommandConst.Talker.chara, "ミオ", true)]
    [InlineData(ScriptCommandConst.Talker.player, "", false)]
    [InlineData(ScriptCommandConst.Talker.monologue, "ミオ", false)]
    public void A_name_stands_only_over_somebody_who_speaks(ScriptCommandConst.Talker talker, string name, bool isShown)
    {
        window.mfSetTalkName(talker, name);
        Assert.Equal(isShown, window.Node.Find("NamePlate")!.Active);
        // With _MAX the plate stays as it was, shown or hidden, and the empty name doesn't clear
        // it.
        window.mfSetTalkName(ScriptCommandConst.Talker._MAX, "");
        Assert.Equal(isShown, window.Node.Find("NamePlate")!.Active);
        Say(0, "灯", "");
        // The colour follows the talker set first: a monologue is not white, even after the call
        // with _MAX.
        Assert.Equal(talker != ScriptCommandConst.Talker.monologue, window.Node.Find("Norm1")!.Get<Text>()!.Color == Color.White);
    }

    /// <summary>
    /// The messages hold a backslash and an n as two characters, which the frame takes as a line
    /// break. An empty line in the middle is filtered out of the compared texts but still counts
    /// for the size, hence C320 instead of C220. In the last row the overflow of the first line
    /// runs on into the second, so two lines remain.
    /// </summary>
    [Theory]
    [InlineData("灯", "灯", "C220")]
    [InlineData("灯\\n火", "灯|火", "C220")]
    [InlineData("灯\\n\\n火", "灯|火", "C320")]
    [InlineData("ああああああああああああああああああああああああああああああ\\nいいいいいいいいいい", "あああああああああああああああああああああああああ|あああああいいいいいいいいいい", "C225")]
    public void The_frame_takes_the_size_of_its_message(string message, string lines, string shape)
    {
        var frame = Copy<AdventureMessageCtrl>("story/message_frame");
        frame.PlayMessage(message);
        Assert.Equal(lines, string.Join('|', frame.Node.GetAll<Text>().Where(static text => text.Value.Length > 0).Select(static text => text.Value)));
        Assert.Equal([shape], frame.Node.GetAll<Image>().Select(static image => image.Node.Name).Where(static name => name != "Tail"));
        Step(15);
        Assert.True(frame.mfIsOpen());
        frame.mfSetWindowDisable();
        Assert.False(frame.mfIsWindowEnableAny());
    }

    [Fact]
    public void A_frame_shakes_for_its_frames_or_until_it_is_told()
    {
        var frame = Copy<AdventureMessageCtrl>("story/message_frame");
        // A request for 10 is still running after 3 steps and over after 15. A request for 0 has
        // no end of its own and lasts until the stop request.
        frame.mfShakeRq(10);
        Step(3);
        Assert.True(frame.mfIsShake());
        Step(12);
        Assert.False(frame.mfIsShake());
        frame.mfShakeRq(0);
        Step(60);
        Assert.True(frame.mfIsShake());
        frame.mfShakeStopRq();
        Step(3);
        Assert.False(frame.mfIsShake());
    }

    void Say(int line, string text, string ruby)
    {
        window.mfSetMessageActive(line, true, ruby.Length > 0);
        window.mfSetMessage(line, text, ruby, null);
    }

    void SendUntil(Func<bool> reached)
    {
        for (var i = 0; !reached(); i++)
        {
            // Fails the test after 300 rounds instead of looping forever when the state never
            // comes.
            Assert.True(i < 300);
            Step();
        }
    }

    string[] Coming()
    {
        // Called for its effect on the lines, with the result dropped, so Coming is more than a
        // plain query.
        window.TextSending(false);
        return [.. Lines(static line => line.AnimationState == TextAlphaSendCtrl.STATE_ANIMATE)];
    }

    string[] Visible() => [.. Lines(static line => line.AnimationState >= TextAlphaSendCtrl.STATE_END)];

    IEnumerable<string> Lines(Func<TextAlphaSendCtrl, bool> which) =>
        window.Node.GetAll<TextAlphaSendCtrl>().Where(which).Select(static line => line.Node.Name);
}
