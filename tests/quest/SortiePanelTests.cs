/*
 * Builds single panels of the page before a battle from their copied layouts and reads which nodes
 * are active and what the texts say. The constructor loads the master tables and puts the two
 * managers into the static SA before a test copies a panel. Player, stock and helpers are set in
 * the static SVO, from which the panels take them, so they have to be there before the panel is
 * made.
 */
namespace Tomoshibi.Tests;

/// <summary>The party before it leaves, without figures and without a server.</summary>
public sealed class SortiePanelTests : Stage
{
    public SortiePanelTests()
    {
        MasterTables.AsWritten();
        SA.m_MaterialManager = new Node("materials").Add<MaterialManager>();
        SA.m_AssetBundleManager = new Node("bundles").Add<AssetBundleManager>();
    }

    static QuestVO Quest(string chapter = "a00002")
    {
        var quest = new QuestVO { chapter_id = chapter, quest_id = "q00001" };
        quest.GetClientMaster();
        return quest;
    }

    /// <summary>The stock's icons from the left: lit, used up by the next battle, or empty.</summary>
    static string Stock(Node panel) =>
        string.Concat(panel.GetAll<QuestBoostIconCtrl>(true)
            .Select(static icon => icon.Node.Find("Light") is { Active: true } light ? light.Get<Image>()!.Color == Color.White ? 'o' : 'x' : '-'));

    /// <summary>
    /// In the icons, o is lit, x is what the next battle uses and - is empty: a stock of 3 with the
    /// boost on reads oox. It stays at home when it isn't wanted, when none is left, for the event
    /// types G and P2, and in chapter a00001. The player's wish in m_IsExpBoost is kept even then.
    /// </summary>
    [Theory]
    [InlineData(3, true, "", "a00002", true, "oox", "学びの灯 つける")]
    [InlineData(3, false, "", "a00002", false, "ooo", "学びの灯 つけない")]
    [InlineData(1, true, "E6", "a00002", true, "x--", "学びの灯 つける")]
    [InlineData(0, true, "", "a00002", false, "---", "学びの灯を足す")]
    [InlineData(2, true, "G", "a00002", false, "oo-", "学びの灯 つけない")]
    [InlineData(2, true, "P2", "a00002", false, "oo-", "学びの灯 つけない")]
    [InlineData(2, true, "", "a00001", false, "oo-", "学びの灯 つけない")]
    public void A_boost_goes_along_where_there_is_one_and_the_quest_allows_it(int stock,
        bool isWanted, string eventType, string chapter, bool goesAlong, string icons, string title)
    {
        var panel = Copy<QuestPartyGroupCtrl>("quest/sortie/party");
        SVO.user_data = new() { exp_boost = new(stock, 3, 60, 0) };
        SVO.m_IsExpBoost = isWanted;
        // Its quest decides too; the row of the quest is left empty.
        var quest = Quest(chapter);
        panel.Make(new(), null, eventType, quest, false, false, null, null, null);
        panel.Set(new(), new() { event_type = eventType }, null);
        Assert.Equal((goesAlong, icons, isWanted), (panel.IsUseExpBooster(), Stock(panel.Node), SVO.m_IsExpBoost));
        Assert.Contains(title, panel.Node.GetAll<Text>(true).Select(static text => text.Value));
    }

    /// <summary>It may have come back while the others get ready. The room was told that there is none.</summary>
    [Fact]
    public void A_light_that_comes_after_one_is_ready_stays_at_home()
    {
        var panel = Copy<QuestPartyGroupCtrl>("quest/sortie/party");
        SVO.user_data = new() { exp_boost = new(1, 3, 60, 0) };
        SVO.m_IsExpBoost = true;
        // The player is already ready here, so the light stays whole and reads o--, where the same
        // stock of 1 would otherwise read x--.
        panel.Make(new CoopPartyVO { player = new() { phase = CoopPlayerVO.PHASE_MATCHING_READY } }, Quest("a00002"), null, false, "U");
        panel.Set(new(), new() { event_type = "U" }, null);
        Assert.Equal((false, "o--"), (panel.IsUseExpBooster(), Stock(panel.Node)));
    }

