namespace Tomoshibi;

/// <summary>Changes between the camera that sees the player and the one that sees what he sees.</summary>
public sealed class CharacterViewDeviceCameraSwitchButtonCtrl : CharacterViewCameraMenuPart
{
    [Wired] ButtonCtrl m_DeviceCameraSwitchButton = null!;

    public void SetCallback(Action callback) => m_DeviceCameraSwitchButton.SetOnPointerClickCallback(callback);
    public void SetActive(bool isActive) => m_DeviceCameraSwitchButton.Node.Active = isActive;
}
