/*
 * Carries the events of a race between the devices: coins lost, dropped and picked up, items,
 * warps, cleared waves, goals and records. A Send method turns its objects into short unit ids and
 * plain values and hands them to Call with the name of the matching Get method. That Get method
 * finds the unit again, checks who called and whether the numbers are possible, and only then
 * changes purses, items or the road. Where the first of two claims wins, the call goes by
 * AllInOrder, so that the devices agree on which one was first.
 */
using static Tomoshibi.BattlePvpPlayerCtrl;

namespace Tomoshibi;

/// <summary>
/// What happens to a racer is decided by the device that leads it; everybody, that device included, carries it out when the relay passes it on.
/// So coins, items and places come in one order for all, and whatever is refused here is refused everywhere.
/// </summary>
public partial class PhotonNetworkCtrl
{
    const short Nobody = (short)Define.UNIT_ID_UNDEFINE;
    const float CreatedCoinVelocityRate = 0.7f;
    const float LongestCoinDelay = 60f;
    /// <summary>Some of a purse may have gone while the news of a blow was under way.</summary>
    const int BlowAllowance = 2;
    /// <summary>Nobody's clock is further from the others'.</summary>
    const float ClockAllowance = 5f;

    /// <summary>Both are one object: where the first is, there is the second.</summary>
    static bool IsRace => SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.PvpManager != null;
    static BattlePvpManager Race => SQ_BattleCtrl.Instance!.PvpManager!;
    static BattlePvpCoinCtrl Coins => SQ_BattleCtrl.Instance!.PvpCoinCtrl!;

    /// <summary>
    /// The count is worked out once, on the calling device, and travels as a number; the receivers
    /// check it but don't count again. A blow that costs nothing sends nothing.
    /// </summary>
    public void SendDamageCoin(CoopDamageEventVO arg, BattleAttackData attackData, BattleCharacterBase target, Vector3 pos)
    {
        if (IsRace && CountDamageCoins(arg.m_Result, attackData, target) is var count and > 0)
            SendDamageCoin(arg.m_TargetID, pos, count);
    }

    public void SendDamageCoin(short targetID, Vector3 pos, int count) => Call(CallTo.AllInOrder, nameof(GetDamageCoin), targetID, pos, count);

    public void SendDashCoinLost(BattlePlayer player, int count)
    {
        if (IsRace && player.PvpCtrl is { } racer)
            SendDashCoinLost((short)player.UnitId, racer.CoinLostPosition, count);
    }

    public void SendDashCoinLost(short targetID, Vector3 pos, int count) => Call(CallTo.AllInOrder, nameof(GetDashCoinLost), targetID, pos, count);

    public void SendLostCoin(BattlePlayer player, int count, float time, ADD_COIN_TYPE type) =>
        Call(CallTo.AllInOrder, nameof(GetLostCoin), (short)player.UnitId, player.PvpCtrl!.CoinLostPosition, count, time, type);

    public void SendCreateCoin(Vector3 pos, int count, float time) => Call(CallTo.AllInOrder, nameof(GetCreateCoin), pos, count, time);
    public void SendRemoveCoin(short targetID, int coinID, int value) => Call(CallTo.AllInOrder, nameof(GetRemoveCoin), targetID, coinID, value);
    /// <summary>
    /// Neither this nor a warp hangs on the order of arrival: an enemy already in its death motion
    /// is skipped, and a warp only adds one to a count.
    /// </summary>
    public void SendEnemySuicide(BattleCharacterBase enemy) => Call(CallTo.All, nameof(GetEnemySuicide), (short)enemy.UnitId);
    public void SendWarp(BattlePlayer player) => Call(CallTo.All, nameof(GetWarp), (short)player.UnitId);
    public void SendOrderInClearWave(int _mapIndex, int _waveIndex) => Call(CallTo.AllInOrder, nameof(GetOrderInClearWave), _mapIndex, _waveIndex);

    /// <summary>
    /// The time is read from the racer's own clock at this moment and sent along, so the delay of
    /// the relay doesn't count against the racer.
    /// </summary>
    public void SendGoal(BattlePlayer player)
    {
        if (IsRace && player.PvpCtrl is { } racer)
            Call(CallTo.AllInOrder, nameof(GetGoal), (short)player.UnitId, SQ_BattleCtrl.Instance!.Map.GameTime, racer.GetSendPvpRecord());
    }

