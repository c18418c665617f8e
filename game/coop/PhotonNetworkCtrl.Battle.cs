using System.Collections;

namespace Tomoshibi;

/// <summary>What a battle tells the others. With nobody there, news is dropped, and what the first of a room decides happens here at once.</summary>
public partial class PhotonNetworkCtrl
{
    public void SendLoadingRate(float rate) { }
    public void SendResurrection(CoopResurrectionEventVO arg) { }
    public void SendDamage(CoopDamageEventVO arg) { }
    public void SendDamageCoin(CoopDamageEventVO arg, BattleAttackData attackData, BattleCharacterBase target, Vector3 pos) { }
    public void SendCreateCoin(Vector3 pos, int count, float time) { }
    public void SendClearMap() { }
    public void SendAddEnemy(short waveIndex, short enemyIndex, short unitID, bool isAppear) { }
    public void SendAddEnemyAndPos(short waveIndex, short enemyIndex, short unitID, Vector3 pos) { }
    public void OnAddEnemy(BattleCharacterBase enemy) { }
    public void SendStartBullet(short playerUnitId, short bulletUnitId, int effectDataUqId, Vector3 position, bool isLeft) { }
    public void SendChangeModeBullet(short playerUnitId, short bulletUnitId, CHARA_MODE mode) { }
    public void SendPvpRecord(BattlePlayer player) { }
    public void SendSuperSkillMotion(int unitId, Vector3 pos, bool isLeft, CHARA_MODE beginMotion) { }
    public void OnStartMap() { }
    public void AttachBossCoreToEnemy(BattleMapEnemyParam placement, BattleEnemy boss) { }
    public void AttachCoopCoreToBattleCharacter(IReadOnlyList<BattlePlayer> players) { }

    public IEnumerator IsCreatedPlayerCores(int memberCount) { yield break; }
    public IEnumerator CreateBossCores() { yield break; }

    public void SendStartMap(short mapIndex) => GetStartMap();
    public void SendClearStage(short stageIndex) => GetClearStage();
    public void SendClearAllMap() => GetSendClearAllMap();
    public void SendMapEvent(BattleEffectData? data) => GetMapEvent();
    public void SendStartWave(short waveIndex, float time, int rand) => GetStartWave(waveIndex, time, rand);
    public void SendReleaseThrowChild(BattlePlayer player) => GetReleaseThrowChild(player);

    static void GetStartMap()
    {
        if (SQ_BattleCtrl.Instance != null)
            SQ_BattleCtrl.Instance.StartNextMap();
    }

    void GetClearStage()
    {
        if (SQ_BattleCtrl.Instance != null)
            SQ_BattleCtrl.Instance.ClearStage();
        UnlockAll();
    }

    static void GetSendClearAllMap()
    {
        if (SQ_BattleCtrl.Instance == null)
            return;
        if (CurrentMap != null)
            SQ_BattleCtrl.Instance.Map!.ClearMap();
        SQ_BattleCtrl.Instance.ClearAllMap(null);
    }

    static void GetMapEvent()
    {
        if (SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.Map!.FieldParam != null)
            SQ_BattleCtrl.Instance.Map.FieldParam.RunEvent(null);
    }

    static BattleMapParam? CurrentMap => SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.Map != null ? SQ_BattleCtrl.Instance.Map.CurrentMapParam : null;

    void GetStartWave(short waveIndex, float time, int rand)
    {
        IsStartWaveRPCStack = false;
        if (CurrentMap != null && waveIndex >= 0 && waveIndex < CurrentMap.WaveParams.Length)
            CurrentMap!.WaveParams[waveIndex].SetActiveFromCoop(time, rand);
        else
            Log.Error("SQ_BattleCtrl.Instance.Map is NULL!");
    }

    static void GetReleaseThrowChild(BattlePlayer player)
    {
        player.ReleaseThrowChild();
        player.ReleaseThrowChildren(null);
    }
}
