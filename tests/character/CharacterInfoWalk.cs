using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Somebody looked at closely: the page, its dialogs, and its stories.</summary>
public sealed class CharacterInfoWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>After a yes the person is the favourite, at the server too, and asking again only says so.</summary>
    [Fact]
    public void Somebody_becomes_the_favourite()
    {
        using var play = UntilWaiting(Play.From("SQ_CharacterInfo", "person=c02350"));
        play.UntilShows("お茶にしましょう").Picture("info");
        UntilWaiting(play.Tap("Menu/Next").Step(40).Tap("Profile").UntilShows("もとは灯台守")).Tap("Frame/Profile/Close").UntilGone("Frame/Profile/Close");
        UntilWaiting(play).Tap("Favorite").UntilShows("お気に入りにしますか").Tap("Yes").UntilShows("物好きね");
        Assert.Equal("c02350", play.Read<string>("SVO.user_data.favorite.Main.chara_id"));
        UntilWaiting(play).Tap("Favorite").UntilShows("もうお気に入りです").Tap("FavoriteConfirm/Close").UntilGone("FavoriteConfirm/Close");
    }
}
