/*
 * Turns the rows of an action into changes of the camera's state. PlayEffect first sorts out rows
 * that come too late or that the screen capture plays itself. The rest either set target, offsets
 * and limits at once or start a move through ZoomTo, MoveTo, LensTo or RotTo, which UpdateManual
 * then carries out frame by frame. A row marked as default also rewrites the matching m_Default
 * field, and later resets go back to that. LookAt picks whom to follow, and PlayCapture takes the
 * ids left over.
 */
using System.Globalization;
using static Tomoshibi.BattleAcceleFlip;

namespace Tomoshibi;

/// <summary>What rows of an action ask of the camera. "Default" also changes what it goes back to.</summary>
public sealed partial class BattleCamera
{
    /// <summary>
    /// Even is no real step: StepOf replaces a step of 0 or less by a 32nd of the time, so with
    /// BossTime it becomes 1/32.
    /// </summary>
    const float BossTime = 1f, BossZoom = 8f, BossLens = 20f, Even = -1f;

    /// <param name="time">What remains of the row.</param>
    public void PlayEffect(BattleCharacterBase? attacker, BattleEffectData effectData, float time)
    {
        var battle = SQ_BattleCtrl.Instance!;
        // Once all stages have ended or the game is over, only the look-at row with the
        // NON_IN_CLEAR parameter passes. It lets go of the target, so the view stays where it is.
        if ((battle.IsAllStageEnd || battle.IsGameOver)
            && (effectData.EffectId, effectData.EffectParam) is not (Define.CAMERA_LOOK_AT_EFFECT, Define.CAMERA_LOOK_AT_EFFECT_PARAM_NON_IN_CLEAR))
            return;
        var capture = battle.m_BattleUI == null ? null : battle.m_BattleUI!.ScreenCaptureEffect;
        // The capture is asked first, and a row it reports as played goes no further.
        if (capture != null && capture!.PlayEffect(attacker, effectData, time))
            return;

        // The paired zoom and shake ids differ in their time: one takes what remains of the row,
        // the other the row's own AnimeTime. Without an attacker the sign is 1, so nothing is
        // mirrored.
        var (row, span, isDefault, sign) = (effectData, effectData.AnimeTime,
            effectData.EffectParam == Define.CAMERA_PARAM_DEFAULT, attacker != null && attacker!.IsLeft ? -1f : 1f);
        var ahead = row.Offset with { X = row.Offset.X * sign };
        switch (row.EffectId)
        {
            case Define.CAMERA_LOOK_AT_EFFECT: LookAt(attacker, row.EffectParam); break;
            case Define.CAMERA_LOOK_AT_RESET_EFFECT:
                m_LookTarget = battle.Player;
                m_IsCameraLookAtAll = false;
                break;
            // UpdateManual divides the gap to the target by this. At 1 the gap closes in one
            // frame; less would carry the view past the target, hence the lower bound.
            case Define.CAMERA_LOOK_SPEED_EFFECT: m_LookSpeed = Math.Max(span, 1f); break;
            case Define.CAMERA_LOOK_SPEED_RESET_EFFECT: m_LookSpeed = m_DefaultLookSpeed; break;

            case Define.CAMERA_OFFSET_EFFECT:
                // On a narrow height the default's distance from the first Y is stretched by the
                // same rate as the zoom. With a first Y of 2, a row's Y of 1 and a rate of 0.8 it
                // becomes 2 - 1 / 0.8 = 0.75.
                if (isDefault)
                    m_DefaultLookOffset = IsNarrowHeight ? ahead with { Y = m_InitLookOffset.Y + (ahead.Y - m_InitLookOffset.Y) / ZoomToZPosRate } : ahead;
                // Once set, this outlasts further offset rows; CAMERA_ZOOM_RESET_EFFECT2 below
                // takes it back.
                FinishAtHighPlace |= row.EffectParam == Define.CAMERA_PARAM_FINISH_AT_HIGH;
                m_LookOffset = ahead;
                break;
            case Define.CAMERA_OFFSET_RESET_EFFECT:
                // The default has to change before the reset, which copies it. The height, limit
                // and zoom resets below keep the same order.
                if (isDefault)
                    m_DefaultLookOffset = m_InitLookOffset;
                ResetLookOffset();
                break;
            case Define.CAMERA_HEIGHT_EFFECT:
                if (isDefault)
                    m_DefaultExHeight = row.Offset.Y;
                m_ExHeight = row.Offset.Y;
                break;
            case Define.CAMERA_HEIGHT_RESET_EFFECT:
                if (isDefault)
                    m_DefaultExHeight = m_InitExHeight;
                ResetExHeight();
                break;
            // The row carries two corners: Offset holds the top left margin and Angle, here no
            // angle at all, the bottom right one.
            case Define.CAMERA_LIMIT_OFFSET_EFFECT:
                (m_LimitOffsetTopLeft, m_LimitOffsetButtomRight) = (new(row.Offset.X, row.Offset.Y), new(row.Angle.X, row.Angle.Y));
                if (isDefault)
                    (m_DefaultLimitOffsetTopLeft, m_DefaultLimitOffsetButtomRight) = (m_LimitOffsetTopLeft, m_LimitOffsetButtomRight);
                break;
            case Define.CAMERA_LIMIT_OFFSET_EFFECT_Y: (m_LimitOffsetTopLeft.Y, m_LimitOffsetButtomRight.Y) = (row.Offset.Y, row.Angle.Y); break;
            case Define.CAMERA_LIMIT_OFFSET_RESET_EFFECT:
                if (isDefault)
                    (m_DefaultLimitOffsetTopLeft, m_DefaultLimitOffsetButtomRight) = (m_InitLimitOffsetTopLeft, m_InitLimitOffsetButtomRight);
                ResetLimitOffset();
                break;
            case Define.CAMERA_UNLIMIT_OFFSET_EFFECT_Y:
                if (isDefault)
                    m_DefaultLimitOffsetTopLeft.Y = m_DefaultLimitOffsetButtomRight.Y = 0f;
                m_LimitOffsetTopLeft.Y = m_LimitOffsetButtomRight.Y = 0f;
                // With the margins in depth gone, this flag makes GetViewPos work out the near
                // limit from the sight lines instead. ResetLimitOffset clears it.
                IsSafeUnlimitMove = true;
                break;

            case Define.CAMERA_ZOOM_EFFECT or Define.CAMERA_ZOOM_EFFECT2:
                // SetZoom multiplies by ZoomToZPosRate, so dividing here cancels it: a zoom of 20
                // at a rate of 0.8 is kept as 25 and puts the cameras 20 away.
                if (isDefault)
                    m_DefaultZoom = IsNarrowHeight ? row.Offset.Z / ZoomToZPosRate : row.Offset.Z;
                ZoomTo(row.Offset.Z, row.EffectId == Define.CAMERA_ZOOM_EFFECT ? time : span);
                break;
            case Define.CAMERA_ZOOM_RESET_EFFECT or Define.CAMERA_ZOOM_RESET_EFFECT2:
                if (isDefault)
                    m_DefaultZoom = m_InitZoom;
                ResetZoom(row.EffectId == Define.CAMERA_ZOOM_RESET_EFFECT ? time : span);
                FinishAtHighPlace &= row.EffectId == Define.CAMERA_ZOOM_RESET_EFFECT;
                break;
            case Define.CAMERA_BOSS_ZOOM_EFFECT: ZoomTo(BossZoom, BossTime, Define.QUINT_ACCELE, Even, ACCELE_TYPE.INOUT); break;
            case Define.CAMERA_BOSS_ZOOM_RANGE_Z_EFFECT: ZoomTo(row.Offset.Z, BossTime, Define.QUINT_ACCELE, Even, ACCELE_TYPE.INOUT); break;
            case Define.CAMERA_BOSS_ZOOM_RESET_EFFECT: ZoomTo(m_DefaultZoom, BossTime, Define.QUART_ACCELE, Even, ACCELE_TYPE.INOUT); break;
            case Define.CAMERA_BOSS_LENS_EFFECT: LensTo(BossLens, BossTime, Define.QUART_ACCELE, Even, ACCELE_TYPE.INOUT); break;
            case Define.CAMERA_BOSS_LENS_RESET_EFFECT: LensTo(m_DefaultLens, BossTime, Define.QUART_ACCELE, Even, ACCELE_TYPE.INOUT); break;
            // The goal is counted from where the rig stands now, not from the target. Following
            // pauses while the move runs.
            case Define.CAMERA_BOSS_MOVE_EFFECT: MoveTo(Node.Position + ahead, time, Define.QUART_ACCELE, Even, ACCELE_TYPE.INOUT); break;
            case Define.CAMERA_ROT_EFFECT2: RotTo(row.Offset with { Z = row.Offset.Z * sign }, span, 1f, Even); break;
            case Define.CAMERA_ROT_RESET_EFFECT2: ResetRot(span); break;
            case Define.CAMERA_VIB_EFFECT: SetVib(ahead, time); break;
            case Define.CAMERA_VIB_EFFECT2: SetVib(ahead, span); break;
            default:
                if (capture != null)
                    PlayCapture(capture!, attacker, row, sign);
                break;
        }
    }

