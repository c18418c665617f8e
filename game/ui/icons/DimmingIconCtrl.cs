namespace Tomoshibi;

/// <summary>An icon with a darker look for what does not count now.</summary>
public abstract class DimmingIconCtrl : Component
{
    /// <summary>Stands for a colour that was not taken yet.</summary>
    static readonly Color unset = new(255f, 255f, 0f);

    [Wired] protected Image m_Image = null!;
    [Wired(Optional = true)] protected Node? m_RectTransform;
    [Wired(Optional = true)] float m_DisableColorRate = 0.5f;
    Color m_OriginalImageColor = unset;
    Color m_DisabledImageColor = unset;

    public void SetSize(Vector2 size)
    {
        if (m_RectTransform != null)
            m_RectTransform.SetSize(size.X, size.Y);
    }

    public void SetSize(float width, float height) => SetSize(new Vector2(width, height));

    /// <summary>Takes the icon's colour as its own one, the first time only.</summary>
    public void SetColors()
    {
        if (m_OriginalImageColor != unset || m_DisabledImageColor != unset)
            return;
        m_OriginalImageColor = m_Image.Color;
        m_DisabledImageColor = CreateColorFade(m_OriginalImageColor, m_DisableColorRate);
    }

    public void SetDisabledColor(bool _isDisabled)
    {
        SetColors();
        m_Image.Color = _isDisabled ? m_DisabledImageColor : m_OriginalImageColor;
    }

    public static Color CreateColorFade(Color color, float rate) => new(color.R * rate, color.G * rate, color.B * rate, color.A);

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_Image);
}
