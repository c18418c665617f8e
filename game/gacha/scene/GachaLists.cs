/*
 * Gathers in a fixed order what the page needs before it can be built. Begin sets the default
 * costs and the seen ids, then the draws are asked for and TakeGachas decides where to go. Sort
 * puts the box ids in a queue, and AskBox and TakeBox take turns until it is empty. The item list
 * follows, fetched by the scene, and AskForLegalNotice comes last and leads to DATA_LOAD_INIT. The
 * methods don't call one another for this: each sets a mode, and the scene's Update answers it
 * with the next step.
 */
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>Brings up to date what the page tells: the draws on offer, what each box holds, the player's tickets, and where the legal notice is.</summary>
public sealed class GachaLists(SceneModes<MODE> mode, GachaVisit visit, GachaLesson lesson, GachaBoxes boxes)
{
    const string NoAddress = "errors.server.500error";

    readonly Dictionary<CurrencyType, int> m_DefaultConsume = [];
    /// <summary>
    /// Boxes whose contents are still to come. The head is the one being asked about, and it leaves
    /// only in TakeBox, after its answer.
    /// </summary>
    readonly Queue<string> m_BoxGachaControlIdList = [];

    /// <summary>One for each box, in the order of the list.</summary>
    public List<GachaBoxResponseVO> m_GachaBoxItemList { get; } = [];
    public List<string> m_ViewedBoxGachaIdList { get; private set; } = [];
    public List<string> m_ViewedNotBoxGachaIdList { get; private set; } = [];
    public string m_TokushoUrl { get; private set; } = "";

    public void Begin()
    {
        m_DefaultConsume[CurrencyType.COPPER_COIN] = game_const_mast_Proxy.Get_int("GACHA_COPPER_DEFAULT_CONSUME");
        m_DefaultConsume[CurrencyType.SILVER_COIN] = game_const_mast_Proxy.Get_int("GACHA_SILVER_DEFAULT_CONSUME");
        m_DefaultConsume[CurrencyType.GOLD_COIN] = game_const_mast_Proxy.Get_int("GACHA_GOLD_DEFAULT_CONSUME");
        m_ViewedBoxGachaIdList = GachaProxy.LoadViewedHelpGacha(OutGameConst.key_ViewedBoxGachaIds);
        m_ViewedNotBoxGachaIdList = GachaProxy.LoadViewedHelpGacha(OutGameConst.key_ViewedNotBoxGachaIds);
        lesson.Begin();
        mode.Change(MODE.GACHA_LIST_API_INIT);
    }

    public void AskGachas()
    {
        // The scene reads this flag when a box list closes. Left set, it would make the next
        // closing load everything again.
        visit.m_IsUpdateGachaList = false;
        mode.Call(MODE.GACHA_LIST_API_LOOP, () => GachaProxy.GachaList(m_DefaultConsume));
    }

    /// <summary>
    /// The empty list is tested first, so KeepOwnGacha has at least one draw to work with.
    /// </summary>
    public void TakeGachas() => mode.Change(
        SVO.m_GachaList.Count == 0 ? MODE.GACHA_EMPTY_LIST_ERROR_DIALOG_INIT
        : visit.IsTutorial ? lesson.KeepOwnGacha()
        : MODE.GACHA_LIST_API_END);

    /// <summary>Notes the boxes, and forgets which help was seen of draws that are gone.</summary>
    public void Sort()
    {
        var boxed = SVO.m_GachaList.FindAll(static group => group.IsBox);
        boxes.Note(boxed);
        CheckHelpViewedGachaList(m_ViewedBoxGachaIdList, boxed, OutGameConst.key_ViewedBoxGachaIds);
        CheckHelpViewedGachaList(m_ViewedNotBoxGachaIdList,
            SVO.m_GachaList.FindAll(static group => group is { IsBox: false, gacha_help: true }), OutGameConst.key_ViewedNotBoxGachaIds);
        // Sort runs again at each reload, so the remains of the last round must go, or boxes would
        // be listed twice.
        m_GachaBoxItemList.Clear();
        m_BoxGachaControlIdList.Clear();
        boxed.ForEach(group => m_BoxGachaControlIdList.Enqueue(group.gacha_control_id));
        AskNextBox();

        static void CheckHelpViewedGachaList(List<string> seen, List<GachaGroupVO> listed, string key)
        {
            // With 3 and 7 seen and 7 and 9 listed, only 7 stays.
            seen.RemoveAll(id => !listed.Exists(group => group.gacha_control_id == id));
            GachaProxy.SaveViewedHelpGachaIds(seen, key);
        }
    }

    /// <summary>A box that can't be asked about is asked for again, and no other.</summary>
    public void AskBox() => mode.Call(MODE.BOX_GACHA_LIST_API_LOOP, () => GachaProxy.GachaBoxCheck(m_BoxGachaControlIdList.Peek(), m_GachaBoxItemList.Add));

    public void TakeBox()
    {
        m_BoxGachaControlIdList.Dequeue();
        // With two boxes, the first answer leaves one id and AskNextBox asks again; the second
        // leaves none, so the news is looked for once, over the full list.
        if (m_BoxGachaControlIdList.Count == 0)
            boxes.LookForNews(m_GachaBoxItemList);
        AskNextBox();
    }

    void AskNextBox() => mode.Change(m_BoxGachaControlIdList.Count > 0 ? MODE.BOX_GACHA_LIST_API_INIT : MODE.ITEM_LIST_API_INIT);

    public void AskForLegalNotice()
    {
        mode.Recover = MODE.GLIMMET_GET_TOKUSHO_URL_INIT;
        // An address once received serves for later reloads without another request.
        if (m_TokushoUrl.Length > 0)
        {
            mode.Change(MODE.DATA_LOAD_INIT);
            return;
        }
        mode.Ask(MODE.GLIMMET_GET_TOKUSHO_URL_LOOP,
            static (answered, refused) => GlimmetAPIProxy.GetCommonTemplateURL_Call(SVO.COMMERCIAL_URL_KEY, answered, refused), answer =>
            {
                // A missing address is treated as a server error, so an empty one is never stored
                // and the length test above stays true to its meaning.
                if (DictionaryUtil.GetString(answer, "url_with_token") is var url && url.IsNullOrNullStringOrEmpty())
                {
                    Refuse(NoAddress);
                    return;
                }
                m_TokushoUrl = url;
                mode.Change(MODE.DATA_LOAD_INIT);
            }, error => Refuse(error.ErrorCode));

        // A lost connection is asked for again before anybody hears of it here.
        void Refuse(string code) => mode.HandleError(code, mode.Recover, SA.m_SQManager.ReturnTitle);
    }
}
