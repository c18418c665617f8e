using System.Text.Json;

namespace Tomoshibi.Engine;

/// <summary>Mixes music, effects and voices in three categories. Without a sound device it is silent and keeps time.</summary>
public static class SoundEngine
{
    static readonly Dictionary<string, CueSheet> sheets = new(StringComparer.Ordinal);
    static readonly Mixer mixer = new();
    static SoundDevice? device;
    static double keptUntil;

    /// <summary>The one that plays now. Where no device asks for sound, time passes when somebody looks.</summary>
    internal static Mixer Mixer
    {
        get
        {
            var now = Clock.RealTime;
            if (device is null)
                mixer.Skip(now - keptUntil);
            keptUntil = now;
            return mixer;
        }
    }

    /// <summary>Every sound from now on, for whoever wants to know what was heard; null keeps none.</summary>
    public static List<HeardSound>? Journal { get => mixer.Journal; set => mixer.Journal = value; }

    /// <summary>Starts to be heard, if the machine has a sound device.</summary>
    public static void Open()
    {
        if (device is not null)
            return;
        var opened = SoundDevice.Open(Mixer);
        mixer.IsHeard = opened is not null;
        device = opened;
    }

    public static void Close()
    {
        device?.Dispose();
        device = null;
        keptUntil = Clock.RealTime;
        mixer.IsHeard = false;
        mixer.Clear();
        sheets.Clear();
    }

    /// <summary>The settings file that names the categories; false when it can't be read.</summary>
    public static bool RegisterSettings(string path)
    {
        try
        {
            using var settings = JsonDocument.Parse(File.ReadAllBytes(path));
            var category = 0;
            foreach (var entry in settings.RootElement.GetProperty("categories").EnumerateArray())
                mixer.SetGain(category++, entry.GetProperty("gain").GetSingle());
            return category > 0;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException or KeyNotFoundException
            or InvalidOperationException or FormatException or IndexOutOfRangeException)
        {
            Log.Error($"sound settings {path}", exception);
            return false;
        }
    }

    /// <summary>Registers a sheet, in place of one of that name. A missing or unreadable file gives a sheet without data.</summary>
    public static CueSheet AddSheet(string name, string path, string? companion = null)
    {
        try
        {
            return AddSheet(name, File.ReadAllBytes(path), companion);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return AddSheet(name, (byte[]?)null, companion);
        }
    }

    public static CueSheet AddSheet(string name, byte[]? content, string? companion = null)
    {
        var sheet = new CueSheet(name, content, companion);
        if (!sheet.HasData)
            Log.Warning($"sound sheet {name} has no data");
        return sheets[name] = sheet;
    }

    /// <summary>Forgets a sheet; what plays of it ends.</summary>
    public static void RemoveSheet(string name)
    {
        if (!sheets.Remove(name, out var sheet))
            return;
        Mixer.StopAll(voice => ReferenceEquals(voice.Cue.Wave.Sheet, sheet));
        mixer.Forget(sheet);
    }

    public static CueSheet? Sheet(string name) => sheets.GetValueOrDefault(name);
    public static void SetVolume(int category, float volume) => mixer.SetVolume(category, volume);
    public static float GetVolume(int category) => mixer.GetVolume(category);
    public static void PauseAll(bool paused) => Mixer.IsPaused = paused;
    /// <summary>How loud a category is now, from 0 to 1: moves the mouths of those who speak.</summary>
    public static float Loudness(int category) => Mixer.Loudness(category);
}
