/*
 * Starts the loading of two fixed sets of master tables, reports how far it has come, and splits
 * cells into typed lists. mfLoadAll starts the downloaded tables and counts them; callers then
 * poll mfIsLoadAllFinish, which refreshes the progress and returns true when every table is done.
 * The counters are shared static fields, and mfLoadAll must come first because it sets the
 * maximum. The built-in tables have their own pair of methods, which leave the counters alone. The
 * GetList methods keep no state and don't depend on the loading.
 */
using System.Globalization;
using System.Text;

namespace Tomoshibi;

/// <summary>Loads the master tables, in a fixed order, and reads cells that hold several values.</summary>
public static class ExcelMasterUtil
{
    /// <summary>
    /// Pairs a table's load call with its finish test. The accessors are separate classes with
    /// static methods, so delegates are what lets one array hold them all.
    /// </summary>
    readonly record struct Table(Action Load, Func<bool> IsFinished);

    /// <summary>
    /// The number of tables started by the latest mfLoadAll; 0 until it has run.
    /// </summary>
    public static int m_iMasterCountMax;
    /// <summary>
    /// The progress as of the latest poll, not a live value: it changes only inside
    /// mfIsLoadAllFinish.
    /// </summary>
    public static int m_iMasterCountNow;
    /// <summary>
    /// The running count of a poll; it is copied to m_iMasterCountNow only when an unfinished table
    /// ends that poll.
    /// </summary>
    public static int m_iMasterCountTmp;

