namespace Tomoshibi;

/// <summary>How the members of a room come to know each other and agree to set out. Whoever announces something has said it of himself before.</summary>
public partial class PhotonNetworkCtrl
{
    Action? m_OnStartBattleSequenceRqCallback, m_OnPartyDisbandCallback, m_OnPlayerKickedCallback;
    Action<long>? m_OnRequestReadyApiRqCallback;
    Action<int, int>? m_OnRecieveRadioChatMessageCallback;

    /// <summary>Everybody who came into the room before has told who he is. Those who came after wait for this player.</summary>
    public bool IsEverybodyKnown => SVO.battle_coop_party is { } party
        && m_Client.Members.TakeWhile(member => member != m_Client.Self).All(member => party.GetPlayerVOByPhotonId(member.Number) is not null);

    public void SetStartBattleSequenceCallback(Action? callback) => m_OnStartBattleSequenceRqCallback = callback;
    public void SetRequestReadyApiCallback(Action<long>? callback) => m_OnRequestReadyApiRqCallback = callback;
    public void SetRequestPartyDisbandCallback(Action? callback) => m_OnPartyDisbandCallback = callback;
    public void SetOnPlayerKickCallback(Action? callback) => m_OnPlayerKickedCallback = callback;
    public void SetRadioChatCallback(Action<int, int>? callback) => m_OnRecieveRadioChatMessageCallback = callback;
    public void DestroyRadioChatCallback() => m_OnRecieveRadioChatMessageCallback = null;

    /// <summary>Takes the next place in the room that was just entered, and tells the others who has come.</summary>
    public void TakePlace()
    {
        var party = SVO.battle_coop_party!;
        var own = party.player;
        (own.phase, own.index, own.photon_player_id, own.master_client) =
            (CoopPlayerVO.PHASE_MATCHING_IN_ROOM, PlaceOf(m_Client.Self), m_Client.Self.Number, m_Client.Master == m_Client.Self);
        // The first number is the maker's. Whoever leads because he has just left tells the game server so before he is the owner.
        if (own.photon_player_id == 1)
            party.owner_user_id = own.user_id;
        SetPlayerCustomProperties(party.MakePlayerPhaseHash());
        SetPlayerCustomProperties(party.MakePlayerIndexHash());
        SetJoinPlayerPropertyEverywhere();
        CreateCoopPlayerCoreObject();
    }

    /// <summary>From 1. The relay's order is everybody's, also when somebody leaves just then.</summary>
    int PlaceOf(RoomMember who) => m_Client.Members.TakeWhile(member => member != who).Count() + 1;

    public void SetJoinPlayerPropertyEverywhere() => Call(CallTo.OthersKept, nameof(SetJoinPlayerProperty), m_Client.Self);

    [RoomCall]
    void SetJoinPlayerProperty(RoomMember who)
    {
        if (!m_Client.IsWelcoming || !BringsSomebody(who))
        {
            SendKickPlayer(who);
            return;
        }
        if (SVO.battle_coop_party is not { } party)
            return;
        party.sub_players.RemoveAll(other => other.photon_player_id == who.Number);
        party.UpdateHashToCoopPartyVO(who.Properties);
        var member = party.sub_players[^1];
        (member.photon_player_id, member.user_id, member.index, member.master_client) = (who.Number, who.Account, PlaceOf(who), who == m_Client.Master);
        if (member.master_client)
            party.owner_user_id = member.user_id;
    }

