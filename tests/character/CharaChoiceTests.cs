/*
 * Checks CharaChoice, which turns the sort settings, a kind of list and perhaps a party or
 * favourite into the people to show. The constructor writes the tables, loads them and fills the
 * static SVO with three hundred people, and the tests then change the settings and build a new
 * choice for each question. The numbers of the people are spread by remainders, so the expected
 * counts can be worked out by hand. Because SVO is shared, the constructor sets it anew before
 * each test.
 */
namespace Tomoshibi.Tests;

/// <summary>Whom lists show, and in which order: three hundred people of five elements, six types and two rarities.</summary>
[Collection("stage")]
public sealed class CharaChoiceTests : IDisposable
{
    /// <summary>
    /// Ten people in a row share a type, so the six types come round every sixty and each has 50 of
    /// the 300.
    /// </summary>
    static readonly int[] types = [1, 3, 21, 23, 5, 4];

    /// <summary>
    /// The place of a key here is the m_SortKind it is compared with, so the order must match the
    /// kinds CharaChoice knows. Kind 4, for example, is the sum of attack, defence and hp.
    /// </summary>
    static readonly Func<CharaVO, long>[] keys =
    [
        static chara => chara.level, static chara => chara.current_hp, static chara => chara.current_attack,
        static chara => chara.current_defense, static chara => chara.current_attack + chara.current_defense + chara.current_hp,
        static chara => chara.chara_rank, static chara => chara.get_time, static chara => chara.trust_level, static chara => chara.m_chara_mast_VO!.rarity,
    ];

    readonly MasterTables tables = new();

    public CharaChoiceTests()
    {
        tables.Set("chara_sort_mast",
            "chara_sort_id,chara_type,description\n" + string.Join('\n', types.Append(22).Select(static type => $"t{type:00},{type},type{type}")));
        // Person i has the id c, i in four digits, then 0, so 7 gives c00070. Elements go by i % 5
        // (60 people each) and rarity by even or odd (150 each), so one element with one rarity
        // leaves 30. c00001 shares the group g0 with c00000, which the party test needs.
        tables.Set("chara_mast", string.Join('\n', Enumerable.Range(0, 300).Select(static i =>
            $"c{i:0000}0,g{i},{types[i / 10 % 6]},{i % 5 + 1},{(i % 2 == 0 ? 30 : 40)},{1000 + i * 37 % 90},{i * 53 % 70},{i * 71 % 40}")
            .Prepend("chara_id,chara_group_id,chara_type,element_type,rarity,hp_default,attack_default,defense_default")
            .Append("c00001,g0,1,1,30,1,1,1").Append("c90000,tank,22,1,30,1,1,1")));
        // The group few admits three people by id. The group many has an empty list, which must
        // not shut anybody out.
        tables.Set("battle_group_mast", "group_id,chara_id_list,rarity\nfew,\"c00000,c00010,c00030\",0\nmany,,0");
        ExcelMasterUtil.mfLoadAll();
        SVO.continual_battle_room = null;
        SVO.m_CharaSortVO = new();
        SVO.m_CharaSortVO.DisplayCharaSortType();
        SVO.chara_list = new();
        for (var i = 0; i < 300; i++)
            Add($"c{i:0000}0", i);
    }

    public void Dispose() => tables.Dispose();

    /// <summary>
    /// The tables must be loaded before this, since the person's master row is looked up by id.
    /// Levels repeat every 60 people and ranks every 4, so many share a value and the order among
    /// equals gets tested.
    /// </summary>
    static void Add(string id, int i)
    {
        var chara = new CharaVO
        {
            chara_id = id, chara_group_id = "g" + i, level = 1 + i * 7 % 60,
            chara_rank = 1 + i % 4, get_time = i * 13 % 50, trust_level = i * 11 % 45
        };
        chara.GetClientMaster();
        SVO.chara_list.chara.Add(chara);
    }

    static PartyVO Party(string members)
    {
        // Three places are expected, so an empty one needs its space: "c00010 c00020 " splits into
        // two ids and an empty string.
        var ids = members.Split(' ');
        var party = new PartyVO { Ids = [(ids[0], ""), (ids[1], ""), (ids[2], "")] };
        party.SetReference();
        return party;
    }

    static string Order(IEnumerable<CharaVO> people) => string.Join(' ', people.Select(static chara => chara.chara_id));

    [Fact]
    public void Every_kind_orders_everybody_both_ways()
    {
        for (var kind = 0; kind < keys.Length; kind++)
        {
            // Equals are ordered by level and then by id. Descending is the whole list turned
            // round, equals included, which OrderByDescending would not give, as it leaves equals
            // in their old order.
            var ascending = SVO.chara_list.chara.OrderBy(keys[kind]).ThenBy(static chara => chara.level)
                .ThenBy(static chara => chara.chara_id, StringComparer.Ordinal).ToList();
            SVO.m_CharaSortVO.m_SortKind = kind;
            SVO.m_CharaSortVO.m_SortOrderMode = CharaSortVO.SORT_ORDER_MODE_ASCENDING;
            Assert.Equal(Order(ascending), Order(new CharaChoice(SVO.m_CharaSortVO, SortableCharaListType.CHARAINFO).People));
            SVO.m_CharaSortVO.m_SortOrderMode = CharaSortVO.SORT_ORDER_MODE_DESCENDING;
            Assert.Equal(Order(Enumerable.Reverse(ascending)), Order(new CharaChoice(SVO.m_CharaSortVO, SortableCharaListType.CHARAINFO).People));
        }
        // An order mode that is neither ascending nor descending leaves the people as they stand
        // in chara_list.
        SVO.m_CharaSortVO.m_SortOrderMode = 7;
        Assert.Equal(Order(SVO.chara_list.chara), Order(new CharaChoice(SVO.m_CharaSortVO, SortableCharaListType.CHARAINFO).People));
    }

