namespace Tomoshibi;

/// <summary>The letters as the server last told them, and how many of them are new.</summary>
public sealed class NewsboxVO
{
    [Answered] public int total_count { get; set; }
    public List<NoticeVO> notice_list { get; set; } = [];
    public int new_all { get; set; }
    public int new_admin { get; set; }
    public int new_follow { get; set; }
    public int new_story { get; set; }

    /// <summary>Counts anew, for the tabs' badges too.</summary>
    public int GetCountByUnread()
    {
        var unread = notice_list.FindAll(static notice => notice.IsUnread);
        new_admin = unread.Count(static notice => notice.NoticeCategory == eNoticeCategory.ADMIN);
        new_follow = unread.Count(static notice => notice.NoticeCategory == eNoticeCategory.FOLLOW);
        new_story = unread.Count(static notice => notice.NoticeCategory == eNoticeCategory.STORY);
        return new_all = unread.Count;
    }

    public int GetCountByCategory(eNoticePage_TabCategory tab) => Under(tab).Count();

    /// <summary>What a tab shows.</summary>
    public IEnumerable<NoticeVO> Under(eNoticePage_TabCategory tab) => tab switch
    {
        eNoticePage_TabCategory.ALL => notice_list,
        eNoticePage_TabCategory.ADMIN => Of(eNoticeCategory.ADMIN),
        eNoticePage_TabCategory.FOLLOW => Of(eNoticeCategory.FOLLOW),
        eNoticePage_TabCategory.STORY => Of(eNoticeCategory.STORY),
        _ => [],
    };

    public bool DeleteNotice(NoticeVO selectedNotice) => notice_list.Remove(selectedNotice);

    /// <summary>Those that were not read yet stay.</summary>
    public void DeleteAllNotice() => notice_list.RemoveAll(static notice => !notice.IsUnread);

    IEnumerable<NoticeVO> Of(eNoticeCategory category) => notice_list.Where(notice => notice.NoticeCategory == category);
}
