namespace Tomoshibi;

/// <summary>Lays person and interface on their side, and back. Its angle tells when everything has arrived.</summary>
public sealed class CharacterViewWindowRotateButtonCtrl : CharacterViewUIAnimationBase
{
    public override void Init()
    {
        base.Init();
        StayAbove(m_HorizontalPosition);
    }
}
