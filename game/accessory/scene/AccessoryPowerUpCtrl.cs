/*
 * Shows an accessory's level, experience and limit stars, and previews them for the chosen
 * materials. Make sets the panel up for one accessory, UpdateData takes the current choice, and
 * both reach ShowExp, which writes the numbers and the two bars. Positions within a level come
 * from Starts, where entry level - 1 is the beginning of that level.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The accessory that grows, and what the chosen materials would make of it.</summary>
public sealed class AccessoryPowerUpCtrl : AccessoryBasePanel
{
    [Wired] Text m_LvToNumber = null!, m_LvMaxNumber = null!, m_GetExpNumber = null!, m_RestExp = null!, m_NextNeedExp = null!;
    [Wired] Image m_GainExpBarMask = null!, m_NowExpBarMask = null!;
    /// <summary>One for each limit that can be raised.</summary>
    [Wired] Node[] m_StarOn = [];
    [Wired] Color m_ExpNormalTextColor;
    [Wired] Node m_LvUpIcon = null!;

    /// <summary>Where each level begins, from the first on.</summary>
    List<long> Starts => m_AccessoryVO.m_AccessoryPowerUpCheckVO.exp_table;
    /// <summary>
    /// The size of the last level step; needs at least two starts.
    /// </summary>
    long LastStep => Starts[^1] - Starts[^2];
    bool IsLevelMax => m_AccessoryVO.exp_table.Count == 1;
    static string Slash => text_mast_Proxy.Get_string("ACCESSORY_SLASH");

    public override void Make(AccessoryVO a_AccessoryVO)
    {
        base.Make(a_AccessoryVO);
        m_LvMaxNumber.Value = "/" + Plain(a_AccessoryVO.max_level);
        foreach (var (i, star) in m_StarOn.Index())
            star.Active = i < a_AccessoryVO.limit_over;
        ShowNothingChosen();
    }

    /// <summary>True when no further material would count.</summary>
    public bool UpdateData(List<AccessoryData> materials)
    {
        if (materials.Count == 0 || IsLevelMax)
        {
            ShowNothingChosen();
            return IsLevelMax;
        }

        var preview = PowerUpPreview.Of(m_AccessoryVO, materials);
        var isLevelUp = m_AccessoryVO.level < preview.Level;
        Write(m_GetExpNumber, preview.Gain, m_GainTextColor);
        Write(m_LvToNumber, preview.Level, isLevelUp ? m_GainTextColor : m_NormalTextColor);
        m_LvUpIcon.Active = isLevelUp;
        if (preview.IsLevelMax)
        {
            ShowExp(LastStep, LastStep, m_GainTextColor, 0f, 1f);
            return true;
        }
        // With starts 0, 100, 300 and a preview Total of 150 at level 2, the text reads 50 of 200
        // and the gain bar stands at 0.25. If the accessory now has 50, less than this level's
        // start, the held bar is cut to 0 instead of going negative.
        var start = Starts[preview.Level - 1];
        var need = Starts[preview.Level] - start;
        ShowExp(preview.Total - start, need, m_GainTextColor, (float)Math.Max(m_AccessoryVO.exp - start, 0) / need, (float)(preview.Total - start) / need);
        return false;
    }

    /// <summary>Nothing follows the highest level; that it is filled is told by the last one.</summary>
    public void UpdateDataLvMax() => ShowExp(LastStep, LastStep, m_ExpNormalTextColor, 1f, 0f);

    void ShowNothingChosen()
    {
        m_LvUpIcon.Active = false;
        Write(m_LvToNumber, m_AccessoryVO.level, m_NormalTextColor);
        Write(m_GetExpNumber, 0, m_NormalTextColor);
        if (IsLevelMax)
        {
            UpdateDataLvMax();
            return;
        }
        // Keeps Starts[next] inside the table: with 3 starts, level 3 falls back to next = 2 and
        // shows the step from the second start to the third. The level must be at least 1.
        var next = Math.Min(m_AccessoryVO.level, Starts.Count - 1);
        var (start, need) = (Starts[next - 1], Starts[next] - Starts[next - 1]);
        var rest = m_AccessoryVO.exp - start;
        ShowExp(rest, need, m_ExpNormalTextColor, (float)rest / need, 0f);
    }

    /// <summary>
    /// Here rest is what has been earned within the level, not what is missing.
    /// </summary>
    void ShowExp(long rest, long need, Color color, float held, float gained)
    {
        Write(m_RestExp, rest, color);
        m_NextNeedExp.Value = Slash + Plain(need);
        m_NowExpBarMask.FillAmount = held;
        m_GainExpBarMask.FillAmount = gained;
    }

    static void Write(Text text, long number, Color color)
    {
        text.Value = Plain(number);
        text.Color = color;
    }

    static string Plain(long number) => number.ToString(CultureInfo.InvariantCulture);
}
