using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what the quest page does when a room sets out.</summary>
static class CoopArrival
{
    /// <summary>Meets those who wait under the same name and makes a party of them, in the order in which they came.</summary>
    public static IEnumerator Meet(string room, int count, CharaVO chara)
    {
        var net = SA.m_PhotonNetworkCtrl;
        net.Run(null, null);
        while (!net.IsReadyRoomFunction())
            yield return null;
        net.SetPlayerCustomProperties(new Dictionary<string, object?>
        {
            ["user_name"] = SVO.user_data.user_name, ["chara_id"] = chara.chara_id, ["chara_group_id"] = chara.chara_group_id, ["costume_id"] = chara.costume_id, ["chara_rank"] = chara.chara_rank, ["chara_level"] = chara.level,
        });
        // Whoever comes first finds no room and makes it.
        for (var isMaking = false; !net.SuccessConnectRoom; isMaking = !isMaking)
        {
            if (isMaking)
                net.CreateRoom(room, null, null);
            else
                net.JoinRoom(room, null, null);
            while (!net.SuccessConnectRoom && !net.FailedConnectRoom)
                yield return null;
        }
        yield return net.IsCreatedPlayerCores(net.Rooms!.Self.Number - 1);
        net.CreateCoopPlayerCoreObject();
        while (net.GetRoomPlayerCount() < count)
            yield return null;
        yield return net.IsCreatedPlayerCores(count);

        var members = net.Rooms.Members.Select((member, index) => Describe(member, index + 1, member == net.Rooms.Master, member == net.Rooms.Self ? chara : null)).ToList();
        SVO.battle_coop_party = new() { room_name = room, player = members.Find(static member => member.self)!, sub_players = members.FindAll(static member => !member.self) };
    }

    static CoopPlayerVO Describe(RoomMember member, int index, bool isMaster, CharaVO? own)
    {
        var chara = own ?? new()
        {
            chara_id = Text("chara_id"), chara_group_id = Text("chara_group_id"), costume_id = Text("costume_id"), chara_rank = Number("chara_rank"), level = Number("chara_level"),
        };
        chara.GetClientMaster();
        return new()
        {
            photon_player_id = member.Number, index = index, master_client = isMaster, self = own is not null, user_id = member.Account, user_name = Text("user_name"), chara = chara,
            phase = CoopPlayerVO.PHASE_MATCHING_READY,
        };

        string Text(string key) => member.Properties.GetValueOrDefault(key) as string ?? "";
        int Number(string key) => member.Properties.GetValueOrDefault(key) as int? ?? 0;
    }
}
