namespace Tomoshibi;

/// <summary>A sound, a word or both during one window of an action.</summary>
public sealed class BattleSeData(se_VO row) : IBattleRow
{
    public int Id { get; } = row.id;
    public float EndTime { get; } = row.end_time;
    public string? VoiceKey { get; } = row.voice_key.NullIfNullString();
    public string? SeId { get; } = row.se_id.NullIfNullString();
    public float Volume { get; } = row.volume;
    public float Pitch { get; } = row.pitch;
    /// <summary>After so many seconds a <see cref="Repeat"/> sounds again.</summary>
    public float Time { get; } = row.time;
    public SE_TYPE Type { get; } = (SE_TYPE)row.type;

    /// <summary>Music of the battle runs as fast as the battle.</summary>
    public float BattleSpeedPitch => Type == SE_TYPE.BATTLE_BGM && SQ_BattleCtrl.Instance != null ? Pitch * SQ_BattleCtrl.Instance.DefaultTimeScale : Pitch;
    public bool Loop => Type == SE_TYPE.LOOP;
    public bool Repeat => Type == SE_TYPE.REPEAT;
}
