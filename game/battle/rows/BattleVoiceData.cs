namespace Tomoshibi;

/// <summary>One of the voices for a word.</summary>
public sealed class BattleVoiceData(voice_group_VO row, string voicePath)
{
    public string VoiceId { get; } = row.voice_id.Replace("(voice_path)", voicePath, StringComparison.Ordinal);
}
