/*
 * Lends the boss texts and animator of BattleUI to the shared name cut-in, so BattleUI.Instance
 * has to exist whenever they are used.
 */
namespace Tomoshibi;

/// <summary>A lord comes.</summary>
public sealed class BattleEffectBossNameCutIn : BattleEffectNameCutIn
{
    private protected override Text NameText => BattleUI.Instance!.BossNameOverlay;
    private protected override Text RubyText => BattleUI.Instance!.BossNameRubyOverlay;
    private protected override Animator NameAnimator => BattleUI.Instance!.BossNameAnimator;

    public void SetBossNameText(string? bossName, string? ruby) => SetNameText(bossName, ruby);
}
