using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Questions to the support and its replies.</summary>
public sealed class GlimmetInquiry : GlimmetAPIBase<GlimmetInquiry>
{
    public static class SearchQuery
    {
        public const string ALL = "NOT DELETED";
        public const string SEEN = "SEEN NOT DELETED";
        public const string UNSEEN = "UNSEEN NOT DELETED";
    }

    public static class State
    {
        public const int UNREAD = 0;
        public const int ALREADY_READ = 1;
    }

    public static GlimmetAPICallContext GetInquiryResponsesNumber(string? searchQuery, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetInquiryResponsesNumber", onSuccess, onError, ("searchQuery", searchQuery));
    public static GlimmetAPICallContext GetInquiryResponses(int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetInquiryResponses", onSuccess, onError, ("page", page), ("ipp", ipp));
    public static GlimmetAPICallContext GetInquiryResponse(int uid, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetInquiryResponse", onSuccess, onError, ("uid", uid));
    public static GlimmetAPICallContext SetInquiryResponseStatus(int uid, int state, OnSuccess? onSuccess, OnError? onError) =>
        Request("SetInquiryResponseStatus", onSuccess, onError, ("uid", uid), ("state", state));
    public static GlimmetAPICallContext DeleteInquiryResponse(int uid, OnSuccess? onSuccess, OnError? onError) =>
        Request("DeleteInquiryResponse", onSuccess, onError, ("uid", uid));
    public static GlimmetAPICallContext SendInquiry(string? subject, string? body, int? inReplyToUid, OnSuccess? onSuccess, OnError? onError) =>
        Request("SendInquiry", onSuccess, onError, ("subject", subject), ("body", body), ("inReplyToUid", inReplyToUid));
}
