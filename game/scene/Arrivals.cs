using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Tomoshibi;

/// <summary>Ways into any scene for whoever works on it: log in without screens, prepare what the scene expects, go.</summary>
public static class Arrivals
{
    /// <summary>Scenes that show nothing by themselves, and the one that leads to each.</summary>
    static readonly Dictionary<SQ, SQ> overlays = new()
    {
        [SQ.GACHA_RENDITION] = SQ.GACHA, [SQ.TAKEOVER] = SQ.GAME_START, [SQ.TUTORIAL_NAVIGATOR] = SQ.NEW_PLAYER,
    };

    public static void Enter(SQ scene, IReadOnlyDictionary<string, string> wishes) => SA.m_SQManager.StartRoutine(LogInAndGo(scene, wishes));

    /// <summary>Behind a log-in without its screens, for what has no id.</summary>
    public static void LogIn(Action then) => SA.m_SQManager.StartRoutine(LogInAndDo(then));

    /// <summary>For somebody who is in the game already.</summary>
    public static void Go(SQ scene, IReadOnlyDictionary<string, string> wishes) => SA.m_SQManager.StartRoutine(PrepareAndGo(scene, wishes));

    /// <summary>Why nobody can begin in that scene with these wishes, in words; null when all is well.</summary>
    public static string? Refuse(string? scene, IReadOnlyDictionary<string, string> wishes, bool debug = false)
    {
        if (scene is not null && !(DebugScene.IsOne(scene) ? debug : Scenes.Exists(scene)))
            return $"There is no scene {scene}. These are there:\n{string.Join('\n', ScenesLike(scene))}";
        var id = SQManager.m_SQ_List.FirstOrDefault(entry => entry.Value == scene).Key;
        if (overlays.TryGetValue(id, out var below))
            return $"{scene} lies over other scenes. {SQManager.m_SQ_List[below]} leads there.";
        var known = MethodFor(id)?.GetParameters() ?? [];
        foreach (var (name, value) in wishes)
            if (Array.Find(known, parameter => parameter.Name == name) is not { } parameter)
                return $"{scene} knows no {name}=; it takes {(known.Length == 0 ? "no wishes" : WishesOf(id))}";
            else if (!TryRead(value, parameter.ParameterType, out _))
                return $"{name}={value} is no {parameter.ParameterType.Name}";
        return null;
    }

    /// <summary>Those with the word in their names, or all, each with what can be wished for there.</summary>
    static IEnumerable<string> ScenesLike(string word)
    {
        var all = SQManager.m_SQ_List.Where(static entry => !DebugScene.IsOne(entry.Value) && !overlays.ContainsKey(entry.Key))
            .Select(static entry => $"{entry.Value} {WishesOf(entry.Key)}".TrimEnd()).Concat(Scenes.Defined).Order(StringComparer.Ordinal).ToList();
        var like = all.FindAll(line => line.Split(' ')[0].Contains(word, StringComparison.OrdinalIgnoreCase));
        return like.Count > 0 ? like : all;
    }

    static string WishesOf(SQ scene) => string.Join(' ', (MethodFor(scene)?.GetParameters() ?? []).Select(static wish => $"{wish.Name}={wish.DefaultValue}"));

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
        if (scene is not SQ.INTRO)
            yield return ScreenlessLogIn.Begin();
        if (scene is not (SQ.INTRO or SQ.LOGO or SQ.GAME_START))
            yield return ScreenlessLogIn.LogIn();
        if (scene is not (SQ.INTRO or SQ.LOGO or SQ.GAME_START or SQ.NEW_PLAYER or SQ.DATA_LOAD))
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
        // Whoever is called out of a fight that still loads stands behind its tips.
        SA.m_SQManager.LoadAsync(scene, SA.m_TipLoadingCtrl.CloseRq);
    }

    static MethodInfo? MethodFor(SQ scene) => scene == SQ.NONE ? null : typeof(Arrivals).Assembly.GetTypes()
        .SelectMany(static type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .FirstOrDefault(method => method.GetCustomAttribute<ArrivalAttribute>()?.Scene == scene);

    static bool TryRead(string text, Type type, out object? value)
    {
        try
        {
            value = type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException)
        {
            value = null;
            return false;
        }
    }
}
