namespace Tomoshibi.Tests;

public sealed class SceneWalk
{
    [Fact]
    public void An_unbuilt_scene_shows_its_name_and_leads_back()
    {
        using var play = Play.Start("SQ_Shop");
        play.UntilScene("SQ_Shop").Shows("SQ_Shop");
        play.Picture("unbuilt");
    }
}
