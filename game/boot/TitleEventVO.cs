namespace Tomoshibi;

/// <summary>For a while the title shows this character.</summary>
public sealed class TitleEventVO(Dictionary<string, object?> data)
{
    public string chara_id { get; } = DictionaryUtil.GetString(data, "chara_id");
    public long start_time { get; } = DictionaryUtil.GetLong(data, "start_time");
    public long end_time { get; } = DictionaryUtil.GetLong(data, "end_time");
}
