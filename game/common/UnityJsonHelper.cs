using System.Text.Json;

namespace Tomoshibi;

/// <summary>Writes and reads a list as an object with the one member "Items".</summary>
public static class UnityJsonHelper
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true, Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping
    };

    public sealed class Wrapper<T>
    {
        public List<T> Items = [];
    }

    public static string ToJson<T>(List<T> array) => JsonSerializer.Serialize(new Wrapper<T> { Items = array }, options);
    public static List<T> FromJson<T>(string json) => JsonSerializer.Deserialize<Wrapper<T>>(json, options)!.Items;
}
