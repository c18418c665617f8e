/*
 * Carries the steps of a fight between the members of a room, mostly in pairs: a Send method gives
 * Call the name of a Get method and its values, and that Get method applies them to the battle of
 * whoever receives it. The values travel by position, so a change to one side's parameters needs
 * the same change on the other. Characters travel as unit ids that Find turns back into objects,
 * waves as places in the current map's list. Receivers look first whether battle, map or character
 * is there, since news can come when it is not.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>What a battle tells the others. With nobody there, news is dropped, and what the master of a room decides happens here at once.</summary>
public partial class PhotonNetworkCtrl
{
    /// <summary>
    /// Seconds a revived player stays in CONTINUE before Rise puts him into WAIT.
    /// </summary>
    const float RiseTime = 1.3f;

    public void SendLoadingRate(float rate) => Call(CallTo.Others, nameof(GetLoadingRate), rate);
    public void SendResurrection(CoopResurrectionEventVO arg) => Call(CallTo.Others, nameof(GetResurrection), arg);
    public void SendDamage(CoopDamageEventVO arg) => Call(CallTo.Others, nameof(GetDamage), arg);
    /// <summary>
    /// Only the others hear this, so it does not clear the sender's own map; SendClearAllMap goes
    /// to the sender as well.
    /// </summary>
    public void SendClearMap() => Call(CallTo.OthersKept, nameof(GetSendClearMap));
    public void SendAddEnemy(short waveIndex, short enemyIndex, short unitID, bool isAppear) =>
        Call(CallTo.OthersKept, nameof(GetAddEnemy), waveIndex, enemyIndex, unitID, isAppear);
    public void SendAddEnemyAndPos(short waveIndex, short enemyIndex, short unitID, Vector3 pos) =>
        Call(CallTo.OthersKept, nameof(GetAddEnemyAndPos), waveIndex, enemyIndex, unitID, pos);
    public void OnAddEnemy(BattleCharacterBase enemy) { }
    public void SendStartBullet(short playerUnitId, short bulletUnitId, int effectDataUqId, Vector3 position, bool isLeft) =>
        Call(CallTo.Others, nameof(GetStartBullet), playerUnitId, bulletUnitId, effectDataUqId, position, isLeft);
    public void SendChangeModeBullet(short playerUnitId, short bulletUnitId, CHARA_MODE mode) =>
        Call(CallTo.Others, nameof(GetChangeModeBullet), playerUnitId, bulletUnitId, mode);

    /// <summary>
    /// The sender is among the receivers here: the map starts in GetStartMap, not in this call, so
    /// a caller must not start it himself too.
    /// </summary>
    public void SendStartMap(short mapIndex) => Call(CallTo.AllKept, nameof(GetStartMap), mapIndex);
    public void SendClearStage(short stageIndex) => Call(CallTo.AllKept, nameof(GetClearStage), stageIndex);
    public void SendClearAllMap() => Call(CallTo.AllKept, nameof(GetSendClearAllMap));
    public void SendMapEvent(BattleEffectData? data) => Call(CallTo.AllKept, nameof(GetMapEvent));
    public void SendReleaseThrowChild(BattlePlayer player) => Call(CallTo.All, nameof(GetReleaseThrowChild), (short)player.UnitId);

    public void SendStartWave(short waveIndex, float time, int rand)
    {
        // Raised before the call, because GetStartWave lowers it and may run inside Call when
        // nobody else is there; raised afterwards, it would stay up. Without a connection it is
        // false from the start.
        IsStartWaveRPCStack = IsConnected();
        Call(CallTo.AllKept, nameof(GetStartWave), waveIndex, time, rand);
    }

    [RoomCall]
    void GetLoadingRate(float rate)
    {
        // The member is found by the number of whoever called, not by a value he sent, so each can
        // report only his own rate.
        if (SVO.battle_coop_party?.GetPlayerVOByPhotonId(m_Client.Caller.Number) is not { } member)
            return;
        member.loading_rate = rate;
        // Places count from 1 and gauges from 0, so the member at place 2 moves gauge 1. Without a
        // loading screen, or with a place outside the list, the rate is only remembered in the
        // member.
        if (SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.BattleUILoading?.ElementAtOrDefault(member.index - 1) is var gauge && gauge != null)
            gauge.LoadingRate = rate;
    }

    /// <summary>Somebody else gets up again.</summary>
    [RoomCall]
    void GetResurrection(CoopResurrectionEventVO arg)
    {
        if (Find(arg.m_AttackerID) is BattlePlayer player && player != null)
            StartRoutine(Rise(player));
    }

    /// <summary>
    /// Fills the player's and his skills' charge, then plays the rising over several frames; the
    /// caller does not wait for it.
    /// </summary>
    static IEnumerator Rise(BattlePlayer player)
    {
        player.ContinueLimitTimeCtrl?.Clear();
        player.ChargeMax();
        foreach (var skill in player.Skills)
            skill?.ChargeMax();
        player.ModeChange(CHARA_MODE.CONTINUE);
        yield return Wait.Seconds(RiseTime);
        // Player or battle may have gone during the wait, so both are looked at again before they
        // are touched.
        if (player == null || SQ_BattleCtrl.Instance == null)
            yield break;
        player.ModeChange(CHARA_MODE.WAIT);
        SQ_BattleCtrl.Instance.m_BattleUI.Screenfade.Reset();
    }

    [RoomCall(MasterOnly = true)]
    static void GetStartMap(short mapIndex)
    {
        if (SQ_BattleCtrl.Instance != null)
            SQ_BattleCtrl.Instance.StartNextMap();
    }

    [RoomCall(MasterOnly = true)]
    void GetClearStage(short stageIndex)
    {
        if (SQ_BattleCtrl.Instance != null)
            SQ_BattleCtrl.Instance.ClearStage();
        // Runs even without a battle, so that no right and no open request is carried beyond this
        // stage; whoever still waits for a lock gets his failure callback.
        UnlockAll();
    }

    [RoomCall(MasterOnly = true)]
    static void GetSendClearMap()
    {
        if (CurrentMap != null)
            SQ_BattleCtrl.Instance!.ClearMap(null);
    }

    [RoomCall(MasterOnly = true)]
    static void GetSendClearAllMap()
    {
        if (SQ_BattleCtrl.Instance == null)
            return;
        if (CurrentMap != null)
            SQ_BattleCtrl.Instance.Map.ClearMap();
        SQ_BattleCtrl.Instance.ClearAllMap(null);
    }

    [RoomCall(MasterOnly = true)]
    static void GetMapEvent()
    {
        if (SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.Map.FieldParam != null)
            SQ_BattleCtrl.Instance.Map.FieldParam.RunEvent(null);
    }

    /// <summary>
    /// Null stands for both no battle and no such character, so a found character also proves that
    /// the battle exists.
    /// </summary>
    static BattleCharacterBase? Find(short unitId) => SQ_BattleCtrl.Instance == null ? null : SQ_BattleCtrl.Instance.GetCharacterByUnitId(unitId);

    /// <summary>
    /// Null when battle, map or current map is missing; whoever has seen it non-null may use the
    /// battle instance without another check.
    /// </summary>
    static BattleMapParam? CurrentMap =>
        SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.Map != null ? SQ_BattleCtrl.Instance.Map.CurrentMapParam : null;

    [RoomCall(MasterOnly = true)]
    void GetStartWave(short waveIndex, float time, int rand)
    {
        // Lowered before the wave is looked up, so even an index that fits nothing ends the
        // sender's wait.
        IsStartWaveRPCStack = false;
        // With three waves 0 to 2 are started; index 3 goes to the log just as a missing map does.
        if (CurrentMap != null && waveIndex >= 0 && waveIndex < CurrentMap.WaveParams.Length)
            CurrentMap.WaveParams[waveIndex].SetActiveFromCoop(time, rand);
        else
            Log.Error("SQ_BattleCtrl.Instance.Map is NULL!");
    }

    [RoomCall]
    static void GetReleaseThrowChild(short unitId)
    {
        var actor = Find(unitId);
        if (actor == null)
            return;
        actor.ReleaseThrowChild();
        actor.ReleaseThrowChildren(null);
    }

    [RoomCall]
    static void GetStartBullet(short playerUnitId, short bulletUnitId, int effectDataUqId, Vector3 position, bool isLeft)
    {
        var owner = Find(playerUnitId);
        if (owner != null)
            owner.PlaySyncBullet(bulletUnitId, effectDataUqId, position, isLeft);
    }

    [RoomCall]
    static void GetChangeModeBullet(short playerUnitId, short bulletUnitId, CHARA_MODE mode)
    {
        var owner = Find(playerUnitId);
        // Bullet ids are unsigned but travel as short: 40000 arrives as -25536, and the cast makes
        // it 40000 again. Without it ids above 32767 would find no bullet.
        if (owner != null && owner.BulletList.Find(bullet => bullet != null && bullet.UnitId == (ushort)bulletUnitId).Alive() is { } bullet)
            bullet.ModeChange(mode);
    }

    /// <summary>Somebody else's blow has met: its result holds here, too, and nobody works it out again.</summary>
    [RoomCall]
    static void GetDamage(CoopDamageEventVO hit)
    {
        var battle = SQ_BattleCtrl.Instance;
        var target = Find(hit.m_TargetID);
        // A target also proves the battle, hence the battle! after it. A blow whose attack row is
        // unknown here is dropped whole.
        if (target == null || battle!.FindAttackData((ushort)hit.m_AttackDataID) is not { } row)
            return;
        // What hurts the own player is decided here; others only help him, except in a race.
        if (target == battle.Player && !battle.IsOsdVs && !row.Characteristic.Exists(ATTACK_CHARACTERISTIC.PARTY_BUFF))
            return;
        var (attacker, root) = (Find(hit.m_AttackerID), Find(hit.m_RootAttackerID));
        // The blow comes from the attacker, else from the root attacker, else from the target
        // itself; in that last case its direction is 0.
        var from = attacker != null ? attacker : root != null ? root : target;
        // A negative number means no skill, and one beyond the player's list gives null as well;
        // for attackers who are not players there is never one.
        var skill = attacker is BattlePlayer player && hit.m_SkillID >= 0 ? player.Skills.ElementAtOrDefault(hit.m_SkillID) : null;
        if (attacker != null && attacker.AttackCollider != null
            && (row.Characteristic.Exists(ATTACK_CHARACTERISTIC.COOP_HIT_LIST) || attacker is BattlePlayer && skill is null))
        {
            // Clear before add, or the target just hit would be lost from the list again. This is
            // done for rows that ask for it and for players' blows without a skill.
            attacker.AttackCollider.ClearHitListForCoop();
            attacker.AttackCollider.AddHitListForCoop(target);
        }
        var place = target.GetCoopDamagePos(from.Node.Position, from == target ? 0 : from.MoveSign);
        // The sender's result is handed in with the blow. The peer hears of the hit only when
        // Damage returns a result and he is a player marked IsDamageFromCoop.
        if (target.Damage(new(root, attacker, row, skill, place, 1f, true, hit.m_Result)) is { } result && root is BattlePlayer { IsDamageFromCoop: true } peer)
        {
            peer.OnAttackHitByCoop(target, result, row.IsBodyBullet);
            if (row.Characteristic.Exists(ATTACK_CHARACTERISTIC.COOP_ALL_MEMBER_ADD_TOTAL_DAMAGE) && !result.m_IsDead)
                battle.AddAllPlayerTotalDamage(peer, target, result);
        }
        // Stands after Damage because it passes on the mode the blow has left the lord in, and it
        // runs even when Damage returned nothing.
        if (target is BattleEnemy { CoopBossCore: var core } && core != null)
            core.GetDamage(target.Mode);
    }

    [RoomCall(MasterOnly = true)]
    static void GetAddEnemy(short waveIndex, short enemyIndex, short unitID, bool isAppear) => Admit(waveIndex, enemyIndex, unitID, isAppear, null);

    [RoomCall(MasterOnly = true)]
    static void GetAddEnemyAndPos(short waveIndex, short enemyIndex, short unitID, Vector3 pos) => Admit(waveIndex, enemyIndex, unitID, true, pos);

    /// <summary>
    /// Both kinds of arrival end here. A null place means that none was sent; with a place the
    /// enemy always appears.
    /// </summary>
    static void Admit(short waveIndex, short enemyIndex, short unitID, bool isAppear, Vector3? pos)
    {
        if (CurrentMap != null && waveIndex >= 0 && waveIndex < CurrentMap.WaveParams.Length)
            CurrentMap.WaveParams[waveIndex].UpdateAddEnemyForCoop(enemyIndex, (ushort)unitID, isAppear, pos);
        else
            Log.Error("SQ_BattleCtrl.Instance.Map is NULL!");
    }
}
