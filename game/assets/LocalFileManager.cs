using System.Text;

namespace Tomoshibi;

/// <summary>
/// Files of the game below the data folder, by relative names. What runs on other threads answers on the main thread, exactly once,
/// also after a failure: the caller then finds the file missing or as it was.
/// </summary>
public static class LocalFileManager
{
    public static string basePath => Files.DataFolder + "/";

    public static string getFilePath(string name) => basePath + name;

    public static bool Exists(string name) => File.Exists(getFilePath(name));

    public static void Delete(string name)
    {
        if (Exists(name))
            File.Delete(getFilePath(name));
    }

    /// <summary>A file that can't be deleted stays.</summary>
    public static void DeletePath(string path, string fileName)
    {
        try
        {
            Delete(path + "/" + fileName);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path}/{fileName} stays: {exception.Message}");
        }
    }

    public static bool DirectoryExists(string name) => Directory.Exists(getFilePath(name));
    public static void DirectoryMake(string name) => Directory.CreateDirectory(getFilePath(name));

    /// <summary>With all that is in it, write-protected or not.</summary>
    public static void DirectoryDelete(string name)
    {
        var folder = new DirectoryInfo(getFilePath(name));
        if (!folder.Exists)
            return;
        foreach (var below in folder.EnumerateFileSystemInfos("*", SearchOption.AllDirectories))
            if (below.LinkTarget is null && below.Attributes.HasFlag(FileAttributes.ReadOnly))
                below.Attributes = FileAttributes.Normal;
        folder.Delete(recursive: true);
    }

    public static void WriteText(string name, string text) => Files.WriteWhole(getFilePath(name), Encoding.UTF8.GetBytes(text));
    public static void WriteTextAsync(string name, string text, Action? callback) => WriteByteAsync(name, Encoding.UTF8.GetBytes(text), callback);
    public static void WriteByteAsync(string name, byte[] bytes, Action? callback) => WriteLater(name, bytes, _ => callback?.Invoke());
    public static void WriteByteAsyncSafeMultiple(string name, byte[] bytes, Action? callback) => WriteByteAsync(name, bytes, callback);

    /// <summary>Tells whether the file was written.</summary>
    internal static void WriteLater(string name, byte[] bytes, Action<bool> ended) => Files.WriteLater(getFilePath(name), bytes, failure =>
    {
        if (failure is not null)
            Log.Error(name, failure);
        MainThread.Post(() => ended(failure is null));
    });

    /// <summary>Empty when there is no such file.</summary>
    public static string ReadText(string name) => PravostFileUtil.ReadAllText(getFilePath(name));

    /// <summary>Empty when there is no such file, and when it can't be read.</summary>
    public static void ReadTextAsync(string name, Action<string> callback)
    {
        if (Exists(name))
            ReadLater(name, static bytes => Encoding.UTF8.GetString(bytes), text => callback(text ?? ""));
        else
            callback("");
    }

    /// <summary>Null when the file is missing or no picture.</summary>
    public static void mfLoadAssetTexture2D(string name, Action<Texture?> callback)
    {
        if (Exists(name))
            ReadLater(name, static bytes => Texture.Decode(bytes), callback);
        else
            callback(null);
    }

    static void ReadLater<T>(string name, Func<byte[], T?> read, Action<T?> callback) where T : class => Jobs.Run(() =>
    {
        T? result = null;
        try
        {
            result = read(File.ReadAllBytes(getFilePath(name)));
        }
        finally
        {
            MainThread.Post(() => callback(result));
        }
    });

    public static void WriteToJson<T>(T data, string storagePath, string fileName) where T : class =>
        WriteText(storagePath + "/" + fileName + AssetBundleConst._STR_EXT_JSON, JSONUtil.WriteRecord(data));

    /// <summary>Null when there is no such file or record.</summary>
    public static T? LoadFromJson<T>(string storagePath, string fileName) where T : class
    {
        try
        {
            return JSONUtil.ReadRecord<T>(ReadText(storagePath + "/" + fileName + AssetBundleConst._STR_EXT_JSON));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{storagePath}/{fileName}: {exception.Message}");
            return null;
        }
    }
}
