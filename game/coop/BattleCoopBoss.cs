/*
 * Keeps one lord alike on the devices of a room. On the leading device a motion change runs
 * CheckMotionUpdateMode, and Tell sends the action with place, facing and any drawn numbers. On
 * the others the room call of that name stores the extras and hands over to UpdateMotion, which
 * begins the action. In between, WriteState and ReadState stream mode, place and facing, and
 * Update eases the copy towards them. Both paths share m_TriggerType: while it holds a start
 * trigger, streaming and following rest. Init must come first, since until then there is no lord
 * to lead.
 */
using static Tomoshibi.EnemyCoopTriggerMotionVo;

namespace Tomoshibi;

/// <summary>
/// A lord that several people fight: the room's master leads it, and tells the others of each action with whatever chance decides in it.
/// Between actions they follow where it stands.
/// </summary>
public sealed class BattleCoopBoss : RoomObject
{
    /// <summary>How much of the way to where the master's stands is made up in a second.</summary>
    const float FollowRate = 5f;
    /// <summary>
    /// Below this height a following copy is put on the ground.
    /// </summary>
    const float AlmostOnGround = 0.1f;
    /// <summary>
    /// Sent in place of a unit id or a territory when there is none.
    /// </summary>
    const int Nobody = -1;

    BattleEnemy? m_Boss;
    /// <summary>
    /// The last mode heard of, from the stream, a message or a blow; while it is NONE, Update
    /// leaves the copy alone.
    /// </summary>
    CHARA_MODE m_CorrectMode;
    /// <summary>
    /// The kind of action last told or heard. It decides whether the stream counts and whether an
    /// end is worth telling.
    /// </summary>
    TriggerType m_TriggerType;
    Vector3 m_CorrectBossPos;
    bool m_CorrectBossLeft;
    EnemyCoopTriggerMotionVo m_TriggerVo = null!;
    Random? m_SystemRandom;
    int m_RandomTableIndex;

    /// <summary>It has served; each appearance of a lord has a core of its own.</summary>
    public bool IsInit { get; private set; }
    /// <summary>The same numbers for everybody, once an action has asked for them.</summary>
    public Random? SystemRandom => m_SystemRandom;
    public int RandomTableIndex => m_RandomTableIndex;
    /// <summary>
    /// False while an action that was started by message still runs, and during events; it gates
    /// writing, reading and following alike.
    /// </summary>
    public bool IsAutoUpdateEnable => !m_TriggerType.IsStartTrigger() && SQ_BattleCtrl.Instance != null && !SQ_BattleCtrl.Instance.IsEvent;

    /// <summary>Whoever holds it, or has just struck it so that nothing else counts, decides where it is.</summary>
    bool IsDesableUpdate => m_Boss!.IsThrown || m_Boss.DamageData?.Characteristic.Exists(ATTACK_CHARACTERISTIC.COOP_LOCK) == true && m_Boss.IsDamageMode;

    int TargetId => m_Boss!.TargetCharacter is var target && target != null ? target.UnitId : Nobody;

    public override void OnCreated()
    {
        SA.m_PhotonNetworkCtrl.AddCoopBossCoreObject(this);
        // Stays asleep until Init gives it a lord.
        Node.Active = false;
    }

    public void Init(BattleEnemy boss)
    {
        Node.Active = IsInit = IsStreaming = true;
        m_Boss = boss;
        boss.CoopBossCore = this;
        boss.OnMotionChanged += CheckMotionUpdateMode;
        boss.CharacterType = BattleCharacterBase.CHARACTER_TYPE.PHOTON_ENEMY;
        Name += ViewId;
        m_TriggerVo = new(boss.EnemyMastVo!);
    }

    /// <summary>Its lord is no more.</summary>
    public void OnDetach()
    {
        // OnDestroy comes through here again after an earlier detach; removing a handler twice
        // does no harm.
        if (m_Boss != null)
            m_Boss.OnMotionChanged -= CheckMotionUpdateMode;
        IsStreaming = false;
    }

    protected override void OnDestroy() => OnDetach();

    public override void WriteState(ByteWriter state)
    {
        if (m_Boss == null || !IsAutoUpdateEnable)
            return;
        // The order and types must match what ReadState reads.
        state.Write((int)m_Boss.Mode);
        state.Write(m_Boss.Node.Position);
        state.Write(m_Boss.IsLeft);
    }

