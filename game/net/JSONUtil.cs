/*
 * Turns JSON text into plain objects and back, and typed records through the serializer. Reading
 * goes through ReadAll, which parses the text and has Read copy the tree. ParseObject returns that
 * tree as it is, while Parse sends it through Narrow, so the same number can be a long from one
 * and an int from the other. Writing goes from Stringify to Write, which calls itself for nested
 * values.
 */
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tomoshibi;

/// <summary>
/// Untyped JSON: objects are dictionaries that keep their order, arrays lists, whole numbers 64-bit integers, fractions doubles.
/// </summary>
public static class JSONUtil
{
    static readonly JsonWriterOptions writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    static readonly JsonSerializerOptions records = new() { IncludeFields = true, WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Stringify(object? value)
    {
        var buffer = new System.Buffers.ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, writing))
            Write(writer, value);
        // The writer is flushed by the end of the using block; before that the buffer could lack
        // the text.
        return System.Text.Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>Null when the text is no JSON object.</summary>
    public static Dictionary<string, object?>? ParseObject(string? text) => ReadAll(text) as Dictionary<string, object?>;

    /// <summary>With the smallest numbers that hold the values: 32-bit integers and floats where they fit. Null when the text is no JSON.</summary>
    public static object? Parse(string? text) => Narrow(ReadAll(text));

    /// <summary>A record's fields by name, one a line.</summary>
    public static string WriteRecord<T>(T record) where T : class => JsonSerializer.Serialize(record, records);

    /// <summary>Members that the record lacks are skipped; null when the text is no such record.</summary>
    public static T? ReadRecord<T>(string? text) where T : class
    {
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : JsonSerializer.Deserialize<T>(text, records);
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    static object? ReadAll(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            using var document = JsonDocument.Parse(text);
            // Read copies everything out at once, since elements can't be used after the document
            // is disposed.
            return Read(document.RootElement);
        }
        // Half a character is no fault of the form, only of the text in it.
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>
    /// Builds new lists and maps and leaves the given ones alone. Only the range decides: 5 becomes
    /// an int and 3000000000 stays a long; 0.1 becomes a float with a float's precision, and 1E300
    /// stays a double because the cast would make it infinite.
    /// </summary>
    static object? Narrow(object? value) => value switch
    {
        long and >= int.MinValue and <= int.MaxValue and var whole => (object)(int)whole,
        double fraction when float.IsFinite((float)fraction) => (float)fraction,
        List<object?> list => list.ConvertAll(Narrow),
        Dictionary<string, object?> map => map.ToDictionary(static member => member.Key, static member => Narrow(member.Value), StringComparer.Ordinal),
        _ => value,
    };

    /// <summary>
    /// The cast to object keeps whole numbers whole: without it both branches would become double.
    /// Numbers written as 1.0 or 1e2, or too large for 64 bits, fail TryGetInt64 and come out as
    /// doubles.
    /// </summary>
    static object? Read(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => element.EnumerateObject().Aggregate(new Dictionary<string, object?>(StringComparer.Ordinal), static (map, member) =>
        {
            // A name that comes twice keeps its last value.
            map[member.Name] = Read(member.Value);
            return map;
        }),
        JsonValueKind.Array => element.EnumerateArray().Select(Read).ToList(),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Number => element.TryGetInt64(out var whole) ? (object)whole : element.GetDouble(),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    static void Write(Utf8JsonWriter writer, object? value)
    {
        // The order of the cases matters: strings, flags and fractions are IConvertible too and
        // would fall into the integer case, and maps are also enumerable and would be written as
        // arrays.
        switch (value)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case Enum name: writer.WriteNumberValue(Convert.ToInt64(name, CultureInfo.InvariantCulture)); break;
            // A fraction without decimals loses its kind: 2.0 is written as 2 and read back as a
            // whole number.
            case float or double or decimal: writer.WriteRawValue(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture)); break;
            // Values above long.MaxValue would overflow in the ToInt64 of the next case.
            case ulong large: writer.WriteNumberValue(large); break;
            case IConvertible number: writer.WriteNumberValue(number.ToInt64(CultureInfo.InvariantCulture)); break;
            case System.Collections.IDictionary map:
                writer.WriteStartObject();
                foreach (System.Collections.DictionaryEntry member in map)
                {
                    writer.WritePropertyName((string)member.Key);
                    Write(writer, member.Value);
                }
                writer.WriteEndObject();
                break;
            case System.Collections.IEnumerable list:
                writer.WriteStartArray();
                foreach (var element in list)
                    Write(writer, element);
                writer.WriteEndArray();
                break;
            default: throw new NotSupportedException($"{value.GetType().Name} has no JSON form");
        }
    }
}
