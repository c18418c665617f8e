/*
 * Shows the title's buttons and forwards their clicks to callbacks that the owner sets. Init gives
 * four of them their titles, and OpenRq decides which are visible before it starts the opening
 * movement. The start and game services buttons are switched apart from that, through their own
 * SetEnable methods. Opening and closing are requests to an animator, whose resting state answers
 * IsOpen and IsClose.
 */
namespace Tomoshibi;

/// <summary>The title's buttons: a tap anywhere starts, the small ones lead to help and repairs.</summary>
public sealed class GameStartButtonCtrl : Component
{
    [Wired] ButtonCtrl m_ButtonScreen = null!;
    [Wired] ButtonCtrl m_ButtonDeleteResources = null!;
    [Wired] ButtonCtrl m_ButtonTakeOver = null!;
    [Wired] ButtonCtrl m_ButtonInquiry = null!;
    [Wired] ButtonCtrl m_ButtonNews = null!;
    [Wired] ButtonCtrl m_ButtonGpgs = null!;
    [Wired] NewCtrl m_InquiryCountCtrl = null!;
    [Wired] Node m_ObjectStart = null!;
    [Wired] Node m_ObjectGpgs = null!;

    /// <summary>
    /// Fetched in Awake, which must have run before anything is opened, closed or asked.
    /// </summary>
    Animator m_Animator = null!;

    protected override void Awake() => m_Animator = Get<Animator>()!;

    public void Init()
    {
        m_ButtonDeleteResources.SetTitle(MessageDialog.Text("GAME_START_BUTTON_CACHECLEAR"));
        m_ButtonTakeOver.SetTitle(MessageDialog.Text("GAME_START_BUTTON_TAKEOVER"));
        m_ButtonInquiry.SetTitle(MessageDialog.Text("GAME_START_BUTTON_INQUIRY"));
        m_ButtonNews.SetTitle(MessageDialog.Text("GAME_START_BUTTON_NEWS"));
    }

    public void SetInquiryCount(int count) => m_InquiryCountCtrl.Set(count);

    public void SetCallbackDeleteResourcesButton(Action? callback) => m_ButtonDeleteResources.SetOnPointerClickCallback(callback);
    public void SetCallbackTakeOverButton(Action? callback) => m_ButtonTakeOver.SetOnPointerClickCallback(callback);
    public void SetCallbackInquiryButton(Action? callback) => m_ButtonInquiry.SetOnPointerClickCallback(callback);
    public void SetCallbackNewsButton(Action? callback) => m_ButtonNews.SetOnPointerClickCallback(callback);
    public void SetCallbackScreenButton(Action? callback) => m_ButtonScreen.SetOnPointerClickCallback(callback);
    public void SetCallbackGpgsButton(Action? callback) => m_ButtonGpgs.SetOnPointerClickCallback(callback);

    /// <summary>
    /// The visible part and the button that takes the tap are separate nodes and must change
    /// together, or an invisible button would still start the game.
    /// </summary>
    public void SetEnableStartButton(bool isActive) => m_ObjectStart.Active = m_ButtonScreen.Node.Active = isActive;
    public void SetEnableGpgsButton(bool isActive) => m_ObjectGpgs.Active = m_ButtonGpgs.Node.Active = isActive;

    /// <summary>Who can't play now still reaches the news and the support.</summary>
    public void OpenRq(bool isPossibleGame)
    {
        m_ButtonDeleteResources.Node.Active = isPossibleGame;
        // Needs both a playable game and is_obt_progress being false; with isPossibleGame false it
        // is hidden in either case.
        m_ButtonTakeOver.Node.Active = isPossibleGame && !SVO.common_defines.is_obt_progress;
        m_ButtonInquiry.Node.Active = m_ButtonNews.Node.Active = true;
        // The buttons above are set even if the movement isn't started. A request made while the
        // animator is still moving is dropped, not kept for later.
        if (IsClose())
            m_Animator.SetTrigger("Open");
    }

    public void CloseRq()
    {
        // Works only from the open rest; callers wait for IsClose to know that the movement is
        // over.
        if (IsOpen())
            m_Animator.SetTrigger("Close");
    }

    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
}
