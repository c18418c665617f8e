/*
 * Rations the attacks of one group through a fixed number of slots. Init sizes the slots from the
 * row, and Update then runs two countdowns: one that lets FillSlots give a slot to an enemy, and
 * one that sends an idle enemy walking. An enemy in a slot is watched through its OnAttackEnd
 * event, which leads to OnEnemyAttackCallBack; that empties the slot and restarts the attack
 * countdown. Before Init there are no slots, so nobody is sent to attack.
 */
namespace Tomoshibi;

/// <summary>Shades that hold together: only a few of them strike at a time, and now and then one goes for a walk.</summary>
public sealed class BattleEnemyGroupAi
{
    const int ManySlots = 16;
    /// <summary>
    /// An enemy whose attack range is this or more is not chosen.
    /// </summary>
    const float TooFar = 999f;
    const int WalkDice = 999;

    enemy_group_ai_VO m_Param = new();
    float m_TimeCount, m_WaitCount;
    BattleEnemy?[] m_AttackEnemies = [];
    readonly BattleTerritoryCtrl m_TerritoryCtrl = new();

    public float TimeCount => m_TimeCount;
    public float WaitCount => m_WaitCount;
    public BattleEnemy?[] AttackEnemies => m_AttackEnemies;
    public BattleTerritoryCtrl TerritoryCtrl => m_TerritoryCtrl;
    public float PutAttackTime => m_Param.put_attack_cool_time;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    /// <summary>Where something must be kept alive, they go for that.</summary>
    public REGION AiTargetRegion => m_Param.attack_target != 0 ? (REGION)m_Param.attack_target
        : Battle.Map.CurrentMapParam != null && Battle.Map.CurrentMapParam.m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE ? REGION.PLAYER_GIMMICK
        : REGION.PLAYER | REGION.PLAYER_GIMMICK;

    /// <summary>
    /// damage_wait holds two switches: 1 in the last digit stops the countdown, anything in the
    /// tens makes the slots wait. 11 sets both, 10 just the second.
    /// </summary>
    bool PausesWhilePlayerIsHurt => m_Param.damage_wait % 10 == 1;
    bool WaitsWhileSomebodyIsHurt => m_Param.damage_wait / 10 != 0;

    public void Init(enemy_group_ai_VO param)
    {
        m_Param = param;
        m_TimeCount = param.attack_cool_time;
        // A negative attacker_num gives 16 slots, and 0 gives none.
        m_AttackEnemies = new BattleEnemy?[param.attacker_num < 0 ? ManySlots : param.attacker_num];
    }

    public void Update()
    {
        var time = Battle.GameDeltTime;
        if (time <= 0f)
            return;
        // The countdown stands still while the player is hurt, if the row asks for it. A missing
        // player, or a dead one in co-op, does not hold it up.
        if (!PausesWhilePlayerIsHurt || Battle.Player.Alive() is not { } player || !player.IsDamage || Battle.IsCoop && player.IsDead)
            m_TimeCount -= time;
        if (m_TimeCount < 0f)
            FillSlots();
        m_WaitCount -= time;
        if (m_WaitCount >= 0f)
            return;
        SendWalking();
        m_WaitCount = m_Param.wait_cool_time;
    }

    void FillSlots()
    {
        // One call fills one slot at most and then returns, so attackers start a cool time apart.
        // If nobody fits, the countdown stays below zero and the search is repeated on the next
        // Update.
        for (var slot = 0; slot < m_AttackEnemies.Length; slot++)
        {
            var holder = m_AttackEnemies[slot];
            if (holder == null)
            {
                if (WaitsWhileSomebodyIsHurt && Battle.Enemies.Exists(static enemy => enemy != null && !enemy.IsDead && enemy.IsJustDamage)
                    || FindAttacker().Alive() is not { } attacker)
                    continue;
                attacker.OnAttackEnd += OnEnemyAttackCallBack;
                m_AttackEnemies[slot] = attacker;
                m_TimeCount = m_Param.attack_cool_time;
                return;
            }
            if (!holder.IsDamage)
                continue;
            // Changing the state may already end the attack and empty the slot through the event.
            // The check keeps the callback from running a second time.
            holder.ChangeAI(ENEMY_AI.WAIT_START);
            if (m_AttackEnemies[slot] == holder)
                OnEnemyAttackCallBack(holder);
            // Replaces the cool time that the callback has just set, so a substitute is looked for
            // as soon as the countdown moves again.
            m_TimeCount = 0f;
        }
    }

    BattleEnemy? FindAttacker()
    {
        // The smallest attack range wins, and the earlier enemy wins a tie.
        var (found, nearest) = (default(BattleEnemy), TooFar);
        foreach (var enemy in Battle.Enemies)
        {
            if (enemy == null || enemy.GroupAi != this || enemy.IsDamage || !enemy.CheckWaitAttackSignal())
                continue;
            var range = enemy.GetAttackRange();
            if (range < nearest)
                (found, nearest) = (enemy, range);
        }
        return found;
    }

    void SendWalking()
    {
        // Each idle enemy draws from 0 to 999 and the lowest draw walks. A draw of 999 does not
        // beat the starting value, so now and then even a lone candidate stays.
        var (found, smallest) = (default(BattleEnemy), WalkDice);
        foreach (var enemy in Battle.Enemies)
        {
            if (enemy == null || enemy.GroupAi != this || enemy.IsDead || !enemy.IsWaitMoveSignal || m_AttackEnemies.Contains(enemy))
                continue;
            var drawn = Dice.Range(0, WalkDice + 1);
            if (drawn < smallest)
                (found, smallest) = (enemy, drawn);
        }
        if (found != null)
            found.ChangeAI(found.SelectWaitMoveAi());
    }

    public void OnEnemyAttackCallBack(BattleEnemy enemy)
    {
        // Unsubscribes first, since FillSlots subscribes again each time the enemy gets a slot;
        // otherwise one attack would be reported several times.
        enemy.OnAttackEnd -= OnEnemyAttackCallBack;
        m_TimeCount = m_Param.attack_cool_time;
        var slot = Array.FindIndex(m_AttackEnemies, holder => ReferenceEquals(holder, enemy));
        if (slot >= 0)
            m_AttackEnemies[slot] = null;
    }
}
