namespace Tomoshibi;

/// <summary>Takes an account over from another device, or prepares that.</summary>
public partial class SQ_Takeover : Component
{
    public static SQ_Takeover? Instance { get; private set; }

    protected override void Awake() => Instance = this;

    public void StartLogin() { }
    public void StartLink() { }
    public void SetCallbackLoginSuccess(Action callback) { }
    public void SetCallbackTakeoverDeviatedId(Action callback) { }
}
