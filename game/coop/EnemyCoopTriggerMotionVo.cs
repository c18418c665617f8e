namespace Tomoshibi;

/// <summary>Which of a lord's actions the others are told of, and what they have to know for them.</summary>
public sealed class EnemyCoopTriggerMotionVo(enemy_mast_VO enemy)
{
    public enum TriggerType
    {
        NON = 0,
        START_MOTION = 10,
        /// <summary>As above; until it is over, the others hear nothing else.</summary>
        START_EXCLUSIVE_MOTION = 12,
        RAND_MOTION = 15,
        RAND_CANNON_MOTION = 16,
        TERRITORY = 20,
        STICK_MOTION = 30,
        AI_MOTION = 40,
        COUNTER_DAMAGE = 50,
        START_FORMATION = 60,
        START_GATLING = 70,
        END_MOTION = 90,
    }

    readonly enemy_coop_trigger_motion_mast_VO? m_TriggerMastVo = enemy_coop_trigger_motion_mast_Proxy.Get_From_enemy_id(enemy.enemy_id)
        ?? enemy_coop_trigger_motion_mast_Proxy.Get_From_enemy_id(enemy.motion_id) ?? enemy_coop_trigger_motion_mast_Proxy.DefaultVo;

    public TriggerType GetTriggerType(CHARA_MODE mode) =>
        m_TriggerMastVo?.motion_id.IndexOf((int)mode) is >= 0 and var place ? (TriggerType)m_TriggerMastVo.trigger_type[place]
        : mode.IsDamage() ? TriggerType.END_MOTION : TriggerType.NON;
}