    /// <summary>
    /// Sets whom the camera follows. A null target is a valid result: UpdateManual then stops
    /// following and GetLookTargetViewPos returns the present place.
    /// </summary>
    void LookAt(BattleCharacterBase? attacker, string param)
    {
        static BattleCharacterBase? FirstHitOf(BattleCharacterBase? actor) =>
            actor == null || actor.AttackCollider == null ? null : actor.AttackCollider.HitList.FirstOrDefault();
        if (param.Contains(Define.CAMERA_LOOK_AT_ALL, StringComparison.Ordinal))
        {
            // The parameter is a list parted by commas, and the matching piece may carry a height
            // after a colon. With ":2.5" a target at height 4 lifts the view by 1.5; a number that
            // can't be read counts as 0.
            var words = Array.Find(param.Split(','), static word => word.Contains(Define.CAMERA_LOOK_AT_ALL, StringComparison.Ordinal))!.Split(':');
            if (words.Length > 1)
            {
                // Stays on for later targets too, until a look-at reset row turns it off.
                m_IsCameraLookAtAll = true;
                m_CameraMinHeight = float.TryParse(words[1], NumberStyles.Float, CultureInfo.InvariantCulture, out var height) ? height : 0f;
            }
            m_LookTarget = attacker;
            return;
        }
        if (param is Define.CAMERA_LOOK_AT_EFFECT_PARAM_NON or Define.CAMERA_LOOK_AT_EFFECT_PARAM_NON_IN_CLEAR)
        {
            m_LookTarget = null;
            return;
        }
        var wanted = param switch
        {
            Define.CAMERA_LOOK_AT_EFFECT_PARAM_HOMING_TARGET when attacker != null => attacker.m_HomingTarget,
            Define.CAMERA_LOOK_AT_EFFECT_PARAM_EXTERN_TARGET0 or Define.CAMERA_LOOK_AT_EFFECT_PARAM_EXTERN_TARGET0_OR_SHADOW => FirstHitOf(attacker),
            _ => null,
        };
        // The shadow is tried only when the player's own collider has hit nobody.
        if (wanted == null && param == Define.CAMERA_LOOK_AT_EFFECT_PARAM_EXTERN_TARGET0_OR_SHADOW && attacker is BattlePlayer player)
            wanted = FirstHitOf(player.ShadowAvater?.ShadowPlayer);
        // When nobody was found the view falls back to the attacker, who may be null as well.
        m_LookTarget = wanted != null ? wanted : attacker;
    }

