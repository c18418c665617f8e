namespace Tomoshibi;

/// <summary>Marks a placement whose shade runners strike through walls.</summary>
public sealed class BattlePvpAutoAttackThroughWallTarget : Component;
