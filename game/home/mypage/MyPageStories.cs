using System.Collections;
using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>Stories that lie over the home page: what opens an event, and what somebody proposes.</summary>
public sealed class MyPageStories(SceneModes<MODE> mode, Component page, MyPageParts parts, MyPageExits exits)
{
    const float PauseBeforeStory = 1f;

    readonly List<UnReadOpeningEventData> m_UnReadOpeningEventDatas = [];
    SQ_AdventureCtrl? m_SqAdventureCtrl;

    public bool m_ProposalEvent { get; private set; }
    /// <summary>Opening stories remain.</summary>
    public bool IsCompleteUnReadEvent => m_UnReadOpeningEventDatas.Count > 0;
    public bool IsFinished => m_SqAdventureCtrl != null && m_SqAdventureCtrl.IsFinish;

    public void TakeOpeningStories()
    {
        m_UnReadOpeningEventDatas.Clear();
        m_UnReadOpeningEventDatas.AddRange(SVO.mypageDataVo.UnReadOpeningEventDatas.Where(static story =>
            !story.event_id.IsNullOrNullStringOrEmpty() && !story.opening_scenario_id.IsNullOrNullStringOrEmpty()));
    }

    public void TakeProposal()
    {
        if (SVO.m_IsPlaySetting_HomeProposalReq == 0)
            SVO.request_proposal = null;
        m_ProposalEvent = SVO.request_proposal is not null;
    }

    public void LoadStory()
    {
        var scenario = "";
        if (IsCompleteUnReadEvent)
            scenario = m_UnReadOpeningEventDatas[0].opening_scenario_id;
        else if (m_ProposalEvent)
        {
            scenario = SVO.request_proposal?.scenario_id ?? "";
            m_ProposalEvent = false;
        }
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = "";
        SVO._AdventureScenarioID = scenario;
        SVO._AdventureCallCsRead = false;
        mode.Change(MODE.ADV_EVENT_START_WAIT);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, OnCompletedAdventureLoad);
    }

    public void OnFinishAdventure()
    {
        MemUtil.SafeDestroy(ref m_SqAdventureCtrl);
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        if (IsCompleteUnReadEvent)
        {
            mode.Change(MODE.READ_EVENT_API_INIT);
            return;
        }
        if (m_ProposalEvent)
        {
            mode.Change(MODE.ADV_EVENT_START_INIT);
            return;
        }
        if (SVO.request_proposal is not null)
        {
            var isAccepted = SVO._AdventureSelectorReturnValue == ScriptCommandConst.ANSWER_YES;
            SVO._AdventureSelectorReturnValue = ScriptCommandConst.ANSWER_DEFAULT;
            if (isAccepted)
            {
                exits.CloseTo(MODE.REQUEST_LOOP);
                return;
            }
            SVO.request_proposal = null;
        }
        mode.Change(MODE.MYPAGE_REOPEN_INIT);
    }

    public void MarkOpeningStoryRead() => mode.Call(MODE.READ_EVENT_API_LOOP, () =>
        QuestProxy.ScenarioReadCall(m_UnReadOpeningEventDatas[0].event_id, m_UnReadOpeningEventDatas[0].opening_scenario_id, null, null));

    public void DropOpeningStory()
    {
        m_UnReadOpeningEventDatas.RemoveAt(0);
        mode.Change(IsCompleteUnReadEvent ? MODE.ADV_EVENT_START_INIT : MODE.MYPAGE_REOPEN_INIT);
    }

    void OnCompletedAdventureLoad()
    {
        m_SqAdventureCtrl = SQ_AdventureCtrl.Instance;
        if (m_SqAdventureCtrl == null)
        {
            Log.Error("the story scene came without its controller");
            OnFinishAdventure();
            return;
        }
        m_SqAdventureCtrl.Run(false, true, false);
        page.StartRoutine(BringInStory(m_SqAdventureCtrl));
    }

    IEnumerator BringInStory(SQ_AdventureCtrl story)
    {
        while (!story.IsLoadFinish)
        {
            // A story that could not be loaded has finished without ever being ready.
            if (story.IsFinish)
                yield break;
            yield return null;
        }
        SA.m_HeaderCtrl.CloseRq();
        while (!SA.m_HeaderCtrl.IsClose())
            yield return null;
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.Fade2DOut();
        yield return Wait.Seconds(PauseBeforeStory);
        story.StartAdv(true);
        parts.Rest();
        mode.Change(MODE.ADV_EVENT_LOOP);
    }
}
