using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Tomoshibi;

/// <summary>Ways into any scene for whoever works on it: log in without screens, prepare what the scene expects, go.</summary>
public static class Arrivals
{
    public static void Enter(SQ scene, IReadOnlyDictionary<string, string> wishes) => SA.m_SQManager.StartRoutine(LogInAndGo(scene, wishes));

    /// <summary>Behind a log-in without its screens, for what has no id.</summary>
    public static void LogIn(Action then) => SA.m_SQManager.StartRoutine(LogInAndDo(then));

    /// <summary>For somebody who is in the game already.</summary>
    public static void Go(SQ scene, IReadOnlyDictionary<string, string> wishes) => SA.m_SQManager.StartRoutine(PrepareAndGo(scene, wishes));

    /// <summary>What is wrong with the wishes for a scene, in words; null when they can come true.</summary>
    public static string? Refuse(string? scene, IReadOnlyDictionary<string, string> wishes)
    {
        var known = MethodFor(SQManager.m_SQ_List.FirstOrDefault(entry => entry.Value == scene).Key)?.GetParameters() ?? [];
        foreach (var (name, value) in wishes)
            if (Array.Find(known, parameter => parameter.Name == name) is not { } parameter)
                return $"{scene} knows no {name}=; it takes {(known.Length == 0 ? "no wishes" : string.Join(", ", known.Select(static other => $"{other.Name}={other.DefaultValue}")))}";
            else if (!TryRead(value, parameter.ParameterType, out _))
                return $"{name}={value} is no {parameter.ParameterType.Name}";
        return null;
    }

    static IEnumerator LogInAndGo(SQ scene, IReadOnlyDictionary<string, string> wishes)
    {
        yield return LogIn(scene);
        yield return PrepareAndGo(scene, wishes);
    }

    static IEnumerator LogInAndDo(Action then)
    {
        yield return LogIn(SQ.EMPTY);
        then();
    }

    static IEnumerator LogIn(SQ scene)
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
    }

    static IEnumerator PrepareAndGo(SQ scene, IReadOnlyDictionary<string, string> wishes)
    {
        if (MethodFor(scene) is { } method)
            yield return method.Invoke(null, [.. method.GetParameters().Select(parameter =>
                wishes.TryGetValue(parameter.Name!, out var wish) && TryRead(wish, parameter.ParameterType, out var value) ? value : parameter.DefaultValue)]);
        SA.m_SQManager.LoadAsync(scene, null);
    }

    static MethodInfo? MethodFor(SQ scene) => scene == SQ.NONE ? null : typeof(Arrivals).Assembly.GetTypes()
        .SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .FirstOrDefault(method => method.GetCustomAttribute<ArrivalAttribute>()?.Scene == scene);

    static bool TryRead(string text, Type type, out object? value)
    {
        try
        {
            value = Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            value = null;
            return false;
        }
    }
}
