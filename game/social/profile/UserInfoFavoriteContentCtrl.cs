/*
 * Shows one place among a player's favourites, filled or empty, and reports clicks on it.
 * SetContentType fixes which place it is, and with it the background and the icons. SetCharacter
 * then either shows the empty side or fills the place through SetRarity, SetElement and the
 * picture. Awake makes the picture loader and hooks up the buttons, so it must have run before a
 * character is set. OnDestroy releases the character, rarity and icon sprites.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One place among a player's favourites: who stands there, or a pale traveller.</summary>
public sealed class UserInfoFavoriteContentCtrl : Component
{
    /// <summary>The mark that tells whom the place is for.</summary>
    public sealed class ContentIcon
    {
        public Image m_IconImage = null!;
        public Sprite? m_FavoriteSprite, m_DefaultSprite;
        public Sprite?[] m_ElementSpriteArray = [], m_CharaTypeSpriteArray = [];

        /// <summary>
        /// MAIN and SUB_DEFAULT have sprites of their own; any other index is turned into its
        /// element and counted from JIN, so JIN takes the first sprite of the array. An element
        /// outside the array gives null and no exception.
        /// </summary>
        public void Show(FavoriteCharaIndex index) => m_IconImage.Sprite = index switch
        {
            FavoriteCharaIndex.MAIN => m_FavoriteSprite,
            FavoriteCharaIndex.SUB_DEFAULT => m_DefaultSprite,
            _ => m_ElementSpriteArray.ElementAtOrDefault(index.ToElement() - Element.JIN),
        };

        public void Release()
        {
            MemUtil.SafeReleaseSprite(m_IconImage);
            m_FavoriteSprite = m_DefaultSprite = null;
            MemUtil.SafeReleaseSprite(m_ElementSpriteArray);
            MemUtil.SafeReleaseSprite(m_CharaTypeSpriteArray);
        }
    }

    [Wired] Image m_BgImage = null!, m_CharaImage = null!, m_BgGradation = null!,
        m_StatusBg = null!, m_RarityFrame = null!, m_RarityIcon = null!, m_EmptyBg = null!;
    /// <summary>The panels of a folding screen catch the light in turns.</summary>
    [Wired] Sprite[] m_BgSpriteArray = [];
    [Wired] Node m_DisplayObject = null!, m_EmptyObject = null!, m_LoadingImage = null!;
    [Wired] ContentIcon m_ContentIcon = null!, m_EmptySymbol = null!;
    /// <summary>Silver for SR and all below, gold for UR.</summary>
    [Wired] Sprite?[] m_RarityFrameSpriteArray = [], m_RarityIconSpriteArray = [];
    [Wired] Text m_LvLabel = null!, m_LvNumber = null!, m_TotalLabel = null!, m_TotalNumber = null!;
    [Wired] List<ButtonCtrl> m_ButtonCtrls = [];

    FavoritePicture picture = null!;
    /// <summary>
    /// MAX stands for "no place yet": a click before SetContentType would report it.
    /// </summary>
    FavoriteCharaIndex m_FavoriteCharaIndex = FavoriteCharaIndex.MAX;
    Action<FavoriteCharaIndex>? m_OnClickFavoriteCallback;

    protected override void Awake()
    {
        picture = new(m_CharaImage, m_LoadingImage);
        // Callback and index are read at the moment of the click, so both may be set or changed
        // after Awake. Without a callback a click does nothing.
        foreach (var button in m_ButtonCtrls)
            button.SetOnPointerClickCallback(() => m_OnClickFavoriteCallback?.Invoke(m_FavoriteCharaIndex));
        m_LvLabel.Value = text_mast_Proxy.Get_string("USER_INFO_FAVORITE_LV");
        m_TotalLabel.Value = text_mast_Proxy.Get_string("USER_INFO_FAVORITE_TOTAL");
    }

    protected override void OnDestroy()
    {
        MemUtil.SafeReleaseSprite(m_CharaImage);
        MemUtil.SafeReleaseSprite(m_RarityFrame);
        MemUtil.SafeReleaseSprite(m_RarityIcon);
        MemUtil.SafeReleaseSprite(m_RarityFrameSpriteArray);
        MemUtil.SafeReleaseSprite(m_RarityIconSpriteArray);
        m_ContentIcon.Release();
        m_EmptySymbol.Release();
    }

    public void SetOnPointerClickCallback(Action<FavoriteCharaIndex>? callback) => m_OnClickFavoriteCallback = callback;

    public void SetContentType(FavoriteCharaIndex index)
    {
        // MAX is no real place, so the old index, background and icons stay as they are.
        if (index == FavoriteCharaIndex.MAX)
            return;
        m_FavoriteCharaIndex = index;
        // The backgrounds repeat when there are more places than panels: with three panels, index
        // 4 takes panel 1. The array needs at least one panel, as the remainder by zero throws.
        m_BgImage.Sprite = m_BgSpriteArray[(int)index % m_BgSpriteArray.Length];
        m_ContentIcon.Show(index);
        m_EmptySymbol.Show(index);
    }

    public void SetCharacter(CharaVO? character)
    {
        // Just one of the two sides is active. For an empty place the method ends here, and the
        // old level, total and picture stay in the hidden side until the next character overwrites
        // them.
        m_DisplayObject.Active = character is not null;
        m_EmptyObject.Active = character is null;
        if (character is null)
            return;
        // Comes before the rarity is read from m_chara_mast_VO. If that is still null, the rarity
        // counts as 0 and the place is drawn all the same.
        character.GetClientMaster();
        SetRarity((RarityType)(character.m_chara_mast_VO?.rarity ?? 0));
        SetElement(character.element);
        picture.Show(character);
        m_LvNumber.Value = character.level.ToString(CultureInfo.InvariantCulture);
        m_TotalNumber.Value = character.current_total.ToString(CultureInfo.InvariantCulture);
    }

    public void SetRarity(RarityType rarity)
    {
        // Both rarity arrays are read at 0 or 1, so each needs two entries, the UR look second.
        // The background colour below is finer and tells SR from the lower ones.
        var look = rarity == RarityType.UR ? 1 : 0;
        m_RarityFrame.Sprite = m_RarityFrameSpriteArray[look];
        m_RarityIcon.Sprite = m_RarityIconSpriteArray[look];
        m_StatusBg.Color = Tint(rarity switch
        {
            RarityType.UR => OutGameConst.UserInfo.BG_COLOR_CODE_UR,
            RarityType.SR => OutGameConst.UserInfo.BG_COLOR_CODE_SR,
            _ => "",
        });
    }

    /// <summary>
    /// Colours the gradation by the character's element, apart from the icon, which follows the
    /// place and not who stands in it.
    /// </summary>
    public void SetElement(Element element) => m_BgGradation.Color = Tint(element switch
    {
        Element.JIN => OutGameConst.UserInfo.BG_COLOR_CODE_JIN,
        Element.GI => OutGameConst.UserInfo.BG_COLOR_CODE_GI,
        Element.REI => OutGameConst.UserInfo.BG_COLOR_CODE_REI,
        Element.CHI => OutGameConst.UserInfo.BG_COLOR_CODE_CHI,
        Element.SHIN => OutGameConst.UserInfo.BG_COLOR_CODE_SHIN,
        _ => "",
    });

    /// <summary>Nobody changes another player's favourites.</summary>
    public void SetButtonActive(bool isActive)
    {
        // The buttons stay visible and only stop taking touches. Each of them must have an Image.
        foreach (var button in m_ButtonCtrls)
            button.Image!.TakesTouches = isActive;
        // The frame of a filled place and the background of an empty one change together, so the
        // place looks right whichever side is showing. Null takes the special material off again.
        m_RarityFrame.Material = m_EmptyBg.Material = isActive ? null : SA.m_MaterialManager.GetAlphaDismissMaterial();
    }

    /// <summary>
    /// A code that can't be parsed gives the default colour and no exception, so an unknown rarity
    /// or element doesn't stop the drawing.
    /// </summary>
    static Color Tint(string code) => Color.TryParse(code, out var color) ? color : default;
}
