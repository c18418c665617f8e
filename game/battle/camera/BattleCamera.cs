/*
 * Moves the battle's cameras by way of one rig. Awake keeps the wired values and ties four movers
 * to SetPos, SetZoom, SetLens and SetRot; Init places the rig and opens UpdateManual, which must
 * run once a frame. There the movers go first, then the rig follows its target, and at last
 * BattleVib writes the node's position with the shake added. Most settings exist three times:
 * m_Init for the battle's start, m_Default for what a reset restores, and the present value.
 */
using static Tomoshibi.BattleAcceleFlip;

namespace Tomoshibi;

/// <summary>
/// Frames the battle. It stands on a rig that follows somebody over the stage and stays within it; the cameras stand behind the rig by the zoom. Rows
/// of actions lead it elsewhere for a while.
/// </summary>
public sealed partial class BattleCamera : Component
{
    /// <summary>
    /// DEFAULT_ZOOM is a camera's Z, as CameraPosZ takes it, and so negative; m_DefaultZoom counts
    /// the same distance as positive.
    /// </summary>
    public const float DEFAULT_ANGLE = 11.89f, DEFAULT_FOV = 12f, DEFAULT_ZOOM = -21.5f;

    const float Steps = 32f;

    [Wired] Vector3 m_LookOffset;
    /// <summary>
    /// m_LookSpeed is a divisor, so a larger value follows more slowly.
    /// </summary>
    [Wired] float m_LookSpeed = 8f, m_DefaultZoom = 21.5f, m_DefaultLens = 12f;
    [Wired(Optional = true)] Vector2 m_LimitOffsetTopLeft, m_LimitOffsetButtomRight;
    [Wired(Optional = true)] float m_LimitStageBottomOffset = 4f, m_ExHeight;
    [Wired(Optional = true)] Camera? m_ScreenCaptureCamera;

    float m_LookZoom, m_LookLens, m_InitZoom, m_InitExHeight, m_DefaultExHeight, m_DefaultLookSpeed, m_Aspect, m_CameraMinHeight;
    /// <summary>
    /// m_Positon is the rig's place before GetExPos and the shake. Following has to start from it:
    /// the node's own position holds both already, and they would pile up frame by frame.
    /// </summary>
    Vector3 m_InitLookOffset, m_DefaultLookOffset, m_Positon, m_Angle;
    Vector2 m_InitLimitOffsetTopLeft, m_InitLimitOffsetButtomRight, m_DefaultLimitOffsetTopLeft, m_DefaultLimitOffsetButtomRight;
    BattleCharacterBase? m_LookTarget;
    Camera[] m_TargetCameras = [];
    BattleVib m_BattleVib = null!;
    readonly BattleEventObjectVector3 m_PosAccele = new(), m_RotAccele = new();
    readonly BattleEventObjectFloat m_ZoomAccele = new(), m_LensAccele = new();
    bool m_IsInit, m_IsCameraLookAtAll;
    /// <summary>What buffs of the present lord ask for.</summary>
    internal bool m_IsLookStageSide, m_IsLookStageHeight;
    Color m_DefaultCameraBgColor;

