/*
 * Runs an effect from its start to its end. Step moves the effect's own clock, m_Time, and
 * compares it with m_CurrentDestroyTime, where zero means no end by time; finished animations,
 * sequences, particles and the owner's blow all end the effect by writing that field.
 * CompleteEffect then tells the listeners and leaves the clearing away to the callback, or calls
 * DestroySelf itself if there is none. DestroySelf hides an effect that belongs to a ring and
 * destroys any other. Unhook and Release cut the ties to the owner and to whoever lists it, and
 * run at each start, at DestroySelf and at OnDestroy.
 */
using static Tomoshibi.BattleCharacterBase;

namespace Tomoshibi;

/// <summary>
/// Anything that shows for a while: sparks, auras, marks, cut-ins. It gives its figures and particles one clock, one speed, one colour
/// and one way to end. One from a ring is used many times over: what its last owner hung on it goes when the next one starts it.
/// </summary>
public partial class BattleEffectBase : Component
{
    /// <summary>
    /// Chooses what besides the clock can end the effect. The SPINE modes wait for a completed
    /// animation or sequence, the PARTICLE modes are polled in Step, and the PARENT_MODE and
    /// SPECIAL_MODE ones react to OnParentModeChange. Some belong to two groups, so a change to one
    /// mode must be checked in each place that tests m_TimeMode.
    /// </summary>
    public enum TIME_MODE
    {
        NON,
        ENDLESS,
        SPINE_END,
        SPINE_ANIMATOR_END,
        PARTICLE_END,
        BONE_TRACE_PARTICLE_END,
        ON_PARENT_ATTACK,
        EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE,
        EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END,
        EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END_PARTICLE,
        EFFECT_ROOT_PARENT_MODE_CHANGE_TO_WORLD_SPINE_END,
    }

    /// <summary>What a negative sign does to it.</summary>
    public enum TYPE { PARTICLE, SPINE, SPINE_3D, NO_X_SIGN }

    /// <summary>
    /// An end time just above zero, for ending at once when zero itself would mean no end.
    /// </summary>
    const float Soon = 0.01f;

    [Wired(Optional = true)] protected float m_DestroyTime;
    [Wired(Optional = true)] protected TIME_MODE m_TimeMode;
    [Wired(Optional = true)] protected TYPE m_Type;
    [Wired(Optional = true)] protected float m_AnimeSpeed = 1f;
    /// <summary>
    /// Above zero it is the number of instances the manager makes for the ring, and DestroySelf
    /// then hides the effect instead of destroying it.
    /// </summary>
    [Wired(Optional = true)] protected int m_PoolNum;
    [Wired(Optional = true)] protected Skeleton? m_Spine;
    [Wired(Optional = true)] protected List<Skeleton>? m_SpineList;
    [Wired(Optional = true)] protected List<ParticleSystem>? m_ParticleList;
    [Wired(Optional = true)] protected BattleBoneTrace[]? m_BaseBoneTraceList;

    /// <summary>
    /// The end time and m_Time are both readings of the effect's own clock, so an end time is a
    /// point on it and not a time left.
    /// </summary>
    protected float m_CurrentDestroyTime, m_CurrentAnimeSpeed = 1f, m_TimeScale = 1f, m_Time;
    /// <summary>
    /// m_IsInit stays true after the first start and marks later ones as reuse.
    /// m_IsEndWithAuthorAttack is true only while OwnerAttacked hangs on the owner's collider.
    /// </summary>
    protected bool m_IsInit, m_IsEndWithAuthorDamage, m_IsEndWithAuthorAttack;
    protected EFFECT_TURN_TYPE m_TurnType;
    protected BattleCharacterBase? m_RootParent;
    protected BattleEventObjectShader? m_AnimShader;
    protected List<Animator>? m_Animators;
    protected BattleEffectSyncParentAnim? m_SyncParentAnim;
    protected Action<BattleEffectBase>? m_OnComplete;

    /// <summary>
    /// Called ahead of m_OnComplete. Unlike Released it is not emptied when the effect starts
    /// again, so a listener must take itself off.
    /// </summary>
    public event Action<BattleEffectBase>? OnCompleteEvent;
    /// <summary>Whoever lists it forgets it: it is over, or the ring has handed it to somebody else.</summary>
    public event Action<BattleEffectBase>? Released;

    /// <summary>Its owner gave it the battle's stopped time as its own.</summary>
    public bool IsTimeScaleStop { get; set; }
    /// <summary>It runs on while the battle's time stands still.</summary>
    public bool UseNoScaleTime { get; set; }
    public int PoolNum => m_PoolNum;
    public float CurrentTime => m_Time;
    public IReadOnlyList<ParticleSystem> ParticleList => m_ParticleList ?? [];
    public BattleCharacterBase? RootParent => m_RootParent;
    public BattleEventObjectShader? AnimShader => m_AnimShader;
    public Action<BattleEffectBase>? OnComplete => m_OnComplete;