    /// <summary>
    /// The order is both that of the load calls and that in which progress is counted, so a slow
    /// table near the top holds the number back even when later ones are done. A new table needs
    /// one entry, with both methods from the same accessor; the maximum follows by itself.
    /// </summary>
    static readonly Table[] s_Downloaded =
    [
        new(chara_sort_mast_Proxy.mfLoadAsync, chara_sort_mast_Proxy.mfIsLoadFinish),
        new(login_bonus_mast_Proxy.mfLoadAsync, login_bonus_mast_Proxy.mfIsLoadFinish),
        new(exchange_mast_Proxy.mfLoadAsync, exchange_mast_Proxy.mfIsLoadFinish),
        new(accessory_mast_Proxy.mfLoadAsync, accessory_mast_Proxy.mfIsLoadFinish),
        new(accessory_resonance_mast_Proxy.mfLoadAsync, accessory_resonance_mast_Proxy.mfIsLoadFinish),
        new(accessory_rebirth_cost_mast_Proxy.mfLoadAsync, accessory_rebirth_cost_mast_Proxy.mfIsLoadFinish),
        new(attack_Proxy.mfLoadAsync, attack_Proxy.mfIsLoadFinish),
        new(battle_chapter_mast_Proxy.mfLoadAsync, battle_chapter_mast_Proxy.mfIsLoadFinish),
        new(battle_quest_mast_Proxy.mfLoadAsync, battle_quest_mast_Proxy.mfIsLoadFinish),
        new(battle_quest_dificality_mast_Proxy.mfLoadAsync, battle_quest_dificality_mast_Proxy.mfIsLoadFinish),
        new(battle_quest_rarity_mast_Proxy.mfLoadAsync, battle_quest_rarity_mast_Proxy.mfIsLoadFinish),
        new(battle_quest_mission_mast_Proxy.mfLoadAsync, battle_quest_mission_mast_Proxy.mfIsLoadFinish),
        new(battle_quest_mission_reward_mast_Proxy.mfLoadAsync, battle_quest_mission_reward_mast_Proxy.mfIsLoadFinish),
        new(battle_quest_chara_set_mast_Proxy.mfLoadAsync, battle_quest_chara_set_mast_Proxy.mfIsLoadFinish),
        new(battle_group_mast_Proxy.mfLoadAsync, battle_group_mast_Proxy.mfIsLoadFinish),
        new(request_mast_Proxy.mfLoadAsync, request_mast_Proxy.mfIsLoadFinish),
        new(request_type_mast_Proxy.mfLoadAsync, request_type_mast_Proxy.mfIsLoadFinish),
        new(battle_buff_mast_Proxy.mfLoadAsync, battle_buff_mast_Proxy.mfIsLoadFinish),
        new(buff_cap_mast_Proxy.mfLoadAsync, buff_cap_mast_Proxy.mfIsLoadFinish),
        new(growth_mast_Proxy.mfLoadAsync, growth_mast_Proxy.mfIsLoadFinish),
        new(chain_Proxy.mfLoadAsync, chain_Proxy.mfIsLoadFinish),
        new(chara_image_position_mast_Proxy.mfLoadAsync, chara_image_position_mast_Proxy.mfIsLoadFinish),
        new(chara_leader_skill_level_mast_Proxy.mfLoadAsync, chara_leader_skill_level_mast_Proxy.mfIsLoadFinish),
        new(chara_mast_Proxy.mfLoadAsync, chara_mast_Proxy.mfIsLoadFinish),
        new(chara_soul_mast_Proxy.mfLoadAsync, chara_soul_mast_Proxy.mfIsLoadFinish),
        new(chara_soul_release_mast_Proxy.mfLoadAsync, chara_soul_release_mast_Proxy.mfIsLoadFinish),
        new(chara_soul_sheet_mast_Proxy.mfLoadAsync, chara_soul_sheet_mast_Proxy.mfIsLoadFinish),
        new(chara_special_skill_level_mast_Proxy.mfLoadAsync, chara_special_skill_level_mast_Proxy.mfIsLoadFinish),
        new(chara_story_condition_mast_Proxy.mfLoadAsync, chara_story_condition_mast_Proxy.mfIsLoadFinish),
        new(chara_anime_mast_Proxy.mfLoadAsync, chara_anime_mast_Proxy.mfIsLoadFinish),
        new(chara_gift_mast_Proxy.mfLoadAsync, chara_gift_mast_Proxy.mfIsLoadFinish),
        new(chara_effect_mast_Proxy.mfLoadAsync, chara_effect_mast_Proxy.mfIsLoadFinish),
        new(chara_touch_rect_mast_Proxy.mfLoadAsync, chara_touch_rect_mast_Proxy.mfIsLoadFinish),
        new(chara_trust_level_mast_Proxy.mfLoadAsync, chara_trust_level_mast_Proxy.mfIsLoadFinish),
        new(chara_voice_mast_Proxy.mfLoadAsync, chara_voice_mast_Proxy.mfIsLoadFinish),
        new(chara_zoom_rect_mast_Proxy.mfLoadAsync, chara_zoom_rect_mast_Proxy.mfIsLoadFinish),
        new(chara_attack_rate_mast_Proxy.mfLoadAsync, chara_attack_rate_mast_Proxy.mfIsLoadFinish),
        new(chara_emote_mast_Proxy.mfLoadAsync, chara_emote_mast_Proxy.mfIsLoadFinish),
        new(chara_bgm_mast_Proxy.mfLoadAsync, chara_bgm_mast_Proxy.mfIsLoadFinish),
        new(daily_mission_mast_proxy.mfLoadAsync, daily_mission_mast_proxy.mfIsLoadFinish),
        new(achievement_mast_proxy.mfLoadAsync, achievement_mast_proxy.mfIsLoadFinish),
        new(color_Proxy.mfLoadAsync, color_Proxy.mfIsLoadFinish),
        new(rot_Proxy.mfLoadAsync, rot_Proxy.mfIsLoadFinish),
        new(effect_Proxy.mfLoadAsync, effect_Proxy.mfIsLoadFinish),
        new(enemy_ai_Proxy.mfLoadAsync, enemy_ai_Proxy.mfIsLoadFinish),
        new(enemy_group_ai_Proxy.mfLoadAsync, enemy_group_ai_Proxy.mfIsLoadFinish),
        new(enemy_mast_Proxy.mfLoadAsync, enemy_mast_Proxy.mfIsLoadFinish),
        new(enemy_resist_mast_Proxy.mfLoadAsync, enemy_resist_mast_Proxy.mfIsLoadFinish),
        new(enemy_coop_trigger_motion_mast_Proxy.mfLoadAsync, enemy_coop_trigger_motion_mast_Proxy.mfIsLoadFinish),
        new(event_control_mast_Proxy.mfLoadAsync, event_control_mast_Proxy.mfIsLoadFinish),
        new(event_special_effect_mast_Proxy.mfLoadAsync, event_special_effect_mast_Proxy.mfIsLoadFinish),
        new(gacha_group_mast_proxy.mfLoadAsync, gacha_group_mast_proxy.mfIsLoadFinish),
        new(gacha_mast_Proxy.mfLoadAsync, gacha_mast_Proxy.mfIsLoadFinish),
        new(gacha_control_mast_Proxy.mfLoadAsync, gacha_control_mast_Proxy.mfIsLoadFinish),
        new(gacha_step_mast_Proxy.mfLoadAsync, gacha_step_mast_Proxy.mfIsLoadFinish),
        new(gacha_exchange_bridge_mast_Proxy.mfLoadAsync, gacha_exchange_bridge_mast_Proxy.mfIsLoadFinish),
        new(item_mast_Proxy.mfLoadAsync, item_mast_Proxy.mfIsLoadFinish),
        new(motion_Proxy.mfLoadAsync, motion_Proxy.mfIsLoadFinish),
        new(move_Proxy.mfLoadAsync, move_Proxy.mfIsLoadFinish),
        new(se_Proxy.mfLoadAsync, se_Proxy.mfIsLoadFinish),
        new(user_mast_Proxy.mfLoadAsync, user_mast_Proxy.mfIsLoadFinish),
        new(voice_group_Proxy.mfLoadAsync, voice_group_Proxy.mfIsLoadFinish),
        new(resident_resource_mast_Proxy.mfLoadAsync, resident_resource_mast_Proxy.mfIsLoadFinish),
        new(game_const_mast_Proxy.mfLoadAsync, game_const_mast_Proxy.mfIsLoadFinish),
        new(text_mast_Proxy.mfLoadAsync, text_mast_Proxy.mfIsLoadFinish),
        new(motion_anim_mast_Proxy.mfLoadAsync, motion_anim_mast_Proxy.mfIsLoadFinish),
        new(shop_mast_Proxy.mfLoadAsync, shop_mast_Proxy.mfIsLoadFinish),
        new(tutorial_party_mast_Proxy.mfLoadAsync, tutorial_party_mast_Proxy.mfIsLoadFinish),
        new(tutorial_battle_mast_Proxy.mfLoadAsync, tutorial_battle_mast_Proxy.mfIsLoadFinish),
        new(tutorial_outgame_mast_Proxy.mfLoadAsync, tutorial_outgame_mast_Proxy.mfIsLoadFinish),
        new(compatibility_mast_Proxy.mfLoadAsync, compatibility_mast_Proxy.mfIsLoadFinish),
        new(recommended_force_mast_Proxy.mfLoadAsync, recommended_force_mast_Proxy.mfIsLoadFinish),
        new(award_mast_proxy.mfLoadAsync, award_mast_proxy.mfIsLoadFinish),
        new(pvp_motion_coin_lost_mast_Proxy.mfLoadAsync, pvp_motion_coin_lost_mast_Proxy.mfIsLoadFinish),
        new(pvp_motion_power_rate_mast_Proxy.mfLoadAsync, pvp_motion_power_rate_mast_Proxy.mfIsLoadFinish),
        new(osd_coop_coin_mast_Proxy.mfLoadAsync, osd_coop_coin_mast_Proxy.mfIsLoadFinish),
        new(exchange_ticket_mast_Proxy.mfLoadAsync, exchange_ticket_mast_Proxy.mfIsLoadFinish),
        new(event_achievement_control_mast_proxy.mfLoadAsync, event_achievement_control_mast_proxy.mfIsLoadFinish)
    ];

