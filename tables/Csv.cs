/*
 * Walks the text once with a position and a line number that the cell readers move forward by
 * reference. A cell reader stops on the delimiter but already counts a line feed there; Read then
 * steps over it and decides whether the record goes on. Records are made while the caller
 * enumerates, so reports come during that enumeration too.
 */
using System.Text;

namespace Tomoshibi.Tables;

/// <summary>Splits comma separated text into records; a quoted cell may hold commas, line breaks and doubled quotes.</summary>
static class Csv
{
    public readonly record struct Record(int Line, List<string> Cells);

    /// <summary>Blank lines are skipped. A quote that never closes is reported and ends the text.</summary>
    public static IEnumerable<Record> Read(string text, Action<int, string> report)
    {
        var line = 1;
        var position = 0;
        while (position < text.Length)
        {
            var start = line;
            var cells = new List<string>();
            // A comma asks for another cell even at the end of the text, so "a," gives "a" and an
            // empty cell.
            do
                cells.Add(ReadCell(text, ref position, ref line, report));
            while (position < text.Length && text[position++] == ',');

            // One empty cell is a blank line; a line of a single comma has two and is kept.
            if (cells.Count > 1 || cells[0].Length > 0)
                yield return new(start, cells);
        }
    }

    /// <summary>Stops at the comma or line feed that ends the cell.</summary>
    static string ReadCell(string text, ref int position, ref int line, Action<int, string> report)
    {
        if (position < text.Length && text[position] == '"')
            return ReadQuoted(text, ref position, ref line, report);

        // Quotes in a cell that does not begin with one are ordinary letters.
        var end = text.AsSpan(position).IndexOfAny(',', '\n');
        end = end < 0 ? text.Length : position + end;
        var cell = text[position..end].TrimEnd('\r');
        position = end;
        CountLineEnd(text, position, ref line);
        return cell;
    }

    static string ReadQuoted(string text, ref int position, ref int line, Action<int, string> report)
    {
        var opened = line;
        var cell = new StringBuilder();
        for (position++; position < text.Length; position++)
        {
            var letter = text[position];
            if (letter == '"')
            {
                // A doubled quote is one letter, so "a""b" gives a"b; a single one closes the
                // cell.
                if (position + 1 == text.Length || text[position + 1] != '"')
                    break;
                position++;
            }
            else if (letter == '\n')
                line++;
            // Without carriage returns, a line break inside a cell is a lone line feed.
            if (letter != '\r')
                cell.Append(letter);
        }

        // A closing quote leaves the loop by break, so this position means that none was found.
        if (position == text.Length)
        {
            report(opened, "a quote that opens here never closes");
            return cell.ToString();
        }

        position++;
        if (position < text.Length && text[position] == '\r')
            position++;
        if (position < text.Length && text[position] is not (',' or '\n'))
        {
            report(line, "text follows a closing quote; write a quote inside a quoted cell twice");
            // The surplus is dropped up to the delimiter: "a"b,c gives a and c.
            while (position < text.Length && text[position] is not (',' or '\n'))
                position++;
        }

        CountLineEnd(text, position, ref line);
        return cell.ToString();
    }

    static void CountLineEnd(string text, int position, ref int line)
    {
        if (position < text.Length && text[position] == '\n')
            line++;
    }
}