    /// <summary>Whoever doesn't say whom he brings may do so later; nobody can bring a person whom no table knows.</summary>
    static bool BringsSomebody(RoomMember who) => PhotonHashtableUtil.GetString(who.Properties, "chara_id") is var id
        && (id.Length == 0 || chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id) is not null);

    /// <summary>For somebody who came when the others were about to leave.</summary>
    public void SendKickPlayer(RoomMember member)
    {
        if (SVO.battle_coop_party is not { IsMasterClient: true })
            return;
        Call(CallTo.Others, nameof(RecieveKickPlayer), member.Number);
        m_Client.Remove(member);
    }

    /// <summary>The others have waited long enough for those who are not ready.</summary>
    public void SendLateAway() => SendAway(static other => other.phase != CoopPlayerVO.PHASE_MATCHING_READY);

    /// <summary>Nobody can fight beside a person whom no table knows. False when there is none, or none any more.</summary>
    public bool SendStrangersAway() => SendAway(static other => other.chara?.m_chara_mast_VO is null);

    bool SendAway(Predicate<CoopPlayerVO> isMeant)
    {
        var meant = m_Client.Members.Where(member =>
            SVO.battle_coop_party?.sub_players.Find(other => other.photon_player_id == member.Number) is { } other && isMeant(other)).ToList();
        meant.ForEach(SendKickPlayer);
        return meant.Count > 0;
    }

    [RoomCall(MasterOnly = true)]
    void RecieveKickPlayer(int number)
    {
        if (SVO.battle_coop_party is not { } party)
            return;
        if (party.player.photon_player_id == number)
            m_OnPlayerKickedCallback?.Invoke();
        else
            ForgetMember(number);
    }

    public void SetJoinNpcPlayerPropertyEverywhere(CoopPlayerVO computer, string event_type)
    {
        SetPlayerCustomProperties(CoopPartyVO.MakeNpcHelperProperties(computer));
        Call(CallTo.OthersKept, nameof(SetJoinNpcPlayerProperty), m_Client.Self, event_type);
    }

    [RoomCall(MasterOnly = true)]
    static void SetJoinNpcPlayerProperty(RoomMember who, string event_type)
    {
        // Nobody comes into a fight that has begun.
        if (SQ_BattleCtrl.Instance == null && SVO.battle_coop_party is { sub_players.Count: < CoopPartyVO.MAX_SUB_PLAYER_NUM } party)
            party.GetHashToNpcCoopPartyVO(who, event_type);
    }

    public void UpdatePlayerCharaPropertyEverywhere() => Call(CallTo.OthersKept, nameof(UpdatePlayerCharaProperty), m_Client.Self);

    [RoomCall]
    void UpdatePlayerCharaProperty(RoomMember who)
    {
        if (BringsSomebody(who))
            SVO.battle_coop_party?.UpdateHashToCoopPartyPlayerVO(who.Properties, who.Number);
        else
            SendKickPlayer(who);
    }

    public void SetRoomNoAndNameEverywhere(long room_no) => Call(CallTo.OthersKept, nameof(SetRoomNoAndName), RoomName, room_no);

    [RoomCall(MasterOnly = true)]
    static void SetRoomNoAndName(string room_name, long room_no)
    {
        if (SVO.battle_coop_party is { } party)
            (party.room_name, party.room_no) = (room_name, room_no);
    }

    public void UpdateOwnerEverywhere()
    {
        if (SVO.battle_coop_party is { } party)
            Call(CallTo.OthersKept, nameof(UpdateOwner), party.player.user_id, party.room_name, party.room_no);
    }

    [RoomCall(MasterOnly = true)]
    static void UpdateOwner(long user_id, string room_name, long room_no)
    {
        if (SVO.battle_coop_party is not { } party)
            return;
        (party.owner_user_id, party.room_name, party.room_no, party.player.master_client) = (user_id, room_name, room_no, false);
        foreach (var other in party.sub_players)
            other.master_client = other.user_id == user_id;
    }

    public void SetMyReadyToSortieEverywhere(bool use_exp_boost)
    {
        if (SVO.battle_coop_party is not { } party)
            return;
        (party.player.phase, party.player.use_exp_boost) = (CoopPlayerVO.PHASE_MATCHING_READY, use_exp_boost);
        SetPlayerCustomProperties(party.MakePlayerPhaseAndUseExpBoostHash());
        Call(CallTo.OthersKept, nameof(SetMyReadyToSortie), m_Client.Self);
    }

    [RoomCall]
    static void SetMyReadyToSortie(RoomMember who) => SVO.battle_coop_party?.UpdatePlayerPhaseAndUseExpBoostByHash(who.Number, who.Properties);

    public void RequestReadyApiEverywhere(long quest_no) => Call(CallTo.Others, nameof(RequestReadyApi), quest_no);

    [RoomCall(MasterOnly = true)]
    void RequestReadyApi(long quest_no) => m_OnRequestReadyApiRqCallback?.Invoke(quest_no);

    public void FinishedReadyApiEverywhere()
    {
        if (SVO.battle_coop_party is { } party)
            Call(CallTo.Others, nameof(FinishedReadyApi), party.player.user_id);
    }

    [RoomCall]
    void FinishedReadyApi(long user_id)
    {
        if (user_id == m_Client.Caller.Account && SQ_QuestPageCtrl.Instance.Alive()?.m_CoopReadyChecks?.Find(check => check.user_id == user_id) is { } check)
            check.is_ready = true;
    }

    /// <summary>All open the boxes that the game server gave the master.</summary>
    public void UpdateQuestStartResponseVOEverywhere()
    {
        if (SVO.battle_coop_party is { IsMasterClient: true })
            Call(CallTo.Others, nameof(UpdateQuestStartResponseVO), SVO.m_QuestStartResponseVO.coop_quest_no,
                SVO.m_QuestStartResponseVO.GetDropParamToCoopQuest());
    }

    /// <summary>Whoever has heard the fight's number from the game server keeps it: under another one nobody is paid for what he did.</summary>
    [RoomCall(MasterOnly = true)]
    static void UpdateQuestStartResponseVO(long quest_no, string[]? drop)
    {
        if (SVO.m_QuestStartResponseVO.coop_quest_no is not 0 and var known && known != quest_no)
            return;
        SVO.m_QuestStartResponseVO = new(quest_no,
            [.. (drop ?? []).Chunk(2).Where(static box => box.Length == 2)
                .Select(static box => new DropVO(int.TryParse(box[0], out var rarity) ? (BoxRarity)rarity : BoxRarity.NONE, box[1], "", "", ""))]);
    }

    public void StartBattleSequenceEverywhere()
    {
        if (SVO.battle_coop_party is not { IsMasterClient: true } || SVO.battle_quest is not { } quest)
            return;
        for (var i = 0; i < SVO.battle_quest_randoms.Length; i++)
            SVO.battle_quest_randoms[i] = BattleUtili.GetWaveRandom();
        Call(CallTo.Others, nameof(StartBattleSequence), quest.chapter_id, quest.quest_id, SVO.battle_quest_randoms);
    }

    [RoomCall(MasterOnly = true)]
    void StartBattleSequence(string chapter_id, string quest_id, int[] randoms)
    {
        // Whoever is ready has chosen that quest himself, and goes alone rather than into another.
        if (SVO.battle_quest is not { } quest || (quest.chapter_id, quest.quest_id) != (chapter_id, quest_id)
            || randoms.Length != SVO.battle_quest_randoms.Length)
            return;
        SVO.battle_quest_randoms = randoms;
        quest.GetClientMaster();
        m_OnStartBattleSequenceRqCallback?.Invoke();
    }

    public void RequestPartyDisbandEverywhere()
    {
        if (SVO.battle_coop_party is { IsMasterClient: true })
            Call(CallTo.Others, nameof(SetPartyDisband));
    }

    [RoomCall(MasterOnly = true)]
    void SetPartyDisband() => m_OnPartyDisbandCallback?.Invoke();

    public void SendRadioChatMessage(int messageId)
    {
        m_OnRecieveRadioChatMessageCallback?.Invoke(m_Client.Self.Number, messageId);
        Call(CallTo.OthersKept, nameof(RecieveRadioChatMessage), m_Client.Self.Number, messageId);
    }

    [RoomCall]
    void RecieveRadioChatMessage(int playerId, int messageId) => m_OnRecieveRadioChatMessageCallback?.Invoke(m_Client.Caller.Number, messageId);
}
