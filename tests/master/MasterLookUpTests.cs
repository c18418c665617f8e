/*
 * Checks the lookups of the table proxies: which rows a key finds, in what order, and what stands
 * in when nothing matches. Each test writes small CSV tables into m_Tables, loads the proxies
 * concerned and then queries them; lookups that join tables, such as souls or resonances, have all
 * their tables loaded first. The empty answer differs from lookup to lookup: null, an empty list,
 * the key itself or a fallback row.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class MasterLookUpTests : IDisposable
{
    readonly MasterTables m_Tables = new();

    public void Dispose() => m_Tables.Dispose();

    [Fact]
    public void Constants_are_read_by_their_type()
    {
        using var _ = new Culture("de-DE");
        m_Tables.Set("game_const_mast", "id,param\nHALF,1.5\nLIST,\"100,200,300\"\nADDITIVE_SPEED_CAP,0.5\nBELOW,-1");
        game_const_mast_Proxy.mfLoadAsync();

        // The text must parse as the type asked for: 1.5 read as int gives 0, not 1, and -1 read
        // as uint gives 0.
        Assert.Equal((1.5f, 0), (game_const_mast_Proxy.Get_float("HALF"), game_const_mast_Proxy.Get_int("HALF")));
        Assert.Equal((-1, 0u), (game_const_mast_Proxy.Get_int("BELOW"), game_const_mast_Proxy.Get_uint("BELOW")));
        Assert.Equal([100, 200, 300], game_const_mast_Proxy.Get_IntArray("LIST", ','));
        Assert.Equal("NOBODY", game_const_mast_Proxy.Get_string("NOBODY"));
        Assert.Equal(0.5f, game_const_mast_Proxy.ADDITIVE_SPEED_CAP);
    }

    /// <summary>
    /// The "hi" rows of c1 lie at levels 0, 20, 20 and 45. For level 50, state 1 leads to the tier
    /// at 0, state 2 to the one at 20, and state 0 to the one at 45. The single lookup takes the
    /// first row of its tier, hence "b" where the list gives "bc".
    /// </summary>
    [Theory]
    [InlineData(50, 0, "d", "d")] // past every cap without a trust state
    [InlineData(50, 1, "a", "a")] // speaks as at level 19
    [InlineData(50, 2, "b", "bc")]
    [InlineData(25, 0, "b", "bc")]
    [InlineData(-1, 0, "d", "a")] // nothing is open: the highest line there is, or the first tier
    public void A_person_says_what_the_trust_level_has_opened(int trustLevel, int trustState, string line, string lines)
    {
        m_Tables.Set("chara_voice_mast", "chara_id,voice_id,trust_level,message\nc1,hi,0,a\nc1,hi,20,b\nc1,hi,20,c\nc1,hi,45,d\nc1,bye,0,x\nc2,hi,0,y");
        chara_voice_mast_Proxy.mfLoadAsync();

        var one = chara_voice_mast_Proxy.Get_chara_voice_mast_VO_From_TrustLevel("c1", trustLevel, ["hi"], trustState);
        var all = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel("c1", trustLevel, ["hi"], trustState);
        Assert.Equal(line, one!.message);
        Assert.Equal(lines, string.Concat(all.Select(static row => row.message)));
        // The fallback for a level below every tier stays within the voice ids asked for, so an id
        // without rows still gives null.
        Assert.Null(chara_voice_mast_Proxy.Get_chara_voice_mast_VO_From_TrustLevel("c1", trustLevel, ["song"], trustState));
    }

    [Fact]
    public void The_tier_of_lines_is_the_last_open_one_in_the_tables_order()
    {
        m_Tables.Set("chara_voice_mast", "chara_id,voice_id,trust_level,message\nc1,hi,35,a\nc1,hi,0,b\nc1,hi,20,c");
        chara_voice_mast_Proxy.mfLoadAsync();

        // Level 40 opens all three tiers; the list follows the last open row, c at 20, and not the
        // highest level, a at 35.
        Assert.Equal("c", Assert.Single(chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel("c1", 40, ["hi"], 0)).message);
    }

    [Theory]
    [InlineData("c1", "shown all mine fire")]
    [InlineData("c2", "shown all")]
    [InlineData(null, "shown all")]
    public void An_accessory_resonates_with_those_who_match(string? person, string resonances)
    {
        m_Tables.Set("chara_mast", "chara_id,resonance_element\nc1,fire\nc2,ice");
        // The column is_equip_view decides: 0 is shown whoever wears the accessory, even with c9
        // named; 1 appears in Get but not for equipping; 2 appears only for equipping, and only if
        // chara_id is "null" or the wearer, or if the element fits.
        m_Tables.Set("accessory_resonance_mast",
            "accessory_id,is_equip_view,chara_id,resonance_element,buff_name\na,0,c9,,shown\na,1,,,listed\na,2,null,,all\na,2,c1,,mine\na,2,,fire,fire\nb,0,,,other");
        chara_mast_Proxy.mfLoadAsync();
        accessory_resonance_mast_Proxy.mfLoadAsync();

        var found = accessory_resonance_mast_Proxy.GetForEquip("a", person is null ? null : new CharaVO { chara_id = person });
        Assert.Equal(resonances, string.Join(' ', found.Select(static row => row.buff_name)));
        Assert.Equal(["shown", "listed"], accessory_resonance_mast_Proxy.Get("a").Select(static row => row.buff_name));
    }

    [Fact]
    public void Souls_are_those_of_the_sheets_up_to_the_limit_that_resolve()
    {
        m_Tables.Set("chara_soul_sheet_mast", "chara_id,sheet_id,soul_id\nc1,1,\"s1,lost,s2\"\nc1,2,s1\nc2,1,s2");
        m_Tables.Set("chara_soul_release_mast", "soul_id,soul_type\ns1,atk\ns2,hp\ns3,hp");
        m_Tables.Set("chara_soul_mast", "soul_type,desc,type,set\natk,up\\n{0},sta,1\nhp,x,sta,3");
        chara_soul_sheet_mast_Proxy.mfLoadAsync();
        chara_soul_release_mast_Proxy.mfLoadAsync();
        chara_soul_mast_Proxy.mfLoadAsync();

        // A limit of -1 means no limit. Sheet 1 gives s1 and s2, sheet 2 gives s1 again; "lost"
        // has no release row and is left out, while the repeat is kept.
        Assert.Equal("atk hp atk", string.Join(' ', chara_soul_mast_Proxy.GetAllSoul("c1", -1).Select(static soul => soul.soul_type)));
        Assert.Equal(2, chara_soul_mast_Proxy.GetAllSoul("c1", 1).Count);
        Assert.Empty(chara_soul_mast_Proxy.GetAllSoul("c1", 0));
        Assert.Equal("up\n{0}", chara_soul_mast_Proxy.Get_from_type_set("sta", 1)!.desc);
        Assert.Null(chara_soul_mast_Proxy.Get_from_type_set("sta", -1));
    }

    [Fact]
    public void Curves_are_sorted_by_level_and_missing_ones_are_null()
    {
        m_Tables.Set("growth_mast", "growth_id,level,rate\na,3,30\nb,1,5\na,1,10\na,2,20");
        growth_mast_Proxy.mfLoadAsync();

        Assert.Equal([10, 20, 30], growth_mast_Proxy.GetGrowthTable("a")!.Select(static point => point.rate));
        Assert.Null(growth_mast_Proxy.GetGrowthTable("c"));
    }

    [Fact]
    public void A_gift_without_a_row_of_its_own_is_taken_as_any_other()
    {
        m_Tables.Set("chara_gift_mast", "chara_id,item_id,success_degree\nc1,ETC,good\nc1,a,great\nc2,ETC,good\nc3,ETC,");
        chara_gift_mast_Proxy.mfLoadAsync();

        Assert.Equal(("great", "good"),
            (chara_gift_mast_Proxy.Get_chara_gift_mast_VO("c1", "a")!.success_degree, chara_gift_mast_Proxy.Get_chara_gift_mast_VO("c1", "b")!.success_degree));
        // ETC is left out for c1 because a gift with its own row is there, and kept for c2, which
        // has nothing else; the empty degree of c3 leaves null.
        Assert.Equal(["a"], chara_gift_mast_Proxy.GetSuccessDegrees("c1")!.Keys);
        Assert.Equal(["ETC"], chara_gift_mast_Proxy.GetSuccessDegrees("c2")!.Keys);
        Assert.Null(chara_gift_mast_Proxy.GetSuccessDegrees("c3"));
    }

    [Fact]
    public void An_event_is_found_by_each_of_its_chapters()
    {
        m_Tables.Set("event_control_mast", "event_id,chapter_id\ne1,\"a1,a2\"\ne2,a2");
        m_Tables.Set("chara_mast", "chara_id,chara_group_id,costume_id,buff\nc1,g,\"k10,k11\",\"b1:b9,b2\"\nc2,g,k20,null");
        m_Tables.Set("chara_bgm_mast", "costume_id,bgm_name\nk20,sea\nk10,hill\nc2,sea\nk99,none");
        m_Tables.Set("tutorial_battle_mast", "stage_id,wave,timing,text1\na1-q1,1,2,old\na1-q1,1,2,new");
        event_control_mast_Proxy.mfLoadAsync();
        chara_mast_Proxy.mfLoadAsync();
        chara_bgm_mast_Proxy.mfLoadAsync();
        tutorial_battle_mast_Proxy.mfLoadAsync();

        Assert.Equal("e1", event_control_mast_Proxy.GetEventControlMastFromChapterId("a2")!.event_id);
        Assert.Null(event_control_mast_Proxy.GetEventControlMastFromChapterId("a1,a2"));
        // "k1" is no whole costume id; it is found as a part of the cell "k10,k11".
        Assert.Equal("c1", chara_mast_Proxy.Get_chara_id_From_cos_id("k1"));
        // Songs come in the order of chara_bgm_mast, each once: "sea" is reached through costume
        // k20 and again through the id c2, while k99 belongs to nobody in g.
        Assert.Equal(["sea", "hill"], chara_bgm_mast_Proxy.GetAllCostumeBgmFromCharaGroupID("g"));
        Assert.Single(chara_mast_Proxy.Get_chara_mast_VOs_From_buff_id("b2"));
        // In "b1:b9" the part after the colon is not matched as a buff id.
        Assert.Empty(chara_mast_Proxy.Get_chara_mast_VOs_From_buff_id("b9"));
        // Of two rows for one stage, wave and timing the later wins, unlike the events above,
        // where the earlier e1 is found for a2.
        Assert.Equal("new", tutorial_battle_mast_Proxy.GetTutorialBattle("a1", "q1", 1, 2)!.text1);
    }
}
