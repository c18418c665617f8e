/*
 * Plays the stories of the request scene one at a time and settles what follows from the answers
 * given in them. BeginOnTheWay or TakeResult notes which stories are owed, and Step, called from
 * the scene's Update, then drives the loading, playing and closing. LoadNext picks the story and
 * starts its scene, and End unloads it, clears its flag and either sends the support answer or
 * returns to ADV_EVENT_INIT for the next one. When nothing is owed, the request list is asked for
 * again. Step also asks whether to open the shop when gold runs short.
 */
using System.Collections;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_RequestCtrl;

namespace Tomoshibi;

/// <summary>Stories that lie over the page: what happens on the way, what is told after the return, and who proposes the next request.</summary>
public sealed class RequestTales(SceneModes<MODE> mode, Component scene, RequestRoad road, RequestNavigator navigator)
{
    const float PauseBeforeStory = 1f;
    /// <summary>
    /// With these codes another try can't help, so RefuseSupport passes on the check of the places
    /// instead of the same call.
    /// </summary>
    const string AlreadyCompleted = "errors.request.failed_support_already_completed",
        UnknownAnswer = "errors.request.nosuch_supportid", AlreadySupported = "errors.request.already_supported";

    /// <summary>
    /// Stories still to be told. LoadNext reads them in the order support, proposal, trust, and End
    /// clears the one that was just told.
    /// </summary>
    bool m_SupportAdvEvent, m_TrustUpAdvEvent, m_ProposalAdvEvent;
    /// <summary>
    /// Kept from End until the support call goes out, because End resets the shared selector value
    /// at once.
    /// </summary>
    int answer;
    SQ_AdventureCtrl? m_SqAdventureCtrl;

    /// <summary>
    /// The pattern also fails on a null proposal, so a due proposal can be read without a further
    /// check.
    /// </summary>
    static bool IsProposalDue => SVO.request_proposal is { scenario_id.Length: > 0 };
    static bool IsTrustDue => SVO.request_result is { trust_up_event: true, scenario_id.Length: > 0 };
    public static bool IsDueAfterReturn => IsProposalDue || IsTrustDue;

    /// <summary>Somebody on the way has something to tell.</summary>
    public void BeginOnTheWay()
    {
        m_SupportAdvEvent = true;
        mode.Change(MODE.ADV_EVENT_INIT);
    }

    /// <summary>A proposal without a story is nobody's question.</summary>
    public void TakeResult()
    {
        m_ProposalAdvEvent = IsProposalDue;
        m_TrustUpAdvEvent = IsTrustDue;
        if (!m_ProposalAdvEvent)
            SVO.request_proposal = null;
    }

