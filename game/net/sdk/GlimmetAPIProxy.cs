using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>
/// The game's one way to the platform: a single call at a time.
/// A lost connection is put before the player and tried again; every other refusal reaches the caller.
/// </summary>
public static partial class GlimmetAPIProxy
{
    public delegate void Answered(Dictionary<string, object?>? response);
    public delegate void Refused(GlimmetError error);

    const int UnreadableAnswer = 500;

    static bool m_calling;
    static Action? m_FuncAPI;
    static Answered? m_callback;
    static Refused? m_errorCallback;
    static List<int>? m_allowResponseCodeList;
    static bool m_isAllowRetry;
    /// <summary>Calls that the player tries again while another runs.</summary>
    static readonly Queue<Action> waiting = new();
    static GlimmetAPICallContext? running;

    static readonly OnSuccess OnSuccessCallback = Succeed;
    static readonly OnError OnErrorCallback = Fail;

    /// <summary>A request made now would be dropped.</summary>
    public static bool IsCalling => m_calling;

    /// <summary>While another call runs the request is dropped; it does not take the running one's place for a retry.</summary>
    static void Request(Func<GlimmetAPICallContext> call, Answered callback,
        Refused errorCallback, List<int>? allowResponseCodeList = null, bool isAllowRetry = true)
    {
        if (m_calling)
            return;
        Action start = null!;
        start = () =>
        {
            m_FuncAPI = start;
            InitParams(callback, errorCallback, allowResponseCodeList, isAllowRetry);
            running = call();
        };
        start();
    }

    /// <summary>The player goes back to the title: who waited is gone, and the title's own calls must find the way free.</summary>
    public static void Forget()
    {
        if (m_calling)
            running?.Cancel();
        m_calling = false;
        waiting.Clear();
    }

    static void InitParams(Answered callback, Refused errorCallback, List<int>? allowResponseCodeList, bool isAllowRetry)
    {
        m_calling = true;
        m_callback = callback;
        m_errorCallback = errorCallback;
        m_allowResponseCodeList = allowResponseCodeList;
        m_isAllowRetry = isAllowRetry;
    }

    static void Succeed(string json)
    {
        try
        {
            m_callback?.Invoke(JSONUtil.ParseObject(json));
        }
        catch (Exception exception) when (exception is InvalidCastException or FormatException
            or OverflowException or KeyNotFoundException or NullReferenceException)
        {
            Log.Warning($"an answer of the platform makes no sense: {exception}");
            Fail(new(UnreadableAnswer, null));
            return;
        }
        catch
        {
            Free();
            throw;
        }
        Free();
    }

    static void Free()
    {
        m_calling = false;
        // Whoever asked may be a page that is gone.
        (m_FuncAPI, m_callback, m_errorCallback) = (null, null, null);
        StartWaiting();
    }

    static void Fail(GlimmetError error)
    {
        m_calling = false;
        var text = $"Glimmet ErrorResponse : {error.ResponseCode} {error.ErrorCode}";
        if (m_allowResponseCodeList?.Contains(error.ResponseCode) == true)
            Log.Info("(allowed)" + text);
        else
            Log.Warning(text);
        try
        {
            if (!CheckRetryDialog(error.ErrorCode))
                m_errorCallback?.Invoke(error);
        }
        finally
        {
            StartWaiting();
        }
    }

    static void StartWaiting()
    {
        if (!m_calling && waiting.TryDequeue(out var call))
            call();
    }

    static bool CheckRetryDialog(string errorCode)
    {
        if (!m_isAllowRetry || errorCode is not ("NETWORK_ERROR" or "INTERNAL_SERVER_ERROR"))
            return false;
        var failed = m_FuncAPI!;
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(errorCode, _ =>
        {
            if (!SA.m_ChangeViewLoadingCtrl.IsOpen())
                SA.m_APILoadingCtrl.OpenRq();
            waiting.Enqueue(failed);
            StartWaiting();
        }, "", true);
        return true;
    }
}
