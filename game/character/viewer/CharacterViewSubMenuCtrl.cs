/*
 * Slides the row of buttons between an open place and a closed one in each layout.
 * InitRectTransform leaves it closed and transparent; the plain moves open it, and the
 * OnSystemButton moves close it in half of ActionTime. Moving changes neither alpha nor touches:
 * the caller sets those separately.
 */
namespace Tomoshibi;

/// <summary>Next voice, expression and movement. Closed, it waits invisibly a little lower.</summary>
public sealed class CharacterViewSubMenuCtrl : CharacterViewUIAnimationBase
{
    const float WINDOW_SUB_MENU_MOVE_RANGE = 120f;
    const float LAYOUT_GROUP_SPACE_HORIZONTAL = 15f, LAYOUT_GROUP_SPACE_VERTICAL = 5f;

    [Wired] CanvasGroup m_CanvasGroup = null!;
    [Wired] HorizontalLayout m_LayoutGroup = null!;

    /// <summary>
    /// 120 below the open place: an open Y of 40 gives -80.
    /// </summary>
    Vector3 ClosedPosition => m_HorizontalPosition - new Vector3(0f, WINDOW_SUB_MENU_MOVE_RANGE, 0f);

    public override void InitRectTransform()
    {
        base.InitRectTransform();
        SetPosition(ClosedPosition);
        SetAlpha(0f);
        m_LayoutGroup.Spacing = LAYOUT_GROUP_SPACE_HORIZONTAL;
    }

    public override void HorizontalMove(float time) => Move(m_HorizontalPosition, time, LAYOUT_GROUP_SPACE_HORIZONTAL);
    public override void RightVerticalMove(float time) => Move(m_RightVerticalPosition, time, LAYOUT_GROUP_SPACE_VERTICAL);
    public override void LeftVerticalMove(float time) => Move(m_LeftVerticalPosition, time, LAYOUT_GROUP_SPACE_VERTICAL);

    public override void OnSystemButtonHorizontalMove() => Move(ClosedPosition, ActionTime / 2f, LAYOUT_GROUP_SPACE_HORIZONTAL);
    /// <summary>
    /// In the turned layouts the way down runs along X, towards minus here and towards plus in the
    /// opposite layout.
    /// </summary>
    public override void OnSystemButtonRightVerticalMove() =>
        Move(m_RightVerticalPosition - new Vector3(WINDOW_SUB_MENU_MOVE_RANGE, 0f, 0f), ActionTime / 2f, LAYOUT_GROUP_SPACE_VERTICAL);
    public override void OnSystemButtonLeftVerticalMove() =>
        Move(m_LeftVerticalPosition + new Vector3(WINDOW_SUB_MENU_MOVE_RANGE, 0f, 0f), ActionTime / 2f, LAYOUT_GROUP_SPACE_VERTICAL);

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;
    public float GetAlpha() => m_CanvasGroup.Alpha;
    public void SetBlocksRaycasts(bool blocksRaycasts) => m_CanvasGroup.BlocksTouches = blocksRaycasts;
    public void ChangeBlocksRaycasts() => SetBlocksRaycasts(!m_CanvasGroup.BlocksTouches);

    void Move(Vector3 place, float time, float spacing)
    {
        // The spacing changes at once, while the place is handed on with the time for the move.
        m_LayoutGroup.Spacing = spacing;
        Move(place, time);
    }
}
