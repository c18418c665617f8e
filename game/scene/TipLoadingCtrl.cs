/*
 * Covers the screen with a fading loading view in one of two layouts: the ordinary one with a tip
 * and a walking character, or the one for company with a panel for each fellow player. The opening
 * methods fill in the contents and meet in Open, which switches the layers, starts the particles
 * and begins the fade. CloseRq fades out again and reads from the layout still active what has to
 * be cleaned up. Awake puts the component in SA.m_TipLoadingCtrl, through which scenes such as
 * UnbuiltSceneCtrl reach it.
 */
namespace Tomoshibi;

/// <summary>Lies over the screen while a battle loads, with a piece of advice; before a battle in company it shows the others.</summary>
public sealed class TipLoadingCtrl : Component
{
    const string Layer = "CommonCanvasCameraUI";
    const int ParticleOrder = 11;

    [Wired] CanvasGroupTweenAlpha m_CanvasGroupAlpha = null!;
    [Wired] TipDescriptionCtrl m_TipDescriptionCtrl = null!;
    /// <summary>Walks on the spot while nothing tells how far the load is.</summary>
    [Wired] Node m_LoadingChara = null!;
    [Wired] Node m_LayerTwo = null!;
    [Wired] Node m_LayerLoading = null!;
    [Wired] Node m_LayerCoopOnly = null!;
    [Wired] TipDescriptionCtrl m_CoopTipDescriptionCtrl = null!;
    [Wired] Node m_UILoadingParent = null!;
    [Wired] List<CoopPlayerViewLoadingCtrl> m_CoopPlayerViewList = [];
    [Wired] LoadingCharacterCtrl m_LoadingCharacterCtrl = null!;
    [Wired] Node m_BackgroundLayer = null!;

    CommonBGCtrl m_CommonBGCtrl = null!;

    /// <summary>Where a battle puts its own gauges.</summary>
    public Node UILoadingParent => m_UILoadingParent;
    public LoadingCharacterCtrl LoadingCharacter => m_LoadingCharacterCtrl;

    protected override void Awake()
    {
        SA.m_TipLoadingCtrl = this;
        var background = ResourceUtil.LoadCommonBGPrefab()!;
        background.SetParent(m_BackgroundLayer, keepWorldPlace: false);
        background.Visit(static node => node.Layer = Layer);
        m_CommonBGCtrl = background.Get<CommonBGCtrl>()!;
        m_CommonBGCtrl.ParticlesRendarerChange(ParticleOrder);
        Node.Active = false;
        m_CanvasGroupAlpha.CloseRq(null);
    }

    protected override void Update()
    {
        // The background takes its alpha from the canvas group by hand, frame by frame while a
        // fade runs; without this it would not follow the rest of the view.
        if (m_CanvasGroupAlpha.IsOpenRq() || m_CanvasGroupAlpha.IsCloseRq())
            m_CommonBGCtrl.ChangeAlphaColor(m_CanvasGroupAlpha.GetAlpha());
    }

    public void OpenRq(bool isShowLoading) => OpenRq(RandomTip(), isShowLoading);

    /// <summary>Without a tip the last one stays.</summary>
    public void OpenRq(loading_tips_mast_VO? mastVO, bool isShowLoading)
    {
        ShowTip(m_TipDescriptionCtrl, mastVO);
        Open(isCoop: false, isShowLoading, m_LoadingCharacterCtrl.SetMove);
    }

    public void OpenRqExceptSetTips()
    {
        SA.m_BattleLoadingBarCtrl.LoadingCtrl.Init(0f);
        Open(isCoop: false, isShowLoading: true, null);
        // Has to come after Open, which has just switched this layer on as for any battle without
        // company.
        m_LayerLoading.Active = false;
    }

    public void OpenRqCoopBattle()
    {
        ShowTip(m_CoopTipDescriptionCtrl, RandomTip());
        var others = SVO.battle_coop_party?.sub_players ?? [];
        for (var place = 0; place < m_CoopPlayerViewList.Count; place++)
        {
            // Panels beyond the number of others are hidden: with two others and three panels,
            // places 0 and 1 are filled and place 2 goes dark. Without a party the list is empty
            // and all panels are hidden.
            m_CoopPlayerViewList[place].Node.Active = place < others.Count;
            if (place < others.Count)
                m_CoopPlayerViewList[place].Init(others[place]);
        }
        Open(isCoop: true, isShowLoading: false, null);
    }

    /// <summary>
    /// Changes the tip of the ordinary layout without opening anything; an id that yields no tip
    /// leaves the present one.
    /// </summary>
    public void SetTipsIdForTutorial(uint tips_id) => ShowTip(m_TipDescriptionCtrl, internal_loading_tips_Proxy.GetByTipsId(tips_id));

    public void CloseRq()
    {
        m_CommonBGCtrl.EnabledParticles(false);
        // The layer is read when closing begins, so it still tells how the view was opened.
        // Company never used the loading character, so there is nothing of it to delete.
        m_CanvasGroupAlpha.CloseRq(m_LayerCoopOnly.Active ? null : m_LoadingCharacterCtrl.DeleteAllPrefab);
    }

    public bool IsOpen() => m_CanvasGroupAlpha.IsOpen();
    public bool IsClose() => m_CanvasGroupAlpha.IsClose();
    /// <summary>
    /// Hides the walker while the rest of the view stays; the next Open sets him anew.
    /// </summary>
    public void LoadingUIClose() => m_LoadingChara.Active = false;

    void Open(bool isCoop, bool isShowLoading, Action? whenOpen)
    {
        m_LayerTwo.Active = m_LayerLoading.Active = !isCoop;
        m_LayerCoopOnly.Active = isCoop;
        // In company everybody has a gauge of his own.
        m_LoadingCharacterCtrl.Node.Active = !isCoop;
        m_LoadingChara.Active = isShowLoading;
        if (SVO.IsIphoneX())
            m_BackgroundLayer.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        m_CommonBGCtrl.EnabledParticles(true);
        m_CanvasGroupAlpha.OpenRq(whenOpen);
    }

    static void ShowTip(TipDescriptionCtrl panel, loading_tips_mast_VO? tip)
    {
        if (tip is not null)
            panel.Init(tip);
    }

    /// <summary>
    /// Null when the table is missing or empty, which ShowTip takes as "keep the last tip".
    /// </summary>
    static loading_tips_mast_VO? RandomTip() =>
        internal_loading_tips_Proxy.Get_loading_tips_mast_VOs()?.elements is { Count: > 0 } tips ? tips[Dice.Range(0, tips.Count)] : null;
}
