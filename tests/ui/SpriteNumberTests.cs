/*
 * Checks numbers built from digit sprites, and pictures that change with time. Make builds a
 * SpriteNumber without a template by filling its private fields, then a test sets Value or Time.
 * Shown and Read turn the active slots back into positions and text, which is what the tests
 * compare.
 */
using System.Reflection;

namespace Tomoshibi.Tests;

public sealed class SpriteNumberTests : Stage
{
    const float Pitch = 10f;

    static SpriteNumber Make(SpriteNumber.FORMAT_TYPE format, int digits, bool hasZeros, SpriteNumber.ANCHOR anchor = SpriteNumber.ANCHOR.RIGHT)
    {
        var number = new Node("number").Add<SpriteNumber>();
        var digit = new Node("digit", number.Node) { SizeDelta = new(8f, 20f), LocalPosition = new(100f, 50f, 0f) }.Add<Image>();
        Set("numberOrigine", digit);
        // The order matters: a digit is its own index, with the comma at 10 and the colon at 11.
        // Each sprite is named after its sign so that Read can join the names.
        Set("numberSprites", "0123456789,:".Select(static sign => new Sprite(Texture.White) { Name = sign.ToString() }).ToArray());
        Set("limitNum", digits);
        Set("width", (int)Pitch);
        Set("format", format);
        Set("anchor", anchor);
        Set("isZeroSup", hasZeros);
        return number;

        // The fields are found by name, so renaming one in SpriteNumber breaks this at run time
        // and not in the compiler. Types must fit too, hence the cast of Pitch to int.
        void Set(string field, object value) => typeof(SpriteNumber).GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(number, value);
    }

    /// <summary>
    /// Sorting by X gives the reading order, whatever the order of the slots.
    /// </summary>
    static IEnumerable<Image> Shown(SpriteNumber number) =>
        number.Numbers!.Where(static slot => slot.Node.Active).OrderBy(static slot => slot.Node.LocalPosition.X);
    static string Read(SpriteNumber number) => string.Concat(Shown(number).Select(static slot => slot.Sprite!.Name));

    /// <summary>
    /// A value too large for its digits is capped, so 1234567 in six digits reads 999,999. Filling
    /// with zeros also brings the commas before them.
    /// </summary>
    [Theory]
    [InlineData(SpriteNumber.FORMAT_TYPE.COMMA, 6, false, 1234567, "999,999")]
    [InlineData(SpriteNumber.FORMAT_TYPE.COMMA, 6, false, 1234, "1,234")]
    [InlineData(SpriteNumber.FORMAT_TYPE.COMMA, 6, false, 234, "234")]
    [InlineData(SpriteNumber.FORMAT_TYPE.COMMA, 6, false, 0, "0")]
    [InlineData(SpriteNumber.FORMAT_TYPE.COMMA, 7, true, 12, "0,000,012")]
    [InlineData(SpriteNumber.FORMAT_TYPE.NUM, 4, true, 7, "0007")]
    [InlineData(SpriteNumber.FORMAT_TYPE.NUM, 10, false, int.MaxValue, "2147483647")]
    public void A_number_is_written_with_its_separators(SpriteNumber.FORMAT_TYPE format, int digits, bool hasZeros, int value, string expected)
    {
        var number = Make(format, digits, hasZeros);
        number.Value = value;
        Step();
        Assert.Equal(expected, Read(number));
    }

    /// <summary>
    /// 65.5 seconds is one minute and five seconds, with the fraction dropped; the six-digit form
    /// keeps it as hundredths. Without filling zeros, five seconds loses its colon as well.
    /// </summary>
    [Theory]
    [InlineData(SpriteNumber.FORMAT_TYPE.TIME_00_00, 4, true, 65.5f, "01:05")]
    [InlineData(SpriteNumber.FORMAT_TYPE.TIME_00_00_00, 6, true, 65.25f, "01:05:25")]
    [InlineData(SpriteNumber.FORMAT_TYPE.TIME_00_00, 4, false, 5f, "5")]
    public void Seconds_are_written_as_a_clock(SpriteNumber.FORMAT_TYPE format, int digits, bool hasZeros, float seconds, string expected)
    {
        var number = Make(format, digits, hasZeros);
        number.Init();
        // A longer time goes first, so digits left over from it would show up in the result.
        number.Time = 605f;
        number.Time = seconds;
        Assert.Equal(expected, Read(number));
    }

    /// <summary>
    /// The template digit stands at 100 and the pitch is 10. Of the three digits of 345, the last,
    /// the middle or the first takes that place.
    /// </summary>
    [Theory]
    [InlineData(SpriteNumber.ANCHOR.RIGHT, 80f, 90f, 100f)]
    [InlineData(SpriteNumber.ANCHOR.CENTER, 90f, 100f, 110f)]
    [InlineData(SpriteNumber.ANCHOR.LEFT, 100f, 110f, 120f)]
    public void The_digits_stand_where_the_template_has_its_one(SpriteNumber.ANCHOR anchor, params float[] expected)
    {
        var number = Make(SpriteNumber.FORMAT_TYPE.NUM, 5, false, anchor);
        number.Init();
        number.Value = 345;
        Assert.Equal(expected, Shown(number).Select(static slot => slot.Node.LocalPosition.X));
    }

    [Fact]
    public void A_comma_stands_close_and_low_and_what_callers_changed_stays()
    {
        var number = Make(SpriteNumber.FORMAT_TYPE.COMMA, 6, false);
        number.Init();
        number.Value = 1234;
        // Digits are 10 apart, but around a comma each step is 6: from 80 to 74 to 68. The comma
        // also sits 4 lower.
        Assert.Equal([new(68f, 50f, 0f), new(74f, 46f, 0f), new(80f, 50f, 0f)], Shown(number).Take(3).Select(static slot => slot.Node.LocalPosition));

        // Setting a value again must not switch on slots that a caller has hidden.
        number.AllNumberSetActive(false);
        number.Value = 1234;
        Assert.Empty(Shown(number));
    }

    [Fact]
    public void Pictures_change_in_the_time_of_the_game_of_the_player_or_by_frames()
    {
        var screen = Copy("gallery/numbers");
        string Of(string name) => screen.Find(name)!.Get<Image>()!.Sprite!.Name;

        // With game time stopped, Switch must stand still while the other two go on.
        Clock.TimeScale = 0f;
        Step(11);
        Assert.Equal(("lamp_off", "gold_1", "petal_2"), (Of("Switch"), Of("Book"), Of("RealTime")));
        Step(49);
        Assert.Equal("gold_0", Of("Book"));

        Clock.TimeScale = 1f;
        // Three long frames of a third make one second of game time.
        for (var i = 0; i < 3; i++)
            Frame.Run(1f / 3f, draw: false);
        Assert.Equal("lamp_jade", Of("Switch"));
        Step(7);
        Assert.Equal("lamp_gold", Of("Switch"));
    }
}
