/*
 * Starts a person's faces and gestures on the emote player and leads them on from one to the next.
 * The Play methods mostly clear what was there, start a main timeline and its first gesture, and
 * leave the gestures in m_DiffAnimationLabels. StepQueue then watches the gesture at
 * m_PlayDiffAnimIndex and lets MoveNextAnimation start the following one. After the last,
 * m_AnimationLoopRq ends the run with a plain reset; otherwise the person returns to the specified
 * face if one was set, or else to the default one. The order matters, because a reset empties the
 * queue and must come before it is filled.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// A face is a main timeline with up to five gestures beside it, which play one after another; when the last one ends, the face goes back
/// to the one that shows how the person feels about the player.
/// </summary>
public sealed partial class EmoteCtrl
{
    const int Main = 0, Beside = 1;
    const int MOTION_PLEASURE = 5, MOTION_ANGER = 6, MOTION_SAD = 16;

    public bool IsPlayingAnimation() => m_IsAnimate;
    /// <summary>
    /// The names are joined without a separator, so two timelines "a" and "b" come out as "ab".
    /// </summary>
    public string GetPlayingTimeLineName() => string.Concat(m_EmotePlayer.PlayingTimelines);

    public List<string> GetTimelineLabels(int type) => type switch
    {
        Main => [.. m_EmotePlayer.MainTimelines],
        Beside => [.. m_EmotePlayer.DiffTimelines],
        _ => [],
    };

    /// <summary>
    /// Leaves m_AnimationLoopRq, m_IsAnimate and isNoChangeFace alone; whoever calls this sets
    /// those it needs afterwards.
    /// </summary>
    public void ResetAnimationParameter()
    {
        m_EmotePlayer.Pass();
        m_EmotePlayer.PlayTimeline("動作リセット", Beside);
        ClearQueue();
    }

    void ClearQueue()
    {
        // Empties the list object itself, which may be one that a caller handed to PlayAnimation.
        m_DiffAnimationLabels.Clear();
        m_PlayDiffAnimIndex = 0;
        m_AnimateElapseTime = 0f;
    }

    public void PlayDefaultAnimation()
    {
        ResetAnimationParameter();
        DefaultSpeed();
        var viewed = SVO.on_view_chara;
        var motion = 0;
        if (m_CheckTrust)
        {
            // The user's own trust value goes first when it is above 0.
            var trust = viewed.user_trust_state > 0 ? viewed.user_trust_state : viewed.trust_state;
            // Trust counts from 1 and the list from 0, so trust 3 takes expressions[2]. A value
            // outside the list, or a person without a list, keeps motion 0.
            if (viewed.m_chara_mast_VO?.expression is { } expressions && trust >= 1 && trust <= expressions.Count)
                motion = (int)expressions[trust - 1];
        }
        PlayFaceAnimation(chara_anime_mast_Proxy.Get_chara_anim_mast_VO(viewed.voice_key_id, motion));
        m_IsAnimate = isNoChangeFace = false;
    }

    public void SetSpecifiedFaceNameAndAnimation(string faceName, List<string>? animation)
    {
        m_SpecifiedFaceName = faceName;
        m_SpecifiedAnimation = animation;
    }

    /// <summary>Gestures lead back to the own face again.</summary>
    public void ForgetSpecifiedFace() => m_IsSpecifiedFace = false;

    public void PlaySpecifiedAnimation()
    {
        ResetAnimationParameter();
        DefaultSpeed();
        // One row is reused for every specified face, so the loop below also blanks the slots for
        // which the list has no name; otherwise gestures of an earlier face would stay in them.
        m_Specfied_chara_anim_mast.face_name = m_SpecifiedFaceName;
        for (var i = 0; i < OutGameConst.animMasterAnimMaxCount; i++)
            SetSpecfiedCharaAnim(i, m_SpecifiedAnimation is { } names && i < names.Count ? names[i] : "");
        PlayFaceAnimation(m_Specfied_chara_anim_mast);
        m_IsAnimate = isNoChangeFace = false;
    }

    /// <summary>
    /// Counts from 0, so 1 sets action_name2. Anything outside 1 to 4 lands in action_name1, which
    /// is why animMasterAnimMaxCount must not go beyond 5: index 5 would overwrite the first
    /// gesture.
    /// </summary>
    public void SetSpecfiedCharaAnim(int animNum, string animName)
    {
        var row = m_Specfied_chara_anim_mast;
        switch (animNum)
        {
            case 1: row.action_name2 = animName; break;
            case 2: row.action_name3 = animName; break;
            case 3: row.action_name4 = animName; break;
            case 4: row.action_name5 = animName; break;
            default: row.action_name1 = animName; break;
        }
    }

    /// <summary>
    /// Adds to the queue without clearing it, so a reset has to come first. A missing row starts
    /// nothing.
    /// </summary>
    public void PlayFaceAnimation(chara_anime_mast_VO? vo)
    {
        if (vo is null)
            return;
        m_EmotePlayer.PlayTimeline(vo.face_name, Main);
        if (!vo.action_name1.IsNullOrNullStringOrEmpty())
            m_EmotePlayer.PlayTimeline(vo.action_name1, Beside);
        // The first gesture has just been started but is queued as well, because StepQueue watches
        // the entry at index 0 as the one that is playing.
        foreach (var name in (ReadOnlySpan<string>)[vo.action_name1, vo.action_name2, vo.action_name3, vo.action_name4, vo.action_name5])
            if (!name.IsNullOrNullStringOrEmpty())
                m_DiffAnimationLabels.Add(name);
    }

    /// <param name="isNoLoop">Holds the last gesture until another face is asked for.</param>
    public void PlayAnimationByCharAnimeMaster(string chara_id, int motion_id, bool isNoLoop)
    {
        ResetAnimationParameter();
        var row = chara_anime_mast_Proxy.Get_chara_anim_mast_VO(chara_id, motion_id);
        PlayFaceAnimation(row);
        // Without a row the earlier loop request stays in force.
        if (row is not null)
            m_AnimationLoopRq = row.loop;
        // This only sets the mark and never clears it; PlayDefaultAnimation,
        // PlaySpecifiedAnimation and PlayCare do that.
        if (isNoLoop)
            isNoChangeFace = true;
        m_IsAnimate = true;
    }

    public void PlayPreasureAnimation() => PlayAnimationByMotionId(MOTION_PLEASURE);
    public void PlayAngerAnimation() => PlayAnimationByMotionId(MOTION_ANGER);
    public void PlaySadAnimation() => PlayAnimationByMotionId(MOTION_SAD);

    public void PlayAnimationByMotionId(int motionId)
    {
        ResetAnimationParameter();
        PlayAnimationByCharAnimeMaster(SVO.on_view_chara.voice_key_id, motionId, true);
    }

    public void PlayNaviCostumeSleepAnimation(bool isPlaySleepAnime)
    {
        var motions = OutGameConst.NaviCharaSleepEmoteAnimationIds;
        // One of the sleeping motions is picked at random each time; the sad one stands in when
        // sleep is not wanted.
        if (isPlaySleepAnime)
            PlayAnimationByMotionId(motions[Dice.Range(0, motions.Length)]);
        else
            PlaySadAnimation();
    }

    public void PlayAppearAnimation() =>
        PlayNamed(game_const_mast_Proxy.Get_string("EMOTE_APPER_ANIM_MAIN_LABEL"), game_const_mast_Proxy.Get_string("EMOTE_APPER_ANIM_DIFF_LABEL"), false);

    public void PlayArmAppearAnimation() => PlayNamed("平常", "腕タイプ_4", true);

    /// <summary>
    /// The index is written with at least two digits to form the label's ending: 3 becomes "03".
    /// </summary>
    public void PlayShynessAnimation(int index) =>
        PlayNamed(game_const_mast_Proxy.Get_string("EMOTE_SHYNESS_ANIM_MAIN_LABEL") + index.ToString("D2", CultureInfo.InvariantCulture),
            game_const_mast_Proxy.Get_string("EMOTE_SHYNESS_ANIM_DIFF_LABEL"), false);

    /// <summary>
    /// The gesture is both started and queued, so that its end is noticed and MoveNextAnimation can
    /// lead back to a face.
    /// </summary>
    void PlayNamed(string main, string beside, bool isLoop)
    {
        ResetAnimationParameter();
        m_EmotePlayer.PlayTimeline(main, Main);
        m_EmotePlayer.PlayTimeline(beside, Beside);
        m_DiffAnimationLabels.Add(beside);
        m_AnimationLoopRq = isLoop;
        m_IsAnimate = true;
    }

    // Somebody cares for the lantern: short, longer, and until the wick burns evenly.

    public void PlaySexAppealAnimation_Short1() => PlayCare("お手入れ用01", "お手入れ用A");
    public void PlaySexAppealAnimation_Short2() => PlayCare("お手入れ用02", "お手入れ用B");
    public void PlaySexAppealAnimation_Long() => PlayCare("お手入れ用03", "お手入れ用C");

    /// <summary>
    /// Nothing is reset here: gestures already queued stay ahead of the new label, and the position
    /// in the queue is kept. The label is only queued, while another timeline is started beside the
    /// face.
    /// </summary>
    void PlayCare(string main, string queued)
    {
        m_EmotePlayer.PlayTimeline(main, Main);
        m_EmotePlayer.PlayTimeline("頬染表示", Beside);
        m_DiffAnimationLabels.Add(queued);
        m_AnimationLoopRq = m_IsAnimate = true;
        isNoChangeFace = false;
    }

    /// <summary>What somebody carries: the lantern in the hand, or put away.</summary>
    public void SetVisibleSword(bool visible) =>
        m_EmotePlayer.PlayTimeline(game_const_mast_Proxy.Get_string(visible ? "EMOTE_SWORD_VISIBLE_DIFF_LABEL" : "EMOTE_SWORD_INVISIBLE_DIFF_LABEL"), Beside);

    /// <summary>The list becomes the driver's own.</summary>
    public void PlayAnimation(string mainAnimLabel, List<string>? diffAnimLabel, bool isLoop) => PlayAnimation(mainAnimLabel, diffAnimLabel, isLoop, Main);

    /// <param name="animationFlag">Other than 0 leaves what plays as it is and starts everything beside it.</param>
    public void PlayAnimation(string mainAnimLabel, List<string>? diffAnimLabel, bool isLoop, int animationFlag)
    {
        // Flag 0 replaces everything that plays. Any other flag only empties the queue, and the
        // main label and first gesture are then both started with that flag.
        if (animationFlag == Main)
            ResetAnimationParameter();
        else
            ClearQueue();
        m_EmotePlayer.PlayTimeline(mainAnimLabel, animationFlag);
        TakeQueue(diffAnimLabel, animationFlag == Main ? Beside : animationFlag);
        m_AnimationLoopRq = isLoop;
        m_IsAnimate = true;
    }

    public void PlayAnimation(string mainAnimLabel, string diffAnimLabel, bool isLoop)
    {
        ResetAnimationParameter();
        if (mainAnimLabel != "")
            m_EmotePlayer.PlayTimeline(mainAnimLabel, Main);
        // The label gets a new list of its own, so a later reset empties nothing that belongs to
        // the caller. An empty label leaves the queue empty.
        if (diffAnimLabel != "")
            TakeQueue([diffAnimLabel], Beside);
        m_AnimationLoopRq = isLoop;
        m_IsAnimate = true;
    }

    /// <summary>
    /// Queues nothing. With flag 0 the queue is empty afterwards, so StepQueue has no end to notice
    /// and no face follows by itself; with another flag the gestures already queued go on.
    /// </summary>
    public void PlayAnimation(string sLabel, int iFlag, bool isLoop)
    {
        if (iFlag == Main)
            ResetAnimationParameter();
        m_EmotePlayer.PlayTimeline(sLabel, iFlag);
        m_AnimationLoopRq = isLoop;
        m_IsAnimate = true;
    }

    /// <summary>Afterwards the person returns to the given face instead of the own one. Both lists become the driver's own.</summary>
    public void PlayAnimation(string mainAnimLabel, List<string>? diffAnimLabel, string returnAnimLabel, List<string>? returnAnimation, bool isNoLoop)
    {
        // Stays set after this run, so later gestures return to the given face too, until
        // ForgetSpecifiedFace is called.
        m_IsSpecifiedFace = true;
        ResetAnimationParameter();
        if (mainAnimLabel != "")
            m_EmotePlayer.PlayTimeline(mainAnimLabel, Main);
        TakeQueue(diffAnimLabel, Main);
        // Goes into the loop request: when it is true the run ends with a reset, and the given
        // face is returned to only when it is false.
        m_AnimationLoopRq = isNoLoop;
        m_IsAnimate = true;
        // The return list is kept as it is until the face is played. It must not be the same
        // object as the gesture list, which is emptied by the next reset.
        SetSpecifiedFaceNameAndAnimation(returnAnimLabel, returnAnimation);
    }

    void TakeQueue(List<string>? labels, int flag)
    {
        if (labels is null)
            return;
        // The list is taken over and not copied, and it must not be the one already in use, since
        // the reset before this call would have emptied it. Null keeps the present queue.
        m_DiffAnimationLabels = labels;
        if (labels.Count > 0)
            m_EmotePlayer.PlayTimeline(labels[0], flag);
    }

    /// <summary>False when a loop made room for the next gesture; the rest of the frame's work waits then.</summary>
    bool StepQueue()
    {
        m_AnimateElapseTime += Clock.Delta;
        // With an empty queue there is nothing to end, so the person stays as she is until another
        // call.
        if (m_DiffAnimationLabels.Count == 0)
            return true;
        var label = m_DiffAnimationLabels[m_PlayDiffAnimIndex];
        var isLast = m_PlayDiffAnimIndex == m_DiffAnimationLabels.Count - 1;
        // A looping timeline never ends by itself, so with [a, b] and a looping, b is started at
        // once.
        if (!isLast && m_EmotePlayer.IsLoopTimeline(label))
        {
            MoveNextAnimation();
            return false;
        }
        // The last gesture is held while isNoChangeFace is set. Otherwise a gesture gives way when
        // it has stopped or has run longer than LOOP_ANIM_END_TIME, which is also what ends a last
        // one that loops.
        if ((!isLast || !isNoChangeFace) && (!m_EmotePlayer.IsTimelinePlaying(label) || m_AnimateElapseTime > LOOP_ANIM_END_TIME))
            MoveNextAnimation();
        return true;
    }

    void MoveNextAnimation()
    {
        if (m_PlayDiffAnimIndex + 1 < m_DiffAnimationLabels.Count)
        {
            m_EmotePlayer.PlayTimeline(m_DiffAnimationLabels[++m_PlayDiffAnimIndex], Beside);
            // The time limit counts for each gesture anew.
            m_AnimateElapseTime = 0f;
        }
        else if (m_AnimationLoopRq)
        {
            // The loop request is looked at before the faces, so neither the specified nor the
            // default face is started in this case.
            ResetAnimationParameter();
            m_IsAnimate = false;
        }
        else if (m_IsSpecifiedFace)
            PlaySpecifiedAnimation();
        else
            PlayDefaultAnimation();
    }
}
