namespace Tomoshibi;

/// <summary>Takes the platform's messages about advertising, and tells it when the player comes back.</summary>
public sealed class GlimmetAdMessageReciever : Component
{
    public static GlimmetAdMessageReciever? Instance { get; private set; }

    protected override void Awake() => Instance = this;

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    protected override void OnPause(bool paused)
    {
        if (!paused && GlimmetInitializer.IsInitialized())
            GlimmetAd.SendResumeEvent("");
    }

    public void onSetLaunchURL(string message) { }
    public void onSetLaunchURLWithFOX(string message) { }
}
