/*
 * Stores Keys as a flat JSON array and reads it back in threes. The curve is saved as its number
 * in KeyCurve, so reordering that enumeration changes what saved keys mean.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tomoshibi.Engine;

/// <summary>Writes keys as one flat list: time, value, curve, time, value, curve …</summary>
sealed class KeysConverter : JsonConverter<Keys>
{
    public override Keys Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var items = new List<ValueKey>();
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("Keys are a list.");
        // Arguments run from left to right, which keeps the order of time, value, curve: [0, 1, 2,
        // 0.5, 3, 0] gives (0, 1, Smooth) and (0.5, 3, Linear). A list that stops within a key
        // throws in Next.
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            items.Add(new(reader.GetSingle(), Next(ref reader), (KeyCurve)(int)Next(ref reader)));
        return new([.. items]);
    }

    static float Next(ref Utf8JsonReader reader) =>
        reader.Read() && reader.TokenType == JsonTokenType.Number ? reader.GetSingle() : throw new JsonException("A key has three numbers.");

    public override void Write(Utf8JsonWriter writer, Keys value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (var key in value.Items)
        {
            writer.WriteNumberValue(key.Time);
            writer.WriteNumberValue(key.Value);
            writer.WriteNumberValue((int)key.Curve);
        }
        writer.WriteEndArray();
    }
}
