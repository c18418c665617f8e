/*
 * Keeps a count within a range, shows it as text and lets four buttons step it. Init hooks up the
 * buttons and SetRange gives the limits; until SetRange has run both limits are 0, so a value set
 * earlier becomes 0. Changes go through SetValue, which clamps, redraws and updates the buttons. A
 * tap asks it to report the change, while the SelectedCount setter and SetRange stay silent.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A count that four buttons change by one or by ten, from 1 to a limit.</summary>
public sealed class CommonSelectNumButtonCtrl : Component
{
    [Wired] Text m_TextSelectedCount = null!;
    [Wired] ButtonCtrl m_ButtonMinusOne = null!;
    [Wired] ButtonCtrl m_ButtonMinusTen = null!;
    [Wired] ButtonCtrl m_ButtonPlusOne = null!;
    [Wired] ButtonCtrl m_ButtonPlusTen = null!;
    int m_SelectedCount, m_Max, m_Min;
    Action<int>? m_OnChangeValueCallback;

    public int SelectedCount { get => m_SelectedCount; set => SetValue(value, false); }

    /// <param name="onChangeValue">Gets the count before the change.</param>
    public void Init(Action<int>? onChangeValue)
    {
        m_OnChangeValueCallback = onChangeValue;
        foreach (var (button, step) in (ReadOnlySpan<(ButtonCtrl?,
            int)>)[(m_ButtonMinusOne, -1), (m_ButtonMinusTen, -10), (m_ButtonPlusOne, 1), (m_ButtonPlusTen, 10)])
            button!.SetOnPointerClickCallback(() =>
            {
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT_COUNT);
                SetValue(m_SelectedCount + step, true);
            });
    }

    public void SetRange(int startNum, int max)
    {
        m_Max = max;
        m_Min = 1;
        SetValue(startNum, false);
    }

    public void SetValue(int value, bool isCallBack)
    {
        var before = m_SelectedCount;
        // The lower limit is applied last, so a max below 1 still gives 1. With a max of 25, plus
        // ten at 18 gives 25, and minus ten at 8 gives 1.
        m_SelectedCount = Math.Max(m_Min, Math.Min(m_Max, value));
        m_TextSelectedCount.Value = m_SelectedCount.ToString(CultureInfo.InvariantCulture);
        m_ButtonMinusOne.SetInteractive(m_Min < m_SelectedCount);
        m_ButtonMinusTen.SetInteractive(m_Min < m_SelectedCount);
        m_ButtonPlusOne.SetInteractive(m_SelectedCount < m_Max);
        m_ButtonPlusTen.SetInteractive(m_SelectedCount < m_Max);
        // Runs after the count and the buttons are updated, so the receiver can read the new count
        // from SelectedCount.
        if (isCallBack)
            m_OnChangeValueCallback?.Invoke(before);
    }

    protected override void OnDestroy()
    {
        MemUtil.SafeReleaseButton(ref m_ButtonMinusOne);
        MemUtil.SafeReleaseButton(ref m_ButtonMinusTen);
        MemUtil.SafeReleaseButton(ref m_ButtonPlusOne);
        MemUtil.SafeReleaseButton(ref m_ButtonPlusTen);
        m_OnChangeValueCallback = null;
    }
}
