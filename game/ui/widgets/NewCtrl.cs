/*
 * Writes a count into a badge, cut off with a plus sign above a limit, and fits the background to
 * the text.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A small badge with the number of things that are new.</summary>
public sealed class NewCtrl : Component
{
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    [Wired] Text m_Text = null!;
    [Wired] Image m_Background = null!;

    /// <summary>0 hides the badge.</summary>
    public void Set(int a_cnt)
    {
        Node.Active = a_cnt != 0;
        if (a_cnt == 0)
            return;
        m_Text.Value = a_cnt > OutGameConst.mypageNewsOverlimitCount
            ? $"{OutGameConst.mypageNewsOverlimitCount}+" : a_cnt.ToString(CultureInfo.InvariantCulture);
        var least = OutGameConst.NewIconMinSize;
        // Measured after the text is set, since the width depends on it. With a least height of 30
        // and a text 40 wide, the width is 50, unless the least width is larger.
        m_Background.Node.SetSize(Math.Max(least.X, least.Y / 3f + m_Text.PreferredWidth), least.Y);
    }

    public void SetInteractive(bool enabled) => m_Text.Color = m_Background.Color = enabled ? Color.White : grey;

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_Background);
}