    public override void ReadState(ByteReader state)
    {
        // The values are read in full first and taken over together, so a broken state can't
        // replace just some of them. One that arrives while a started action runs is dropped, or
        // it would pull the copy back.
        var (mode, pos, isLeft) = ((CHARA_MODE)state.ReadInt(), state.ReadVector3(), state.ReadFlag());
        if (!state.IsBroken && m_Boss != null && IsAutoUpdateEnable)
            (m_CorrectMode, m_CorrectBossPos, m_CorrectBossLeft) = (mode, pos, isLeft);
    }

    protected override void Update()
    {
        if (IsMine || m_Boss == null || m_CorrectMode == CHARA_MODE.NONE)
            return;
        if (IsAutoUpdateEnable && !IsDesableUpdate)
            Follow(m_Boss);
        // Circling is worked out on each device from its own copy of the target, apart from the
        // easing above.
        if (m_TriggerType == TriggerType.START_FORMATION && m_Boss.FormationCtrl is { } formation && m_Boss.TargetCharacter is var target && target != null)
            formation.UpdateMove(m_Boss.GameDeltaTime, target);
    }

    void Follow(BattleEnemy boss)
    {
        // During a move attack the copy keeps its own mode and facing, and only its place is drawn
        // along.
        if (!m_TriggerType.IsMoveAttackTrigger())
        {
            if (boss.Mode != m_CorrectMode)
                boss.ModeChange(m_CorrectMode);
            boss.IsLeft = m_CorrectBossLeft;
        }
        // With a delta of 0.02 the share is 0.1, so a gap of 2 shrinks by 0.2. The cap at 1 keeps
        // a frame longer than 0.2 seconds from overshooting.
        var place = Vector3.Lerp(boss.Node.Position, m_CorrectBossPos, Math.Min(1f, Clock.Delta * FollowRate));
        // Easing nears zero height without quite reaching it, so 0.06 is set to 0 while 0.5 stays.
        boss.Node.Position = place.Y < AlmostOnGround ? place.OnGround() : place;
    }

    /// <summary>Hears of every action before it begins: whoever leads the lord tells the others.</summary>
    public void CheckMotionUpdateMode(CHARA_MODE mode)
    {
        // A follower acts here in one case only: its own copy leaves an exclusive motion.
        // UpdateMotion begins nothing while such a motion lasts, so this is what opens the way for
        // messages again.
        var trigger = m_TriggerVo.GetTriggerType(mode);
        if (IsMine)
            Tell(trigger, mode);
        else if (m_TriggerType == TriggerType.START_EXCLUSIVE_MOTION && !trigger.IsStartTrigger())
            (m_CorrectMode, m_TriggerType) = (mode, trigger);
    }

    void Tell(TriggerType trigger, CHARA_MODE mode)
    {
        var boss = m_Boss!;
        switch (trigger)
        {
            // Returning here, or on an end without a start, skips the last line, so m_TriggerType
            // keeps its value.
            case TriggerType.NON: return;
            // An end is told only after a start. This guarded case must stand before the plain
            // one, which would otherwise take every end.
            case TriggerType.END_MOTION when !m_TriggerType.IsStartTrigger(): return;
            case TriggerType.END_MOTION: Say(nameof(EndMotion)); break;
            case TriggerType.START_MOTION: Say(nameof(ChangeMotion)); break;
            case TriggerType.START_EXCLUSIVE_MOTION: Say(nameof(ExclusiveMotion)); break;
            case TriggerType.COUNTER_DAMAGE: Say(nameof(CounterMotion)); break;
            case TriggerType.STICK_MOTION: Say(nameof(StickMotion), boss.Input.StickInput); break;
            case TriggerType.AI_MOTION: Say(nameof(AiMotion), TargetId); break;
            case TriggerType.START_FORMATION: Say(nameof(StartFormation), TargetId, boss.FormationCtrl?.CircleRotRadian ?? 0f, boss.Ai); break;
            case TriggerType.RAND_MOTION:
                // Shuffled before it is sent, so that the others get the order used here.
                boss.RandomTable.Shuffle();
                Say(nameof(RandomMotion), boss.RandomTable);
                break;
            case TriggerType.RAND_CANNON_MOTION or TriggerType.START_GATLING:
                ShuffleRandomTableForVuveredi();
                // Only the seed travels: a Random made from the same seed gives the same numbers
                // on the other devices.
                var seed = Dice.Range(0, int.MaxValue);
                m_SystemRandom = new(seed);
                Say(trigger == TriggerType.START_GATLING ? nameof(StartGatling) : nameof(RandomCannonMotion), boss.RandomTable, seed);
                break;
            case TriggerType.TERRITORY:
                var territory = Nobody;
                // Without a group there is no request, and Nobody is sent.
                boss.GroupAi?.TerritoryCtrl.RequestNewTerritory(boss.UnitId, boss.CurrentTerritoryId, out territory);
                Say(nameof(TerritoryMotion), territory, TargetId);
                break;
        }
        // Set after the switch, because the test for END_MOTION needs the trigger before this one.
        m_TriggerType = trigger;

        // Mode, place and facing lead in each message, and the receiving methods must list their
        // parameters in that order. An int[] is no object[], so a table travels as one argument.
        void Say(string method, params object[] more) => Call(CallTo.Others, method, [mode, boss.Node.Position, boss.IsLeft, .. more]);
    }

