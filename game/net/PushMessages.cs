namespace Tomoshibi;

/// <summary>Push messages reach phones. A desktop names itself, so that the platform knows that one is registered.</summary>
static class PushMessages
{
    public static string Token => "desktop";
}
