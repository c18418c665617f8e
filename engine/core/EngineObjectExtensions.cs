namespace Tomoshibi.Engine;

public static class EngineObjectExtensions
{
    /// <summary>The object, or null if it was destroyed: what comes before a pattern, ?. or ??, which don't see that themselves.</summary>
    public static T? Alive<T>(this T? target) where T : EngineObject => target == null ? null : target;
}