    /// <summary>
    /// Needs Awake to have found at least one camera. Aspect, lens and zoom are read from this one,
    /// while zoom and lens are written to all.
    /// </summary>
    public Camera TargetCamera => m_TargetCameras[0];
    public Camera? ScreenCaptureCamera => m_ScreenCaptureCamera;
    public Vector2 LimitOffsetTopLeft => m_LimitOffsetTopLeft;
    public Vector2 LimitOffsetButtomRight => m_LimitOffsetButtomRight;
    /// <summary>The end is shown where the last one fell, not on the ground.</summary>
    public bool FinishAtHighPlace { get; set; }
    public bool IsLookStageSide => m_IsLookStageSide;
    public bool IsLookStageHeight => m_IsLookStageHeight;
    /// <summary>The view may come nearer than the stage's edge.</summary>
    public bool IsSafeUnlimitMove { get; set; }
    public bool IsMove => m_PosAccele.IsMoving;
    public Vector3 MoveEndPos => m_PosAccele.End;
    public Vector3 DefaultLookOffset => m_DefaultLookOffset;
    public Vector3 LookOffset { get => m_LookOffset; set => m_LookOffset = value; }
    public float LookLens => m_LookLens;
    public Vector3 Angle { get => m_Angle; set => Node.LocalEulerAngles = m_Angle = value; }
    public Vector3 DefaultAngle { get; set; }
    public BattleCharacterBase? LookTarget { get => m_LookTarget; set => m_LookTarget = value; }
    /// <summary>A zoom means the same width of the stage on every screen.</summary>
    public float ZoomToZPosRate => Window.CanvasWidth / Window.CanvasHeight / TargetCamera.Aspect;
    /// <summary>
    /// Undoes what SetZoom does. At a rate of 0.8 a zoom of 21.5 puts the camera at Z -17.2, and
    /// -(-17.2) / 0.8 is 21.5 again.
    /// </summary>
    public float CurrentZoom => -TargetCamera.Node.LocalPosition.Z / ZoomToZPosRate;
    public float DefaultZoom => m_DefaultZoom;
    public float DefaultLens => m_DefaultLens;
    public bool IsVib => m_BattleVib.IsVib;
    public Vector3 VibVector => m_BattleVib.VibVector;

    /// <summary>
    /// Leaves m_LookZoom as it was, so the next SetZoom overrides it.
    /// </summary>
    public float CameraPosZ
    {
        set
        {
            foreach (var camera in m_TargetCameras)
                camera.Node.LocalPosition = camera.Node.LocalPosition with { Z = value * ZoomToZPosRate };
        }
    }

    protected override void Awake()
    {
        m_TargetCameras = [.. Node.GetAll<Camera>(withInactive: true)];
        m_InitZoom = m_LookZoom = m_DefaultZoom;
        m_LookLens = m_DefaultLens;
        m_InitLookOffset = m_DefaultLookOffset = m_LookOffset;
        m_InitLimitOffsetTopLeft = m_DefaultLimitOffsetTopLeft = m_LimitOffsetTopLeft;
        m_InitLimitOffsetButtomRight = m_DefaultLimitOffsetButtomRight = m_LimitOffsetButtomRight;
        m_InitExHeight = m_DefaultExHeight = m_ExHeight;
        m_DefaultLookSpeed = m_LookSpeed;
        m_Angle = DefaultAngle = Node.LocalEulerAngles;
        m_DefaultCameraBgColor = TargetCamera.Background;
        m_BattleVib = Node.Ensure<BattleVib>();
        // UpdateManual moves the shake on, after it has set the centre. With its own update left
        // on, the shake's time would be counted twice a frame.
        m_BattleVib.IsAutoUpdate = false;
        m_PosAccele.Init(default, SetPos);
        m_ZoomAccele.Init(m_DefaultZoom, SetZoom);
        m_LensAccele.Init(m_LookLens, SetLens);
        m_RotAccele.Init(DefaultAngle, SetRot);
    }

    public void Init(Vector3 pos, bool isReverseScroll)
    {
        foreach (var camera in m_TargetCameras)
        {
            // SetZoom writes local positions, which mean a distance behind the rig only while the
            // cameras hang directly on it.
            camera.Node.SetParent(Node, keepWorldPlace: false);
            camera.FieldOfView = m_DefaultLens;
        }
        var battle = SQ_BattleCtrl.Instance!;
        if (battle.IsOsd && battle.PvpManager != null)
            m_DefaultZoom = m_InitZoom = m_LookZoom = battle.PvpManager!.CameraZoom;
        if (IsNarrowHeight)
        {
            // SetZoom multiplies by the rate again, so 21.5 / 0.8 = 26.875 ends as a distance of
            // 21.5. m_InitZoom keeps the undivided value for ResetOnStage, which also drops the
            // stage height flag.
            m_LookZoom = m_DefaultZoom /= ZoomToZPosRate;
            // A move without length brings the mover to the new default, because UpdateManual
            // compares its End with m_DefaultZoom.
            m_ZoomAccele.AcceleTo(m_DefaultZoom, m_DefaultZoom, 0f, 1f, 1f, ACCELE_TYPE.LINEAR);
        }
        SetZoom(m_DefaultZoom);
        // The default is mirrored too, or the first ResetLookOffset would turn the view back.
        if (isReverseScroll)
        {
            m_LookOffset.X = -m_LookOffset.X;
            m_DefaultLookOffset.X = -m_DefaultLookOffset.X;
        }
        m_Positon = pos + m_LookOffset;
        m_IsInit = true;
    }

