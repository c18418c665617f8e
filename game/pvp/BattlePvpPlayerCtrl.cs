namespace Tomoshibi;

/// <summary>A racer: coins, and what it has done in the race.</summary>
public partial class BattlePvpPlayerCtrl
{
    public enum ADD_COIN_TYPE { PICK, DAMAGE, COMMON_ATTACK, SKILL, SUPER_SKILL, USE_ITEM, DASH, WARP, MAX }

    public int Coin { get; set; }
    public float TotalDamage { get; set; }
    public int TotalAttackHitCount { get; set; }
    public int TotalKill { get; set; }
    public int[] TotalGetCoins { get; set; } = new int[(int)ADD_COIN_TYPE.MAX];
    public int[] TotalLostCoins { get; set; } = new int[(int)ADD_COIN_TYPE.MAX];
    public int TotalGetCoin => TotalGetCoins.Sum();
    public int TotalLostCoin => TotalLostCoins.Sum();
    public float TotalMoveDistance { get; set; }
    public int TotalWarpCount { get; set; }
    public int TotalItemUseCount { get; set; }
    public int TotalDistance { get; set; }

    public event Action<BattlePlayer>? OnGoalEvent;

    public PVP_ITEM_TYPE PvpItem { get; set; }
    public bool IsWarp => false;
    public bool IsGoal => false;
    public bool IsRecordSync => true;
    public bool IsOrdarGimmickAutoWait => false;
    public bool IsTimeOverWaitIgnoreTarget => false;
    public bool CheckAutoAttack => true;

    public void Init(BattlePlayer player, CoopPlayerVO? member) { }
    public void UpdateManual() { }
    public void PostUpdateManual() { }
    public float GetSpd(float baseSpeed) => baseSpeed;
    public float GetDashRange(float dashRange) => dashRange;
    public bool IsPvpTarget(BattleCharacterBase actor) => false;
    public void CheckItem(BattleCharacterBase killed) { }
    public void OnSkillCoinLost(int index) { }
    public void OnBuffCoinLost(float rate) { }
    public void UseSuperSkill() { }
    public void OnConditionChange(CONDITION condition, CHARA_MODE motion) { }
    public bool UpdateHitWall(BattleCharacterBase? wall) => false;

    protected void ReachGoal(BattlePlayer player) => OnGoalEvent?.Invoke(player);
}
