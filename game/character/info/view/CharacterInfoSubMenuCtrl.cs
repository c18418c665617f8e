namespace Tomoshibi;

/// <summary>Everything that can be done with the viewed person, on two pages of buttons.</summary>
public sealed class CharacterInfoSubMenuCtrl : BaseUI
{
    [Wired] public ButtonCtrl m_SoulReviceButton = null!, m_EquipButton = null!, m_GiftButton = null!, m_StoryButton = null!, m_BurnishButton = null!;
    [Wired] public ButtonCtrl m_FavoriteButton = null!, m_ProfileButton = null!, m_CostumeButton = null!, m_BGButton = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;

    public ScrollSelector scrollSelector => m_ScrollSelector;

    public void Init(Action left, Action right)
    {
    }

    public void OpenRq() => OpenRq(null);
    public void CloseRq() => CloseRq(null);

    public void SetActiveFavoriteButton(bool favorite)
    {
    }

    public void UpdateSoulReviseButton(bool isSpecialSheetOpen)
    {
    }

    public void SetActiveBurnishFlashImage(bool active)
    {
    }

    public void SetEnabledSubMenuButton(bool isEnabled, CharacterInfo_Common.MODE nowMode)
    {
    }

    public Node GetBurnishButtonTransform() => m_BurnishButton.Node;
    public Node GetGiftButtonTransform() => m_GiftButton.Node;
}
