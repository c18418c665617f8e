namespace Tomoshibi;

/// <summary>A button of the menu for pictures that gives way when it is pressed, in every layout to the same side.</summary>
public abstract class CharacterViewPressedPart : CharacterViewCameraMenuPart
{
    Vector3 m_PushButtonPos;

    protected abstract ButtonCtrl Button { get; }

    public override void Init()
    {
        base.Init();
        if (m_PushButtonPos == Vector3.Zero)
            m_PushButtonPos = Button.DownAddLocalPos;
    }

    public void SetCallback(Action callback) => Button.SetOnPointerClickCallback(callback);

    public override void HorizontalMove(float time)
    {
        Button.SetDownAddLocalPosition(m_PushButtonPos);
        base.HorizontalMove(time);
    }

    public override void RightVerticalMove(float time)
    {
        Button.SetDownAddLocalPosition(m_PushButtonPos with { X = -m_PushButtonPos.X });
        base.RightVerticalMove(time);
    }

    public override void LeftVerticalMove(float time)
    {
        Button.SetDownAddLocalPosition(m_PushButtonPos with { Y = -m_PushButtonPos.Y });
        base.LeftVerticalMove(time);
    }
}
