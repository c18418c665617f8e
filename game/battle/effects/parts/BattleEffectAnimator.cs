namespace Tomoshibi;

/// <summary>Says that the effect's machines of states run at its speed.</summary>
public sealed class BattleEffectAnimator : Component;
