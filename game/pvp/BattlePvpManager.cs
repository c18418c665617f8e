using Tomoshibi.BattleDefine;

namespace Tomoshibi;

/// <summary>Leads a race: its numbers, who is ahead, and what is left behind.</summary>
public sealed partial class BattlePvpManager : Component
{
    /// <summary>How fast somebody of this speed runs with a full purse.</summary>
    public sealed class CoinMoveSpeedParam(float speed, float startCoinNum, float coinMoveSpeed, float minSpeed)
    {
        CoinMoveSpeedParam() : this(100f, 100f, -0.05f, 25f) { }

        public float m_Speed = speed;
        public float m_StartCoinNum = startCoinNum;
        /// <summary>What each further coin adds to the speed.</summary>
        public float m_CoinMoveSpeed = coinMoveSpeed;
        public float m_MinSpeed = minSpeed;
    }

    public sealed class CharacterTypeCoin
    {
        public CharacterType m_Type;
        public float m_CommonAttackLostRate = 1f;
    }

    /// <summary>Where somebody may walk, and how gladly.</summary>
    public sealed class NavMeshAreaSetting
    {
        public enum PassingType { DEFAULT, IMPOSSIBLE, COST_DOWN }

        public string m_AreaName = "";
        public PassingType m_Nomal, m_Flying;

        public int AreaIndex { get; set; }
        public float DefaultAreaCost { get; set; }
        public PassingType Nomal => m_Nomal;
        public PassingType Flying => m_Flying;

        public void Init() =>
            (AreaIndex, DefaultAreaCost) = (NavMeshArea.GetAreaFromName(m_AreaName), NavMeshArea.GetAreaCost(NavMeshArea.GetAreaFromName(m_AreaName)));
    }

    bool m_IsPvpClear;
    readonly List<BattlePlayer?> m_OrderPlayers = [null, null, null];

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public bool IsPvpClear => m_IsPvpClear;
    public bool IsCaptured { get; set; }

    protected override void Awake()
    {
        m_BattlePvpWarpLine.Init(m_WarpLineObject, m_FrontWarpLineObject, Battle.IsOsdCoop);
        foreach (var area in m_NavMeshAreaSettings ?? [])
            area.Init();
    }

    protected override void Update()
    {
        m_BattlePvpWarpLine.UpdateManual();
        RemoveLostEnemies();
    }

    /// <summary>Who is so far behind that nobody meets him any more.</summary>
    void RemoveLostEnemies()
    {
        if (SVO.battle_coop_party is not { IsMasterClient: true } || Battle.Enemies is not { } enemies || TopPlayer.Alive() is not { } first)
            return;
        var end = first.Node.Position.X - (m_WarpStartRange + m_EnemySuicideRange);
        foreach (var enemy in enemies.ToArray())
            if (enemy != null && !enemy.IsDeadMotion && enemy.Node.Position.X < end)
                SA.m_PhotonNetworkCtrl.SendEnemySuicide(enemy);
    }

    public BattlePlayer? TopPlayer
    {
        get
        {
            var top = Battle.Player;
            foreach (var player in Battle.FieldPlayers)
                if (top == null || top.Node.Position.X < player.Node.Position.X)
                    top = player;
            return top;
        }
    }

    public BattlePlayer? LastPlayer
    {
        get
        {
            var last = Battle.Player;
            foreach (var player in Battle.FieldPlayers)
                if (last == null || last.Node.Position.X >= player.Node.Position.X)
                    last = player;
            return last;
        }
    }

    /// <summary>Foremost first. The same list each time; places without a racer stay empty.</summary>
    public List<BattlePlayer?> GetOrderPlayers()
    {
        var players = Battle.FieldPlayers;
        for (var i = 0; i < players.Count && i < m_OrderPlayers.Count; i++)
        {
            m_OrderPlayers[i] = players[i];
            for (var j = i; j > 0 && m_OrderPlayers[j - 1]!.Node.Position.X < m_OrderPlayers[j]!.Node.Position.X; j--)
                (m_OrderPlayers[j - 1], m_OrderPlayers[j]) = (m_OrderPlayers[j], m_OrderPlayers[j - 1]);
        }
        return m_OrderPlayers;
    }

    /// <summary>In the middle of the others who run.</summary>
    public Vector3 GetWarpPos(BattleCharacterBase self)
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var player in Battle.FieldPlayers)
            if (player != self && player.PvpCtrl is { IsWarp: false })
                (sum, count) = (sum + player.Node.Position, count + 1);
        return count == 0 ? self.Node.Position : new(sum.X / count, 0f, sum.Z / count);
    }

    public int TotalCoin => Battle.FieldPlayers.Sum(static player => player.PvpCtrl?.Coin ?? 0);
    public int TotalLimitCoin => Battle.FieldPlayers.Sum(static player => player.PvpCtrl?.LimitCoin ?? 0);
    /// <summary>In milliseconds, of whoever took longest; -1 without racers.</summary>
    public int ClearTime => Battle.FieldPlayers.Select(static player => player.PvpCtrl?.Record.ClearTime ?? -1).DefaultIfEmpty(-1).Max();

    public void SetPvpClear()
    {
        m_IsPvpClear = true;
        Battle.Player.Alive()?.PvpCtrl?.SetClearTime();
        foreach (var player in Battle.AllPlayer)
            if (player.PvpCtrl is { IsRecordSync: false } racer)
                racer.SetClearTime();
    }

    public CharacterTypeCoin? GetCharacterTypeCoin(CharacterType charaType) => m_CharacterTypeCoinList.Find(entry => entry.m_Type == charaType);

    /// <summary>An art that carries its racer somewhere else: nobody counts where he is meanwhile.</summary>
    public static bool IsIgnorePositionMotion(BattlePlayer _player) =>
        _player.IsSkill && IsControlled(_player.CurrentSkill, COOP_SKILL_CONTROL_TYPE.PVP_IGNORE_POSITION);
    public static bool IsIgnoreThroughMotion(BattleSkill? skill) => IsControlled(skill, COOP_SKILL_CONTROL_TYPE.PVP_IGNORE_WALL_THROUGH);

    static bool IsControlled(BattleSkill? skill, COOP_SKILL_CONTROL_TYPE type) => skill?.AccessoryMast?.coop_skill_control == (int)type;
}
