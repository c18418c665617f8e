using System.Collections;
using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>People who have come back from requests; each is welcomed once.</summary>
public sealed class MyPageReturns(SceneModes<MODE> mode, Component page, MyPageNavigator navigator, Node place)
{
    readonly List<RequestSlotVO> m_CompletedRequestSlots = [];
    RequestStartEndRenditionCtrl? m_RequestEndRenditionCtrl;

    public bool m_IsLoadedMiniChara { get; private set; }
    /// <summary>People have come back whom the player has not welcomed.</summary>
    public bool IsCompleteQuests => m_CompletedRequestSlots.Count > 0 && SVO.m_IsPlaySetting_HomeCompletedReq != 0;
    public bool IsBuilt => m_CompletedRequestSlots.Count == 0 || m_RequestEndRenditionCtrl != null;
    public bool IsLoaded => !m_RequestEndRenditionCtrl!.IsLoading() && !SA.m_SoundManagerCtrl.m_IsLoading;
    public bool IsOpen => m_RequestEndRenditionCtrl!.m_IsOpen;
    public bool IsOver => m_RequestEndRenditionCtrl!.IsClose() && !SA.m_SoundManagerCtrl.IsPlayingAnyVoice();

    public void TakeFinishedRequests()
    {
        var finished = SVO.request_slots.FindAll(static slot => slot.status == RequestSlotVO.STATUS_COMPLETED);
        foreach (var slot in finished)
            if (!SVO.complete_request_no.Contains(slot.request_no))
            {
                m_CompletedRequestSlots.Add(slot);
                SVO.complete_request_no.Add(slot.request_no);
            }
        if (SVO.complete_request_no.Count != finished.Count)
            SVO.complete_request_no.RemoveAll(number => !finished.Exists(slot => slot.request_no == number));
        RequestProxy.Save_RenditionPlayedRequestNOs(SVO.complete_request_no);
        mode.Change(MODE.REQUEST_PROPOSAL_API_INIT);
    }

    public void Build(Node? template)
    {
        if (!IsBuilt && template != null)
            m_RequestEndRenditionCtrl = PrefabHolder.InstantiatePrefabTo<RequestStartEndRenditionCtrl>(template, place);
    }

    public void LoadMiniCharas()
    {
        if (m_CompletedRequestSlots.Count == 0)
        {
            mode.Change(MODE.BANNER_CREATE_INIT);
            return;
        }
        mode.Change(MODE.MINI_CHARA_LOAD_LOOP);
        page.StartRoutine(CompletedRequestMiniCharaLoad());
    }

    public void Load()
    {
        m_RequestEndRenditionCtrl!.Init(m_CompletedRequestSlots[0].chara_id, OnSkipRequestRendition);
        navigator.SetCharacterVoice(m_CompletedRequestSlots[0].chara_id, false);
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        mode.Change(MODE.COMPLETE_REQUEST_RENDITION_LOAD_LOOP);
    }

    public void Play()
    {
        m_RequestEndRenditionCtrl!.OpenRq(RequestStartEndRenditionCtrl.MODE_END);
        SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.requestEndVoiceKey, 1f, 1f);
        mode.Change(MODE.COMPLETE_REQUEST_RENDITION_PLAY_LOOP);
    }

    public void End()
    {
        m_CompletedRequestSlots.RemoveAt(0);
        if (IsCompleteQuests)
        {
            mode.Change(MODE.COMPLETE_REQUEST_RENDITION_LOAD_INIT);
            return;
        }
        RequestProxy.Save_RenditionPlayedRequestNOs(SVO.complete_request_no);
        navigator.SetCharacterVoice(SVO.on_view_chara.voice_key_id, false);
        mode.Change(MODE.COMPLETE_REQUEST_RENDITION_END);
    }

    public void Destroy()
    {
        if (m_RequestEndRenditionCtrl != null)
            m_RequestEndRenditionCtrl.Node.SetParent(null);
        MemUtil.SafeDestroy(ref m_RequestEndRenditionCtrl);
    }

    void OnSkipRequestRendition()
    {
        if (!m_RequestEndRenditionCtrl!.m_IsSkippable)
            return;
        if (SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            SA.m_SoundManagerCtrl.StopAllVoice();
        m_RequestEndRenditionCtrl.ForceClose();
    }

    IEnumerator CompletedRequestMiniCharaLoad()
    {
        foreach (var slot in m_CompletedRequestSlots)
        {
            var arrived = false;
            // It waits in the pool until its turn comes. One that does not exist arrives too, as nothing.
            ResourceUtil.LoadMiniChara(slot.chara_id, figure =>
            {
                MiniCharaManagerCtrl.GiveBack(figure);
                arrived = true;
            });
            while (!arrived)
                yield return null;
        }
        m_IsLoadedMiniChara = true;
    }
}
