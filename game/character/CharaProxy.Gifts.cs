/*
 * Raises a person's trust through gifts and through Burnish, and leaves the outcome in
 * SVO.m_GiftingResponseVo. Both handlers write the new trust to the person in the list and to
 * SVO.on_view_chara, pass on received things and stories through PresentBoxProxy, and call
 * SyncUserdataFromReward last. A gift's answer can hold a second stage, the care that followed.
 * Its trust, stories and rewards wait in the response until GiftingAfterCare moves them into the
 * first stage's place.
 */
using System.Globalization;

namespace Tomoshibi;

public static partial class CharaProxy
{
    /// <summary>
    /// The return gift is listed among the rewards but has its own list in the response, so
    /// TrustRewards leaves this name out.
    /// </summary>
    const string ReturnGift = "return_gift";

    public static readonly BaseProxy m_Burnish = new();

    /// <summary>
    /// The count is not handed back but put in SVO.m_CharaTrustLevelGiftMaxCnt, so it is current
    /// only once the answer has come.
    /// </summary>
    public static void MaxGiftCnt(string a_chara_group_id, string a_item_id) =>
        m_MaxGiftCnt.Ask("MaxGiftCnt", new() { ["chara_group_id"] = a_chara_group_id, ["item_id"] = a_item_id },
            static data => SVO.m_CharaTrustLevelGiftMaxCnt = DictionaryUtil.GetInt(data, "item_cnt"));

    public static void Gifting(string a_chara_group_id, string a_item_id, int a_item_cnt) =>
        m_Gifting.Ask("Gifting", new() { ["chara_group_id"] = a_chara_group_id, ["item_id"] = a_item_id, ["item_cnt"] = a_item_cnt }, static data =>
        {
            DeserializeGiftingResponse(data);
            ItemBoxProxy.SyncUserdataFromReward(data);
        });

    public static void Burnish()
    {
        // Caught before asking, because another person may be on view by the time the answer
        // arrives.
        var group = SVO.on_view_chara.chara_group_id;
        m_Burnish.Ask("Burnish", new() { ["chara_group_id"] = group }, data =>
        {
            DeserializeBurnishResponse(data, group);
            // The levels of trust that care reaches give things too.
            TakeReceived(data);
            ItemBoxProxy.SyncUserdataFromReward(data);
        });
    }

    public static CharaTrustGrowthPatternResponseVO DeserializeCharaTrustGrowthPatternResonse(Dictionary<string, object?> a_response) =>
        AnswerReader.Read<CharaTrustGrowthPatternResponseVO>(a_response);

    public static void DeserializeGiftingResponse(Dictionary<string, object?> a_response)
    {
        // Missing parts become empty dictionaries, so that the reading below needs no null checks.
        // Only cared stays null, as the sign that no care followed the gift.
        var afterGift = DictionaryUtil.GetDictionary(a_response, "chara_after_gift") ?? [];
        var afterCare = DictionaryUtil.GetDictionary(a_response, "chara_after_care") ?? [];
        var given = DictionaryUtil.GetDictionary(afterGift, "chara") ?? [];
        var cared = DictionaryUtil.GetDictionary(afterCare, "chara");
        var growth = DeserializeCharaTrustGrowthPatternResonse(given);
        var care = cared is null ? null : DeserializeCharaTrustGrowthPatternResonse(cared);

        if (CharaVO.SerchFrom_chara_id(growth.chara_id) is { } target)
        {
            // Only the gift's own trust is applied here. The trust from care waits for
            // GiftingAfterCare, while the status it led to is taken over at once.
            SetTrust(growth, target, SVO.on_view_chara);
            if (cared is not null)
                target.status = SVO.on_view_chara.status = DictionaryUtil.GetString(cared, "status");
            RenewTrustState();
        }

        // Read after SetTrust, so this is the level the gift has led to, and it divides the
        // rewards between the stages. With level 5, "a_b_c_d_4" belongs to the gift and
        // "a_b_c_d_6" to the care. A name without a number in fifth place counts as level 0.
        var level = SVO.on_view_chara.trust_level;
        TakeReceived(a_response);
        SVO.m_GiftingResponseVo = new(DictionaryUtil.GetString(a_response, "success_degree"), growth,
            DictionaryUtil.GetListDictionary(afterGift, "chara_story_open"), DictionaryUtil.GetListString(given, "reward_order"),
            ItemBoxProxy.DeserializeRewardList(DictionaryUtil.GetListDictionary(a_response, ReturnGift), true, false, true, true),
            TrustRewards(a_response, reached => reached <= level), care is null ? [] : TrustRewards(a_response, reached => reached >= level),
            care, DictionaryUtil.GetListDictionary(afterCare, "chara_story_open"));
        // Opens the stories of the gift only. Those of the care are opened when GiftingAfterCare
        // brings them forward.
        PresentBoxProxy.CharaStoryListDeserialize(SVO.m_GiftingResponseVo.chara_story_open!);

        // The answer gives the count that is left, not the number spent, so it is set and not
        // subtracted. An item the player's list does not hold is passed over.
        if (DictionaryUtil.GetDictionary(a_response, "item") is { } spent
            && SVO.item_list.GetItemVoFromId(DictionaryUtil.GetString(spent, "item_id")) is { } item)
            item.cnt = DictionaryUtil.GetInt(spent, "cnt_after");
    }

