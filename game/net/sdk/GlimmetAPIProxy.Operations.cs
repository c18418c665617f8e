/*
 * Names the platform calls that the game can make, most of them thin wrappers that hand Request a
 * lambda. The lambda starts a module's call with the shared OnSuccessCallback and OnErrorCallback,
 * while Request keeps the caller's own two handlers for them. It has to be a lambda and not a
 * started call, because Request drops it while another call runs, and the retry dialog starts it
 * again later. A dropped request calls neither handler, so IsCalling has to be asked beforehand.
 * The methods without handlers at the end go past Request.
 */
namespace Tomoshibi;

public static partial class GlimmetAPIProxy
{
    /// <summary>
    /// Retry is on by default, so NETWORK_ERROR and INTERNAL_SERVER_ERROR open the dialog in place
    /// of errorCallback; any other code reaches errorCallback at once.
    /// </summary>
    public static void GetGlimmetAssetURL(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetAsset.GetBaseUrl(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// A request made from inside callback is dropped, as Succeed clears m_calling only after the
    /// handler has returned. One made from inside errorCallback can go out, as Fail clears it
    /// first.
    /// </summary>
    public static void GetLinkagePlayerToken_Call(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetGameServerLinkage.GetLinkagePlayerToken(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetPlayerStatus_Call(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.GetPlayerStatus(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void CreatePlayerFromPassphraseWithPlayerId(int playerId, string passphrase, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.CreatePlayerFromPassphraseWithPlayerId(playerId, passphrase, OnSuccessCallback, OnErrorCallback),
            callback, errorCallback);

    public static void GetPassphrase(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPassphrase.GetPassphrase(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// Load, save and get all pass DEFAULT_PLAYER_DATA_NAMES; change one alone and they no longer
    /// speak of the same data.
    /// </summary>
    public static void LoadPlayerData(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPlayerData.LoadPlayerData(GlimmetPlayerData.DEFAULT_PLAYER_DATA_NAMES, true, OnSuccessCallback, OnErrorCallback),
            callback, errorCallback);

    /// <summary>
    /// The pairs are wrapped in an outer object, as the one value under DEFAULT_PLAYER_DATA_NAME.
    /// The text is made inside the lambda, so a retry writes the pairs as they stand then, with
    /// whatever the caller has changed since.
    /// </summary>
    public static void SavePlayerData(string? token, IReadOnlyDictionary<string, string> pairs, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPlayerData.SavePlayerData(GlimmetPlayerData.DEFAULT_PLAYER_DATA_NAMES,
            JSONUtil.Stringify(new Dictionary<string, object?> { [GlimmetPlayerData.DEFAULT_PLAYER_DATA_NAME] = pairs }),
            true, null, token, OnSuccessCallback, OnErrorCallback),
            callback, errorCallback);

    /// <summary>
    /// The lambda holds the caller's list itself: whoever changes it before a retry changes what
    /// the retry asks for.
    /// </summary>
    public static void GetPlayerData(IReadOnlyList<long> playerIds, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPlayerData.GetPlayerData(playerIds, GlimmetPlayerData.DEFAULT_PLAYER_DATA_NAMES, OnSuccessCallback, OnErrorCallback),
            callback, errorCallback);

    /// <summary>
    /// If callback trips over the answer with, say, a KeyNotFoundException, Succeed turns that into
    /// a failure with code 500. So errorCallback may run after callback has already done part of
    /// its work.
    /// </summary>
    public static void ValidateNgWords(IReadOnlyDictionary<string, string> targets, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetNgWords.Validate(targets, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void SetBirthday(int year, int month, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetBirthday.SetBirthday(year, month, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// The 1 and the 30 are fixed here; a caller that needs other values needs another method.
    /// </summary>
    public static void GetInAppGetProducts(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPayment.GetProducts(new GlimmetProductCriteria(GlimmetPayment.CurrencyId.IN_APP), 1, 30, OnSuccessCallback, OnErrorCallback),
            callback, errorCallback);

    /// <summary>
    /// Uses the same currency id as GetInAppGetProducts, so the two must change together. If the
    /// request is dropped because another call runs, nothing is bought and no handler says so.
    /// </summary>
    public static void InAppPurchase(int productId, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPayment.Purchase(productId, 1, GlimmetPayment.CurrencyId.IN_APP, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetInAppPurchasingStatus(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPayment.GetPurchasingStatus(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void InAppRecover(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPayment.Recover(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// Gets what one cursor leads to. Going on to the next is the caller's work, and only after
    /// callback has returned, since a request from within it is dropped.
    /// </summary>
    public static void InAppGetPayments(string cursor, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetPayment.GetPayments(cursor, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetCommonTemplateURL_Call(string key, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetSupportSite.GetCommonTemplateURL(key, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetOriginalTemplateURL_Call(string key, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetSupportSite.GetOriginalTemplateURL(key, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetNewsURL_Call(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetSupportSite.GetInformationTopURL(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// Asks for the inquiry URL, whatever the name suggests; the information top comes from
    /// GetNewsURL_Call.
    /// </summary>
    public static void GetInformationURL_Call(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetSupportSite.GetInquiryURL(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetOpinionURL_Call(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetSupportSite.GetOpinionURL(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// The query is fixed to UNSEEN, so this gives no total of all responses.
    /// </summary>
    public static void GetInquiryResponsesNumber(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetInquiry.GetInquiryResponsesNumber(GlimmetInquiry.SearchQuery.UNSEEN, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// In spite of Get in their names, this and the next method accept or block notifications for
    /// the token; they are no mere queries.
    /// </summary>
    public static void GetAcceptPushNotificationsV2_Call(string token, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetFCMPushNotification.AcceptPushNotification(token, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetBlockPushNotificationsV2(string token, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetFCMPushNotification.BlockPushNotification(token, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetFCMToken(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetFCMPushNotification.GetFCMTokens(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetTwitterLinkageStatus(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetTwitter.GetTwitterLinkageStatus(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// The first argument is fixed to false, as it is for Line and Apple below. Only the two URL
    /// methods for creating a player let the caller choose, by keepOtherDevices.
    /// </summary>
    public static void LinkWithTwitter(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetTwitter.LinkWithTwitter(false, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void UnLinkWithTwitter(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetTwitter.UnlinkTwitter(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void CreatePlayerFromTwitter(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.CreatePlayerFromTwitter(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// Twitter and Line have two URL methods each: this kind asks the service's own module, the
    /// other asks GlimmetUserToken. They must not be mixed up when a player is to be created.
    /// </summary>
    public static void GetTwitterAuthenticateUrl(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetTwitter.GetAuthenticateUrl(false, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetCreatePlayerTwitterAuthenticateUrl(bool keepOtherDevices, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.GetTwitterAuthenticateUrl(keepOtherDevices, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetLineLinkageStatus(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetLine.GetLineLinkageStatus(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void LinkWithLine(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetLine.LinkWithLine(false, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void UnLinkWithLine(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetLine.UnlinkLine(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void CreatePlayerFromLine(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.CreatePlayerFromLine(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetLineAuthenticateUrl(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetLine.GetAuthenticateUrl(false, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void GetCreatePlayerLineAuthenticateUrl(bool keepOtherDevices, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.GetLineAuthenticateUrl(keepOtherDevices, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// Apple has no URL methods and no AfterOAuth steps here, unlike Twitter and Line.
    /// </summary>
    public static void GetAppleLinkageStatus(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetApple.GetAppleLinkageStatus(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void LinkWithApple(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetApple.LinkWithApple(false, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    public static void UnLinkWithApple(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetApple.UnlinkApple(OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>
    /// Takes a false that the Twitter and Line counterparts in GlimmetUserToken don't have.
    /// </summary>
    public static void CreatePlayerFromApple(Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.CreatePlayerFromApple(false, OnSuccessCallback, OnErrorCallback), callback, errorCallback);

    /// <summary>The caller says which refusals it expects, and whether the player may try again.</summary>
    public static void CreatePlayer_Call(List<int>? allowResponseCodeList, bool isAllowRetry, Answered callback, Refused errorCallback) =>
        Request(() => GlimmetUserToken.CreatePlayer(OnSuccessCallback, OnErrorCallback), callback, errorCallback, allowResponseCodeList, isAllowRetry);

    /// <summary>
    /// From here on nothing goes through Request: m_calling is neither looked at nor set, so these
    /// start even while another call runs, and IsCalling tells nothing of them.
    /// </summary>
    public static void LinkWithTwitterAfterOAuth() => GlimmetTwitter.CallLinkWithTwitterAfterOAuth();
    public static void CallCreatePlayerFromTwitterAfterOAuth() => GlimmetTwitter.CallCreatePlayerFromTwitterAfterOAuth();
    /// <summary>
    /// The handlers that Request keeps stay as they are; Forget is what frees the way for new
    /// requests.
    /// </summary>
    public static void ClearCallbackWithTwitter() => GlimmetTwitter.ClearCallback();
    public static void LinkWithLineAfterOAuth() => GlimmetLine.CallLinkWithLineAfterOAuth();
    public static void CallCreatePlayerFromLineAfterOAuth() => GlimmetLine.CallCreatePlayerFromLineAfterOAuth();
    public static void ClearCallbackWithLine() => GlimmetLine.ClearCallback();
}
