namespace Tomoshibi;

/// <summary>
/// Everything that battles in company go through. A battle alone takes the same roads: nobody is connected, so each decision is carried out here and at once.
/// </summary>
public partial class PhotonNetworkCtrl : Component
{
    /// <summary>A wave start was sent and has not come back.</summary>
    public bool IsStartWaveRPCStack { get; set; }

    /// <summary>The player is in a room.</summary>
    public bool SuccessConnectRoom { get; private set; }

    public bool IsConnected() => false;

    protected override void Awake() => SA.m_PhotonNetworkCtrl = this;

    public void Disconnect(Action? successCallback) => successCallback?.Invoke();

    public void LeaveRoom(Action? successCallback, Action? failureCallback) => successCallback?.Invoke();

    public void OnFinishBattle() { }

    /// <summary>Calls back once everybody has come as far.</summary>
    public void UpdatePlayerPhaseAndCallBackAllUser(int phase, Action callback) => callback();

    public void UpdatePlayerPhaseEverywhere(int phase) { }
}