    /// <summary>The care that followed a gift takes the gift's place.</summary>
    public static void GiftingAfterCare()
    {
        var answer = SVO.m_GiftingResponseVo;
        // Without care there is nothing to move. The field is set to null further down, so a
        // second call ends here too.
        if (answer.chara_after_care is not { } care)
            return;
        // The person may be missing from the list, in which case SetTrust skips the null and only
        // the viewed record changes.
        SetTrust(care, CharaVO.SerchFrom_chara_id(SVO.on_view_chara.chara_id), SVO.on_view_chara);
        RenewTrustState();
        answer.chara = care;
        // Care from the page itself has opened its stories already.
        if (answer.chara_story_open_after_care is { } stories)
        {
            answer.chara_story_open = stories;
            PresentBoxProxy.CharaStoryListDeserialize(stories);
        }
        // After Burnish there are no later rewards, and the ones already in place must stay.
        answer.reward_gift = answer.reward_gift_after ?? answer.reward_gift;
        (answer.chara_after_care, answer.reward_gift_after) = (null, null);
        // The return gift belongs to the stage that is now over. The list is emptied in place, so
        // whoever holds it sees it empty as well.
        answer.return_gift?.Clear();
    }

    static void DeserializeBurnishResponse(Dictionary<string, object?> data, string group)
    {
        var cared = DictionaryUtil.GetDictionary(data, "chara") ?? [];
        var growth = DeserializeCharaTrustGrowthPatternResonse(cared);
        // The growth goes in as chara_after_care, and chara stays null. GiftingAfterCare can then
        // move it into place just as it does for care that followed a gift.
        SVO.m_GiftingResponseVo = new(null, null, DictionaryUtil.GetListDictionary(data, "chara_story_open"),
            DictionaryUtil.GetListString(cared, "reward_order"),
            ItemBoxProxy.DeserializeRewardList(data, ReturnGift), TrustRewards(data, static _ => true), null, growth, null);
        if (CharaVO.SerchFrom_chara_id(growth.chara_id) is { } target)
        {
            // The viewed record also takes both trust states from the person in the list. This has
            // to come before RenewTrustState, which passes the viewed record on to the substitute.
            SetTrust(growth, target, SVO.on_view_chara);
            (SVO.on_view_chara.trust_state, SVO.on_view_chara.user_trust_state) = (target.trust_state, target.user_trust_state);
            RenewTrustState();
        }
        PresentBoxProxy.CharaStoryListDeserialize(SVO.m_GiftingResponseVo.chara_story_open!);

        var status = DictionaryUtil.GetString(cared, "status");
        // Found by group and not by the answer's chara_id, so the status is written even if the
        // search above found nobody.
        if (SVO.chara_list.GetCharaVOByCharaGroupId(group) is { } person)
            person.status = status;
        // The daily marks and the substitute are compared by group, so they also match when
        // another form of the same person was cared for.
        var player = SVO.user_data;
        if (player.today_fatigue_chara_group_id == group)
            player.today_fatigue_chara_id = player.today_fatigue_chara_group_id = "";
        if (player.today_left_chara_group_id == group)
            player.today_left_chara_id = player.today_left_chara_group_id = "";
        // An empty group means that nobody stands in. The length check keeps it from matching a
        // viewed person whose group is empty too.
        if (player.substitute_chara_group_id.Length > 0 && player.substitute_chara_group_id == group)
            player.substitute_chara_status = status;
    }

    /// <summary>
    /// Null entries are allowed, so callers can pass a search result as it is. Whether the table is
    /// that of a finished level is decided for each person by their own max_trust_level: with a
    /// maximum of 10, a level after of 10 passes true and 9 passes false.
    /// </summary>
    static void SetTrust(CharaTrustGrowthPatternResponseVO growth, params ReadOnlySpan<CharaVO?> people)
    {
        foreach (var person in people)
            if (person is not null)
                (person.trust_level, person.trust_exp, person.trust_exp_table) = (growth.trust_level_after, growth.trust_exp_after,
                    OutGameUtility.GetReachedExpTable(growth.trust_exp_table, growth.trust_level_after == person.max_trust_level));
    }

    /// <summary>
    /// Belongs after SetTrust, since the substitute takes its trust data from the viewed record as
    /// it stands at that moment.
    /// </summary>
    static void RenewTrustState()
    {
        OutGameUtility.ChangeOnViewCharaTrustState();
        SVO.user_data.SetTrustDataToSubstituteChara(SVO.on_view_chara);
    }

    static void TakeReceived(Dictionary<string, object?> answer)
    {
        PresentBoxProxy.ItemListDeserialize(answer);
        PresentBoxProxy.AccessoryListDeserialize(answer, null);
    }

    /// <summary>The names of these rewards carry their level as the fifth part.</summary>
    static List<RewardBase> TrustRewards(Dictionary<string, object?> answer, Func<int, bool> isWanted) =>
    [
        .. DictionaryUtil.GetListString(answer, "reward_order")
            .Where(name => name != ReturnGift
                && isWanted(int.TryParse(name.Split('_').ElementAtOrDefault(4), NumberStyles.Integer, CultureInfo.InvariantCulture, out var level) ? level : 0))
            .SelectMany(name => ItemBoxProxy.DeserializeRewardList(answer, name).Take(1)),
    ];
}
