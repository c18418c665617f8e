/*
 * Calls the public static methods of the platform's modules by reflection and compares what
 * reaches the library with a table in a text file. Arguments are made up from a running number, so
 * that a value found under the wrong member gives itself away. Describe turns each recorded call
 * back into a row as the table writes it, and both sides are sorted, so the order of rows in the
 * file does not matter.
 */
using System.Reflection;
using System.Text.Json;

namespace Tomoshibi.Tests;

/// <summary>
/// Every operation of the platform's modules against a table: name, then its members in order. "!" wants no answer, "a=true" is a value of
/// its own, members in braces come from one record, all others from the arguments as they stand.
/// </summary>
public sealed class PlatformOperationsTests
{
    /// <summary>
    /// A "[" begins a module, and "]" or a line's end parts the pieces: "[M]", then "A x" and "B!"
    /// on lines of their own, become the key M with two rows. A row may therefore hold no brackets
    /// itself.
    /// </summary>
    static readonly Dictionary<string, string[]> table = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "net", "PlatformOperations.txt"))
        .Split('[', StringSplitOptions.RemoveEmptyEntries).Select(static part => part.Split(["]", "\n"], StringSplitOptions.RemoveEmptyEntries))
        .ToDictionary(static lines => lines[0], static lines => lines[1..]);

    public static TheoryData<string> Modules => [.. table.Keys];

    [Theory]
    [MemberData(nameof(Modules))]
    public void Operations_send_what_the_library_reads(string module)
    {
        var library = new RecordingLibrary();
        GlimmetSystem.Library = library;
        var type = typeof(GlimmetAPIBase).Assembly.GetType("Tomoshibi." + module)!;
        var rows = type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly).Select(method => Describe(method, library));
        Assert.Equal(table[module].Order(StringComparer.Ordinal), rows.Order(StringComparer.Ordinal));
    }

    /// <summary>
    /// Calls the method once and pairs the members of the recorded JSON with the expected values by
    /// position. For a string and a number, a:"text1" and b:2 give "Name a b"; if a held 2 instead,
    /// the row would say "a has 2" and differ from the table.
    /// </summary>
    static string Describe(MethodInfo method, RecordingLibrary library)
    {
        var values = 0;
        var expected = new List<(string Json, string Before, string After)>();
        // A nullable type draws a number and then another for its inner type, so a first int? gets
        // 2. Delegates become null, and an unknown type throws, so a new kind of parameter needs a
        // line here.
        object? Value(Type type)
        {
            var next = ++values;
            return Nullable.GetUnderlyingType(type) is { } inner ? Value(inner)
                : type == typeof(string) ? $"text{next}"
                : type == typeof(bool) ? true
                : type == typeof(int) ? next
                : type == typeof(int[]) || type == typeof(IReadOnlyList<int>) ? new[] { next }
                : type == typeof(IReadOnlyList<long>) ? new[] { (long)next }
                : type == typeof(IReadOnlyList<string>) ? new[] { $"text{next}" }
                : type == typeof(IReadOnlyDictionary<string, string>) ? new Dictionary<string, string> { ["key"] = $"text{next}" }
                : type == typeof(IReadOnlyList<GlimmetHadoopLogData>) ? new[] { new GlimmetHadoopLogData { EventId = $"text{next}" } }
                : type.IsAssignableTo(typeof(Delegate)) ? null
                : throw new NotSupportedException(type.Name);
        }

        object? Argument(Type type)
        {
            if (!type.IsAssignableTo(typeof(IGlimmetRecord)))
            {
                var value = Value(type);
                // Handlers are null and never reach the JSON, so nothing is expected for them. Log
                // entries are spelled out by hand in the form the library reads.
                if (value is not null)
                    expected.Add((value is GlimmetHadoopLogData[] log ? $$"""[{"eventId":"{{log[0].EventId}}"}]""" : JsonSerializer.Serialize(value), "", ""));
                return value;
            }
            var record = type == typeof(GlimmetProductCriteria) ? new GlimmetProductCriteria(0) : Activator.CreateInstance(type);
            // The braces mark the first and last property of a record, and a single property gets
            // both. The order that GetProperties gives has to be the order in which the record is
            // written.
            var properties = type.GetProperties().Where(static property => property.CanWrite).ToArray();
            foreach (var property in properties)
            {
                property.SetValue(record, Value(property.PropertyType));
                expected.Add((JsonSerializer.Serialize(property.GetValue(record)),
                    property == properties[0] ? "{" : "", property == properties[^1] ? "}" : ""));
            }
            return record;
        }

        var context = method.Invoke(null, [.. method.GetParameters().Select(parameter => Argument(parameter.ParameterType))]) as GlimmetAPICallContext;
        var (entry, id, json) = library.Calls[^1];
        Assert.Equal(method.DeclaringType!.Name + method.Name, entry);
        // A method that returns no context must have sent the callback number 0, which the row
        // shows as "!".
        Assert.Equal(context is null, id == 0);
        // The recording library returns its count of calls as the call's number, and the context
        // has to carry that same number.
        Assert.Equal(context?.CallId ?? library.Calls.Count, library.Calls.Count);
        // An operation without arguments sends an empty text, which could not be parsed as JSON;
        // its row is the name alone.
        if (method.GetParameters().All(static parameter => parameter.ParameterType.IsAssignableTo(typeof(Delegate))) && json == "")
            return method.Name + (id == 0 ? "!" : "");

        var members = JsonSerializer.Deserialize<JsonElement>(json).EnumerateObject().ToArray();
        // Members beyond the arguments are values the method adds itself, written as name=value;
        // fewer members than arguments are an error.
        Assert.True(members.Length >= expected.Count, $"{method.Name}: {json}");
        return string.Join(' ', members.Select((member, index) =>
            index >= expected.Count ? $"{member.Name}={member.Value.GetRawText()}"
            : expected[index].Json == member.Value.GetRawText() ? expected[index].Before + member.Name + expected[index].After
            : $"{member.Name} has {member.Value.GetRawText()}").Prepend(method.Name + (id == 0 ? "!" : "")));
    }
}
