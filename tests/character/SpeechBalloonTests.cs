/*
 * Covers the speech balloon: how BalloonText splits a long message, how large the balloon grows
 * around its text, and in which state requests to open or close find it. The line-break cases call
 * BalloonText directly, while the other tests work on a balloon that Make copies from its prefab
 * and steps once before handing it over. Time passes for the balloon through Step, so the numbers
 * given to Step are part of what is checked.
 */
namespace Tomoshibi.Tests;

public sealed class SpeechBalloonTests : Stage
{
    /// <summary>"-" stands for any character, "." for a full stop and "," for a comma.</summary>
    [Theory]
    [InlineData("----------------------", "----------------------")]
    [InlineData("------------.----------", "------------./----------")]
    [InlineData("-----------------------", "-----------------------")]
    [InlineData("---------,-------------------.", "---------,/-------------------.")]
    [InlineData("----.--------.---.----------", "----.--------./---.----------")]
    [InlineData("-----,-----------.,-----------", "-----,-----------./,-----------")]
    [InlineData("---------------.---------------.-------------", "---------------./---------------./-------------")]
    [InlineData("-----./---------,--------------", "-----./---------,/--------------")]
    public void Long_lines_break_at_a_mark_near_their_middle(string line, string expected) =>
        Assert.Equal(expected,
            BalloonText.AutoNewLineMessage(line.Replace('.', '。').Replace(',', '、').Replace('/', '\n')).Replace('。', '.').Replace('、', ',').Replace('\n', '/'));

    /// <summary>
    /// The cases hold a backslash and an n, which ToCorrectLine turns into the text that is shown.
    /// Five characters keep the width of 390 and thirteen need 409; the colour tag adds nothing.
    /// </summary>
    [Theory]
    [InlineData("いちにさん", false, 390, 122)]
    [InlineData("いちにさん", true, 442, 151)]
    [InlineData("いちにさんしごろくしちはち", false, 409, 122)]
    [InlineData("一\\n二", true, 442, 189)]
    [InlineData("一\\n二\\n三\\n四", false, 390, 226)]
    [InlineData("<color=#FF0000>灯</color>", false, 390, 122)]
    public void The_balloon_fits_its_lines(string line, bool isLarge, float width, float height)
    {
        var balloon = Make();
        balloon.SetMessageText(line, isLarge, true);
        Assert.Equal(new Vector2(width, height), balloon.Node.Find("Background")!.Size);
        Assert.Equal(line.ToCorrectLine(), balloon.GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void Requests_wait_until_the_balloon_rests()
    {
        var balloon = Make();
        balloon.Init(true);
        balloon.FallOpenRq();
        Step();
        Assert.True(balloon.m_IsShield);
        // The close request comes while the balloon is still opening, so five steps later the
        // shield is still up.
        balloon.CloseRq();
        Step(5);
        Assert.True(balloon.m_IsShield);
        Step(10);
        balloon.FallOpenRq();
        // The new request does not raise the shield within the call; it shows after stepping.
        Assert.False(balloon.m_IsShield);
        Step(30);
        Assert.True(balloon.IsOpen() && balloon.m_IsShield);

        balloon.FallOpenRq();
        Step(180);
        Assert.True(balloon.IsClose());
    }

    static CharacterViewMessageCtrl Make()
    {
        var balloon = Copy<CharacterViewMessageCtrl>("CommonUI/CharacterViewMessageMiniPrefab");
        Step();
        return balloon;
    }
}
