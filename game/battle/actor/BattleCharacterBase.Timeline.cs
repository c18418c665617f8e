/*
 * Drives an actor through its current motion. UpdateMotion adds to the mode time, has
 * GetMotionAndAnyData look up the rows for that time, and compares them with the rows of the last
 * call. Changed rows go to the helpers in a set order: old move and attack end, then motion, chain
 * and new move begin, then animation, effects, colour, turning and sound follow, and Strike comes
 * last. FindFollowUp picks the blow that a hit carries on through this actor, and Strike hands it
 * to the collider after the blows that are due. The m_Battle...Data fields carry the rows from one
 * call to the next.
 */
namespace Tomoshibi;

/// <summary>
/// Turns the rows of a motion into what is seen, done and heard. A row counts as changed when it is another one, not when it looks different.
/// </summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Least value that Animate gives the end count of a motion that doesn't loop, so an animation
    /// with nothing left still gets 0.03 and not 0.
    /// </summary>
    const float ShortestAnimation = 0.03f;

    public void UpdateMotion(float time)
    {
        m_ModeTime += time;
        UpdateDamageTime(time);
        // Without rows the mode time and the damage times have still run on, but the rows of the
        // last call stay in their fields.
        if (m_BattleMotion is not { Datas.Count: > 0 })
            return;

        // Taken before the lookup, which writes several of these fields directly; afterwards the
        // old rows could no longer be compared or ended.
        var (oldMove, oldAttack, oldEffect, oldRot, oldMotion, oldColor, oldChain, oldSe) =
            (m_BattleMoveData, m_BattleAttackData, m_BattleEffectData, m_BattleRotData,
                m_BattleMotionData, m_BattleColorData, m_BattleChainData, m_BattleSeData);
        List<BattleAttackData>? attacks = null;
        var rot = oldRot;
        GetMotionAndAnyData(m_Mode, m_ModeTime, out m_BattleMotionData, ref m_BattleChainData, out var move, oldAttack, ref attacks, oldEffect, out var effects,
            out m_BattleColorData, ref rot, out m_BattleSeData, out m_BattleSkill);
        var followUp = FindFollowUp(move);
        // Read once, before move rows end or begin, so the centres set below refer to where the
        // actor stood at the start of this step.
        var position = Node.Position;

        // EndMoveData runs only if the row changed, and its answer is passed on to StartMoveData,
        // so the old move has to end first.
        var hasPrevMoveTime = move != oldMove && EndMoveData(oldMove, isTimeOut: true);
        if (IsAttackEnable && oldAttack is not null && m_AttackCollider != null)
        {
            // A follow-up other than the old blow comes first, then the first blow due, then none.
            // With old blow A, A still due and no follow-up, next is A and nothing ends; with
            // follow-up B, A ends in favour of B.
            var next = followUp is not null && followUp != oldAttack ? followUp : attacks is { Count: > 0 } ? attacks[0] : null;
            if (next != oldAttack)
                m_AttackCollider.EndAttackData(oldAttack, next);
        }
        // Must come before Strike, which takes the attack's centre from the positions that
        // ChangeMotion sets.
        if (m_BattleMotionData != oldMotion)
            ChangeMotion(oldMotion, position);
        if (m_BattleChainData != oldChain)
            ChangeChain(oldChain);
        if (move != oldMove && move is not null)
            StartMoveData(move, hasPrevMoveTime);
        Animate(oldMotion);
        UpdateEffectData(oldEffect, effects);
        // A step of 0 paints even if the colour row is the same as before.
        if (time == 0f || m_BattleColorData != oldColor)
            Paint();
        StartRotData(oldRot, rot);
        Sound(oldSe, time);
        if (m_AttackCollider != null)
            Strike(attacks, followUp, oldAttack, oldMotion, position);
    }

    /// <summary>What a hit goes on doing while it throws this actor about: the first that applies.</summary>
    BattleAttackData? FindFollowUp(BattleMoveData? move)
    {
        // No follow-up at the very start of a mode, outside a damage mode, without a hit, or in
        // co-op when another program computes the root attacker's hits.
        if (m_ModeTime <= 0f || Battle.IsCoop && m_DamageRootAttacker != null && !m_DamageRootAttacker.IsAttackEnable
            || !IsDamageMode || m_DamageData is not { } hit)
            return null;
        // With a step of 0.02, a mode time of 0.02 is still the first frame and 0.04 is past it.
        var isPastFirstFrame = m_ModeTime > GameDeltaTime;
        // A hit with WallDamage2 never falls back to m_WallDamage, even when the test inside
        // fails; it goes on to the field, camera, ground and body cases.
        if (hit.WallDamage2 is { } second)
        {
            if (isPastFirstFrame && (move is null || IsPushedIntoWall(hit, move)))
                return second;
        }
        else if (hit.m_WallDamage is { } wall && OldIsWall)
            return wall;
        if (hit.m_WallDamageFieldOn is { } field && OldIsWall && Battle.Map.FieldDisp)
            return field;
        if (hit.m_CameraSideDamage is { } side && !Battle.BattleCamera.IsInScreen(this))
            return side;
        if (hit.m_GroundDamage is { } ground && OldIsGround && isPastFirstFrame)
            return ground;
        return hit.m_BodyBullet;
    }

    /// <summary>
    /// Tells whether the throw drives the actor towards a wall that it touches. Only x depends on
    /// MoveSign: DamageMoveX 2, move.X 1 and MoveSign -1 give x = -2, which needs the left wall or
    /// a caught wall. A direction of 0 matches no wall.
    /// </summary>
    bool IsPushedIntoWall(BattleAttackData hit, BattleMoveData move)
    {
        var x = hit.DamageMoveX * move.X * MoveSign;
        var z = hit.DamageMoveZ * move.Z;
        return x > 0f && (IsOldRightWall || IsOldCaughtWall) || x < 0f && (IsOldLeftWall || IsOldCaughtWall)
            || z > 0f && (IsOldBottomWall || IsOldCaughtWall) || z < 0f && (IsOldTopWall || IsOldCaughtWall);
    }

    void ChangeMotion(BattleMotionData? old, Vector3 position)
    {
        if (m_BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.NO_UPDATE_MOTION_POS) != true)
            m_MotionCenterPos = position;
        // Moves only when the motion's id changes, so a later row of the same motion keeps the
        // point where the motion began.
        if (old is null || old.Id != m_BattleMotionData?.Id)
            m_BoneMoveAnimCenterPos = position;
        m_TimeScaleCtrl?.OnChangeMotion(old, m_BattleMotionData);
    }

    /// <summary>Chain time begins anew where another window of the same chain takes over.</summary>
    void ChangeChain(BattleChainData? old)
    {
        m_ChainDataRandom = Dice.Range(0f, 1f);
        m_ChainEnable = true;
        // If the old window ended at 0.4 and the new one has the same id, chain time starts at
        // 0.4; otherwise at 0.
        m_ChainStartTime = old is not null && old.Id == m_BattleChainData?.Id ? old.EndTime : 0f;
        if (CharacterType != CHARACTER_TYPE.PLAYER)
            return;
        var arrows = m_BattleChainData?.GetJustArrow(CheckCondition) ?? default;
        // With the same arrows as before the ring is left as it is, not shown anew.
        if (old is not null && old.GetJustArrow(CheckCondition).IsEqueal(arrows))
            return;
        if (arrows.IsEqueal(default))
        {
            if (m_EffectComboRing != null && !m_EffectComboRing.IsEnd)
                m_EffectComboRing.Close();
        }
        else if (BattleUI.Instance != null)
        {
            m_EffectComboRing = BattleUI.Instance.ComboRing;
            // The callback drops the reference, so a later change of chain doesn't try to close a
            // ring that is done.
            m_EffectComboRing.Show(this, arrows.Is2Arrow, arrows.Is4Arrow, arrows.Is6Arrow, arrows.Is8Arrow, arrows.IsJust, () => m_EffectComboRing = null);
        }
    }

    void Animate(BattleMotionData? old)
    {
        if (m_BattleMotionData is not { } motion)
        {
            // With no motion row the layers are cleared when the motion has just gone or at mode
            // time 0, not at every step after that.
            if (old is null && m_ModeTime != 0f)
                return;
            IsEndAnime = SetAnim(0, null, m_AnimColor[0]);
            SetAnim(1, null, m_AnimColor[1]);
            m_IsEndAnimCount = -1f;
            return;
        }
        if (motion == old)
            return;
        IsEndAnime = SetAnim(0, motion.AnimeId, m_AnimColor[0]);
        SetAnim(1, motion.AnimeId2, m_AnimColor[1]);
        if (m_EffectAnim != null && m_EffectAnim.Node.Active)
        {
            m_EffectAnim.Node.LocalPosition = EffectAnimOffset;
            m_AnimShift?.SetOffset(1, m_EffectAnim.Node.LocalPosition);
        }
        // A constant time overrides the animation's own. Otherwise a loop gets -1, and the rest
        // get the time left divided by speed: 1.2 left at speed 2 gives 0.6. A speed of 0 or less
        // counts as 1, which avoids dividing by zero.
        if (ConstAnimeSpeedTime > 0f)
            (m_IsEndAnimCount, IsEndAnime) = (ConstAnimeSpeedTime, false);
        else
            m_IsEndAnimCount = motion.Loop == LOOP_TYPE.LOOP ? -1f
                : Math.Max(GetAnimEndCount(m_Anim) / (motion.AnimeSpeed <= 0f ? 1f : motion.AnimeSpeed), ShortestAnimation);
        // A row without an animation leaves the buff flags set, so they wait for the next motion
        // that has one.
        if (motion.AnimeId.IsNullOrNullStringOrEmpty())
            return;
        if (m_IsShowBuffInNextMotion)
            ShowBuffEffect(true, false);
        if (m_IsShowBuffIconInNextMotion)
            ShowBuffIcon(true, false);
    }

    /// <summary>How far before or behind the body the second layer lies.</summary>
    Vector3 EffectAnimOffset =>
        m_BattleMotionData is { } motion ? new(0f, 0f, motion_anim_mast_Proxy.Get_anim_offset(Id, motion.AnimeId2, motion.Anime2Offset)) : default;

    void Paint()
    {
        if (m_BattleColorData is not { } row)
        {
            // Without a colour row, layers that aren't white go back to white with no fade. The
            // test on Current keeps white layers from being set again.
            foreach (var color in m_AnimColor)
                if (color is not null && color.Current != Color.White)
                {
                    color.ColorToUpdate(Color.White, 0f, 1f);
                    ShowShadow(true);
                }
            return;
        }
        // A negative TargetAnim paints both layers, 1 the body and 2 the second layer. The shadow
        // goes with the body alone and is hidden when the row's alpha is 0.
        if (m_AnimColor[0] is { } body && (row.TargetAnim is < 0 or 1))
        {
            body.ColorToUpdate(row.Color, row.FadeTime, 1f);
            ShowShadow(row.Color.A != 0f);
        }
        if (m_AnimColor[1] is { } layer && (row.TargetAnim is < 0 or 2))
            layer.ColorToUpdate(row.Color, row.FadeTime, 1f);
    }

    void ShowShadow(bool isShown)
    {
        if (m_Shadow != null)
            m_Shadow.Active = isShown;
    }

    void Sound(BattleSeData? old, float time)
    {
        // A change to null also goes through PlaySe, which stops the remembered loop. A repeating
        // row sounds when this step crosses a multiple of its Time: with Time 0.5, going from 0.99
        // to 1.02 turns 1 into 2 and plays once.
        if (m_BattleSeData != old)
            PlaySe(m_BattleSeData);
        else if (m_BattleSeData is { Repeat: true, Time: > 0f } again && (int)(m_ModeTime / again.Time) != (int)((m_ModeTime - time) / again.Time))
            PlaySe(again);
        // Hangs on touching the wall, not on a change of row; passing true skips the trigger test
        // in PlaySe.
        if (OldIsWall && m_BattleSeData is { Type: SE_TYPE.ON_WALL })
            PlaySeInner(m_BattleSeData, true);
    }

    /// <summary>Hands the blows that are due to the collider, and after them what a hit goes on doing through this actor.</summary>
    void Strike(List<BattleAttackData>? attacks, BattleAttackData? followUp, BattleAttackData? oldAttack, BattleMotionData? oldMotion, Vector3 position)
    {
        var isNewMotion = (oldMotion?.Id ?? 0) != (m_BattleMotionData?.Id ?? 0);
        // The same single blow in the same motion goes on without a Reset of the collider; only
        // its centre follows the actor.
        if (IsAttackEnable && !isNewMotion && followUp is null && attacks is { Count: 1 } && attacks[0] == oldAttack)
        {
            m_BattleAttackData = oldAttack;
            m_LastAttackCenterPos = position;
            return;
        }
        // A blow may kill or change whoever walks this list, and the table uses it again for the next asker.
        BattleAttackData[] due = attacks is { Count: > 0 } ? [.. attacks] : [];
        // Runs at least once, so with nothing due a null row can reach Reset and clear the
        // collider. With two blows due and a follow-up, rounds 0 and 1 take the blows and round 2
        // the follow-up, which is then set to null and ends the loop.
        for (var i = 0; i == 0 || i < due.Length || followUp is not null; i++)
        {
            var (attacker, skill) = (this, m_BattleSkill);
            if (i < due.Length)
                m_BattleAttackData = due[i];
            else if (followUp is not null)
            {
                m_BattleAttackData = followUp;
                // The follow-up counts as the work of whoever hit this actor, with that attacker's
                // skill, and not as this actor's own.
                attacker = m_DamageAttacker != null ? m_DamageAttacker : m_DamageRootAttacker;
                skill = m_DamageAttackerSkill;
                followUp = null;
            }
            else
                m_BattleAttackData = null;
            var row = m_BattleAttackData;

            // Where this program doesn't compute the actor's hits, only blows aimed at MY_PET
            // reach the collider, and one still held there is cleared once nothing is due.
            if (!IsAttackEnable)
            {
                if (due.Length == 0 && m_AttackCollider!.AttackData?.GetTargetRegion(this) == REGION.MY_PET)
                    m_AttackCollider.Reset(this, attacker, null, skill, AttackTargetLayer, RootParent.OnAttackHit);
                if (row is not null && row.GetTargetRegion(this) != REGION.MY_PET)
                    continue;
            }
            // In a new motion even the same row is handed over again.
            if (!isNewMotion && row == oldAttack)
                continue;
            m_LastAttackCenterPos = row is null ? position : row.Shape.ShapeType == ATTACK_SHAPE.LINE_TO_MOVE_3D ? m_MotionCenterPos : m_BoneMoveAnimCenterPos;
            // A body bullet or bound blow reports its hits to the attacker's root, not to the
            // actor being thrown about.
            var owner = row is not null && (row.IsBodyBullet || row.IsBoundAttackData) && attacker != null ? attacker.RootParent : RootParent;
            m_AttackCollider!.Reset(this, attacker, row, skill, AttackTargetLayer, owner.OnAttackHit);
        }
        if (m_BattleAttackData is not null && m_BattleAttackData == oldAttack)
            m_LastAttackCenterPos = position;
    }

    public virtual void UpdateDamageTime(float time)
    {
        m_DamageCount -= time;
        var isHeld = HasBuff(BUFF_ID.STUN) || HasBuff(BUFF_ID.PIYORI) || HasBuff(BUFF_ID.CHARM) || HasBuff(BUFF_ID.SLEEP);
        // Grows only while the actor is in damage and free of the four holding buffs; any break
        // sets it back to 0.
        m_DamageTotalTime = IsDamage && !isHeld && m_Mode != CHARA_MODE.QUELMIRA_DANCE ? m_DamageTotalTime + time : 0f;
    }

    /// <summary>
    /// Time left on track 0, never below 0. A missing skeleton or track gives 0, which Animate
    /// raises to its minimum.
    /// </summary>
    public static float GetAnimEndCount(Skeleton? anim) => anim != null && anim.Track(0) is { } track ? Math.Max(track.Length - track.Time, 0f) : 0f;

    public void UpdateEffectData(BattleEffectData? oldEffectData, List<BattleEffectData>? effectDatas)
    {
        if (effectDatas is null)
        {
            m_BattleEffectData = null;
            return;
        }
        if (effectDatas.Count == 1 && effectDatas[0] == oldEffectData)
        {
            m_BattleEffectData = oldEffectData;
            return;
        }
        // An effect can end the motion, and the table uses the list again.
        foreach (var row in effectDatas.ToArray())
        {
            // Set before PlayEffect, so the field already names this row while the effect starts.
            // After several rows the last one stays.
            m_BattleEffectData = row;
            if (row != oldEffectData)
                PlayEffect(row, m_ModeTime, false);
        }
    }

    public void EndEffectData(BattleEffectData? oldEffectData, bool isTimeOut) => m_BattleEffectData = null;

    /// <summary>
    /// With isRecoverInNextMotion the display comes back by itself: Animate calls this with true
    /// and false at the next motion that has an animation, which also clears the flag.
    /// </summary>
    public void ShowBuffEffect(bool isShow, bool isRecoverInNextMotion)
    {
        m_Buff?.ShowBuffEffect(isShow);
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.ShowBuffIcon(isShow);
        m_IsShowBuffInNextMotion = isRecoverInNextMotion;
        // Loops over a copy, so a bullet that leaves m_BulletList meanwhile can't break the loop.
        foreach (var bullet in m_BulletList.ToArray())
            if (bullet != null && bullet.Get<BattleBulletBuffCtrl>() is { } control)
                control.OnShowBuffEffect(bullet, isShow);
    }

    /// <summary>
    /// Touches the icon alone, and keeps its own flag so that Animate can bring it back apart from
    /// the effects.
    /// </summary>
    public void ShowBuffIcon(bool isShow, bool isRecoverInNextMotion)
    {
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.ShowBuffIcon(isShow);
        m_IsShowBuffIconInNextMotion = isRecoverInNextMotion;
    }
}
