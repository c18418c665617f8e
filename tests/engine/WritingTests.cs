namespace Tomoshibi.Tests;

public sealed class WritingTests : Stage
{
    /// <summary>A key a letter: &lt; and &gt; move, ( and ) select, b and d delete; all else is written. The answer marks the caret.</summary>
    [Theory]
    [InlineData("あい<う", 0, false, "あう|い")]
    [InlineData("あいう(( え", 0, false, "あ え|")]
    [InlineData("a👨‍👩‍👧b", 0, false, "a|")]
    [InlineData("𠮷𠮷𠮷", 5, false, "𠮷𠮷|")]
    [InlineData("12x３4", 3, true, "123|")]
    [InlineData("あいう((わ", 3, false, "あわ|")]
    [InlineData("あい<<d", 0, false, "|い")]
    [InlineData("あいう((<え", 0, false, "あえ|いう")]
    public void Writing_moves_the_caret_by_whole_characters(string keys, int limit, bool digits, string expected)
    {
        var editor = new TextEditor { Limit = limit, DigitsOnly = digits };
        for (var i = 0; i < keys.Length;)
        {
            var length = System.Globalization.StringInfo.GetNextTextElementLength(keys, i);
            switch (keys.Substring(i, length))
            {
                case "<": editor.Move(-1); break;
                case ">": editor.Move(1); break;
                case "(": editor.Move(-1, selects: true); break;
                case "b": editor.Backspace(); break;
                case "d": editor.Delete(); break;
                case var text: editor.Insert(text); break;
            }
            i += length;
        }
        Assert.Equal(expected, editor.Value.Insert(editor.Caret, "|"));
    }

    /// <summary>What an input method holds is seen at once, but counts only when it is settled; the key that settles it does not end the writing.</summary>
    [Fact]
    public void A_Japanese_input_method_writes_into_a_field()
    {
        var field = new Node("Field").Add<InputField>();
        field.Shown = new Node("Text", field.Node) { SizeDelta = new(300, 40) }.Add<Text>();
        var ends = new List<string>();
        field.EndEdit += ends.Add;
        field.Value = "夜の";
        field.Activate();
        Step();

        Input.FeedComposition("とうか");
        Step();
        Assert.Equal(("夜の", "夜のとうか"), (field.Value, field.Shown.Value));

        Input.FeedText("灯火");
        Input.FeedKey(Key.Enter, true);
        Step();
        Assert.Equal(("夜の灯火", true), (field.Value, field.IsFocused));

        Input.FeedKey(Key.Enter, false);
        Step();
        Input.FeedKey(Key.Enter, true);
        Step();
        Input.FeedKey(Key.Enter, false);
        Step();
        Assert.False(field.IsFocused);
        Assert.Equal(["夜の灯火"], ends);
    }

    /// <summary>A quick hand lets both keys go within the frame in which the second went down.</summary>
    [Fact]
    public void Control_counts_for_the_letter_pressed_with_it()
    {
        var field = new Node("Field").Add<InputField>();
        field.Value = "まちがい";
        field.Activate();
        Step();
        Input.FeedKey(Key.Control, true);
        Step();
        Input.FeedKey(Key.A, true);
        Input.FeedKey(Key.A, false);
        Input.FeedKey(Key.Control, false);
        Step(2);
        Input.FeedText("灯台");
        Step();
        Assert.Equal("灯台", field.Value);
    }
}
