/*
 * Tests GlimmetEditorCaller from two sides: calling static functions by the names of type and
 * function, and running work in the next frame or beside it. The nested Simulator is the type
 * called, and it notes each call in Heard; the fallback writes to the same list, so one comparison
 * shows both what ran and in which order.
 */
namespace Tomoshibi.Tests;

public sealed class SimulatorTests : Stage
{
    public sealed class Record
    {
        public string Name = "";
        public void FromJSONObject(Dictionary<string, object?> members) => Name = (string)members["name"]!;
    }

    public static class Simulator
    {
        /// <summary>
        /// Static and not cleared, so another test calling into Simulator would find these entries
        /// too.
        /// </summary>
        public static readonly List<string> Heard = [];
        public static void Greet(Record who, Record[] others) => Heard.Add($"{who.Name} {string.Join(',', others.Select(static other => other.Name))}");
        /// <summary>
        /// Two overloads take one argument; text must reach this one and a dictionary the one for
        /// Record.
        /// </summary>
        public static void Say(string text) => Heard.Add(text);
        public static void Say(Record who) => Heard.Add("record " + who.Name);
        public static void Break() => throw new InvalidOperationException();
    }

    [Fact]
    public void Functions_are_found_by_name_and_get_records()
    {
        GlimmetEditorCaller.LoadEditorAssembly = static () => typeof(SimulatorTests).Assembly;
        static Dictionary<string, object?> Named(string name) => new() { ["name"] = name };
        // The plus sign is how reflection writes a nested type's name.
        void Call(string function, params object?[] arguments) =>
            GlimmetEditorCaller.CallGlimmetEditor("Tomoshibi.Tests.SimulatorTests+Simulator", function, arguments, () => Simulator.Heard.Add("fallback"));

        Call("Greet", Named("a"), new List<object?> { Named("b"), Named("c") });
        Call("Say", "hello");
        Call("Say", Named("d"));
        // A function that throws, one argument too many and an unknown name each end in the
        // fallback.
        Call("Break");
        Call("Greet", Named("a"), new List<object?>(), "too much");
        Call("NoSuch");
        Assert.Equal(["a b,c", "hello", "record d", "fallback", "fallback", "fallback"], Simulator.Heard);
    }

    [Fact]
    public void Queued_work_runs_in_the_next_frame_and_only_eight_at_once_beside_it()
    {
        var caller = GlimmetEditorCaller.Instance;
        var done = new List<int>();
        for (var i = 0; i < 10; i++)
        {
            // A copy for each round; closures over i itself would all add 10.
            var number = i;
            caller.QueueOnMainThread(() => done.Add(number));
        }
        Step();
        Assert.Equal(Enumerable.Range(0, 10), done);

        using var gate = new ManualResetEventSlim();
        for (var i = 0; i < 8; i++)
            caller.RunAsync(gate.Wait);
        // The ninth call is expected to block while the gate holds the other eight, so it gets its
        // own thread.
        var ninth = new Thread(() => caller.RunAsync(static () => { }));
        ninth.Start();
        Assert.False(ninth.Join(50));
        gate.Set();
        Assert.True(ninth.Join(5000));
    }
}
