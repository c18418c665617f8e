/*
 * Tries PartyEdit.Put and PartyEdit.Remove on a party of three places, one table row for each
 * case. Names in a row become characters and a party, one call is made, and the party is written
 * back in the same notation. The expected text is either the new party or the refusal.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class PartyEditTests
{
    /// <summary>"a2" is "a1" in another form; a dot is an empty place.</summary>
    [Theory]
    [InlineData("a1 b1 c1", 1, "d1", "a1 d1 c1")]
    [InlineData("a1 b1 .", 2, "d1", "a1 b1 d1")]
    [InlineData("a1 b1 c1", 0, "c1", "c1 b1 a1")]
    [InlineData("a1 b1 c1", 2, "a1", "c1 b1 a1")]
    [InlineData("a1 b1 c1", 1, "c1", "a1 c1 b1")]
    [InlineData("a1 . c1", 1, "c1", "a1 c1 .")]
    [InlineData("a1 b1 c1", 0, "a2", "a2 b1 c1")]
    [InlineData("a1 b1 c1", 1, "a2", PartyEdit.SameOrigin)]
    [InlineData("a1 b1 .", 2, "a2", PartyEdit.SameOrigin)]
    [InlineData("a1 b1 c1", 1, "b1", PartyEdit.AlreadyIncluded)]
    [InlineData("a1 . c1", 1, "a1", PartyEdit.LeaderWanted)]
    [InlineData("a1 b1 c1", 1, "", "a1 . c1")]
    [InlineData("a1 b1 c1", 0, "", PartyEdit.LeaderStays)]
    [InlineData("a1 . c1", 1, "", PartyEdit.AlreadyEmpty)]
    public void Who_is_chosen_takes_the_place_or_the_player_hears_why_not(string members, int place, string chosen, string expected)
    {
        // The group ids of a1 and a2 differ, while their chara_ids, c000a1 and c000a2, differ only
        // in the last character.
        SVO.chara_list = new()
        {
            chara = [.. "a1 a2 b1 c1 d1".Split(' ').Select(static name => new CharaVO { chara_id = IdOf(name), chara_group_id = "of " + name })]
        };
        var party = new PartyVO { Ids = [.. members.Split(' ').Select(static name => name == "." ? ("", "") : (IdOf(name), "of " + name))] };
        party.SetReference();
        // Choosing someone who is already in the party exchanges the two places: a1 put in place 2
        // of "a1 b1 c1" gives "c1 b1 a1".
        var refusal = chosen.Length == 0 ? PartyEdit.Remove(party, place) : PartyEdit.Put(party, place, CharaVO.SerchFrom_chara_id(IdOf(chosen)));
        var after = string.Join(' ', Enumerable.Range(0, 3).Select(i => party.GetByInex(i)?.chara_group_id[3..] ?? "."));
        // A refusal must also leave the members as they were.
        Assert.Equal(refusal is null ? (null, expected) : (expected, members), (refusal, after));
    }

    static string IdOf(string name) => $"c000{name}";
}
