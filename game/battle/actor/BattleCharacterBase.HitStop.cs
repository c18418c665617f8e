/*
 * Freezes the actor's figures, child effects and synced bullets for a moment after a blow, and
 * works out the speed they run at otherwise. SetHitStop stores the stop and sets speeds to 0;
 * UpdateHitStop then counts it down in real time, shakes the figures and restores the speeds at
 * the end. OnChangeTimeScale pushes a new AnimeSpeed to the same objects, but stays out while
 * m_HitStopTime is above zero, so that a change of time cannot break the freeze.
 */
namespace Tomoshibi;

/// <summary>A blow holds the picture for a moment; and how fast everything about the actor runs.</summary>
public partial class BattleCharacterBase
{
    const float VibrationStep = 1f / 30f;

    /// <summary>How fast its figure plays.</summary>
    public float AnimeSpeed
    {
        get
        {
            if (m_BattleMotionData is not { } motion)
                return GameTimeScale;
            if (motion.IsAnimeSpeedStatus)
                return GameTimeScale * Spd / 100f;
            if (motion.IsAnimeSpeedStatus3)
                return GameTimeScale * Spd / 100f * 3f;
            if (ConstAnimeSpeedTime <= 0f)
                return GameTimeScale * motion.AnimeSpeed;
            // The speed is chosen so that the whole track lasts ConstAnimeSpeedTime: a track of
            // 1.2 with a time of 0.6 plays at twice GameTimeScale. Without a track there is no
            // length to fit, and the result is a plain 1.
            return m_Anim != null && m_Anim.Track(0) is { } track ? GameTimeScale * track.Length / ConstAnimeSpeedTime : 1f;
        }
    }

    public virtual void SetHitStop(float time, Vector3 vibVec)
    {
        // A blow without a stop leaves a running one as it is; any other replaces its time and
        // shake instead of adding to them.
        if (time <= 0f)
            return;
        (m_VibVector, m_HitStopTime, m_VibCount) = (vibVec, time, 0f);
        SetSpeed(m_Anim, 0f);
        if (!Battle.DebugSlashNoStop)
            SetSpeed(m_EffectAnim, 0f);
        foreach (var effect in m_ChildEffects)
            if (effect != null)
                effect.TimeScale = 0f;
        SetSpeedOfCopies(0f);
    }

    void UpdateHitStop(float realTime)
    {
        m_HitStopTime -= realTime;
        var keepsPose = m_BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.HITSTOP_ROT_POS) == true;
        var isOver = m_HitStopTime <= 0f;
        if (m_Anim != null && !keepsPose)
            m_Anim.Node.LocalPosition = isOver ? default : m_VibVector;
        if (m_EffectAnim != null && m_BattleMotionData is not null)
            m_EffectAnim.Node.LocalPosition = EffectAnimOffset + (isOver ? default : m_VibVector);
        if (isOver)
        {
            SetSpeed(m_Anim, AnimeSpeed);
            if (m_BattleMotionData is not null)
                SetSpeed(m_EffectAnim, AnimeSpeed);
            SetSpeedOfCopies(AnimeSpeed);
            // The offset was applied above, so a sign flipped here shows from the next call on.
            // Flipping about every 1/30 second makes the figure swing between +m_VibVector and
            // -m_VibVector.
            SetTimeOfChildEffects();
        }
        else if ((m_VibCount += realTime) >= VibrationStep)
            (m_VibVector, m_VibCount) = (-m_VibVector, 0f);
        if (BattleUI.Instance != null && ReferenceEquals(m_Input, BattleUI.Instance))
            BattleUI.Instance.StopCount = true;
    }

    public virtual void SetNoGameTimeScale(NO_TIME_SCALE_TYPE type)
    {
        m_NoGameTimeScaleType = type;
        OnChangeTimeScale(false);
    }

    /// <summary>The battle's time has changed. A stop that is running brings the new speeds itself.</summary>
    public virtual void OnChangeTimeScale(bool enableNoTimeScaleFlag)
    {
        // The && binds first: NoGameTimeScale only blocks callers that pass true, while a running
        // stop blocks everybody. SetNoGameTimeScale passes false so that its own change gets
        // through.
        if (enableNoTimeScaleFlag && NoGameTimeScale || m_HitStopTime > 0f)
            return;
        var speed = AnimeSpeed;
        SetSpeed(m_Anim, speed);
        SetSpeed(m_EffectAnim, speed);
        foreach (var particles in m_EffectParticles ?? [])
            if (particles != null)
                particles.Speed = speed;
        if (m_IsChildEffectSyncTimeScale)
            SetTimeOfChildEffects();
        SetSpeedOfCopies(speed);
    }

    void SetTimeOfChildEffects()
    {
        foreach (var effect in m_ChildEffects)
            if (effect != null)
                effect.TimeScale = effect.IsTimeScaleStop ? Battle.GameDeltTime : GameTimeScale;
    }

    /// <summary>What it sent out and what moves as it does.</summary>
    void SetSpeedOfCopies(float speed)
    {
        foreach (var bullet in m_BulletList)
            if (bullet != null && bullet.IsCopyAnimSyncTimeScale)
                SetSpeed(bullet.m_Anim, speed);
    }

    static void SetSpeed(Skeleton? anim, float speed)
    {
        if (anim != null)
            anim.Speed = speed;
    }
}
