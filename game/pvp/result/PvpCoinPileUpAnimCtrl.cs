namespace Tomoshibi;

/// <summary>A heap of coins that grows as high as its racer's place deserves.</summary>
public sealed class PvpCoinPileUpAnimCtrl : Component
{
    public enum DROP { FIRST, SECOND, THIRD, ZERO_WAIT, MAX }

    const string skipTrigger = "skip_", waitTrigger = "wait";
    static readonly string[] triggers = ["first", "second", "third", waitTrigger];

    [Wired] Animator m_pileupAnim = null!;

    public bool IsPlaying => m_pileupAnim.State.NormalizedTime < 1f;

    /// <summary>A racer without a place has no heap.</summary>
    public void Play(DROP effect)
    {
        ResetTriggerAll();
        if (effect is >= DROP.FIRST and < DROP.MAX)
            m_pileupAnim.SetTrigger(triggers[(int)effect]);
    }

    /// <summary>The whole heap at once.</summary>
    public void SkipAnimation(DROP effect)
    {
        ResetTriggerAll();
        if (effect is >= DROP.FIRST and < DROP.MAX)
            m_pileupAnim.SetTrigger(effect == DROP.ZERO_WAIT ? waitTrigger : skipTrigger + triggers[(int)effect]);
    }

    public void SkipAnimation()
    {
        if (IsPlaying)
            m_pileupAnim.Play(m_pileupAnim.State.Name, 1f);
        else
            Log.Warning("not playing");
    }

    public void ResetTriggerAll() => Array.ForEach(triggers, m_pileupAnim.ResetTrigger);
}
