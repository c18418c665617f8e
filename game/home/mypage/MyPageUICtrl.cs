using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>The buttons of the home page, with their badges and what marks a campaign. Each only reports its tap.</summary>
public sealed class MyPageUICtrl : BaseUI
{
    const int DEFULT_ORDER_IN_LAYER = 5;
    const int AWAKE_EFFECT_ORDER_IN_LAYER = 6;
    const int TUTORIAL_ORDER_IN_LAYER = -99;
    const int TUTORIAL_MISSION_ORDER_IN_LAYER = 1;

    [Wired] ButtonCtrl m_GachaButtonCtrl = null!;
    [Wired] ButtonCtrl m_DailyMissionButtonCtrl = null!;
    [Wired] ImageCtrl m_DailyMissionButtonImage = null!;
    /// <summary>A light on the button while somebody can be awakened.</summary>
    [Wired] Skeleton m_AwakeNotificationEffect = null!;
    [Wired] NewCtrl m_DailyMissionNewCtrl = null!;
    [Wired] Canvas m_DailyMissionNewCtrlCanvas = null!;
    [Wired] ButtonCtrl m_NoticeButtonCtrl = null!;
    [Wired] NewCtrl m_NoticeNewCtrl = null!;
    [Wired] ButtonCtrl m_PresentBoxButtonCtrl = null!;
    [Wired] NewCtrl m_PresentBoxNewCtrl = null!;
    [Wired] ButtonCtrl m_ShopButtonCtrl = null!;
    [Wired] ButtonCtrl m_RequestButtonCtrl = null!;
    [Wired] NewCtrl m_CompletedRequestBadgeCtrl = null!;
    [Wired] ButtonCtrl m_MissionButtonCtrl = null!;
    [Wired] CampaignNoticeCtrl m_CampaignNoticeCtrl = null!;
    [Wired(Optional = true)] Node? m_BannerParent;

    CanvasGroup m_CanvasGroup = null!;

    public Node? bannerParent => m_BannerParent;

    ButtonCtrl[] Buttons =>
        [m_GachaButtonCtrl, m_DailyMissionButtonCtrl, m_NoticeButtonCtrl, m_PresentBoxButtonCtrl, m_ShopButtonCtrl, m_RequestButtonCtrl, m_MissionButtonCtrl];
    NewCtrl[] Badges => [m_DailyMissionNewCtrl, m_NoticeNewCtrl, m_PresentBoxNewCtrl, m_CompletedRequestBadgeCtrl];

    protected override void Awake()
    {
        base.Awake();
        if (SVO.IsIphoneX())
            FitToLongScreen();
        m_CanvasGroup = Get<CanvasGroup>()!;
        m_DailyMissionNewCtrl.Set(0);
        m_PresentBoxNewCtrl.Set(0);
        m_CompletedRequestBadgeCtrl.Set(0);
    }

    public void SetButtonCallbacks(Action gachaButtonCallback, Action dailyMissionButtonCallback, Action noticeButtonCallback, Action presentBoxButtonCallback,
        Action searchButtonCallback, Action missionButtonCallback, Action ShopButtonCallback)
    {
        m_GachaButtonCtrl.SetOnPointerClickCallback(gachaButtonCallback);
        m_DailyMissionButtonCtrl.SetOnPointerClickCallback(dailyMissionButtonCallback);
        m_NoticeButtonCtrl.SetOnPointerClickCallback(noticeButtonCallback);
        m_PresentBoxButtonCtrl.SetOnPointerClickCallback(presentBoxButtonCallback);
        m_RequestButtonCtrl.SetOnPointerClickCallback(searchButtonCallback);
        m_MissionButtonCtrl.SetOnPointerClickCallback(missionButtonCallback);
        m_ShopButtonCtrl.SetOnPointerClickCallback(ShopButtonCallback);

        m_DailyMissionNewCtrl.Set(SVO.m_AchievementNotReceiveCnt);
        m_NoticeNewCtrl.Set(SVO.m_NewsCnt);
        m_PresentBoxNewCtrl.Set(SVO.user_data.present_cnt);
        m_CompletedRequestBadgeCtrl.Set(SVO.complete_request_no.Count);

        m_AwakeNotificationEffect.Node.Active = SVO.m_AwakeNotificationFlag;
        m_DailyMissionButtonImage.SetOnChangeColor(OnChangeDailyMissionButtonImageColor);
        if (SVO.m_AwakeNotificationFlag)
            m_DailyMissionNewCtrlCanvas.SortingOrder = AWAKE_EFFECT_ORDER_IN_LAYER;
        m_CampaignNoticeCtrl.SetCampaignNotice(m_MissionButtonCtrl, m_RequestButtonCtrl);
    }

    public void SetButtonsInteractive(bool enabled)
    {
        foreach (var button in Buttons)
            button.SetInteractive(enabled);
        foreach (var badge in Badges)
            badge.SetInteractive(enabled);
    }

    public void SetBlockRaycasts(bool isBlock) => m_CanvasGroup.BlocksTouches = isBlock;
    public void SetCampaignEffectActive(bool isActive) => m_CampaignNoticeCtrl.SetEffectActive(isActive);

    public void SetOrderInLayer(MyPageTouchMaskOrder order) => m_DailyMissionNewCtrlCanvas.SortingOrder = order switch
    {
        MyPageTouchMaskOrder.TUTORIAL_MISSION => TUTORIAL_MISSION_ORDER_IN_LAYER,
        MyPageTouchMaskOrder.TUTORIAL => TUTORIAL_ORDER_IN_LAYER,
        MyPageTouchMaskOrder.DEFULT => SVO.m_AwakeNotificationFlag ? AWAKE_EFFECT_ORDER_IN_LAYER : DEFULT_ORDER_IN_LAYER,
        _ => m_DailyMissionNewCtrlCanvas.SortingOrder,
    };

    public Vector3 GetMissionButtonPosition() => m_MissionButtonCtrl.Node.Position;
    public Vector3 GetDailyMissionButtonPosition() => m_DailyMissionButtonCtrl.Node.Position;
    public Vector3 GetGachaButtonPosition() => m_GachaButtonCtrl.Node.Position;
    public Vector3 GetRequestButtonPosition() => m_RequestButtonCtrl.Node.Position;
    public Node GetObjectWithMissionButton() => m_MissionButtonCtrl.Node;
    public Node GetObjectWithDailyMissionButton() => m_DailyMissionButtonCtrl.Node;
    public Node GetObjectWithGachaButton() => m_GachaButtonCtrl.Node;
    public Node GetObjectWithRequestButton() => m_RequestButtonCtrl.Node;

    void OnChangeDailyMissionButtonImageColor(Color color) => m_AwakeNotificationEffect.Color = color;

    void FitToLongScreen()
    {
        foreach (var button in (ButtonCtrl[])[m_NoticeButtonCtrl, m_DailyMissionButtonCtrl, m_PresentBoxButtonCtrl, m_ShopButtonCtrl])
            button.Node.AnchoredPosition += new Vector2(0f, CommonCanvasCtrl.IPHONEX_OFFSET_MIN.Y);
        m_RequestButtonCtrl.Node.Parent!.LocalScale = CommonCanvasCtrl.IPHONEX_BUTTON_SCALE;
    }
}
