namespace Tomoshibi;

/// <summary>A racer: coins, and what it has done in the race.</summary>
public sealed partial class BattlePvpPlayerCtrl
{
    public enum ADD_COIN_TYPE { PICK, DAMAGE, COMMON_ATTACK, SKILL, SUPER_SKILL, USE_ITEM, DASH, WARP, MAX }

    BattlePlayer m_Parent = null!;
    PvpRecord m_Record = new();
    osd_coop_coin_mast_VO? m_CoinMastVo;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public BattlePlayer Parent => m_Parent;
    public PvpRecord Record => m_Record;
    public osd_coop_coin_mast_VO? CoinMastVo => m_CoinMastVo;
    /// <summary>The others have this record, or it came from them.</summary>
    public bool IsRecordSync { get; private set; }
    public bool IsGoal { get; private set; }
    public float DefaultSpd { get; private set; }
    public event Action<BattlePlayer>? OnGoalEvent;

    public int Coin { get => m_Record.Coin; set => m_Record.Coin = value; }
    public int LimitCoin => Battle.IsOsdCoop && m_CoinMastVo is { } row ? (int)row.limit_coin : Battle.PvpManager!.CoinMaxNum;
    public bool IsCoinMax => Coin >= LimitCoin;
    public bool IsWarp => m_Parent.Mode.IsPvpWarp();
    public bool IsWarpMoving => m_Parent.Mode == CHARA_MODE.PVP_WARP_LOOP;
    public bool IsUIEnable => m_Parent == Battle.Player;
    /// <summary>Where lost coins appear.</summary>
    public Vector3 CoinLostPosition => m_Parent.Node.Position + new Vector3(0f, m_Parent.DamageBodyHeight, 0f);

    public float TotalDamage => m_Parent.TotalDamageNoOverKill;
    public int TotalAttackHitCount { get => m_Record.TotalAttackHitCount; set => m_Record.TotalAttackHitCount = value; }
    public int TotalKill { get => m_Record.TotalKill; set => m_Record.TotalKill = value; }
    public int[] TotalGetCoins { get => m_Record.TotalGetCoins; set => m_Record.TotalGetCoins = value; }
    /// <summary>None above 0.</summary>
    public int[] TotalLostCoins { get => m_Record.TotalLostCoins; set => m_Record.TotalLostCoins = value; }
    public int TotalGetCoin => TotalGetCoins.Sum();
    public int TotalLostCoin => TotalLostCoins.Sum();
    public float TotalMoveDistance { get => m_Record.TotalMoveDistance; set => m_Record.TotalMoveDistance = value; }
    public int TotalWarpCount { get => m_Record.TotalWarpCount; set => m_Record.TotalWarpCount = value; }
    public int TotalItemUseCount { get => m_Record.TotalItemUseCount; set => m_Record.TotalItemUseCount = value; }
    public int TotalDistance => 0;

    public void Init(BattlePlayer parent, CoopPlayerVO? playerVO)
    {
        m_Parent = parent;
        Coin = playerVO?.default_coin ?? 0;
    }

    public void UpdateManual() => UpdateIgnoreTargetTime();
    public void PostUpdateManual() => UpdateWarp();

    public void AddCoin(int coin, ADD_COIN_TYPE type) => Coin += coin;
    /// <summary>At least one of those that are there; in company less for those who carry well.</summary>
    public int CountLostCoins(float rate)
    {
        if (Coin < 1)
            return 0;
        if (Battle.IsOsdCoop && m_CoinMastVo is { } row && (rate *= row.lost_rate) <= 0f)
            return 0;
        var share = (long)MathF.Round(rate * Define.PVP_COIN_SIGNIFICANT_DIGITS);
        return (int)Math.Max(1L, Coin * share / Define.PVP_COIN_SIGNIFICANT_DIGITS);
    }

    public void OnWarpCoinLost() { }
    public void OnSkillCoinLost(int skillIndex) { }
    public void OnBuffCoinLost(float rate) { }
    public void OnConditionChange(CONDITION cond, CHARA_MODE motionId) { }
    public float GetSpd(float playerSpd) => playerSpd;
    public float GetDashRange(float dashRange) => dashRange;

    public void SetGoal()
    {
        if (IsGoal)
            return;
        SetClearTime();
        IsGoal = true;
        OnGoalEvent?.Invoke(m_Parent);
    }

    public void SetClearTime() { }
    public PvpRecord GetSendPvpRecord() => m_Record;
    public void SetPvpRecord(PvpRecord record) => m_Record = record;
}
