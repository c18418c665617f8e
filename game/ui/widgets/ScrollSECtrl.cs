namespace Tomoshibi;

/// <summary>The rustle of a list that is scrolled fast.</summary>
public sealed class ScrollSECtrl : Component
{
    /// <summary>Canvas units a second.</summary>
    const float SOUNDCRITERION = 100f;
    /// <summary>A list that fills itself is silent.</summary>
    const float QuietStart = 0.8f;
    const float Pause = 0.1f;

    [Wired(Optional = true)] bool m_OnScrollSE = true;
    ScrollView? ParentScrollRect;
    float? nextSound;

    protected override void Start()
    {
        ParentScrollRect = GetInParents<ScrollView>();
        if (ParentScrollRect != null)
            ParentScrollRect.ValueChanged += Hear;
    }

    protected override void OnDestroy()
    {
        if (ParentScrollRect != null)
            ParentScrollRect.ValueChanged -= Hear;
    }

    void Hear(Vector2 position) => OnScroll();

    /// <summary>The list has moved.</summary>
    public void OnScroll()
    {
        if (!m_OnScrollSE)
            return;
        nextSound ??= Clock.Time + QuietStart;
        if (Clock.Time < nextSound)
            return;
        nextSound = Clock.Time + Pause;
        if (ParentScrollRect != null && MathF.Abs(ParentScrollRect.Velocity.Y) >= SOUNDCRITERION)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_LISE_SCROLL);
    }
}
