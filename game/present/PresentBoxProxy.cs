/*
 * Asks the server for the present box, its history, receiving and direct sale, each through its
 * own BaseProxy, and writes the answers into SVO and into the objects that the caller handed over.
 * Both ways of receiving end in TakeReceived, which merges the grants through TakeGranted and then
 * brings the user data up to date. Lists are asked for in pages of ten that count from 1, or with
 * All where no limit is wanted.
 */
namespace Tomoshibi;

/// <summary>The present box. Its readers of what was granted serve every other answer that grants something.</summary>
public static partial class PresentBoxProxy
{
    /// <summary>Stands for no page, and for the whole box.</summary>
    public const int All = -1;

    /// <summary>
    /// FirstOfPage and the count parameter both rest on this, so that pages neither overlap nor
    /// leave gaps.
    /// </summary>
    const int OnPage = 10;
    const int HistoryView = 5;

    public static readonly BaseProxy m_GetPresentList = new();
    /// <summary>Most presents that one call may receive.</summary>
    public static int RECEIVE_ALL_MAX_NUM;
    public static readonly BaseProxy m_ReceivePresent = new();
    public static readonly BaseProxy m_ReceiveAllPresent = new();
    public static readonly BaseProxy m_GetReceiveHistoryList = new();
    public static readonly BaseProxy m_DirectSale = new();

    /// <summary>The history has a call of its own: for it nothing is sent, and nothing finishes.</summary>
    public static void GetPresentList_Call(PresentListVO? presentList, int pageNum, int type)
    {
        if (type == HistoryView)
            return;
        // The answer fills two places: a new list in SVO.m_PresentList, and the caller's own
        // object, which is refilled and not replaced, so that a screen holding it sees the new
        // page. Both hold the same PresentVO objects.
        m_GetPresentList.Ask("GetPresentList", ListParameters(pageNum, type), data =>
        {
            var presents = new List<PresentVO>();
            DeserializePresents(DictionaryUtil.GetListDictionary(data, "present"), presents);
            var total = DictionaryUtil.GetInt(data, "total_count");
            SVO.m_PresentList = new() { presents = presents };
            // The total for one kind of present must not overwrite the count for the whole box.
            if (type is 0 or All)
                SVO.user_data.present_cnt = total;
            if (presentList is null)
                return;
            presentList.presents.Clear();
            presentList.presents.AddRange(presents);
            presentList.total_count = total;
        });
    }

    /// <summary>
    /// Leaves out what isn't limited. Page 2 of type 3 gives present_type "equ", range_from 11 and
    /// count 10; All for both gives no parameters, which asks for the whole box. Type 0 names no
    /// kind but still has a range.
    /// </summary>
    public static Dictionary<string, object?> ListParameters(int pageNum, int type)
    {
        var param = new Dictionary<string, object?>();
        if (type switch { 1 => "chara", 2 => "skl", 3 => "equ", 4 => "etc", _ => null } is { } kind)
            param["present_type"] = kind;
        if (type != All)
            param["range_from"] = FirstOfPage(pageNum);
        if (pageNum != All)
            param["count"] = OnPage;
        return param;
    }

    /// <summary>
    /// One call can succeed for some presents and fail for others, so the screen gets both lists of
    /// ids, along with the message and the rewards.
    /// </summary>
    public static void ReceivePresent_Call(List<long> presentIds, PresentBoxUICtrl? uiCtrl) =>
        m_ReceivePresent.Ask("ReceivePresent", new() { ["present_id"] = presentIds }, data =>
        {
            if (uiCtrl == null)
                return;
            uiCtrl.success_present_id = DictionaryUtil.GetListLong(data, "success_present_id");
            uiCtrl.fail_present_id = DictionaryUtil.GetListLong(data, "fail_present_id");
            uiCtrl.message = DictionaryUtil.GetString(data, "message");
            uiCtrl.rewardList = ItemBoxProxy.DeserializeRewardList(data, "present");
            TakeReceived(data, uiCtrl);
        });

    /// <summary>
    /// No screen takes part, so a message from the server is shown in a dialog here. The grants are
    /// merged whether or not there is a message.
    /// </summary>
    public static void ReceiveAllPresent_Call() => m_ReceiveAllPresent.Ask("ReceiveAllPresent", [], static data =>
    {
        if (DictionaryUtil.GetString(data, "message") is { Length: > 0 } message)
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("PRESENT_BOX_RECEIVE_CONFIRM"), message,
                center: new("TEXT_OK", SA.m_CommonDialogCtrl.CloseRq));
        TakeReceived(data, null);
    });

    public static void GetReceiveHistoryList_Call(int pageNum, PresentListVO presentList) =>
        m_GetReceiveHistoryList.Ask("GetReceiveHistoryList", new() { ["range_from"] = FirstOfPage(pageNum), ["count"] = OnPage },
            data => DeserializeHistoryPresentList(data, presentList));

    /// <summary>Sells accessories that were never taken out.</summary>
    public static void DirectSale_Call(List<long> presentIdList) => m_DirectSale.Ask("DirectSale", new() { ["present_id"] = presentIdList }, static data =>
    {
        // The result object is shared and reused; without Clear, a field missing from this answer
        // would keep its value from the sale before.
        var sale = SVO.m_AccessorySaleResponseVO;
        sale.Clear();
        // The answer holds balances after the sale, so they are assigned and not added. The sold
        // presents aren't taken out of SVO.m_PresentList here.
        AnswerReader.Fill(sale, data);
        (SVO.user_data.copper_coin, SVO.user_data.exchange_ticket) = (sale.copper_coin_after, sale.exchange_ticket_after);
    });

    public static PresentVO DeserializePresent(Dictionary<string, object?> l_present) => AnswerReader.Read<PresentVO>(l_present);

    /// <summary>
    /// Appends and skips null entries; a caller that wants only the new page clears the list first.
    /// </summary>
    public static void DeserializePresents(List<Dictionary<string, object?>?> a_response, List<PresentVO> a_list) =>
        a_list.AddRange(a_response.OfType<Dictionary<string, object?>>().Select(DeserializePresent));

    /// <summary>
    /// Clears only when the answer is here, so the old page stays until the new one can take its
    /// place.
    /// </summary>
    public static void DeserializeHistoryPresentList(Dictionary<string, object?> a_response, PresentListVO presentList)
    {
        presentList.presents.Clear();
        presentList.total_count = DictionaryUtil.GetInt(a_response, "total_count");
        DeserializePresents(DictionaryUtil.GetListDictionary(a_response, "present"), presentList.presents);
    }

    /// <summary>
    /// Pages and positions both count from 1: page 1 begins at 1, page 2 at 20 - 9 = 11, page 3 at
    /// 21.
    /// </summary>
    static int FirstOfPage(int pageNum) => pageNum * OnPage - (OnPage - 1);

    /// <summary>
    /// The common end of both ways of receiving. The screen may be null; then only the shared lists
    /// are changed.
    /// </summary>
    static void TakeReceived(Dictionary<string, object?> data, PresentBoxUICtrl? screen)
    {
        TakeGranted(data, screen);
        // What a person brings along is known to the whole list only.
        if (ItemBoxProxy.DeserializeRewardList(data, "present").Exists(static reward => reward is CharaRewardVO))
            SVO.m_CallCharaProxyList = false;
        ItemBoxProxy.SyncUserdataFromReward(data);
    }
}
