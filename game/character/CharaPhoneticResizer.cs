namespace Tomoshibi;

/// <summary>Keeps the reading above a name in proportion to it: the longer the name, the smaller both.</summary>
public sealed class CharaPhoneticResizer : Component
{
    /// <summary>How large the reading is beside a name of that many characters.</summary>
    public sealed class FontSizeInfo
    {
        public int CharacterNum;
        public float ScaleFactor;
    }

    [Wired] Text m_CharaNameText = null!, m_PhoneticText = null!;
    /// <summary>For the shortest and the longest names; those in between get a size in between.</summary>
    [Wired] FontSizeInfo m_PhoneticFontSizeMin = new(), m_PhoneticFontSizeMax = new();

    int m_CharaNameFontSize, m_InitialPhoneticFontSize;
    Action? m_OnResizeFontCallback;

    public void SetOnResizeFontCallback(Action? callback) => m_OnResizeFontCallback = callback;

    /// <summary>Over the middle of the name, or from its beginning when the reading is as long.</summary>
    public void UpdatePosition()
    {
        var isShorter = m_PhoneticText.PreferredWidth < m_CharaNameText.PreferredWidth;
        m_PhoneticText.Place = isShorter ? TextPlace.LowerCenter : TextPlace.LowerLeft;
        m_PhoneticText.Node.AnchoredPosition = m_PhoneticText.Node.AnchoredPosition with { X = isShorter
            ? (m_CharaNameText.PreferredWidth - m_CharaNameText.Node.Size.X) * 0.5f : 0f };
    }

    protected override void Start()
    {
        m_CharaNameFontSize = m_CharaNameText.FittedSize;
        m_InitialPhoneticFontSize = m_PhoneticText.Size;
    }

    protected override void Update()
    {
        var size = m_CharaNameText.FittedSize;
        if (size == m_CharaNameFontSize)
            return;
        m_CharaNameFontSize = size;
        m_PhoneticText.BestFitMax = Math.Min(m_InitialPhoneticFontSize,
            ReadingSize(m_CharaNameText.Value.Length, size, m_PhoneticFontSizeMin, m_PhoneticFontSizeMax));
        if (m_PhoneticText.BestFit)
            m_PhoneticText.Size = m_PhoneticText.FittedSize;
        m_OnResizeFontCallback?.Invoke();
    }

    public static int ReadingSize(int nameLength, int nameSize, FontSizeInfo min, FontSizeInfo max)
    {
        var range = max.CharacterNum - min.CharacterNum;
        var share = range == 0 ? 0f : Math.Clamp((nameLength - min.CharacterNum) / (float)range, 0f, 1f);
        return (int)MathF.Ceiling(nameSize * (min.ScaleFactor + share * (max.ScaleFactor - min.ScaleFactor)));
    }
}
