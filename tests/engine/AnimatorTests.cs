/*
 * Checks how an animator moves through the states of a machine by triggers, numbers and direct
 * Play calls, with blends, called methods and different clocks. Make builds a node with a Listener
 * and an animator; the tests set parameters, let frames pass with Step and compare the state, the
 * driven fields and the calls that the Listener noted. Some tests use the game's panel machine,
 * others the small Machine text, which is given a name with StateMachine.Define before an animator
 * asks for it. A step is a thirtieth of a second, and the expected numbers rest on that.
 */
using System.Xml.Linq;

namespace Tomoshibi.Tests;

public sealed class AnimatorTests : Stage
{
    /// <summary>
    /// The machine text reaches this class by name: it drives Listener.Value and calls OnMark, so
    /// renaming either means changing the text too.
    /// </summary>
    sealed class Listener : Component
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// The 7 is what the field holds before a state drives it, and what Rest must give back.
        /// </summary>
        public float Value { get; set; } = 7f;
        public bool Stops;

        void OnMark(string text)
        {
            Heard.Add(text);
            if (Stops)
                Get<Animator>()!.Play("Rest");
        }
    }

    static Animator Make(string machine)
    {
        var node = new Node("Panel");
        _ = new Node("Light", node);
        node.Add<Listener>();
        var animator = node.Add<Animator>();
        animator.Machine = machine;
        return animator;
    }

    sealed class Panel : BaseUI;

    /// <summary>Every way to ask three times for open or closed, with every number of frames between.</summary>
    [Fact]
    public void A_panel_ends_as_it_was_asked_last()
    {
        var panels = new List<(Panel Panel, bool[] Asked, int Pause)>();
        // The three low bits of order are the three requests, so 5 asks for open, close, open.
        // With 12 pauses this makes 96 panels, which run side by side through the same frames.
        for (var order = 0; order < 8; order++)
            for (var pause = 0; pause < 12; pause++)
                panels.Add((Make("panel").Node.Add<Panel>(), [(order & 1) > 0, (order & 2) > 0, (order & 4) > 0], pause));

        // A pause of 0 puts the three requests into frame 0, one of 11 into frames 0, 11 and 22.
        // That leaves at least 37 more frames for the last request to play out.
        for (var frame = 0; frame < 60; frame++)
        {
            foreach (var (panel, asked, pause) in panels)
                for (var i = 0; i < asked.Length; i++)
                    if (frame == i * pause)
                        if (asked[i])
                            panel.OpenRq(null);
                        else
                            panel.CloseRq(null);
            Step();
        }

        foreach (var (panel, asked, pause) in panels)
        {
            Assert.True(asked[^1] ? panel.IsOpen() : panel.IsClose(),
                $"{string.Join(' ', asked)} with {pause} frames between rests in {panel.Get<Animator>()!.State.Name}");
            Assert.Equal(asked[^1] ? 1f : 0f, panel.Get<CanvasGroup>()!.Alpha);
            Assert.Equal(1f, panel.Node.LocalScale.X, 4);
        }
    }

    [Fact]
    public void Hiding_a_panel_closes_it_and_forgets_what_it_was_asked()
    {
        var panel = Make("panel");
        panel.SetTrigger("Open");
        Step(10);
        Assert.True(panel.RestsIn("OpenLoop"));
        panel.SetTrigger("Close");
        // The panel is hidden with Close still waiting, and asked to open while hidden. Both
        // requests have to be lost: it comes back closed and stays so.
        panel.Node.Active = false;
        panel.SetTrigger("Open");

        // An inactive animator rests in no state, although the opacity has its closed value at
        // once.
        Assert.False(panel.RestsIn("CloseLoop"));
        Assert.Equal(0f, panel.Get<CanvasGroup>()!.Alpha);
        panel.Node.Active = true;
        Step(10);
        Assert.True(panel.RestsIn("CloseLoop"));
    }

    /// <summary>A machine that can't be read, or names a field that its object lacks, says so in the log.</summary>
    [Fact]
    public void Every_machine_and_effect_of_the_game_can_be_read()
    {
        var complaints = new List<string>();
        void Note(LogLevel level, string text) => complaints.Add(text);
        Log.Written += Note;
        var content = Path.Combine(Sources(), "content");
        foreach (var file in Directory.GetFiles(Path.Combine(content, "machines")))
        {
            var node = new Node("Panel");
            foreach (var path in XDocument.Load(file).Descendants().Attributes("path"))
            {
                // The parts that a machine names by path have to exist. For A/B the fold finds or
                // makes A under the node, then B under A, so a part shared by several paths is
                // made once.
                var part = path.Value.Split('/').Aggregate(node, static (parent, name) => parent.Find(name) ?? new Node(name, parent));
                part.Ensure<CanvasGroup>();
                part.Ensure<Image>();
            }
            node.Add<Animator>().Machine = Path.GetFileNameWithoutExtension(file);
        }
        foreach (var file in Directory.GetFiles(Path.Combine(content, "effects")))
            new Node("effect").Add<ParticleSystem>().Effect = Path.GetFileNameWithoutExtension(file);
        Step(60);
        Log.Written -= Note;
        // What a machine calls belongs to its owner, who is not here.
        Assert.DoesNotContain(complaints, static text => !text.Contains("has the method", StringComparison.Ordinal));

        // Climbs from the folder of the built tests until it meets Tomoshibi.slnx. Without that
        // file the climb ends at the root, where GetDirectoryName gives null and Path.Combine
        // throws.
        static string Sources()
        {
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Tomoshibi.slnx")))
                folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    /// <summary>
    /// Run lasts 0.5 seconds, or 15 frames, and raises Value from 0 to 10 in a pass. Rest drives
    /// nothing. Glide holds 107, which is 100 above the Listener's start, so its share in a blend
    /// can be read off in percent.
    /// </summary>
    const string Machine = """
        <machine>
          <state name="Rest">
            <go to="Run" when="Count>1"/>
            <go to="Glide" on="Glide" over="0.2"/>
          </state>
          <state name="Run" length="0.5" loops="true">
            <move field="Listener.Value" keys="0: 0; 0.5: 10"/>
            <call at="0" method="OnMark" text="start"/>
            <call at="0.25" method="OnMark" text="half"/>
          </state>
          <state name="Glide"><move field="Listener.Value" value="107"/></state>
          <any to="Rest" on="Stop"/>
        </machine>
        """;

    [Fact]
    public void A_machine_follows_numbers_calls_methods_on_every_pass_and_blends()
    {
        StateMachine.Define("test/run", Machine);
        var animator = Make("test/run");
        var listener = animator.Get<Listener>()!;
        Step();
        animator.SetInteger("Count", 1);
        Step(5);
        Assert.True(animator.RestsIn("Rest"));
        animator.SetInteger("Count", 2);
        // One frame enters Run, then 30 frames make one second, or two passes. Marks are met at 0,
        // 0.25, 0.5, 0.75 and 1 second, the last being the start of the third pass.
        Step(1 + 30);
        Assert.Equal(["start", "half", "start", "half", "start"], listener.Heard);
        Assert.Equal(2f, animator.State.NormalizedTime, 3);

        // Count has to fall first, or Rest would lead straight back to Run.
        animator.SetInteger("Count", 0);
        animator.SetTrigger("Stop");
        Step();
        Assert.True(animator.RestsIn("Rest"));
        Assert.Equal(7f, listener.Value);

        animator.SetTrigger("Glide");
        // One frame begins the blend of 0.2 seconds and three of its six frames follow: 7 + 100 *
        // 3/6 = 57. Until the blend ends the state is still Rest, but the animator doesn't count
        // as resting in it.
        Step(4);
        Assert.True(animator.InTransition && animator.State.Is("Rest") && !animator.RestsIn("Rest"));
        Assert.Equal(57f, listener.Value, 1);
        Step(4);
        Assert.True(animator.RestsIn("Glide"));
        Assert.Equal(107f, listener.Value);
    }

    [Fact]
    public void A_called_method_may_move_the_machine_and_a_disabled_one_stands_still()
    {
        StateMachine.Define("test/run", Machine);
        var animator = Make("test/run");
        animator.Get<Listener>()!.Stops = true;
        // Play takes a share of the length and applies it at once: 0.4 gives the value 4 before a
        // frame has passed. The mark at 0 lies behind that point, so "half" is the first one
        // heard, and it sends the machine to Rest.
        animator.Play("Run", 0.4f);
        Assert.Equal(4f, animator.Get<Listener>()!.Value, 3);
        Step(10);
        Assert.True(animator.RestsIn("Rest"));
        Assert.Equal(["half"], animator.Get<Listener>()!.Heard);

        animator.Play("Run", 0.6f);
        animator.Enabled = false;
        Step(5);
        Assert.Equal(6f, animator.Get<Listener>()!.Value, 3);
    }

    [Theory]
    [InlineData(AnimatorClock.Normal, 0f)]
    [InlineData(AnimatorClock.Physics, 0f)]
    [InlineData(AnimatorClock.Unscaled, 1f)]
    public void Only_the_unscaled_clock_runs_while_the_game_stands_still(AnimatorClock clock, float opacity)
    {
        var panel = Make("panel");
        panel.Clock = clock;
        Clock.TimeScale = 0f;
        // The trigger is set while time stands still. The unscaled panel opens regardless; the
        // others keep the request and open once the scale is 1 again.
        panel.SetTrigger("Open");
        Step(10);
        Assert.Equal(opacity, panel.Get<CanvasGroup>()!.Alpha);
        Clock.TimeScale = 1f;
        Step(10);
        Assert.True(panel.RestsIn("OpenLoop"));
    }
}
