namespace Tomoshibi;

/// <summary>A number that changes over time.</summary>
public sealed class BattleEventObjectFloat : BattleEventObjectValue<float>
{
    protected override float Between(float start, float end, float rate) => start + (end - start) * rate;
}
