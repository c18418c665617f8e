/*
 * Plays the parts of the field on demand: camera, doors, circle, whirls, petals and the fade over
 * the screen. The parts arrive one by one and may stay null, so a method that plays one does
 * nothing while it is missing. Update drives the waiting camera trigger and the running fade,
 * while the circle goes on by itself through its Completed event. SetSkip jumps to a quiet end
 * state, and AllDestroyGameObjectAndCtrl comes last.
 */
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>The place before the gate. Its machine leads the camera; doors, circle and whirls play when they are told to.</summary>
public sealed partial class GachaRenditionField : Component
{
    public const string DOOR_OPEN_COPPER_DEFAULT = "tobira_C_df", DOOR_OPEN_COPPER = "tobira_C", DOOR_OPEN_COPPER_CERTAINTY = "tobira_CH";
    public const string DOOR_OPEN_GOLD_DEFAULT = "tobira_G_df", DOOR_OPEN_GOLD = "tobira_G", DOOR_OPEN_GOLD_CERTAINTY = "tobira_GH";
    public const string DOOR_OPEN_EVENT_DEFAULT = "tobira_E_df", DOOR_OPEN_EVENT = "tobira_E", DOOR_OPEN_EVENT_CERTAINTY = "tobira_EH";
    public const string MAHOJIN_STOP = "mahojin_stop";
    /// <summary>
    /// White without alpha, not black without alpha: a fade from white then changes the alpha alone
    /// and doesn't pass through grey.
    /// </summary>
    static readonly Color CLEAR_WHITE = new(1f, 1f, 1f, 0f);

    [Wired] Animator m_Animator = null!;
    [Wired] Node m_SpineObjectParent = null!, m_FieldParent = null!, m_FieldEffectParent = null!;
    [Wired] Image m_Fade = null!;
    [Wired] ButtonCtrl m_SkipButton = null!;

    Skeleton? m_DoorEffect, m_MahojinEffect;
    ParticleSystem? m_TornadoEffect_NR, m_TornadoEffect_SR, m_TornadoEffect_UR, m_SakuraEffect;
    GachaRenditionCeilingCtrl? m_GachaCeilingRenditionCtrl;
    RenditionFieldType m_FieldType;
    /// <summary>What the circle does when it has changed.</summary>
    string m_MahojinChangeColorComplete = "";
    string? request;
    bool m_FadeRq;
    float m_ElapsedTime, m_ChangeColorTime;
    Color m_StartColor, m_TargetColor;
    Action? m_OnFinished;

    public ButtonCtrl skipButton => m_SkipButton;
    public Animator animator => m_Animator;
    public Node fieldParent => m_FieldParent;
    public GachaRenditionCeilingCtrl? GetCeilingRendition => m_GachaCeilingRenditionCtrl;

    /// <summary>
    /// Built anew at each use, so it follows whirls that arrive late. Empty slots are dropped here,
    /// and callers need no test of their own.
    /// </summary>
    IEnumerable<ParticleSystem> Tornadoes =>
        new[] { m_TornadoEffect_NR, m_TornadoEffect_SR, m_TornadoEffect_UR }.OfType<ParticleSystem>().Where(static whirl => whirl != null);

    protected override void Awake() => m_SkipButton.SetTitle(text_mast_Proxy.Get_string("GACHA_RENDITION_SKIP"));

    public void SetFieldType(RenditionFieldType fieldType) => m_FieldType = fieldType;

    /// <summary>A movement of the camera; a later wish goes before one that has not begun.</summary>
    public void Ask(string trigger) => request = trigger;

    protected override void Update()
    {
        if (request is not null)
        {
            m_Animator.SetTrigger(request);
            // Cleared once it is set, or the trigger would be set again in each frame.
            request = null;
        }
        Fade();
    }

    /// <summary>
    /// The fade starts from the colour the image has now. fadeSpeed is a length in seconds, not a
    /// rate: 0.5 takes half a second, and 0 ends at the next Update.
    /// </summary>
    public void FadeRq(bool isFadeOut, float fadeSpeed, Action? onFinished, bool isBlackColor)
    {
        m_Fade.Node.Active = true;
        if (isBlackColor)
            m_Fade.Color = new(0f, 0f, 0f, m_Fade.Color.A);
        // Black goes before isFadeOut: with isBlackColor the target is opaque black either way.
        m_TargetColor = isBlackColor ? Color.Black : isFadeOut ? CLEAR_WHITE : Color.White;
        // A fade without a callback keeps the one still waiting from an unfinished fade; a new
        // callback takes its place, and the old one is not called.
        m_OnFinished = onFinished ?? m_OnFinished;
        (m_StartColor, m_ChangeColorTime, m_ElapsedTime, m_FadeRq) = (m_Fade.Color, fadeSpeed, 0f, true);
    }

    void Fade()
    {
        if (!m_FadeRq)
            return;
        m_ElapsedTime += Clock.Delta;
        // With a length of 0.1 and frames of 0.04 the share is 0.4, then 0.8, and at 0.12 the
        // target itself is set. A length of zero never gets as far as the division.
        if (m_ElapsedTime < m_ChangeColorTime)
        {
            m_Fade.Color = Color.Lerp(m_StartColor, m_TargetColor, m_ElapsedTime / m_ChangeColorTime);
            return;
        }
        (m_Fade.Color, m_FadeRq) = (m_TargetColor, false);
        // Taken out before it is called, because the callback may ask for the next fade, whose own
        // callback would be wiped out if the field were cleared afterwards.
        var finished = m_OnFinished;
        m_OnFinished = null;
        finished?.Invoke();
    }

