/*
 * Turns calls about threads, their comments and the marks on comments into requests to the
 * platform. Each method names its function and lists its arguments as pairs of name and value;
 * criteria and infos are spread among these by Members rather than sent as one nested value. A
 * thread is addressed by its id, a comment by the thread's id and its own index, and a mark by a
 * type besides.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Boards with threads and comments.</summary>
public sealed class GlimmetBbs : GlimmetAPIBase<GlimmetBbs>
{
    /// <summary>
    /// The KEY numbers are for sortKey and the ORDER numbers for sortOrder. Both are plain ints
    /// with overlapping values, so the compiler can't notice a swap: KEY_LAST_COMMENT_UPDATED_AT
    /// given as sortOrder is 1, the same as ORDER_ASC.
    /// </summary>
    public static class ThreadOrder
    {
        public const int KEY_LAST_COMMENT_WRITTEN_AT = 0;
        public const int KEY_LAST_COMMENT_UPDATED_AT = 1;
        public const int KEY_THREAD_CREATED_AT = 2;
        public const int KEY_THREAD_SCORE = 3;
        public const int ORDER_DESC = 0;
        public const int ORDER_ASC = 1;
    }

    /// <summary>
    /// Comments have a direction but no key, as GetThreadComments takes no sortKey.
    /// </summary>
    public static class CommentOrder
    {
        public const int ORDER_DESC = 0;
        public const int ORDER_ASC = 1;
    }

    /// <summary>
    /// Four ints stand in a row here, so a call in the wrong order still compiles: key, direction,
    /// page, ipp.
    /// </summary>
    public static GlimmetAPICallContext GetThreads(GlimmetBbsThreadCriteria? criteria,
        int sortKey, int sortOrder, int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetThreads", onSuccess, onError, [.. Members(criteria), ("sortKey", sortKey), ("sortOrder", sortOrder), ("page", page), ("ipp", ipp)]);
    public static GlimmetAPICallContext CreateThread(GlimmetBbsThreadInfo? info, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreateThread", onSuccess, onError, [.. Members(info)]);
    /// <summary>
    /// The id stands beside the info's members, not within them; CreateThread sends the members
    /// alone.
    /// </summary>
    public static GlimmetAPICallContext UpdateThread(int threadId, GlimmetBbsThreadInfo? info, OnSuccess? onSuccess, OnError? onError) =>
        Request("UpdateThread", onSuccess, onError, [("threadId", threadId), .. Members(info)]);
    public static GlimmetAPICallContext DeleteThread(int threadId, OnSuccess? onSuccess, OnError? onError) =>
        Request("DeleteThread", onSuccess, onError, ("threadId", threadId));
    public static GlimmetAPICallContext GetThreadComments(int threadId, GlimmetBbsCommentCriteria? criteria,
        int sortOrder, int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetThreadComments", onSuccess, onError,
            [("threadId", threadId), .. Members(criteria), ("sortOrder", sortOrder), ("page", page), ("ipp", ipp)]);
    public static GlimmetAPICallContext GetThreadCommentRecord(int threadId, int commentIndex, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetThreadCommentRecord", onSuccess, onError, ("threadId", threadId), ("commentIndex", commentIndex));
    public static GlimmetAPICallContext CreateThreadComment(int threadId, GlimmetBbsCommentInfo? info, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreateThreadComment", onSuccess, onError, [("threadId", threadId), .. Members(info)]);
    /// <summary>
    /// The index must come with the thread's id, since neither argument alone names a comment in
    /// these calls.
    /// </summary>
    public static GlimmetAPICallContext UpdateThreadComment(int threadId, int commentIndex,
        GlimmetBbsCommentInfo? info, OnSuccess? onSuccess, OnError? onError) =>
        Request("UpdateThreadComment", onSuccess, onError, [("threadId", threadId), ("commentIndex", commentIndex), .. Members(info)]);
    public static GlimmetAPICallContext DeleteThreadComment(int threadId, int commentIndex, OnSuccess? onSuccess, OnError? onError) =>
        Request("DeleteThreadComment", onSuccess, onError, ("threadId", threadId), ("commentIndex", commentIndex));
    public static GlimmetAPICallContext MarkThreadComment(int threadId, int commentIndex, int markType, OnSuccess? onSuccess, OnError? onError) =>
        Request("MarkThreadComment", onSuccess, onError, ("threadId", threadId), ("commentIndex", commentIndex), ("markType", markType));
    /// <summary>
    /// Takes the same three numbers as MarkThreadComment, so the caller must still know the type
    /// the mark was set with.
    /// </summary>
    public static GlimmetAPICallContext UnmarkThreadComment(int threadId, int commentIndex, int markType, OnSuccess? onSuccess, OnError? onError) =>
        Request("UnmarkThreadComment", onSuccess, onError, ("threadId", threadId), ("commentIndex", commentIndex), ("markType", markType));
    /// <summary>
    /// Lists marks of one type a page at a time; no sort order can be given.
    /// </summary>
    public static GlimmetAPICallContext GetThreadCommentMarks(int threadId, int commentIndex,
        int markType, int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetThreadCommentMarks", onSuccess, onError, ("threadId", threadId),
            ("commentIndex", commentIndex), ("markType", markType), ("page", page), ("ipp", ipp));
}
