/*
 * Checks how a Text breaks lines, measures itself, fits its size to a box and builds its quads.
 * Sizes and boxes are chosen so that full-width characters give round numbers that can be worked
 * out by hand. The results are read straight after the properties are set, with no Step between,
 * so layout must follow each change at once.
 */
namespace Tomoshibi.Tests;

public sealed class TextTests : Stage
{
    /// <summary>Japanese characters are square in every font, so a width of ten sizes holds ten of them.</summary>
    [Theory]
    [InlineData("あいうえおかきくけこさし", "あいうえおかきくけこ|さし")]
    [InlineData("あいうえおかきくけこ。さ", "あいうえおかきくけ|こ。さ")]
    [InlineData("あいうえおかきくけ「こさ」", "あいうえおかきくけ|「こさ」")]
    [InlineData("あいうえおかきくけきゃっ", "あいうえおかきくけ|きゃっ")]
    [InlineData("あいうえおかきくけ……え", "あいうえおかきくけ|……え")]
    [InlineData("あいうえおかきくLantern", "あいうえおかきく|Lantern")]
    [InlineData("あい\nうえ\n", "あい\n|うえ\n|")]
    [InlineData("。。。。。。。。。。。。", "。。。。。。。。。。|。。")]
    [InlineData("<size=20>あいうえお</size>かきく", "あいうえお|かきく")]
    [InlineData("<color=#ff0000>あ</color><b>い", "あ<b>い")]
    [InlineData("𠮷野家で食べた灯火の話だ", "𠮷野家で食べた灯火の|話だ")]
    public void Lines_break_where_Japanese_allows(string text, string expected)
    {
        // A mark that may not begin a line pulls the character before it down, and an opening
        // bracket goes down with what follows. Twelve full stops leave nothing to pull, so that
        // line is cut at ten. A surrogate pair counts as one character.
        var written = new Node("Line").Add<Text>();
        written.Node.SizeDelta = new(100, 100);
        written.Size = 10;
        written.Value = text;
        Assert.Equal(expected, string.Join('|', written.Lines));
    }

    [Fact]
    public void A_text_measures_itself_at_once_and_fits_its_box()
    {
        var text = new Node("Line").Add<Text>();
        text.Size = 20;
        text.Value = "灯火の<size=40>旅</size>";
        // Three characters of 20 and one of 40 make 100; the largest sets the height, 40 x 1.25 =
        // 50.
        Assert.Equal(100f, text.PreferredWidth, 0.1f);
        Assert.Equal(50f, text.PreferredHeight, 0.1f);

        text.IsRich = false;
        Assert.True(text.PreferredWidth > 200f);

        text.Value = "あいうえおかきくけこ";
        text.BestFit = true;
        text.Node.SizeDelta = new(100, 60);
        // At 20, five characters fill the width and two lines take 50 of 60. At 21 only four fit
        // in a line, and three lines are too high.
        Assert.Equal(20, text.FittedSize);
        Assert.Equal(2, text.LineCount);
        text.Node.SizeDelta = new(400, 40);
        // All ten fit in one line, so the height decides: 32 x 1.25 = 40. The fitted size may
        // exceed Size.
        Assert.Equal(32, text.FittedSize);
    }

    /// <summary>Effects count on one quad a character, blanks included, from the upper left on.</summary>
    [Fact]
    public void Every_character_is_a_quad_inside_its_rectangle()
    {
        var text = new Node("Line").Add<MeshText>();
        text.Node.SizeDelta = new(400, 100);
        text.Place = TextPlace.LowerRight;
        text.Value = "あ <color=#FF000080>い</color>";
        var mesh = text.Make();

        // Three characters of four vertices each; tags get none. The last character therefore
        // begins at vertex 8.
        Assert.Equal(12, mesh.Vertices.Count);
        Assert.Equal(Color.FromBytes(255, 0, 0, 128), mesh.Vertices[8].Color);
        var (upperLeft, lowerRight) = (mesh.Vertices[8].Position, mesh.Vertices[10].Position);
        Assert.True(upperLeft.X < lowerRight.X && upperLeft.Y > lowerRight.Y);
        var room = text.CharacterRects[2];
        // The box is centred on its node, so its right edge is at 200 and its lower edge at -50.
        Assert.Equal(200f, room.XMax, 0.1f);
        Assert.Equal(-50f, room.Y, 0.1f);
        Assert.InRange(upperLeft.X, room.X - 2f, room.XMax);
        Assert.InRange(lowerRight.Y, room.Y - 2f, room.YMax);
    }

    sealed class MeshText : Text
    {
        public QuadMesh Make()
        {
            var mesh = new QuadMesh();
            Fill(mesh);
            return mesh;
        }
    }
}
