namespace Tomoshibi;

/// <summary>What a map of a race adds to a map: its own waves, and who has arrived.</summary>
public partial class BattlePvpMapCtrl
{
    public List<BattlePvpGimmickWave?> BranchWave { get; } = [];
    public List<BattlePvpGimmickWave?> AnyClearWave { get; } = [];
    public BattlePvpGimmickWave? CurrentBranchWave => null;
    public BattlePvpGimmickWave? CurrentAnyClearWave => null;
    public BattlePvpGimmickWave? CurrentOrderInClearWave => null;
    public List<BattlePlayer> GoalPlayerList { get; } = [];

    public void Init(BattleMap map) { }
    public void UpdateManual() { }
    public void OnClearMap(BattleMapParam map) { }
    public void AddGimmick(BattleGimmick gimmick) { }
    public void OnEnemyDead(BattleCharacterBase actor) { }
    public void PlayGoalEffect() { }
}