    /// <summary>
    /// Kept apart from the downloaded tables, so these count neither towards the progress nor
    /// towards the maximum.
    /// </summary>
    static readonly Table[] s_BuiltIn =
    [
        new(internal_loading_tips_Proxy.mfLoadAsync, internal_loading_tips_Proxy.mfIsLoadFinish),
        new(internal_chara_info_load_Proxy.mfLoadAsync, internal_chara_info_load_Proxy.mfIsLoadFinish),
        new(internal_app_error_text_Proxy.mfLoadAsync, internal_app_error_text_Proxy.mfIsLoadFinish),
        new(internal_glimmet_error_text_Proxy.mfLoadAsync, internal_glimmet_error_text_Proxy.mfIsLoadFinish),
        new(internal_text_mast_Proxy.mfLoadAsync, internal_text_mast_Proxy.mfIsLoadFinish),
        new(internal_load_main_Proxy.mfLoadAsync, internal_load_main_Proxy.mfIsLoadFinish),
        new(internal_load_scenario_Proxy.mfLoadAsync, internal_load_scenario_Proxy.mfIsLoadFinish)
    ];

    public static void mfLoadAll()
    {
        // Starts from zero, so that a second call doesn't add its tables to those of the first.
        m_iMasterCountMax = 0;
        foreach (var table in s_Downloaded)
        {
            table.Load();
            m_iMasterCountMax++;
        }
    }

    /// <summary>Counts the tables that are finished before the first unfinished one.</summary>
    public static bool mfIsLoadAllFinish()
    {
        // If the first three tables are finished, the fourth is not and the fifth is, the count
        // stops at 3 and the fifth is not looked at.
        m_iMasterCountTmp = 0;
        foreach (var table in s_Downloaded)
        {
            if (!table.IsFinished())
            {
                m_iMasterCountNow = m_iMasterCountTmp;
                return false;
            }
            m_iMasterCountTmp++;
        }

        // With nothing left unfinished the progress takes the maximum itself, so that a display of
        // one against the other ends full.
        m_iMasterCountNow = m_iMasterCountMax;
        return true;
    }

    /// <summary>A table that the game can't do without is missing: the loading will never finish, and the player must be told.</summary>
    public static bool IsLoadAllFailed() => accessory_mast_Proxy.IsMissing() || accessory_resonance_mast_Proxy.IsMissing() || chara_mast_Proxy.IsMissing();

