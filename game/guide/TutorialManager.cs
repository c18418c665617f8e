namespace Tomoshibi;

/// <summary>
/// Everything a screen needs to teach something: help pages, a guide who speaks, a pointing finger, rewards. It lives and dies with the scene that made it;
/// how far the player has come is the server's to know.
/// </summary>
public sealed partial class TutorialManager : Component
{
    const string TEMPLATE = "Tutorial/TutorialManager";

    [Wired] TutorialWindowCtrl m_TutorialWindow = null!;
    [Wired] TutorialGuideWindowCtrl m_GuideWindow = null!;
    [Wired] TutorialScrollCtrl m_ScrollWindow = null!;
    [Wired] TutorialTapIcon m_TutorialTapIcon = null!;
    [Wired] Node m_TutorialMiniTapIcon = null!;
    [Wired] Node m_TutorialVirtualPadIcon = null!;
    [Wired] Node m_TutorialDashIcon = null!;
    [Wired] Node m_TutorialDangerIcon = null!;
    [Wired] TutorialTouchScreenCtrl m_TutorialTouchScreenCtrl = null!;
    [Wired] TutorialRewardWindowCtrl m_TutorialRewardWindowCtrl = null!;

    readonly Queue<string> m_GuideMessageQueue = new();
    int m_TutorialTapIconSiblingIndex;

    public TutorialWindowCtrl TutorialWindow => m_TutorialWindow;
    public TutorialGuideWindowCtrl GuideWindow => m_GuideWindow;
    public TutorialScrollCtrl ScrollWindow => m_ScrollWindow;
    public TutorialTapIcon TutorialTapIcon => m_TutorialTapIcon;
    public Node TutorialMiniTapIcon => m_TutorialMiniTapIcon;
    public Node TutorialVirtualPadIcon => m_TutorialVirtualPadIcon;
    public Node TutorialDashIcon => m_TutorialDashIcon;
    public Node TutorialDangerIcon => m_TutorialDangerIcon;
    public TutorialTouchScreenCtrl TutorialTouchScreenCtrl => m_TutorialTouchScreenCtrl;
    public TutorialRewardWindowCtrl TutorialRewardWindowCtrl => m_TutorialRewardWindowCtrl;

    protected override void Awake()
    {
        SA.m_TutorialManager = this;
        m_TutorialTapIconSiblingIndex = m_TutorialTapIcon.Node.SiblingIndex;
    }

    /// <summary>The next scene's may be there already.</summary>
    protected override void OnDestroy()
    {
        if (ReferenceEquals(SA.m_TutorialManager, this))
            SA.m_TutorialManager = null!;
    }

    /// <summary>Makes one below the object, unless that is gone by then; <see cref="SA.m_TutorialManager"/> is it from then on.</summary>
    public static void LoadUIPrefab(Node parent, Action? onLoaded = null) => ResourceUtil.LoadUIPrefab(TEMPLATE, template =>
    {
        if (template == null || parent == null)
            return;
        _ = Node.Copy(template, parent);
        onLoaded?.Invoke();
    });

    /// <summary>Shows the help pages of a category as soon as their pictures are here.</summary>
    public void InitScrollWindow(CATEGORY category)
    {
        m_TutorialWindow.Node.Active = false;
        m_GuideWindow.Node.Active = false;
        m_TutorialTapIcon.SetActive(false);
        m_ScrollWindow.Init(tutorial_outgame_mast_Proxy.GetTutorialsByCategoryId((int)category));
    }

    public bool TutorialScrollIsOpen() => m_ScrollWindow.IsOpen();
    public bool TutorialScrollIsCloseRq() => m_ScrollWindow.IsCloseRq();
    public bool IsFinishedScrollTutorial() => m_ScrollWindow.IsClose();
    public bool IsFinished() => m_TutorialWindow.IsClose();

    public void AddTutorialGuideMessage(string message) => m_GuideMessageQueue.Enqueue(message);
    public string? GetGuideMessage() => m_GuideMessageQueue.TryDequeue(out var message) ? message : null;
    public bool IsEmptyGuideMessage() => m_GuideMessageQueue.Count == 0;

    /// <summary>The guide speaks for some seconds, or until closed when there are none.</summary>
    public void TutorialGuidWindowOpen(TutorialGuideWindowCtrl.Chara chara, string guidStr, Vector3 windowPosition, float openTime, bool isExtend)
    {
        m_GuideWindow.Node.Active = true;
        m_GuideWindow.SetWindowPosition(windowPosition);
        m_GuideWindow.Open(guidStr, chara, TutorialGuideWindowCtrl.AddImage.None, "", openTime, isExtend);
    }

    /// <summary>The list of people asks whether their gift guide is still due.</summary>
    public static bool IsNotEndGiftingTutorial() => !SVO.user_data.IsFinishedTutorial(CATEGORY.CHARAINFO) && SA.m_SQManager.CurrectSQ == SQ.CHARACTER_LIST;
}
