using System.Collections;
using System.Reflection;

namespace Tomoshibi;

/// <summary>Ways into any scene for whoever works on it: log in without screens, prepare what the scene expects, go.</summary>
public static class Arrivals
{
    /// <summary>The log-in and the data load, step by step, without their screens.</summary>
    public static Func<IEnumerator>? LogIn { get; set; }

    public static void Enter(SQ scene) => SA.m_SQManager.StartRoutine(Go(scene));

    static IEnumerator Go(SQ scene)
    {
        if (LogIn is not null)
            yield return LogIn();
        foreach (var method in typeof(Arrivals).Assembly.GetTypes().SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)))
            if (method.GetCustomAttribute<ArrivalAttribute>()?.Scene == scene && method.Invoke(null, null) is IEnumerator steps)
                yield return steps;
        SA.m_SQManager.LoadAsync(scene, null);
    }
}
