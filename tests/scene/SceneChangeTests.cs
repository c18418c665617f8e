/*
 * Checks what SQManager does to the scenes and to the stack of back callbacks in
 * AndroidBackKeyCtrl when scenes are laid on top, taken away or replaced. The constructor gives
 * each test the same start: EMPTY with two callbacks, and DEBUG_EMOTE on top of it with a third.
 * Loading and unloading take effect only as frames pass, so a test steps before it looks.
 */
namespace Tomoshibi.Tests;

public sealed class SceneChangeTests : Stage
{
    readonly SQManager manager;
    readonly AndroidBackKeyCtrl back;

    public SceneChangeTests()
    {
        var resident = new Node("resident");
        // The manager and the back stack have to outlive the scenes that they change.
        Scenes.Keep(resident);
        manager = resident.Add<SQManager>();
        back = resident.Add<AndroidBackKeyCtrl>();
        foreach (var name in (string[])["Empty", "SQ_Debug_Emote", "SQ_ScenarioMission"])
            Scenes.Define(name, static () => new Node("screen").Add<Screen>());
        manager.Load(SQ.EMPTY, null);
        Step(2);
        // Whose callback it is depends on when it is pushed: these two belong to EMPTY, the one
        // after the next load to DEBUG_EMOTE.
        back.PushDummyCallback();
        back.PushDummyCallback();
        manager.LoadAsyncAdditive(SQ.DEBUG_EMOTE, null);
        Step(2);
        back.PushDummyCallback();
    }

    [Fact]
    public void A_scene_on_top_takes_only_its_own_back_along()
    {
        manager.Unload(SQ.DEBUG_EMOTE);
        // Asking twice before a frame has passed must not take a second scene's callbacks: of
        // three, two are left.
        manager.Unload(SQ.DEBUG_EMOTE);
        Step(2);
        Assert.Equal((2, 0, SQ.EMPTY), (back.GetStackCount(), manager.AdditiveSceneCount, manager.CurrectSQ));
    }

    /// <summary>An error that is told while the scene goes lies over it, and closes after it.</summary>
    [Fact]
    public void A_message_over_a_scene_that_goes_keeps_its_back_and_leaves_none()
    {
        var closed = 0;
        Action close = () => closed++;
        // This callback lies above the one of the scene that goes, so the unload has to take one
        // from beneath it. Escape then runs it once, and after its removal the two of EMPTY are
        // left.
        back.RaiseBackKeyCallback(close);
        manager.Unload(SQ.DEBUG_EMOTE);
        Step(2);
        Copy("ui/api_loading");
        Input.FeedKey(Key.Escape, true);
        Step();
        Input.FeedKey(Key.Escape, false);
        back.RemoveBackKeyCallback(close);
        Assert.Equal((1, 2), (closed, back.GetStackCount()));
    }

    [Fact]
    public void A_story_that_never_began_takes_nobodys_back_along()
    {
        _ = new Node("bundles").Add<AssetBundleManager>();
        Scenes.Define("SQ_Adventure", static () => new Node("story").Add<SQ_AdventureCtrl>());
        SVO._AdventureIsReady = true;
        manager.LoadAsyncAdditive(SQ.ADVENTURE, null);
        Step(2);
        manager.Unload(SQ.ADVENTURE);
        Step(2);
        // The story pushed no callback of its own, so all three from the constructor must still be
        // there.
        Assert.Equal((3, null), (back.GetStackCount(), SQ_AdventureCtrl.Instance));
    }

    [Fact]
    public void The_next_scene_inherits_neither_backs_nor_scenes_on_top()
    {
        manager.Load(SQ.SCENARIO_MISSION, null);
        Step(2);
        // The previous scene is EMPTY, the one that was replaced, and not DEBUG_EMOTE, which only
        // lay on top.
        Assert.Equal((0, 0, SQ.EMPTY), (back.GetStackCount(), manager.AdditiveSceneCount, manager.PreviousSQ));
    }

    /// <summary>The scene that waited for an answer is gone, and nobody else would take its sign away or let touches through.</summary>
    [Fact]
    public void A_scene_that_is_left_while_it_waits_takes_the_signs_of_that_along()
    {
        // The services, the loading sign and the canvas are kept, so that they are still there to
        // be asked after the change.
        Scenes.Keep(AddServices());
        Scenes.Keep(SA.m_APILoadingCtrl.Node);
        var canvas = Copy<CommonCanvasCtrl>("ui/common_canvas");
        Scenes.Keep(canvas.Node);
        SA.m_APILoadingCtrl.OpenRq();
        canvas.SetActiveTouchMask(true);
        Step(30);
        // Without this check a sign that had never opened would pass as closed below.
        Assert.True(SA.m_APILoadingCtrl.IsOpen());

        manager.Load(SQ.SCENARIO_MISSION, null);
        Step(30);
        Assert.True(SA.m_APILoadingCtrl.IsClose());
        Assert.False(canvas.Node.Find("Front/TouchMask")!.Active);
    }

    [Fact]
    public void Each_of_two_loads_tells_its_own_caller()
    {
        var told = "";
        manager.LoadAsyncAdditive(SQ.SCENARIO_MISSION, () => told += "a");
        // The second load is asked for before the first is done. With one shared place for the
        // callback, "a" would be lost.
        manager.LoadAsyncAdditive(SQ.DEBUG_EMOTE, () => told += "b");
        Step(3);
        Assert.Equal("ab", told);
    }

    [Fact]
    public void A_page_that_asks_for_a_scene_that_is_none_changes_nothing()
    {
        // The cast lets through a number that SQ has no name for.
        manager.LoadForce((SQ)99);
        Step(2);
        Assert.Equal((3, SQ.EMPTY), (back.GetStackCount(), manager.CurrectSQ));
    }

    /// <summary>
    /// Does nothing by itself, so that what is counted comes from the manager and the tests.
    /// </summary>
    sealed class Screen : BaseSQ
    {
        public override void Run() { }
        public override bool IsClose() => false;
        public override void CloseRq() { }
        public override void HandleError(string responceCode) { }
    }
}
