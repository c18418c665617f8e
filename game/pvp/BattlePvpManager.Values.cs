namespace Tomoshibi;

/// <summary>The numbers of a race: lengths along the course, seconds of the battle, shares of a purse.</summary>
public sealed partial class BattlePvpManager
{
    [Wired(Optional = true)] float m_CoinLifeTime = 10f, m_CoinSqrSize = 2f, m_CoinDamageCoolTime = 5f, m_CoinCoolTime = 0.5f;
    [Wired(Optional = true)] int m_CoinMaxNum = 99999;
    [Wired(Optional = true)] float m_PlayerDamageCoinPowerRate = 0.1f, m_PlayerDamageCoinRateMax = 0.1f,
        m_EnemyDamageCoinDamageRate = 1f, m_EnemyDamageCoinPowerRate = 0.1f;
    [Wired(Optional = true)] int m_EnemyDamageCoinMax = 111, m_KillCoin = 30;
    [Wired(Optional = true)] float m_SuperSkillLimitRange = 10f, m_HomingBoxLimitRange = 2.5f;
    [Wired(Optional = true)] float m_CoopOsdCoinMoveSpeedRate = 0.1f, m_CoinDashRange = 0.05f, m_MaxDashRange = 5f, m_MinDashRange = 0.25f,
        m_DashCoinLostRate = 0.05f, m_DashCoinLostVelocityRate = 0.7f, m_DashCoolTime = 0.5f, m_DashCoolTimeMax = 2f;
    [Wired(Optional = true)] float m_GoalLineOffset = 2.5f, m_ConfettiHeight = 4f, m_DefaultLimitTime = 999f, m_GoalLimitTime = 10f;
    [Wired(Optional = true)] float m_WarpStartRange = 12f, m_WarpStartTime = 3f, m_WarpLostRate = 0.05f,
        m_WarpLostTimeSpan = 1f, m_WarpInvalidTime = 1f, m_EnemySuicideRange = 10f;
    [Wired(Optional = true)] float m_BomCoinLifeTime = 3f, m_BomCoinLifeTimeSe = 1.5f;
    [Wired(Optional = true)] int m_CoinBomNum = 9;
    [Wired(Optional = true)] float m_SpiderWebDebuffParam = -100f, m_SpiderWebDebuffTime = 10f,
        m_SpiderWebDashReduce = 0.33f, m_SpiderWebDebuffEndParamRate = 0.5f;
    [Wired(Optional = true)] float m_CpuItemUseTime = 5f, m_CommonAttackLostRate = 0.01f, m_SkillLostRate = 0.05f,
        m_SuperSkillAttackLostRate = 0.05f, m_ItemUseLostRate = 0.01f, m_SkillLostTime = 0.5f, m_SkillCoinLostVelocityRate = 1.4f;
    [Wired(Optional = true)] float m_CameraZoom = 26f, m_CaptureOffsetX = 3f;
    [Wired(Optional = true)] List<CoinMoveSpeedParam> m_CoinMoveSpeedParams = [];
    [Wired(Optional = true)] List<CharacterTypeCoin> m_CharacterTypeCoinList = [];
    [Wired(Optional = true)] NavMeshAreaSetting[]? m_NavMeshAreaSettings;
    [Wired(Optional = true)] Vector3[] m_CoinBomPositions = [];
    [Wired(Optional = true)] List<string> m_SpiderWebDebuffs = [];
    [Wired(Optional = true)] Vector3 m_FireworksPos;
    [Wired(Optional = true)] Node? m_WarpLineObject, m_FrontWarpLineObject;
    [Wired(Optional = true)] Camera? m_CaptureCamera;
    readonly BattlePvpWarpLine m_BattlePvpWarpLine = new();

    public float CoinLifeTime => m_CoinLifeTime;
    public float CoinSqrSize => m_CoinSqrSize;
    public float CoinDamageCoolTime => m_CoinDamageCoolTime;
    public float CoinCoolTime => m_CoinCoolTime;
    public int CoinMaxNum => m_CoinMaxNum;
    public float PlayerDamageCoinPowerRate => m_PlayerDamageCoinPowerRate;
    public float PlayerDamageCoinRateMax => m_PlayerDamageCoinRateMax;
    public float EnemyDamageCoinDamageRate => m_EnemyDamageCoinDamageRate;
    public float EnemyDamageCoinPowerRate => m_EnemyDamageCoinPowerRate;
    public int EnemyDamageCoinMax => m_EnemyDamageCoinMax;
    public int KillCoin => m_KillCoin;
    public float SuperSkillLimitRange => m_SuperSkillLimitRange;
    public float HomingBoxLimitRange => m_HomingBoxLimitRange;
    public float CoopOsdCoinMoveSpeedRate => m_CoopOsdCoinMoveSpeedRate;
    public float CoinDashRange => m_CoinDashRange;
    public float MaxDashRange => m_MaxDashRange;
    public float MinDashRange => m_MinDashRange;
    public float DashCoinLostRate => m_DashCoinLostRate;
    public float DashCoinLostVelocityRate => m_DashCoinLostVelocityRate;
    public float DashCoolTime => m_DashCoolTime;
    public float DashCoolTimeMax => m_DashCoolTimeMax;
    public float GoalLineOffset => m_GoalLineOffset;
    public float ConfettiHeight => m_ConfettiHeight;
    public float DefaultLimitTime => m_DefaultLimitTime;
    public float GoalLimitTime => m_GoalLimitTime;
    public float WarpStartRange => m_WarpStartRange;
    public float WarpStartTime => m_WarpStartTime;
    public float WarpLostRate => m_WarpLostRate;
    public float WarpLostTimeSpan => m_WarpLostTimeSpan;
    public float WarpInvalidTime => m_WarpInvalidTime;
    public float EnemySuicideRange => m_EnemySuicideRange;
    public int CoinBomNum => m_CoinBomNum;
    public float BomCoinLifeTime => m_BomCoinLifeTime;
    public float BomCoinLifeTimeSe => m_BomCoinLifeTimeSe;
    public float SpiderWebDebuffParam => m_SpiderWebDebuffParam;
    public float SpiderWebDebuffTime => m_SpiderWebDebuffTime;
    public float SpiderWebDashReduce => m_SpiderWebDashReduce;
    public float SpiderWebDebuffEndParamRate => m_SpiderWebDebuffEndParamRate;
    public float CpuItemUseTime => m_CpuItemUseTime;
    public float CommonAttackLostRate => m_CommonAttackLostRate;
    public float SkillLostRate => m_SkillLostRate;
    public float SuperSkillAttackLostRate => m_SuperSkillAttackLostRate;
    public float ItemUseLostRate => m_ItemUseLostRate;
    public float SkillLostTime => m_SkillLostTime;
    public float SkillCoinLostVelocityRate => m_SkillCoinLostVelocityRate;
    public float CameraZoom => m_CameraZoom;
    public float CaptureOffsetX => m_CaptureOffsetX;
    public List<CoinMoveSpeedParam> CoinMoveSpeedParams => m_CoinMoveSpeedParams;
    public List<CharacterTypeCoin> CharacterTypeCoinList => m_CharacterTypeCoinList;
    public NavMeshAreaSetting[]? NavMeshAreaSettings => m_NavMeshAreaSettings;
    public Vector3[] CoinBomPositions => m_CoinBomPositions;
    public List<string> SpiderWebDebuffs => m_SpiderWebDebuffs;
    public Vector3 FireworksPos => m_FireworksPos;
    public Camera? CaptureCamera => m_CaptureCamera;
    public BattlePvpWarpLine BattlePvpWarpLine => m_BattlePvpWarpLine;
}
