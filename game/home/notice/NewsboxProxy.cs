/*
 * Sends the letter requests to the server and turns the list's answer into a NewsboxVO. Each
 * request has its own BaseProxy, exposed so that a caller can wait for that one answer. Only the
 * list and detail calls store what comes back; after reading or deleting, the caller has to bring
 * SVO.m_NewsVO up to date itself.
 */
namespace Tomoshibi;

/// <summary>The letters: whether one was read is the server's to know.</summary>
public static class NewsboxProxy
{
    static readonly BaseProxy m_NoticeListProxy = new();
    static readonly BaseProxy m_NoticeDetailProxy = new();
    static readonly BaseProxy m_NoticeReadProxy = new();
    static readonly BaseProxy m_NoticeReadAllProxy = new();
    static readonly BaseProxy m_NoticeDeleteProxy = new();
    static readonly BaseProxy m_NoticeDeleteAllProxy = new();

    public static BaseProxy NoticeListProxy => m_NoticeListProxy;
    public static BaseProxy NoticeDetailProxy => m_NoticeDetailProxy;
    public static BaseProxy NoticeReadProxy => m_NoticeReadProxy;
    public static BaseProxy NoticeReadAllProxy => m_NoticeReadAllProxy;
    public static BaseProxy NoticeDeleteProxy => m_NoticeDeleteProxy;
    public static BaseProxy NoticeDeleteAllProxy => m_NoticeDeleteAllProxy;

    /// <summary>
    /// Replaces the whole box, so a NoticeVO kept from before is no longer in the list, and
    /// removing it from there finds nothing.
    /// </summary>
    public static void NoticeListCall(Action? callback = null, Action? error_callback = null) =>
        m_NoticeListProxy.Ask("GetNoticeList", [], static data => SVO.m_NewsVO = DeserializeNotice(data), callback, error_callback);

    /// <summary>
    /// Writes into the letter that was passed in, so a list that holds it shows the change without
    /// being loaded again. The server's read_time replaces the local one.
    /// </summary>
    public static void NoticeDetailCall(NoticeVO selectedNoticeVO, Action? callback = null, Action? error_callback = null) =>
        m_NoticeDetailProxy.Ask("DetailNotice", new() { ["news_id"] = selectedNoticeVO.notice_id }, data =>
        {
            selectedNoticeVO.message = DictionaryUtil.GetString(data, "message");
            selectedNoticeVO.read_time = DictionaryUtil.GetLong(data, "read_time");
        }, callback, error_callback);

    /// <summary>
    /// The answer's content is dropped; the letters here keep their old read_time until the caller
    /// sets it.
    /// </summary>
    public static void NoticeReadCall(long[] newsID, Action? callback = null, Action? error_callback = null) =>
        m_NoticeReadProxy.Ask("ReadNotice", new() { ["news_id"] = newsID }, static _ => { }, callback, error_callback);

    public static void NoticeReadAllCall(Action? callback = null, Action? error_callback = null) =>
        m_NoticeReadAllProxy.Ask("ReadNoticeAll", [], static _ => { }, callback, error_callback);

    public static void NoticeDeleteCall(long[] newsID, Action? callback = null, Action? error_callback = null) =>
        m_NoticeDeleteProxy.Ask("DeleteNotice", new() { ["news_id"] = newsID }, static _ => { }, callback, error_callback);

    public static void NoticeDeleteAllCall(Action? callback = null, Action? error_callback = null) =>
        m_NoticeDeleteAllProxy.Ask("DeleteNoticeAll", [], static _ => { }, callback, error_callback);

    /// <summary>
    /// Letters are read one by one because their kind and subject come packed in one string.
    /// </summary>
    public static NewsboxVO DeserializeNotice(Dictionary<string, object?> answer)
    {
        var box = AnswerReader.Read<NewsboxVO>(answer);
        box.notice_list = [.. DictionaryUtil.GetObjects(answer, "news").Select(static entry =>
        {
            var notice = AnswerReader.Read<NoticeVO>(entry);
            // Split yields at least one piece, which NoticeCategory relies on when it looks at
            // index 0. "FL:7:Ann" becomes a FOLLOW letter with Info(1) "7".
            notice.notice_info = DictionaryUtil.GetString(entry, "news_info").Split(':');
            return notice;
        })];
        return box;
    }
}
