/*
 * Part of the accessory icon that writes the value a list is sorted by, or shows stars for the
 * limit break. DispSortRule clears the former display, picks title and value by the rule, and then
 * refreshes the touch colours through the other part of the class. SetDefaultLevel fills the same
 * value text for an accessory that is not owned. Both read Data and show nothing new when it holds
 * no accessory.
 */
using System.Globalization;
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>Below the icon stands the value by which its list is sorted.</summary>
public sealed partial class AccessoryCtrl
{
    [Wired] Image m_StarBlank0 = null!, m_StarBlank1 = null!, m_StarBlank2 = null!;
    [Wired] Image m_Star0 = null!, m_Star1 = null!, m_Star2 = null!;
    [Wired] Text m_TitleText = null!, m_ValueText = null!;

    /// <summary>Without the flag it is cleared.</summary>
    public void DispSortRule(bool flg, int sortRule)
    {
        // Cleared before any return, so an icon that is used again keeps nothing from its former
        // rule.
        ShowStars(0, 0);
        (m_TitleText.Value, m_ValueText.Value) = ("", "");
        if (!flg || Data?.AccessoryVo is not { } accessory)
            return;

        // This rule has no arm in the switch below, so it shows stars and leaves both texts empty.
        if (sortRule == SORT_KIND_LIMIT_BREAK)
            ShowStars(accessory.max_limit_over, (int)accessory.limit_over);
        // Rarity and order of receipt have no figure of their own here and show the level. An
        // empty key means no title: the cool time shows only its number and unit.
        var (key, value) = sortRule switch
        {
            SORT_KIND_ACCESSORY_LEVEL or SORT_KIND_RARITY or SORT_KIND_GET_ORDER => ("ACCESSORY_SORT_LV", LevelOf(accessory.level, accessory.max_level)),
            SORT_KIND_POW => ("ACCESSORY_SORT_POW",
                accessory.is_no_display_effect_value
                    ? " " + text_mast_Proxy.Get_string("PARAM_NOTHING")
                    : accessory.current_power.ToString(CultureInfo.InvariantCulture)),
            SORT_KIND_HP => ("ACCESSORY_SORT_HP", accessory.current_hp.ToStringParam(false, true)),
            SORT_KIND_POWER => ("ACCESSORY_SORT_ATK", accessory.current_attack.ToStringParam(false, true)),
            SORT_KIND_DEFENSE => ("ACCESSORY_SORT_DEF", accessory.current_defense.ToStringParam(false, true)),
            SORT_KIND_COOL_TIME => ("", accessory.current_cooltime.ToString(CultureInfo.InvariantCulture) + text_mast_Proxy.Get_string("ACCESSORY_SECOND")),
            SORT_KIND_TOTAL_POWER => ("ACCESSORY_SORT_TOTAL_POWER", accessory.current_total.ToStringParam(false, true)),
            _ => ("", ""),
        };
        (m_TitleText.Value, m_ValueText.Value) = (key.Length == 0 ? "" : text_mast_Proxy.Get_string(key), value);
        SyncEnableTouchForce();
    }

    /// <summary>What the accessory begins with, for one that is not owned yet.</summary>
    public void SetDefaultLevel()
    {
        // The upper limit comes from the table's lv_default, not from the accessory. The title is
        // not touched.
        if (Data?.AccessoryVo?.m_accessory_mast_VO is { } row)
            m_ValueText.Value = LevelOf(1, (int)row.lv_default);
    }

    /// <summary>
    /// Level 5 of 40 gives "5&lt;size=20&gt;/40&lt;/size&gt;", so the limit stands smaller beside
    /// the level.
    /// </summary>
    static string LevelOf(int level, int max) => string.Create(CultureInfo.InvariantCulture, $"{level}<size=20>/{max}</size>");

    /// <summary>The icon has three places; a higher count than that is not shown.</summary>
    void ShowStars(int max, int reached)
    {
        // A count above three is treated as none: with max 3 and reached 4 all three places are
        // blank.
        if (reached > 3)
            reached = 0;
        Image[] blanks = [m_StarBlank0, m_StarBlank1, m_StarBlank2], stars = [m_Star0, m_Star1, m_Star2];
        // A place is lit, blank or empty: max 2 and reached 1 light the first, show a blank in the
        // second and leave the third without either.
        for (var i = 0; i < stars.Length; i++)
        {
            blanks[i].Node.Active = i < max && i >= reached;
            stars[i].Node.Active = i < reached;
        }
    }
}
