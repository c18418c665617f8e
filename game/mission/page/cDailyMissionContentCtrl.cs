/*
 * Fills one row from a daily mission or an achievement and keeps its button, gauge, icon and
 * received mark in step. Both Set overloads ignore null, so a caller can pass the two halves of an
 * entry one after the other and only the present one takes effect. If IsNeedUpdate is true when a
 * received entry is filled in, ShowReceived creates an animated stamp, and Update swaps it for the
 * still mark once the animation rests. Rows are filled again and again with other missions, so
 * each fill has to undo what the last one left. The reward icon is borrowed from a shared pool and
 * given back in OnDestroy.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A row of the list: a daily mission or an achievement, how far it is, what it brings, and the way to it or to its reward.</summary>
public sealed class cDailyMissionContentCtrl : DimmingPartsCtrl
{
    /// <summary>
    /// These are indexes into m_ButtonSprite, so the wired sprites must stand in this order:
    /// receive first, challenge second.
    /// </summary>
    const int ReceiveLook = 0, ChallengeLook = 1;
    const string StampTemplate = "DailyMission/DailyMissionReceivedIndicatorPrefab";
    static readonly Color receiveEdge = Color.FromBytes(18, 74, 52), challengeEdge = Color.FromBytes(255, 246, 230);
    static readonly Color BUTTON_TRANSPARENT_COLOR = new(0f, 0f, 0f, 0f), BUTTON_DEFAULT_DOWN_COLOR = Color.FromBytes(220, 220, 220);

    public enum ContentVOType { Daily, Achievement, Event }

    [Wired] Node m_PoolIconParentTransform = null!;
    [Wired] Text m_ExplainText = null!, m_CompletionGaugeValueText = null!, m_CompletionText = null!;
    [Wired] Image m_CompletionGaugeImage = null!;
    [Wired] Node m_CompletionLight = null!;
    [Wired] Image m_ReceivedIndicatorImage = null!;
    [Wired] cDailyMissionContentButtonCtrl m_ButtonCtrl = null!, m_InfoButtonCtrl = null!;
    [Wired] Sprite[] m_ButtonSprite = [];
    [Wired] Node m_MorningLight = null!;
    [Wired] SlideContentCtrl m_SlideContentCtrl = null!;
    [Wired] CanvasGroup m_CanvasGroup = null!;
    [Wired] Node m_RemainingTimePanelGO = null!;
    [Wired] Text m_RemainingTimeText = null!;

    cItemIconController? m_PoolIconCtrl;
    cDailyMissionReceivedIndicatorCtrl? m_ReceivedIndicatorCtrl;
    ContentVOType m_ContentVOType;
    /// <summary>
    /// What the state of the mission allows. It is kept apart from the button so that a lock during
    /// movement can be lifted without working the state out again.
    /// </summary>
    bool m_ButtonInteractivity;
    /// <summary>
    /// Kept for ForceUpdateContent, since the end of the day comes from the caller and not from the
    /// mission.
    /// </summary>
    long m_DisplayEnd;

    /// <summary>Empty for a row that shows nothing.</summary>
    public string m_ID { get; set; } = "";
    public int ThisIndex { get; private set; }
    public cDailyMissionUICtrl? ThisUIController { get; private set; }
    public DailyMissionVO? ThisMissionVO { get; private set; }
    public AchievementVO? ThisAchievementVO { get; private set; }
    /// <summary>The reward was taken a moment ago: the mark is stamped instead of being there.</summary>
    public bool IsNeedUpdate { get; set; }
    public SlideContentCtrl SlideContentCtrl => m_SlideContentCtrl;

    protected override void Awake()
    {
        ResetColors();
        m_RemainingTimePanelGO.Active = false;
        m_CompletionText.Value = text_mast_Proxy.Get_string("DAILY_MISSION_COMPLET_TEXT");
    }

    protected override void Update()
    {
        if (!IsNeedUpdate || m_ReceivedIndicatorCtrl == null)
            return;
        // Copied each frame, so the stamp stays where the still mark will appear.
        m_ReceivedIndicatorCtrl.Node.Position = m_ReceivedIndicatorImage.Node.Position;
        if (!m_ReceivedIndicatorCtrl.IsOpen())
            return;
        // The stamp goes and the still mark comes in the same frame. From here on
        // IsReceivedAnimeEnd is true.
        ForgetStamp();
        m_ReceivedIndicatorImage.Node.Active = true;
    }

    protected override void OnDestroy()
    {
        // The pool can already be gone when the row is destroyed. The scale is put back to one
        // before the return, so the next user of the icon doesn't inherit this row's size.
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
        {
            m_PoolIconCtrl.Node.LocalScale = Vector3.One;
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        }
        m_PoolIconCtrl = null;
    }

    /// <param name="displayEnd">When the day ends.</param>
    public void Set(int _index, DailyMissionVO? _missionVO, cDailyMissionUICtrl _UIController, long displayEnd)
    {
        if (_missionVO is null)
            return;
        (m_ContentVOType, ThisMissionVO, ThisAchievementVO, m_ID) = (ContentVOType.Daily, _missionVO, null, _missionVO.daily_mission_id);
        (ThisIndex, ThisUIController) = (_index, _UIController);
        // An empty id hides the row and ends here; the texts and the gauge keep their old values
        // unseen.
        if (!CheckEmptyVOAndSwitchEnableContent())
            return;
        SetRemainingTime(displayEnd);
        var row = daily_mission_mast_proxy.Get_Daily_Mission_VO_From_ID(_missionVO.daily_mission_id);
        MissionReward.Of(_missionVO.daily_mission_reward).ShowWithCount(ref m_PoolIconCtrl, m_PoolIconParentTransform);
        SetMissionExplanationText(row?.complete_cinditon ?? "");
        SetMissionGauge(_missionVO.clear_times, _missionVO.target_times);
        // Takes away the dimming of the mission shown before. It must stand after the icon is
        // placed, which it also colours, and before the clear state, which dims the row again when
        // the reward was received.
        SetDisabledColor(false);
        SetDailyMissionClearStateDisplay();
        SetViewInfoButton(row?.clear_item_info ?? "");
    }

    public void Set(int _index, AchievementVO? _achievementVO, cDailyMissionUICtrl _UIController)
    {
        if (_achievementVO is null)
            return;
        m_ContentVOType = ContentVOType.Achievement;
        ThisIndex = _index;
        // Show stores the id that the check for an empty row reads next, so it has to run first.
        Show(_achievementVO, _UIController);
        if (!CheckEmptyVOAndSwitchEnableContent())
            return;
        SetRemainingTime(_achievementVO.expired_at);
        // Has to follow the check above, which switches the button on for any row that is shown.
        SetMainButtonInteractive(_achievementVO.IsAchieved);
        SetViewInfoButton(_achievementVO.incentive);
        // Last, because it switches off the button that may just have been enabled and dims what
        // Show made bright.
        if (_achievementVO.IsReceived)
            ShowReceived();
    }

    /// <summary>For the row that arrives from the side.</summary>
    public void Init(AchievementVO _achievementVO, cDailyMissionUICtrl _UIController)
    {
        Show(_achievementVO, _UIController);
        SetMainButtonInteractive(true);
        SetViewInfoButton(_achievementVO.incentive);
    }

    public void ForceUpdateContent()
    {
        // Set and Show each clear the reference of the other kind, so at most one is present. With
        // neither, the second call gets null and changes nothing.
        if (ThisMissionVO is { } mission)
            Set(ThisIndex, mission, ThisUIController!, m_DisplayEnd);
        else
            Set(ThisIndex, ThisAchievementVO, ThisUIController!);
    }

    /// <summary>
    /// Whether the reward was received is asked at the moment of the click, so the callback needn't
    /// be replaced when the state changes.
    /// </summary>
    public void SetOnStartButtonClickCallback(Action<cDailyMissionContentCtrl>? callback) => m_ButtonCtrl.SetOnPointerClickCallback(() => Report(callback));
    public void SetOnInfoButtonClickCallback(Action<cDailyMissionContentCtrl>? callback) => m_InfoButtonCtrl.SetOnPointerClickCallback(() => Report(callback));

    /// <summary>Off while the rows move.</summary>
    public void SetButtonInteractivity(bool _flag) => m_ButtonCtrl.SetInteractiveExceptColor(_flag && m_ButtonInteractivity);

    public void SetMainButtonInteractive(bool enable)
    {
        // Remembered as well as applied: SetButtonInteractivity combines its flag with this value,
        // so a row that may not be pressed stays off even when the rows come to rest.
        m_ButtonInteractivity = enable;
        m_ButtonCtrl.SetInteractiveExceptColor(enable);
    }

    /// <summary>The row is about to show another mission, or the mark stands.</summary>
    public void ForgetStamp()
    {
        // Without the flag Update stops waiting for a stamp, and the next fill shows the still
        // mark at once.
        IsNeedUpdate = false;
        if (m_ReceivedIndicatorCtrl != null)
            Destroy(m_ReceivedIndicatorCtrl.Node);
        m_ReceivedIndicatorCtrl = null;
    }

    public bool IsDailyContentType() => m_ContentVOType == ContentVOType.Daily;
    public bool IsReceivedCompensation() =>
        IsDailyContentType() ? ThisMissionVO?.clear_state == eDailyMissionContentClearState.RECEIVED : ThisAchievementVO?.IsReceived == true;
    /// <summary>
    /// While the stamp runs the still mark is hidden, so this is false then, and also for a row
    /// whose reward was not received.
    /// </summary>
    public bool IsReceivedAnimeEnd() => m_ReceivedIndicatorCtrl == null && m_ReceivedIndicatorImage.Node.Active;

    void Report(Action<cDailyMissionContentCtrl>? callback)
    {
        if (!IsReceivedCompensation())
            callback?.Invoke(this);
    }

    /// <summary>What an achievement shows wherever it stands.</summary>
    void Show(AchievementVO achievement, cDailyMissionUICtrl screen)
    {
        (m_ID, ThisUIController, ThisMissionVO, ThisAchievementVO) = (achievement.achievement_id, screen, null, achievement);
        // Only the first reward gets an icon; the info button stands for the others.
        if (MissionReward.ReadList(achievement.incentive) is [var first, ..])
            first.ShowWithCount(ref m_PoolIconCtrl, m_PoolIconParentTransform);
        SetMissionExplanationText(achievement_mast_proxy.GetById(achievement.achievement_id)?.desc ?? "");
        SetMissionGauge(achievement.current_times, achievement.times);
        SetDisabledColor(false);
        m_ReceivedIndicatorImage.Node.Active = false;
        // An achievement that isn't reached has no button at all. The challenge look is used for
        // daily missions only.
        ShowButton(achievement.IsAchieved ? ReceiveLook : null);
    }

    /// <summary>False for an empty row, which nobody sees or touches.</summary>
    bool CheckEmptyVOAndSwitchEnableContent()
    {
        var isShown = !m_ID.IsNullOrNullStringOrEmpty();
        m_CanvasGroup.Alpha = isShown ? 1f : 0f;
        // Both buttons go on for any shown row. The callers narrow this afterwards, and
        // SetViewInfoButton reads the state of the info button.
        m_ButtonCtrl.SetInteractive(isShown);
        m_InfoButtonCtrl.SetInteractive(isShown);
        return isShown;
    }

    void SetRemainingTime(long displayEnd)
    {
        m_DisplayEnd = displayEnd;
        // An end at or past this limit from the master data hides the panel, though its text is
        // still written.
        m_RemainingTimePanelGO.Active = displayEnd < game_const_mast_Proxy.Get_long("MISSION_TIME_STAMP_TO_HIDE_RECEIVE_TIME_LIMIT");
        var end = TimeUtil.ConvertUnixtimeToLocalDateTime(displayEnd);
        m_RemainingTimeText.Value = text_mast_Proxy.Format("DAILY_MISSION_RESET_TIME", end.Month, end.Day, end.Hour, end.Minute);
    }

    void SetMissionExplanationText(string text) => m_ExplainText.Value = text;

    void SetMissionGauge(int _clearTimes, int _targetTimes)
    {
        var isFull = _clearTimes >= _targetTimes;
        // A target of zero counts as full and avoids a division by zero. The cast keeps the
        // fraction: 3 of 10 fills 0.3, where whole numbers would give 0.
        m_CompletionGaugeImage.FillAmount = _targetTimes == 0 ? 1f : (float)_clearTimes / _targetTimes;
        m_CompletionLight.Active = isFull;
        // The count shown stops at the target, so 12 of 10 reads 10/10.
        m_CompletionGaugeValueText.Value = string.Create(CultureInfo.InvariantCulture, $"{(isFull ? _targetTimes : _clearTimes)}/{_targetTimes}");
    }

    void SetDailyMissionClearStateDisplay()
    {
        // Hidden first, because of the cases below only the received one brings it back.
        m_ReceivedIndicatorImage.Node.Active = false;
        switch (ThisMissionVO!.clear_state)
        {
            case eDailyMissionContentClearState.RECEIVED:
                // ShowButton turns the light on for this look and ShowReceived turns it off again,
                // so their order matters.
                ShowButton(ReceiveLook);
                ShowReceived();
                break;
            case eDailyMissionContentClearState.ATTAINED:
                ShowButton(ReceiveLook);
                SetMainButtonInteractive(true);
                break;
            default:
                // Others are needed for these, so no single place leads to them.
                var hasWay = ThisMissionVO.DailyMissionType is not (eDailyMissionType.COOP or eDailyMissionType.PVP);
                ShowButton(hasWay ? ChallengeLook : null);
                SetMainButtonInteractive(hasWay);
                break;
        }
    }

    void ShowButton(int? look)
    {
        m_ButtonCtrl.Node.Active = look is not null;
        m_MorningLight.Active = look == ReceiveLook;
        // With no look the button is hidden and its sprite and texts can stay as they were.
        if (look is not { } shown)
            return;
        m_ButtonCtrl.SetImageSprite(m_ButtonSprite[shown]);
        m_ButtonCtrl.SetTitle(text_mast_Proxy.Get_string(shown == ReceiveLook ? "DAILY_MISSION_RECIEVE_TEXT" : "DAILY_MISSION_CHALLENGE_TEXT"));
        m_ButtonCtrl.SetTextColor(shown == ReceiveLook ? OutGameConst.MissionReceiveColorText : OutGameConst.MissionChallengeColorText);
        m_ButtonCtrl.SetTextOutlineColor(shown == ReceiveLook ? receiveEdge : challengeEdge);
    }

    void ShowReceived()
    {
        SetMainButtonInteractive(false);
        SetDisabledColor(true);
        m_MorningLight.Active = false;
        // Either the still mark is seen or the stamp, not both.
        m_ReceivedIndicatorImage.Node.Active = !IsNeedUpdate;
        // If the row is filled again while the stamp runs, it neither gets a second stamp nor
        // plays the sound twice.
        if (!IsNeedUpdate || m_ReceivedIndicatorCtrl != null)
            return;
        m_ReceivedIndicatorCtrl = PrefabHolder.InstantiatePrefabTo<cDailyMissionReceivedIndicatorCtrl>(StampTemplate, Node);
        m_ReceivedIndicatorCtrl.Node.Position = m_ReceivedIndicatorImage.Node.Position;
        SA.m_SoundManagerCtrl.PlaySE("stamp");
    }

    /// <summary>One reward is seen in the row already. The place where the button was still answers.</summary>
    void SetViewInfoButton(string text)
    {
        // A semicolon is taken as the sign of more than one reward. Without it the button turns
        // transparent in its pressed colour too, so a touch on it shows nothing.
        var hasMore = text.Contains(';', StringComparison.Ordinal);
        if (hasMore && !m_InfoButtonCtrl.Interactive)
            return;
        m_InfoButtonCtrl.SetDownColor(hasMore ? BUTTON_DEFAULT_DOWN_COLOR : BUTTON_TRANSPARENT_COLOR);
        m_InfoButtonCtrl.SetOriginColor(hasMore ? Color.White : BUTTON_TRANSPARENT_COLOR);
        m_InfoButtonCtrl.SetColor(hasMore ? Color.White : BUTTON_TRANSPARENT_COLOR);
    }

    void SetDisabledColor(bool _isDisabled)
    {
        DimParts(_isDisabled);
        // The icon comes from the pool and is coloured separately. It is null until a reward has
        // been shown.
        if (m_PoolIconCtrl != null)
            m_PoolIconCtrl.SetDisabledColor(_isDisabled);
    }
}
