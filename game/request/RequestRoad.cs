namespace Tomoshibi;

/// <summary>Where the player is on the page of requests, and what he has chosen.</summary>
public sealed class RequestRoad
{
    public int m_SceneMovemode = SQ_RequestCtrl.SCENE_MOVEMODE_MYPAGE;
    public RequestSlotVO m_SelectedSlotVO = new();
    public RequestTypeVO? m_SelectedRequestTypeVO;
    public string m_SelectedRequestQuestId = "", m_SelectedCharaId = "", m_SelectedCharaGroupId = "";
    /// <summary>The player has said yes to a proposal, which is carried out once the places are known.</summary>
    public bool m_IsProposalRequestListReload;
    public bool m_StartAtSortie;
    /// <summary>The same person sets out for the same again.</summary>
    public bool m_RedoRequest;
    public bool m_NeedSlotListReload;

    public bool IsGoingStraightToRequestConfirmationScreen => m_StartAtSortie || m_RedoRequest;
    public CharaVO? Person => SVO.chara_list.GetCharaVOByCharaId(m_SelectedCharaId);
    public RequestQuestVO? Quest => m_SelectedRequestTypeVO?.GetRequestQuest(m_SelectedRequestQuestId);
    public string DepartureTitle => text_mast_Proxy.Format("REQUEST_DEPARTURE", m_SelectedRequestTypeVO?.m_request_type_mast_VO?.request_type_name);

    public void SelectType(string id) => m_SelectedRequestTypeVO = SVO.request_types.Find(type => type.request_type_id == id) ?? m_SelectedRequestTypeVO;

    public void SelectPerson(CharaVO person) => (m_SelectedCharaId, m_SelectedCharaGroupId) = (person.chara_id, person.chara_group_id);

    /// <summary>False when it can't be carried out any more.</summary>
    public bool IsAcceptedProposal(RequestSlotVO proposal)
    {
        if (SVO.request_slots.Find(slot => slot.slot_no == proposal.slot_no) is not { status: RequestSlotVO.STATUS_EMPTY } free
            || RequestProxy.FindQuest(proposal.request_type_id, proposal.request_id) is null
            || SVO.chara_list.GetCharaVOByCharaId(proposal.chara_id) is not { is_salvage: false })
            return false;
        m_SelectedSlotVO = free;
        SelectType(proposal.request_type_id);
        (m_SelectedRequestQuestId, m_SelectedCharaId, m_SelectedCharaGroupId) = (proposal.request_id, proposal.chara_id, proposal.chara_group_id);
        return m_StartAtSortie = true;
    }

    /// <summary>The proposal's number, while nothing of it was changed on the way.</summary>
    public long? ProposalNumber => SVO.request_proposal is { } proposal && proposal.slot_no == m_SelectedSlotVO.slot_no
        && proposal.request_type_id == m_SelectedRequestTypeVO?.request_type_id
        && proposal.request_id == m_SelectedRequestQuestId && proposal.chara_group_id == m_SelectedCharaGroupId ? proposal.request_proposal_no : null;
}
