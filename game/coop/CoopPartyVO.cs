namespace Tomoshibi;

/// <summary>Who is in the room.</summary>
public partial class CoopPartyVO
{
    public const int MAX_SUB_PLAYER_NUM = 2;
    public const double MAX_WAIT_TIME = 60.0;

    public string room_name = "";
    public long room_no;
    public long owner_user_id;
    public CoopPlayerVO player = new();
    public List<CoopPlayerVO> sub_players = [];
    public bool is_update_party_info;
    public bool is_entry_sub_player;

    public bool IsMasterClient => player.master_client;
    public CoopPlayerVO? MasterClient => player.master_client ? player : sub_players.Find(static other => other.master_client);
    public int PlayerNum => sub_players.Count + 1;
    /// <summary>Everybody in the room, by place.</summary>
    public List<CoopPlayerVO> PlayerList => [.. sub_players.Prepend(player).OrderBy(static other => other.index)];
    public List<CoopPlayerVO> PvpPlayerList => [player, .. sub_players];
    public bool IsAllPlayerPhaseMatchingReady => PvpPlayerList.TrueForAll(static member => member.phase == CoopPlayerVO.PHASE_MATCHING_READY);
    public int TotalStrength => PvpPlayerList.Sum(static member => member.chara?.current_total ?? 0);
    public bool IsOnlyPlayer => sub_players.Count == 0;

    /// <summary>A race, against each other or together.</summary>
    public static bool IsOsd(string? eventType) => eventType is "P" or "P2";

    public CoopPlayerVO? GetPlayerVOByIndex(int index) => PvpPlayerList.Find(member => member.index == index);
    public CoopPlayerVO? GetPlayerVOByPhotonId(int id) => PvpPlayerList.Find(member => member.photon_player_id == id);
    public CoopPlayerVO? GetPlayerVOByUserId(long id) => PvpPlayerList.Find(member => member.user_id == id);
    public bool CheckOwnerUserId(long userId) => owner_user_id == userId;
    public void RemoveSubPlayerInfo() => sub_players.Clear();
}
