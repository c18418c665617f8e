namespace Tomoshibi.Engine;

/// <summary>Mixes music, effects and voices in three categories. Without a sound device it is silent and keeps time.</summary>
public static class SoundEngine
{
    public static void Open() { }
    public static void Close() { }
    /// <summary>The settings file that names the categories; false when it can't be read.</summary>
    public static bool RegisterSettings(string path) => false;
    public static CueSheet AddSheet(string name, string path, string? companion = null) => new(name);
    public static CueSheet AddSheet(string name, byte[] content, string? companion = null) => new(name);
    public static void RemoveSheet(string name) { }
    public static CueSheet? Sheet(string name) => null;
    public static void SetVolume(int category, float volume) { }
    public static float GetVolume(int category) => 1f;
    public static void PauseAll(bool paused) { }
    /// <summary>How loud a category is now, from 0 to 1: moves the mouths of those who speak.</summary>
    public static float Loudness(int category) => 0f;
}
