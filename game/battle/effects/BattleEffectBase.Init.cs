/*
 * Starts an effect, whether it is new or comes round again in its ring. The long Init sets the
 * place, then calls the short one, which lets go of the last owner, resets the clock and enters
 * the effect in the battle; only then is the new owner stored. Figures, shader, end time and
 * animators follow, and TimeScale comes after them because its setter pushes the speed into the
 * lists they fill. The sign is dealt with last, since it writes over the angle and scale set at
 * the start.
 */
using static Tomoshibi.BattleCharacterBase;

namespace Tomoshibi;

/// <summary>How an effect starts, the first time and every time after.</summary>
public partial class BattleEffectBase
{
    /// <summary>For kinds that set themselves up.</summary>
    public void Init(Action<BattleEffectBase>? onComplete)
    {
        // Both must run before a new owner is stored: Unhook reads the old m_RootParent, and
        // Release empties Released, which would drop listeners hung on it for the new use.
        Unhook();
        Release();
        m_OnComplete = onComplete;
        (m_TimeScale, m_Time, UseNoScaleTime) = (1f, 0f, true);
        Battle.AddEffect(this);
    }

    public void Init(string? animeName, float animeSpeed, float animeOffsetTime, Vector3 pos, Vector3 angle, float sign, EFFECT_TURN_TYPE turnType,
        Vector3 scale, Color color, Action<BattleEffectBase>? onComplete) =>
        Init(animeName, animeSpeed, 1f, animeOffsetTime, pos, angle, sign, turnType, scale, color, null, false, false, onComplete);

    public virtual void Init(string? animeName, float animeSpeed, float timeScale, float animeOffsetTime, Vector3 pos, Vector3 angle, float sign,
        EFFECT_TURN_TYPE turnType, Vector3 scale, Color color, BattleCharacterBase? rootParent,
        bool isEndWithAuthorDamage, bool isEndWithAttack, Action<BattleEffectBase>? onComplete)
    {
        // Read before it is set, because on a later use StartFigure must reset the figures even
        // when the animation name is unchanged.
        var isUsedAgain = m_IsInit;
        m_IsInit = true;
        (Node.LocalPosition, Node.LocalEulerAngles, Node.LocalScale, m_TurnType) = (pos, angle, scale, turnType);
        Init(onComplete);
        (m_IsEndWithAuthorDamage, m_RootParent, m_CurrentAnimeSpeed) = (isEndWithAuthorDamage, rootParent, m_AnimeSpeed * animeSpeed);

        var traced = m_Spine != null ? m_Spine : rootParent != null ? rootParent.Anim : null;
        if (traced != null)
            foreach (var trace in m_BaseBoneTraceList ?? [])
                trace.Init(traced);
        m_SpineList ??= [];
        if (m_Spine == null)
            m_Spine = Get<Skeleton>();
        // Speed, colour and first pose reach the figures only through m_SpineList, so its own
        // skeleton has to be in it; the check keeps a later use from adding it twice.
        if (m_Spine != null && !m_SpineList.Contains(m_Spine))
            m_SpineList.Insert(0, m_Spine);
        if (rootParent != null && Get<BattleEffectChangeSkin>() is { } skin)
            skin.Init(rootParent, turnType);
        if (m_Spine != null)
            foreach (var spine in m_SpineList)
                if (spine != null)
                    StartFigure(spine, animeName, animeOffsetTime, color, isUsedAgain);
        ChooseShader();

        // A faster effect ends sooner: 2 seconds at speed 2 become 1. A wired time of 0 stays 0,
        // which IsEnd reads as no end by time.
        m_CurrentDestroyTime = m_DestroyTime / animeSpeed;
        if (isEndWithAttack)
        {
            // With the timed end off, the owner's next blow sets it through OwnerAttacked. The
            // flag tells Unhook that there is a handler to take off.
            m_CurrentDestroyTime = 0f;
            if (rootParent != null && rootParent.AttackCollider != null)
            {
                m_IsEndWithAuthorAttack = true;
                rootParent.AttackCollider.OnAttack += OwnerAttacked;
            }
        }
        if (Get<BattleEffect3DSupport>() != null || Get<BattleEffectAnimator>() != null)
            m_Animators = Node.GetAll<Animator>();
        m_SyncParentAnim = Get<BattleEffectSyncParentAnim>();
        if (Get<BattleParticleWorldVelocity>() is { } velocity)
            velocity.OnEffectBaseInit(this);
        TimeScale = timeScale;
        if (m_TimeMode is TIME_MODE.SPINE_ANIMATOR_END or TIME_MODE.EFFECT_ROOT_PARENT_SPECIAL_MODE_CHANGE_SET_END
            && m_Spine != null && m_Spine.Get<BattleSpineAnimator>() is { } sequence)
        {
            // Taken off before it is put on, so that repeated starts leave one handler.
            sequence.OnComplete -= SequenceCompleted;
            sequence.OnComplete += SequenceCompleted;
        }
        // For a negative sign NO_X_SIGN turns an X of -1.5 into 1.5, while SPINE_3D turns Y from 0
        // to 180 and mirrors X from 1 to -1. Other types keep the scale they were given.
        if (sign >= 0f)
            return;
        if (m_Type == TYPE.NO_X_SIGN)
            Node.LocalScale = scale with { X = MathF.Abs(scale.X) };
        else if (m_Type == TYPE.SPINE_3D)
            (Node.LocalEulerAngles, Node.LocalScale) = (angle with { Y = angle.Y + 180f }, scale with { X = -scale.X });
    }

    void StartFigure(Skeleton spine, string? animeName, float offsetTime, Color color, bool isUsedAgain)
    {
        var isOther = false;
        if (!string.IsNullOrEmpty(animeName))
        {
            isOther = spine.AnimationName != "" && spine.AnimationName != animeName;
            spine.AnimationName = animeName;
        }
        // A new name or a later use starts from a reset figure. The offset is set after this, so
        // that the reset cannot undo it.
        if (isOther || isUsedAgain)
            spine.Reset();
        if (m_TimeMode is TIME_MODE.SPINE_END or TIME_MODE.EFFECT_ROOT_PARENT_MODE_CHANGE_TO_WORLD_SPINE_END)
        {
            spine.Completed -= AnimationCompleted;
            spine.Completed += AnimationCompleted;
        }
        if (offsetTime != 0f && spine.Track(0) is { } track)
            track.Time = offsetTime;
        spine.Color = color;
    }

    /// <summary>Grey where its owner is grey, and what a thing shows as grey as the place it stands in.</summary>
    void ChooseShader()
    {
        var shader = SHADER_TYPE.NORMAL;
        if (m_RootParent != null && m_RootParent.RootParent is var root && root != null)
        {
            if (root.HasBuff(BUFF_ID.BODY_MONOCHROME))
                shader = SHADER_TYPE.MONOCHROME;
            else if (root.CharacterType == CHARACTER_TYPE.GIMMICK && Battle.Map.FieldParam != null && Battle.Map.FieldParam.ShaderObj is { } field)
                shader = field.ShaderType;
        }
        // The shader object is made only once a shader other than NORMAL is needed. If it exists
        // already, NORMAL is still set, which clears what a former use left.
        if (shader != SHADER_TYPE.NORMAL)
            InitAnimShader();
        m_AnimShader?.SetShader(shader);
    }

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
}