    public void SendPvpRecord(BattlePlayer player)
    {
        // In a room the own device is left out, as it has the record already. Without a connection
        // the call is for All, so that it is still carried out here.
        if (IsRace && player.PvpCtrl is { } racer)
            Call(IsConnected() ? CallTo.Others : CallTo.All, nameof(GetPvpRecord), (short)player.UnitId, racer.GetSendPvpRecord());
    }

    public void SendGetPvPItem(BattlePlayer player, PVP_ITEM_TYPE item, BattleCharacterBase dropId) =>
        Call(CallTo.AllInOrder, nameof(GetPvPItem), (short)player.UnitId, (byte)item, (short)dropId.UnitId);
    public void SendUseBomCoin(BattlePlayer player, Vector3 pos, int count) => Call(CallTo.AllInOrder, nameof(GetUseBomCoin), (short)player.UnitId, pos, count);
    public void SendUseSpiderWeb(BattlePlayer player, BattlePlayer target) =>
        Call(CallTo.AllInOrder, nameof(GetUseSpiderWeb), (short)player.UnitId, (short)target.UnitId);
    public void SendUseSuperSkill(BattlePlayer player) => Call(CallTo.AllInOrder, nameof(GetUseSuperSkill), (short)player.UnitId);

    /// <summary>A word that nobody uses; who hears it does nothing.</summary>
    public void SendDebugCoin(BattlePlayer player, int count) { }

    [RoomCall]
    static void GetDebugCoin(short targetID, Vector3 pos, int count) { }

    /// <summary>
    /// A struck player loses a share of the purse, worked out by CountLostCoins from the attack
    /// power and held under PlayerDamageCoinRateMax. Anything else drops new coins according to
    /// power and damage.
    /// </summary>
    static int CountDamageCoins(BattleDamageUtili.DamageResult hit, BattleAttackData attack, BattleCharacterBase target)
    {
        if (hit.IsAnyGuard || hit.m_IsMiss || attack.IsHeal || attack.IsNoDamage)
            return 0;
        if (target is BattlePlayer player)
            return player.PvpCtrl?.CountLostCoins(Math.Min(attack.PvpFriendAttackPower * Race.PlayerDamageCoinPowerRate / 100f,
                Race.PlayerDamageCoinRateMax)) ?? 0;
        // The two products are cut to whole numbers one by one: 2.6 and 3.7 give 2 + 3 = 5, not 6.
        // Damage beyond the last hit point doesn't count. The kill bonus lies under
        // EnemyDamageCoinMax, and the least is 1, except for a gimmick, which gives 0 here.
        var count = target is BattleGimmick ? 0 : Math.Max(1, Math.Min(Race.EnemyDamageCoinMax,
            (int)(attack.Power * Race.EnemyDamageCoinPowerRate)
                + (int)((hit.m_Damage - hit.m_DamageOverKill) * Race.EnemyDamageCoinDamageRate) + (hit.m_IsKilled ? Race.KillCoin : 0)));
        // Coins that the target itself carries come on top of the maximum, and a gimmick gives
        // them too, but only when it is killed.
        return count + (hit.m_IsKilled ? BattlePvpDropCoinParam.Of(target).Alive()?.CoinNum ?? 0 : 0);
    }

    /// <summary>The call comes from the device that leads this racer. All come to the same answer, also the caller's own.</summary>
    bool IsFromLeaderOf(BattleCharacterBase? actor)
    {
        if (actor is not BattlePlayer player)
            return false;
        // A computer player is led by the master, or by this device when there is no master.
        // Another member leads itself, and if it is no longer found, no call matches. The own
        // player, and one the party doesn't know, are led by this device.
        var leader = SVO.battle_coop_party?.GetPlayerVOByUserId(player.UserId) switch
        {
            { npc: true } => m_Client.Master ?? m_Client.Self,
            { self: false } member => m_Client.Find(member.photon_player_id),
            _ => m_Client.Self,
        };
        return m_Client.Caller == leader;
    }

    /// <summary>So many coins can fall.</summary>
    static bool IsDrop(int count, float time = 0f) =>
        IsRace && count >= 1 && count <= Race.CoinMaxNum && time is >= 0f and <= LongestCoinDelay;

    [RoomCall]
    void GetDamageCoin(short targetID, Vector3 pos, int count)
    {
        if (!IsDrop(count))
            return;
        var player = Find(targetID) as BattlePlayer;
        if (player != null && player.PvpCtrl is { } racer)
        {
            // With 20 coins in the purse and a highest rate of 0.25 the limit is 1 + 20 * 0.25 * 2
            // = 11: a report of 11 passes, 12 is dropped. The 1 lets a single coin through even
            // when the purse is already empty here.
            if (!IsFromLeaderOf(player) && count > 1 + racer.Coin * Race.PlayerDamageCoinRateMax * BlowAllowance)
                return;
            racer.AddCoin(-count, ADD_COIN_TYPE.DAMAGE);
        }
        Coins.CreateCoin(pos, count, 0f, player, false, 1f);
    }

