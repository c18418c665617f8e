/*
 * Turns a resolved hit into what is seen, heard and felt. ShowHitEffects picks and places the
 * pictures, while FeelHit runs the rest in order: hit stop, camera shake, push, sound and the
 * small HP bar. Pictures and sounds come from two separate chains of cases in which the first
 * match wins, so a new kind of hit needs a place in both. A hit may lack its row or its attacker,
 * and each step decides for itself what it can still do then.
 */
using System.Globalization;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi;

/// <summary>What one sees, hears and feels of a hit.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Serves both as the shake strength of a hit taken on super armour and as the distance moved
    /// in PushBack, so a change here alters both.
    /// </summary>
    const float Pushed = 0.1f;

    /// <summary>
    /// Added to the place of the hit; the two differ in the sign of y and z, which puts the effect
    /// on one side of the character or the other.
    /// </summary>
    static readonly Vector3 s_InFront = new(0f, 0.2f, -1f), s_Behind = new(0f, -0.2f, 1f);

    static float AnyTurn => Dice.Range(0f, 360f);

    bool IsSwitchingOut => this is BattlePlayer player && player.IsSwitchOutFlag;

    void ShowHitEffects(Hit hit)
    {
        var (row, result) = (hit.Row, hit.Result);
        // Only in coop may the root attacker stand in for a missing attacker. With no owner
        // nothing is drawn, not even the critical effect.
        var owner = hit.Arg.Attacker != null ? hit.Arg.Attacker : Battle.IsCoop ? hit.Arg.RootAttacker : null;
        if (owner == null)
            return;
        string? effect = null, anime = null;
        // These defaults hold for every case that doesn't set its own. Play reads place, offset
        // and sign from here when it is called, so it must run after the cases below.
        var (place, offset, scale, sign, angle, timeScale, parent) = (hit.Place, Vector3.Zero, Vector3.One, 0f, 0f, 1f, Battle.EffectParent);
        var toOwner = owner.IsLeft ? 1f : -1f;
        if (IsSwitchingOut)
        {
        }
        else if (result.m_IsGuard || result.m_IsBulletGuard || result.m_IsTakenRateEffect)
        {
            effect = GuardBuffEffect(result);
            // A row that returns damage lets BattleUtili decide the side; otherwise the sign
            // follows the owner, 1 when he is left and -1 when he is not.
            sign = (row is not null && row.DamageReturn != DAMAGE_RETURN_TYPE.NON
                ? BattleUtili.IsDamageReturnLeft(hit.Arg.Attacker, row, this, false) : !owner.IsLeft) ? -1f : 1f;
            (offset, scale) = (s_InFront, new(sign, 1f, 1f));
        }
        else if (result.m_IsExGuard)
        {
            (effect, anime, sign) =
                (Define.EX_GUARD_EFFECT, string.Format(CultureInfo.InvariantCulture, Define.EX_GUARD_ANIME_FORMAT, Dice.Range(1, 5)), toOwner);
            (offset, scale) = (new(Dice.Range(-0.1f, 0.1f), Dice.Range(0.15f, 0.25f), -1f), new(sign, 1f, 1f));
        }
        else if (hit.IsArmor || hit.IsIdleClearing || row is null)
        {
        }
        else if (row.IsHeal)
        {
            (effect, parent, place, sign, angle, timeScale) = (row.HitEffect, Node, default, 1f, IsLeft ? -1f : 1f, owner.m_GameTimeScaleSelf);
        }
        else
        {
            (effect, sign) = (row.HitEffect, -toOwner);
            // The sign mirrors the angle with the owner's side: a row angle of 30 becomes -30 for
            // a left owner and stays 30 for a right one.
            angle = (MathUtil.IsNear(row.HitEffectAngle, Define.HIT_EFFECT_RANDOM_ANGLE) ? AnyTurn : row.HitEffectAngle) * sign;
            var size = 1f;
            // Replaces the picture and levels its angle but keeps the sign. It comes before the
            // break case, so IsBreak wins when both apply.
            if (hit.Has(GUARD_INVALID) && result.m_IsGuardBreak && !string.IsNullOrEmpty(row.GuardInvalidHitEffect))
                (effect, angle) = (row.GuardInvalidHitEffect, 0f);
            if (hit.IsBreak)
                (effect, angle, sign, size) = (Define.GUARD_BREAK_EFFECT, 0f, toOwner, 0.5f);
            (offset, scale) = (hit.Has(BACK_HIT_EFFECT_POSITION) ? s_Behind : s_InFront, new Vector3(sign, 1f, 1f) * size);
        }

        void Play(string name, Node under, string? motion, float turn, Vector3 grown, float speed, int order)
        {
            // The manager may have no instance to give; then this one picture is skipped and the
            // others still get their turn.
            var shown = Battle.EffectManager.GetInstance(name);
            if (shown == null)
                return;
            shown.Node.SetParent(under, keepWorldPlace: false);
            shown.Init(motion, 1f, speed, 0f, place + offset, new(0f, 0f, turn), sign, EFFECT_TURN_TYPE.NON, grown, Color.White, owner, false, false, null);
            var mesh = shown.Get<Renderer>();
            if (mesh != null)
                mesh.SortingOrder = order;
        }

        if (!string.IsNullOrEmpty(effect))
        {
            Play(effect, parent, anime, angle, scale, timeScale, 1);
            // The element's picture and sound come on top of the main effect, and only for hits
            // that go back to a player and do damage.
            if (hit.Arg.RootAttacker is BattlePlayer && !hit.IsNoDamage && result.m_ElementBuffIdHash != 0)
            {
                // The buff in the result is preferred; without its parameters they are looked up
                // in the master table by hash. Parameter 0 names the effect, parameter 1 the
                // sound, and an empty one is skipped.
                var words = result.m_ElementBuff?.m_ParamCtrl
                    ?? BattleParamCtrl.From(battle_buff_mast_Proxy.Get_buff_mast_VO_From_hash(result.m_ElementBuffIdHash)?.param);
                if (words?.TryGetStringParam(0, "") is { Length: > 0 } element)
                    Play(element, Battle.EffectParent, anime, angle, scale, 1f, 1);
                if (words?.TryGetStringParam(1, "") is { Length: > 0 } sound)
                    Battle.SoundManager.PlaySe(sound, hit.Place, 1f, 1f);
            }
            // Goes by the effect's name: the common guard effect leaves the collider unmarked,
            // while a guard buff with its own look marks it.
            if (hit.Arg.Attacker != null && hit.Arg.Attacker.m_AttackCollider != null && effect != Define.GUARD_EFFECT)
                hit.Arg.Attacker.m_AttackCollider.IsHitEffectDisplayed = true;
        }
        // Stands outside the check above, so a critical shows even where no main effect was
        // chosen, as on armour. Its sorting order is 2 against 1 for the rest.
        if (result.m_IsCritical || result.m_IsFatal)
            Play(Define.CRITICAL_EFFECT, Battle.EffectParent, null, AnyTurn, Vector3.One, 1f, 2);
    }

    /// <summary>A buff that guards may name another look.</summary>
    string GuardBuffEffect(BattleDamageUtili.DamageResult result)
    {
        // Among several guard buffs the one that ends first gives the look. A taken-rate effect
        // alone finds no buff here and gets the common guard effect.
        var guard = result.m_IsGuard ? m_Buff?.GetBuffDataTimeMin(BUFF_ID.GUARD)
            : result.m_IsBulletGuard ? m_Buff?.GetBuffDataTimeMin(BUFF_ID.GUARD_FROM_BULLET)
            : null;
        return guard?.TryGetStringParam(0, Define.GUARD_EFFECT) ?? Define.GUARD_EFFECT;
    }

    /// <summary>
    /// Without a row there is neither hit stop nor shake, but push, sound and HP bar still follow.
    /// </summary>
    void FeelHit(Hit hit, bool isCounter)
    {
        if (hit.Row is { } row)
        {
            StopAtHit(hit, row, isCounter);
            ShakeCamera(hit, row, isCounter);
        }
        // Sets track 0 back to its start, so each guarded hit plays the motion from the beginning
        // while the buff lasts.
        if (hit.Result.m_IsGuard && HasBuff(BUFF_ID.REWIND_ON_GUARD) && m_Anim != null && m_Anim.Track(0) is { } track)
            track.Time = 0f;
        PushBack(hit);
        SoundHit(hit);
        if (hit.IsNoDamage || m_BattleUiMiniHp == null || IsPVPNoDamage)
            return;
        // The bar closes at zero HP. Otherwise it gets no offset without an attacker, zero while
        // thrown, and else the hit's own place relative to the node.
        if (Hp <= 0f)
            m_BattleUiMiniHp.Close();
        else
            m_BattleUiMiniHp.Show(hit.Arg.Attacker == null ? null : IsThrown ? Vector3.Zero : hit.OwnPlace - Node.Position);
    }

    /// <summary>
    /// Sets the stop of the one hit first, then that of the attacker and, for players and
    /// countering bullets, of the enemies as well.
    /// </summary>
    void StopAtHit(Hit hit, BattleAttackData row, bool isCounter)
    {
        var (result, attacker) = (hit.Result, hit.Arg.Attacker);
        var shake = Vector3.Zero;
        if (!result.IsAnyGuard)
        {
            var turn = AnyTurn;
            // Sine and cosine of one random turn give a shake in any direction whose length is the
            // strength. Any guard leaves it at zero.
            var strength = !hit.IsArmor && result.m_IsSuperArmor && !hit.Has(NO_DAMAGE_HIT_STOP) ? Pushed : row.CharaVib * Battle.DebugCharaVib;
            shake = new(MathF.Sin(turn) * strength, MathF.Cos(turn) * strength, 0f);
        }
        // A counter is asked first, so it keeps at least its minimum even on a guard that would
        // otherwise give 0. A plain guard uses the row's time.
        var time = isCounter ? Math.Max(row.HitStopTime, Define.COUNTER_HITSTOP_TIME) : result.m_IsExGuard || result.m_IsBulletGuard ? 0f : row.HitStopTime;
        // The motion may replace the time by its own parameter 0. That value reaches this
        // character only with PLAYER_HIT_STOP, and the attacker only when the hit was guarded.
        var held = m_BattleMotionData?.TryGetFloatInvalidParam(0, time) ?? time;
        var own = m_BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.PLAYER_HIT_STOP) == true ? held : time;
        // Armour overrides the choice above: the extra is added to the plain time, not to the
        // motion's. Once he is in a damage state, only the narrow DOWN case still gets an extra.
        if (result.m_IsSuperArmor || result.m_IsArmor)
        {
            if (!IsDamage)
                own = time + Battle.GameConstSuperArmerHitStop;
            else if (Invalid == INVALID_TYPE.DOWN && attacker is BattlePlayer
                && hit.Arg.RootAttacker is BattlePlayer { MotionType: Tomoshibi.CharacterType.DAMAGE }
                && attacker.m_Mode is CHARA_MODE.ATTACK1_2 or CHARA_MODE.ATTACK1_2_MODE_CHANGE)
                own = time + Battle.GameConstDownArmerHitStopForDamageType;
        }
        SetHitStop(own, shake);

        // From here on only others are stopped, so a target-only row ends with the character just
        // handled.
        if (attacker == null || row.IsHitStopTargetOnly)
            return;
        var theirs = result.IsAnyGuard ? held : time;
        var isBullet = attacker.CharacterType == CHARACTER_TYPE.BULLET;
        if (attacker.CharacterType == CHARACTER_TYPE.PLAYER || (isBullet && isCounter))
        {
            attacker.SetHitStop(theirs, default);
            if (isBullet && attacker.Get<BattleExtensionHandle>() is var handle && handle != null
                && handle.IsExceptionHandle(BattleExtensionHandle.ExceptionHandle.COUNTER_HITSTOP_AND_PARENT))
                attacker.RootParent.SetHitStop(time, default);
            // Those already stopped keep the stop they have. The copy keeps the loop valid should
            // the list change meanwhile.
            foreach (var enemy in Battle.Enemies.ToArray())
                if (enemy != null && !enemy.IsHitStop)
                    enemy.SetHitStop(time, default);
        }
        else if (!isBullet)
            attacker.SetHitStop(theirs, default);
    }

    void ShakeCamera(Hit hit, BattleAttackData row, bool isCounter)
    {
        var attacker = hit.Arg.Attacker;
        // A player must be on one side of the hit. The attacker is judged by his root parent, so a
        // player's bullet counts as well.
        if (attacker == null || (attacker.RootParent.CharacterType != CHARACTER_TYPE.PLAYER && CharacterType != CHARACTER_TYPE.PLAYER)
            || !hit.Arg.IsCameraVib || hit.IsArmor)
            return;
        // A counter passes even with zeros in the row, because the minimum values below replace
        // them.
        if (!isCounter && (row.CameraVib <= 0f || row.CameraVibTime <= 0f))
            return;
        var (strength, time) = isCounter
            ? (Math.Max(row.CameraVib, Define.COUNTER_CAMERAVIB_Y), Math.Max(row.CameraVibTime, Define.COUNTER_CAMERAVIB_TIME))
            : (row.CameraVib, row.CameraVibTime);
        Battle.BattleCamera.SetVib(new Vector3(0f, strength, 0f) * Battle.DebugCameraVib, time);
    }

    void PushBack(Hit hit)
    {
        var attacker = hit.Arg.Attacker;
        // Armour without one of these three buffs gives way a little, against MoveSign: with a
        // sign of 1, x falls by 0.1.
        if (hit.Result.m_IsArmor && !HasBuff(BUFF_ID.RAID_SA) && !HasBuff(BUFF_ID.HYPER_ARMER) && !HasBuff(BUFF_ID.PLAYER_RAID_SA))
            Node.Position += new Vector3(-Pushed * MoveSign, 0f, 0f);
        // The rest moves the attacker instead, and only when the one hit stands at the wall on the
        // side that IsLeft selects.
        if (hit.Row is null || attacker == null || !(IsLeft ? IsOldRightWall : IsOldLeftWall))
            return;
        void Move(float way) => attacker.SetPos(attacker.Node.Position + new Vector3(way, 0f, 0f), new(way, 0f, 0f));
        // Against the attacker's own sign here, along this character's sign in the next case. A
        // row may carry both, and each move starts from the position it finds.
        if (hit.Has(WALL_KNOCK_BACK))
            Move(-Pushed * attacker.MoveSign);
        if (hit.Has(WALL_KNOCK_BACK_2))
            Move(Pushed * MoveSign);
    }

    void SoundHit(Hit hit)
    {
        var (row, result) = (hit.Row, hit.Result);
        // The order decides when several flags are set. Unlike with the pictures, the extra guard
        // comes before the taken-rate effect, armour has a sound, and the row's own break sound
        // beats the common one.
        var sound = IsSwitchingOut || hit.IsIdleClearing ? null
            : result.m_IsGuard || result.m_IsBulletGuard ? Define.GUARD_SE
            : result.m_IsExGuard ? Define.EX_GUARD_SE
            : result.m_IsTakenRateEffect ? Define.GUARD_SE
            : hit.IsArmor ? Define.ARMOR_SE
            : result.m_IsGuardBreak && !string.IsNullOrEmpty(row?.GuardInvalidHitSe) ? row.GuardInvalidHitSe
            : hit.IsBreak ? Define.GUARD_BREAK_SE : row?.HitSe;
        if (!string.IsNullOrEmpty(sound))
            Battle.SoundManager.PlaySe(sound, hit.Place, 1f, row?.HitSePitch ?? 1f);
        if (result.m_IsCritical || result.m_IsFatal)
            Battle.SoundManager.PlaySe(Define.CRITICAL_SE, hit.Place, 1f, 1f);
    }
}
