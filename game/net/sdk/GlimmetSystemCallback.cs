/*
 * Gives the two callback shapes that the request classes share: JSON text or an error.
 */
namespace Tomoshibi;

public static class GlimmetSystemCallback
{
    public delegate void OnSuccess(string json);
    public delegate void OnError(GlimmetError error);
}
