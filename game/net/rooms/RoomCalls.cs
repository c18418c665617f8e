/*
 * Finds methods marked with RoomCallAttribute by reflection and runs them by name. RoomClient gets
 * the method from Find, has Fits check the values that came from another member, and then calls
 * Invoke; its own calls go from Find straight to Invoke.
 */
using System.Reflection;

namespace Tomoshibi;

/// <summary>Finds what others may call, and refuses values that don't fit.</summary>
static class RoomCalls
{
    const BindingFlags Every = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, Dictionary<string, RoomCall>> known = [];

    public static RoomCall? Find(RoomObject target, string name)
    {
        if (!known.TryGetValue(target.GetType(), out var calls))
        {
            calls = known[target.GetType()] = [];
            // Goes up through the base types because DeclaredOnly leaves out what is inherited,
            // and so reaches their private methods too. TryAdd keeps the first method of a name,
            // so the most derived type wins.
            for (var type = target.GetType(); type is not null; type = type.BaseType)
                foreach (var method in type.GetMethods(Every))
                    if (method.GetCustomAttribute<RoomCallAttribute>() is { } about)
                        calls.TryAdd(method.Name, new(method, about.MasterOnly));
        }
        return calls.GetValueOrDefault(name);
    }
}

/// <summary>One method that others may call.</summary>
sealed class RoomCall(MethodInfo method, bool isMasterOnly)
{
    readonly ParameterInfo[] parameters = method.GetParameters();
    readonly bool[] mayBeNull = [.. method.GetParameters()
        .Select(static parameter => new NullabilityInfoContext().Create(parameter).WriteState == NullabilityState.Nullable)];

    public bool IsMasterOnly { get; } = isMasterOnly;

    /// <summary>False when the values are not those of the method.</summary>
    public bool Fits(object?[] values)
    {
        if (values.Length != parameters.Length)
            return false;
        for (var i = 0; i < values.Length; i++)
        {
            var type = parameters[i].ParameterType;
            // Changes the caller's array, so Invoke must be given the same one.
            if (type.IsEnum && values[i] is int number)
                values[i] = Enum.ToObject(type, number);
            // Numbers are not widened: an int is refused for a long. Null passes only where the
            // parameter is declared nullable.
            if (values[i] is { } value ? !type.IsInstanceOfType(value) : !mayBeNull[i])
                return false;
        }
        return true;
    }

    /// <summary>
    /// An exception from the method comes out as itself, not wrapped in a
    /// TargetInvocationException.
    /// </summary>
    public void Invoke(RoomObject target, object?[] values) => method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null);
}
