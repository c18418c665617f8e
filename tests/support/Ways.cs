namespace Tomoshibi.Tests;

/// <summary>Ways through the first screens that many walks take.</summary>
static class Ways
{
    public static Play ToTitle(this Play play) => play.UntilScene("SQ_Logo").Step(5).Tap("ButtonPlane").UntilScene("SQ_GameStart");

    /// <summary>The title listens once its buttons stand still.</summary>
    public static Play UntilTitleListens(this Play play) => play.Until("Start").Step(12);
}
