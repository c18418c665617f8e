/*
 * Fills in the level, total strength and picture of the favourite in SVO.m_UserInfoViewData, once,
 * in Awake. That data must be there before this object wakes.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The favourite of the profile that is being looked at, with level and strength.</summary>
public sealed class UserInfoPageCharaCtrl : BaseUI
{
    /// <summary>Of somebody who isn't among the player's own people.</summary>
    const string UnknownPower = "999";

    [Wired] Text m_FavoriteLvText = null!, m_FavoriteTotalPowerText = null!;
    [Wired] Image m_CharacterImage = null!;

    protected override void Awake()
    {
        base.Awake();
        var profile = SVO.m_UserInfoViewData;
        m_FavoriteLvText.Value = profile.favorite_chara_level.ToString(CultureInfo.InvariantCulture);
        // The strength comes from the player's own list of characters and not from the viewed
        // profile; a character missing there shows UnknownPower.
        m_FavoriteTotalPowerText.Value = SVO.chara_list.GetCharaVOByCharaId(profile.favorite_chara_id)
            ?.current_total.ToString(CultureInfo.InvariantCulture) ?? UnknownPower;
        m_CharacterImage.Enabled = false;
        ResourceUtil.LoadBustupCharaImage(profile.favorite_chara_id, picture =>
        {
            // The picture comes by callback, perhaps after this object is gone or not at all. Then
            // the image stays switched off.
            if (this == null || picture is null)
                return;
            m_CharacterImage.Sprite = OutGameUtility.GetSpriteFromTexture(picture);
            m_CharacterImage.SetNativeSize();
            m_CharacterImage.Enabled = true;
        });
    }

    public override void AllDestroyGameObjectAndCtrl() => MemUtil.SafeReleaseSprite(m_CharacterImage);
}
