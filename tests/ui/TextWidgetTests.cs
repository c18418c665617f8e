/*
 * Checks the widgets that bring in text piece by piece, fade it in, choose its font, parse story
 * markup and fit long names. The widgets on screen come from one copied gallery node, while the
 * story parser is made alone and read through its lists of lines and pieces. Several expected
 * values are written in a small notation of separators, which the tests build from the real
 * result.
 */
namespace Tomoshibi.Tests;

public sealed class TextWidgetTests : Stage
{
    readonly Node root;

    public TextWidgetTests() => root = Copy("gallery/texts");

    /// <summary>
    /// Each coloured letter comes with its own opening and closing tag, so a half-shown caption is
    /// still valid markup. The closing tag takes a turn of its own as an empty piece, and a lone
    /// &lt; is plain text.
    /// </summary>
    [Theory]
    [InlineData("A<color=#FF0000>BC</color>D", "A|<color=#FF0000>B</color>|<color=#FF0000>C</color>||D|end")]
    [InlineData("<b>灯</b>", "<b>灯</b>||end")]
    [InlineData("1 < 2!", "1| |<| |2|!|end")]
    [InlineData("", "end")]
    public void A_caption_comes_in_whole_pieces(string message, string expected)
    {
        var caption = root.Find("Caption")!.Get<MessageCaption>()!;
        var pieces = new List<string>();
        caption.SetCallback(pieces.Add, () => pieces.Add("end"));
        caption.Setup(message);
        Step(20);
        Assert.Equal(expected, string.Join('|', pieces));
    }

    /// <summary>Also without a picture being drawn, and however long the text is.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    [InlineData(150)]
    public void A_text_flows_in_to_its_last_character(int length)
    {
        var text = root.Find("Flowing")!.Get<TextAlphaSendCtrl>()!;
        text.Initialize();
        Assert.False(text.IsSetuped);
        text.SetText(new string('灯', length));
        Assert.True(text.IsSetuped);
        Step(5);
        // Setting the text does not show it; it stays off until StartSending.
        Assert.False(text.Get<Text>()!.Enabled);

        text.StartSending();
        Step(10);
        Assert.Equal(length == 1 ? TextAlphaSendCtrl.STATE_END_LOOP : TextAlphaSendCtrl.STATE_ANIMATE, text.AnimationState);
        // The allowance grows with the text: 44 frames for one character, 640 for 150.
        // VisibleCharCnt ends on the index of the last character, hence length - 1.
        Step(40 + length * 4);
        Assert.Equal((TextAlphaSendCtrl.STATE_END_LOOP, length - 1), (text.AnimationState, text.VisibleCharCnt));

        // The second run keeps the text set before. EndSending cuts it short, so even 150
        // characters must be done within six frames.
        text.Initialize();
        text.StartSending();
        Step(3);
        text.EndSending();
        Step(6);
        Assert.Equal(TextAlphaSendCtrl.STATE_END_LOOP, text.AnimationState);
    }

    /// <summary>
    /// MAX is no real font. Without a font the text counts no characters and has no width, although
    /// its value is set.
    /// </summary>
    [Theory]
    [InlineData(FontManager.TYPE.GF_KAISHO, "Bold", 3)]
    [InlineData(FontManager.TYPE.FOLK_M, "Medium", 3)]
    [InlineData(FontManager.TYPE.MAX, null, 0)]
    public void A_text_gets_the_font_of_its_type(FontManager.TYPE type, string? font, int characters)
    {
        var text = new Node("Text").Add<Text>();
        text.Value = "灯火旅";
        text.Font = new Node("Fonts").Add<FontManager>().GetFont(type);
        Assert.Equal((font, characters), (text.Font?.Name, text.CharacterCount));
        Assert.Equal(characters > 0, text.PreferredWidth > 0f);
    }

    [Fact]
    public void A_place_held_open_is_filled_once()
    {
        var message = new ScriptCommandMessageAction();
        message.SetMessage("<RUBY:ひ>灯</RUBY>は<br>今<INSERT>です。<br><INSERT>");
        message.SetInsertMessage("三つ");
        // The second call must leave the place filled by the first as it is, so the middle line
        // still reads 三つ.
        message.SetInsertMessage("四つ");
        Assert.Equal("今三つです。", string.Concat(message._TextLineList![1]._BaseList.Select(static piece => piece!.Text)));
    }

    /// <summary>
    /// A slash parts lines, a bar parts pieces, and square brackets hold the ruby. Colour ranges
    /// count characters of the line from 1 with both ends included: after 旅, 灯火 is 2-3. A break at
    /// the very end adds no line, but two in a row leave an empty one.
    /// </summary>
    [Theory]
    [InlineData("灯<br>火", "灯/火")]
    [InlineData("灯<br>", "灯")]
    [InlineData("灯<br><br>火", "灯//火")]
    [InlineData("<COLOR:BASE_#FF0000:OUTLINE_#00FF00>灯火</COLOR>旅", "灯火(1-2 BO)|旅")]
    [InlineData("旅<COLOR:GRAD_#FF0000>灯火", "旅|灯火(2-3 G)")]
    [InlineData("<RUBY:ともしび>灯火</RUBY>", "灯火[ともしび]")]
    [InlineData("<RUBY:ほのお>灯火</RUBY>", "灯火[  ほのお]")]
    [InlineData("さあ、<PLAYER>さん", "さあ、|switch 3|さん")]
    [InlineData("さあ<switch2>行こう", "さあ|行こう")]
    public void Story_markup_becomes_lines_and_pieces(string message, string expected)
    {
        // The player's name looks like a switch command on purpose. It must come out as text and
        // leave no entry in the switch list.
        SVO.user_data.user_name = "switch 3";
        var converted = new ScriptCommandMessageAction();
        converted.SetMessage(message);
        // Pieces and rubies are parallel lists, and a piece without ruby has null at its index.
        // Zip would silently drop the rest if one list were shorter.
        Assert.Equal(expected, string.Join('/', converted._TextLineList!.Select(line => string.Join('|', line._BaseList.Zip(line._RubyList, Show)))));
        Assert.Equal(message.Contains("<switch2>", StringComparison.Ordinal) ? [new(2, 2)] : [], converted._animSwitchInfo);

        static string Show(ScriptCommandMessageAction.SubText? piece, ScriptCommandMessageAction.SubText? ruby)
        {
            var span = piece!.TextColor is { } color
                ? $"({color.m_StartIndex}-{color.m_EndIndex} {(color.HasBaseColor ? "B" : "")}{(color.HasOutlineColor ? "O" : "")}{(color.HasGradationColor ? "G" : "")})" : "";
            return piece.Text + span + (ruby is null ? "" : $"[{ruby.Text}]");
        }
    }

    /// <summary>
    /// Names of 3, 6 and 9 characters, each with a smaller size for name and ruby. The name's text
    /// comes first in GetAll, the ruby's second.
    /// </summary>
    [Theory]
    [InlineData("灯守澪", 96, 40)]
    [InlineData("ハルカゼノコ", 80, 32)]
    [InlineData("夜明けをはこぶひと", 61, 22)]
    public void A_long_name_is_written_smaller(string name, int size, int rubySize)
    {
        var piece = root.Find("Long/A")!.Get<RubiNameText>()!;
        var texts = piece.Node.GetAll<Text>();
        piece.SetNameText(name, name, "よみ");
        Assert.Equal([size, rubySize], texts.Select(text => text.Size));
    }
}
