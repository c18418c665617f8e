/*
 * Starts animations on the actor's two skeletons and answers what they report back. SetAnim turns
 * a motion name into the skeleton's own name through the motion table, and Play sets loop, speed
 * and colour and hooks up the listeners. From then on the skeleton calls AnimationCompleted, which
 * raises IsEndAnime for the chain conditions, and AnimationEvent, which starts effects and sounds.
 */
namespace Tomoshibi;

/// <summary>What its figure plays, and what the figure calls for while it does.</summary>
public partial class BattleCharacterBase
{
    /// <summary>An animation stretched to this many seconds; 0 for one that runs at its own speed.</summary>
    public virtual float ConstAnimeSpeedTime => m_BattleMotionData is { IsConstAnimTime: true } motion ? motion.ConstAnimTime : 0f;
    public virtual bool IsResetOnChangeAnim => true;

    public virtual bool SetAnim(int index, string? name, BattleEventObjectColor? eventObj) => SetAnim(index == 0 ? m_Anim : m_EffectAnim, name, eventObj);

    /// <summary>True when there is nothing to wait for.</summary>
    public virtual bool SetAnim(Skeleton? anim, string? name, BattleEventObjectColor? eventObj)
    {
        // A null name normally hides the skeleton further down. For players, and actors whose
        // handle asks for it, it becomes the text "null", which is looked up like a motion name;
        // an empty string still hides.
        if (name is null && (this is BattlePlayer
            || Get<BattleExtensionHandle>() is { } handle && handle.IsExceptionHandle(BattleExtensionHandle.ExceptionHandle.ANIM_RESET_IS_NULL)))
            name = "null";
        if (anim == null)
            return true;
        if (string.IsNullOrEmpty(name))
        {
            anim.Node.Active = false;
            return true;
        }

        // The continue mark keeps the running animation and only renews its speed. A name that the
        // skeleton lacks shows the node but starts nothing, so the answer stays true.
        var mapped = motion_anim_mast_Proxy.Get_anim(MotionAnimId, name);
        var hasEnded = true;
        if (mapped == Define.MOTION_ANIM_CONTINUE)
            anim.Speed = AnimeSpeed;
        else
        {
            anim.Node.Active = true;
            if (anim.HasAnimation(mapped))
                hasEnded = Play(anim, mapped, eventObj);
        }
        // Runs over a copy, because an effect that ends in response leaves m_ChildEffects through
        // Forget.
        if (anim == m_Anim)
            foreach (var effect in m_ChildEffects.ToArray())
                if (effect != null)
                    effect.OnParentSetAnim(mapped);
        return hasEnded;
    }

    bool Play(Skeleton anim, string name, BattleEventObjectColor? eventObj)
    {
        // ANIME2_ONLY loops just the effect skeleton. Without motion data the former loop setting
        // stays.
        if (m_BattleMotionData is { } motion)
            anim.Loops = motion.Loop == LOOP_TYPE.LOOP || motion.Loop == LOOP_TYPE.ANIME2_ONLY && anim == m_EffectAnim;
        anim.AnimationName = name;
        if (IsResetOnChangeAnim)
        {
            // Reset drops the listeners, so the main skeleton needs them again; without a reset
            // they are still attached, and listening again would double each call.
            anim.Reset();
            if (anim == m_Anim)
                Listen(anim);
        }
        anim.Speed = AnimeSpeed;
        if (eventObj is not null)
            anim.Color = eventObj.Current;
        // True also for a missing track or one of zero length, since neither gives anything to
        // wait for.
        return anim.Track(0) is not { Length: > 0f };
    }

    /// <summary>A reset figure tells nobody anything.</summary>
    void Listen(Skeleton anim)
    {
        anim.Completed += AnimationCompleted;
        anim.EventReached += AnimationEvent;
    }

    void AnimationCompleted(SkeletonTrack track)
    {
        // With a constant time set, the end of the track does not count as the end of the motion.
        if (ConstAnimeSpeedTime <= 0f)
            IsEndAnime = true;
    }

    void AnimationEvent(SkeletonTrack track, SkeletonEvent called)
    {
        switch (called.Name)
        {
            case "anime_effect" when m_Anim!.HasAnimation(called.Text): PlayAnimeEffect(called); break;
            case "play_effect" when m_BattleEffectData is { IsSpineEffect: true } row: PlayEffect(row, 0f, true); break;
            // Stands before the general "se" case, so the swamp sound replaces the motion's own.
            case "se" when battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(Define.BUFF_ID_SWAMP) is { } swamp && m_Buff?.IsBuff(swamp) == true:
                Battle.SoundManager.PlaySe(Define.SWAMP_SE, Node.LocalPosition, 1f, 1f);
                break;
            case "se" when m_BattleSeData is { } sound && !string.IsNullOrEmpty(sound.SeId):
                Battle.SoundManager.PlaySe(sound.SeId, Node.LocalPosition, sound.Volume, sound.Pitch);
                break;
        }
    }

    void PlayAnimeEffect(SkeletonEvent called)
    {
        var effect = Node.Copy(Battle.AnimeEffectPrefab.Node, Battle.EffectParent).Get<BattleAnimeEffect>()!;
        // Integer 2 takes angle and scale from the root parent; the position is still the actor's
        // own.
        var turned = called.Integer == 2 ? RootParent.Node : Node;
        effect.Init(this, m_Anim!, called.Text, Node.LocalPosition, turned.LocalEulerAngles, turned.LocalScale, MoveSign, OnEffectDelete);
        m_Effects.Add(effect);
    }
}
