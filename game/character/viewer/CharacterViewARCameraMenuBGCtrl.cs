namespace Tomoshibi;

/// <summary>The dark band behind the menu for pictures; it runs along the window's edge in all layouts.</summary>
public sealed class CharacterViewARCameraMenuBGCtrl : CharacterViewCameraMenuPart
{
    [Wired] Node m_BgGradationImageTransform = null!;

    public override void Init()
    {
        base.Init();
        m_LeftVerticalPosition = m_HorizontalPosition;
    }

    public void SetHorizontalFlip(bool isFlip) => Mirror(m_BgGradationImageTransform, isFlip);

    public override void RightVerticalAnimation() => RightVerticalMove();
    public override void LeftVerticalAnimation() => LeftVerticalMove();
    public override void OnSystemButtonRightVerticalAnimation() => OnSystemButtonRightVerticalMove();
    public override void OnSystemButtonLeftVerticalAnimation() => OnSystemButtonLeftVerticalMove();
}
