using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class SceneModesTests : Stage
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

    /// <summary>The next scene can ask the same at once, and what was sent on the way out arrives.</summary>
    [Fact]
    public void A_scene_that_ends_forgets_only_the_call_that_it_waits_for()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        PartyProxy.List(null, null, false);
        session.Until(PartyProxy.m_List);
        AddServices();
        var scene = new SceneModes<Fight>();

        PartyProxy.SetDefault(SVO.party_list.party[1], null, null);
        scene.Call(Fight.WAIT, RequestProxy.Check);
        scene.Stop();
        session.Until(PartyProxy.m_SetDefault);

        Assert.Equal(BaseProxy.STATUS_NONE, RequestProxy.m_Check.GetStatusCode());
        RequestProxy.Check();
        session.Until(RequestProxy.m_Check);
    }
}