    [RoomCall]
    void GetLostCoin(short targetID, Vector3 pos, int count, float time, ADD_COIN_TYPE type)
    {
        var player = Find(targetID) as BattlePlayer;
        // The type arrives as a bare number and may lie outside the enum, so its range is checked
        // before AddCoin sees it.
        if (!IsDrop(count, time) || !IsFromLeaderOf(player) || type is < ADD_COIN_TYPE.PICK or >= ADD_COIN_TYPE.MAX)
            return;
        if (player != null)
            player.PvpCtrl?.AddCoin(-count, type);
        Coins.CreateCoin(pos, count, time, player, false, Race.SkillCoinLostVelocityRate);
    }

    [RoomCall]
    void GetDashCoinLost(short targetID, Vector3 pos, int count)
    {
        var player = Find(targetID) as BattlePlayer;
        if (!IsDrop(count) || !IsFromLeaderOf(player))
            return;
        if (player != null)
            player.PvpCtrl?.AddCoin(-count, ADD_COIN_TYPE.DASH);
        Coins.CreateCoin(pos, count, 0f, player, true, Race.DashCoinLostVelocityRate);
    }

    [RoomCall(MasterOnly = true)]
    static void GetCreateCoin(Vector3 pos, int count, float time)
    {
        // No purse pays for these coins, so there is no AddCoin and no player to name as their
        // source.
        if (IsDrop(count, time))
            Coins.CreateCoin(pos, count, time, null, false, CreatedCoinVelocityRate);
    }

    /// <summary>Two who touch one coin on their devices both get it; only the first takes it off the road.</summary>
    [RoomCall]
    void GetRemoveCoin(short targetID, int coinID, int value)
    {
        var isGet = targetID != Nobody;
        var player = isGet ? Find(targetID) as BattlePlayer : null;
        // With a getter, the leader check comes before TryCredit, so a call from the wrong device
        // never reaches the credit. Without one, the coin is only cleared away, which this device
        // may do for itself and the master for all.
        if (!IsRace || !(isGet
            ? IsFromLeaderOf(player) && Coins.TryCredit(targetID, coinID, value)
            : m_Client.Caller == m_Client.Self || m_Client.Caller == m_Client.Master))
            return;
        if (player != null)
            player.PvpCtrl?.AddCoin(value, ADD_COIN_TYPE.PICK);
        // The coin may be gone already through an earlier call. The purse has been filled above
        // all the same; only the removal is skipped.
        if (Coins.GetCoinData(coinID) is not null)
            Coins.RemoveCoin(coinID, isGet);
    }

    [RoomCall(MasterOnly = true)]
    static void GetEnemySuicide(short enemyID)
    {
        if (IsRace && SQ_BattleCtrl.Instance!.Enemies.Find(enemy => enemy != null && (short)enemy.UnitId == enemyID).Alive() is { IsDeadMotion: false } enemy)
            enemy.Suicide(isOnDead: true);
    }

    [RoomCall]
    void GetWarp(short playerID)
    {
        // Only the count goes up here; the racer isn't moved by this call.
        if (IsRace && SQ_BattleCtrl.Instance!.FieldPlayers.Find(player => player != null && (short)player.UnitId == playerID)
            .Alive() is { PvpCtrl: { } racer } player && IsFromLeaderOf(player))
            racer.TotalWarpCount++;
    }

    [RoomCall]
    static void GetOrderInClearWave(int _mapIndex, int _waveIndex)
    {
        if (!IsRace || SQ_BattleCtrl.Instance!.Map is not { PvpMapCtrl: { } race, BattleStageParam: { } stage })
            return;
        // Both indexes come from the call. A negative or too large one gives null instead of an
        // exception, and the call then does nothing.
        var (order, map) = (race.OrderInClearWave.ElementAtOrDefault(_mapIndex), stage.MapParams.ElementAtOrDefault(_mapIndex));
        if (order != null && map != null && map.WaveParams.ElementAtOrDefault(_waveIndex) is var wave && wave != null)
            order.GetClearWave(wave);
    }

