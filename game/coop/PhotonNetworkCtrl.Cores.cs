using System.Collections;

namespace Tomoshibi;

/// <summary>What carries each member's steps to the others.</summary>
public partial class PhotonNetworkCtrl
{
    const float LongestWait = 30f;

    readonly List<BattleCoopNpc> m_CoopPlayerCores = [];

    public void CreateCoopPlayerCoreObject() => m_Client.Make("Coop/CoopBattleCharacterCorePrefab");

    public void AddCoopPlayerCoreObject(BattleCoopNpc core)
    {
        m_CoopPlayerCores.Add(core);
        core.Node.SetParent(Node);
    }

    /// <summary>Nothing of a room outlives it.</summary>
    public void AllDestroyGameObjectAndCtrl()
    {
        foreach (var core in m_CoopPlayerCores)
            if (core != null)
                Destroy(core.Node);
        m_CoopPlayerCores.Clear();
        DropLocks();
    }

    public IEnumerator IsCreatedPlayerCores(int memberCount)
    {
        for (var limit = new BattleLimit(LongestWait); IsConnected() && m_CoopPlayerCores.Count < memberCount && !limit.IsOver;)
            yield return null;
    }

    public void AttachCoopCoreToBattleCharacter(IReadOnlyList<BattlePlayer> players)
    {
        if (!IsConnected())
            return;
        foreach (var (core, player) in m_CoopPlayerCores.Zip(players))
        {
            core.Node.SetParent(player.Node, keepWorldPlace: false);
            core.Init();
        }
    }
}
