/*
 * Visits the login bonus on several days with one device and one server, and checks what the
 * companion says each time and that the home page follows. Arrive moves both clocks and opens the
 * scene, and Read taps through one message. The days must run forward, because each visit builds
 * on the logins the server has already counted.
 */
namespace Tomoshibi.Tests;

/// <summary>The gifts of a day, as a player taps through them.</summary>
public sealed class LoginBonusWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();
    /// <summary>
    /// 03:00 UTC is noon at an offset of nine hours.
    /// </summary>
    readonly DateTimeOffset first = DateTimeOffset.Parse("2026-12-01T03:00:00Z");

    /// <summary>
    /// The server is stopped before the folder goes.
    /// </summary>
    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>
    /// Counts days from the first of December, so Arrive(1) is the second. The caller disposes the
    /// Play before arriving on another day.
    /// </summary>
    Play Arrive(int day)
    {
        server.SetTime(first.AddDays(day));
        return server.Play(device, "SQ_LoginBonus").SetDeviceTime(first.AddDays(day)).UntilScene("SQ_LoginBonus");
    }

    /// <summary>One tap completes the words, the next one goes on.</summary>
    static Play Read(Play play, string words, string? picture = null)
    {
        // The words are checked after the first tap, when the whole text stands there.
        play.Until(() => play.IsShown("Message/Parent"), "the companion speaks").Step(2).Tap("Screen").Step(3).Shows(words);
        if (picture is not null)
            play.Picture(picture);
        play.Tap("Screen").Step(3);
        return play;
    }

    [Fact]
    public void Each_day_stamps_one_more_gift_and_a_month_later_somebody_is_glad()
    {
        for (var day = 1; day <= 3; day++)
        {
            using var play = Arrive(day);
            Read(play, "お待ちしていました。今日の贈りものです。", $"login-bonus-day{day}");
            // The third login brings a second message about the extra gift.
            if (day == 3)
                Read(play, "おまけをそえておきました。", "login-bonus-extra");
            play.UntilScene("SQ_MyPage");
            // Going to the shop and home again on the same day must reach the home page without
            // another bonus.
            play.Go("SQ_Shop").UntilScene("SQ_Shop").Go("SQ_MyPage").UntilScene("SQ_MyPage");
        }

        // Thirty-one days after the last visit, on the fourth of January. The welcome back comes
        // in two messages, and then the ordinary gift goes on with the fourth stamp.
        using var later = Arrive(34);
        Read(later, "灯りは消さずに待っていましたよ。", "login-bonus-comeback");
        Read(later, "またいっしょに歩きましょう。", "login-bonus-seven-days");
        later.Until("Companion");
        Read(later, "お待ちしていました。今日の贈りものです。", "login-bonus-day4");
        later.UntilScene("SQ_MyPage");
    }
}