    /// <summary>
    /// The closed doors loop and the opening ones don't; SetSkip tells by this whether they still
    /// have to open.
    /// </summary>
    public void DoorDefaultAnim() => PlayDoor(DOOR_OPEN_GOLD_DEFAULT, DOOR_OPEN_COPPER_DEFAULT, DOOR_OPEN_EVENT_DEFAULT, true);
    public void DoorOpenAnim() => PlayDoor(DOOR_OPEN_GOLD, DOOR_OPEN_COPPER, DOOR_OPEN_EVENT, false);
    public void DoorCertintyAnim() => PlayDoor(DOOR_OPEN_GOLD_CERTAINTY, DOOR_OPEN_COPPER_CERTAINTY, DOOR_OPEN_EVENT_CERTAINTY, false);

    /// <summary>
    /// With GOLD, DoorOpenAnim plays "tobira_G". A type without a case gives null, the pattern
    /// doesn't match, and the doors stay as they are.
    /// </summary>
    void PlayDoor(string gold, string copper, string ofEvent, bool loops)
    {
        if (m_DoorEffect != null
            && m_FieldType switch
            {
                RenditionFieldType.GOLD => gold,
                RenditionFieldType.COPPER => copper,
                RenditionFieldType.EVENT => ofEvent,
                _ => null
            } is { } animation)
            m_DoorEffect.Play(0, animation, loops);
    }

    public void MahojinStopAnim() => PlayCircle(MAHOJIN_STOP, true);
    public void MahojinStartAnim() => PlayCircle(MAHOJIN_START, false);

    public void MahojinDefaultAnim()
    {
        PlayCircle(MAHOJIN_DEFAULT, true);
        foreach (var whirl in Tornadoes)
            whirl.Stop();
    }

    /// <summary>
    /// Plays anim once, then complete in a loop: "mahojin_change_SR" is followed by
    /// "mahojin_keep_SR".
    /// </summary>
    public void MahojinChangeColorAnim(string anim, string complete) => PlayCircle(anim, false, complete);
    public void MahojinBackAnim(string anim) => PlayCircle(anim, false, MAHOJIN_DEFAULT);

    void PlayCircle(string animation, bool loops, string then = "")
    {
        if (m_MahojinEffect == null)
            return;
        // Set at every start, and emptied when nothing is to follow, so the follower of an earlier
        // animation can't come after this one.
        m_MahojinChangeColorComplete = then;
        // The colour hangs on the end of the name: "mahojin_back_UR" gets the light of UR, while
        // "mahojin_change_NR" and "mahojin_stop" get that of R. A new animation needs the right
        // ending.
        m_MahojinEffect.Color = RarityLight.Of(animation.EndsWith("UR", StringComparison.Ordinal) ? RarityType.UR
            : animation.EndsWith("SR", StringComparison.Ordinal) ? RarityType.SR
            : RarityType.R);
        m_MahojinEffect.Play(0, animation, loops);
    }

    void GoOnWithCircle(SkeletonTrack track)
    {
        // Without the test for a loop, a circle that loops could be sent on at the end of a round.
        // The follower is started without one of its own, so the chain ends there.
        if (!track.Loops && m_MahojinChangeColorComplete.Length > 0)
            PlayCircle(m_MahojinChangeColorComplete, true);
    }

    public void PlayTornadoEffect(RarityType rarity)
    {
        var (whirl, sound) = rarity switch
        {
            RarityType.NON or RarityType.N or RarityType.R => (m_TornadoEffect_NR, se_GachaTornadoNR),
            RarityType.SR => (m_TornadoEffect_SR, se_GachaTornadoSR),
            RarityType.UR => (m_TornadoEffect_UR, se_GachaTornadoUR),
            _ => (null, ""),
        };
        // Without a whirl there is no sound either.
        if (whirl == null)
            return;
        // Keep and StopTornadoEffect switch the node off, so it has to be on again before the
        // whirl plays.
        whirl.Node.Active = true;
        whirl.Play();
        SA.m_SoundManagerCtrl.PlaySE(sound, 1f, 1f);
    }

    public void StopTornadoEffect()
    {
        foreach (var whirl in Tornadoes)
        {
            // The particles in flight go too, or they could still be there when the node is next
            // switched on.
            whirl.Stop(clear: true);
            whirl.Node.Active = false;
        }
    }

    public void PlaySakuraEffect()
    {
        if (m_SakuraEffect == null)
            return;
        m_SakuraEffect.Node.Active = true;
        m_SakuraEffect.Play();
    }

    public void StopSakuraEffect()
    {
        if (m_SakuraEffect == null)
            return;
        m_SakuraEffect.Stop();
        m_SakuraEffect.Node.Active = false;
    }

    /// <summary>Nothing flashes or whirls any more. Fades that are asked for later are only waited for.</summary>
    public void SetSkip()
    {
        m_Fade.Color = CLEAR_WHITE;
        // FadeRq switches the node on again but not the image, so a later fade runs its time and
        // calls its callback unseen.
        m_Fade.Enabled = m_Fade.Node.Active = false;
        foreach (var whirl in Tornadoes)
            whirl.Node.Active = false;
        // A trigger still waiting would pull the camera out of the state set below at the next
        // Update.
        request = null;
        m_Animator.Play("SummonZoomOutLoop");
        // Who is that quick leaves them closed, and they would stand before whatever is shown here later.
        if (m_DoorEffect is { Loops: true })
            DoorOpenAnim();
        if (m_MahojinEffect != null)
            PlayCircle(MAHOJIN_DEFAULT, true);
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeReleaseSprite(m_Fade);
        foreach (var part in new Component?[] { m_MahojinEffect, m_DoorEffect,
            m_GachaCeilingRenditionCtrl, m_TornadoEffect_NR, m_TornadoEffect_SR, m_TornadoEffect_UR })
            if (part != null)
                Destroy(part.Node);
    }
}
