namespace Tomoshibi;

/// <summary>Shown while the game waits for a server's answer: one of the walking lantern-bearers, drawn by lot.</summary>
public sealed class APILoadingCtrl : Component
{
    [Wired] CanvasGroupTweenAlpha m_CanvasGroupAlpha = null!;
    [Wired] Node[] m_ObjectLoadCharas = [];
    [Wired] Node m_Gradation = null!;

    protected override void Awake()
    {
        Node.Active = false;
        SA.m_APILoadingCtrl = this;
        LoadingCharas.Pick(m_ObjectLoadCharas);
    }

    protected override void Start() => CommonCanvasCtrl.SetIphoneXBand(m_Gradation);

    public void OpenRq()
    {
        if (m_CanvasGroupAlpha.IsClose())
            LoadingCharas.Pick(m_ObjectLoadCharas);
        Get<CanvasGroup>()!.BlocksTouches = true;
        m_CanvasGroupAlpha.OpenRq(null);
    }

    public void CloseRq()
    {
        Get<CanvasGroup>()!.BlocksTouches = false;
        m_CanvasGroupAlpha.CloseRq(null);
    }

    public bool IsOpen() => m_CanvasGroupAlpha.IsOpen();
    public bool IsClose() => m_CanvasGroupAlpha.IsClose();
    /// <summary>The player's touches and keys wait; they count again while the sign still fades.</summary>
    public bool IsProcessing() => Node.ActiveInScene && Get<CanvasGroup>()!.BlocksTouches;
}
