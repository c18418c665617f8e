/*
 * Holds a JSON string property to a fixed list of words: reading compares case-sensitively and
 * throws JsonException naming the permitted words on a miss, while writing passes the value on
 * unchecked.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tomoshibi.Content;

/// <summary>A description says one of these words, or nothing.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class OneOfAttribute(params string[] words) : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type typeToConvert) => new Converter(words);

    sealed class Converter(string[] words) : JsonConverter<string>
    {
        /// <summary>
        /// The serializer handles a JSON null itself without calling this, so the property can stay
        /// empty.
        /// </summary>
        public override string Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            reader.GetString() is { } word && words.Contains(word) ? word : throw new JsonException($"must be {string.Join(", ", words)}");

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }
}
