/*
 * Decides when a group of placements starts, and starts it again for further rounds. Init gathers
 * the placements, SetEnableWave lets the wave wait behind earlier ones, and Update runs the clock
 * until IsReady allows SetActive. Alone or in a room, the start itself happens in
 * SetActiveFromCoop, which settles who takes part and hands over to UpdateAddEnemy. m_TimeCount
 * serves both phases, first as the time waited and then as the clock of the running wave. SetLoop
 * sends the wave back to waiting, and Clear makes it ready for another go at the stage.
 */
namespace Tomoshibi;

/// <summary>Shades that come together, once those before them leave room.</summary>
public sealed partial class BattleWave : Component
{
    public enum MODE { NON, ENABLE, ACTIVE, ACTIVE_END, LOOP_ENABLE, END }

    public enum ACTIVE_TYPE
    {
        TIME, ALL_KILL, ALIVE_ENEMY_NUM, ALIVE_PREV_WAVE_ENEMY_NUM, BOSS_EVENT_ALIVE_ENEMY_NUM, PREV_WAVE_ENEMY_HP_RATE,
        ALIVE_PREV_WAVE_ENEMY_AND_GIMMICK_NUM_OLD, PREV_WAVE_ENEMY_AND_GIMMICK_HP_RATE, MANUAL, ALIVE_PREV_WAVE_ENEMY_AND_GIMMICK_NUM, PLAYER_POSITION_X,
        /// <summary>
        /// Each value is its twin above plus 100, which is how IsRoomLeft finds the condition with
        /// % 100. The jumps to 105 and 109 keep the pairs in step, as 4 and 8 have no twin.
        /// </summary>
        OR_TIME_OFFSET = 100, ALL_KILL_OR_TIME, ALIVE_ENEMY_NUM_OR_TIME, ALIVE_PREV_WAVE_ENEMY_NUM_OR_TIME, PREV_WAVE_ENEMY_HP_RATE_OR_TIME = 105,
        ALIVE_PREV_WAVE_ENEMY_AND_GIMMICK_NUM_OR_TIME_OLD, PREV_WAVE_ENEMY_AND_GIMMICK_HP_RATE_OR_TIME, ALIVE_PREV_WAVE_ENEMY_AND_GIMMICK_NUM_OR_TIME = 109,
    }

    /// <summary>Some of a wave, who come if the chance says so.</summary>
    public sealed class RandomAppearData
    {
        [Wired] public List<BattleMapEnemyParam> m_Enemy = [];
        /// <summary>Of 100. The first of the list that lies above the drawn number comes.</summary>
        [Wired] public int m_Rate;
    }

    const int EndOfLesson = 3;

    [Wired(Optional = true)] public ACTIVE_TYPE m_ActiveType;
    [Wired(Optional = true)] public int m_ActiveParam;
    [Wired(Optional = true)] float m_ActiveTime;
    /// <summary>Waits for the one before it in the map's list.</summary>
    [Wired(Optional = true)] bool m_OldPrevWave = true;
    [Wired(Optional = true)] BattleWave? m_PrevWave, m_NextWave;
    [Wired(Optional = true)] List<BattleWave> m_PrevWaves = [], m_LoopPrevWave = [];
    /// <summary>
    /// Rounds after the first. SetLoop counts it down and refuses at 0, so a number below 0 goes on
    /// looping.
    /// </summary>
    [Wired(Optional = true)] int m_LoopCount;
    [Wired(Optional = true)] bool m_IsTutorialTriggerWave, m_SuicideFlg, m_RandomPostionFlg;
    [Wired(Optional = true)] Element m_ElementPillarType;
    [Wired(Optional = true)] List<RandomAppearData> m_RandomAppearList = [];

    MODE m_Mode;
    int m_DefaultLoopCount;
    readonly List<BattleEnemy> m_Enemies = [];
    List<BattleWave> m_CurrentPrevWaves = [];
    float m_TimeCount, m_OldTimeCount, m_ActiveStartTime;
    BattleWaveRandomGroupParam? m_RandomGroup;

    public short WaveId { get; set; }
    public BattleMapEnemyParam[] EnemyParams { get; set; } = [];
    public int EnemyNum { get; set; }
    public int AddedEnemyNum { get; set; }
    public int AliveEnemyNum => m_Enemies.Count;
    /// <summary>Also those that are just breaking.</summary>
    public List<BattleGimmick> Gimmicks { get; } = [];
    public bool IsInit { get; private set; }

    public bool IsActive => m_Mode is MODE.ACTIVE or MODE.ACTIVE_END;
    public bool IsEnd => (IsEvent || m_Mode == MODE.ACTIVE_END) && m_Enemies.Count == 0;
    public bool IsAllDead => m_Mode is MODE.ACTIVE_END or MODE.END && CountLiving([this]) == 0;
    public bool IsEvent => m_ActiveType == ACTIVE_TYPE.BOSS_EVENT_ALIVE_ENEMY_NUM;
    public bool IsManual => m_ActiveType == ACTIVE_TYPE.MANUAL;
    public bool IsGimmickOnly => EnemyNum < 1;
    public bool IsBoss => EnemyParams.Any(static placement => placement.m_BossFlag);
    public Element GetElement => m_ElementPillarType;
    public List<BattleMapEnemyParam> GetMapBossEnemyParams() => [.. EnemyParams.Where(static placement => placement.m_BossFlag)];
    public bool IsPvpAutoTarget(BattlePvpGimmickWave? _gimmickWave) => _gimmickWave != null && _gimmickWave.IsClearContidionWave(this);

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static BattleMap Map => Battle.Map;

