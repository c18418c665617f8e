/*
 * Lends the defense texts and animator of BattleUI to the shared name cut-in. NameTexts holds two
 * texts here, so both get the same name and are shown and hidden together.
 */
namespace Tomoshibi;

/// <summary>Something has to be defended.</summary>
public sealed class BattleEffectDefenseNameCutIn : BattleEffectNameCutIn
{
    private protected override Text NameText => BattleUI.Instance!.DefenseNameOverlay;
    private protected override Text RubyText => BattleUI.Instance!.DefenseNameRubyOverlay;
    private protected override Animator NameAnimator => BattleUI.Instance!.DefenseNameAnimator;
    private protected override IEnumerable<Text> NameTexts => [NameText, BattleUI.Instance!.DefenseNameEffectOverlay];

    public void SetDefenseNameText(string? name, string? ruby) => SetNameText(name, ruby);
}
