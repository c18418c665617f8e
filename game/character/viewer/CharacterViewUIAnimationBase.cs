using static Tomoshibi.CharaViewWindowDirection;

namespace Tomoshibi;

/// <summary>
/// A part of the viewer's interface. It knows its place in each layout and on the mirrored side, and moves there.
/// Places that the template names are for a screen of the usual width and keep their distance to its edge.
/// In a turned layout "below" is the window's left or right edge.
/// </summary>
public abstract class CharacterViewUIAnimationBase : Component
{
    /// <summary>Fixed steps of one movement.</summary>
    public const float ACTION_SPEED = 60f;
    protected static readonly Vector3 ROTATE = new(0f, 0f, 90f);

    /// <summary>What nothing covers on long screens; all places count from its middle.</summary>
    [Wired] protected Node m_BaseContainerRect = null!;
    /// <summary>What turns instead of the whole object.</summary>
    [Wired(Optional = true)] protected Node? m_RotationTarget;
    [Wired(Optional = true)] protected Vector3 m_RightVerticalPosition, m_LeftVerticalPosition;
    [Wired(Optional = true)] protected Vector3 m_FlippedHorizontalPosition, m_FlippedRightVerticalPosition, m_FlippedLeftVerticalPosition;
    [Wired(Optional = true)] protected Vector3 m_VerticalScale = Vector3.One;
    /// <summary>How far the opened sub menu pushes what stands below.</summary>
    [Wired(Optional = true)] protected float m_OnSystemButtonMoveRange = 120f;

    protected Vector3 m_HorizontalPosition;
    Vector2 ownPlace;
    Vector3[] wiredPlaces = [];

    /// <summary>What moves.</summary>
    protected virtual Node m_RectTransform => Node;

    public static float ActionSpeed => ACTION_SPEED;
    protected static float ActionTime => ACTION_SPEED * Clock.FixedDelta;

    public bool IsMoving => Tweens.AnyOn(m_RectTransform, TweenKind.Move);
    public bool IsPositionFlipped { get; set; }

    protected override void Awake()
    {
        ownPlace = Node.AnchoredPosition;
        wiredPlaces = [m_RightVerticalPosition, m_LeftVerticalPosition, m_FlippedHorizontalPosition,
            m_FlippedRightVerticalPosition, m_FlippedLeftVerticalPosition];
    }

    /// <summary>Finds all places for the screen as it is now, from the one that the template gives the object for the upright layout.</summary>
    public virtual void Init()
    {
        Node.AnchoredPosition = ownPlace;
        m_HorizontalPosition = Node.LocalPosition;
        if (Array.ConvertAll(wiredPlaces, KeepToEdge) is [var right, var left, var flipped, var flippedRight, var flippedLeft])
            (m_RightVerticalPosition, m_LeftVerticalPosition, m_FlippedHorizontalPosition, m_FlippedRightVerticalPosition, m_FlippedLeftVerticalPosition) =
                (right, left, flipped with { Y = m_HorizontalPosition.Y }, flippedRight, flippedLeft);
    }

    protected Vector3 KeepToEdge(Vector3 place) =>
        place with { X = place.X + MathF.Sign(place.X) * (m_BaseContainerRect.Size.X - OutGameConst.DEFAULT_SCREEN_SIZE.Width) / 2f };

    /// <summary>What stands above in the upright layout stands above in the turned ones too, mirrored or not.</summary>
    protected void StayAbove(Vector3 place)
    {
        m_RightVerticalPosition = m_FlippedRightVerticalPosition = place with { Y = -place.Y };
        m_LeftVerticalPosition = m_FlippedLeftVerticalPosition = place with { X = -place.X };
    }

    public Vector3 LocalPosToWorldPos(Vector3 localPos) => m_BaseContainerRect.TransformPoint(localPos);

    public void ScaleTo(Vector3 scale, float time) => Tweens.Scale(m_RectTransform, scale, time);
    public void VerticalScale() => ScaleTo(m_VerticalScale, ActionTime);
    public void HorizontalScale() => ScaleTo(Vector3.One, ActionTime);

    public void RotateTo(Vector3 rotate, float time) => Tweens.Turn(m_RotationTarget != null ? m_RotationTarget : m_RectTransform, rotate, time, inWorld: true);
    public void HorizontalRotate() => RotateTo(Vector3.Zero, ActionTime);
    public void RightVerticalRotate() => RotateTo(-ROTATE, ActionTime);
    public void LeftVerticalRotate() => RotateTo(ROTATE, ActionTime);
    public Vector3 GetRotate() => m_RectTransform.EulerAngles;

