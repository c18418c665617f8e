/*
 * Plays what interrupts the home page: the return scenes of completed requests, then stories laid
 * over it. LoadReturn, PlayReturn and EndReturn work through m_CompletedRequestSlots from the
 * front, and LoadStory, OnCompletedAdventureLoad, BringInStory and OnFinishAdventure carry one
 * story from loading to its end. Each step hands on by changing the MODE. The first entry of
 * either list is the one being played and must stay there until its closing step removes it.
 */
using System.Collections;

namespace Tomoshibi;

// Stories that lie over the page, and people who come back from requests.
public sealed partial class SQ_MyPageCtrl
{
    const float PauseBeforeStory = 1f;

    SQ_AdventureCtrl? m_SqAdventureCtrl;
    bool m_IsLoadedMiniChara;

    IEnumerator CompletedRequestMiniCharaLoad()
    {
        foreach (var slot in m_CompletedRequestSlots)
        {
            var arrived = false;
            // It waits in the pool until its turn comes. One that does not exist arrives too, as nothing.
            ResourceUtil.LoadMiniChara(slot.chara_id, figure =>
            {
                // The pool may be gone when the figure arrives; arrived is set either way, so the
                // wait below still ends.
                if (MiniCharaManagerCtrl.Instance != null)
                    MiniCharaManagerCtrl.Instance!.Return(figure);
                arrived = true;
            });
            while (!arrived)
                yield return null;
        }
        m_IsLoadedMiniChara = true;
    }

    void LoadReturn()
    {
        m_RequestEndRenditionCtrl!.Init(m_CompletedRequestSlots[0].chara_id, OnSkipRequestRendition);
        SetCharacterVoice(m_CompletedRequestSlots[0].chara_id, false);
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        ModeChange(MODE.COMPLETE_REQUEST_RENDITION_LOAD_LOOP);
    }

    void PlayReturn()
    {
        m_RequestEndRenditionCtrl!.OpenRq(RequestStartEndRenditionCtrl.MODE_END);
        SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.requestEndVoiceKey, 1f, 1f);
        ModeChange(MODE.COMPLETE_REQUEST_RENDITION_PLAY_LOOP);
    }

    /// <summary>
    /// Does nothing until the rendition allows skipping. The voice is stopped separately, before
    /// the rendition closes.
    /// </summary>
    void OnSkipRequestRendition()
    {
        if (!m_RequestEndRenditionCtrl!.m_IsSkippable)
            return;
        if (SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            SA.m_SoundManagerCtrl.StopAllVoice();
        m_RequestEndRenditionCtrl.ForceClose();
    }

    void EndReturn()
    {
        // With two slots the first pass leaves one and goes back to loading; the second leaves
        // none and goes on to the end.
        m_CompletedRequestSlots.RemoveAt(0);
        if (IsCompleteQuests)
        {
            ModeChange(MODE.COMPLETE_REQUEST_RENDITION_LOAD_INIT);
            return;
        }
        RequestProxy.Save_RenditionPlayedRequestNOs(SVO.complete_request_no);
        // LoadReturn replaced the loaded voices with those of the returning person, so the page's
        // character needs theirs again.
        SetCharacterVoice(SVO.on_view_chara.voice_key_id, false);
        ModeChange(MODE.COMPLETE_REQUEST_RENDITION_END);
    }

    void LoadStory()
    {
        var scenario = "";
        // An event's opening goes before the proposal, and m_ProposalEvent stays set meanwhile, so
        // the proposal still gets its turn.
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
        // The mode changes before loading starts, so that whatever mode the callback sets is not
        // overwritten.
        ModeChange(MODE.ADV_EVENT_START_WAIT);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, OnCompletedAdventureLoad);
    }

    void OnCompletedAdventureLoad()
    {
        m_SqAdventureCtrl = SQ_AdventureCtrl.Instance;
        if (m_SqAdventureCtrl == null)
        {
            Log.Error("the story scene came without its controller");
            // Without a controller the story counts as finished, so the page moves on instead of
            // waiting.
            OnFinishAdventure();
            return;
        }
        m_SqAdventureCtrl!.Run(false, true, false);
        StartRoutine(BringInStory());
    }

    IEnumerator BringInStory()
    {
        while (!m_SqAdventureCtrl!.IsLoadFinish)
        {
            // A story that could not be loaded has finished without ever being ready.
            if (m_SqAdventureCtrl.IsFinish)
                yield break;
            yield return null;
        }
        SA.m_HeaderCtrl.CloseRq();
        while (!SA.m_HeaderCtrl.IsClose())
            yield return null;
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.Fade2DOut();
        yield return Wait.Seconds(PauseBeforeStory);
        m_SqAdventureCtrl.StartAdv(true);
        m_MyPageBannerCarouselScroll!.SetTimerScroll(false);
        m_MyPageBGCtrl!.SetActive(false);
        ModeChange(MODE.ADV_EVENT_LOOP);
    }

    void OnFinishAdventure()
    {
        MemUtil.SafeDestroy(ref m_SqAdventureCtrl);
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        // An event's story is first reported as read. A proposal still waiting is started next;
        // past both checks, a remaining request_proposal is the one just played.
        if (IsCompleteUnReadEvent)
        {
            ModeChange(MODE.READ_EVENT_API_INIT);
            return;
        }
        if (m_ProposalEvent)
        {
            ModeChange(MODE.ADV_EVENT_START_INIT);
            return;
        }
        m_MyPageBannerCarouselScroll!.SetTimerScroll(true);
        if (SVO.request_proposal is not null)
        {
            var isAccepted = SVO._AdventureSelectorReturnValue == ScriptCommandConst.ANSWER_YES;
            // The answer is reset once read, so it cannot count for a later story.
            SVO._AdventureSelectorReturnValue = ScriptCommandConst.ANSWER_DEFAULT;
            if (isAccepted)
            {
                CloseTo(MODE.REQUEST_LOOP);
                return;
            }
            // A declined proposal is dropped here; an accepted one is kept on the way to the
            // requests.
            SVO.request_proposal = null;
        }
        ModeChange(MODE.MYPAGE_REOPEN_INIT);
    }

    /// <summary>
    /// Reads the first entry, which DropOpeningStory removes afterwards.
    /// </summary>
    void MarkOpeningStoryRead() => Call(MODE.READ_EVENT_API_LOOP, () =>
        QuestProxy.ScenarioReadCall(m_UnReadOpeningEventDatas[0].event_id, m_UnReadOpeningEventDatas[0].opening_scenario_id, null, null));

    void DropOpeningStory()
    {
        m_UnReadOpeningEventDatas.RemoveAt(0);
        ModeChange(IsCompleteUnReadEvent ? MODE.ADV_EVENT_START_INIT : MODE.MYPAGE_REOPEN_INIT);
    }
}
