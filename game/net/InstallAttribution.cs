namespace Tomoshibi;

/// <summary>Tells where players come from how far they get. On the desktop nobody asks: an event is only noted in the program's own trail.</summary>
public static class InstallAttribution
{
    /// <summary>The program has started, perhaps through a link.</summary>
    public static void Begin(string launchAddress) => Track(launchAddress.IsNullOrNullStringOrEmpty() ? "start" : "start by a link");

    /// <summary>The price is left out when the product isn't known any more.</summary>
    public static void TrackPurchase(int? price) => Track(OutGameConst.adjustEventKey_IAP + (price is { } yen ? $" {yen} JPY" : ""));

    public static void Track(string token)
    {
        if (SVO.m_IsTrackingOn)
            CrashReport.Breadcrumb("attribution " + token);
    }
}
