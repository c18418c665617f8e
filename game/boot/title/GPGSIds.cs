namespace Tomoshibi;

/// <summary>What the device's game services call the achievements, by their types from 1 on.</summary>
public static class GPGSIds
{
    public static readonly string[] achievements = [.. Enumerable.Range(1, 20).Select(static type => $"tomoshibi_achievement_{type:00}")];
}
