using System.Buffers.Binary;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tomoshibi.Engine;

/// <summary>A figure in one file: the length of its data (4 bytes, little endian), the data as JSON, then its sheet of parts as PNG.</summary>
public static class FigureFile
{
    static readonly JsonSerializerOptions s_Options = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new KeysConverter(), new JsonStringEnumConverter() },
    };

    public static byte[] Write<T>(T data, ReadOnlySpan<byte> png)
    {
        var json = JsonSerializer.SerializeToUtf8Bytes(data, s_Options);
        var file = new byte[4 + json.Length + png.Length];
        BinaryPrimitives.WriteInt32LittleEndian(file, json.Length);
        json.CopyTo(file, 4);
        png.CopyTo(file.AsSpan(4 + json.Length));
        return file;
    }

    /// <summary>Null when the bytes are no such file.</summary>
    public static (T Data, byte[] Png)? Read<T>(ReadOnlySpan<byte> file) where T : class
    {
        if (file.Length < 4)
            return null;
        var length = BinaryPrimitives.ReadInt32LittleEndian(file);
        if (length < 0 || length > file.Length - 4)
            return null;
        try
        {
            var data = JsonSerializer.Deserialize<T>(file.Slice(4, length), s_Options);
            return data == null ? null : (data, file[(4 + length)..].ToArray());
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }

    /// <summary>The file's data and its sheet, ready to be drawn; null when it is no such file or its sheet no picture.</summary>
    internal static (T Data, Texture Sheet)? Open<T>(string name, byte[] file) where T : class
    {
        if (Read<T>(file) is not { } read || Texture.Decode(read.Png) is not { } sheet)
            return null;
        sheet.Name = name;
        // Files are mostly read on another thread, where unpacking holds up no frame.
        if (Window.IsOpen)
            sheet.Prepare();
        return (read.Data, sheet);
    }
}
