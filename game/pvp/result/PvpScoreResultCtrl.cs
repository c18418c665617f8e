/*
 * Counts up a racer's bonus, coins and their sum, with the ratio of PvpScoreAttachAnimation as the
 * clock instead of a time of its own. Set stores the targets, StartEffect with RESULT lets Update
 * write the growing figures, and SkipAnimation shows the full ones at once.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What a racer brought home: something for his place, his coins, and both together.</summary>
public sealed class PvpScoreResultCtrl : Component
{
    public enum ADD_MODE { WAIT, RESULT, END }

    [Wired] Text m_upperValueText = null!, m_lowerValueText = null!, m_totalValueText = null!, m_textBonus = null!, m_CoinLabel = null!;
    [Wired] PvpScoreAttachAnimation m_attachAnimCurve = null!;
    ADD_MODE m_mode;
    int m_bonusTargetValue, m_scoreTargetValue;

    public bool IsEnd => m_mode == ADD_MODE.END;

    protected override void Start()
    {
        m_CoinLabel.Value = text_mast_Proxy.Get_string("PVP2_COIN_LABEL");
        m_textBonus.Value = text_mast_Proxy.Get_string("OSD_RESULT_GET_BONUS");
        // If SkipAnimation came first, the full figures stay.
        if (!IsEnd)
            Show(0f);
    }

    public void Set(int bonusValue, int scoreValue) => (m_bonusTargetValue, m_scoreTargetValue, m_mode) = (bonusValue, scoreValue, ADD_MODE.WAIT);
    public void StartEffect(ADD_MODE mode) => m_mode = mode;

    public void SkipAnimation()
    {
        m_mode = ADD_MODE.END;
        Show(1f);
    }

    protected override void Update()
    {
        var ratio = Math.Clamp(m_attachAnimCurve.Ratio, 0f, 1f);
        // Written before the mode turns to END, so the last figures shown are the full ones.
        if (m_mode == ADD_MODE.RESULT)
            Show(ratio);
        if (ratio >= 1f)
            m_mode = ADD_MODE.END;
    }

    void Show(float ratio)
    {
        m_upperValueText.Value = Part(m_bonusTargetValue);
        m_lowerValueText.Value = Part(m_scoreTargetValue);
        m_totalValueText.Value = Part(m_bonusTargetValue + m_scoreTargetValue);

        // Each figure is cut down to a whole number by itself: 15 and 15 at 0.5 show 7, 7 and 15.
        string Part(int value) => ((int)(value * ratio)).ToString(CultureInfo.InvariantCulture);
    }
}
