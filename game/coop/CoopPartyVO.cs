namespace Tomoshibi;

/// <summary>Who is in the room.</summary>
public sealed partial class CoopPartyVO
{
    public const int MAX_SUB_PLAYER_NUM = 2;
    /// <summary>Seconds that the ready wait for the others.</summary>
    public const double MAX_WAIT_TIME = 60.0;

    const string CoinsByRank = "PARTY_DEFAULT_COIN_BY_RANK";

    public string room_name = "";
    /// <summary>The game server's number for the room.</summary>
    public long room_no;
    public long owner_user_id;
    public CoopPlayerVO player = new();
    /// <summary>The others, in the order in which they were added.</summary>
    public List<CoopPlayerVO> sub_players = [];
    /// <summary>Somebody came, left or changed; whoever shows the party takes it back.</summary>
    public bool is_update_party_info;
    /// <summary>Somebody came.</summary>
    public bool is_entry_sub_player;

    public bool IsMasterClient => player.master_client;
    public CoopPlayerVO? MasterClient => player.master_client ? player : sub_players.Find(static other => other.master_client);
    public int PlayerNum => sub_players.Count + 1;
    /// <summary>Everybody in the room, by place.</summary>
    public List<CoopPlayerVO> PlayerList => [.. PvpPlayerList.OrderBy(static member => member.index)];
    public List<CoopPlayerVO> PvpPlayerList => [player, .. sub_players];
    public bool IsAllPlayerPhaseMatchingReady => PvpPlayerList.TrueForAll(static member => member.phase == CoopPlayerVO.PHASE_MATCHING_READY);
    public int TotalStrength => PvpPlayerList.Sum(static member => member.chara?.current_total ?? 0);
    public bool IsOnlyPlayer => sub_players.Count == 0;

    int FreePlaces => MAX_SUB_PLAYER_NUM - sub_players.Count;

    /// <summary>A race, against each other or together.</summary>
    public static bool IsOsd(string? eventType) => eventType is OutGameConst.EVENT_TYPE_PVP or OutGameConst.EVENT_TYPE_PVP2;
    /// <summary>Players meet in a room for it.</summary>
    public static bool IsWithOthers(string? eventType) => eventType == OutGameConst.EVENT_TYPE_COOP || IsOsd(eventType);

    public CoopPlayerVO? GetPlayerVOByIndex(int index) => PvpPlayerList.Find(member => member.index == index);
    public CoopPlayerVO? GetPlayerVOByPhotonId(int id) => PvpPlayerList.Find(member => member.photon_player_id == id);
    public CoopPlayerVO? GetPlayerVOByUserId(long id) => PvpPlayerList.Find(member => member.user_id == id);
    public bool CheckOwnerUserId(long userId) => owner_user_id == userId;
    public void RemoveSubPlayerInfo() => sub_players.Clear();

    /// <summary>The game server knows this player as the room's owner now.</summary>
    public void TakeOwnership()
    {
        owner_user_id = player.user_id;
        foreach (var other in sub_players)
            other.master_client = false;
    }

    /// <summary>Those behind move up.</summary>
    public void RemoveSubPlayerInfoByUserId(long user_id)
    {
        if (sub_players.FindLast(other => other.user_id == user_id) is not { } gone)
            return;
        sub_players.Remove(gone);
        if (gone.index == 0)
            return;
        foreach (var member in PvpPlayerList)
            if (member.index > gone.index)
                member.index--;
        is_update_party_info = true;
    }

    /// <summary>Fills the free places with helpers from the list, who leave it.</summary>
    public void SetNPCSubPlayers(string event_type, List<HelperVO>? helperList)
    {
        var free = FreePlaces;
        if (helperList is null || free < 1)
            return;
        helperList.RemoveAll(helper => sub_players.Exists(other => other.user_id == helper.user_id));
        if (helperList.Count < free)
        {
            Log.Error("引数の同行者リストがnull、もしくは異常値です");
            return;
        }
        for (var i = 0; i < free; i++)
        {
            var helper = helperList[Dice.Range(0, helperList.Count)];
            helperList.Remove(helper);
            helper.m_HelperFavoriteCharaIndex = FavoriteCharaIndex.SUB_DEFAULT;
            Add(new(helper, event_type), event_type, isTold: free == 1);
        }
    }

    /// <summary>Fills the free places with strangers who bring the very person of the room's owner.</summary>
    public void SetPvPNPCPlayers(string event_type)
    {
        var free = FreePlaces;
        if (free < 1 || GetPlayerVOByUserId(owner_user_id) is not { } owner)
            return;
        for (var i = 0; i < free; i++)
        {
            var stranger = new CoopPlayerVO();
            stranger.CreatePvpNPCPlayer(owner, i, event_type);
            if (event_type == OutGameConst.EVENT_TYPE_PVP)
                stranger.default_coin = game_const_mast_Proxy.Get_IntArray(CoinsByRank, ',')[^1];
            Add(stranger, event_type, isTold: free == 1);
        }
    }

    /// <summary>The strongest begins with most; equals share what their places have.</summary>
    public void SetPartyDefaultCoin()
    {
        var coins = game_const_mast_Proxy.Get_IntArray(CoinsByRank, ',');
        var members = PlayerList.FindAll(static member => member.chara is not null);
        var place = 0;
        foreach (var equals in members.Select(static member => member.chara!)
            .Order(Comparer<CharaVO>.Create(CharaSortMethods.D_SORT_KIND_TOTAL)).GroupBy(static person => person.current_total))
        {
            if (place >= coins.Length)
                return;
            var share = coins.Skip(place).Take(equals.Count()).Sum() / equals.Count();
            foreach (var person in equals)
                members.Find(member => member.chara == person)!.default_coin = share;
            place += equals.Count();
        }
    }

    void Add(CoopPlayerVO computer, string eventType, bool isTold)
    {
        computer.index = (sub_players.LastOrDefault() ?? player).index + 1;
        computer.photon_player_id = player.photon_player_id;
        sub_players.Add(computer);
        SA.m_PhotonNetworkCtrl.CreateCoopPlayerCoreObject();
        if (isTold)
            SA.m_PhotonNetworkCtrl.SetJoinNpcPlayerPropertyEverywhere(computer, eventType);
    }
}
