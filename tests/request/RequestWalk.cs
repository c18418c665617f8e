using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class RequestWalk : IDisposable
{
    static readonly DateTimeOffset noon = new(2026, 5, 13, 12, 0, 0, TimeSpan.FromHours(9));
    readonly OwnServer server = new(AccountStart.Advanced);

    public void Dispose() => server.Dispose();

    static Play Rest(Play play) => play.UntilScene("SQ_Request").UntilGone("ChangeCover").UntilShows("依頼をえらぶ").Step(40);

    /// <summary>The way out to the gate and back again; the program is closed in between.</summary>
    [Fact]
    public void Somebody_goes_out_is_met_and_goes_again()
    {
        server.SetTime(noon);
        using var play = Rest(server.Play(scene: "SQ_Request").SetDeviceTime(noon));
        play.Picture("requests-empty", always: true);
        play.Tap("依頼をえらぶ").UntilShows("どんな依頼？").Step(40).Picture("requests-types", always: true);
        play.Tap("さがしもの").UntilShows("花屋の鍵").Step(40).Picture("requests-list", always: true);
        play.Tap("花屋の鍵").UntilShows("だれにお願いする？").Step(40).Picture("requests-people", always: true);
        play.Tap("ミオ").UntilShows("出発！").Step(40).Picture("requests-depart", always: true);
        play.Back().UntilShows("だれにお願いする？").Step(40).Back().UntilShows("浜辺の瓶").Step(40).Tap("浜辺の瓶").UntilShows("だれにお願いする？").Step(40).Tap("シズク").UntilShows("出発！").Step(40).Picture("requests-depart2", always: true);
        play.Back().UntilShows("だれにお願いする？").Step(40).Back().UntilShows("浜辺の瓶").Step(40).Tap("花屋の鍵").UntilShows("だれにお願いする？").Step(40).Tap("ミオ").UntilShows("出発！").Step(40);
        play.Tap("Go").UntilShows("行ってきます").Step(40).Picture("requests-out", always: true);
        Rest(play.UntilShows("帰るまで")).Picture("requests-away", always: true);

        server.SetTime(noon.AddHours(1), play);
        play.UntilShows("むかえる").Step(30).Picture("requests-back", always: true);
        play.Tap("むかえる").UntilShows("画面にふれてください").Step(60).Picture("requests-degree", always: true);
        for (var taps = 0; taps < 12 && !play.IsShown("Welcome"); taps++)
            play.Tap("Result/Screen").Step(40);
        play.UntilShows("おかえり").Step(30).Picture("requests-parcel", always: true);
        play.Tap("もう一度").UntilShows("出発！").Step(40).Picture("requests-again", always: true);
        play.Tap("Go").UntilShows("行ってきます").Step(40).Tap("Skip");
        Rest(play.UntilShows("ようすを見る")).Tap("ようすを見る").UntilShows("がんばってくれています").Step(20).Picture("requests-order", always: true);
        play.Tap("すぐ帰ってもらう").UntilShows("馬車を出せます").Step(20).Picture("requests-coach", always: true);
        play.Tap("銀貨をつかう").UntilShows("馬車を出しますか").Tap("はい").UntilShows("画面にふれてください");
        for (var taps = 0; taps < 12 && !play.IsShown("Welcome"); taps++)
            play.Tap("Result/Screen").Step(40);
        Rest(play.Tap("Welcome")).Picture("requests-end", always: true);
    }
}
