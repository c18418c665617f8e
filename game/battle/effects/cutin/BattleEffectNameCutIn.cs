/*
 * Writes a name and its reading into texts that subclasses pick from BattleUI, and opens or closes
 * them by triggers on the display's animator. The texts outlive the cut-in, so OnDestroy hides
 * them again.
 */
namespace Tomoshibi;

/// <summary>A cut-in that announces somebody by name, with the reading above it. The texts belong to the display.</summary>
public abstract class BattleEffectNameCutIn : BattleEffectCutIn
{
    private protected abstract Text NameText { get; }
    private protected abstract Text RubyText { get; }
    private protected abstract Animator NameAnimator { get; }

    private protected virtual IEnumerable<Text> NameTexts => [NameText];

    private protected void SetNameText(string? name, string? ruby)
    {
        foreach (var text in NameTexts)
        {
            if (name?.NullIfNullString() is { } shown)
                text.Value = shown;
            text.Node.Active = !name.IsNullOrNullStringOrEmpty();
        }
        RubyText.Node.Active = !ruby.IsNullOrNullStringOrEmpty();
        if (ruby.IsNullOrNullStringOrEmpty())
            return;
        RubyText.Value = ruby;
        // The name has to be written by now: the reading is made as wide as the first name text
        // prefers to be.
        RubyText.Node.SetSize(width: NameText.PreferredWidth);
    }

    public void Open() => NameAnimator.SetTrigger("Open");
    public void Close() => NameAnimator.SetTrigger("Close");

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The display may be gone before the cut-in, and the text properties would then fail on
        // its missing instance.
        if (BattleUI.Instance == null)
            return;
        foreach (var text in (Text[])[.. NameTexts, RubyText])
            text.Node.Active = false;
    }
}
