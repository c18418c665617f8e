/*
 * Holds the written tables to what the program expects of them, so a missing row shows here and
 * not in play. The field initialiser serves the tables before each test, and the tests read them
 * through the static proxies. Those proxies are shared, which is why the class belongs to the
 * stage collection, whose tests xUnit doesn't run at the same time. Disposing ends the serving.
 */
namespace Tomoshibi.Tests;

/// <summary>The tables of the game as they are written, read through the loader.</summary>
[Collection("stage")]
public sealed class AuthoredTablesTests : IDisposable
{
    readonly MasterTables m_Served = MasterTables.AsWritten();

    public void Dispose() => m_Served.Dispose();

    [Fact]
    public void Everybody_has_words_for_each_hour_and_each_trust()
    {
        // The range from 101 to 109 gives v0101 to v0109.
        string[] kinds = ["v0011", "v0012", "v0013", "v0014", "v0015", "v0016",
            .. Enumerable.Range(101, 9).Select(static n => $"v0{n}"), "v0111", "v0113", "v0115", "v1001", "v1108"];
        foreach (var person in chara_mast_Proxy.m_chara_mast_VOs!.elements)
        {
            // Each costume is checked as an owner of its own, and the person's id is added to the
            // list.
            foreach (var key in person.costume_id.Split(',').Append(person.chara_id))
            {
                // The lowest trust asked for is 1, so a line that needs more doesn't count as
                // present.
                Assert.All(kinds, kind => Assert.NotNull(chara_voice_mast_Proxy.Get_chara_voice_mast_VO_From_TrustLevel(key, 1, [kind], 0)));
                // A lookup may also return lines of other trust levels. Only those of exactly 0,
                // 20 or 35 are counted, and each touch area needs two of them per level.
                foreach (var area in chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(key))
                    Assert.All((int[])[0, 20, 35],
                        trust => Assert.Equal(2, chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel(key, trust, area.voice_id, 0)
                            .Count(line => line.trust_level == trust)));
            }
        }
    }

    [Fact]
    public void Every_face_that_a_voice_shows_is_painted()
    {
        // The face is looked up under the line's own chara_id, so a costume with voices needs its
        // faces as well.
        foreach (var line in chara_voice_mast_Proxy.Asset!.elements)
            Assert.NotNull(chara_anime_mast_Proxy.Get_chara_anim_mast_VO(line.chara_id, (int)line.emote_id));
    }

    [Fact]
    public void The_ids_that_code_names_exist()
    {
        Assert.All(["c00130", "c00570", "c01630", "c02350", "c00690", "c01001"],
            static id => Assert.NotNull(chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)));
        Assert.All(["itm40001", "itm40002", "i00103"], static id => Assert.NotNull(item_mast_Proxy.GetItemMasterFromID(id)));
        Assert.NotNull(accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id("r00001"));
        // The text has to be exactly eleven characters long.
        Assert.Equal(11, text_mast_Proxy.Get_string("OLD_NUMERIC").Length);
    }

    /// <summary>
    /// The values computed for the highest level must equal the maxima written in the table,
    /// without any tolerance.
    /// </summary>
    [Fact]
    public void What_bells_tell_of_the_highest_level_is_reached_there()
    {
        foreach (var row in chara_mast_Proxy.m_chara_mast_VOs!.elements)
        {
            // People gain two raises of the limit: with lv_default 50 and lv_per_maxlimit 10 the
            // level would be 70.
            var person = new CharaVO { chara_id = row.chara_id, level = (int)(row.lv_default + 2 * row.lv_per_maxlimit) };
            // Fills the values from id and level, so both have to be set before.
            person.GetClientMaster();
            Assert.Equal((row.hp_max, row.attack_max, row.defense_max, row.speed_max),
                (person.char_hp, person.char_attack, person.char_defense, person.char_speed));
        }
        // Accessories have their own number of raises. Those with none are left out.
        foreach (var row in accessory_mast_Proxy.m_accessory_mast_VOs!.elements.Where(static row => row.max_limit_over > 0))
        {
            var tool = new AccessoryVO { accessory_id = row.accessory_id, level = (int)(row.lv_default + row.max_limit_over * row.lv_per_maxlimit) };
            tool.GetClientMaster();
            Assert.Equal((row.hp_max, row.attack_max, row.defense_max, row.power_max, row.buff_time_max),
                (tool.current_hp, tool.current_attack, tool.current_defense, tool.current_power, tool.current_buff_time));
        }
    }
}
