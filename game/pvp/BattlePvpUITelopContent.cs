/*
 * Shows one caption with its style and, if wanted, a number in large sprite digits. Play sets the
 * text at once but just notes that the animation is due; the next Update starts it. The caption
 * view reads IsPlaying to learn when the line is free again.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One line of a race's captions.</summary>
public sealed class BattlePvpUITelopContent : Component
{
    public enum TEXT_TYPE { DEFAULT, TIME_LIMIT, WARP, MAX }

    public sealed class TextSetting
    {
        [Wired] public FontManager.TYPE font;
        [Wired] public int fontSize;
        [Wired] public Color color;
    }

    /// <summary>Keeps the room in which the large digits stand.</summary>
    const string NUM_FORMAT = "<size={0}><color=#00000000>{1}</color></size>";
    const string Gap = "{0}";

    [Wired] Text m_Text = null!;
    [Wired] SpriteNumber m_SpriteNum = null!;
    [Wired(Optional = true)] Animator? m_Animator;
    [Wired(Optional = true)] int m_NumFormatSize = 58;
    [Wired] TextSetting[] m_TextSettings = [];
    [Wired(Optional = true)] float m_TelopWidthOffset;

    bool m_isPlayRq;

    /// <summary>
    /// The pending request counts as playing, because the Animator enters its state later; without
    /// it a second caption could take the line in the same frame. During a transition the line
    /// already counts as free.
    /// </summary>
    public bool IsPlaying => m_Animator != null && (m_isPlayRq || !m_Animator.InTransition && m_Animator.State.Name == "Play");

    public void Hide()
    {
        if (m_Animator != null)
            m_Animator.Play("HideLoop");
    }

    public void Play(string text, int? number, TEXT_TYPE type)
    {
        m_isPlayRq = m_Animator != null;
        m_SpriteNum.Node.Active = number.HasValue && text.Contains(Gap, StringComparison.Ordinal);
        if (number is not { } value)
        {
            SetText(text, type);
            return;
        }
        var digits = value.ToString(CultureInfo.InvariantCulture);
        // The digits go into the text unseen to hold the space that the sprites cover. A 12 puts
        // two transparent characters of size 58, by default, where the gap was.
        SetText(text.Replace(Gap, string.Format(CultureInfo.InvariantCulture, NUM_FORMAT, m_NumFormatSize, digits), StringComparison.Ordinal), type);
        if (!m_SpriteNum.Node.Active)
            return;
        m_SpriteNum.Value = value;
        var (places, first) = (m_Text.CharacterRects, text.IndexOf(Gap, StringComparison.Ordinal));
        // Centres the sprites between the left edge of the first hidden digit and the right edge
        // of the last. With the gap at index 8 and the number 12, these are characters 8 and 9.
        // The text must be set before, as the places are read from it.
        m_SpriteNum.Node.SetLocalPositionX((places[first].X + places[first + digits.Length - 1].XMax) * 0.5f);
    }

    void SetText(string text, TEXT_TYPE type)
    {
        var setting = m_TextSettings[(int)type];
        if (SA.m_FontManager != null)
            m_Text.Font = SA.m_FontManager.GetFont(setting.font);
        (m_Text.Size, m_Text.Color, m_Text.Value) = (setting.fontSize, setting.color, text);
        // Font, size and text have to be in place by now, since the preferred size is measured
        // from them.
        m_Text.Node.SizeDelta = m_Text.PreferredSize;
        Node.SizeDelta = Node.SizeDelta with { X = m_Text.PreferredWidth + m_TelopWidthOffset };
    }

    protected override void Update()
    {
        if (!m_isPlayRq)
            return;
        m_isPlayRq = false;
        m_Animator!.Play("Play");
    }
}
