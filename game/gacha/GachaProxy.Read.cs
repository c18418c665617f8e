/*
 * Turns the answers to the draw operations into objects, for the handlers that GachaProxy passes
 * to Ask. The list of draws is filtered by IsUsedUp, built by ReadGroup and stored in the session.
 * The readers for boxes, results and history only return what they have read.
 */
namespace Tomoshibi;

public static partial class GachaProxy
{
    /// <summary>Replaces the session's list. What is used up for good is left out; a box never is.</summary>
    public static void GachaListDeserialize(Dictionary<string, object?> data, Dictionary<CurrencyType, int> a_default_consume) =>
        SVO.m_GachaList = [.. DictionaryUtil.GetObjects(data, "gacha_control")
            .Where(static entry => !IsUsedUp(entry)).Select(entry => ReadGroup(entry, a_default_consume))];

    public static List<GachaBoxItemVO> GachaBoxItemListDeserialize(IEnumerable<Dictionary<string, object?>> rows) =>
        [.. rows.Select(AnswerReader.Read<GachaBoxItemVO>)];

    public static GachaResultResponseVO GachaResultResponseDeserialize(Dictionary<string, object?> data)
    {
        var result = AnswerReader.Read<GachaResultResponseVO>(data);
        // The reward part has no setter and already exists inside the result, so the same answer
        // is read a second time to fill it in place.
        AnswerReader.Fill(result.m_RewardApplicationResponseVO, data);
        return result;
    }

    public static List<GachaHistoryVO> GachaHistoryDeserialize(Dictionary<string, object?> data) =>
        AnswerReader.ReadList<GachaHistoryVO>(data, "gacha_history");

    static bool IsUsedUp(Dictionary<string, object?> entry)
    {
        var limit = DictionaryUtil.GetInt(entry, "max_time");
        // Drops a normal draw whose last step is over, or whose limit is reached with no reset to
        // come. With max_time 3, term_times 3 and term_reset_time 0 it goes; a reset time above 0
        // keeps it, and so does a max_time of 0, which means no limit.
        return DictionaryUtil.GetString(entry, "gacha_type") == GachaGroupVO.Normal
            && (DictionaryUtil.GetBool(entry, "is_end_last_step")
                || limit >= 1 && DictionaryUtil.GetInt(entry, "term_times") >= limit && DictionaryUtil.GetLong(entry, "term_reset_time") <= 0);
    }

    static GachaGroupVO ReadGroup(Dictionary<string, object?> entry, Dictionary<CurrencyType, int> consume)
    {
        // Read ahead of the rest because each step's GachaVO takes the id of its group too.
        var id = Text("gacha_control_id");
        // Arguments go by position and many neighbours share a type, so two swapped ones would
        // still compile. "moddt" becomes data_update_time, and the three zeros after it fill the
        // banner, top and detail update times.
        return new(id, Text("gacha_type"), Number("max_time"), Number("term_times"),
            Time("term_reset_time"), Time("publish_fromdt"), Time("publish_todt"), Number("current_step_no"),
            Time("current_step_reset_timing"), Number("current_reset_box_count"),
            DictionaryUtil.GetBool(entry, "can_reset_box"), Number("ceil_count"), Number("current_all_count"),
            Text("banner_image_url"), Text("top_image_url"), Text("detail_image_url"), Time("moddt"), 0, 0,
            0, [.. DictionaryUtil.GetObjects(entry, "gacha").Select(step => new GachaVO(id, step, consume))]);

        string Text(string key) => DictionaryUtil.GetString(entry, key);
        int Number(string key) => DictionaryUtil.GetInt(entry, key);
        long Time(string key) => DictionaryUtil.GetLong(entry, key);
    }
}
