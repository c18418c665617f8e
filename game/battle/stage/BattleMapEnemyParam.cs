namespace Tomoshibi;

/// <summary>One shade or thing of a wave: who, how strong, when, and how it comes.</summary>
public sealed class BattleMapEnemyParam : Component
{
    public enum APPEAR_MOTION
    {
        STAND = 100, APPEAR_RUN = 8000, APPEAR_RUN_2_1 = 8010, APPEAR_RUN_3_1 = 8020,
        APPEAR_RUN_3_2 = 8021, APPEAR_RUN_4 = 8030, APPEAR_RUN_5_1 = 8040, APPEAR_RUN_6_1 = 8050,
        APPEAR_AIR = 8100, APPEAR_SUMMON = 8110, APPEAR_GEL = 8120, APPEAR_JUMP = 8130, APPEAR_UNIQUE = 8140, APPEAR_BOSS = 8200, APPEAR_BOSS_2 = 8300,
    }

    public sealed class DropItem
    {
        [Wired] public string m_EnemyId = "";
        [Wired(Optional = true)] public int m_Lv = 1;
    }

    [Wired] public string m_EnemyId = "";
    [Wired(Optional = true)] public int m_Lv;
    [Wired(Optional = true)] public bool m_BossFlag, m_RaidFlag;
    /// <summary>What it has from the start, and how much of it.</summary>
    [Wired(Optional = true)] public BUFF_ID[] m_BuffFlags = [];
    [Wired(Optional = true)] public float[] m_BuffParams = [];
    [Wired(Optional = true)] REGION m_Region = REGION.ENEMY;
    /// <summary>Seconds after its wave has begun.</summary>
    [Wired(Optional = true)] public float m_Time;
    /// <summary>Its group.</summary>
    [Wired(Optional = true)] public int m_AiType;
    [Wired(Optional = true)] public string m_OverWriteAiId = "";
    [Wired(Optional = true)] public APPEAR_MOTION m_MotionId = APPEAR_MOTION.STAND;
    [Wired(Optional = true)] public BoxRarity m_DropRarity = BoxRarity.NORMAL;
    [Wired(Optional = true)] public string m_GimmickParam = "", m_TerritorySuffix = "";
    [Wired(Optional = true)] public int m_AttackLinkId;
    [Wired(Optional = true)] BattleMapEnemyParam? m_WallChain;
    /// <summary>Things that lie where it fell.</summary>
    [Wired(Optional = true)] List<DropItem> m_DropItemList = [];

    public ushort UnitId { get; set; }
    /// <summary>It takes part this time.</summary>
    public bool RandomEnable { get; set; } = true;
    /// <summary>Treasures that the server has decided on.</summary>
    public List<DropVO>? ResultDropRarity { get; set; }
    /// <summary>They have been shown; whoever comes after it here has none.</summary>
    public bool m_AppearedFlg { get; set; }

    public bool IsGimmick => enemy_mast_Proxy.IsGimmickId(m_EnemyId);
    public bool IsEnemy => !IsGimmick;
    public bool IsLeft => !MathUtil.IsNear(Node.LocalEulerAngles.Y, 0f);
    public REGION Region => m_Region;
    public BattleMapEnemyParam? WallChain => m_WallChain;
    public List<DropItem> DropItemList => m_DropItemList;

    public void Init(QuestVO? vo)
    {
        if (vo is null)
            return;
        var rate = (int)(vo.m_battle_quest_rarity_VO?.map_mul_lv ?? 0) + 100;
        m_Lv = Scale(m_Lv);
        foreach (var drop in m_DropItemList)
            if (enemy_mast_Proxy.IsGimmickId(drop.m_EnemyId))
                drop.m_Lv = Scale(drop.m_Lv);

        int Scale(int level) => level * rate / 100 + vo.MapAddLv;
    }

    /// <summary>Made anew each time: buffs run out.</summary>
    public BattleBuff Buff
    {
        get
        {
            var buff = new BattleBuff();
            BUFF_ID[] own = [.. m_BossFlag ? (BUFF_ID[])[BUFF_ID.BOSS, BUFF_ID.HEAVY_COLLISION] : [],
                .. m_RaidFlag ? (BUFF_ID[])[BUFF_ID.RAID_SA, BUFF_ID.THROUGH] : []];
            foreach (var id in own)
                buff.AttachBuffFromID(id, 1f, -1f);
            for (var i = 0; i < m_BuffFlags.Length; i++)
                buff.AttachBuffFromID(m_BuffFlags[i], i < m_BuffParams.Length ? m_BuffParams[i] : 1f, -1f);
            return buff;
        }
    }
}
