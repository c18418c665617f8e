namespace Tomoshibi;

/// <summary>What is loaded and what plays of one category.</summary>
public sealed class CategoryData
{
    public List<PlaybackData> PlayingCues { get; } = [];
    /// <summary>By the name under which a sheet was loaded.</summary>
    public Dictionary<string, CueSheetData> CueSheets { get; } = [];
}

/// <summary>A loaded sheet; its bytes when it was read into memory.</summary>
public sealed record CueSheetData(byte[]? Bytes, CueSheet CueSheet);

public sealed record PlaybackData(string SoundName, Playback Adx2Playback);
