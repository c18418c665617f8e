namespace Tomoshibi;

public static class ArrayExtension
{
    /// <summary>Exchanges each place with any other, drawn from the whole array.</summary>
    public static void Shuffle<T>(this T[] array)
    {
        for (var i = 0; i < array.Length; i++)
            array.Swap(i, Dice.Range(0, array.Length));
    }

    /// <summary>An evenly shuffled copy.</summary>
    public static T[] CopyShuffle<T>(this T[] array)
    {
        var copy = (T[])array.Clone();
        for (var k = copy.Length; k > 1; k--)
            copy.Swap(Dice.Range(0, k), k - 1);
        return copy;
    }

    public static void SetDefault<T>(this T[] array) => Array.Clear(array);
}
