/*
 * Builds as much of a race as a test needs: a SmallBattle whose controller is given the manager
 * and the coin controller of the race prefab, and an enemy manager. AddRacer then adds players,
 * each with a race controller and a user id. Whoever makes a stage has to dispose of it, which
 * ends the battle.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Pvp;

/// <summary>A race on an endless field: racers with a purse of a hundred, and the coins between them.</summary>
sealed class RaceStage : IDisposable
{
    readonly SmallBattle m_Battle = new();

    public RaceStage(OSD_TYPE kind = OSD_TYPE.VS)
    {
        SmallBattle.Set(m_Battle.Ctrl, "m_OsdType", kind);
        var race = Node.Copy(Resources.Load<Node>("Battle/BattlePvpManager")!);
        (Manager, Coins) = (race.Get<BattlePvpManager>()!, race.Get<BattlePvpCoinCtrl>()!);
        // Switched off so that it doesn't run by itself; a test updates the part it looks at, such
        // as the warp line, by hand.
        Manager.Enabled = false;
        foreach (var (name, part) in ((string, object)[])[(nameof(SQ_BattleCtrl.PvpManager), Manager),
            (nameof(SQ_BattleCtrl.PvpCoinCtrl), Coins), (nameof(SQ_BattleCtrl.EnemyManager), new BattleEnemyManager())])
            typeof(SQ_BattleCtrl).GetProperty(name)!.SetValue(m_Battle.Ctrl, part);
    }

    public BattlePvpManager Manager { get; }
    public BattlePvpCoinCtrl Coins { get; }

    public BattlePlayer AddRacer(long user, float x = 0f)
    {
        var player = m_Battle.AddPlayer(x);
        player.UserId = user;
        var racer = new BattlePvpPlayerCtrl();
        SmallBattle.Set(player, "m_PvpCtrl", racer);
        racer.Init(player, new() { default_coin = 100 });
        return player;
    }

    public void Dispose() => m_Battle.Dispose();
}
