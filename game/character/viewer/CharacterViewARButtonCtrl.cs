namespace Tomoshibi;

/// <summary>Puts what the machine's camera sees behind the person.</summary>
public sealed class CharacterViewARButtonCtrl : CharacterViewUIAnimationBase
{
    [Wired] ButtonCtrl m_ARButton = null!;
    /// <summary>What a tap leads to: the place again, or the camera.</summary>
    [Wired] Sprite m_OffButtonSprite = null!, m_OnButtonSprite = null!;

    public override void Init()
    {
        SetARMode(false);
        base.Init();
        StayAbove(m_HorizontalPosition);
    }

    public void SetARMode(bool isARMode) => SetARButtonSprite(isARMode ? m_OffButtonSprite : m_OnButtonSprite);
    public void SetARButtonCallback(Action callback) => m_ARButton.SetOnPointerClickCallback(callback);
    public void SetARButtonSprite(Sprite sprite) => m_ARButton.SetImageSprite(sprite);
}
