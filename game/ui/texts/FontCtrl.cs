namespace Tomoshibi;

/// <summary>Gives a text the game's font of a type.</summary>
public sealed class FontCtrl : Component
{
    [Wired] Text m_Text = null!;
    [Wired(Optional = true)] FontManager.TYPE m_Type;

    public FontManager.TYPE FontType => m_Type;

    protected override void Awake()
    {
        if (SA.m_FontManager != null)
            m_Text.Font = SA.m_FontManager.GetFont(m_Type);
    }
}
