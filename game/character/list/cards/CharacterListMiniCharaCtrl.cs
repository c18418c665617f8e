/*
 * Turns the light and, once a skeleton is set, plays one of two animations each time the wait is
 * over. The skeleton reports the end to Rest, which goes back to the standing loop.
 */
namespace Tomoshibi;

/// <summary>A small figure before a turning light; every few seconds it shows what it can do.</summary>
public sealed class CharacterListMiniCharaCtrl : BaseUI
{
    const float ANIMATION_CHANGE_CNT = 5f, DegreesPerSecond = 30f;
    const string Standing = "stand", Attacking = "ui_attack", Cheering = "ui_clear";

    [Wired(Optional = true)] Node? m_FlashRectTransform;
    Skeleton? m_SkeletonAnimation;
    float waited;

    public void Init() => SetSkeletonAnimation(null);

    public void SetSkeletonAnimation(Skeleton? skeleton)
    {
        m_SkeletonAnimation = skeleton;
        // A new figure gets the full wait before its first animation.
        waited = 0f;
    }

    public void SetAnimation(string name) => Play(name, true);

    public override void Open()
    {
        Node.Active = true;
        base.Open();
    }

    protected override void Update()
    {
        base.Update();
        // Wraps at a full turn: 359 plus 3 gives 2.
        if (m_FlashRectTransform != null)
            m_FlashRectTransform.LocalEulerAngles =
                m_FlashRectTransform.LocalEulerAngles with { Z = (m_FlashRectTransform.LocalEulerAngles.Z + DegreesPerSecond * Clock.Delta) % 360f };
        if (m_SkeletonAnimation == null)
            return;
        waited += Clock.FixedDelta;
        if (waited < ANIMATION_CHANGE_CNT)
            return;
        waited = 0f;
        // Taken off first, so that Rest is attached only once however many rounds pass.
        m_SkeletonAnimation.Completed -= Rest;
        m_SkeletonAnimation.Completed += Rest;
        Play(Dice.Range(1, 100) % 2 == 0 ? Attacking : Cheering, false);
    }

    void Rest(SkeletonTrack track)
    {
        // A loop can complete too; without this test standing would be started again each time.
        if (!track.Loops)
            Play(Standing, true);
    }

    void Play(string name, bool loops)
    {
        // A name the skeleton lacks is only logged, and the current animation goes on.
        if (m_SkeletonAnimation != null && m_SkeletonAnimation.HasAnimation(name))
            m_SkeletonAnimation.Play(0, name, loops);
        else
            Log.Error("Error NotFound Anime=" + name);
    }
}
