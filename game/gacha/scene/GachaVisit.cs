using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>What the flows of one visit share.</summary>
public sealed class GachaVisit
{
    public TutorialProgress m_TutorialProgress;
    /// <summary>From the press of a draw button until the page is back: "back" and other presses do nothing.</summary>
    public bool m_IsGachaAnimation;
    public GachaSpinStruct? m_GachaSpinStruct;
    public GachaResultResponseVO? m_GachaResultResponseVO;
    public GachaButtonType m_GachaButtonType;
    /// <summary>The list is out of date once the list of a box has closed.</summary>
    public bool m_IsUpdateGachaList;
    /// <summary>The scene to be loaded when this one has closed.</summary>
    public MODE m_AfterCloseMode = MODE.CLOSE;

    public bool IsTutorial => m_TutorialProgress != TutorialProgress.NONE;
    public bool NeedToOpenTutorialNavi => m_TutorialProgress is TutorialProgress.BATTLE_AFTER or TutorialProgress.GACHA_AFTER;
}
