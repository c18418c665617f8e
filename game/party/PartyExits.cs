/*
 * Decides what happens when the player leaves the parties or opens the menu. Leave and OpenMenu
 * first look for a leader, then compare the party with the remembered one, and have it made the
 * default if it differs. GoOn then picks the way to the quest page or to closing, where Close
 * covers the screen and End moves on once it is covered. m_AfterCloseMode tells GoOn and End where
 * to go.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_PartyCtrl.MODE;

namespace Tomoshibi;

/// <summary>The ways out of the parties. The one that is shown becomes the player's first choice, unless it has no leader.</summary>
sealed class PartyExits(SceneModes<SQ_PartyCtrl.MODE> m_Mode, ClickLock m_ClickLock, PageFrame<SQ_PartyCtrl.MODE> page)
{
    /// <summary>As it was when the player came, or when it last became the first choice.</summary>
    PartyVO m_OriginPartyVO = new();

    public SQ_PartyCtrl.MODE m_AfterCloseMode { get; set; } = MY_PAGE_LOOP;

    static bool IsFromQuest => SVO.QuestJumpState == 1;
    static bool IsEmptyReaderInParty(PartyVO party) => party.leader_chara is null;

    public void Remember(PartyVO party)
    {
        m_OriginPartyVO = new();
        m_OriginPartyVO.Copy(party);
    }

    public void Leave(PartyVO party)
    {
        // Drops a target that was set from outside, so this way out leads to the quest page or My
        // Page.
        m_AfterCloseMode = MY_PAGE_LOOP;
        // On the way to the quest page End doesn't run, so this number is still set there; 0
        // stands for no choice.
        SVO.m_TransratePartyNo = IsEmptyReaderInParty(party) ? 0 : party.party_no;
        if (IsEmptyReaderInParty(party))
            ShowEmptyLeaderInPartyDialog(GoOn);
        else if (IsChangedParty(party))
            m_Mode.Change(PARTY_SET_DEFAULT_API_INIT);
        else
            GoOn();
    }

    public void GoOn()
    {
        // A target other than MY_PAGE_LOOP goes through closing even when the player came from a
        // quest.
        if (IsFromQuest && m_AfterCloseMode == MY_PAGE_LOOP)
        {
            m_Mode.Change(GO_TO_SQ_QUEST_PAGE_INIT);
            return;
        }
        // Stays on until End takes it off, so that no touch gets in while the scene closes.
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        m_Mode.Change(CLOSE_INIT);
    }

    /// <summary>From the menu the player may go anywhere.</summary>
    public void OpenMenu(PartyVO party, bool isPartyShown)
    {
        if (IsEmptyReaderInParty(party))
            ShowEmptyLeaderInPartyDialog(SA.m_CommonMenuCtrl.OpenRq);
        else if (isPartyShown && IsChangedParty(party))
            SaveBeforeMenu(party);
        else
            SA.m_CommonMenuCtrl.OpenRq();
    }

    public void Close()
    {
        CharaProxy.SaveCharaSortVO(SortableCharaListType.PARTY);
        page.Cover(CLOSE_LOOP, isDarkened: true);
    }

    public void End()
    {
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        SVO.m_TransratePartyNo = 0;
        // With another target no scene is loaded: the cover is lifted and the mode alone changes.
        if (m_AfterCloseMode == MY_PAGE_LOOP)
        {
            page.GoTo(SQ.MY_PAGE, NONE);
            return;
        }
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        m_Mode.Change(m_AfterCloseMode);
    }

    void SaveBeforeMenu(PartyVO party)
    {
        m_ClickLock.IsOn = true;
        m_Mode.Call(() => PartyProxy.SetDefault(party, () =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            // The saved party is the new measure, so opening the menu again without a change sends
            // nothing.
            Remember(party);
            m_Mode.Change(CLICK_INIT);
            SA.m_CommonMenuCtrl.OpenRq();
        }, () =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            m_Mode.HandleError(PartyProxy.m_SetDefault.GetErrorCode(), CLICK_INIT);
        }));
    }

    /// <summary>
    /// Ids are compared in the order of the places, so two members who swapped count as a change.
    /// </summary>
    bool IsChangedParty(PartyVO party) => party.party_no != m_OriginPartyVO.party_no
        || !party.Ids.Select(static member => member.Id).SequenceEqual(m_OriginPartyVO.Ids.Select(static member => member.Id));

    void ShowEmptyLeaderInPartyDialog(Action then) =>
        MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, "", text_mast_Proxy.Get_string("QUEST_CANNOT_START_EMPTY_LEADER_MESSAGE"),
            center: MessageDialog.Closing("TEXT_OK", COMMON_SE_OK, () =>
            {
                // Set before the continuation, because GoOn sets a mode of its own that has to be
                // the last.
                m_Mode.Change(CLICK_INIT);
                then();
            }));
}