    [RoomCall(MasterOnly = true)]
    void ChangeMotion(CHARA_MODE mode, Vector3 pos, bool isLeft) => UpdateMotion(TriggerType.START_MOTION, mode, pos, isLeft);

    [RoomCall(MasterOnly = true)]
    void ExclusiveMotion(CHARA_MODE mode, Vector3 pos, bool isLeft) => UpdateMotion(TriggerType.START_EXCLUSIVE_MOTION, mode, pos, isLeft);

    [RoomCall(MasterOnly = true)]
    void CounterMotion(CHARA_MODE mode, Vector3 pos, bool isLeft) => UpdateMotion(TriggerType.COUNTER_DAMAGE, mode, pos, isLeft);

    [RoomCall(MasterOnly = true)]
    void EndMotion(CHARA_MODE mode, Vector3 pos, bool isLeft) => UpdateMotion(TriggerType.END_MOTION, mode, pos, isLeft);

    [RoomCall(MasterOnly = true)]
    void StickMotion(CHARA_MODE mode, Vector3 pos, bool isLeft, Vector2 stick) => UpdateMotion(TriggerType.STICK_MOTION, mode, pos, isLeft, stick);

    [RoomCall(MasterOnly = true)]
    void RandomMotion(CHARA_MODE mode, Vector3 pos, bool isLeft, int[] table)
    {
        // The table is taken first so that it is in place when UpdateMotion changes the mode.
        TakeTable(table);
        // The copy records START_MOTION here, while the leader holds RAND_MOTION.
        UpdateMotion(TriggerType.START_MOTION, mode, pos, isLeft);
    }

    [RoomCall(MasterOnly = true)]
    void RandomCannonMotion(CHARA_MODE mode, Vector3 pos, bool isLeft, int[] table, int seed)
    {
        TakeSeed(table, seed);
        UpdateMotion(TriggerType.START_MOTION, mode, pos, isLeft);
    }

    [RoomCall(MasterOnly = true)]
    void StartGatling(CHARA_MODE mode, Vector3 pos, bool isLeft, int[] table, int seed)
    {
        TakeSeed(table, seed);
        UpdateMotion(TriggerType.START_GATLING, mode, pos, isLeft);
    }

    [RoomCall(MasterOnly = true)]
    void TerritoryMotion(CHARA_MODE mode, Vector3 pos, bool isLeft, int territory, int target)
    {
        if (m_Boss != null)
        {
            // The leader has already chosen the territory; here the choice is only applied, before
            // the motion begins.
            m_Boss.GroupAi?.TerritoryCtrl.SetNextTerritoryMove(m_Boss.UnitId, m_Boss.CurrentTerritoryId, territory);
            TakeTarget(m_Boss, target);
        }
        UpdateMotion(TriggerType.TERRITORY, mode, pos, isLeft);
    }

    [RoomCall(MasterOnly = true)]
    void AiMotion(CHARA_MODE mode, Vector3 pos, bool isLeft, int target)
    {
        if (m_Boss != null)
            TakeTarget(m_Boss, target);
        UpdateMotion(TriggerType.AI_MOTION, mode, pos, isLeft);
    }

