using System.Collections;

namespace Tomoshibi;

/// <summary>What carries each member's steps to the others, and those of the lords.</summary>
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
        m_SuperSkillEndUsers.Clear();
    }

    public IEnumerator IsCreatedPlayerCores(int cnt)
    {
        for (var limit = new BattleLimit(LongestWait); IsConnected() && m_CoopPlayerCores.Count < cnt && !limit.IsOver;)
            yield return null;
    }

    /// <summary>A member's first core is his own, those after it belong to the computers he added.</summary>
    public void AttachCoopCoreToBattleCharacter(IReadOnlyList<BattlePlayer> players)
    {
        if (!IsConnected() || SVO.battle_coop_party is not { } party)
            return;
        var free = m_CoopPlayerCores.OrderBy(static core => core.ViewId).ToList();
        foreach (var (member, player) in party.PlayerList.Zip(players))
            if (free.Find(core => core.Creator == member.photon_player_id).Alive() is { } core)
            {
                free.Remove(core);
                core.Node.SetParent(player.Node, keepWorldPlace: false);
                core.Init();
            }
    }
}
