/*
 * Plays the long list in the gallery: its bar and its view are dragged to the end and back, and
 * the row numbers are read from the texts on screen.
 */
using System.Globalization;

namespace Tomoshibi.Tests;

public sealed class ListWalk
{
    /// <summary>Ten thousand rows, drawn by their bar to the end and flicked on, then back.</summary>
    [Fact]
    public void A_list_flicked_to_its_end_and_back_shows_the_right_rows()
    {
        using var play = Play.Start("Gallery/LongList");
        play.Until("1番目の灯り");
        play.Drag("Bar/Handle", 0, -600).Step(10);
        play.Drag("View", 0, 250, 3).Step(90);
        Assert.Equal([9994, 9995, 9996, 9997, 9998, 9999, 10000], Rows(play));

        play.Drag("View", 0, -250, 3).Step(60);
        var rows = Rows(play);
        Assert.InRange(rows[0], 9900, 9990);
        // Somewhere in the middle the exact place is open, but the rows must follow each other
        // without a gap.
        Assert.Equal(Enumerable.Range(rows[0], rows.Length), rows);

        play.Drag("Bar/Handle", 0, 600).Step(10);
        play.Drag("View", 0, -250, 3).Step(90);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], Rows(play).Take(8));
    }

    /// <summary>
    /// Cuts the five characters after the number and sorts, as reused objects need not come in row
    /// order.
    /// </summary>
    static int[] Rows(Play play) =>
        [.. play.Texts().Where(text => text.EndsWith("番目の灯り", StringComparison.Ordinal))
            .Select(text => int.Parse(text[..^5], CultureInfo.InvariantCulture)).Order()];
}
