using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

public sealed partial class Characters
{
    const uint SpecialSheet = 4;
    const int HighRarity = 40;
    const string Wick = "itm40001", LargeWick = "itm40002";

    /// <summary>What the person's ranks ask for.</summary>
    public string WickOf(Person person) => RowOf(person.Id)?.rarity >= HighRarity ? LargeWick : Wick;
    /// <summary>The large one serves everybody.</summary>
    public bool Serves(string wick, Person person) => wick == LargeWick || wick == WickOf(person);

    public List<chara_soul_sheet_mast_VO> SheetsOf(Person person) => [.. Masters.Rows<chara_soul_sheet_mast_VO>().Where(sheet => sheet.chara_id == person.Id)];
    public static string[] SoulsOf(chara_soul_sheet_mast_VO sheet) => sheet.soul_id.Split(',', StringSplitOptions.RemoveEmptyEntries);
    public static bool IsSpecial(chara_soul_sheet_mast_VO sheet) => sheet.sheet_id == SpecialSheet;
    public static bool IsComplete(Person person, chara_soul_sheet_mast_VO sheet) => Array.TrueForAll(SoulsOf(sheet), person.Souls.Contains);

    /// <summary>How many threads of the special sheet are woven.</summary>
    public int LastThreadsOf(Person person) => SheetsOf(person).Where(IsSpecial).SelectMany(SoulsOf).Count(person.Souls.Contains);

    /// <summary>Rank and level open a sheet; the special one waits until all others are complete.</summary>
    public bool IsOpen(Person person, chara_soul_sheet_mast_VO sheet) => IsSpecial(sheet)
        ? SheetsOf(person).TrueForAll(other => IsSpecial(other) || IsOpen(person, other) && IsComplete(person, other))
        : person.Rank >= sheet.release_sheet_rank && LevelOf(person) >= sheet.release_sheet_level;
}
