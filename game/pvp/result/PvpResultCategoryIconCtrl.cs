/*
 * Shows the picture and the word for one category, or hides both for NONE.
 */
using static Tomoshibi.PvpCategoryTop;

namespace Tomoshibi;

/// <summary>Something that a racer was best at, with its word.</summary>
public sealed class PvpResultCategoryIconCtrl : Component
{
    [Wired] ResultCategoryResources m_categoryImageResources = null!;
    [Wired] Image m_imgIcon = null!;
    [Wired] Text m_Word = null!;

    public void Initialize(PvpCategoryTop pvpCategoryTop)
    {
        m_imgIcon.Node.Active = pvpCategoryTop != NONE;
        m_Word.Node.Active = m_imgIcon.Node.Active;
        if (pvpCategoryTop == NONE)
            return;
        // The category's number is the index, so Sprites has to keep the order of PvpCategoryTop:
        // KILL_ENEMY takes the sprite at 2.
        m_imgIcon.Sprite = m_categoryImageResources.Sprites[(int)pvpCategoryTop];
        // Must follow the new sprite, whose size it takes.
        m_imgIcon.SetNativeSize();
        m_Word.Value = text_mast_Proxy.Get_string(pvpCategoryTop switch
        {
            COIN_ALL => "OSD_CATEGORY_COIN_ALL",
            DAMAGE_ENEMY => "OSD_CATEGORY_DAMAGE_ENEMY",
            KILL_ENEMY => "OSD_CATEGORY_KILL_ENEMY",
            LOST_COIN => "OSD_CATEGORY_LOST_COIN",
            LOST_COIN_DAMAGE => "OSD_CATEGORY_LOST_COIN_DAMAGE",
            MOVE_DISTANCE => "OSD_CATEGORY_MOVE_DISTANCE",
            WARP_DISTANCE => "OSD_CATEGORY_WARP_DISTANCE",
            _ => "OSD_CATEGORY_USE_ITEM",
        });
    }
}