    /// <summary>
    /// The comparison is strict, so an end time set to the present clock takes effect once the
    /// clock moves: set at 1.2, it holds at 1.2 and ends at 1.21. The owner's damage ends the
    /// effect whatever the clock says.
    /// </summary>
    public virtual bool IsEnd =>
        m_CurrentDestroyTime > 0f && m_CurrentDestroyTime < m_Time || m_IsEndWithAuthorDamage && m_RootParent != null && m_RootParent.IsDamage;

    public virtual float DestroyTime { set => m_CurrentDestroyTime = value; }

    /// <summary>
    /// Setting it pushes the effect's own speed times the scale into figures, particles and
    /// animators. An own speed of 2 at a scale of 0.5 runs them at 1. Step multiplies the clock by
    /// the scale alone.
    /// </summary>
    public virtual float TimeScale
    {
        get => m_TimeScale;
        set
        {
            m_TimeScale = value;
            var speed = m_CurrentAnimeSpeed * value;
            foreach (var spine in m_SpineList ?? [])
                if (spine != null)
                    spine.Speed = speed;
            foreach (var particle in m_ParticleList ?? [])
                if (particle != null)
                    particle.Speed = speed;
            foreach (var animator in m_Animators ?? [])
                if (animator != null)
                    animator.Speed = speed;
        }
    }

    /// <summary>
    /// Init colours only the figures; the particles get a colour only through here.
    /// </summary>
    public Color EffectColor
    {
        set
        {
            foreach (var spine in m_SpineList ?? [])
                if (spine != null)
                    spine.Color = value;
            foreach (var particle in m_ParticleList ?? [])
                if (particle != null)
                    particle.StartColor = value;
        }
    }

    protected override void Update() => Step();

    protected virtual void Step()
    {
        // Gives its width the sign of the parent's, so that the two cancel: under a parent with X
        // -1 a width of 1.5 becomes -1.5 and still shows unmirrored.
        if (m_TurnType == EFFECT_TURN_TYPE.ALWAYS_RIGHT && Node.Parent.Alive() is { } parent)
        {
            var size = Node.LocalScale;
            var width = MathF.CopySign(size.X, parent.LocalScale.X < 0f ? -1f : 1f);
            if (width != size.X)
                Node.LocalScale = size with { X = width };
        }
        var battle = SQ_BattleCtrl.Instance;
        if (battle != null)
        {
            // The owner's hit stop holds the clock only on scaled time. With UseNoScaleTime the
            // clock runs through it.
            if (UseNoScaleTime)
                m_Time += battle.GameDeltTimeNoScale * m_TimeScale;
            else if (m_RootParent == null || !m_RootParent.IsHitStop)
                m_Time += battle.GameDeltTime * m_TimeScale;
        }
        // Comes after the clock and before the end test, so that once the clock is past 0.01 the
        // effect ends in this same step.
        if (AreParticlesOver)
            m_CurrentDestroyTime = Soon;
        if (IsEnd)
            CompleteEffect();
    }

    /// <summary>
    /// A missing or empty particle list counts as over, because the comparison with true also holds
    /// for null. The bone trace mode asks whether particles still play, the other two whether they
    /// are still alive.
    /// </summary>
    bool AreParticlesOver => m_TimeMode switch
    {
        TIME_MODE.PARTICLE_END or TIME_MODE.EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END_PARTICLE =>
            m_ParticleList?.Exists(static particle => particle != null && particle.IsAlive) != true,
        TIME_MODE.BONE_TRACE_PARTICLE_END => m_ParticleList?.Exists(static particle => particle != null && particle.IsPlaying) != true,
        _ => false,
    };

    /// <summary>Ends when its clock moves on, or once its particles have died out.</summary>
    public virtual void SetEnd()
    {
        // In this mode no end time is set here; Step finds the stopped particles gone and sets it.
        // Otherwise the present clock becomes the end, or Soon while it is still 0.
        if (m_TimeMode == TIME_MODE.EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END_PARTICLE)
            StopParticle();
        else
            DestroyTime = m_Time > 0f ? m_Time : Soon;
    }

    public void StopParticle()
    {
        foreach (var particle in m_ParticleList ?? [])
        {
            if (particle == null)
                continue;
            particle.Stop();
            particle.PlaysOnAwake = false;
        }
    }

    public virtual void SetNextLoopAnim() { }
    public virtual void OnSwitchIn() { }
    public virtual void OnSwitchOut() { }

    public virtual void OnParentModeChange(CHARA_MODE mode)
    {
        // These two modes do not count as the owner leaving his action.
        if (mode is CHARA_MODE.SKILL_RECOVERY_SPEED_UP_BEFORE or CHARA_MODE.SKILL_RECOVERY_SPEED_UP)
            return;
        switch (m_TimeMode)
        {
            // The first pair ends at once, within this call. The second goes through SetEnd, so a
            // subclass can play its closing steps.
            case TIME_MODE.EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE or TIME_MODE.EFFECT_ROOT_PARENT_MODE_CHANGE_TO_WORLD_SPINE_END: CompleteEffect(); break;
            case TIME_MODE.EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END or TIME_MODE.EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END_PARTICLE: SetEnd(); break;
        }
    }

