using System.Collections;
using System.Reflection;

namespace Tomoshibi;

/// <summary>Ways into any scene for whoever works on it: log in without screens, prepare what the scene expects, go.</summary>
public static class Arrivals
{
    public static void Enter(SQ scene) => SA.m_SQManager.StartRoutine(Go(scene));

    static IEnumerator Go(SQ scene)
    {
        if (scene is not (SQ.INTRO or SQ.LOGO))
            yield return ScreenlessLogIn.Begin();
        if (scene is not (SQ.INTRO or SQ.LOGO or SQ.GAME_START))
            yield return ScreenlessLogIn.LogIn();
        if (scene is not (SQ.INTRO or SQ.LOGO or SQ.GAME_START or SQ.NEW_PLAYER or SQ.DATA_LOAD or SQ.TAKEOVER))
        {
            yield return ScreenlessLogIn.LoadContent();
            if (scene is not SQ.LOGIN_BONUS)
                yield return ScreenlessLogIn.TakeLoginBonus();
        }
        foreach (var method in typeof(Arrivals).Assembly.GetTypes().SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)))
            if (method.GetCustomAttribute<ArrivalAttribute>()?.Scene == scene && method.Invoke(null, null) is IEnumerator steps)
                yield return steps;
        SA.m_SQManager.LoadAsync(scene, null);
    }
}
