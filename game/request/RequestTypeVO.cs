/*
 * Holds the requests of one type with small lookups over them; GetClientMaster finds the master
 * row by request_type_id, so the id must be set first.
 */
namespace Tomoshibi;

/// <summary>The requests of one kind that can be taken on now.</summary>
public sealed class RequestTypeVO
{
    public string request_type_id { get; set; } = "";
    public List<RequestQuestVO> requests { get; set; } = [];
    public request_type_mast_VO? m_request_type_mast_VO { get; set; } = new();

    public void GetClientMaster() => m_request_type_mast_VO = request_type_mast_Proxy.Get_request_type_mast_VO(request_type_id);
    /// <summary>
    /// Gives the first match, or null when the id isn't in the list.
    /// </summary>
    public RequestQuestVO? GetRequestQuest(string request_id) => requests.Find(request => request.request_id == request_id);
    public int GetCleardRequestsCnt() => requests.Count(static request => request.flag == RequestQuestVO.FLAG_CLEARD);
}
