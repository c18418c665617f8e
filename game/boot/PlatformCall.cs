namespace Tomoshibi;

/// <summary>Calls of the platform by a scene that waits behind the walking lantern-bearer.</summary>
static class PlatformCall
{
    /// <summary>
    /// The platform takes one call at a time: while another runs, nothing happens and the scene asks again with its next step.
    /// Otherwise <paramref name="wait"/> brings the scene to its waiting step first; an answer that it no longer waits for is dropped.
    /// </summary>
    public static void Ask(Action wait, Func<bool> isAwaited, Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, Action<Dictionary<string, object?>> answered, Action<GlimmetError> refused)
    {
        if (GlimmetAPIProxy.IsCalling)
            return;
        wait();
        SA.m_APILoadingCtrl.OpenRq();
        call(answer => Take(isAwaited, () => answered(answer ?? [])), error => Take(isAwaited, () => refused(error)));
    }

    static void Take(Func<bool> isAwaited, Action take)
    {
        if (!isAwaited())
            return;
        SA.m_APILoadingCtrl.CloseRq();
        take();
    }
}
