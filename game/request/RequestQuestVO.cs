namespace Tomoshibi;

public sealed class RequestQuestVO
{
    public const string FLAG_NEW = "new";
    public const string FLAG_CLEARD = "cleared";

    public string? flag { get; set; }
    public string request_type_id { get; set; } = "";
    public string request_id { get; set; } = "";
    public int clear_cnt { get; set; }
    public int progress { get; set; }
    public List<RewardBase> drop_reward { get; set; } = [];
    public request_mast_VO? m_request_mast_VO { get; set; }

    public void GetClientMaster() => m_request_mast_VO = request_mast_Proxy.Get_request_mast_VO(request_type_id, request_id);
}
