/*
 * Weaves souls into a person and raises the rank, each by the same path: find the person, check
 * the rules of Characters, take the payment, change the person, save. The checks stand first so
 * that a refusal leaves things and person as they were. Sheets tie both together, since a sheet
 * names its souls and also the rank that opens it and the price of that rank.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Souls are released for what they ask, and the next sheet of them opens with the person's rank.</summary>
static class SoulOperations
{
    [Operation("/api/chara/revisecheck")]
    static JsonObject Check(Request request)
    {
        var characters = new Characters(request);
        var person = Wanted(characters, request);
        return new() { ["chara_id"] = person.Id, ["soul_sheet"] = characters.SoulSheets(person) };
    }

    [Operation("/api/chara/revise")]
    static JsonObject Release(Request request)
    {
        var characters = new Characters(request);
        var person = Wanted(characters, request);
        var id = request.Text("soul_id");
        // The special sheet goes strictly in its listed order: with "a,b,c" and a woven, only b
        // passes. First finds something there because an already woven id was refused just before.
        if (characters.SheetsOf(person).Find(sheet => Characters.SoulsOf(sheet).Contains(id)) is not { } sheet
            || request.Server.Masters.Find<chara_soul_release_mast_VO>(row => row.soul_id == id) is not { } soul
            || !characters.IsOpen(person, sheet) || person.Souls.Contains(id) || characters.LevelOf(person) < soul.release_level
            || Characters.IsSpecial(sheet) && Characters.SoulsOf(sheet).First(other => !person.Souls.Contains(other)) != id)
            throw new Refusal("errors.parameter.invalid");

        var left = Payment.Take(request, Reward.Read(soul.item_info), "errors.itembox.shortitem");
        person.Souls.Add(id);
        characters.Save();
        // Tested after the new soul was added. A woven soul can't be released again, so only the
        // release that fills the sheet brings the present.
        if (Characters.IsComplete(person, sheet))
        {
            var presents = new Presents(request);
            presents.Add($"灯編み「{sheet.sheet_name}」を編みおえたお祝いです。", Reward.Read(sheet.comp_item_info));
            presents.Save();
        }
        return new() { ["chara_id"] = person.Id, ["soul_id"] = id, ["item"] = left };
    }

    [Operation("/api/chara/rankup")]
    static JsonObject RaiseRank(Request request)
    {
        var characters = new Characters(request);
        var person = Wanted(characters, request);
        var wick = request.Text("item_id");
        // The sheet that opens at the next rank sets the price. Where no ordinary sheet asks for
        // that rank, the person can't rise further.
        if (!characters.Serves(wick, person)
            || characters.SheetsOf(person).Find(sheet => !Characters.IsSpecial(sheet) && sheet.release_sheet_rank == person.Rank + 1) is not { } sheet)
            throw new Refusal("errors.parameter.invalid");

        var left = Payment.Take(request, [new('I', wick, (int)sheet.release_sheet_rank_soul_point)], "errors.itembox.shortitem");
        person.Rank++;
        characters.Save();
        // Read after the rank was raised, because the highest level depends on it and caps the
        // level.
        var (level, highest) = (characters.LevelOf(person), characters.HighestLevelOf(person));
        return new()
        {
            ["chara_id"] = person.Id,
            ["chara_rank_after"] = person.Rank,
            ["level"] = level,
            ["max_level"] = highest,
            ["exp"] = person.Exp,
            ["exp_table"] = Characters.Levels.Table(level, highest),
            ["item"] = left,
        };
    }

    /// <summary>
    /// Goes by the present form's id; another form that the person merely owns isn't found.
    /// </summary>
    static Person Wanted(Characters characters, Request request) =>
        characters.FindForm(request.Text("chara_id")) ?? throw new Refusal("errors.member.nosuchchara");
}
