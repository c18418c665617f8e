/*
 * Keeps the open state of the loading view as a plain flag and registers itself in SA when it
 * wakes. Requests take effect at once, without a movement.
 */
namespace Tomoshibi;

public partial class ChangeViewLoadingCtrl : Component
{
    bool isOpen;

    public LoadingComicImageCtrl ComicImageCtrl { get; } = new();

    public void UpdateComicImageForLocalCache() { }

    protected override void Awake() => SA.m_ChangeViewLoadingCtrl = this;

    public bool IsOpen() => isOpen;
    public bool IsClose() => !isOpen;

    public void OpenRq(Action? callbackFinished)
    {
        isOpen = true;
        // Runs within the request and after the flag is set, so the callback already sees the new
        // state.
        callbackFinished?.Invoke();
    }

    public void CloseRq(Action? callbackFinished)
    {
        isOpen = false;
        callbackFinished?.Invoke();
    }
}
