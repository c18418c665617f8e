/*
 * Checks the lookups over battle tables with small tables written for each case: which row wins,
 * what stands in for a missing one, and what is returned when nothing fits. A test sets a table,
 * calls mfLoadAsync on its proxy and then asks the proxy. The proxies are static and keep their
 * rows, so the class shares the stage collection and each test loads what it needs. The order of
 * rows is often part of the case.
 */
namespace Tomoshibi.Tests.Master;

[Collection("stage")]
public sealed class BattleTablesTests : IDisposable
{
    readonly MasterTables m_Tables = new();

    public void Dispose() => m_Tables.Dispose();

    [Fact]
    public void An_action_table_answers_for_owners_until_the_new_rows_are_there()
    {
        m_Tables.Set("attack", "chara_id,id,power\nplayer,1,1\nc1,1,2\nc1,1,3\nplayer,2,4");
        attack_Proxy.mfLoadAsync();
        // Of the two rows for c1 the first one answers. Ids are compared with case, so C1 finds
        // nothing.
        Assert.Equal(2, attack_Proxy.GetAttackMasterFromID("c1")!.power);
        Assert.Null(attack_Proxy.GetAttackMasterFromID("C1"));
        // Row 0 gives way to the later rows of c1, which is more specific and has the same id. Row
        // 3 has an id of its own and stays.
        Assert.Equal([1, 2, 3], attack_Proxy.PositionsOf(["c1", "player"]));

        // While the answer is held back, the proxy reports an unfinished load and goes on
        // answering from the old rows. AnswerAll then replaces them.
        m_Tables.Hold = true;
        m_Tables.Set("attack", "chara_id,id,power\nc1,1,9");
        attack_Proxy.mfLoadAsync();
        Assert.Equal((false, 2f), (attack_Proxy.mfIsLoadFinish(), attack_Proxy.GetAttackMasterFromID("c1")!.power));
        m_Tables.AnswerAll();
        Assert.Equal((true, 9f), (attack_Proxy.mfIsLoadFinish(), attack_Proxy.GetAttackMasterFromID("c1")!.power));
    }

    [Fact]
    public void A_character_plays_its_own_animations_where_it_has_some()
    {
        // The second row of c1 must have no effect, and its empty guard in the first row means
        // that it has none of its own.
        m_Tables.Set("motion_anim_mast", """
            chara_id,attack1_1,guard,effect_attack1,effect_attack1_offset,effect_thrust,effect_thrust_offset
            default,attack1,guard,slash,9,stab,9
            c1,lantern_swing,,own_slash,0,,0.5
            c1,second,second,,0,,0
            """);
        motion_anim_mast_Proxy.mfLoadAsync();

        // The name asked for is found in the default row and replaced by what the owner has in the
        // same column. An empty cell, or an owner without a row, leaves the name as it is.
        Assert.Equal(("lantern_swing", "guard", "attack1"),
            (motion_anim_mast_Proxy.Get_anim("c1", "attack1"), motion_anim_mast_Proxy.Get_anim("c1", "guard"),
                motion_anim_mast_Proxy.Get_anim("c2", "attack1")));
        // The owner's offset counts only beside an effect of its own. So slash gives 0, a real
        // value, while the 0.5 beside the empty effect_thrust is ignored and the caller's 7
        // returned. The default row's 9 isn't used for c2 either.
        Assert.Equal((0f, 7f, 7f, 7f),
            (motion_anim_mast_Proxy.Get_anim_offset("c1", "slash", 7), motion_anim_mast_Proxy.Get_anim_offset("c1", "stab", 7),
                motion_anim_mast_Proxy.Get_anim_offset("c1", "", 7), motion_anim_mast_Proxy.Get_anim_offset("c2", "slash", 7)));
        Assert.Equal("attack1", motion_anim_mast_Proxy.Get_motion_anim_VO_From_id("default")!.attack1_1);
        // The default row can be fetched by id but isn't listed as an owner.
        Assert.Null(motion_anim_mast_Proxy.Get_anim_list("default"));
    }

    /// <summary>
    /// The numbers are fixed, unlike those of string.GetHashCode, which in .NET differ from one
    /// process to the next. The empty id has a hash too.
    /// </summary>
    [Theory]
    [InlineData("", 371857150)]
    [InlineData("a", 372029373)]
    [InlineData("abc", 1099313834)]
    public void Buffs_are_named_by_a_hash_that_never_changes(string id, int hash) => Assert.Equal(hash, battle_buff_mast_Proxy.HashOf(id));

