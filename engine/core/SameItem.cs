namespace Tomoshibi.Engine;

/// <summary>All destroyed objects are equal, and lists look for equal items; these look for the same one.</summary>
public static class SameItem
{
    public static int IndexOfSame<T>(this List<T> list, object item) where T : class?
    {
        for (var i = list.Count - 1; i >= 0; i--)
            if (ReferenceEquals(list[i], item))
                return i;
        return -1;
    }

    public static void RemoveSame<T>(this List<T> list, object item) where T : class?
    {
        if (list.IndexOfSame(item) is >= 0 and var index)
            list.RemoveAt(index);
    }
}
