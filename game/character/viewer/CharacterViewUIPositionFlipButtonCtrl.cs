namespace Tomoshibi;

/// <summary>Puts the menu for pictures on the other side of the screen.</summary>
public sealed class CharacterViewUIPositionFlipButtonCtrl : CharacterViewPressedPart
{
    [Wired] ButtonCtrl m_UIPositionFlipButton = null!;
    [Wired] Node m_UIPositionFlipButtonTransform = null!;

    protected override ButtonCtrl Button => m_UIPositionFlipButton;

    public void SetHorizontalFlip(bool isFlip) => Mirror(m_UIPositionFlipButtonTransform, isFlip);
}
