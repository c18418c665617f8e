using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>The way to the other players: found when their event is opened, given up when it is left, and what the player hears when it breaks.</summary>
public sealed class RoomConnection(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
    QuestPageChoice choice, RoomStay stay, QuestPageInfo info, Action connected)
{
    /// <summary>Whatever the cause: the words that go with it hold for every one.</summary>
    const string LostCode = "MaxCcuReached";

    MODE m_PhotonAfterMode;

    static PhotonNetworkCtrl Net => SA.m_PhotonNetworkCtrl;
    bool IsChapterListOpen => parts.m_QuestChapterListCtrl.Node.Active && parts.m_QuestChapterListCtrl.IsOpen();
    public bool IsPeopleListOpen => choice.m_ReturnButtonMode == RETURN_BUTTON_MODE_CLOSE_CHARA_LIST;

    /// <summary>Answers the step, which goes on there once it has succeeded.</summary>
    public MODE Book(MODE step, MODE after)
    {
        m_PhotonAfterMode = after;
        return step;
    }

    public void Then(MODE step, MODE after) => mode.Change(Book(step, after));

    public void ConnectTo(MODE after) => Then(MODE.PHOTON_CONNECT_INIT, after);

    public void Connect()
    {
        mode.Change(MODE.PHOTON_CONNECT_LOOP);
        SA.m_APILoadingCtrl.OpenRq();
        if (Net.IsConnected())
            OnSuccessPhotonConnect();
        else
            Net.Run(OnSuccessPhotonConnect, OnFailedPhotonConnect);
    }

    public void AwaitWay()
    {
        if (Net.IsGivenUp)
            Connect();
    }

    public void Disconnect()
    {
        mode.Change(MODE.PHOTON_DISCONNECT_LOOP);
        SA.m_APILoadingCtrl.OpenRq();
        Net.Disconnect(OnSuccessPhotonDisconnect);
    }

    /// <summary>An answer that nobody waits for any more leads nowhere.</summary>
    public void OnPhotonSuccessCallback()
    {
        SA.m_APILoadingCtrl.CloseRq();
        if (m_PhotonAfterMode != MODE.NONE)
            mode.Change((m_PhotonAfterMode, m_PhotonAfterMode = MODE.NONE).Item1);
    }

    void OnSuccessPhotonConnect()
    {
        OnPhotonSuccessCallback();
        SVO.RefreshPhotonCharaVO();
        if (stay.Person is { } person)
            stay.SetInitPhotonParty(person);
        connected();
    }

    void OnFailedPhotonConnect()
    {
        SA.m_APILoadingCtrl.CloseRq();
        stay.ClearCoopParam();
        info.Close();
        mode.Change(MODE.QUEST_EVENT_LIST_OPEN_INIT);
    }

    void OnSuccessPhotonDisconnect()
    {
        if (stay.m_IsMatchingMode)
            RoomStay.HadoopLogForCoop(RoomStay.Party?.PlayerNum ?? 1, 4);
        stay.ClearCoopParam();
        OnPhotonSuccessCallback();
    }

    /// <summary>While the player waits for nobody, a broken way needs no word: it is looked for again when he does.</summary>
    public bool IsLossToTell => choice.IsWithOthers && !Net.IsConnected() && !Frame.IsPutAway && !IsChapterListOpen
        && !(IsPeopleListOpen && !stay.IsLastQuest) && stay.Person is not null && SVO.QuestJumpState != JUMP_STATE_FROM_SHOP
        && !(parts.m_EventRewardListCtrl.Node.Active && parts.m_EventRewardListCtrl.IsOpen());

    public void TellLost()
    {
        clicks.IsOn = stay.m_ShowPhotonErrorDialogFlag = true;
        info.Close();
        // A question about setting out needs no answer any more, and would hide the news.
        if (!SA.m_CommonDialogCtrl.IsClose())
            SA.m_CommonDialogCtrl.CloseRq();
        mode.Change(MODE.PHOTON_DISCONNECTED_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(LostCode, _ =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            SA.m_APILoadingCtrl.CloseRq();
            GoOnAlone();
        }, "", true);
    }

    void GoOnAlone()
    {
        if (IsPeopleListOpen)
        {
            parts.m_CoopSortieLimitCtrl.Close();
            mode.Change(MODE.CHARA_LIST_CLOSE_INIT);
        }
        else if (parts.m_QuestPartyGroupCtrl.Node.Active && parts.m_QuestPartyGroupCtrl.IsOpen())
            mode.Change(MODE.COOP_QUEST_MATCHING_CLOSE_INIT);
        else if (!IsChapterListOpen)
            mode.Change(choice.IsPvP ? MODE.QUEST_EVENT_LIST_OPEN_INIT : MODE.CLICK_INIT);
        else
        {
            choice.m_AfterCloseOpenMode = MODE.QUEST_EVENT_LIST_OPEN_INIT;
            mode.Change(MODE.QUEST_CHAPTER_LIST_CLOSE_INIT);
        }
    }
}
