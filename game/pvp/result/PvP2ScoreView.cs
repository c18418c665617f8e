/*
 * Counts a number from 0 up to a target over m_Duration seconds. SetValue stores the target and
 * returns to WAIT without touching the text, StartAnimation notes the time, and Update writes the
 * growing number until END; SkipAnimation goes there directly.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A number that counts up.</summary>
public sealed class PvP2ScoreView : Component
{
    public enum ADD_MODE { WAIT, RESULT, END }

    [Wired] Text m_ValueText = null!;
    [Wired(Optional = true)] float m_Duration = 2f;
    ADD_MODE m_mode;
    float m_StartTime;
    int m_MaxValue;

    public Func<int, string> UpdateTextCallback { get; set; } = static value => value.ToString(CultureInfo.InvariantCulture);
    public bool IsEnd => m_mode == ADD_MODE.END;

    protected override void Start()
    {
        // A count started or skipped before Start keeps its text.
        if (m_mode == ADD_MODE.WAIT)
            Show(0);
    }

    public void SetValue(int value) => (m_mode, m_MaxValue) = (ADD_MODE.WAIT, value);
    public void StartAnimation() => (m_StartTime, m_mode) = (Clock.Time, ADD_MODE.RESULT);

    public void SkipAnimation()
    {
        Show(m_MaxValue);
        m_mode = ADD_MODE.END;
    }

    protected override void Update()
    {
        if (m_mode != ADD_MODE.RESULT)
            return;
        var part = (Clock.Time - m_StartTime) / m_Duration;
        // With a target of 500 and 2 seconds, 0.5 seconds give part 0.25 and show 125; the clamp
        // stops a late frame at 500.
        Show((int)(m_MaxValue * Math.Clamp(part, 0f, 1f)));
        if (part >= 1f)
            m_mode = ADD_MODE.END;
    }

    void Show(int value) => m_ValueText.Value = UpdateTextCallback(value);
}