    [Fact]
    public void A_buff_is_found_by_its_id_and_by_its_hash()
    {
        m_Tables.Set("battle_buff_mast", "id,type\nlight,1\nwarm,2\nlight,3");
        battle_buff_mast_Proxy.mfLoadAsync();

        // With light written twice, the id leads to the first row and the hash to the last.
        Assert.Equal((1, 3), (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id("light")!.type,
            battle_buff_mast_Proxy.Get_buff_mast_VO_From_hash(battle_buff_mast_Proxy.HashOf("light"))!.type));
        Assert.Null(battle_buff_mast_Proxy.Get_buff_mast_VO_From_id("null"));
        // Zero is the hash of no row here and gives null.
        Assert.Null(battle_buff_mast_Proxy.Get_buff_mast_VO_From_hash(0));
    }

    /// <summary>
    /// Only a bonus above zero makes a weak point, so stone with 0 and -1 has none. Two races that
    /// share an element name it twice, as light is for ghost and lamp. Light comes before soil
    /// although the table has soil first.
    /// </summary>
    [Theory]
    [InlineData("ghost", "soil", "light soil")]
    [InlineData("ghost lamp", "light", "light light soil")]
    [InlineData("stone", "fire", "")]
    [InlineData("", "fire", "")]
    public void Races_have_weak_points(string races, string element, string weakPoints)
    {
        m_Tables.Set("compatibility_mast", "attack_element,target_race,bonus\nsoil,ghost,0.5\nlight,ghost,0.5\nlight,lamp,0.2\nfire,stone,0\nspecial,stone,-1");
        compatibility_mast_Proxy.mfLoadAsync();

        // Without this option an empty text would become one race with an empty name instead of no
        // race.
        var list = races.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(weakPoints, string.Join(' ', compatibility_mast_Proxy.GetWeakPointTypes(list)));
        Assert.Equal((weakPoints != "", weakPoints != ""),
            (compatibility_mast_Proxy.HasWeakPoint(list, element), compatibility_mast_Proxy.HasAnyWeakPoint(list)));
        Assert.Equal(2, compatibility_mast_Proxy.GetRaceBonusList("light")!.Count);
        // An element without rows gives null, not an empty list.
        Assert.Null(compatibility_mast_Proxy.GetRaceBonusList("wind"));
    }

    [Fact]
    public void Quests_know_their_chapter_and_their_map()
    {
        m_Tables.Set("battle_quest_mast", "chapter_id,quest_id,tutorial_progress\na,q1,0\nb,q2,-1\na,q3,25");
        battle_quest_mast_Proxy.mfLoadAsync();

        // The number counts from zero within the chapter: q3 is the second quest of a and gets 1,
        // though q2 of another chapter stands between. An unknown quest also gets 0, so the number
        // alone doesn't tell that it exists.
        Assert.Equal(("a", 1, "", 0), (battle_quest_mast_Proxy.Get_chapter_id_From_quest_id("q3"), battle_quest_mast_Proxy.Get_quest_number_From_quest_id("q3"),
            battle_quest_mast_Proxy.Get_chapter_id_From_quest_id("q9"), battle_quest_mast_Proxy.Get_quest_number_From_quest_id("q9")));
        // Any progress other than zero is included, the negative one too.
        Assert.Equal(["q2", "q3"], battle_quest_mast_Proxy.Get_battle_quest_VOs_From_tutorial_progress().Select(static row => row.quest_id));
        // Difficulty and rarity are filled up to two digits, 3 becoming 03, and longer numbers
        // such as 123 are left whole.
        Assert.Equal("c1-q2-03-01", battle_quest_rarity_mast_Proxy.GetBattleMapFileName("c1", "q2", 3, 1));
        Assert.Equal("c1-q2-123-12",
            battle_quest_rarity_mast_Proxy.GetBattleMapFileName(new() { chapter_id = "c1", quest_id = "q2", dificality = 123, rarity = 12 }));
    }

