namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class SceneModesTests
{
    enum Fight { NONE, WALK, WAIT }
    enum Pause { NONE, MENU }

    /// <summary>A dialog halts the fight that it lies over; the log tells of the fight.</summary>
    [Fact]
    public void Machines_run_side_by_side_and_one_of_them_tells_the_log()
    {
        var fight = new SceneModes<Fight>();
        var pause = new SceneModes<Pause>(isLogged: false);
        pause.Changed += before => fight.Change(before == Pause.NONE ? Fight.WAIT : Fight.WALK);

        fight.Change(Fight.WALK);
        pause.Change(Pause.MENU);
        Assert.Equal(Fight.WAIT, fight.Now);
        pause.Change(Pause.NONE);

        Assert.Equal(Fight.WALK, fight.Now);
        Assert.Equal(["SceneModesTests:WALK", "SceneModesTests:WAIT", "SceneModesTests:WALK"], CrashReport.Breadcrumbs.TakeLast(3));
    }
}
