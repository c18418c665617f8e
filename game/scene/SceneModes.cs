using static Tomoshibi.APIErrorDialogCtrl;

namespace Tomoshibi;

/// <summary>
/// Where a scene stands and how it goes on. Its controller holds one and asks <see cref="Now"/> once a frame, in a switch that reads like a table of contents;
/// flows with a class of their own are given the same one.
/// </summary>
public sealed class SceneModes<TMode> where TMode : struct, Enum
{
    static readonly string scene = typeof(TMode).DeclaringType?.Name ?? typeof(TMode).Name;

    readonly TMode errorDialog;
    readonly Action<string> handleError;
    readonly bool isLogged;
    BaseProxy? awaited;

    /// <param name="errorDialog">The mode in which the scene waits for the answer to an error.</param>
    /// <param name="handleError">What the scene does about a refused call; by default it leads back to <see cref="Recover"/>.</param>
    /// <param name="isLogged">Of several machines side by side, one tells the log where the player was.</param>
    public SceneModes(TMode errorDialog = default, Action<string>? handleError = null, bool isLogged = true)
    {
        this.errorDialog = errorDialog;
        this.handleError = handleError ?? (code => HandleError(code, Recover));
        this.isLogged = isLogged;
    }

    /// <summary>
    /// What goes along with every change, those of <see cref="Call"/> and <see cref="HandleError(string, TMode, Action)"/> included;
    /// it is told the mode before.
    /// </summary>
    public event Action<TMode>? Changed;

    public TMode Now { get; private set; }

    /// <summary>Where the player's "try again" leads.</summary>
    public TMode Recover { get; set; }

    public void Change(TMode mode)
    {
        var before = Now;
        Now = mode;
        if (isLogged)
            Note(mode.ToString());
        Changed?.Invoke(before);
    }

    /// <summary>Nothing goes on by itself any more. The call that is waited for is forgotten, so that the next scene can make it anew; others go on.</summary>
    public void Stop()
    {
        Now = default;
        if (awaited?.GetStatusCode() == BaseProxy.STATUS_NONE)
            awaited.Reset();
        awaited = null;
    }

    /// <summary>
    /// Calls the game's server and waits behind the walking lantern-bearer.
    /// "Try again" comes back to the present mode, or to <paramref name="recover"/>.
    /// </summary>
    public void Call(TMode waiting, Action call, TMode? recover = null)
    {
        Recover = recover ?? Now;
        SA.m_APILoadingCtrl.OpenRq();
        Change(waiting);
        awaited = BaseProxy.StartedBy(call);
    }

    /// <summary>For a call whose answer goes to the caller's own callbacks, which take away the sign of waiting. The mode stays.</summary>
    public void Call(Action call)
    {
        SA.m_APILoadingCtrl.OpenRq();
        awaited = BaseProxy.StartedBy(call);
    }

    /// <summary>Every frame while a call runs. What comes next opens the overlay again if it waits too; it never shows in between.</summary>
    public void Await(BaseProxy slot, Action succeeded, Action<string>? refused = null)
    {
        awaited = slot.GetStatusCode() == BaseProxy.STATUS_NONE ? slot : null;
        slot.Await(succeeded, refused ?? handleError);
    }

    public void Await(BaseProxy slot, TMode next, Action<string>? refused = null) => Await(slot, () => Change(next), refused);

    /// <summary>
    /// Calls the platform, which takes one call at a time: while another runs, nothing happens and the scene asks again in its next frame.
    /// An answer that the scene no longer waits for is dropped.
    /// </summary>
    public void Ask(TMode waiting, Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call,
        Action<Dictionary<string, object?>> answered, Action<GlimmetError>? refused = null)
    {
        if (GlimmetAPIProxy.IsCalling)
            return;
        Change(waiting);
        SA.m_APILoadingCtrl.OpenRq();
        call(answer => Take(waiting, () => answered(answer ?? [])), error => Take(waiting, () =>
        {
            if (refused is null)
                handleError(error.ErrorCode);
            else
                refused(error);
        }));
    }

    /// <summary>
    /// Tells the player what went wrong. His answer leads to <paramref name="recover"/>;
    /// where only "try again" may, <paramref name="hopeless"/> is the other way out.
    /// </summary>
    public void HandleError(string? code, TMode recover, Action? hopeless = null)
    {
        Recover = recover;
        HandleError(code, type =>
        {
            if (hopeless is null || type == ERROR_TYPE.COMMON)
                Change(Recover);
            else
                hopeless();
        });
    }

    public void HandleError(string? code, Action<ERROR_TYPE> answered, string detail = "")
    {
        Change(errorDialog);
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(code, answered, detail, true);
    }

    static void Note(string mode)
    {
        CrashReport.Breadcrumb($"{scene}:{mode}");
        if (SA.m_SQManager != null)
            SA.m_SQManager.SetCurrentSQMode(mode);
    }

    void Take(TMode waiting, Action take)
    {
        if (!EqualityComparer<TMode>.Default.Equals(Now, waiting))
            return;
        SA.m_APILoadingCtrl.CloseRq();
        take();
    }
}