    /// <summary>
    /// Chapter a00001 and event type G fix the places, so nobody can be chosen there. An open place
    /// shows Choose and Select, the helper's place only Select, and nothing at all if no helper can
    /// be chosen.
    /// </summary>
    [Theory]
    [InlineData("", "a00002", false, true, "Choose Select")]
    [InlineData("", "a00002", true, true, "Select")]
    [InlineData("", "a00002", true, false, "")]
    [InlineData("", "a00001", false, true, "Fixed")]
    [InlineData("G", "a00002", false, true, "Fixed")]
    [InlineData("E6", "a00002", false, true, "Choose Select")]
    public void An_empty_place_says_whether_somebody_can_be_chosen(string eventType, string chapter, bool isHelper, bool canChooseHelper, string shown)
    {
        var place = Copy<QuestPartyCharaCtrl>("quest/sortie/member");
        place.MakeInfo(isHelper ? 3 : 1, null, eventType, Quest(chapter).IsPrologueChapter(), isHelper, canChooseHelper);
        Assert.Equal(shown, string.Join(' ', new[] { "Choose", "Fixed", "Waiting", "Skills", "Info", "Select" }.Where(name => place.Node.Find(name)!.Active)));
        Assert.True(place.IsLoaded() && place.IsEmpty());
    }

    /// <summary>
    /// The shares have to add up to 100. Rounding 33.5 and 66.5 each for itself could give 34 and
    /// 67, which is 101; here 0.335 has to give 33 and 67.
    /// </summary>
    [Theory]
    [InlineData(0f, 0, 100)]
    [InlineData(0.335f, 33, 67)]
    [InlineData(0.5f, 50, 50)]
    [InlineData(0.666f, 67, 33)]
    [InlineData(1f, 100, 0)]
    public void Both_sides_of_a_room_make_a_hundred(float won, int ours, int theirs)
    {
        var gauge = Copy<ContinualBattleRoomSuppressionGaugeCtrl>("quest/sortie/room_gauge");
        gauge.Init(won, false);
        // The first two texts are the shares, and what follows the number is a size tag, cut off
        // at its bracket.
        string[] shares = [.. gauge.Node.GetAll<Text>(true).Select(static text => text.Value.Split('<')[0]).Take(2)];
        Assert.Equal([$"{ours}", $"{theirs}"], shares);
        Assert.Equal(won >= 1f, gauge.Node.Find("Again")!.Active);
    }

    [Fact]
    public void Helpers_have_somebody_for_the_tab_and_whoever_is_chosen_keeps_strangers_away()
    {
        HelperVO Lending(params (FavoriteCharaIndex Place, string Id)[] people)
        {
            var helper = new HelperVO { favorite = new(null) };
            foreach (var (place, id) in people)
                helper.favorite.chara_array[(int)place] = new() { chara_id = id };
            return helper;
        }

        SVO.helper_list = [Lending((FavoriteCharaIndex.MAIN, "c01001")),
            Lending((FavoriteCharaIndex.SUB_GI, "c00570")), Lending((FavoriteCharaIndex.SUB_DEFAULT, "c01630"))];
        var list = Copy<QuestHelperListCtrl>("quest/sortie/helper_list");
        list.Node.Active = true;
        list.Init(Quest());
        int Rows(FavoriteCharaIndex tab)
        {
            list.UpdateList(tab);
            return list.Node.GetAll<QuestHelperCtrl>().Count();
        }
        // Two rows under SUB_DEFAULT, though one helper lends somebody for that very place, show
        // that the tab also takes a helper without such an entry. SUB_REI stays empty.
        Assert.Equal((2, 1, 0), (Rows(FavoriteCharaIndex.SUB_DEFAULT), Rows(FavoriteCharaIndex.SUB_GI), Rows(FavoriteCharaIndex.SUB_REI)));

        HelperVO? chosen = null;
        // Counting the rows left the list on SUB_REI, which has none, so there would be no plate
        // to tap.
        list.UpdateList(FavoriteCharaIndex.SUB_GI);
        // Taps before the list rests decide nothing.
        foreach (var (isResting, isBringing) in new[] { (false, true), (true, false) })
        {
            // The callback hears of the tap both times, but its answer decides: false leaves the
            // random helper in the party, true puts the chosen one in its place.
            list.SetOnHelperClickCallback(helper =>
            {
                chosen = helper;
                return isResting;
            });
            list.Node.GetAll<ButtonCtrl>().First(static button => button.Name == "Plate").OnPointerClick(new());
            Assert.Equal((isBringing, SVO.helper_list[1]), (list.IsBringingRandomHelper(), chosen));
        }
    }
}
