/*
 * Moves the small character to match the gauge's loading rate on each Update, and fades it with
 * the bar by copying the canvas group's alpha. Awake puts the bar into SA so that others can reach
 * it, and Start sets the character's first position after the gauge has its final width.
 */
namespace Tomoshibi;

/// <summary>How far a battle has loaded: the leader walks along the bar.</summary>
public sealed class BattleLoadingBarCtrl : Component
{
    [Wired] CanvasGroupTweenAlpha m_CanvasGroupAlpha = null!;
    [Wired] LoadingGaugeCtrl m_loadingGaugeCtrl = null!;
    [Wired] LoadingCharacterCtrl m_LoadingCharacterCtrl = null!;
    [Wired] Node m_gaugeRect = null!;

    public LoadingGaugeCtrl LoadingCtrl => m_loadingGaugeCtrl;
    public LoadingCharacterCtrl LoadingCharacterCtrl => m_LoadingCharacterCtrl;

    public bool IsProcessing() => Node.ActiveInScene;

    protected override void Awake() => SA.m_BattleLoadingBarCtrl = this;

    protected override void Start()
    {
        // Widens the gauge alone; its height stays as it is.
        if (SVO.IsIphoneX())
            m_gaugeRect.LocalScale = new(CommonCanvasCtrl.IPHONEX_BG_SCALE.X, 1f, 1f);
        m_LoadingCharacterCtrl.SetLoadCharaInitPos();
    }

    protected override void Update()
    {
        if (m_LoadingCharacterCtrl.IsMoveMiniChara())
            m_LoadingCharacterCtrl.NextPosition(m_loadingGaugeCtrl.LoadingRate);
        m_LoadingCharacterCtrl.SetLoadCharaAlphaColor(m_CanvasGroupAlpha.GetAlpha());
    }
}
