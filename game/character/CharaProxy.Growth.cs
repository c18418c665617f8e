/*
 * Asks the server for a person's soul sheets, for a higher rank or for the release of a soul, and
 * takes the answers over. In each request a data handler stores the answer first, and the caller's
 * callback relies on what it has left. A rank is written to the person in the list and to
 * SVO.on_view_chara, a released soul only to the person in the list. Both then go through
 * TakeCounts, which corrects the number of items spent.
 */
namespace Tomoshibi;

/// <summary>Souls are released, and ranks are raised.</summary>
public static partial class CharaProxy
{
    public static readonly BaseProxy m_ReviseCheck = new();
    public static readonly BaseProxy m_RankUp = new();
    public static readonly BaseProxy m_Revise = new();

    /// <summary>The callback hears of the person's sheets as they are now.</summary>
    public static void ReviseCheck(string chara_id, Action<List<SoulSheetVO>>? callback, Action? error_callback)
    {
        // Both lambdas share this list: the first fills it and the second hands it out. If the
        // person is on view, ReviseCheckDeserialize makes the same object their soulSheet, so a
        // callback that changes it changes the person.
        var sheets = new List<SoulSheetVO>();
        m_ReviseCheck.Ask("CharaReviseCheck", new() { ["chara_id"] = chara_id },
            data => ReviseCheckDeserialize(data, sheets, false), () => callback?.Invoke(sheets), error_callback);
    }

    /// <param name="soul_id">The item that is given for it.</param>
    public static void RankUp(string chara_id, string soul_id, Action? callback, Action? error_callbak) =>
        m_RankUp.Ask("CharaRankUp", new() { ["chara_id"] = chara_id, ["item_id"] = soul_id }, RankUpDeserialize, callback, error_callbak);

    /// <summary>The callback hears who has released which soul.</summary>
    public static void Revise(string chara_id, string soul_id, Action<string, string>? callback, Action? error_callbak)
    {
        // Filled from the answer and read by the callback afterwards. The two lambdas have no
        // other link.
        var (person, soul) = ("", "");
        m_Revise.Ask("CharaRevise", new() { ["chara_id"] = chara_id, ["soul_id"] = soul_id }, data =>
        {
            (person, soul) = (DictionaryUtil.GetString(data, "chara_id"), DictionaryUtil.GetString(data, "soul_id"));
            ReviseDeserialize(data);
        }, () => callback?.Invoke(person, soul), error_callbak);
    }

    /// <summary>Whom the screen shows is a record of its own and grows along.</summary>
    public static void RankUpDeserialize(Dictionary<string, object?> a_response)
    {
        // These are the values after the rise and not differences, so they are set as they are.
        var (rank, level, max_level) = (DictionaryUtil.GetInt(a_response, "chara_rank_after"),
            DictionaryUtil.GetInt(a_response, "level"), DictionaryUtil.GetInt(a_response, "max_level"));
        // The table is read once, and both records then hold the same list object. A change made
        // through one would show in the other.
        var (exp, exp_table) = (DictionaryUtil.GetLong(a_response, "exp"), DictionaryUtil.GetListLong(a_response, "exp_table"));
        foreach (var person in (CharaVO?[])[CharaVO.SerchFrom_chara_id(DictionaryUtil.GetString(a_response, "chara_id")), SVO.on_view_chara])
            if (person is not null)
                (person.chara_rank, person.level, person.max_level, person.exp, person.exp_table) = (rank, level, max_level, exp, exp_table);
        TakeCounts(a_response);
    }

    public static void ReviseDeserialize(Dictionary<string, object?> a_response)
    {
        // A person who is not in the list is passed over, but the item counts below are still
        // taken.
        CharaVO.SerchFrom_chara_id(DictionaryUtil.GetString(a_response, "chara_id"))?.AddReleaseSoulID(DictionaryUtil.GetString(a_response, "soul_id"));
        TakeCounts(a_response);
    }

    static void TakeCounts(Dictionary<string, object?> answer)
    {
        // The answer holds what is left: if 3 of 10 were spent, cnt_after is 7. Nothing must be
        // subtracted on this side.
        foreach (var item in DictionaryUtil.GetObjects(answer, "item"))
            ItemBoxProxy.AfterCountInList(DictionaryUtil.GetString(item, "item_id"), DictionaryUtil.GetInt(item, "cnt_after"));
    }
}
