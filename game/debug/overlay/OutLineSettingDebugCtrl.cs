/*
 * Keeps the outline's switch and number of copies, set by a button and a slider. Both are static,
 * so they can be read without the panel and outlast it. Each change, and each opening, rewrites
 * both texts.
 */
namespace Tomoshibi;

/// <summary>How many copies an outline is drawn from, for trying out.</summary>
public sealed class OutLineSettingDebugCtrl : DebugPanel
{
    [Wired] Slider m_SliderCount = null!;
    [Wired] Text m_TextCount = null!, m_TextOnOff = null!;

    public static bool IsOn { get; private set; }
    public static int Count { get; private set; } = 10;

    public override void OpenRq()
    {
        base.OpenRq();
        UpdateText();
    }

    public void OnValueChangedCircleCount()
    {
        // The cast cuts off the fraction: 7.9 gives 7.
        Count = (int)m_SliderCount.Value;
        UpdateText();
    }

    public void OnClickOnOff()
    {
        IsOn = !IsOn;
        UpdateText();
    }

    public void OnClickCloseButton() => CloseRq();

    void UpdateText() => (m_TextCount.Value, m_TextOnOff.Value) = ("オブジェクト数 : " + Count, IsOn ? "On" : "Off");
}