    static void PlayCapture(BattleUIScreenCaptureEffect capture, BattleCharacterBase? attacker, BattleEffectData row, float sign)
    {
        // Cos and Sin below need radians; the slash calls take the row's degrees as they are.
        var turn = row.Angle.Z * MathF.PI / 180f;
        switch (row.EffectId)
        {
            case Define.CAMERA_SCREEN_BLEND_ALPHA: capture.Blend(BLEND.ALPHA); break;
            case Define.CAMERA_SCREEN_BLEND_MONO: capture.Blend(BLEND.MONO); break;
            case Define.CAMERA_SCREEN_BLEND_SEPIA: capture.Blend(BLEND.SEPIA); break;
            case Define.CAMERA_SCREEN_BREAK: capture.ResetBreak(row.AnimeTime, row.EffectParam == Define.CAMEARA_SOLID_BG_COLOR ? row.Color : null); break;
            case Define.CAMERA_SCREEN_SLASH: capture.ResetSlash(row.AnimeTime, row.AnimeOffsetTime, row.Angle.Z, row.Offset); break;
            case Define.CAMERA_SCREEN_THREE_SLASH:
                capture.ResetThreeSlash(row.AnimeTime, row.AnimeOffsetTime, row.Angle.Z, row.Offset, row.Scale.Y, sign);
                break;
            case Define.CAMERA_SCREEN_SLASH_ADD_POLY_SPEED:
                // A parameter that is no number leaves piece at 0, so the speed then goes to piece
                // 0.
                _ = int.TryParse(row.EffectParam, NumberStyles.Integer, CultureInfo.InvariantCulture, out var piece);
                // Offset.X is the speed and Angle.Z its direction. A speed of 2 at 0 degrees gives
                // (2, 0), or (-2, 0) for a left attacker; at 90 degrees it gives about (0, 2) for
                // both, as only the sideways part is mirrored.
                capture.AddPolySpeed(piece, new(sign * row.Offset.X * MathF.Cos(turn), row.Offset.X * MathF.Sin(turn), 0f));
                break;
            // Pieces 0 and 1 get opposite speeds and so drift apart.
            case Define.CAMERA_SCREEN_SLASH_AFTER:
                capture.AddPolySpeed(0, row.Offset);
                capture.AddPolySpeed(1, -row.Offset);
                break;
            // The gimmick hears of the capture before the picture is taken. With any other
            // attacker the picture is taken all the same.
            case Define.GIMMICK_PVP_CAMERA_CAPTURE:
                (attacker as BattlePvpGimmickCamera).Alive()?.OnCapture();
                capture.CapturePvpTexture();
                break;
        }
    }
}
