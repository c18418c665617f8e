using static Tomoshibi.QuestEventCommonMenuCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>What the quest page knows of the room that the player looks for, is in, or sets out from.</summary>
public sealed class RoomStay(QuestPageParts parts, QuestPageChoice choice)
{
    /// <summary>Who may meet the player.</summary>
    public JoinMutual m_JoinMutual;
    public string m_SelectRoomName = "";
    public List<string>? m_SearchRoomNames;
    /// <summary>The place in the list of the room that is tried.</summary>
    public int m_JoinRoomRetryCount;
    /// <summary>The game server's number for the room, and later for the battle.</summary>
    public long m_CoopRoomNo, m_CoopQuestNo;
    public bool m_IsMatchingMode;
    /// <summary>Somebody else has just been chosen and must be put into the party.</summary>
    public bool m_ChangeToUseCoopChara;
    /// <summary>The button was pressed, or the time is over; due when the page listens again.</summary>
    public COOP_SORTIE m_CoopSortie;
    /// <summary>The player has declared himself ready: the room outlives the page.</summary>
    public bool m_StartCoopQuest;
    /// <summary>The player knows that the others can't be reached, so the page doesn't try again by itself.</summary>
    public bool m_ShowPhotonErrorDialogFlag;
    /// <summary>Members who have already been seen ready, the player first.</summary>
    public readonly bool[] m_CoopPartyPhaseList = new bool[1 + CoopPartyVO.MAX_SUB_PLAYER_NUM];
    public readonly CoopForceSortieCountDownInfo m_CoopForceSortieCountDownInfo = new();

    public static CoopPartyVO? Party => SVO.battle_coop_party;
    public static bool IsInRoom => Party is not null && SA.m_PhotonNetworkCtrl.SuccessConnectRoom;

    public RoomRequests Requests => RoomRequests.Of(choice.EventType);

    /// <summary>Whom the player brought last, and brings again.</summary>
    public CharaVO? Person
    {
        get => choice.IsPvP ? SVO.battle_PvP_chara : SVO.battle_coop_chara;
        set
        {
            if (choice.IsPvP)
                SVO.battle_PvP_chara = value;
            else
                SVO.battle_coop_chara = value;
        }
    }

    public bool IsLastQuest => SVO.m_LastSelectedQuestVO is { } last && choice.m_SelectQuestVO is { } quest
        && (last.quest_id, last.chapter_id) == (quest.quest_id, quest.chapter_id);

    public void SetInitPhotonParty(CharaVO chara)
    {
        SVO.battle_coop_party = new() { player = new(SVO.user_data, chara, choice.EventType) };
        chara.GetClientMaster();
        SA.m_PhotonNetworkCtrl.SetPlayerCustomProperties(SVO.battle_coop_party.MakeMyPlayerProperties());
        (SVO.battle_party, SVO.battle_helper) = (null, null);
    }

    /// <summary>The room is over for the player: whatever he declared in it is void, and he may tap what he could not while he waited.</summary>
    public void RemoveOthers()
    {
        Party?.RemoveSubPlayerInfo();
        m_StartCoopQuest = false;
        ResetCoopPartyGroupParam();
        SetButtons(true);
    }

    public void ClearCoopParam()
    {
        SVO.battle_coop_party = null;
        (m_ChangeToUseCoopChara, m_StartCoopQuest, m_IsMatchingMode, m_SelectRoomName, m_SearchRoomNames, m_CoopRoomNo, m_JoinMutual, m_JoinRoomRetryCount) =
            (false, false, false, "", null, 0, JoinMutual.ACCEPT_OTHER, 0);
        (choice.m_SelectQuestChapterNo, choice.m_SelectQuestListVO, choice.m_SelectQuestVO) = (-1, null, null);
        ResetCoopPartyGroupParam();
    }

    public void ResetCoopPartyGroupParam()
    {
        m_CoopSortie = COOP_SORTIE.NONE;
        m_CoopForceSortieCountDownInfo.ResetCoopForceSortieCountDownInfo();
        Array.Clear(m_CoopPartyPhaseList);
        parts.m_QuestPartyGroupCtrl.ResetCoopParam();
        parts.m_EventMenuCtrl.ChangeJoinRoomToOtherMutualFollowTab((int)m_JoinMutual);
    }

    /// <param name="isEnabled">False from the moment when the player has declared himself ready.</param>
    public void SetButtons(bool isEnabled)
    {
        SA.m_HeaderCtrl.SetInteractiveHeaderButtonsWithColorChange(isEnabled);
        parts.m_QuestPartyGroupCtrl.SetInteractiveButtonsWithColorChange(isEnabled);
    }

    /// <param name="result">1 set out, 2 left others, 3 left an empty room, 4 disconnected, 5 the page ended.</param>
    public static void HadoopLogForCoop(int roomMemberNum, int result) =>
        SA.m_HadoopLogManager.Add("COOP_MATCHING_RESULT", "matching_uu_num", $"{roomMemberNum}", "result", $"{result}");
}
