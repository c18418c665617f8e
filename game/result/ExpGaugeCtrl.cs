/*
 * Drives an experience bar and its texts across one or more levels. SetExp stores the values and
 * the table of level limits; UpdateUITextBefore writes the starting state, and UpdateUITextAfter
 * gives the base gauge its target and writes the final count. While the gauge moves, Update
 * rewrites the count from the gauge's level and fill. A bonus is shown apart: AddBonus counts the
 * gain up from the base amount to the total.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Experience that fills one level after the other.</summary>
public sealed class ExpGaugeCtrl : BaseGaugeCtrl
{
    public static readonly Color DEFAULT_EXP_TEXT_COLOR = Color.FromBytes(67, 67, 67);
    public static readonly Color MULTIPLIED_EXP_TEXT_COLOR = Color.FromBytes(254, 112, 7);

    /// <summary>As the texts' marks name it.</summary>
    const string m_MultipliedExpTextColorHexFormat = "FE7007";

    [Wired(Optional = true)] Text? m_GotenExp;
    [Wired] Text m_CurrentExp = null!;
    [Wired] Animator m_LevelUp = null!;
    [Wired(Optional = true)] Animator? m_AnimatorBonus;
    /// <summary>What has been gained of what is needed; else what is still missing.</summary>
    [Wired(Optional = true)] bool m_IsExpFraction = true;
    long m_ExpAfter, m_ExpBefore, m_ExpBase, m_ExpBonus;
    /// <summary>Where levels begin: the first two frame the level before, the last two the one after. Fewer than two: nothing follows.</summary>
    List<long> m_ExpTable = [];
    /// <summary>It ends with the highest level, though the table names one more.</summary>
    bool m_IsHighest;

    public bool IsLevelMax => OutGameUtility.IsLevelMax(m_ExpTable);
    public bool IsHasBonus() => m_ExpBonus != 0;

    /// <param name="isHighest">Nothing follows the level in which it ends.</param>
    public void SetExp(long before, long after, List<long> table, bool isHighest = false)
    {
        if (m_GotenExp != null)
            m_GotenExp.Color = DEFAULT_EXP_TEXT_COLOR;
        (m_ExpTable, m_ExpAfter, m_ExpBefore, m_IsHighest) = (table, after, before, isHighest);
        // A plain gain has no bonus. The overload below fills both values after calling this one,
        // as they would be wiped otherwise.
        m_ExpBase = m_ExpBonus = 0;
        if (m_AnimatorBonus != null)
            m_AnimatorBonus.Node.Active = false;
    }

    public void SetExp(CharaGrowthPatternResponseVO growth, bool isHighest)
    {
        SetExp(growth.exp_before, growth.exp_after, growth.exp_table, isHighest);
        m_ExpBase = growth.exp;
        // Three separate boosts are shown as a single bonus.
        m_ExpBonus = growth.exp_boost_effect + growth.exp_buff_boost_effect + growth.exp_buff;
    }

    public void SetFull()
    {
        m_GaugeImage.FillAmount = 1f;
        isGaugeStop = true;
    }

    public void LevelUp() => m_LevelUp.SetTrigger("Open");

    public void OpenBonus()
    {
        if (m_AnimatorBonus == null)
            return;
        m_AnimatorBonus.Node.Active = true;
        m_AnimatorBonus.SetTrigger("Open");
    }

    public void CloseBonus()
    {
        if (m_AnimatorBonus != null)
            m_AnimatorBonus.SetTrigger("Close");
    }

    public void AddBonus(float ratio)
    {
        if (m_AnimatorBonus == null || m_GotenExp == null)
            return;
        var isWhole = ratio >= 1f;
        // Base 100 and bonus 50 give 125 at ratio 0.5. From 1 on the exact total is used, and the
        // colour changes with it.
        ShowGain(isWhole ? m_ExpBase + m_ExpBonus : LerpUtil.Lerp(ratio, m_ExpBase, m_ExpBase + m_ExpBonus));
        if (isWhole)
            m_GotenExp.Color = MULTIPLIED_EXP_TEXT_COLOR;
    }

    public void UpdateUITextBefore()
    {
        if (IsLevelMax)
        {
            if (m_GotenExp != null)
                m_GotenExp.Value = "";
            ShowEnd();
            return;
        }
        // With a bonus only the base amount is shown, leaving the rest for AddBonus to count up.
        ShowGain(m_ExpBonus != 0 ? m_ExpBase : m_ExpAfter - m_ExpBefore);
        // With the table 100, 250, 450 and 150 before, the text is "50/150", or 100 still missing.
        var (from, to) = (m_ExpTable[0], m_ExpTable[1]);
        m_CurrentExp.Value = m_IsExpFraction ? string.Create(CultureInfo.InvariantCulture, $"{m_ExpBefore - from}/{to - from}") : Missing(to - m_ExpBefore);
    }

    public void UpdateUITextAfter(bool isInit)
    {
        if (IsLevelMax)
        {
            ShowEnd();
            return;
        }
        var (from, to) = (m_ExpTable[^2], m_ExpTable[^1]);
        // With 300 after and the same table, 50 of 200 gives a fill of 0.25. The cast keeps the
        // division from being a whole-number one.
        var shown = (float)(m_ExpAfter - from) / (to - from);
        if (isInit)
            Init(shown, null, true);
        else
            SetNextValue(shown);
        // Comes after the gauge has its target, because at the highest level the full, stopped bar
        // has to win.
        if (m_IsHighest)
            ShowEnd();
        else
            ShowCount(m_ExpAfter - from, to - from);
    }

    public void UpdateUIText()
    {
        // The gauge's threshold count serves as the number of levels passed: 0 selects the first
        // pair of limits, 1 the second.
        var (level, last) = (m_ThresholdCount, m_ExpTable.Count - 1);
        if (last < 1)
            return;
        // For three limits this holds from level 1 on: the last pair belongs to the level past the
        // highest and is not counted.
        if (m_IsHighest && level >= last - 1)
        {
            ShowEnd();
            return;
        }
        // Keeps to the last pair of limits if the gauge has passed them all.
        var next = Math.Min(level + 1, last);
        var (from, to) = (m_ExpTable[next - 1], m_ExpTable[next]);
        ShowCount((long)(m_CurrentValue * (to - from)), to - from);
    }

    protected override void Update()
    {
        // The base moves the gauge first, so the text matches the fill of this frame.
        base.Update();
        if (m_IsMoving)
            UpdateUIText();
    }

    void ShowEnd()
    {
        m_CurrentExp.Value = "";
        SetFull();
    }

    void ShowGain(long gain)
    {
        if (m_GotenExp != null)
            m_GotenExp.Value = string.Create(CultureInfo.InvariantCulture, $"+{gain}");
    }

    void ShowCount(long gained, long needed) => m_CurrentExp.Value = m_IsExpFraction
        ? string.Create(CultureInfo.InvariantCulture, $"<color=#{m_MultipliedExpTextColorHexFormat}>{gained}</color>/{needed}")
        : Missing(needed - gained);

    static string Missing(long exp) => text_mast_Proxy.Format("CHARACTER_INFO_BOARD_NEXT_LEVEL_LABEL", exp);
}