    /// <summary>The player's flags, then what the screen demands: its demands count instead of his flags.</summary>
    [Theory]
    [InlineData("11111", "111111", "11", "", 300, 300)]
    [InlineData("01111", "111111", "11", "", 240, 300)]
    [InlineData("11111", "111101", "11", "", 250, 300)]
    [InlineData("11111", "111111", "01", "", 150, 300)]
    [InlineData("10000", "111111", "01", "", 30, 300)]
    [InlineData("00000", "111111", "11", "", 0, 300)]
    [InlineData("00000", "111111", "11", "element", 60, 60)]
    [InlineData("11111", "000000", "11", "type", 50, 50)]
    [InlineData("11111", "111111", "10", "rarity", 150, 150)]
    [InlineData("11111", "111111", "01", "few", 2, 3)]
    [InlineData("11111", "111111", "11", "many", 300, 300)]
    public void Filters_let_through_whom_they_name(string elements, string charaTypes, string rarities, string demand, int shown, int counted)
    {
        var settings = SVO.m_CharaSortVO;
        (settings.m_ElementFilter, settings.m_TypeFilter, settings.m_RarityFilter) = (Flags(elements), Flags(charaTypes), Flags(rarities));
        var demands = settings.m_FixedSortFilter;
        switch (demand)
        {
            case "element": demands.AddFixedElementFilter(Element.REI); break;
            case "type": demands.AddFixedTypeFilter(CharacterType.BOW); break;
            case "rarity": demands.AddFixedRarityFilter(RarityType.UR); break;
            default: demands.m_EnlistGroupID = demand; break;
        }
        var choice = new CharaChoice(settings, SortableCharaListType.CHARAINFO);
        // FixedCount heeds the demands but not the player's flags. The group few has persons 0, 1
        // and 3; with the first rarity flag off, person 0 (rarity 30) drops out, so 2 are shown of
        // 3 counted.
        Assert.Equal((shown, counted), (choice.People.Count, choice.FixedCount));

        static List<bool> Flags(string flags) => [.. flags.Select(static flag => flag == '1')];
    }

    /// <summary>c00001 is c00000 in another form. Even with every flag off, whoever stands in the place is there to be taken out.</summary>
    [Theory]
    [InlineData("c00000 c00010 c00020", "c00010", 300, "c00010", false)] // the other form of the leader is refused
    [InlineData("c00000 c00010 c00020", "c00000", 300, "", true)] // the leader can't be removed, his other form may follow him
    [InlineData("c00010 c00020 ", "", 301, "", false)]
    [InlineData("c00000 c00010 ", "", 300, "", false)]
    public void A_party_leaves_out_who_is_there_already(string members, string selected, int shown, string first, bool isOwnLeftOut)
    {
        // The other form makes 301 people. It is missing where c00000 holds a place that isn't
        // being changed, which gives 300. If c00000 is the selected leader, he himself is left out
        // instead and c00001 stays.
        Add("c00001", 0);
        var choice = new CharaChoice(SVO.m_CharaSortVO, SortableCharaListType.PARTY, Party(members), selected);
        Assert.Equal((shown, isOwnLeftOut), (choice.People.Count, choice.IsOwnLeftOut));
        // Rows without a selected person have nobody who must stand first, so they end here.
        if (first.Length == 0)
            return;
        Assert.Equal(first, choice.People[0].chara_id);
        SVO.m_CharaSortVO.m_RarityFilter = [false, false];
        Assert.Equal(first, Order(new CharaChoice(SVO.m_CharaSortVO, SortableCharaListType.PARTY, Party(members), selected).People));
    }

    [Theory]
    [InlineData(false, 300, "c00070")]
    [InlineData(true, 299, null)]
    public void The_favourite_stands_first_or_stays_out(bool isSubDefault, int shown, string? first)
    {
        // Person 7 is c00070. For the default of the sub favourites he is left out, which makes
        // 299 and sets IsOwnLeftOut.
        var choice = new CharaChoice(SVO.m_CharaSortVO, SortableCharaListType.FAVORITE, favorite: SVO.chara_list.chara[7], isSubDefaultFavorite: isSubDefault);
        Assert.Equal((shown, isSubDefault), (choice.People.Count, choice.IsOwnLeftOut));
        Assert.Equal(first is not null, choice.People[0].chara_id == "c00070");
    }

    /// <summary>Every person of the game can be found.</summary>
    [Fact]
    public void Nobody_is_hidden_while_every_filter_is_on()
    {
        // The written tables take the place of the small ones from the constructor, and the list
        // is filled again from their rows. Everybody gets the group g0 here, which does no harm
        // because no party is given that could refuse a second form.
        using var written = MasterTables.AsWritten();
        SVO.chara_list = new();
        foreach (var row in chara_mast_Proxy.m_chara_mast_VOs!.elements)
            Add(row.chara_id, 0);
        var settings = new CharaSortVO();
        settings.DisplayCharaSortType();
        Assert.Equal(SVO.chara_list.chara.Count, new CharaChoice(settings, SortableCharaListType.CHARAINFO).People.Count);
    }
}