    public void OnParentSetAnim(string animName)
    {
        if (m_SyncParentAnim != null)
            m_SyncParentAnim.OnParentSetAnim(animName);
    }

    public void OnParentDamageMotion()
    {
        if (m_TimeMode == TIME_MODE.EFFECT_ROOT_PARENT_MODE_CHANGE_TO_WORLD_SPINE_END)
            CompleteEffect();
    }

    /// <summary>
    /// With a callback set, the callback has to take the effect away. After an end by time IsEnd
    /// stays true, so an effect that is left running completes again on its next step.
    /// </summary>
    public void CompleteEffect()
    {
        OnCompleteEvent?.Invoke(this);
        if (m_OnComplete is { } callback)
            callback(this);
        else
            DestroySelf(false);
    }

    public void ResetComplete(Action<BattleEffectBase>? onComplete) => m_OnComplete = onComplete;

    /// <summary>Back to its ring, or gone.</summary>
    public virtual void DestroySelf(bool fromComplete)
    {
        // Taken off the owner first, so that no blow or listener reaches an effect that is already
        // hidden or destroyed.
        Unhook();
        Release();
        // Traces may hang elsewhere, so they are brought home before Node is hidden or destroyed,
        // and share its fate.
        foreach (var trace in m_BaseBoneTraceList ?? [])
            if (trace != null)
                trace.Node.SetParent(Node, keepWorldPlace: false);
        var battle = SQ_BattleCtrl.Instance;
        // Without a ring, or once the battle is gone, there is nowhere to go back to.
        if (m_PoolNum <= 0 || battle == null)
        {
            EngineObject.Destroy(Node);
            return;
        }
        if (m_AnimShader is { ShaderType: not SHADER_TYPE.NORMAL })
            m_AnimShader.SetShader(SHADER_TYPE.NORMAL);
        // Being inactive is all that marks it as free; the ring's index is not touched. It goes
        // back under EffectParent so that it does not go down with a former parent.
        Node.Active = false;
        if (Node.Parent != battle.EffectParent)
            Node.SetParent(battle.EffectParent, keepWorldPlace: false);
    }

    public virtual void ShowEffect(bool isShow) => Node.Active = isShow;

    /// <summary>Takes its first pose at once.</summary>
    public void OneFrameUpdate()
    {
        // Moves the figures by one frame's time, but not m_Time, so the end does not come nearer.
        foreach (var spine in m_SpineList ?? [])
            if (spine != null)
                spine.Advance(Clock.Delta);
    }

    /// <summary>
    /// Made once and kept through later uses; DestroySelf only sets it back to NORMAL.
    /// </summary>
    public void InitAnimShader()
    {
        if (m_AnimShader is null)
            (m_AnimShader = new()).Init(Node);
    }

    /// <summary>
    /// The end is put at the present clock, so the effect goes on the next step that moves it. The
    /// handler comes off so that a looping animation cannot move the end again; StartFigure hangs
    /// it on anew.
    /// </summary>
    protected void AnimationCompleted(SkeletonTrack track)
    {
        if (m_TimeMode is not (TIME_MODE.SPINE_END or TIME_MODE.EFFECT_ROOT_PARENT_MODE_CHANGE_TO_WORLD_SPINE_END))
            return;
        m_CurrentDestroyTime = m_Time;
        if (m_Spine != null)
            m_Spine.Completed -= AnimationCompleted;
    }

    protected void SequenceCompleted()
    {
        if (m_TimeMode is not (TIME_MODE.SPINE_ANIMATOR_END or TIME_MODE.EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END))
            return;
        m_CurrentDestroyTime = m_Time;
        if (m_Spine != null && m_Spine.Get<BattleSpineAnimator>() is { } sequence)
            sequence.OnComplete -= SequenceCompleted;
    }

    /// <summary>
    /// One blow is enough, so the handler takes itself off.
    /// </summary>
    void OwnerAttacked()
    {
        m_CurrentDestroyTime = m_Time;
        Unhook();
    }

    /// <summary>
    /// Covers a node destroyed from elsewhere, where DestroySelf never ran and the owner's collider
    /// would still hold the handler. After DestroySelf both calls find nothing left to do.
    /// </summary>
    protected override void OnDestroy()
    {
        Unhook();
        Release();
    }

    /// <summary>
    /// The listeners are dropped once told, so a second call is silent and each new use must be
    /// listened to afresh.
    /// </summary>
    void Release()
    {
        Released?.Invoke(this);
        Released = null;
    }

    /// <summary>The owner's next blow is no longer its end.</summary>
    void Unhook()
    {
        // Must run while m_RootParent is still the owner whose collider was hooked; the flag makes
        // further calls harmless.
        if (m_IsEndWithAuthorAttack && m_RootParent != null && m_RootParent.AttackCollider != null)
            m_RootParent.AttackCollider.OnAttack -= OwnerAttacked;
        m_IsEndWithAuthorAttack = false;
    }
}
