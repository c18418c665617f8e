namespace Tomoshibi;

/// <summary>A position or direction that changes over time.</summary>
public sealed class BattleEventObjectVector3 : BattleEventObjectValue<Vector3>
{
    protected override Vector3 Between(Vector3 start, Vector3 end, float rate) => start + (end - start) * rate;
}
