/*
 * Shows an accessory's level, experience bar and limit marks, and previews what the chosen pieces
 * would add. Make has to run first, because the other methods read the accessory it was given.
 * After that UpdateData can be called with each new choice; it repaints the marks and the highest
 * level and leaves the accessory as it is.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The accessory whose limit rises, and how far the chosen pieces would raise it.</summary>
public sealed class AccessoryLimitOverCtrl : AccessoryBasePanel
{
    [Wired] Text m_Lv = null!, m_LvMax = null!, m_Slash = null!, m_ExpNumber = null!;
    [Wired] Image m_ExpBarMask = null!, m_LvMaxIcon = null!;
    [Wired] Image[] m_LimitOverIcons = [];
    /// <summary>Not earned, earned, earned by what is chosen.</summary>
    [Wired] Sprite[] m_LimitOverIconSprites = [];

    protected override void Awake()
    {
        base.Awake();
        m_Slash.Value = text_mast_Proxy.Get_string("ACCESSORY_SLASH");
    }

    public override void Make(AccessoryVO a_AccessoryVO)
    {
        base.Make(a_AccessoryVO);
        m_Lv.Value = Plain(a_AccessoryVO.level);
        UpdateExpBar();
        UpdateData([]);
    }

    /// <summary>True when no further piece would count.</summary>
    public bool UpdateData(List<AccessoryData> materials)
    {
        var count = (uint)materials.Count;
        var row = m_AccessoryVO.m_accessory_mast_VO!;
        // With lv_default 20, limit_over 1, lv_per_maxlimit 5 and two pieces this gives 20 + (1 +
        // 2) * 5 = 35. With nothing chosen, the accessory's own max_level is shown.
        var highest = count == 0 ? m_AccessoryVO.max_level : (int)(row.lv_default + (m_AccessoryVO.limit_over + count) * row.lv_per_maxlimit);
        UpdateLimitOverIcon(count);
        m_LvMax.Value = Plain(highest);
        m_LvMax.Color = m_AccessoryVO.max_level < highest ? m_GainTextColor : m_NormalTextColor;
        return m_AccessoryVO.limit_over + count >= m_AccessoryVO.max_limit_over;
    }

    public void UpdateLimitOverIcon(uint upNum) =>
        LimitMarks.Show(m_LimitOverIcons, m_LimitOverIconSprites, m_AccessoryVO.max_limit_over, m_AccessoryVO.limit_over, m_AccessoryVO.limit_over + upNum);

    public void UpdateExpBar()
    {
        AccessoryUtil.GetExpBarParam(m_AccessoryVO, out var rate, out var held, out var next);
        // At the highest level the bar is full and the icon takes the place of the number,
        // whatever GetExpBarParam gave.
        var isMax = m_AccessoryVO.level >= m_AccessoryVO.max_level;
        m_ExpBarMask.FillAmount = isMax ? 1f : rate;
        m_ExpNumber.Value = $"{Plain(held)}/{Plain(next)}";
        m_ExpNumber.Node.Active = !isMax;
        m_LvMaxIcon.Node.Active = isMax;
    }

    static string Plain(long number) => number.ToString(CultureInfo.InvariantCulture);
}
