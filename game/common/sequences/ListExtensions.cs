/*
 * Offers sequence operators as extension methods. Those that share a name with the language's pass
 * straight on to Enumerable, and they call it by its class name because the extension form would
 * find the method here first and call itself without end. Each, EachWithIndex, Last and Fetch walk
 * the sequence themselves, at once.
 */
namespace Tomoshibi.ExtensionMethods;

/// <summary>
/// Sequence operators with names of their own or of the language's; imported only where a file wants these.
/// Those that give a sequence read nothing until it is enumerated.
/// </summary>
public static class ListExtensions
{
    public static IEnumerable<T> Where<T>(this IEnumerable<T> source, Func<T, bool> predicate) => Enumerable.Where(source, predicate);
    public static IEnumerable<T> Where<T>(this IEnumerable<T> source, Func<T, int, bool> predicate) => Enumerable.Where(source, predicate);
    /// <summary>
    /// Without a comparer the type's default equality decides.
    /// </summary>
    public static IEnumerable<T> Distinct<T>(this IEnumerable<T> source, IEqualityComparer<T>? comparer = null) => Enumerable.Distinct(source, comparer);
    public static IEnumerable<R> SelectMany<T, R>(this IEnumerable<T> source, Func<T, IEnumerable<R>> selector) => Enumerable.SelectMany(source, selector);
    public static IEnumerable<R> SelectMany<T, R>(this IEnumerable<T> source, Func<T, int, IEnumerable<R>> selector) => Enumerable.SelectMany(source, selector);
    public static IEnumerable<R> SelectMany<T, I, R>(this IEnumerable<T> source, Func<T, IEnumerable<I>> collectionSelector, Func<T, I, R> resultSelector) =>
        Enumerable.SelectMany(source, collectionSelector, resultSelector);
    public static IEnumerable<R> SelectMany<T, I, R>(this IEnumerable<T> source,
        Func<T, int, IEnumerable<I>> collectionSelector, Func<T, I, R> resultSelector) =>
        Enumerable.SelectMany(source, collectionSelector, resultSelector);
    public static IEnumerable<R> Map<T, R>(this IEnumerable<T> collection, Func<T, R> func) => Enumerable.Select(collection, func);
    public static List<T> ToList<T>(this IEnumerable<T> source) => Enumerable.ToList(source);
    public static bool All<T>(this IEnumerable<T> source, Func<T, bool> predicate) => Enumerable.All(source, predicate);

    /// <summary>
    /// Runs at once, in order. The action must not add to or remove from a List it is walking,
    /// since the list's enumerator then throws.
    /// </summary>
    public static void Each<T>(this IEnumerable<T> collection, Action<T> action)
    {
        foreach (var element in collection)
            action(element);
    }

    public static void EachWithIndex<T>(this IEnumerable<T> collection, Action<T, int> action)
    {
        // The index is raised after it is handed over, so the first element gets 0.
        var index = 0;
        foreach (var element in collection)
            action(element, index++);
    }

    public static T Last<T>(this IEnumerable<T> source)
    {
        // A list is asked for its last place directly instead of being walked. If it is empty, its
        // own indexer throws, not the exception below.
        if (source is IList<T> list)
            return list[^1];
        using var walk = source.GetEnumerator();
        if (!walk.MoveNext())
            throw new InvalidOperationException("data not found");
        // Keeps the newest element until the walk ends: 4, 7, 9 gives 9.
        var last = walk.Current;
        while (walk.MoveNext())
            last = walk.Current;
        return last;
    }

    /// <summary>The first match; none is an error.</summary>
    public static T Fetch<T>(this IEnumerable<T> collection, Func<T, bool> pred)
    {
        // Stops at the first match, so later elements are neither read nor tested.
        foreach (var element in collection)
            if (pred(element))
                return element;
        throw new InvalidOperationException("not found");
    }
}