    /// <summary>
    /// A rate below 1 means a screen wider in shape than the canvas. There the cameras come closer
    /// and see less of the height, which callers make up for by dividing their default zoom by the
    /// rate.
    /// </summary>
    bool IsNarrowHeight => m_IsLookStageHeight && ZoomToZPosRate < 1f;

    public void Release() => m_IsInit = false;

    /// <summary>After everybody has moved.</summary>
    public void UpdateManual()
    {
        if (!m_IsInit || !Enabled)
            return;
        var time = SQ_BattleCtrl.Instance!.GameDeltTimeNoScale;
        // The movers hand their values to the setters, so CurrentZoom and m_Positon are those of
        // this frame when the following reads them.
        m_ZoomAccele.UpdateManual(time);
        m_LensAccele.UpdateManual(time);
        m_PosAccele.UpdateManual(time);
        m_RotAccele.UpdateManual(time);
        // The window has another shape now.
        if (m_Aspect != TargetCamera.Aspect)
            SetZoom(m_LookZoom);
        if (m_LookTarget != null)
        {
            // Each call covers one part in m_LookSpeed of the gap: at 8, a gap of 4 shrinks by
            // 0.5, then by about 0.44. While MoveTo runs it alone owns m_Positon.
            if (!IsMove && m_LookTarget.CameraTraceEnable)
                m_Positon += (GetLookTargetViewPos(CurrentZoom) - m_Positon) / m_LookSpeed;
            // Brings the zoom home once the target is back to its common state and no event runs.
            // An End of 0 counts as the default. The reset makes the default the new End, so it
            // isn't started again each frame.
            if (m_LookTarget.IsCommon && !MathUtil.IsNear(m_ZoomAccele.End == 0f ? m_DefaultZoom : m_ZoomAccele.End, m_DefaultZoom)
                && !SQ_BattleCtrl.Instance.IsEvent)
                ResetZoomDefaultTime();
        }
        // The bent height goes to the shake's centre only and never back into m_Positon.
        m_BattleVib.VibCenter = GetExPos(m_Positon);
        m_BattleVib.ManualUpdate();
    }

    public void SetPos(Vector3 pos) => m_Positon = pos;
    public void SetRot(Vector3 angle) => Angle = angle;

    public void SetZoom(float zoom)
    {
        // A zoom of 0 would put the cameras on the rig itself and is taken as 1.
        m_LookZoom = zoom == 0f ? 1f : zoom;
        // Remembered so that UpdateManual notices a change of the window's shape and sets the
        // distance anew.
        m_Aspect = TargetCamera.Aspect;
        foreach (var camera in m_TargetCameras)
            camera.Node.LocalPosition = new(0f, 0f, -m_LookZoom * ZoomToZPosRate);
    }

    public void SetLens(float lens)
    {
        foreach (var camera in m_TargetCameras)
            camera.FieldOfView = lens == 0f ? 1f : lens;
    }

    public void ZoomTo(float zoom, float time) => ZoomTo(zoom, time, 1f, time, ACCELE_TYPE.LINEAR);

    /// <summary>Goes where the target will stand well at that zoom.</summary>
    public void ZoomTo(float zoom, float time, float accele, float step, ACCELE_TYPE accType)
    {
        step = StepOf(step, time);
        // The goal is reckoned for the final zoom, since the limits in GetViewPos depend on it.
        // Place and zoom share time and step and so arrive together; without a target only the
        // zoom changes.
        if (m_LookTarget != null)
            MoveTo(GetLookTargetViewPos(zoom), time, accele, step, accType);
        m_ZoomAccele.AcceleTo(m_LookZoom, zoom, time, accele, step, accType);
    }

