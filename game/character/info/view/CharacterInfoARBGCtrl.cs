/*
 * Shows the device camera as a background. InitDeviceCamera finds the names first; LoadBackground
 * then starts a camera, Update puts its picture on the screen, turned and scaled, and
 * UnloadBackground stops it. SwitchDeviceCamera only flips the choice, which counts from the next
 * LoadBackground on.
 */
namespace Tomoshibi;

/// <summary>What the machine's camera sees, behind the viewed person.</summary>
public sealed class CharacterInfoARBGCtrl : Component
{
    [Wired] RawImage m_Background = null!;

    readonly DeviceCamera m_WebCamTexture = new();
    string m_FrontCameraDeviceName = "", m_BackCameraDeviceName = "";
    Vector3 m_BaseRotation;

    /// <summary>The camera that looks at the player.</summary>
    public bool IsFrontCameraActive { get; private set; }
    /// <summary>A camera is open, even if it shows nothing yet.</summary>
    public bool IsCompleteLoad { get; private set; }
    public bool IsRefused => m_WebCamTexture.IsRefused;

    protected override void Awake()
    {
        m_Background.Enabled = false;
        // Update turns from this fixed start, so the angles don't add up from frame to frame.
        m_BaseRotation = Node.LocalEulerAngles;
    }

    public void InitDeviceCamera()
    {
        // The first camera found on each side is kept; later ones are passed over.
        foreach (var (name, isFront) in DeviceCamera.All)
            if (isFront && m_FrontCameraDeviceName.Length == 0)
                m_FrontCameraDeviceName = name;
            else if (!isFront && m_BackCameraDeviceName.Length == 0)
                m_BackCameraDeviceName = name;
    }

    /// <summary>Opens the chosen camera, or the only one.</summary>
    public void LoadBackground()
    {
        var (chosen, other) = IsFrontCameraActive ? (m_FrontCameraDeviceName, m_BackCameraDeviceName) : (m_BackCameraDeviceName, m_FrontCameraDeviceName);
        IsCompleteLoad = m_WebCamTexture.Start(chosen.Length > 0 ? chosen : other);
    }

    public bool IsPlayingDeviceCamera() => m_WebCamTexture.Picture is not null;
    public bool CanSwitchDeviceCamera() => m_FrontCameraDeviceName.Length > 0 && m_BackCameraDeviceName.Length > 0;
    public void SwitchDeviceCamera() => IsFrontCameraActive = !IsFrontCameraActive;

    public void UnloadBackground()
    {
        m_WebCamTexture.Stop();
        IsCompleteLoad = false;
        // OnDestroy comes here too, when the image may already be gone.
        if (m_Background == null)
            return;
        m_Background.Enabled = false;
        m_Background.Source = null;
    }

    protected override void Update()
    {
        if (m_WebCamTexture.Picture is not { } picture)
            return;
        m_Background.Source = picture;
        m_Background.Enabled = true;
        Node.LocalEulerAngles = m_BaseRotation - new Vector3(0f, 0f, m_WebCamTexture.Angle);
        var scale = Node.LocalScale;
        // Abs removes the last frame's sign; otherwise a mirrored picture would flip back and
        // forth.
        Node.LocalScale = scale with { X = MathF.Abs(scale.X) * (m_WebCamTexture.IsMirrored ? -1f : 1f) };
        Fill(picture.Width / (float)picture.Height);
    }

    /// <summary>No camera looks at somebody who has put the window away.</summary>
    protected override void OnPause(bool paused)
    {
        // Stop leaves IsCompleteLoad true, which is how the return knows to open the camera again.
        // After UnloadBackground it is false, and nothing is reopened.
        if (Frame.IsPutAway)
            m_WebCamTexture.Stop();
        else if (IsCompleteLoad && !m_WebCamTexture.IsOpen)
            LoadBackground();
    }

    protected override void OnDestroy() => UnloadBackground();

    /// <summary>As large as it must be to leave no gap.</summary>
    void Fill(float ratio)
    {
        // A room of 1000 by 2000 and a ratio of 1.5 give 3000 by 2000: the height fits, the sides
        // stick out.
        var room = Node.Parent!.Size;
        m_Background.Node.SetSize(Math.Max(room.X, room.Y * ratio), Math.Max(room.Y, room.X / ratio));
    }
}
