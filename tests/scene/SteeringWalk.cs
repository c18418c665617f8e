namespace Tomoshibi.Tests;

/// <summary>What walks can do beyond taps and texts, on the home page: its street lies in the world, its buttons on a canvas before it.</summary>
public sealed class SteeringWalk
{
    [Fact]
    public void Walks_reach_the_world_read_values_and_have_two_hands()
    {
        using var play = Play.From("SQ_MyPage").UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("引きつぎ").Tap("Paper/Close").UntilGone("Paper/Close");
        Assert.Equal((667f, 375f), play.Place("CameraCenter"));
        Assert.True(play.Place("Street") is { X: < 0f and > -400f, Y: < 0f and > -300f });
        play.UntilGone("Balloon").Tap("Street").Until("Balloon");

        Assert.Equal(SQ.MY_PAGE, play.Read<SQ>("SA.m_SQManager.CurrectSQ"));
        Assert.Equal(("c00570", 3), (play.Read<string>("SVO.chara_list.chara.0.chara_id"), play.Read<int>("SVO.chara_list.chara")));
        Assert.Equal((20f, null), (-play.Read<float>("Node.LocalPosition.Z", of: "CameraCenter/Camera"), play.Read<string>("SVO.battle_quest")));

        play.Hold("Touch", right: 40f).Tap("Request").UntilScene("SQ_Request").LetGo();
        play.UntilShows("依頼をえらぶ").Step(60).Key(Key.Escape, frames: 10).UntilScene("SQ_MyPage");
    }
}
