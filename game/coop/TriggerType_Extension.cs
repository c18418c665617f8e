using static Tomoshibi.EnemyCoopTriggerMotionVo;

namespace Tomoshibi;

public static class TriggerType_Extension
{
    /// <summary>Until the action is over, the lord is led by its own rows everywhere.</summary>
    public static bool IsStartTrigger(this TriggerType trigger) =>
        trigger is not (TriggerType.NON or TriggerType.START_FORMATION or TriggerType.START_GATLING or TriggerType.END_MOTION);
    public static bool IsMoveAttackTrigger(this TriggerType trigger) => trigger == TriggerType.START_GATLING;
}