    [Fact]
    public void A_chapter_ends_with_its_last_lord_though_a_story_follows()
    {
        // In a, the S quest after q3 doesn't keep it from being the last lord, while q1 has
        // another B quest after it. In b, an N quest follows q5, so that chapter has no such lord.
        m_Tables.Set("battle_quest_mast", "chapter_id,quest_id,battle_type\na,q1,B\na,q2,N\na,q3,B\na,q4,S\nb,q5,B\nb,q6,N");
        battle_quest_mast_Proxy.mfLoadAsync();

        var last = new[] { "a", "b" }.SelectMany(battle_quest_mast_Proxy.Get_battle_quest_VO_list_From_id)
            .Where(static row => new QuestVO { chapter_id = row.chapter_id, m_battle_quest_mast_VO = row }.IsLastLordOfChapter());
        Assert.Equal(["q3"], last.Select(static row => row.quest_id));
    }

    /// <summary>
    /// A row of the enemy's own comes first. Otherwise the id decides between the shared rows, and
    /// only if the caller allows it; without that permission the result is null.
    /// </summary>
    [Theory]
    [InlineData("o05010", true, "o05010")]
    [InlineData("o07120", true, "boss")]
    [InlineData("o08410", true, "common")]
    [InlineData("o07120", false, null)]
    public void Enemies_without_resistances_have_those_of_their_rank(string enemy, bool orDefault, string? row)
    {
        m_Tables.Set("enemy_resist_mast", "enemy_id\ncommon\nboss\nnamed_boss\no05010");
        enemy_resist_mast_Proxy.mfLoadAsync();
        Assert.Equal(row, enemy_resist_mast_Proxy.GetOrDefault(enemy, orDefault)?.enemy_id);
    }

    [Fact]
    public void Enemies_without_rows_announce_their_attacks()
    {
        // No rows are served for this table, so what is read next is built in.
        enemy_coop_trigger_motion_mast_Proxy.mfLoadAsync();
        var row = enemy_coop_trigger_motion_mast_Proxy.DefaultVo!;
        // The two lists belong together by position: the last motion, 100, goes with type 90, and
        // the nine before it with 10.
        Assert.Equal([20010, 30100, 30200, 30300, 30400, 30500, 30600, 30700, 30800, 100], row.motion_id);
        Assert.Equal([10, 10, 10, 10, 10, 10, 10, 10, 10, 90], row.trigger_type);
    }

    /// <summary>
    /// A fitting chapter outweighs a fitting person, and a person outweighs the group alone,
    /// whatever the order of rows. Between equals the later row wins, as the fifth case shows with
    /// 3 over 1. NULL in either case counts as empty. In the last case another person or chapter
    /// rules a row out, and group 0 without a person doesn't fit.
    /// </summary>
    [Theory]
    [InlineData("0,X,,1 1,,C,2 0,X,C,3", 3)]
    [InlineData("0,X,,1 1,,C,2", 2)]
    [InlineData("1,,,1 0,X,,2", 2)]
    [InlineData("0,X,,1 1,,,2", 1)]
    [InlineData("1,NULL,,1 3,,,2 1,,null,3", 3)]
    [InlineData("0,,C,1 1,Y,,2 1,,D,3", 0)]
    public void The_row_that_says_most_tells_how_many_coins_somebody_carries(string rows, int limit)
    {
        m_Tables.Set("osd_coop_coin_mast", "chara_type_group,chara_id,chapter_id,limit_coin\n" + rows.Replace(' ', '\n'));
        osd_coop_coin_mast_Proxy.mfLoadAsync();
        // No fitting row gives null, which is counted as 0 coins here.
        Assert.Equal(limit, osd_coop_coin_mast_Proxy.Get(CharacterType.NORMAL, "X", "C")?.limit_coin ?? 0);
    }

    [Fact]
    public void An_owner_without_a_rate_of_its_own_keeps_the_callers()
    {
        // An id of -1 holds the rate for the owner as a whole. So a has a rate only for motion 5,
        // and b has a general one.
        m_Tables.Set("pvp_motion_coin_lost_mast", "chara_id,id,lost_rate\na,5,0.5\nb,-1,0.25");
        pvp_motion_coin_lost_mast_Proxy.mfLoadAsync();

        var rate = 1f;
        // A lookup that fails must leave the referenced rate untouched, since callers go on with
        // the value they put in.
        Assert.False(pvp_motion_coin_lost_mast_Proxy.TryGetCoinLostRate("a", ref rate));
        Assert.Equal(1, rate);
        Assert.True(pvp_motion_coin_lost_mast_Proxy.TryGetMotionCoinLostRate("a", 5, ref rate));
        Assert.Equal(0.5f, rate);
        Assert.True(pvp_motion_coin_lost_mast_Proxy.TryGetCoinLostRate("b", ref rate));
        Assert.Equal(0.25f, rate);
    }
}