    public void Step()
    {
        switch (mode.Now)
        {
            case MODE.ADV_EVENT_INIT: LoadNext(); break;
            // The waiting mode counts too, since a story that fails to load finishes without
            // reaching ADV_EVENT_LOOP. The controller is null until the scene's load callback has
            // run.
            case MODE.ADV_EVENT_LOOP or MODE.ADV_EVENT_START_WAIT when m_SqAdventureCtrl != null && m_SqAdventureCtrl.IsFinish: End(); break;
            case MODE.REQUEST_SUPPORT_API_INIT:
                mode.Call(MODE.REQUEST_SUPPORT_API_LOOP, () => RequestProxy.Support(road.m_SelectedSlotVO.request_no, answer));
                break;
            case MODE.REQUEST_SUPPORT_API_LOOP: mode.Await(RequestProxy.m_Support, MODE.REQUEST_CHECK_API_INIT, RefuseSupport); break;

            case MODE.SHOP_DIALOG_INIT when SA.m_CommonDialogCtrl.IsClose():
                // The mode moves on before the dialog opens, so the next Step doesn't open a
                // second one. Both "no" and the closing of the shop lead back through Rest.
                mode.Change(MODE.SHOP_DIALOG_LOOP);
                MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("REQUEST_TEXT_SHORT_GOLD_HEAD"),
                    text_mast_Proxy.Get_string("REQUEST_TEXT_SHORT_GOLD_TITLE"),
                    left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CLOSE, Rest), right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, () =>
                    {
                        mode.Change(MODE.SHOP_IAP_DIALOG_LOOP);
                        SQ_ShopDialogCtrl.Open(Rest);
                    }));
                SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
                break;
        }
    }

    void Rest() => mode.Change(MODE.INPUT_WAIT_INIT);

    void LoadNext()
    {
        // The proposal is read without a null check because its flag is set only when
        // IsProposalDue held.
        var story = m_SupportAdvEvent ? road.m_SelectedSlotVO.scenario_id : m_ProposalAdvEvent ? SVO.request_proposal!.scenario_id
            : m_TrustUpAdvEvent ? SVO.request_result.scenario_id
            : "";
        if (story.Length == 0)
        {
            // The result has been told by now, so an empty one takes its place before the list is
            // loaded anew.
            SVO.request_result = new();
            mode.Change(MODE.REQUEST_LIST_API_INIT);
            return;
        }
        navigator.OnCharaMessageCancel();
        SA.m_HeaderCtrl.CloseRq();
        // The story scene gets its orders through these shared values, so they are set before it
        // is loaded. Where no choice changes the selector value, End reads ANSWER_DEFAULT.
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = "";
        SVO._AdventureScenarioID = story;
        SVO._AdventureCallCsRead = false;
        SVO._AdventureSelectorReturnValue = ScriptCommandConst.ANSWER_DEFAULT;
        // Changed before the load begins, so that LoadNext doesn't run twice and a callback that
        // ends the story has the last word on the mode.
        mode.Change(MODE.ADV_EVENT_START_WAIT);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, () =>
        {
            m_SqAdventureCtrl = SQ_AdventureCtrl.Instance;
            // Without a controller the waiting mode would have nothing to wait for. End clears the
            // flag, so the page goes on.
            if (m_SqAdventureCtrl == null)
            {
                Log.Error("the story scene came without its controller");
                End();
                return;
            }
            m_SqAdventureCtrl.Run(false, true, false);
            scene.StartRoutine(CoroutineAdvIn(m_SqAdventureCtrl));
        });
    }

    IEnumerator CoroutineAdvIn(SQ_AdventureCtrl story)
    {
        while (!story.IsLoadFinish)
        {
            // A story that could not be loaded has finished without ever being ready.
            if (story.IsFinish)
                yield break;
            yield return null;
        }
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.Fade2DOut();
        yield return Wait.Seconds(PauseBeforeStory);
        story.StartAdv(true);
        mode.Change(MODE.ADV_EVENT_LOOP);
    }

    void End()
    {
        // The answer is taken and reset before the next story can start, so one story's choice
        // can't pass for another's.
        answer = SVO._AdventureSelectorReturnValue;
        SVO._AdventureSelectorReturnValue = ScriptCommandConst.ANSWER_DEFAULT;
        MemUtil.SafeDestroy(ref m_SqAdventureCtrl);
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        if (m_SupportAdvEvent)
        {
            m_SupportAdvEvent = false;
            mode.Change(MODE.REQUEST_SUPPORT_API_INIT);
            return;
        }
        if (!m_ProposalAdvEvent)
        {
            m_TrustUpAdvEvent = false;
            mode.Change(MODE.ADV_EVENT_INIT);
            return;
        }
        m_ProposalAdvEvent = false;
        // With both stories due, "yes" drops the trust story and has SQ_RequestCtrl go on to the
        // choice of a character after the reload. Any other answer drops the proposal, and the
        // trust story comes next.
        road.m_IsProposalRequestListReload = answer == ScriptCommandConst.ANSWER_YES;
        if (road.m_IsProposalRequestListReload)
            m_TrustUpAdvEvent = false;
        else
            SVO.request_proposal = null;
        mode.Change(MODE.ADV_EVENT_INIT);
    }

    /// <summary>What can't be answered any more is over; the places are looked at anew.</summary>
    void RefuseSupport(string code) =>
        mode.HandleError(code, code is AlreadyCompleted or UnknownAnswer or AlreadySupported ? MODE.REQUEST_CHECK_API_INIT : MODE.REQUEST_SUPPORT_API_INIT,
            () => mode.Change(MODE.REQUEST_CHECK_API_INIT));
}
