/*
 * Asks the platform for the addresses of support, news, report and guild board pages, and reads or
 * sets the locale and time zone. Each method hands a fixed entry name, the two callbacks and its
 * own named arguments to the inherited Request, and returns the context of that call. The outcome
 * comes as JSON text through onSuccess or as a GlimmetError through onError. The class keeps no
 * state of its own.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Addresses of support and news pages, with the player's token in them.</summary>
public sealed class GlimmetSupportSite : GlimmetAPIBase<GlimmetSupportSite>
{
    /// <summary>
    /// The entry name is a literal, so renaming the C# method does not change what is asked for,
    /// while a changed literal asks for another entry.
    /// </summary>
    public static GlimmetAPICallContext GetInquiryURL(OnSuccess? onSuccess, OnError? onError) => Request("GetInquiryURL", onSuccess, onError);
    public static GlimmetAPICallContext GetOpinionURL(OnSuccess? onSuccess, OnError? onError) => Request("GetOpinionURL", onSuccess, onError);
    public static GlimmetAPICallContext GetInformationTopURL(OnSuccess? onSuccess, OnError? onError) => Request("GetInformationTopURL", onSuccess, onError);
    public static GlimmetAPICallContext GetCommonTemplateURL(string? name, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetCommonTemplateURL", onSuccess, onError, ("name", name));
    public static GlimmetAPICallContext GetOriginalTemplateURL(string? name, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetOriginalTemplateURL", onSuccess, onError, ("name", name));
    public static GlimmetAPICallContext GetToken(OnSuccess? onSuccess, OnError? onError) => Request("GetToken", onSuccess, onError);
    public static GlimmetAPICallContext GetInformationURL(OnSuccess? onSuccess, OnError? onError) => Request("GetInformationURL", onSuccess, onError);
    public static GlimmetAPICallContext GetInformationDetailURL(string? keyName, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetInformationDetailURL", onSuccess, onError, ("keyName", keyName));
    /// <summary>
    /// List comes from the base class and puts the ids into a form that Request takes as one
    /// argument; ids may be null.
    /// </summary>
    public static GlimmetAPICallContext GetRemainingForCurrencyIdsURL(IReadOnlyList<int>? ids, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetRemainingForCurrencyIdsURL", onSuccess, onError, ("ids", List(ids)));
    public static GlimmetAPICallContext GetConstrainedPlayerDataURL(OnSuccess? onSuccess, OnError? onError) =>
        Request("GetConstrainedPlayerDataURL", onSuccess, onError);
    public static GlimmetAPICallContext GetConstrainedPlayerDataEditURL(string? label, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetConstrainedPlayerDataEditURL", onSuccess, onError, ("label", label));
    /// <summary>
    /// The id is a plain int and so goes out with each report, while the name and the extra text
    /// may be null.
    /// </summary>
    public static GlimmetAPICallContext GetViolationReportURL(int offenderPlayerId,
        string? offenderPlayerName, string? violationContentExtra, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetViolationReportURL", onSuccess, onError, ("offenderPlayerId", offenderPlayerId),
            ("offenderPlayerName", offenderPlayerName), ("violationContentExtra", violationContentExtra));
    public static GlimmetAPICallContext GetGuildBbsThreadURL(OnSuccess? onSuccess, OnError? onError) => Request("GetGuildBbsThreadURL", onSuccess, onError);
    /// <summary>
    /// Goes through Request, not Notify, so the caller can wait for onSuccess before it relies on
    /// the new values.
    /// </summary>
    public static GlimmetAPICallContext SetLocaleAndTimeZone(string? locale, string? timeZone, OnSuccess? onSuccess, OnError? onError) =>
        Request("SetLocaleAndTimeZone", onSuccess, onError, ("locale", locale), ("timeZone", timeZone));
    public static GlimmetAPICallContext GetLocaleAndTimeZone(OnSuccess? onSuccess, OnError? onError) => Request("GetLocaleAndTimeZone", onSuccess, onError);
    public static GlimmetAPICallContext BuildUrl(string? path, string? lang, OnSuccess? onSuccess, OnError? onError) =>
        Request("BuildUrl", onSuccess, onError, ("path", path), ("lang", lang));
}
