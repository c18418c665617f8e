using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what the quest page does when a room sets out.</summary>
static class CoopArrival
{
    /// <summary>Meets those who wait under the same name and sets out with them, and with helpers in the places that stay free.</summary>
    public static IEnumerator Meet(string room, int count, CharaVO chara)
    {
        var net = SA.m_PhotonNetworkCtrl;
        var party = SVO.battle_coop_party = new() { player = new(SVO.user_data, chara, OutGameConst.EVENT_TYPE_COOP), room_name = room };
        var hasBegun = false;
        net.SetStartBattleSequenceCallback(() => hasBegun = true);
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
        while (party.IsMasterClient ? !party.IsAllPlayerPhaseMatchingReady : !hasBegun)
            yield return null;
        if (hasBegun)
            yield break;
        net.CloseRoom(false);
        party.SetNPCSubPlayers(OutGameConst.EVENT_TYPE_COOP, SVO.helper_list);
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