    [RoomCall(MasterOnly = true)]
    void StartFormation(CHARA_MODE mode, Vector3 pos, bool isLeft, int target, float angle, ENEMY_AI ai)
    {
        if (m_Boss != null)
        {
            // Target, angle and AI are set before the mode changes, so that the formation begins
            // with them.
            TakeTarget(m_Boss, target);
            m_Boss.FormationCtrl?.SetFormationAngleForCoop(angle);
            m_Boss.ChangeAI(ai);
        }
        UpdateMotion(TriggerType.START_FORMATION, mode, pos, isLeft);
    }

    void UpdateMotion(TriggerType trigger, CHARA_MODE mode, Vector3 pos, bool isLeft, Vector2 stick = default)
    {
        (m_CorrectMode, m_CorrectBossLeft, m_CorrectBossPos) = (mode, isLeft, pos);
        // An exclusive motion isn't broken off. The values above are still kept, for Follow to use
        // once it is over.
        if (m_TriggerType == TriggerType.START_EXCLUSIVE_MOTION)
            return;
        var before = m_TriggerType;
        m_TriggerType = trigger;
        if (m_Boss == null)
            return;
        // Actions without a stick pass the default, which clears what an earlier one left.
        m_Boss.Input.StickInput = stick;
        // Another action ends the circling; a repeated START_FORMATION lets it go on.
        if (before == TriggerType.START_FORMATION && trigger != before)
            m_Boss.FormationCtrl?.StopMove();
        // A lord that is held or locked by a blow isn't moved now; the stored values wait until
        // Follow may act again.
        if (IsDesableUpdate)
            return;
        m_Boss.IsLeft = isLeft;
        // The second argument is the way from the present place: from x 1 to x 3 it is 2.
        m_Boss.SetPos(pos, pos - m_Boss.Node.Position);
        m_Boss.ModeChange(mode);
    }

    /// <summary>Only what ends by itself on every device needs no words.</summary>
    public void OnAiCoolTime(ENEMY_AI ai, float coolTime)
    {
        if (IsMine && coolTime < 0f)
            Call(CallTo.Others, nameof(SetAiCoolTime), ai, coolTime);
    }

    [RoomCall(MasterOnly = true)]
    void SetAiCoolTime(ENEMY_AI ai, float coolTime)
    {
        if (m_Boss != null)
            m_Boss.SetAiCoolTime(ai, coolTime);
    }

    /// <summary>A blow has thrown it into this mode here.</summary>
    public void GetDamage(CHARA_MODE mode) => m_CorrectMode = mode;

    public int GetNextRandomTable()
    {
        // Walks the table in a ring: with three entries the places are 0, 1, 2, 0. Sharing a seed
        // starts it at 0 again, RandomMotion does not.
        var table = m_Boss!.RandomTable;
        var next = table[m_RandomTableIndex];
        m_RandomTableIndex = (m_RandomTableIndex + 1) % table.Length;
        return next;
    }

    /// <summary>Free spots of the stage come first, then those that are taken, then numbers that are no spots.</summary>
    void ShuffleRandomTableForVuveredi()
    {
        // TakeSeed does the same on the other devices, so all read from the same place.
        m_RandomTableIndex = 0;
        var table = m_Boss!.RandomTable;
        table.Shuffle();
        var battle = SQ_BattleCtrl.Instance!;
        // OrderBy is stable, so the shuffled order survives within each group. With a limit of 4
        // and spot 2 taken, 5, 2, 0, 3 becomes 0, 3, 2, 5.
        table.OrderBy(spot => spot >= battle.GameConstVuverediCannonAreaMaxNum ? 2 : battle.Map.GetAreaUsedFlag(spot) ? 1 : 0).ToArray().CopyTo(table, 0);
    }

    void TakeSeed(int[] table, int seed)
    {
        (m_RandomTableIndex, m_SystemRandom) = (0, new(seed));
        TakeTable(table);
    }

    void TakeTable(int[] table)
    {
        // A table of another length is ignored and the copy keeps its own. Copying into the
        // existing array spares whoever holds it from looking it up again.
        if (m_Boss != null && table.Length == m_Boss.RandomTable.Length)
            table.CopyTo(m_Boss.RandomTable, 0);
    }

    static void TakeTarget(BattleEnemy boss, int target) =>
        boss.TargetCharacter = target == Nobody ? null : SQ_BattleCtrl.Instance!.GetCharacterByUnitId((short)target);
}
