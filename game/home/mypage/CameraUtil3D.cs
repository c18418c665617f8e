/*
 * Turns the camera of a 3D background by the tilt of the device. Awake notes the starting angles
 * and hands the camera with its starting depth to the aspect zoom. Update reads the tilt, if it is
 * enabled, and Turn adds it to the stored angles, while the zoom is updated in each frame
 * regardless. The same tilt goes on to the navigator that Init was given.
 */
namespace Tomoshibi;

/// <summary>The eye of a background in depth: it turns with the device and takes the navigator along.</summary>
public sealed class CameraUtil3D : Component
{
    /// <summary>A hand is never quite still.</summary>
    const float StillHand = 0.125f;

    [Wired] Node m_CameraCenter = null!;
    [Wired] Camera m_Camera = null!;
    /// <summary>Drawn over the finished view; too much for one weak device.</summary>
    [Wired(Optional = true)] Node? m_PostEffect;
    [Wired] Vector3 m_MinCameraRotation;
    [Wired] Vector3 m_MaxCameraRotation;
    [Wired] Vector2 m_GyroSpeed;

    MyPageEmotePosCtrl? m_Emote;
    Vector3 m_DefaultCameraEulerAngles;
    Vector3 m_LocalEulerAngles;
    readonly ScreenAspectCameraZoomCtrl m_ScreenAspectCtrl = new();
    bool m_isEnableGyro = true;
    readonly TiltInput tilt = new();

    public Camera Camera => m_Camera;
    public static bool PostProcessingEnable => !OutGameConst.PostEffectDisableGPU.Contains(Display.DeviceName);

    protected override void Awake()
    {
        m_ScreenAspectCtrl.Init(m_Camera, m_Camera.Node.LocalPosition.Z);
        m_LocalEulerAngles = m_DefaultCameraEulerAngles = m_Camera.Node.LocalEulerAngles;
        if (m_PostEffect != null)
            m_PostEffect.Active = PostProcessingEnable;
    }

    public void Init(MyPageEmotePosCtrl emote, bool enableGyro)
    {
        m_Emote = emote;
        m_isEnableGyro = enableGyro;
    }

    protected override void Update()
    {
        if (m_isEnableGyro)
            Turn(tilt.Read(StillHand));
        m_ScreenAspectCtrl.ManualUpdate();
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            return;
        m_Camera.Node.LocalEulerAngles = m_LocalEulerAngles = m_DefaultCameraEulerAngles;
    }

    void Turn(Vector3 rate)
    {
        // The sum is stored after clamping, so no excess piles up at a limit and a turn back shows
        // at once. With a limit of 10, a stored 9 and a step of 3 give 10, and a step of -3 then
        // gives 7.
        m_LocalEulerAngles = Vector3.Clamp(m_LocalEulerAngles + new Vector3(m_GyroSpeed.X * rate.X, m_GyroSpeed.Y * rate.Y, 0f),
            m_MinCameraRotation, m_MaxCameraRotation);
        m_CameraCenter.LocalEulerAngles = m_LocalEulerAngles;
        m_Emote?.UpdateCharacterGyro(rate);
    }
}
