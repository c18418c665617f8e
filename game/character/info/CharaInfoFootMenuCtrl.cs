namespace Tomoshibi;

/// <summary>Favourite, profile and settings at the foot of the page.</summary>
public sealed class CharaInfoFootMenuCtrl : BaseUI
{
    [Wired] ButtonCtrl m_FavoriteButton = null!, m_ProfileButton = null!, m_SettingButton = null!;
    /// <summary>For whoever is the favourite already, and for everybody else.</summary>
    [Wired] Sprite m_DisableFavoriteSprite = null!, m_FavoriteSprite = null!;

    public void SetButtonCallback(Action favorite, Action profile, Action setting)
    {
        m_FavoriteButton.SetOnPointerClickCallback(favorite);
        m_ProfileButton.SetOnPointerClickCallback(profile);
        m_SettingButton.SetOnPointerClickCallback(setting);
    }

    public void SetActiveFavoriteButton(bool isFavorite) => m_FavoriteButton.SetImageSprite(isFavorite ? m_DisableFavoriteSprite : m_FavoriteSprite);
    public void OpenRq() => OpenRq(null);
    public void CloseRq() => CloseRq(null);

    public override void Open()
    {
        Node.Active = true;
        base.Open();
    }
}
