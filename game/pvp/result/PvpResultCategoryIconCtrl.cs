namespace Tomoshibi;

/// <summary>Something that a racer was best at, with its word.</summary>
public sealed class PvpResultCategoryIconCtrl : Component
{
    [Wired] ResultCategoryResources m_categoryImageResources = null!;
    [Wired] Image m_imgIcon = null!;
    [Wired] Text m_Word = null!;

    public void Initialize([TextKey("OSD_CATEGORY_")] PvpCategoryTop pvpCategoryTop)
    {
        m_imgIcon.Node.Active = pvpCategoryTop != PvpCategoryTop.NONE;
        m_Word.Node.Active = m_imgIcon.Node.Active;
        if (pvpCategoryTop == PvpCategoryTop.NONE)
            return;
        m_imgIcon.Sprite = m_categoryImageResources.Sprites[(int)pvpCategoryTop];
        m_imgIcon.SetNativeSize();
        m_Word.Value = text_mast_Proxy.Get_string("OSD_CATEGORY_" + pvpCategoryTop);
    }
}
