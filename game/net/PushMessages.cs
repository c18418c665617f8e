using System.Collections;

namespace Tomoshibi;

/// <summary>Push messages reach phones. A desktop names itself, so that the platform knows that one is registered.</summary>
static class PushMessages
{
    const double LongestWait = 10.0;

    public static string Token => "desktop";

    /// <summary>Waits for the device's name behind the walking lantern-bearer, who stays for what is done with it. Some devices never say.</summary>
    public static IEnumerator AskForToken(Action<string> named, Action silent)
    {
        SA.m_APILoadingCtrl.OpenRq();
        var token = "";
        var limit = Clock.RealTime + LongestWait;
        yield return OutGameUtility.GetFCMToken(given => token = given);
        while (token.IsNullOrNullStringOrEmpty())
        {
            if (Clock.RealTime > limit)
            {
                SA.m_APILoadingCtrl.CloseRq();
                silent();
                yield break;
            }
            yield return null;
        }
        named(token);
    }
}
