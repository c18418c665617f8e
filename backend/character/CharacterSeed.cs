using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Three people, their first equipment and a party; who is far on has everybody, and plenty to choose from.</summary>
sealed class CharacterSeed : IAccountSeed
{
    const int ReadyLevel = 5;
    const int ReadySlots = 2;

    const string FirstSkill = "r00001";
    const string FirstCoat = "r00101";

    const int Finished = 4;
    /// <summary>Rank, how far level and trust have come, and sheets of souls.</summary>
    static readonly (int Rank, float Share, int Sheets)[] stages = [(Characters.HighestRank, 1f, 3), (3, 0.7f, 2), (2, 0.4f, 1), (1, 0f, 0)];

    /// <summary>The client marks the same three as newcomers.</summary>
    static readonly string[] first = ["c00570", "c01630", "c02350"];

    public void Plant(Request request, AccountStart start)
    {
        var accessories = new Accessories(request);
        if (start == AccountStart.Advanced)
            GiveMany(request, accessories);
        accessories.Save();

        var characters = new Characters(request);
        var everybody = start == AccountStart.Advanced ? request.Server.Masters.Rows<chara_mast_VO>().Select(static row => row.chara_id) : [];
        foreach (var id in first.Union(everybody))
        {
            var person = characters.Give(id);
            // As strong as they are in the prologue.
            person.Exp = Characters.Levels.StartOf(ReadyLevel);
            if (start == AccountStart.Advanced)
                Advance(request, characters, person);
        }

        // The best first: whoever comes later takes what is left.
        var free = accessories.All.OrderByDescending(owned => accessories.RowOf(owned)?.rarity).ToList();
        foreach (var person in characters.All)
            for (var slot = 0; slot < (start == AccountStart.Advanced ? Characters.OpenSlotsOf(person) : ReadySlots); slot++)
            {
                var kind = Characters.KindOfSlot(slot);
                var owned = free.Find(owned => accessories.RowOf(owned) is { accessory_sub_type: "nor" } row && row.accessory_type == kind)
                    ?? GiveFirst(accessories, kind);
                free.Remove(owned);
                person.Slots[slot] = owned.Id;
            }

        characters.Favorites[Characters.MainFavorite] = first[0];
        accessories.Save();
        characters.Save();

        var book = new PartyBook();
        var groups = characters.All.Select(static person => person.Group).ToArray();
        for (var party = 0; party < (start == AccountStart.Advanced ? book.Parties.Count : 1); party++)
            book.Parties[party] = [.. Enumerable.Range(party * 3, 3).Select(place => groups[place % groups.Length])];
        request.Player.Set(book);
    }

    /// <summary>Somebody who can go into a first battle at once. Whoever is there already stays as he is.</summary>
    public static Person GiveReady(Characters characters, Accessories accessories, string id)
    {
        if (characters.FindForm(id) is { } known)
            return known;
        var person = characters.Give(id);
        for (var slot = 0; slot < ReadySlots; slot++)
            person.Slots[slot] = GiveFirst(accessories, Characters.KindOfSlot(slot)).Id;
        characters.Raise(person, ReadyLevel);
        return person;
    }

    static OwnedAccessory GiveFirst(Accessories accessories, string kind) => accessories.Give(kind == "skl" ? FirstSkill : FirstCoat);

    /// <summary>Some have learned all there is; of the others one waits for the last sheet, and the rest are on their way.</summary>
    static void Advance(Request request, Characters characters, Person person)
    {
        var (rank, share, sheets) = (characters.All.Count - 1) switch
        {
            < Finished => (Characters.HighestRank, 1f, 4),
            var later => stages[later % stages.Length],
        };
        person.Rank = rank;
        person.Exp = Characters.Levels.StartOf(Math.Max(1, (int)(characters.HighestLevelOf(person) * share)));
        person.TrustExp = Characters.TrustLevels.StartOf(Math.Max(1, (int)(Characters.HighestTrust * share)));
        foreach (var sheet in request.Server.Masters.Rows<chara_soul_sheet_mast_VO>().Where(sheet => sheet.chara_id == person.Id && sheet.sheet_id <= sheets))
            person.Souls.AddRange(Characters.SoulsOf(sheet));
    }

    /// <summary>Eight of each, from untouched to finished.</summary>
    static void GiveMany(Request request, Accessories accessories)
    {
        foreach (var row in request.Server.Masters.Rows<accessory_mast_VO>().Where(static row => row.chara_id.Length == 0))
            for (var i = 0; i < 8; i++)
            {
                var limitOver = (int)Math.Min(row.max_limit_over, i / 2);
                accessories.Give(row.accessory_id, (int)Math.Max(1, (row.lv_default + row.lv_per_maxlimit * limitOver) * i / 7), limitOver);
            }
    }
}
