/*
 * Checks how ActionRows picks rows for a list of owners, where owners named earlier are more
 * specific. Written cases show the rule one by one, and random tables then compare the index with
 * Scan, a slow search that states the same rule directly. A change of the rule has to be made in
 * both.
 */
using Tomoshibi.Tables;

namespace Tomoshibi.Tests.Master;

public class ActionRowsTests
{
    /// <summary>
    /// Owners run from the most specific on. In "c:1 b:1 c:1 a:1 b:1" for a b c, the row of a at 3
    /// removes the three before it, while b at 4 is less specific and stays. Rows of the same owner
    /// don't replace each other, owners not asked for are ignored, and an owner named twice counts
    /// with its first place, so "b a b" keeps both rows.
    /// </summary>
    [Theory]
    [InlineData("b:1 a:1", "a b", "1")]
    [InlineData("a:1 b:1", "a b", "0 1")]
    [InlineData("a:1 a:1 b:2 c:1", "a b", "0 1 2")]
    [InlineData("c:1 b:1 c:1 a:1 b:1", "a b c", "3 4")]
    [InlineData("b:1 a:1", "b a b", "0 1")]
    [InlineData("a:1", "x", "")]
    public void A_later_row_of_a_more_specific_owner_replaces(string rows, string owners, string positions)
    {
        var table = Rows(rows.Split(' ').Select(row => row.Split(':')).Select(row => (row[0], int.Parse(row[1]))));
        Assert.Equal(positions, string.Join(' ', Index(table).PositionsOf(owners.Split(' '))));
    }

    [Fact]
    public void Answers_are_those_of_a_scan()
    {
        // The fixed seed makes a failing round come back on the next run.
        var dice = new Random(7);
        for (var round = 0; round < 200; round++)
        {
            // Forty rows share six owners and five ids, so many rows compete for the same id.
            var table = Rows(Enumerable.Range(0, 40).Select(_ => ($"{(char)('a' + dice.Next(6))}", dice.Next(5))));
            // One to five owners from a to g, repeats included. The table stops at f, so g tests
            // an owner without rows.
            var owners = Enumerable.Range(0, 1 + dice.Next(5)).Select(_ => $"{(char)('a' + dice.Next(7))}").ToArray();
            var index = Index(table);

            Assert.Equal(Scan(table, owners), index.PositionsOf(owners));
            // FirstOf has to give the very row that comes first in the table, or null where the
            // owner has none.
            Assert.All(owners, owner => Assert.Same(table.Find(row => row.chara_id == owner), index.FirstOf(owner)));
        }
    }

    /// <summary>
    /// Keeps a position if its owner is asked for and no later row with the same id belongs to an
    /// owner of smaller rank. The result is in table order.
    /// </summary>
    static List<int> Scan(List<motion_VO> table, string[] owners) =>
        [.. Enumerable.Range(0, table.Count).Where(position =>
        {
            // IndexOf gives the first place of a repeated owner and -1 for one not asked for.
            var rank = Array.IndexOf(owners, table[position].chara_id);
            return rank >= 0 && !table.Skip(position + 1).Any(later =>
                later.id == table[position].id && Array.IndexOf(owners, later.chara_id) is var other && other >= 0 && other < rank);
        })];

    static List<motion_VO> Rows(IEnumerable<(string Owner, int Id)> rows) =>
        [.. rows.Select(row => new motion_VO { chara_id = row.Owner, id = row.Id })];

    static ActionRows<motion_VO> Index(List<motion_VO> rows) => ActionRows<motion_VO>.Create(rows, row => row.chara_id, row => row.id);
}
