namespace Tomoshibi;

/// <summary>
/// One operation of the game API as features see it: started with <see cref="Call"/>, then polled. A second call while one runs is dropped.
/// </summary>
public sealed class BaseProxy
{
    public const int STATUS_NONE = -1;
    public const int STATUS_SUCCESS = 0;
    public const int STATUS_ERROR = 1;

    /// <summary>Stands for an answer that can't be read: the server is at fault, and the title is the way out.</summary>
    const string UnreadableAnswer = "errors.server.500error";

    static BaseProxy? started;

    Action<Dictionary<string, object?>?>? m_callback;
    Action<Dictionary<string, object?>?>? m_error_callback;
    bool m_call;
    APIProxy? m_APIProxy;
    int m_statusCode = STATUS_NONE;
    string m_errorCode = "";

    /// <summary>The feature has taken the answer in.</summary>
    public bool m_callback_task_finish;

    public int GetStatusCode() => m_statusCode;
    /// <summary>The code of the latest error; it stays after a later success.</summary>
    public string GetErrorCode() => m_errorCode;

    public void Call(string apiName, Dictionary<string, object?> param,
        Action<Dictionary<string, object?>?>? callback, Action<Dictionary<string, object?>?>? error_callback)
    {
        if (m_call)
        {
            Log.Warning("BaseProxy 多重呼び出し apiName = " + apiName);
            return;
        }

        started = this;
        m_statusCode = STATUS_NONE;
        m_call = true;
        m_callback_task_finish = false;
        m_callback = callback;
        m_error_callback = error_callback;
        m_APIProxy?.Abandon();
        m_APIProxy = new APIProxy(apiName, param) { Succeeded = Callback, Failed = ErrorCallback, RetryPending = RetryCallback };
        if (!m_APIProxy.Call())
            ErrorCallback(new() { ["status"] = "errors.server.connect" });
    }

    /// <summary>The operation that the action calls; null when it calls none.</summary>
    public static BaseProxy? StartedBy(Action call)
    {
        started = null;
        call();
        return started;
    }

    /// <summary>The usual call: <paramref name="take"/> takes the answer in, then the call counts as finished, then whoever asked hears of it.</summary>
    public void Ask(string apiName, Dictionary<string, object?> param, Action<Dictionary<string, object?>> take, Action? done = null, Action? failed = null) =>
        Call(apiName, param, data =>
        {
            try
            {
                take(data ?? []);
            }
            finally
            {
                m_callback_task_finish = true;
            }

            done?.Invoke();
        }, _ =>
        {
            m_callback_task_finish = true;
            failed?.Invoke();
        });

    /// <summary>Instead of a call whose answer is at hand: whoever waits goes on.</summary>
    public void Skip()
    {
        m_statusCode = STATUS_SUCCESS;
        m_callback_task_finish = true;
    }

    /// <summary>Instead of a call that can't be made: whoever waits hears of the error.</summary>
    public void Refuse(string code)
    {
        (m_statusCode, m_errorCode) = (STATUS_ERROR, code);
        m_callback_task_finish = true;
    }

    /// <summary>
    /// For a scene that waits, every frame: nothing happens until the call has ended;
    /// then the sign of waiting goes, and so does the scene, on one of both ways.
    /// </summary>
    public void Await(Action succeeded, Action<string> refused)
    {
        if (m_statusCode == STATUS_NONE)
            return;
        SA.m_APILoadingCtrl.CloseRq();
        if (m_statusCode == STATUS_ERROR)
            refused(m_errorCode);
        else
            succeeded();
    }

    /// <summary>Forgets a running call; a scene that ends does so for the one that it waits for.</summary>
    public void Reset()
    {
        m_statusCode = STATUS_NONE;
        m_APIProxy?.Abandon();
        m_APIProxy = null;
        LetGo();
    }

    /// <summary>Ends the call. Proxies last as long as the program; a scene that has its answer must not last with them.</summary>
    (Action<Dictionary<string, object?>?>? Succeeded, Action<Dictionary<string, object?>?>? Failed) LetGo()
    {
        var asked = (m_callback, m_error_callback);
        (m_call, m_callback, m_error_callback) = (false, null, null);
        return asked;
    }

    void Callback(Dictionary<string, object?> answer)
    {
        var (succeeded, failed) = LetGo();
        if (succeeded is null)
            return;

        SA.m_APIErrorDialogCtrl.IsRetried = false;
        SVO.transaction_id = null;
        m_statusCode = STATUS_SUCCESS;
        try
        {
            Refresh(answer);
            succeeded(DictionaryUtil.GetDictionary(answer, "data"));
        }
        catch (Exception exception)
        {
            Fail(new() { ["status"] = UnreadableAnswer }, failed);
            if (exception is not (FormatException or OverflowException or InvalidCastException))
                throw;
            Log.Error("answer", exception);
        }
    }

    void ErrorCallback(Dictionary<string, object?> answer) => Fail(answer, LetGo().Failed);

    void Fail(Dictionary<string, object?> answer, Action<Dictionary<string, object?>?>? failed)
    {
        if (failed is null)
            return;
        m_statusCode = STATUS_ERROR;
        m_errorCode = DictionaryUtil.GetString(answer, "status");
        failed(answer);
    }

    void RetryCallback() => m_call = false;

    /// <summary>What every answer tells besides its data.</summary>
    static void Refresh(Dictionary<string, object?> answer)
    {
        if (answer.ContainsKey("time"))
            SVO.SetServerTime(DictionaryUtil.GetLong(answer, "time"));
        SVO.fileListName = Member(answer, "asset_version", "file_list");
        SVO.requiredAppVersion = Member(answer, "app_version", "required");
        SVO.latestAppVersion = Member(answer, "app_version", "latest");
    }

    static string Member(Dictionary<string, object?> answer, string group, string name) =>
        DictionaryUtil.GetDictionary(answer, group) is { } members ? DictionaryUtil.GetString(members, name) : "";
}
