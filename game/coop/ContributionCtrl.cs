namespace Tomoshibi;

/// <summary>What somebody has done for the others, counted in lights.</summary>
public sealed partial class ContributionCtrl : Component
{
    public void AnimStart(int record, Action finished) => finished();
    public void SkipAnimation() { }
}
