namespace Tomoshibi;

/// <summary>Tells where players come from how far they get. On the desktop nobody asks: an event is only noted in the program's own trail.</summary>
public static class InstallAttribution
{
    public const string TutorialEventToken = "tutend";

    public static void Track(string token)
    {
        if (SVO.m_IsTrackingOn)
            CrashReport.Breadcrumb("attribution " + token);
    }
}
