/*
 * Holds one quest as the server describes it, with its master data beside it.
 */
namespace Tomoshibi;

public sealed class RequestQuestVO
{
    public const string FLAG_NEW = "new";
    public const string FLAG_CLEARD = "cleared";

    /// <summary>
    /// TakeStart sets this to null, and a cleared result sets FLAG_CLEARD.
    /// </summary>
    [Answered] public string? flag { get; set; }
    [Answered] public string request_type_id { get; set; } = "";
    [Answered] public string request_id { get; set; } = "";
    [Answered] public int clear_cnt { get; set; }
    [Answered] public int progress { get; set; }
    [Answered] public List<RewardBase> drop_reward { get; set; } = [];
    /// <summary>
    /// Null until GetClientMaster has run, which needs both ids.
    /// </summary>
    public request_mast_VO? m_request_mast_VO { get; set; }

    public void GetClientMaster() => m_request_mast_VO = request_mast_Proxy.Get_request_mast_VO(request_type_id, request_id);
}
