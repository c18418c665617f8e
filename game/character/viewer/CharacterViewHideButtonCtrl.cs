namespace Tomoshibi;

/// <summary>Leaves the person alone on the screen.</summary>
public sealed class CharacterViewHideButtonCtrl : CharacterViewUIAnimationBase
{
    static readonly Vector3 VERTICAL_POSITION = new(8.9f, -2.3f, 0f);

    public override void Init()
    {
        base.Init();
        StayAbove(m_HorizontalPosition + VERTICAL_POSITION);
    }
}
