/*
 * Sends the player's wishes about requests to the server and hands each answer to the methods that
 * change SVO. Check, List and Proposal fetch the present state; Start, Pickup, TimeReduction,
 * Abort and Support act on it. State changes only in the callbacks given to Ask, so a caller must
 * not expect it right after the call. The numbers of requests whose return was shown are kept
 * apart, through StoredIds.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Requests: people go out alone for a while and bring something back.</summary>
public static partial class RequestProxy
{
    public const string CURRENCY_GOLD = SVO.CURRENCY_GOLD;
    public const string CURRENCY_SILVER = SVO.CURRENCY_SILVER;

    const string PlayedRenditions = "RenditionPlayedRequestNOs";

    public static readonly BaseProxy m_Check = new();
    public static readonly BaseProxy m_Proposal = new();
    public static readonly BaseProxy m_List = new();
    public static readonly BaseProxy m_Start = new();
    public static readonly BaseProxy m_Pickup = new();
    public static readonly BaseProxy m_TimeReduction = new();
    public static readonly BaseProxy m_Abort = new();
    public static readonly BaseProxy m_Support = new();

    /// <summary>
    /// Clears the slots first, so one that the answer leaves out is gone afterwards.
    /// </summary>
    public static void Check() => m_Check.Ask("RequestCheck", [], static data =>
    {
        SVO.request_slots.Clear();
        DeserializeSlots(DictionaryUtil.GetObjects(data, "slots"));
    });

    public static void Proposal() => m_Proposal.Ask("RequestProposal", [], static data => SVO.request_proposal = ReadProposal(data));

    /// <summary>
    /// The types are cleared because DeserializeRequests only appends. The slots are not: those the
    /// answer leaves out stay.
    /// </summary>
    public static void List() => m_List.Ask("RequestList", [], static data =>
    {
        SVO.request_types.Clear();
        DeserializeSlots(DictionaryUtil.GetObjects(data, "slots"));
        DeserializeRequests(DictionaryUtil.GetObjects(data, "ready_list"));
    });

    /// <summary>
    /// The ids are kept for the callback, because TakeStart needs them to find the person and the
    /// quest.
    /// </summary>
    public static void Start(int slot_no, string request_type_id, string request_id, string chara_group_id, long? request_proposal_no)
    {
        var param = new Dictionary<string, object?>
        {
            ["slot_no"] = slot_no,
            ["request_type_id"] = request_type_id,
            ["request_id"] = request_id,
            ["chara_group_id"] = chara_group_id,
        };
        // The key is sent only when the start comes from a proposal; null leaves it out
        // altogether.
        if (request_proposal_no is { } proposal)
            param["request_proposal_no"] = proposal;
        m_Start.Ask("RequestStart", param, data => TakeStart(data, request_type_id, request_id, chara_group_id));
    }

    /// <summary>
    /// The number goes along to TakeResult, which finds the slot by it.
    /// </summary>
    public static void Pickup(long request_no) =>
        m_Pickup.Ask("RequestPickup", new() { ["request_no"] = request_no }, data => TakeResult(data, request_no));

    /// <summary>Paid with <see cref="CURRENCY_GOLD"/> or <see cref="CURRENCY_SILVER"/>.</summary>
    public static void TimeReduction(long request_no, string currency_type) =>
        m_TimeReduction.Ask("RequestTimeReduction", new() { ["request_no"] = request_no, ["currency"] = currency_type }, data => TakeResult(data, request_no));

    /// <summary>
    /// The content of the answer is not read; the slot and the person are put right from what is
    /// known here. The proposal goes even when no slot has this number. The quest's flag and
    /// progress stay untouched.
    /// </summary>
    public static void Abort(long request_no) => m_Abort.Ask("RequestAbort", new() { ["request_no"] = request_no }, _ =>
    {
        SVO.request_proposal = null;
        if (SVO.request_slots.Find(slot => slot.request_no == request_no) is not { } slot)
            return;
        // The person is marked as home before UpdateSubstituteChara may set them as the
        // substitute.
        BringBack(slot.chara_id);
        UpdateSubstituteChara(slot.chara_id);
        Empty(slot);
    });

    /// <summary>
    /// Only the proposal is dropped; the slots stay as they are.
    /// </summary>
    public static void Support(long request_no, int request_support_id) =>
        m_Support.Ask("RequestSupport", new() { ["request_no"] = request_no, ["request_support_id"] = request_support_id },
            static _ => SVO.request_proposal = null);

    /// <summary>Null when no such request can be taken on.</summary>
    public static RequestQuestVO? FindQuest(string request_type_id, string request_id) =>
        SVO.request_types.Find(type => type.request_type_id == request_type_id)?.GetRequestQuest(request_id);

    /// <summary>Requests whose return has been shown.</summary>
    public static List<long> Load_RenditionPlayedRequestNOs()
    {
        var numbers = new List<long>();
        // Parts that are no whole number are passed over: "12", "x", "7" gives 12 and 7.
        foreach (var part in StoredIds.Load(PlayedRenditions))
            if (long.TryParse(part, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
                numbers.Add(number);
        return numbers;
    }

    /// <summary>
    /// Writes the whole list that is given, not an addition. The invariant culture matches the
    /// loading, so the numbers read back the same under any language setting.
    /// </summary>
    public static void Save_RenditionPlayedRequestNOs(List<long> numbers) =>
        StoredIds.Save(PlayedRenditions, numbers.Select(static number => number.ToString(CultureInfo.InvariantCulture)));
}
