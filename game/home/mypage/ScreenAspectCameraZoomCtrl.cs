/*
 * Moves a camera along its local z so that the width it shows stays the same in any window shape;
 * Init sets the camera that ManualUpdate needs, and ManualUpdate then has to be called whenever
 * the shape may have changed.
 */
namespace Tomoshibi;

/// <summary>Keeps what a camera shows as wide as it was designed, whatever the window's shape.</summary>
public sealed class ScreenAspectCameraZoomCtrl
{
    float m_LastAspect;
    float m_Zoom;
    Camera m_TargetCamera = null!;

    public void Init(Camera targetCamera, float zoom)
    {
        m_TargetCamera = targetCamera;
        m_Zoom = zoom;
        ManualUpdate();
    }

    public void ManualUpdate()
    {
        var aspect = m_TargetCamera.Aspect;
        // The tolerance grows with the values. m_LastAspect starts at 0, so the first call with a
        // positive aspect gets through.
        if (MathF.Abs(aspect - m_LastAspect) <= 1e-6f * Math.Max(aspect, m_LastAspect))
            return;
        m_LastAspect = aspect;
        SetCameraPositionWidthWithAspect(m_Zoom, m_TargetCamera);
    }

    public static void SetCameraPositionWidthWithAspect(float defaultZoom, Camera targetCamera)
    {
        var designed = OutGameConst.DEFAULT_SCREEN_SIZE.Width / (float)OutGameConst.DEFAULT_SCREEN_SIZE.Height;
        // Shown width goes with distance times aspect: designed 2, now 1, gives twice the zoom.
        targetCamera.Node.SetLocalPositionZ(designed / targetCamera.Aspect * defaultZoom);
    }
}
