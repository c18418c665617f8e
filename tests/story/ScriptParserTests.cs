/*
 * Feeds short scripts to the story parser and checks the actions, branches and labels that come
 * out. All tests but the last go through Read, which also compares the reported faults with the
 * expected ones, so a test that names none demands a parse without faults. NamesOf reduces actions
 * to their command names for comparison. The last test hands a text straight to a message action
 * to check its markup.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi.Tests;

public sealed class ScriptParserTests
{
    static clsParsedScript Read(string script, params string[] faults)
    {
        var found = new List<string>();
        var story = ScriptParser.ParseScript(script, found.Add);
        // The counts are compared first because Zip stops at the shorter list and would hide a
        // missing or surplus fault. Faults must come in the expected order, and each need only
        // contain its expected text.
        Assert.Equal(faults.Length, found.Count);
        foreach (var (expected, fault) in faults.Zip(found))
            Assert.Contains(expected, fault, StringComparison.Ordinal);
        return story;
    }

    static string[] NamesOf(IEnumerable<ScriptCommandAction>? actions) => [.. actions!.Select(static action => action._sActionName)];

    [Fact]
    public void Every_command_is_known()
    {
        string[] blocks = ["IF", "THEN", "ELSE", "IF_AND", "IF_OR", "SELECT", "SELECTCASE"];
        string[] families = ["MES", "SYS", "IMG", "EMOTE", "FADE", "BCHAR"];
        // Block commands are left out because they can't stand alone on a line. Family names are
        // left out too, except MES, which is itself a command and is therefore cut off by the
        // range.
        var names = new[] { typeof(MessageType), typeof(SystemType), typeof(ImageType), typeof(EmoteType),
            typeof(FadeType), typeof(BattleType), typeof(SoundType), typeof(FunctionType), typeof(ControllType) }
            .SelectMany(Enum.GetNames).Except(blocks).Except(families[1..]).ToArray();
        // Each command gets the same broad set of attributes, so one line fits all. The names are
        // written in lower case and must come back as the enums spell them.
        var story = Read(string.Join('\n', names.Select(static name => $"[{name.ToLowerInvariant()} layer=2 chara=x id=y text=z label=A return_value=1]")));
        Assert.Equal(names.Order(), NamesOf(story.ScriptCommandActions).Order());
        // Starts at 1 because each action is compared with the link of the one before it.
        for (var i = 1; i < names.Length; i++)
            Assert.Same(story.ScriptCommandActions[i], story.ScriptCommandActions[i - 1]._cNextAction);
    }

    [Fact]
    public void Blocks_choices_and_labels_keep_what_is_told_on_demand()
    {
        var story = Read("""
            ; nobody reads this
            [MES name="アカリ" text=はい。]
            [IF val_L=RESULT_A compare=eq val_R=3]
            [THEN]
            [MES text=三]
            [SE_PLAY id=se001]
            [/THEN]
            [ELSE]
            [MES text=ほか]
            [/ELSE]
            [/IF]
            [SELECT ui_type=request randomize=1]
            [SELECTCASE opt=1 label=yes text=うん]
            [SELECTCASE opt=0 label=NO text=いや]
            [/SELECT]
            [MES text=さいご]
            *YES
            [SET_RETURN_VALUE return_value=1]
            *NO
            [MES text=そう]
            [endsub]
            """);
        // The main list ends at the first label, so its last MES is さいご and not そう. Actions inside
        // THEN and ELSE hang on the branch, and the cases on the select.
        Assert.Equal(["MES", "IF", "SELECT", "MES"], NamesOf(story.ScriptCommandActions));
        var branch = Assert.IsType<ScriptCommandBranchAction>(story.ScriptCommandActions[1]);
        Assert.Equal(["MES", "SE_PLAY"], NamesOf(branch._lLabelTrue));
        Assert.Equal(["MES"], NamesOf(branch._lLabelFalse));
        var select = Assert.IsType<ScriptCommandSELECTAction>(story.ScriptCommandActions[2]);
        Assert.Equal((ScriptCommandSELECTAction.UI_TYPE_REQUEST, true), (select._uiType, select._randomize));
        // The label yes is stored as YES, which lets it meet the key of *YES, and opt becomes the
        // select id.
        Assert.Equal([(1, "YES", "うん"), (0, "NO", "いや")], select._lSelect.Select(static one => (one._iSelectID, one._sSelectLabel, one._sDisplayText)));
        Assert.Equal(["NO", "YES"], story.LabelActions.Keys.Order());
        // A label's actions stop where the next label begins, so the MES after *NO doesn't belong
        // to YES.
        Assert.Equal(["SET_RETURN_VALUE"], NamesOf(story.LabelActions["YES"]));
    }

    /// <summary>A line that makes no sense is named and left out; the story goes on.</summary>
    [Fact]
    public void Nonsense_is_left_out()
    {
        // The first three lines each yield one fault that names the command, in script order, and
        // only the MES remains.
        var story = Read("""
            [DANCE]
            [IF_AND val_L=1]
            [EMOTE_SHOW pos=left]
            [MES text=それでも]
            """, "DANCE", "IF_AND", "EMOTE_SHOW");
        Assert.Equal(["MES"], NamesOf(story.ScriptCommandActions));
    }

    /// <summary>Two people that are called together come one after the other.</summary>
    [Fact]
    public void People_who_load_together_are_awaited_one_by_one()
    {
        var story = Read("""
            [EMOTE_LOAD_CALL layer=1 chara=a]
            [EMOTE_LOAD_CALL layer=2 chara=b]
            [EMOTE_LOAD_WAIT layer=1]
            [EMOTE_LOAD_WAIT layer=2]
            """);
        // The parser changes the order: each wait moves up behind the call for its own layer, so
        // layer 2 is called only after layer 1 has been awaited.
        Assert.Equal(["EMOTE_LOAD_CALL 1", "EMOTE_LOAD_WAIT 1", "EMOTE_LOAD_CALL 2", "EMOTE_LOAD_WAIT 2"],
            story.ScriptCommandActions.Cast<ScriptCommandEmoteAction>().Select(static action => $"{action._sActionName} {action._sArg_Layer}"));
    }

    [Fact]
    public void A_text_has_lines_colours_readings_and_places_for_movements()
    {
        var message = new ScriptCommandMessageAction();
        // The br tag makes two lines. The reading のき stays out of the base text and marks only the
        // first line as having ruby. The switch leaves no text behind, just one entry in
        // _animSwitchInfo.
        message.SetMessage("でも、<RUBY:のき>軒</RUBY>は<br><COLOR:BASE_#FF0000>赤い</COLOR>。<switch0>ね？");
        Assert.Equal(["でも、軒は", "赤い。ね？"], message._TextLineList!.Select(static line => string.Concat(line._BaseList.Select(static piece => piece!.Text))));
        Assert.Equal([true, false], message._TextLineList!.Select(static line => line._tIsRuby));
        // The first piece of the second line is 赤い, the text inside the colour tag.
        Assert.True(message._TextLineList![1]._BaseList[0]!.TextColor!.HasBaseColor);
        Assert.Single(message._animSwitchInfo);
    }
}
