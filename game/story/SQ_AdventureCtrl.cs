namespace Tomoshibi;

/// <summary>The story scene: plays the scenario that <see cref="SVO"/> names.</summary>
public partial class SQ_AdventureCtrl : Component
{
    public static SQ_AdventureCtrl? Instance { get; private set; }

    public bool IsLoadFinish => false;
    public bool IsFinish => true;

    protected override void Awake() => Instance = this;

    public void Run(bool isCinemaCloseStart, bool isStopFinishLoaded, bool isStartFadeOut) { }
    public bool StartAdv(bool isAutoUnloadScene) => false;
}
