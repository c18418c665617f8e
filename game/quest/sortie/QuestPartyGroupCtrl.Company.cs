/*
 * Keeps the cards of a room in step with its players in two ways. UpdateCoopPartyUI builds them
 * anew on request, while FollowPhases, run by Update in a room, touches only a label whose phase
 * differs from the one kept in m_CoopPartyPhaseList. The forced start has its time shown both here
 * and on the cards, so its methods set both.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The players of a room, and how ready each of them is.</summary>
public sealed partial class QuestPartyGroupCtrl
{
    /// <summary>False outside of a room.</summary>
    public bool UpdateCoopPartyUI(bool isForceSortieCountDownRunning)
    {
        if (!IsInRoom)
            return false;
        if (!isForceSortieCountDownRunning)
            m_ForceSortieTimeText.Node.Parent!.Active = false;
        m_QuestPartyRootCtrl.Make(m_CoopPartyVO!, m_QuestVO!, isForceSortieCountDownRunning, m_EventType);
        return true;
    }

    public void ResetCoopParam()
    {
        // With the entries at 0, FollowPhases takes any other player whose phase is not 0 as
        // changed and sets his label again.
        Array.Clear(m_CoopPartyPhaseList);
        m_ForceSortieTimeText.Node.Parent!.Active = false;
    }

    public void SetForcedSortieTimeTextActive()
    {
        m_QuestPartyRootCtrl.SetForcedSortieTimeTextActive();
        m_ForceSortieTimeText.Node.Parent!.Active = true;
    }

    public void SetForcedSortieTime(int seconds)
    {
        m_QuestPartyRootCtrl.SetForcedSortieTime(seconds);
        m_ForceSortieTimeText.Value = string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string("COOP_FORCE_START_LIMIT_SECONDS_ONE"), seconds);
    }

    public void PlayBalloonPopup(string text, int index, bool isSelf) => m_QuestPartyRootCtrl.PlayBalloonPopup(text, index, isSelf);

    void FollowPhases()
    {
        // Place 0 is the player's own and follows only the step to ready; sub_players[0] is
        // compared with entry 1, and so on.
        if (m_CoopPartyVO!.player.phase == CoopPlayerVO.PHASE_MATCHING_READY && m_CoopPartyPhaseList[0] != CoopPlayerVO.PHASE_MATCHING_READY)
            Follow(0, CoopPlayerVO.PHASE_MATCHING_READY);
        foreach (var (i, player) in m_CoopPartyVO.sub_players.Take(CoopPartyVO.MAX_SUB_PLAYER_NUM).Index())
            if (player.phase != m_CoopPartyPhaseList[i + 1])
                Follow(i + 1, player.phase);
    }

    void Follow(int place, int phase)
    {
        // Noted before a label is chosen, so that a phase without a label is not handled again in
        // each frame.
        m_CoopPartyPhaseList[place] = phase;
        if (phase == CoopPlayerVO.PHASE_MATCHING_READY)
            m_QuestPartyRootCtrl.SetReadyToSortieLabel(place);
        else if (phase is CoopPlayerVO.PHASE_MATCHING_IN_ROOM or CoopPlayerVO.PHASE_MATCHING_ORGANAZING)
            m_QuestPartyRootCtrl.SetWaitOrOrganazingLabel(place, phase == CoopPlayerVO.PHASE_MATCHING_ORGANAZING);
    }
}
