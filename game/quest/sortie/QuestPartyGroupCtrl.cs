/*
 * Runs the panel around the party's cards: paging, the helper's area, the marks for locked
 * accessories and the opening and closing. One Make takes a party and the other a room; each sets
 * the fields of the other kind to null, and the later steps go by that. Make has to come before
 * Set, because the boost button that Set refreshes also depends on the quest that Make stores.
 * After that Update drives the slide, the panel, the refill time and, in a room, the labels of the
 * players.
 */
using System.Globalization;
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>
/// The party as it stands before it leaves: who goes, who helps, and what the quest asks for. The player's own parties can be paged through;
/// a room has its players in their place.
/// </summary>
public sealed partial class QuestPartyGroupCtrl : Component
{
    public const int DISP_MODE_SINGLE = 0;
    public const int DISP_MODE_MULTI = 1;
    public const int DISP_MODE_DISNONE = 2;

    /// <summary>Screens with round corners: what lies at the foot moves so far.</summary>
    const float IPHONEX_BUTTOM_AREA_POSY_OFFSET = -22f;
    const int LongestWait = 60;

    /// <summary>
    /// Starts as DISP_MODE_SINGLE, so MarkPage does nothing until SetDispMode has chosen
    /// DISP_MODE_MULTI.
    /// </summary>
    int m_DispMode;
    [Wired] QuestPartyRootCtrl m_QuestPartyRootCtrl = null!;
    [Wired] public ButtonCtrl m_ArrowLeftButton = null!, m_ArrowRightButton = null!;
    [Wired] public FlickInputCtrl m_FlickInputCtrl = null!;
    [Wired] public ButtonCtrl m_SortieButton = null!;
    [Wired] Node m_HelperNoSelectParent = null!, m_HelperSelectParent = null!;
    [Wired] Text m_HelperSelectText = null!;
    [Wired] ButtonCtrl m_HelperSelectButton = null!;
    [Wired] QuestLineCtrl m_QuestLineCtrl = null!;
    [Wired] Node[] m_Arrows = [];
    [Wired] Pager m_Pager = null!;
    [Wired] Text m_ForceSortieTimeText = null!;
    [Wired] Node m_LeftButtomBlock = null!, m_RightButtomBlock = null!, m_LeftSideBlock = null!, m_RightSideBlock = null!;
    [Wired] Node m_ExclamationMark = null!;
    [Wired] Animator m_Animator = null!;
    PanelSwitch? panel;
    /// <summary>
    /// Null while a room is shown, as m_CoopPartyVO is null while a party is shown.
    /// </summary>
    PartyVO? m_PartyVO;
    HelperVO? m_HelperVO;
    QuestVO? m_QuestVO;
    CoopPartyVO? m_CoopPartyVO;
    /// <summary>
    /// Set by both Make methods; Set replaces it when it gets a quest list, with an empty text if
    /// the list names no event.
    /// </summary>
    string m_EventType = "";
    /// <summary>How ready each place was when its label was last changed.</summary>
    int[] m_CoopPartyPhaseList = new int[1 + CoopPartyVO.MAX_SUB_PLAYER_NUM];