    public void MoveTo(Vector3 pos, float time, float accele, float step, ACCELE_TYPE accType) =>
        m_PosAccele.AcceleTo(m_Positon, pos, time, accele, StepOf(step, time), accType);
    /// <summary>
    /// Starts from the lens the camera has at this moment, so a move broken off halfway goes on
    /// without a jump.
    /// </summary>
    public void LensTo(float lens, float time, float accele, float step, ACCELE_TYPE accType) =>
        m_LensAccele.AcceleTo(TargetCamera.FieldOfView, lens, time, accele, StepOf(step, time), accType);
    public void RotTo(Vector3 angle, float time, float accele, float step) =>
        m_RotAccele.AcceleTo(Angle, angle, time, accele, StepOf(step, time), ACCELE_TYPE.LINEAR);
    public void ResetZoom(float time) => ZoomTo(m_DefaultZoom, time, 1f, time, ACCELE_TYPE.INOUT);
    public void ResetZoomDefaultTime() => ResetZoom(Define.DEFAULT_CAMERA_RESET_ZOOM_TIME);
    public void ResetRot(float time) => RotTo(DefaultAngle, time, 1f, time);

    static float StepOf(float step, float time) => step <= 0f ? time / Steps : step;

    public void SetExHeight(float height) => m_ExHeight = height;
    public void ResetExHeight() => m_ExHeight = m_DefaultExHeight;
    public void ResetLookOffset() => m_LookOffset = m_DefaultLookOffset;

    public void ResetLimitOffset()
    {
        (m_LimitOffsetTopLeft, m_LimitOffsetButtomRight) = (m_DefaultLimitOffsetTopLeft, m_DefaultLimitOffsetButtomRight);
        // Otherwise GetViewPos would keep the loosened near limit along with the restored margins.
        IsSafeUnlimitMove = false;
    }

    /// <summary>The next stage begins as the battle did.</summary>
    public void ResetOnStage()
    {
        // The defaults go back first, because the resets below copy them. The zoom isn't moved
        // here: UpdateManual sees that its End differs from the default and leads it back when the
        // target is in its common state.
        m_DefaultLookOffset = m_InitLookOffset;
        m_DefaultExHeight = m_InitExHeight;
        (m_DefaultLimitOffsetTopLeft, m_DefaultLimitOffsetButtomRight) = (m_InitLimitOffsetTopLeft, m_InitLimitOffsetButtomRight);
        m_DefaultZoom = m_InitZoom;
        ResetLookOffset();
        ResetExHeight();
        ResetLimitOffset();
        m_IsLookStageSide = m_IsLookStageHeight = false;
    }

    /// <summary>
    /// Unlike ResetOnStage it restores the present defaults, so what default rows have changed
    /// stays in force.
    /// </summary>
    public void ResetOnCoopSuperSkillEnd()
    {
        m_LookTarget = SQ_BattleCtrl.Instance!.Player;
        ResetLookOffset();
        ResetExHeight();
        ResetLimitOffset();
        ResetZoomDefaultTime();
    }

    public void SetVib(Vector3 vector, float time) => m_BattleVib.SetVib(vector, time);
    /// <summary>
    /// Null brings back the colour the camera had in Awake.
    /// </summary>
    public void SetCameraBgColor(Color? color) => TargetCamera.Background = color ?? m_DefaultCameraBgColor;

    /// <summary>
    /// Alpha is set to 1 before comparing, so a half transparent black counts as black. Without a
    /// ColorObj the comparison is with null and the background counts as shown.
    /// </summary>
    public static bool IsBgDisplay => SQ_BattleCtrl.Instance!.Map is var map && map.FieldDisp
        && map.FieldParam != null && map.FieldParam.ColorObj?.Current.WithAlpha(1f) != Color.Black;
}
