/*
 * Calls static functions of a simulator by reflection. CallGlimmetEditor makes the single instance
 * if needed, looks up type and function by name, converts JSON values to the simulator's records,
 * and invokes the function; if any of this fails, the fallback runs instead. Beside this, the
 * component runs actions queued for the main thread in Update, and RunAsync starts others in the
 * background with a limit on their number.
 */
using System.Reflection;

namespace Tomoshibi;

/// <summary>Lets the platform's modules run against a simulator in a library of its own, found by names, on a machine without the platform.</summary>
public sealed class GlimmetEditorCaller : Component
{
    const int maxThreads = 8;

    /// <summary>
    /// Misses are kept as null, so each name is looked up once.
    /// </summary>
    static readonly Dictionary<string, Type?> glimmetTypes = [];
    static Assembly? editorAssembly;
    static GlimmetEditorCaller? instance;
    static int numCurrentThreads;

    readonly List<Action> actions = [];
    /// <summary>
    /// Filled and read only in Update, which is why it can be walked without the lock.
    /// </summary>
    readonly List<Action> currentActions = [];

    /// <summary>Brings the simulator's library when it is first needed; null when there is none.</summary>
    public static Func<Assembly?> LoadEditorAssembly { get; set; } = static () => null;

    static bool hasInstance => instance != null;

    public static GlimmetEditorCaller Instance
    {
        get
        {
            // Add is expected to run Awake, which sets instance; the return below relies on it.
            // Scenes.Keep is given the node that holds the component.
            if (!hasInstance)
                Scenes.Keep(new Node("_SingletonHolder_" + nameof(GlimmetEditorCaller)).Add<GlimmetEditorCaller>().Node);
            return instance!;
        }
    }

    public static void CallGlimmetEditor(string className, string functionName, object?[] arguments, Action? fallback = null) =>
        Instance.CallGlimmetEditorInstance(className, functionName, arguments, fallback);

    protected override void Awake()
    {
        // A second component gives way together with its node, and OnDestroy then leaves instance
        // alone, as it refers to another.
        if (hasInstance)
            Destroy(Node);
        else
            instance = this;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    protected override void Update()
    {
        lock (actions)
        {
            // The actions are moved out under the lock and run after it is let go. An action may
            // thus queue another without changing the list being walked; that one runs at the next
            // Update.
            currentActions.Clear();
            currentActions.AddRange(actions);
            actions.Clear();
        }
        foreach (var action in currentActions)
            Try(action, "queued action");
    }

    public void QueueOnMainThread(Action action)
    {
        lock (actions)
            actions.Add(action);
    }

    /// <summary>Waits for a place when eight run already.</summary>
    public void RunAsync(Action action)
    {
        // Blocks the calling thread, looking again about every millisecond, until a running action
        // ends.
        while (Volatile.Read(ref numCurrentThreads) >= maxThreads)
            Thread.Sleep(1);
        // Counted here and not inside the job, so that a job which is yet to start already takes
        // its place.
        Interlocked.Increment(ref numCurrentThreads);
        _ = Jobs.Run(() =>
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                // The job's result is discarded, so a failure would go unseen if not logged here.
                Log.Error($"Exception while running an Async action: {exception.Message}");
            }
            finally
            {
                // Gives the place back after a failure too; otherwise eight failures would make
                // each later caller wait for ever.
                Interlocked.Decrement(ref numCurrentThreads);
            }
        });
    }

    void CallGlimmetEditorInstance(string className, string functionName, object?[] arguments, Action? fallback)
    {
        // An unknown type, a missing function or an ambiguous one all lead past this block to the
        // fallback.
        if (TypeOf(className) is { } type && FunctionOf(type, functionName, arguments) is { } function)
        {
            try
            {
                var parameters = function.GetParameters();
                // Arguments beyond the parameters go on unconverted, so that Invoke throws over
                // the wrong count and the fallback gets its turn.
                function.Invoke(null,
                    [.. arguments.Select((argument, i) => i < parameters.Length ? Convert(parameters[i].ParameterType, argument) : argument)]);
                return;
            }
            catch (Exception exception)
            {
                // Invoke wraps what the function throws, so the base exception is the one that
                // tells the cause.
                Log.Error($"<color=red>Exception occurred</color>: {functionName}: {(exception.GetBaseException().Message is { Length: > 0 } text ? text : "no message")}");
            }
        }
        // Reached only when the call was not made or failed; a call that succeeds has returned
        // above.
        if (fallback is null)
            return;
        Log.Info("Calling (dummy) fallback");
        Try(fallback, "Unable to call fallback");
    }

    /// <summary>What the simulator does wrong must not keep others from their turn.</summary>
    static void Try(Action action, string fault)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(fault, exception);
        }
    }

    static Type? TypeOf(string name)
    {
        // The library is loaded at the first lookup and then kept. While the loader gives null, it
        // is asked again for each new name.
        if (!glimmetTypes.TryGetValue(name, out var type))
            glimmetTypes[name] = type = (editorAssembly ??= LoadEditorAssembly())?.GetType(name);
        return type;
    }

    /// <summary>The only function of that name, or the only one of several that the arguments suit.</summary>
    static MethodInfo? FunctionOf(Type type, string name, object?[] arguments)
    {
        var named = type.GetMethods(BindingFlags.Public | BindingFlags.Static).Where(method => method.Name == name).ToArray();
        // A sole function is taken without a look at its arguments; if they don't fit, Invoke
        // throws.
        if (named.Length <= 1)
            return named.FirstOrDefault();
        // Among several, the count must match and each argument must suit its parameter. One
        // without parameters is never chosen here.
        var suited = named.Where(method => method.GetParameters() is { Length: > 0 } parameters && parameters.Length == arguments.Length
            && parameters.Zip(arguments).All(static pair => Suits(pair.First.ParameterType, pair.Second))).ToArray();
        if (suited.Length == 1)
            return suited[0];
        Log.Error($"<color=red>Ambigous Method: {name}</color>");
        return null;
    }

    /// <summary>
    /// Records are matched by their JSON form, before Convert: an object for a record, a list for
    /// an array of them. Null suits references and nullable values. Other types must match as they
    /// are, with no widening, so an int does not suit a long.
    /// </summary>
    static bool Suits(Type type, object? argument) =>
        IsRecord(type) ? argument is null or Dictionary<string, object?>
        : type.IsArray && IsRecord(type.GetElementType()!) ? argument is null or List<object?>
        : argument is null ? !type.IsValueType || Nullable.GetUnderlyingType(type) is not null : type.IsInstanceOfType(argument);

    /// <summary>The simulator's records fill themselves from a JSON object.</summary>
    static bool IsRecord(Type type) => type.Assembly == editorAssembly && type.GetMethod("FromJSONObject") is not null;

    static object? Convert(Type type, object? argument)
    {
        if (IsRecord(type) && argument is Dictionary<string, object?> members)
        {
            // Needs a constructor without parameters; FromJSONObject then fills the new record.
            var record = Activator.CreateInstance(type);
            type.GetMethod("FromJSONObject")!.Invoke(record, [members]);
            return record;
        }
        if (type.IsArray && IsRecord(type.GetElementType()!) && argument is List<object?> list)
        {
            var array = Array.CreateInstance(type.GetElementType()!, list.Count);
            // Each element goes through Convert again, so a list of two JSON objects becomes an
            // array of two records.
            for (var i = 0; i < list.Count; i++)
                array.SetValue(Convert(type.GetElementType()!, list[i]), i);
            return array;
        }
        return argument;
    }
}