    /// <summary>
    /// Meant to run once per wave: with a quest, each placement writes its raised level over the
    /// old one. At 150 percent and nothing added, a level of 10 becomes 15, and a second call would
    /// make it 22.
    /// </summary>
    public void Init(QuestVO? vo)
    {
        List<BattleMapEnemyParam> enemies = [];
        Init_BattleMapEnemyParam(enemies, Node, vo);
        EnemyParams = [.. enemies];
        // Three enemies with a loop count of 2 make 9. Below 0 a single round is counted, so they
        // stay 3.
        EnemyNum = enemies.Count(static placement => placement.IsEnemy) * (Math.Max(m_LoopCount, 0) + 1);
        m_DefaultLoopCount = m_LoopCount;
        IsInit = true;
    }

    /// <summary>A wave inside keeps its own.</summary>
    static void Init_BattleMapEnemyParam(List<BattleMapEnemyParam> enemies, Node target, QuestVO? vo)
    {
        // The order of the tree gives the index by which a room names a placement, so it has to be
        // the same for everybody.
        foreach (var child in target.Children)
        {
            if (child.Get<BattleMapEnemyParam>() is { } placement)
            {
                placement.Init(vo);
                enemies.Add(placement);
            }
            if (child.Get<BattleWave>() is null)
                Init_BattleMapEnemyParam(enemies, child, vo);
        }
    }

    public void InitRandomGroup(BattleWaveRandomGroupParam group) => m_RandomGroup = group;

    public void SetEnableWave(BattleWave? prevWave, short id)
    {
        m_Mode = MODE.ENABLE;
        WaveId = id;
        m_Enemies.Clear();
        Gimmicks.Clear();
        // m_OldPrevWave goes before m_PrevWave, and that before m_PrevWaves. An empty list means
        // that there is nobody to wait for.
        m_CurrentPrevWaves = m_OldPrevWave ? prevWave == null ? [] : [prevWave] : m_PrevWave != null ? [m_PrevWave] : m_PrevWaves;
        m_TimeCount = 0f;
        // Starts without a message to the room, so the number comes from the stored list instead
        // of a new draw. The earlier waves need only be active here, but Update holds this wave's
        // clock until they have let everybody in.
        if (m_ActiveType == ACTIVE_TYPE.TIME && m_ActiveTime <= 0f && m_CurrentPrevWaves.TrueForAll(static wave => wave.IsActive))
            SetActiveFromCoop(0f, SVO.battle_quest_randoms[0]);
    }

    protected override void Update()
    {
        if (m_Mode is MODE.NON or MODE.ACTIVE_END or MODE.END || SQ_BattleCtrl.Instance == null)
            return;
        // The earlier waves must have let everybody in, not lost everybody. Until then the clock
        // stands still, even for an active wave. A wave in its own list is passed over, or it
        // would wait for itself for ever.
        if (!IsManual && (Battle.IsEvent || Battle.GameDeltTime <= 0f)
            || !m_CurrentPrevWaves.TrueForAll(wave => wave == this || wave.m_Mode == MODE.ACTIVE_END))
            return;
        m_TimeCount += Battle.GameDeltTime;
        if (m_Mode == MODE.ACTIVE)
            UpdateAddEnemy(m_OldTimeCount);
        else if (!IsEvent && !IsManual && IsReady)
            SetActive();
    }

    /// <summary>In a room only its first ever finds one ready.</summary>
    public bool IsReady
    {
        get
        {
            if (m_Mode == MODE.ACTIVE)
                return true;
            if (SVO.battle_coop_party is { } party && (!party.IsMasterClient || SA.m_PhotonNetworkCtrl.IsStartWaveRPCStack))
                return false;
            var isTimeUp = m_TimeCount >= m_ActiveTime;
            // From 100 up either is enough; below that both are needed. With 5 seconds and a
            // number of 2, ALIVE_ENEMY_NUM wants the 5 seconds over and at most two enemies left,
            // while ALIVE_ENEMY_NUM_OR_TIME takes whichever comes first.
            return m_ActiveType >= ACTIVE_TYPE.OR_TIME_OFFSET ? isTimeUp || IsRoomLeft : isTimeUp && IsRoomLeft;
        }
    }

