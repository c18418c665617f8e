/*
 * Decides what becomes of each answer that Call receives. OnPostFinish first weeds out broken
 * servers and lost connections, then refusals, then good answers that come to an outdated app or
 * asset list; what remains goes to Succeeded, and refusals end in Failed. Two ways lead back to
 * Call instead: CheckRetryDialog once the player has answered, and RenewSession after a new
 * session. Both outlast this method, so they look at abandoned again before they go on.
 */
namespace Tomoshibi;

public sealed partial class APIProxy
{
    /// <summary>
    /// The first match wins, and case counts: "Internal Server Error" is caught by "Server Error",
    /// while the lower-case form needs its own entry.
    /// </summary>
    static readonly (string Words, string Code)[] failures =
    [
        ("Server Error", "errors.server.500error"),
        ("internal server error", "errors.server.500error"),
        ("502 Bad Gateway", "errors.server.502error"),
        ("このサーバの証明書は無効です", APIErrorDialogCtrl.ERROR_CODE_CERTIFICATE),
        (Http.CertificateFault, APIErrorDialogCtrl.ERROR_CODE_CERTIFICATE),
    ];

    static readonly string[] results = ["QuestResult", "TrialQuestResult", "CoopQuestResult", "PvpQuestResult", "Pvp2QuestResult"];

    /// <summary>
    /// Not reset, so a second expiry of the same request goes to Failed.
    /// </summary>
    bool isRenewed;

    /// <summary>
    /// Sorts the answer before any feature sees it.
    /// The words of a broken server are looked for only where no good answer is: a player may write them into his profile.
    /// </summary>
    void OnPostFinish(string responseText)
    {
        if (abandoned)
            return;

        var answer = JSONUtil.ParseObject(responseText);
        var status = answer is null ? "" : DictionaryUtil.GetString(answer, "status");
        // Text that can't be parsed has the status "", so a page with "502 Bad Gateway" gives
        // errors.server.502error here. Without a match Find returns a tuple whose Code is null,
        // and the sorting goes on.
        if (status != "0" && Array.Find(failures, failure => responseText.Contains(failure.Words, StringComparison.Ordinal)).Code is { } known)
        {
            Fail(known);
            return;
        }
        if (answer is null)
        {
            CheckRetryDialog("errors.server.connect");
            return;
        }
        if (status != "0")
        {
            // A retry is tried first; only a status that it turns down reaches RenewSession. True
            // from either means that the request is still alive, so Failed must not be called yet.
            if (CheckRetryDialog(status) || RenewSession(status, answer))
                return;
            if (status == APIErrorDialogCtrl.ERROR_CODE_MAINTENANCE)
                SVO.m_MaintenanceMessage = DictionaryUtil.GetString(answer, "message").ToCorrectLine();
            Failed(answer);
            return;
        }

        // BaseProxy stores the required version of an answer only after Succeeded, so this
        // compares with the value stored before.
        if (IsNeedUpdatedAppVersion())
        {
            Fail(APIErrorDialogCtrl.ERROR_CODE_APP_UPDATE);
            return;
        }
        if (SVO.user_data.accountBanVo?.IsTimeRestriction() == true)
        {
            Fail(APIErrorDialogCtrl.ERROR_CODE_PLAY_TIME_RESTRICTION);
            return;
        }
        // Stored before the check below, so that a new list counts with the very answer that names
        // it.
        if (DictionaryUtil.GetDictionary(answer, "asset_version") is { } content)
            SVO.fileListName = DictionaryUtil.GetString(content, "file_list");
        if (IsNeedUpdateAsset())
            Fail(APIErrorDialogCtrl.ERROR_CODE_NEED_ASSET_UPDATE);
        else
            Succeeded(answer);
    }

    /// <summary>
    /// What a battle brought is not lost to the time that it took: a new session is opened, and the result sent again. Once, or the answer stands.
    /// </summary>
    bool RenewSession(string status, Dictionary<string, object?> answer)
    {
        if (isRenewed || status != "errors.session.expired" || !results.Contains(apiName))
            return false;
        isRenewed = true;
        // Call builds a new envelope with the session of that moment but keeps the transaction id.
        // If no session can be had, the caller gets the first answer, with its expired status.
        SVO.RenewSession(Unless(() => Call()), Unless(() => Failed(answer)));
        return true;

        Action Unless(Action next) => () =>
        {
            if (!abandoned)
                next();
        };
    }

    void Fail(string code) => Failed(new() { ["status"] = code });

    /// <summary>A lost connection: asks the player and sends the same request again. False for any other code.</summary>
    bool CheckRetryDialog(string errorCode)
    {
        // An empty code counts as a lost connection too.
        if (!errorCode.IsNullOrNullStringOrEmpty()
            && errorCode is not ("errors.server.connect" or APIErrorDialogCtrl.ERROR_CODE_TIMEOUT or APIErrorDialogCtrl.ERROR_CODE_NO_SPACE))
            return false;

        // This clears m_call in BaseProxy, so a new call may start while the dialog is open. That
        // call abandons this request, and the dialog's answer then sends nothing.
        RetryPending();
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(errorCode, _ =>
        {
            if (abandoned)
                return;
            // The sign returns only if it was up at the first Call, and not over the loading view
            // of a scene change.
            if (isAwaited == true && !SA.m_ChangeViewLoadingCtrl.IsOpen())
                SA.m_APILoadingCtrl.OpenRq();
            Call();
        }, "", true);
        return true;
    }

    bool IsNeedUpdatedAppVersion()
    {
        if (apiName is "GetStaticData" or "QuestResult" or "QuestStart" || SA.m_SQManager.IsSameScene(SQ.BATTLE))
            return false;
        return IsOlder(SVO.APP_VERSION, SVO.requiredAppVersion);
    }

    /// <summary>The first differing part decides; parts that are no numbers decide nothing.</summary>
    public static bool IsOlder(string version, string? required)
    {
        if (string.IsNullOrEmpty(required) || required == version)
            return false;
        var own = version.Split('.');
        var asked = required.Split('.');
        // Versions of different length are not compared: "1.2" does not count as older than
        // "1.2.1".
        if (own.Length != asked.Length)
            return false;
        for (var i = 0; i < own.Length; i++)
        {
            // With "2.3.1" against "2.4.0" the first parts are equal, 3 is less than 4, and the
            // answer is true; the last parts are not looked at.
            if (SVO.IsMoreThanVersion(own[i], asked[i]))
                return false;
            if (SVO.IsLessThanVersion(own[i], asked[i]))
                return true;
        }
        return false;
    }

    bool IsNeedUpdateAsset()
    {
        if (string.IsNullOrEmpty(SVO.prevFileListName) || string.IsNullOrEmpty(SVO.fileListName)
            || apiName is "QuestResult" or "QuestStart" || SA.m_SQManager.IsSameScene([SQ.GAME_START, SQ.BATTLE]))
            return false;
        // Any difference counts, as list names have no older or newer here.
        return SVO.prevFileListName != SVO.fileListName;
    }
}