    /// <summary>Asked before the panel is shown for the first time, too.</summary>
    PanelSwitch Panel => panel ??= new(m_Animator, "FrameInLoop", "FrameOutLoop");
    /// <summary>
    /// Room data alone is not enough: without the connection the labels are no longer followed and
    /// UpdateCoopPartyUI returns false. Both rely on this check before they use m_CoopPartyVO.
    /// </summary>
    bool IsInRoom => m_CoopPartyVO is not null && SA.m_PhotonNetworkCtrl.SuccessConnectRoom;

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
        {
            m_LeftSideBlock.LocalScale = m_RightSideBlock.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
            foreach (var block in (Node[])[m_LeftButtomBlock, m_RightButtomBlock])
                block.LocalPosition += new Vector3(0f, IPHONEX_BUTTOM_AREA_POSY_OFFSET, 0f);
        }
        m_HelperSelectButton.SetTitle(text_mast_Proxy.Get_string("QUEST_HELPER_SELECT_BUTTON_TEXT"));
        m_HelperSelectText.Value = text_mast_Proxy.Get_string("QUEST_AUTO_HELPER_TEXT");
        // Only an empty text gets the longest wait, so a time that was set earlier stays.
        if (m_ForceSortieTimeText.Value.Length == 0)
            SetForcedSortieTime(LongestWait);
    }

    protected override void Update()
    {
        if (m_IsSlide)
            Slide();
        Panel.Serve(() => Move("FrameIn", true), () => Move("FrameOut", false));
        UpdateBoostRecoverTime();
        // In a wide window its end would look out from behind them.
        m_LeftButtomBlock.Active = !RadioChatCtrl.IsSpread;
        if (IsInRoom)
            FollowPhases();
    }

    public void Make(PartyVO a_PartyVO, HelperVO? a_HelperVO, string a_EventType, QuestVO a_QuestVO, bool isAllClear, bool isBringingRandomHelper,
        Action<int>? callbackCharaSelect, Action? callbackHelperSelect, Action<int>? callbackOnChangeSkillArea)
    {
        (m_PartyVO, m_HelperVO, m_QuestVO, m_EventType, m_CoopPartyVO) = (a_PartyVO, a_HelperVO, a_QuestVO, a_EventType, null);
        SetPartyRootPosition(At(SLIDE_POINT.CENTER));
        m_Pager.Reset();
        // With a guest character or in the prologue there are no own parties to page through.
        m_Pager.Node.Active = a_QuestVO.GetGuestCharaId().IsNullOrNullStringOrEmpty() && !a_QuestVO.IsPrologueChapter();
        // party_no counts from 1 and the pager from 0: party 3 is page 2.
        if (m_Pager.Node.Active)
            m_Pager.Init(MAX_PARTY_COUNT, a_PartyVO.party_no - 1);
        SetOnCharaSelectButtonClickCallback(callbackCharaSelect);
        MarkLockedAccessories(a_EventType == EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT && !isAllClear);
        // Has to come before the cards are made: it sets IsHelperSelect, which the root hands to
        // each card.
        MakeHelperArea(isBringingRandomHelper);
        m_HelperSelectButton.SetOnPointerClickCallback(callbackHelperSelect);
        m_QuestPartyRootCtrl.Make(a_PartyVO, a_HelperVO, a_EventType, a_QuestVO, callbackOnChangeSkillArea);
    }

    public void Make(CoopPartyVO a_CoopPartyVO, QuestVO a_QuestVO, Action<int>? callbackCharaSelect, bool isForceSortieCountDownRunning, string eventType)
    {
        (m_PartyVO, m_HelperVO, m_QuestVO, m_EventType, m_CoopPartyVO) = (null, null, a_QuestVO, eventType, a_CoopPartyVO);
        m_Pager.Node.Active = m_ExclamationMark.Active = false;
        SetOnCharaSelectButtonClickCallback(callbackCharaSelect);
        MakeHelperArea(false);
        m_QuestPartyRootCtrl.Make(a_CoopPartyVO, a_QuestVO, isForceSortieCountDownRunning, eventType);
    }

    public void Set(QuestVO questVO, QuestListVO? questListVO, Action<string, QuestVO>? callbackInfoButton)
    {
        // Without a list the event type from Make stays. It is settled before UpdateBoostButton,
        // which uses it to decide whether boosts are barred.
        if (questListVO is not null)
            m_EventType = questListVO.event_type ?? "";
        UpdateBoostButton();
        m_QuestLineCtrl.Set(questVO, questListVO, callbackInfoButton, m_EventType != EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT);
        m_QuestLineCtrl.SetDisable();
    }

    public void SetDispMode(int mode)
    {
        m_DispMode = mode;
        Node.Active = mode != DISP_MODE_DISNONE;
        // DISP_MODE_DISNONE hides the whole node, so the arrows and the pager keep their state.
        if (mode is not (DISP_MODE_SINGLE or DISP_MODE_MULTI))
            return;
        // This overrules what Make decided about the pager; whichever of the two is called last
        // counts.
        m_ArrowLeftButton.Node.Active = m_ArrowRightButton.Node.Active = m_Pager.Node.Active = mode == DISP_MODE_MULTI;
        MarkPage();
    }

    public void OpenRq() => Panel.OpenRq();
    public void CloseRq() => Panel.CloseRq();
    public bool IsOpen() => Panel.IsOpen;
    /// <summary>
    /// A node hidden by SetDispMode, or by a parent, counts as closed whatever the panel last
    /// reached.
    /// </summary>
    public bool IsClose() => !Node.ActiveInScene || Panel.IsClose;
    /// <summary>
    /// A slide counts as loading, since the new figures are requested only at its end; until then
    /// the cards would answer for the old ones.
    /// </summary>
    public bool IsLoaded() => !m_IsSlide && m_QuestPartyRootCtrl.IsLoaded();
    public bool IsVisibleExclamationMarkOnSortieButton() => m_ExclamationMark.Active;
    public void SetOnCharaSelectButtonClickCallback(Action<int>? callback) => m_QuestPartyRootCtrl.SetOnCharaSelectButtonClickCallback(callback);

    public void SetArrow(bool isActive)
    {
        foreach (var arrow in m_Arrows)
            arrow.Active = isActive;
    }

    /// <summary>Only a room switches its buttons off, while others decide.</summary>
    public void SetInteractiveButtonsWithColorChange(bool enable)
    {
        if (!CoopPartyVO.IsWithOthers(m_EventType))
            return;
        foreach (var button in (ButtonCtrl[])[m_SortieButton, m_ArrowLeftButton, m_ArrowRightButton])
            button.SetInteractive(enable);
        m_QuestLineCtrl.SetInteractiveInfoButtonWithColorChange(enable);
    }

    /// <summary>
    /// Flicks are taken only once the panel has been told to open. The arrows are hidden both ways
    /// and stay so until SetArrow(true) is called.
    /// </summary>
    void Move(string trigger, bool isOpening)
    {
        m_Animator.SetTrigger(trigger);
        m_FlickInputCtrl.Enabled = isOpening;
        SetArrow(false);
    }

    /// <summary>
    /// In a room there is no party and so no page to mark.
    /// </summary>
    void MarkPage()
    {
        if (m_DispMode == DISP_MODE_MULTI && m_PartyVO is not null)
            m_Pager.SetPageDisplayFromIndex(m_PartyVO.party_no - 1);
    }

    /// <summary>What has won a quest of the room stays there: nobody can leave with it.</summary>
    void MarkLockedAccessories(bool isChecked)
    {
        // Cleared before the checks, so that marks from an earlier party go even when nothing is
        // checked now.
        m_ExclamationMark.Active = false;
        m_QuestPartyRootCtrl.SetActiveFromAllExclamationMark(false);
        if (!isChecked || SVO.continual_battle_room is not { } room)
            return;
        // An empty place gives null, which is not true, and is passed over. One locked accessory
        // is enough to mark the character, and one such character to mark the sortie button.
        for (var i = 0; i < PartyVO.MAX_CHARA_NUM; i++)
            if (m_PartyVO!.GetByInex(i)?.slot.Exists(slot => room.IsLockedAccessory(slot.accessory_uqid)) == true)
            {
                m_ExclamationMark.Active = true;
                m_QuestPartyRootCtrl.SetActiveFromExclamationMark(i, true);
            }
    }

    void MakeHelperArea(bool isBringingRandomHelper)
    {
        // Quest data that is missing does not forbid a helper: null differs from 0, and only an
        // is_helper of 0 does.
        var isPossible = OutGameUtility.IsEventCanBringHelper(m_EventType)
            && !m_QuestVO!.IsPrologueChapter() && m_QuestVO.m_battle_quest_mast_VO?.is_helper != 0;
        // Once a helper is chosen the whole offer disappears. Without one, exactly one of the two
        // parents below is shown, depending on isBringingRandomHelper.
        var isOffered = isPossible && m_HelperVO is null;
        m_HelperSelectParent.Active = isOffered && isBringingRandomHelper;
        m_HelperNoSelectParent.Active = isOffered && !isBringingRandomHelper;
        m_HelperSelectButton.Node.Active = isOffered;
        // Takes isPossible and not isOffered, so the card can still be used to select when a
        // helper is already there.
        m_QuestPartyRootCtrl.IsHelperSelect = isPossible;
    }
}
