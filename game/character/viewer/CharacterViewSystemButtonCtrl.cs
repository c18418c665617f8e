/*
 * Keeps one place per turned layout for its button, whichever side the menu for pictures is on,
 * and shifts it along x while the sub menu is open, plus for right and minus for left.
 */
namespace Tomoshibi;

/// <summary>Opens the sub menu, and stands above it in the turned layouts.</summary>
public sealed class CharacterViewSystemButtonCtrl : CharacterViewUIAnimationBase
{
    public override void Init()
    {
        base.Init();
        (m_FlippedRightVerticalPosition, m_FlippedLeftVerticalPosition) = (m_RightVerticalPosition, m_LeftVerticalPosition);
    }

    public override Vector3 GetRightVerticalPosition(bool isAddSystemButtonOffset) => m_RightVerticalPosition + Offset(isAddSystemButtonOffset);
    public override Vector3 GetLeftVerticalPosition(bool isAddSystemButtonOffset) => m_LeftVerticalPosition - Offset(isAddSystemButtonOffset);

    Vector3 Offset(bool isAdded) => new(isAdded ? m_OnSystemButtonMoveRange : 0f, 0f, 0f);
}
