namespace Tomoshibi;

/// <summary>Plays the chosen voice, expression and movement together. It hangs on the sub menu and goes with it, except when the layout turns.</summary>
public sealed class CharacterViewPlayEmoteButtonCtrl : CharacterViewUIAnimationBase
{
    const float WINDOW_SUB_MENU_MOVE_RANGE = 120f;

    Vector3 m_WorldHorizontalPosition;

    /// <summary>The sub menu stands at its open place then.</summary>
    public override void Init()
    {
        base.Init();
        m_WorldHorizontalPosition = Node.Position;
    }

    public override void HorizontalMove(float time) => WorldMove(m_WorldHorizontalPosition, time);

    public override void OnSystemButtonHorizontalMove() =>
        WorldMove(m_WorldHorizontalPosition - (LocalPosToWorldPos(new(0f, WINDOW_SUB_MENU_MOVE_RANGE, 0f)) - LocalPosToWorldPos(Vector3.Zero)));

    public override void OnSystemButtonRightVerticalMove() => Move(m_RightVerticalPosition - new Vector3(WINDOW_SUB_MENU_MOVE_RANGE, 0f, 0f), ActionTime);
    public override void OnSystemButtonLeftVerticalMove() => Move(m_LeftVerticalPosition + new Vector3(WINDOW_SUB_MENU_MOVE_RANGE, 0f, 0f), ActionTime);
}
