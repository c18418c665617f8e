using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what the quest page does when a room sets out.</summary>
static class CoopArrival
{
    /// <summary>Meets those who wait under the same name and sets out with them, and with helpers in the places that stay free.</summary>
    public static IEnumerator Meet(string room, int count, CharaVO chara, string eventType)
    {
        var (net, ready) = (SA.m_PhotonNetworkCtrl, RoomRequests.Of(eventType).QuestReady);
        var party = SVO.battle_coop_party = new() { player = new(SVO.user_data, chara, eventType), room_name = room };
        var hasBegun = false;
        net.SetStartBattleSequenceCallback(() => hasBegun = true);
        net.SetRequestReadyApiCallback(fight => ready.Call(fight, null, null));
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
        while (party.IsMasterClient ? !party.IsAllPlayerPhaseMatchingReady : !hasBegun || !ready.Slot.m_callback_task_finish)
            yield return null;
        if (!hasBegun)
            yield return SetOut(net, party, eventType);
        if (eventType == OutGameConst.EVENT_TYPE_PVP)
            party.SetPartyDefaultCoin();
    }

    internal static IEnumerator SetOut(PhotonNetworkCtrl net, CoopPartyVO party, string eventType = OutGameConst.EVENT_TYPE_COOP)
    {
        var (room, fight, requests) = (0L, 0L, RoomRequests.Of(eventType));
        net.CloseRoom(false);
        yield return ScreenlessLogIn.Call(() =>
            requests.CreateRoom.Call(SVO.battle_quest!, "", QuestEventCommonMenuCtrl.JoinMutual.ACCEPT_OTHER, number => room = number, null),
            requests.CreateRoom.Slot);
        yield return ScreenlessLogIn.Call(() => requests.QuestStart.Call(room, number => fight = number, null), requests.QuestStart.Slot);
        if (!CoopPartyVO.IsOsd(eventType))
            party.SetNPCSubPlayers(eventType, SVO.helper_list);
        // A server with hardly anybody else has too few.
        party.SetPvPNPCPlayers(eventType);
        net.RequestReadyApiEverywhere(fight);
        yield return ScreenlessLogIn.Call(() => requests.QuestReady.Call(fight, null, null), requests.QuestReady.Slot);
        net.UpdateQuestStartResponseVOEverywhere();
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
