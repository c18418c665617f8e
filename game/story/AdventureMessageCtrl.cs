namespace Tomoshibi;

/// <summary>The window in which a story's people speak.</summary>
public partial class AdventureMessageCtrl : Component
{
    const string sStateOpenLoop = "OpenLoop";

    public bool mfIsOpen() => Get<Animator>() is { } machine && machine.RestsIn(sStateOpenLoop);
}
