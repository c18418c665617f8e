/*
 * Helpers for lists: a text form, swapping, random picks that draw from Dice, and a check for null
 * or empty.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;

namespace Tomoshibi;

public static class ListExtension
{
    /// <summary>The elements in brackets, each in the given form, and a line break.</summary>
    public static string ToString<T>(this IEnumerable<T> list, Func<T, string>? toStr = null, string format = "{0},")
    {
        // The numbers 1 and 2 give "[1,2,]" and a line break, with the last comma kept. Just the
        // literal {0} is replaced, so a form such as {0:N2} stays as text.
        var text = new StringBuilder("[");
        foreach (var element in list)
            text.Append(format.Replace("{0}",
                toStr is null ? Convert.ToString(element, CultureInfo.InvariantCulture) : toStr(element), StringComparison.Ordinal));
        return text.Append("]\n").ToString();
    }

    public static void Swap<T>(this IList<T> list, int indexA, int indexB) => (list[indexA], list[indexB]) = (list[indexB], list[indexA]);

    /// <summary>
    /// Needs a non-empty list; with an empty one the error is logged before the access throws.
    /// </summary>
    public static T GetAtRandom<T>(this List<T> list)
    {
        if (list.Count == 0)
            Log.Error("リストが空です！");
        return list[Dice.Range(0, list.Count)];
    }

    /// <summary>Removes the first element that equals the picked one.</summary>
    public static T GetAndRemoveAtRandom<T>(this List<T> list)
    {
        var pick = list.GetAtRandom();
        list.Remove(pick);
        return pick;
    }

    /// <summary>
    /// The attribute tells the compiler that the list isn't null after a false result.
    /// </summary>
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this List<T>? list) => list is null || list.Count < 1;
}
