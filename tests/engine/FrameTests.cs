/*
 * Steps frames by hand and compares what component hooks and routines wrote into one static log
 * with the lines expected, in order. The log is shared by the nested components and the tests;
 * xUnit builds the class anew for each test, so the constructor empties it every time. Tests that
 * look at a later phase clear it again after their set-up. Most act first, then call Step, because
 * much of the work, such as destroying or loading, is finished only by the next frame.
 */
using System.Collections;

namespace Tomoshibi.Tests;

public sealed class FrameTests : Stage
{
    static readonly List<string> log = [];

    public FrameTests() => log.Clear();

    class Recorder : Component
    {
        protected override void Awake() => log.Add($"awake {Name}");
        protected override void Start() => log.Add($"start {Name}");
        protected override void Update() => log.Add($"update {Name}");
        protected override void Animate() => log.Add($"animate {Name}");
        protected override void LateUpdate() => log.Add($"late {Name}");
        protected override void LastUpdate() => log.Add($"last {Name}");
        /// <summary>
        /// The count uses the engine's own null comparison, so children that are already destroyed
        /// are left out. It shows whether a child still lived when its parent's hook ran.
        /// </summary>
        protected override void OnDestroy() => log.Add($"destroy {Name} {Node.Children.Count(child => child != null)}");
    }

    /// <summary>
    /// Puts b ahead of a from Start onwards although b was created later. Awake keeps the order of
    /// creation.
    /// </summary>
    [Order(-1)]
    sealed class Early : Recorder;

    sealed class Worker : Component
    {
        public bool Open;

        /// <summary>
        /// Each yield tests another kind of wait: a frame, a time, a nested routine, a condition
        /// and the end of the frame. Nothing after the condition runs until a test sets Open.
        /// </summary>
        public IEnumerator Steps()
        {
            log.Add("first");
            yield return null;
            log.Add("second");
            yield return Wait.Seconds(0.1f);
            log.Add("third");
            yield return Inner();
            yield return Wait.Until(() => Open);
            log.Add("open");
            yield return Wait.FrameEnd;
            log.Add("end");
        }

