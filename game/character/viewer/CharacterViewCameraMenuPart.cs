namespace Tomoshibi;

/// <summary>
/// A part of the menu for pictures, which stays at one edge of the window in all layouts. Where that edge is the lower one, the opened sub menu pushes it up.
/// </summary>
public abstract class CharacterViewCameraMenuPart : CharacterViewUIAnimationBase
{
    public override Vector3 GetRightVerticalPosition(bool isAddSystemButtonOffset) =>
        base.GetRightVerticalPosition(false) + new Vector3(isAddSystemButtonOffset && IsPositionFlipped ? m_OnSystemButtonMoveRange : 0f, 0f, 0f);

    public override Vector3 GetLeftVerticalPosition(bool isAddSystemButtonOffset) =>
        base.GetLeftVerticalPosition(false) - new Vector3(isAddSystemButtonOffset && !IsPositionFlipped ? m_OnSystemButtonMoveRange : 0f, 0f, 0f);

    /// <summary>Turns a drawing that points to the middle of the screen.</summary>
    protected static void Mirror(Node drawing, bool isFlip) =>
        drawing.LocalScale = drawing.LocalScale with { X = MathF.Abs(drawing.LocalScale.X) * (isFlip ? -1f : 1f) };
}
