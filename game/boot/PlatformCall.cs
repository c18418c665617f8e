namespace Tomoshibi;

/// <summary>Calls of the platform by a scene that waits behind the walking lantern-bearer.</summary>
static class PlatformCall
{
    /// <summary>One call at a time: ask only while none runs. An answer that nobody waits for any more is dropped.</summary>
    public static void Ask(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, Func<bool> isAwaited, Action<Dictionary<string, object?>> answered, Action<GlimmetError> refused)
    {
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