        static IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
            log.Add("inner end");
        }
    }

    [Fact]
    public void A_frame_runs_its_steps_over_all_components_in_the_order_of_class_and_creation()
    {
        new Node("a").Add<Recorder>();
        new Node("b").Add<Early>();
        Step();

        // Start and Update run as a pair for one component before the next gets its turn, while
        // Animate, LateUpdate and LastUpdate each pass over both components before the following
        // step begins.
        Assert.Equal(
            ["awake a", "awake b", "start b", "update b", "start a", "update a", "animate b", "animate a", "late b", "late a", "last b", "last a"],
            log);
    }

    [Fact]
    public void A_hidden_object_wakes_when_it_is_first_shown_and_a_held_one_when_it_is_released()
    {
        var hidden = new Node("hidden") { Active = false };
        hidden.Add<Recorder>();
        var held = Node.CreateHeld("held");
        held.Add<Recorder>();
        Step();
        Assert.Empty(log);

        // No Step follows these two calls, so the log proves that Awake runs inside the setter and
        // inside Release.
        hidden.Active = true;
        held.Release();
        Assert.Equal(["awake hidden", "awake held"], log);
    }

    [Fact]
    public void A_destroyed_object_equals_null_at_once_and_ends_with_the_frame_parents_first()
    {
        var parent = new Node("parent");
        parent.Add<Recorder>();
        var child = new Node("child", parent);
        child.Add<Recorder>();
        Step();
        log.Clear();

        EngineObject.Destroy(parent);
        // The comparison already says null, yet the reference still works and Name can be read
        // until the frame ends. The child is not null before the Step.
        Assert.True(parent == null);
        Assert.True(child != null);
        Assert.Equal("parent", parent!.Name);

        Step();
        // The 1 means that the child was still alive during its parent's hook. The filter drops
        // what other hooks may have logged in that frame.
        Assert.Equal(["destroy parent 1", "destroy child 0"], log.Where(line => line.StartsWith("destroy")));
        Assert.True(child == null);
    }

    sealed class Rescuer : Component
    {
        public Node? Saved;
        /// <summary>
        /// A null parent makes the node a root of the scene, and it does so while the tree above it
        /// is being destroyed.
        /// </summary>
        protected override void OnDestroy() => Saved!.SetParent(null);
    }

    [Fact]
    public void What_a_hook_moves_out_of_a_dying_tree_survives()
    {
        var dying = new Node("dying");
        var saved = new Node("saved", dying);
        dying.Add<Rescuer>().Saved = saved;

        EngineObject.Destroy(dying);
        Step();

        Assert.True(saved != null && saved.ActiveInScene);
        Assert.Contains(saved, Scenes.Active.Roots);
    }

    [Fact]
    public void A_destroyed_object_can_still_be_moved_away()
    {
        var parent = new Node("parent");
        var (first, second, other) = (new Node("first", parent), new Node("second", parent), new Node("other"));
        EngineObject.Destroy(parent);
        EngineObject.Destroy(first);
        EngineObject.Destroy(second);
        // The node is already destroyed when it moves. The move changes whose child it is but does
        // not revive it: parent keeps first, other receives second, and the next frame still
        // removes second from other.
        second.SetParent(other);
        Assert.Equal(("first", "second"), (Assert.Single(parent.Children).Path.Split('/')[^1], Assert.Single(other.Children).Path.Split('/')[^1]));
        Step();
        Assert.Empty(other.Children);
    }

    [Fact]
    public void A_routine_starts_inside_the_call_and_goes_on_as_its_waits_say()
    {
        var worker = new Node("worker").Add<Worker>();
        worker.StartRoutine(worker.Steps());
        Assert.Equal(["first"], log);

        Step();
        Assert.Equal("second", log[^1]);
        // A step lasts 1/30 s, so two of them make about 0.067 s, short of the 0.1 s wait. The
        // third completes it, and Inner starts within that same frame.
        Step(2);
        Assert.Equal("second", log[^1]);
        Step();
        Assert.Equal(["first", "second", "third", "inner"], log);
        // Inner ends in the first of these frames; the rest show that the routine holds at the
        // condition while Open is false.
        Step(5);
        Assert.Equal("inner end", log[^1]);
        worker.Open = true;
        Step();
        // Both lines come from one Step, since Wait.FrameEnd resumes in the frame in which it was
        // yielded.
        Assert.Equal(["open", "end"], log[^2..]);
    }

    [Fact]
    public void Hiding_ends_routines_disabling_does_not()
    {
        var worker = new Node("worker").Add<Worker>();
        worker.StartRoutine(worker.Steps());
        worker.Enabled = false;
        Step();
        Assert.Equal("second", log[^1]);

        // Hidden and shown again at once, so the routine must end at the hiding itself. Ten frames
        // are well over the 0.1 s wait, and a surviving routine would have logged "third".
        worker.Node.Active = false;
        worker.Node.Active = true;
        Step(10);
        Assert.Equal("second", log[^1]);
    }

    [Fact]
    public void Routines_stop_by_the_name_of_their_method()
    {
        var worker = new Node("worker").Add<Worker>();
        worker.StartRoutine(worker.Steps());
        // "first" stays in the log because StartRoutine had already run the body up to its first
        // yield.
        worker.StopRoutine(nameof(Worker.Steps));
        Step(3);
        Assert.Equal(["first"], log);
    }

    sealed class Thrower : Component
    {
        protected override void Update() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void An_exception_stays_in_its_step_and_thirty_bad_frames_in_a_row_end_the_scene()
    {
        var broken = 0;
        void Count() => broken++;
        // Frame.Broken is static and outlives the test, so the handler has to come off again.
        // Using the same local function both times makes the removal match.
        Frame.Broken += Count;
        new Node("thrower").Add<Thrower>();
        new Node("after").Add<Recorder>();

        // One frame short of the limit: Broken has not been raised, and the component after the
        // thrower still gets its later hooks. The thirtieth frame raises it once.
        Step(29);
        Assert.Equal(0, broken);
        Assert.Contains("late after", log);
        Step();
        Frame.Broken -= Count;

        Assert.Equal(1, broken);
        Assert.All(TakeFailures(), failure => Assert.Contains("Thrower.Update on thrower", failure));
    }

    [Fact]
    public void A_routine_that_waits_for_something_broken_ends_and_the_frame_goes_on()
    {
        var worker = new Node("worker").Add<Worker>();
        var routine = worker.StartRoutine(Broken());
        new Node("after").Add<Recorder>();
        Step(2);

        Assert.True(routine.IsDone);
        Assert.Contains("late after", log);
        // Two frames ran but there is one failure, so the throwing condition is not asked again.
        Assert.Contains("Broken on worker", Assert.Single(TakeFailures()));

        static System.Collections.IEnumerator Broken()
        {
            yield return Wait.Until(static () => throw new InvalidOperationException("broken"));
        }
    }

    [Fact]
    public void After_a_pause_smoothed_time_runs_at_full_speed_at_once()
    {
        Clock.TimeScale = 0f;
        Step(5);
        Assert.Equal(0f, Clock.SmoothDelta);
        Clock.TimeScale = 2f;
        // One frame at double speed must give 2/30, about 0.067. An average that still held the
        // paused frames' zeros would come out lower.
        Step();
        Assert.Equal(2f / 30f, Clock.SmoothDelta, 3);
    }

    [Fact]
    public void Scenes_change_at_the_next_frames_beginning_old_hooks_first()
    {
        Scenes.Define("one", () => new Node("one").Add<Recorder>());
        Scenes.Define("two", () => new Node("two").Add<Recorder>());
        Scenes.Define("extra", () => new Node("extra").Add<Recorder>());
        Scenes.Load("one");
        Step();
        var resident = new Node("resident");
        Scenes.Keep(resident);
        log.Clear();

        // Load only queues the change, which is why the log is still empty on the next line. The
        // Step then destroys the old scene, wakes the new one, calls back and only then runs
        // Start.
        Scenes.Load("two", callback: () => log.Add("loaded"));
        Assert.Empty(log);
        Step();
        Assert.Equal(["destroy one 0", "awake two", "loaded", "start two"], log[..4]);
        Assert.True(resident != null);

        Scenes.Load("extra", SceneMode.Additive);
        Step();
        Assert.Equal("two", Scenes.Active.Name);
        // The second call asks for a scene that is already due to go, and must do no harm.
        Scenes.Unload("extra");
        Scenes.Unload("extra");
        Step();
        Assert.Single(Scenes.Loaded);
    }
}
