namespace Tomoshibi;

/// <summary>Oil for the lantern, from the player's own stock.</summary>
public sealed class SQ_ActPointRecoverCtrl : Component
{
    public static SQ_ActPointRecoverCtrl? Instance { get; private set; }

    Action? m_CallbackGoToShop;

    /// <summary>With it the list offers the way to the shop when there is nothing to use.</summary>
    public void SetCallbackGoToShop(Action? callback) => m_CallbackGoToShop = callback;
    public bool IsOpen() => m_CallbackGoToShop is null;
    public bool IsClose() => true;

    protected override void Awake() => Instance = this;
    protected override void OnDestroy() => Instance = null;
}
