using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what the quest page does when a room sets out.</summary>
static class CoopArrival
{
    /// <summary>Meets those who wait under the same name and sets out with them, and with helpers in the places that stay free.</summary>
    public static IEnumerator Meet(string room, int count, CharaVO chara, string eventType)
    {
        var net = SA.m_PhotonNetworkCtrl;
        var party = SVO.battle_coop_party = new() { player = new(SVO.user_data, chara, eventType), room_name = room };
        var hasBegun = false;
        net.SetStartBattleSequenceCallback(() => hasBegun = true);
        net.SetRequestReadyApiCallback(static fight => CoopQuestProxy.CoopQuestReady(fight, null, null));
        net.Run(null, null);
        while (!net.IsReadyRoomFunction())
            yield return null;
        net.SetPlayerCustomProperties(party.MakeMyPlayerProperties());
        yield return Enter(net, room);
        while (!net.IsEverybodyKnown)
            yield return null;
        net.TakePlace();
        while (party.PlayerNum < count)
            yield return null;
        net.SetMyReadyToSortieEverywhere(use_exp_boost: false);
        while (party.IsMasterClient ? !party.IsAllPlayerPhaseMatchingReady : !hasBegun || !CoopQuestProxy.m_CoopQuestReady.m_callback_task_finish)
            yield return null;
        if (!hasBegun)
            yield return SetOut(net, party, eventType);
        if (eventType == OutGameConst.EVENT_TYPE_PVP)
            party.SetPartyDefaultCoin();
    }

    internal static IEnumerator SetOut(PhotonNetworkCtrl net, CoopPartyVO party, string eventType = OutGameConst.EVENT_TYPE_COOP)
    {
        var (room, fight) = (0L, 0L);
        net.CloseRoom(false);
        yield return ScreenlessLogIn.Call(() => CoopQuestProxy.CreateRoom(SVO.battle_quest!, "", QuestEventCommonMenuCtrl.JoinMutual.ACCEPT_OTHER, number => room = number, null), CoopQuestProxy.m_CreateRoom);
        yield return ScreenlessLogIn.Call(() => CoopQuestProxy.CoopQuestStart(room, number => fight = number, null), CoopQuestProxy.m_CoopQuestStart);
        if (!CoopPartyVO.IsOsd(eventType))
            party.SetNPCSubPlayers(eventType, SVO.helper_list);
        // A server with hardly anybody else has too few.
        party.SetPvPNPCPlayers(eventType);
        net.RequestReadyApiEverywhere(fight);
        yield return ScreenlessLogIn.Call(() => CoopQuestProxy.CoopQuestReady(fight, null, null), CoopQuestProxy.m_CoopQuestReady);
        net.StartBattleSequenceEverywhere();
    }

    /// <summary>Whoever comes first finds no room and makes it; of two who make it at once one is told no.</summary>
    static IEnumerator Enter(PhotonNetworkCtrl net, string room)
    {
        for (var isMaking = false; !net.SuccessConnectRoom; isMaking = !isMaking)
        {
            if (isMaking)
                net.CreateRoom(room, null, null);
            else
                net.JoinRoom(room, null, null);
            while (!net.SuccessConnectRoom && !net.FailedConnectRoom)
                yield return null;
            if (isMaking && net.FailedConnectRoom)
                SA.m_CommonDialogCtrl.CloseRq();
        }
    }
}