    /// <summary>
    /// Types without a case, such as TIME, pass at once. For PLAYER_POSITION_X the number is a
    /// distance ahead of the wave: at X 50 with 10, it passes when the leader of the race reaches
    /// 40, and without a race it does not pass.
    /// </summary>
    bool IsRoomLeft => (ACTIVE_TYPE)((int)m_ActiveType % 100) switch
    {
        ACTIVE_TYPE.ALL_KILL => Battle.EnemyNum < 1,
        ACTIVE_TYPE.ALIVE_ENEMY_NUM or ACTIVE_TYPE.BOSS_EVENT_ALIVE_ENEMY_NUM => Battle.EnemyNum <= m_ActiveParam,
        ACTIVE_TYPE.ALIVE_PREV_WAVE_ENEMY_NUM => m_CurrentPrevWaves.Sum(static wave => wave.m_Enemies.Count) <= m_ActiveParam,
        ACTIVE_TYPE.PREV_WAVE_ENEMY_HP_RATE => IsWeakerThan(m_CurrentPrevWaves.SelectMany(static wave => wave.m_Enemies)),
        ACTIVE_TYPE.ALIVE_PREV_WAVE_ENEMY_AND_GIMMICK_NUM_OLD =>
            m_CurrentPrevWaves.Sum(static wave => wave.m_Enemies.Count + wave.Gimmicks.Count) <= m_ActiveParam,
        ACTIVE_TYPE.PREV_WAVE_ENEMY_AND_GIMMICK_HP_RATE => IsWeakerThan(m_CurrentPrevWaves.SelectMany(static wave => wave.Actors)),
        ACTIVE_TYPE.ALIVE_PREV_WAVE_ENEMY_AND_GIMMICK_NUM => CountLiving(m_CurrentPrevWaves) <= m_ActiveParam,
        ACTIVE_TYPE.PLAYER_POSITION_X => Battle.PvpManager.Alive() is { } race
            && race.TopPlayer.Alive() is { } first && first.Node.Position.X >= Node.Position.X - m_ActiveParam,
        _ => true,
    };

    IEnumerable<BattleCharacterBase> Actors => m_Enemies.Concat<BattleCharacterBase>(Gimmicks);
    static int CountLiving(IEnumerable<BattleWave> waves) => waves.SelectMany(static wave => wave.Actors).AliveCount();

    bool IsWeakerThan(IEnumerable<BattleCharacterBase> actors)
    {
        var living = actors.Where(static actor => actor != null).ToArray();
        // Nobody left counts as weak enough, and Average would throw on an empty list. With a
        // number of 30, rates of 0.1 and 0.4 average 0.25 and pass.
        return living.Length == 0 || living.Average(static actor => actor.HpRate) <= m_ActiveParam / 100f;
    }

    public void SetActive()
    {
        // In a room the first only sends word; its own wave goes on waiting until
        // SetActiveFromCoop is called.
        if (SVO.battle_coop_party is null)
            SetActiveFromCoop(m_TimeCount, Dice.Range(0, 100));
        else if (SVO.battle_coop_party.IsMasterClient)
            SA.m_PhotonNetworkCtrl.SendStartWave(WaveId, m_TimeCount, Dice.Range(0, 100));
    }

    /// <summary>The same for everybody in a room.</summary>
    public void SetActiveFromCoop(float currentTime, int rand)
    {
        if (m_RandomGroup != null)
            rand = m_RandomGroup.GetRandomSeed(rand, currentTime <= 0f);
        foreach (var placement in EnemyParams)
        {
            if (m_Mode != MODE.ENABLE)
                placement.UnitId = placement.IsEnemy ? Map.IssueEnemyUnitId() : Map.IssueGimmickUnitId();
            placement.RandomEnable = true;
        }
        // The rates work as rising steps: with 30 and 100, a 29 takes the first group and a 30 the
        // second. If none lies above the number, all the groups stay out, while placements in no
        // group come anyway.
        var chosen = m_RandomAppearList.Find(group => group.m_Rate > rand);
        foreach (var group in m_RandomAppearList)
            if (group != chosen)
                foreach (var placement in group.m_Enemy)
                    placement.RandomEnable = false;
        m_Mode = MODE.ACTIVE;
        m_ActiveStartTime = m_TimeCount = currentTime;
        // With -1 instead of the start time, a placement with time 0 falls into the window. The
        // mode has to be set before, since this call may already move it on to ACTIVE_END.
        UpdateAddEnemy(-1f);
    }

    /// <summary>Once more, if there are rounds left.</summary>
    public void SetLoop()
    {
        if (m_LoopCount == 0)
            return;
        m_Mode = MODE.LOOP_ENABLE;
        if (m_LoopPrevWave.Count > 0)
            m_CurrentPrevWaves = m_LoopPrevWave;
        m_TimeCount = 0f;
        m_LoopCount--;
    }

    public void End() => m_Mode = Battle.IsOsd ? MODE.END : MODE.NON;

    /// <summary>The stage may be played again. Treasures that were shown stay shown.</summary>
    public void Clear()
    {
        m_Enemies.Clear();
        Gimmicks.Clear();
        m_Mode = MODE.NON;
        m_LoopCount = m_DefaultLoopCount;
        AddedEnemyNum = 0;
    }

    /// <summary>
    /// Clear leaves m_AppearedFlg alone; here it is taken back too, so that treasures can be shown
    /// again.
    /// </summary>
    public void LoopCountAndEnemyReset()
    {
        Clear();
        foreach (var placement in EnemyParams)
            placement.m_AppearedFlg = false;
    }
}
