/*
 * Holds one draw on offer together with its steps and the step that is current. The constructor
 * copies its arguments, settles the step number, and derives the current step and then its
 * currency from it, so these lines must keep their order. Three display switches come from the
 * master row found by gacha_control_id. The properties have no setters, but the list of steps is
 * the caller's own and is not copied.
 */
namespace Tomoshibi;

/// <summary>One of the draws on offer, with its steps.</summary>
public sealed class GachaGroupVO
{
    /// <summary>
    /// Values of gacha_type that the code compares with: GachaProxy.IsUsedUp drops only Normal
    /// draws, and IsBox looks for Box.
    /// </summary>
    public const string Normal = "normal", Box = "box";

    public GachaGroupVO(string gacha_control_id, string gacha_type, int max_time, int term_times, long term_reset_time, long publish_fromdt,
        long publish_todt, int current_step_no, long current_step_reset_timing, int current_reset_box_count, bool can_reset_box, int ceil_count,
        int current_all_count, string banner_image_url, string top_image_url, string detail_image_url, long data_update_time,
        long banner_last_data_update_time, long top_last_data_update_time, long detail_last_data_update_time, List<GachaVO> gacha)
    {
        (this.gacha_control_id, this.gacha_type, this.max_time, this.term_times, this.term_reset_time) =
            (gacha_control_id, gacha_type, max_time, term_times, term_reset_time);
        (this.publish_fromdt, this.publish_todt, this.current_step_reset_timing) = (publish_fromdt, publish_todt, current_step_reset_timing);
        (this.current_reset_box_count, this.can_reset_box, this.ceil_count, this.current_all_count) =
            (current_reset_box_count, can_reset_box, ceil_count, current_all_count);
        (this.banner_image_url, this.top_image_url, this.detail_image_url, this.data_update_time) =
            (banner_image_url, top_image_url, detail_image_url, data_update_time);
        (this.banner_last_data_update_time, this.top_last_data_update_time, this.detail_last_data_update_time) =
            (banner_last_data_update_time, top_last_data_update_time, detail_last_data_update_time);
        this.gacha = gacha;
        // A 0 counts as step 1, so the search below looks for the first step; a 3 stays 3.
        this.current_step_no = current_step_no == 0 ? 1 : current_step_no;
        // Needs "this." because the bare name is the parameter, which may still be 0. Find gives
        // null when no step has the number.
        nowStepGacha = gacha.Find(step => step.step_no == this.current_step_no);
        // Asks the current step for its currency at index 0; without a current step the currency
        // is UNDEFIND.
        m_CurrencyType = nowStepGacha?.GetGachaCurrencyType(0) ?? CurrencyType.UNDEFIND;
        // Without a master row the constructor ends here and the three switches stay false, so
        // anything that must always be set belongs above this line. The first two switches are on
        // for any value but 0, the last only for exactly 1.
        if (gacha_control_mast_Proxy.GetGachaControlMasterFromID(gacha_control_id) is not { } row)
            return;
        (term_display, gacha_help, show_mini_chara) = (row.term_display != 0, row.gacha_help != 0, row.present_mini_chara == 1);
    }

    public string gacha_control_id { get; }
    public string gacha_type { get; }
    /// <summary>Spins of a term, or resets of a box; without a limit when not above 0.</summary>
    public int max_time { get; }
    public int term_times { get; }
    public long term_reset_time { get; }
    public long publish_fromdt { get; }
    public long publish_todt { get; }
    public int current_step_no { get; }
    public long current_step_reset_timing { get; }
    public List<GachaVO> gacha { get; }
    /// <summary>
    /// Null when no step carries current_step_no, so check it before use.
    /// </summary>
    public GachaVO? nowStepGacha { get; }
    public CurrencyType m_CurrencyType { get; }
    public bool term_display { get; }
    public int current_reset_box_count { get; }
    public bool can_reset_box { get; }
    /// <summary>Prizes until a sure one; 0 without one.</summary>
    public int ceil_count { get; }
    public int current_all_count { get; }
    public string banner_image_url { get; }
    public string top_image_url { get; }
    /// <summary>Several help pages are joined by ":".</summary>
    public string detail_image_url { get; }
    public long data_update_time { get; }
    public long banner_last_data_update_time { get; }
    public long top_last_data_update_time { get; }
    public long detail_last_data_update_time { get; }
    public bool gacha_help { get; }
    public bool show_mini_chara { get; }

    public bool IsBox => gacha_type == Box;
}
