namespace Tomoshibi;

/// <summary>For a while the title shows this character.</summary>
public sealed record TitleEventVO(string chara_id, long start_time, long end_time);