    /// <param name="isAddSystemButtonOffset">The sub menu is open.</param>
    public virtual Vector3 GetHorizontalPosition(bool isAddSystemButtonOffset) => IsPositionFlipped ? m_FlippedHorizontalPosition : m_HorizontalPosition;
    public virtual Vector3 GetRightVerticalPosition(bool isAddSystemButtonOffset) =>
        IsPositionFlipped ? m_FlippedRightVerticalPosition : m_RightVerticalPosition;
    public virtual Vector3 GetLeftVerticalPosition(bool isAddSystemButtonOffset) => IsPositionFlipped ? m_FlippedLeftVerticalPosition : m_LeftVerticalPosition;

    public Vector3 GetMoveTargetPosition(CharaViewWindowDirection windowDirection, bool isAddSystemButtonOffset) => windowDirection switch
    {
        Vertical_From_Orientation_Right => GetRightVerticalPosition(isAddSystemButtonOffset),
        Vertical_From_Orientation_Left => GetLeftVerticalPosition(isAddSystemButtonOffset),
        Horizontal => GetHorizontalPosition(isAddSystemButtonOffset),
        _ => throw new ArgumentException($"GetSlideMoveTargetPosition Unknown WindowDirection : {windowDirection}"),
    };

    public virtual void HorizontalMove(float time) => Move(GetHorizontalPosition(false), time);
    public virtual void RightVerticalMove(float time) => Move(GetRightVerticalPosition(false), time);
    public virtual void LeftVerticalMove(float time) => Move(GetLeftVerticalPosition(false), time);
    public void HorizontalMove() => HorizontalMove(ActionTime);
    public void RightVerticalMove() => RightVerticalMove(ActionTime);
    public void LeftVerticalMove() => LeftVerticalMove(ActionTime);

    public void Move(Vector3 pos, float time) => WorldMove(LocalPosToWorldPos(pos), time);
    public void WorldMove(Vector3 pos, float time) => Tweens.Move(m_RectTransform, pos, time, inWorld: true);
    public void WorldMove(Vector3 pos) => WorldMove(pos, ActionTime);

    public virtual void HorizontalAnimation()
    {
        HorizontalMove();
        HorizontalRotate();
    }

    public virtual void RightVerticalAnimation()
    {
        RightVerticalMove();
        RightVerticalRotate();
    }

    public virtual void LeftVerticalAnimation()
    {
        LeftVerticalMove();
        LeftVerticalRotate();
    }

    public virtual void OnSystemButtonHorizontalMove() => Move(GetHorizontalPosition(true), ActionTime);
    public virtual void OnSystemButtonRightVerticalMove() => Move(GetRightVerticalPosition(true), ActionTime);
    public virtual void OnSystemButtonLeftVerticalMove() => Move(GetLeftVerticalPosition(true), ActionTime);

    public void OnSystemButtonHorizontalAnimation()
    {
        OnSystemButtonHorizontalMove();
        HorizontalRotate();
    }

    public virtual void OnSystemButtonRightVerticalAnimation()
    {
        OnSystemButtonRightVerticalMove();
        RightVerticalRotate();
    }

    public virtual void OnSystemButtonLeftVerticalAnimation()
    {
        OnSystemButtonLeftVerticalMove();
        LeftVerticalRotate();
    }

    public void SetRotarion(Vector3 rotate) => m_RectTransform.LocalEulerAngles = rotate;
    public void SetPosition(Vector3 localposition) => m_RectTransform.LocalPosition = localposition;
    public void SetAnchoredPosition(Vector3 anchoredPosition) => m_RectTransform.AnchoredPosition = new(anchoredPosition.X, anchoredPosition.Y);

    /// <summary>Upright and on its own side at once; whatever was moving ends.</summary>
    public virtual void InitRectTransform()
    {
        Tweens.Stop(m_RectTransform);
        SetPosition(m_HorizontalPosition);
        SetRotarion(Vector3.Zero);
        m_RectTransform.LocalScale = Vector3.One;
        if (m_RotationTarget != null)
        {
            Tweens.Stop(m_RotationTarget);
            m_RotationTarget.LocalEulerAngles = Vector3.Zero;
        }
        IsPositionFlipped = false;
    }
}
