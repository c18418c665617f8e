namespace Tomoshibi;

/// <summary>One letter. Times are in milliseconds since 1970.</summary>
public sealed class NoticeVO
{
    [Answered("news_id")] public long notice_id { get; set; }
    [Answered] public string gacha_control_id { get; set; } = "";
    /// <summary>Comes with the letter's details; only those of the house have one.</summary>
    public string message { get; set; } = "";
    [Answered] public long receive_time { get; set; }
    [Answered] public long read_time { get; set; }
    [Answered] public long expire_time { get; set; }
    /// <summary>The kind in two letters, then what it is about.</summary>
    public string[] notice_info { get; set; } = [""];

    public eNoticeCategory NoticeCategory => notice_info[0] switch
    {
        "CS" => eNoticeCategory.STORY,
        "AC" => eNoticeCategory.ACHIEVEMENT,
        "FL" => eNoticeCategory.FOLLOW,
        "CO" => eNoticeCategory.COOP,
        "RQ" => eNoticeCategory.REQUEST,
        "FG" => eNoticeCategory.GACHA,
        _ => eNoticeCategory.ADMIN,
    };

    public bool IsUnread => read_time < receive_time;

    /// <summary>A letter that lacks the value is about nobody.</summary>
    public string Info(int index) => index < notice_info.Length ? notice_info[index] : "";

    /// <summary>The person whose story a letter tells of: the one owned of the same origin, or nobody.</summary>
    public CharaVO? Narrator => SVO.chara_list.GetCharaVOByCharaId(Info(1)) ??
        (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(Info(1)) is { } row ? SVO.chara_list.GetCharaVOByCharaGroupId(row.chara_group_id) : null);

    public string ReceivedTime
    {
        get
        {
            var time = TimeUtil.ConvertUnixtimeToLocalDateTime(receive_time);
            return text_mast_Proxy.Format("NOTICE_RECEIVED_TIME", time.Month, time.Day, time.Hour, time.Minute);
        }
    }
}