    [RoomCall]
    void GetGoal(short targetID, float gameTime, PvpRecord pvpRecord)
    {
        var player = Find(targetID) as BattlePlayer;
        // NaN has to be refused here, because Clamp would hand it on unchanged as the goal time.
        if (!IsRace || !IsFromLeaderOf(player) || !float.IsFinite(gameTime))
            return;
        var battle = SQ_BattleCtrl.Instance!;
        // The sent time holds as long as it is within 5 of the own clock. At an own time of 100, a
        // sent 103 stays 103 and a sent 92 becomes 95.
        battle.Map.PvpMapCtrl?.OnGoal(player, Math.Clamp(gameTime, battle.Map.GameTime - ClockAllowance, battle.Map.GameTime + ClockAllowance));
        if (player != null && player.PvpCtrl is { } racer)
        {
            racer.SetGoal();
            racer.SetPvpRecord(pvpRecord);
            // The display hears of it last, when goal and record are already set.
            if (battle.PvpUICtrl != null)
                battle.PvpUICtrl.OnGoal(player);
        }
        Log.Warning($"ゴール受信 targetID:{targetID}");
    }

    [RoomCall]
    void GetPvpRecord(short targetID, PvpRecord pvpRecord)
    {
        var player = Find(targetID) as BattlePlayer;
        if (!IsRace || !IsFromLeaderOf(player))
            return;
        if (player != null)
            player.PvpCtrl?.SetPvpRecord(pvpRecord);
        Log.Warning($"PvP集計受信 targetID:{targetID}");
    }

    [RoomCall]
    void GetPvPItem(short playerID, byte item, short dropId)
    {
        var player = Find(playerID) as BattlePlayer;
        // NON and NUM are only the borders of the enum; an item must lie strictly between them.
        if (!IsRace || !IsFromLeaderOf(player) || (PVP_ITEM_TYPE)item is <= PVP_ITEM_TYPE.NON or >= PVP_ITEM_TYPE.NUM
            || SQ_BattleCtrl.Instance!.Map.PvpMapCtrl is not { } map)
            return;
        // The first claim on a drop wins. If two racers touch drop 12, the first call enters 12 in
        // the list and the second ends here, in the same order on each device. Negative ids are
        // not held to this and may come again.
        if (dropId >= 0 && map.DropedUnitId.Contains(dropId))
        {
            Log.Info("GetPvPItem Already Droped");
            return;
        }
        map.DropedUnitId.Add(dropId);
        if (player != null)
            player.PvpCtrl?.SetItem((PVP_ITEM_TYPE)item, false);
    }

    [RoomCall]
    void GetUseBomCoin(short usePlayerID, Vector3 pos, int count)
    {
        var player = Find(usePlayerID) as BattlePlayer;
        // A bomb has its own, separate limit besides the general one. Its coins are new: no purse
        // is charged for them.
        if (!IsDrop(count) || count > Race.CoinBomNum || !IsFromLeaderOf(player))
            return;
        Coins.CreateBomCoin(pos, count);
        TakeItemOf(player);
    }

    [RoomCall]
    void GetUseSpiderWeb(short usePlayerID, short targetPlayerID)
    {
        var (player, target) = (Find(usePlayerID) as BattlePlayer, Find(targetPlayerID));
        if (!IsRace || !IsFromLeaderOf(player))
            return;
        // The item is used up even if the target can no longer be found, so this stands before the
        // check for it.
        TakeItemOf(player);
        if (target == null || player == null)
            return;
        // Ids without an entry in the buff master are left out, so that only known ones are hashed
        // and attached. The webs share one strength and one duration.
        List<BattleDamageUtili.DamageResult.Buff> web =
        [
            .. Race.SpiderWebDebuffs.Where(static id => battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(id) is not null)
                .Select(id => new BattleDamageUtili.DamageResult.Buff(battle_buff_mast_Proxy.HashOf(id), Race.SpiderWebDebuffParam, Race.SpiderWebDebuffTime)),
        ];
        target.AttachListBuff(player, null, player, web, out _, null);
    }

    [RoomCall]
    void GetUseSuperSkill(short usePlayerID)
    {
        var player = Find(usePlayerID) as BattlePlayer;
        if (IsFromLeaderOf(player))
            TakeItemOf(player);
    }

    /// <summary>The player's own went when it was used.</summary>
    static void TakeItemOf(BattlePlayer? player)
    {
        if (player != null && player != SQ_BattleCtrl.Instance!.Player)
            player.PvpCtrl?.SetItem(PVP_ITEM_TYPE.NON, false);
    }
}
