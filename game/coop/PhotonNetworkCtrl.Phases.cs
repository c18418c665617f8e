/*
 * Writes this device's phase into its member properties and tells the others; after each change
 * the party is compared with the own phase, and the waiting callback goes off once.
 */
namespace Tomoshibi;

/// <summary>How far everybody has come.</summary>
public partial class PhotonNetworkCtrl
{
    Action? m_SetPhaseCallBack;

    /// <summary>Calls back once everybody has come as far.</summary>
    public void UpdatePlayerPhaseAndCallBackAllUser(int phase, Action callback)
    {
        // Stored first, because the check inside the next call may already fire it.
        m_SetPhaseCallBack = callback;
        UpdatePlayerPhaseEverywhere(phase);
    }

    public void UpdatePlayerPhaseEverywhere(int phase)
    {
        if (SVO.battle_coop_party is not { } party)
            return;
        party.player.phase = phase;
        SetPlayerCustomProperties(party.MakePlayerPhaseHash());
        CheckAllUserPhase();
        Call(CallTo.OthersKept, nameof(UpdatePlayerPhase), m_Client.Self);
    }

    [RoomCall]
    void UpdatePlayerPhase(RoomMember who)
    {
        SVO.battle_coop_party?.UpdatePlayerPhaseByHash(who.Number, who.Properties);
        CheckAllUserPhase();
    }

    public void CheckAllUserPhase()
    {
        // Equal, not at least: another at 3 while this one is at 2 still holds the callback back.
        if (SVO.battle_coop_party is not { } party || party.sub_players.TrueForAll(other => other.BattlePhase == party.player.phase))
            Once(ref m_SetPhaseCallBack);
    }
}
