namespace Tomoshibi;

/// <summary>How far everybody has come.</summary>
public partial class PhotonNetworkCtrl
{
    Action? m_SetPhaseCallBack;

    /// <summary>Calls back once everybody has come as far.</summary>
    public void UpdatePlayerPhaseAndCallBackAllUser(int phase, Action callback)
    {
        m_SetPhaseCallBack = callback;
        UpdatePlayerPhaseEverywhere(phase);
    }

    public void UpdatePlayerPhaseEverywhere(int phase)
    {
        if (SVO.battle_coop_party is { } party)
            party.player.phase = phase;
        SetPlayerCustomProperties(new Dictionary<string, object?> { ["phase"] = phase });
        CheckAllUserPhase();
        Call(CallTo.OthersKept, nameof(UpdatePlayerPhase), m_Client.Self);
    }

    [RoomCall]
    void UpdatePlayerPhase(RoomMember who)
    {
        if (SVO.battle_coop_party?.sub_players.Find(other => other.photon_player_id == who.Number) is { } member && who.Properties.GetValueOrDefault("phase") is int phase)
            member.phase = phase;
        CheckAllUserPhase();
    }

    public void CheckAllUserPhase()
    {
        if (SVO.battle_coop_party is not { } party || party.sub_players.TrueForAll(other => (other.npc ? party.MasterClient ?? other : other).phase == party.player.phase))
            Once(ref m_SetPhaseCallBack);
    }
}