    /// <summary>
    /// Despite its name it tests nothing; it returns the total that mfLoadAll left behind.
    /// </summary>
    public static int mfIsLoadAllGetCountMax() => m_iMasterCountMax;
    /// <summary>
    /// Calling this alone never moves the number on; mfIsLoadAllFinish has to be polled as well.
    /// </summary>
    public static int mfIsLoadAllGetCountNow() => m_iMasterCountNow;

    /// <summary>
    /// Independent of mfLoadAll: it neither resets nor raises the counters, so it can run before or
    /// after it without disturbing the progress.
    /// </summary>
    public static void mfLoadInternalAll()
    {
        foreach (var table in s_BuiltIn)
            table.Load();
    }

    /// <summary>
    /// Stops at the first unfinished table and changes nothing, so it can be polled freely.
    /// </summary>
    public static bool mfIsLoadInternalAllFinish() => Array.TrueForAll(s_BuiltIn, static table => table.IsFinished());

    /// <summary>A part that is no number is logged and read as 0.</summary>
    public static List<int> GetListInt(string a_value) => GetList(a_value, static part =>
    {
        // Blanks around a number and a leading sign are accepted: "1, -2" gives 1 and -2. An empty
        // part fails, so "1,,3" gives 1, 0, 3 and the later values keep their positions. A number
        // beyond the range of int also becomes 0.
        if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value))
            return value;
        Log.Error("パースエラー:" + part);
        return 0;
    });

    /// <summary>
    /// Unlike GetListInt this is strict: a part that is empty, no number or out of range, such as
    /// "-1", throws, and the caller gets no list at all. An empty cell throws too, since it still
    /// yields one empty part.
    /// </summary>
    public static List<uint> GetListUInt(string a_value) =>
        GetList(a_value, static part => uint.Parse(part, NumberStyles.Integer, CultureInfo.InvariantCulture));
    /// <summary>
    /// As strict as GetListUInt, but negative numbers are allowed, as are values beyond the 32-bit
    /// range.
    /// </summary>
    public static List<long> GetListLong(string a_value) =>
        GetList(a_value, static part => long.Parse(part, NumberStyles.Integer, CultureInfo.InvariantCulture));
    /// <summary>
    /// Covers 0 to 18446744073709551615; a negative number throws.
    /// </summary>
    public static List<ulong> GetListULong(string a_value) =>
        GetList(a_value, static part => ulong.Parse(part, NumberStyles.Integer, CultureInfo.InvariantCulture));
    /// <summary>
    /// The invariant culture fixes the point as decimal sign whatever the device's language, which
    /// leaves the comma free to separate: "0.5,1e3" gives 0.5 and 1000. A part that is no number
    /// throws.
    /// </summary>
    public static List<float> GetListFloat(string a_value) =>
        GetList(a_value, static part => float.Parse(part, NumberStyles.Float, CultureInfo.InvariantCulture));
    /// <summary>
    /// Accepts the same notation as GetListFloat and throws in the same way, but keeps double
    /// precision.
    /// </summary>
    public static List<double> GetListDouble(string a_value) =>
        GetList(a_value, static part => double.Parse(part, NumberStyles.Float, CultureInfo.InvariantCulture));
    /// <summary>
    /// Under the invariant culture a date with slashes is read month first, on every device alike.
    /// A part that is no date throws.
    /// </summary>
    public static List<DateTime> GetListDateTime(string a_value) => GetList(a_value, static part => DateTime.Parse(part, CultureInfo.InvariantCulture));

    /// <summary>The double-quoted items of the cell; all else is skipped, also an item that is still open at the end.</summary>
    public static List<string> GetListString(string a_value)
    {
        var items = new List<string>();
        // Doubles as the state of the scan: null outside quotes, a builder inside them.
        StringBuilder? item = null;
        foreach (var letter in a_value)
        {
            // A quote always opens or closes, as there is no escape for it. Commas inside quotes
            // stay: "a,b" x "c" gives the two items a,b and c, and the x is dropped because no
            // item is open there.
            if (letter != '"')
                item?.Append(letter);
            else if (item is null)
                item = new();
            else
            {
                // A pair of quotes with nothing between them still adds an empty item, whereas a
                // cell without quotes gives an empty list.
                items.Add(item.ToString());
                item = null;
            }
        }

        return items;
    }

    /// <summary>
    /// Only the ends of the cell are trimmed here; blanks around inner commas are left to the
    /// parser. Split returns at least one part, so the result is never empty, and ToList parses at
    /// once, so a failing part throws inside this call.
    /// </summary>
    static List<T> GetList<T>(string cell, Func<string, T> parse) => cell.Trim().Split(',').Select(parse).ToList();
}
