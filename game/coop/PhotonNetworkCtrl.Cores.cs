/*
 * Keeps the shared objects, called cores, through which players and lords are followed in a room,
 * from their making to their removal. The Create methods ask the client for one, the Add methods
 * list it and hang it under this node, and the Attach methods move it to its fighter and start it.
 * Lords need one step more: CreateBossCores must first have given cores to the placements, or
 * AttachBossCoreToEnemy finds none. WriteState and ReadState carry the map's clock, which is
 * wanted while IsStreaming is set.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>What carries each member's steps to the others, and those of the lords.</summary>
public partial class PhotonNetworkCtrl
{
    /// <summary>
    /// Limit of both waits below, with different ends: the one for player cores simply stops, the
    /// one for lords' cores disconnects.
    /// </summary>
    const float LongestWait = 30f;

    readonly List<BattleCoopNpc> m_CoopPlayerCores = [];
    readonly List<BattleCoopBoss> m_CoopBossCores = [];
    /// <summary>
    /// Which cores belong to which placement. A core in one of these lists counts as given away and
    /// is not offered to a later stage.
    /// </summary>
    readonly Dictionary<BattleMapEnemyParam, List<BattleCoopBoss>> m_BossCoresWithMapEnemey = [];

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
        AllDestroyGameObjectAndCtrl_Boss();
        DropLocks();
        m_SuperSkillEndUsers.Clear();
    }

    /// <summary>
    /// List and dictionary are emptied together; a core left in the dictionary could still be
    /// attached to a lord after its end.
    /// </summary>
    public void AllDestroyGameObjectAndCtrl_Boss()
    {
        foreach (var core in m_CoopBossCores)
            if (core != null)
                core.End();
        m_CoopBossCores.Clear();
        m_BossCoresWithMapEnemey.Clear();
    }

    /// <summary>
    /// Ends also when the connection breaks or time is up, so its end does not prove that cnt cores
    /// exist.
    /// </summary>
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
        // Sorted by id because the first match is taken and then removed: if creator 2 made cores
        // 5 and 8, the first entry with number 2 gets 5 and the next gets 8.
        var free = m_CoopPlayerCores.OrderBy(static core => core.ViewId).ToList();
        foreach (var (member, player) in party.PlayerList.Zip(players))
            if (free.Find(core => core.Creator == member.photon_player_id).Alive() is { } core)
            {
                free.Remove(core);
                core.Node.SetParent(player.Node, keepWorldPlace: false);
                core.Init();
            }
    }

    public void CreateCoopBossCoreObject() => m_Client.Make("Coop/CoopBossCorePrefab");

    public void AddCoopBossCoreObject(BattleCoopBoss core)
    {
        m_CoopBossCores.Add(core);
        core.Node.SetParent(Node);
    }

    /// <summary>
    /// Each lord of the stage gets a core from the master, and the others the same one. If the master leaves meanwhile, the next one makes the rest.
    /// </summary>
    public IEnumerator CreateBossCores()
    {
        var placements = SQ_BattleCtrl.Instance!.Map.GetMapBossEnemyParams();
        for (var limit = new BattleLimit(LongestWait); IsConnected();)
        {
            // Those of the stages before have their lords.
            var free = m_CoopBossCores.FindAll(core => !m_BossCoresWithMapEnemey.Values.Any(known => known.Contains(core)));
            // Pairs nothing until there are enough for all. A stage without lords ends here at
            // once, as 0 >= 0, and cores left over stay free for a later call.
            if (free.Count >= placements.Count)
            {
                foreach (var (placement, core) in placements.Zip(free))
                    SetBossCoreObjectToMapEnemy(placement, core);
                yield break;
            }
            // Asked anew each frame, since the master can change meanwhile. He makes one core per
            // pass, and the time limit binds only those who wait for him.
            if (IsMine)
                CreateCoopBossCoreObject();
            else if (limit.IsOver)
            {
                // Without enough cores no lord is paired, so this member leaves the room rather
                // than wait on.
                Disconnect(null);
                yield break;
            }
            yield return null;
        }
    }

    void SetBossCoreObjectToMapEnemy(BattleMapEnemyParam placement, BattleCoopBoss core)
    {
        if (!m_BossCoresWithMapEnemey.TryGetValue(placement, out var cores))
            cores = m_BossCoresWithMapEnemey[placement] = [];
        cores.Add(core);
    }

    public void AttachBossCoreToEnemy(BattleMapEnemyParam placement, BattleEnemy boss)
    {
        // Takes the first core of the placement that has not been started; with none left the lord
        // simply goes without.
        var core = m_BossCoresWithMapEnemey.GetValueOrDefault(placement)?.Find(static core => core != null && !core.IsInit);
        if (core == null)
            return;
        core.Node.SetParent(boss.Node, keepWorldPlace: false);
        core.Init(boss);
        boss.OnDeadEndEvent += DetachBossCore;
    }

    void DetachBossCore(BattleCharacterBase actor)
    {
        // Removed before the check below, so that the handler goes even when the lord has no core.
        actor.OnDeadEndEvent -= DetachBossCore;
        if (actor is not BattleEnemy { CoopBossCore: var core } || core == null)
            return;
        core.OnDetach();
        core.Node.SetParent(Node, keepWorldPlace: false);
        // The core only sleeps: it stays in both collections, so it still counts as given away and
        // is ended with the others.
        core.Node.Active = false;
    }

    /// <summary>Where time decides, everybody has the master's.</summary>
    public void OnStartMap() => IsStreaming = SQ_BattleCtrl.Instance!.Map.IsTimeUpConditionCurrentMap;

    public void OnFinishBattle() => IsStreaming = false;

    public override void WriteState(ByteWriter state)
    {
        if (CurrentMap != null)
            state.Write(SQ_BattleCtrl.Instance!.Map.GameTime);
    }

    /// <summary>
    /// Must read just what WriteState writes: one float, or nothing while there is no map. The
    /// comparison with 0 also refuses NaN.
    /// </summary>
    public override void ReadState(ByteReader state)
    {
        var time = state.ReadFloat();
        // A clock that stands before the beginning would never come to the end.
        if (!state.IsBroken && time >= 0f && CurrentMap != null)
            SQ_BattleCtrl.Instance!.Map.GameTime = time;
    }
}
