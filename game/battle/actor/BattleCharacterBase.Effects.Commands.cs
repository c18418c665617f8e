/*
 * Carries out the orders among an action's effect rows. RunCommand chooses by the row's EffectId
 * and reads EffectParam, Offset, Scale, AnimeTime and StartMode as each order needs; what it
 * doesn't match goes on to RunOwnCommand, for orders about the actor himself. The small methods
 * below do the longer orders and walk over hit targets, bullets and enemies on copies of the
 * lists. Stopping and starting the world use the SPECIAL_SKILL layer of the time scale, which the
 * cut-ins use too, while a plain change of speed goes to the DEFAULT layer.
 */
using static Tomoshibi.BattleTimeScaleCtrl;

namespace Tomoshibi;

/// <summary>
/// Orders by name that an action gives: to the actor himself, to those he hits, to stage, screen and time.
/// What one order changes stays until another changes it back.
/// </summary>
public partial class BattleCharacterBase
{
    static BattleFieldParam? Field => Battle.Map.FieldParam;

    void RunCommand(BattleEffectData row)
    {
        var text = row.EffectParam;
        // With this text most restorable settings below go back to their normal value, and the
        // row's own colour, size or order is ignored.
        var isDefault = text == Define.GIMMICK_PARAM_DEFAULT;
        switch (row.EffectId)
        {
            // Who comes
            case Define.GIMMICK_ADD_ELEMENT_PILLAR:
                // The text "1" destroys the old pillars before the new one is activated; with
                // another text that step is left out.
                if (text == "1")
                    Battle.Map.DestroyOldElementPillar();
                Battle.Map.ActivateElementPillar(Node.Position, row.Offset, row.Scale);
                break;
            // Empty text means all event waves. This guarded case has to stand before the plain
            // one, which takes the text as the name of one wave.
            case Define.GIMMICK_ADD_ENEMY_EFFECT when text.IsNullOrNullStringOrEmpty(): Battle.Map.ActivateAllEventWave(); break;
            case Define.GIMMICK_ADD_ENEMY_EFFECT: Battle.Map.ActivateEventWave(text); break;
            case Define.GIMMICK_PLAY_ADV_EVENT: TellStory(); break;
            case Define.GIMMICK_PVP_CREATE_COIN:
                // Only the master client sends the order, so that several clients running the same
                // row don't each ask for a coin. Offset isn't mirrored by the facing here.
                if (Battle.IsOsd && IsMasterClient)
                    SA.m_PhotonNetworkCtrl.SendCreateCoin(Node.Position + row.Offset, row.StartMode, row.AnimeTime);
                break;

            // The stage
            case Define.GIMMICK_MAP_LEVEL1_EFFECT: Battle.Map.ChangeLevel(1); break;
            case Define.GIMMICK_MAP_LEVEL2_EFFECT: Battle.Map.ChangeLevel(2); break;
            case Define.GIMMICK_MAP_EFFECT: Battle.Map.PlayEffect(row); break;
            // Showing the field puts the backdrop canvas away; hiding the field brings the canvas
            // up, unless the text is BG_CANVAS_DEACTIVATE, and then both are gone.
            case Define.GIMMICK_MAP_DISP_ON: ShowField(true, false); break;
            case Define.GIMMICK_MAP_DISP_OFF: ShowField(false, text != Define.BG_CANVAS_DEACTIVATE); break;
            // The default text takes the grey away, from the enemies as well; the OMIT_ENEMY text
            // greys the stage and leaves the enemies as they are.
            case Define.GIMMICK_MAP_SHADER: TurnGrey(!isDefault, text != Define.GIMMICK_MAP_SHADER_OMIT_ENEMY); break;
            // Alpha is raised to at least 1, so a row with alpha 0.4 still fades to a full colour.
            case Define.GIMMICK_BG_COLOR: Field.Alive()?.Fade(row.Color.WithAlpha(Math.Max(row.Color.A, 1f)), row.AnimeTime); break;
            case Define.GIMMICK_BG_COLOR_RESET: Field.Alive()?.FadeDefault(row.AnimeTime); break;
            // Remembers the area for a later ON or OFF row, so this row must come first. Text that
            // isn't a whole number fails the guard, falls through to RunOwnCommand, matches
            // nothing there, and leaves the remembered number as it was.
            case Define.GIMMICK_AREA_USED_FLAG_NO when TryNumber(text, out int area): m_UsedAreaNo = area; break;
            case Define.GIMMICK_AREA_USED_FLAG_ON or Define.GIMMICK_AREA_USED_FLAG_OFF:
                // A negative number names no area, and the order is dropped.
                if (m_UsedAreaNo >= 0)
                    Battle.Map.SetAreaUsedFlag(m_UsedAreaNo, row.EffectId == Define.GIMMICK_AREA_USED_FLAG_ON);
                break;
            case Define.GIMMICK_GRAVITY:
                Battle.BattleGravityCtrl.Entry(new(this, BattleGravityCtrl.GRAVITY_TYPE.VEC, TargetRegion,
                    new(ATTACK_SHAPE.CENTER_RECT3D, row.Offset.X, row.Offset.Y, row.Offset.Z, row.Scale.X, row.Scale.Y, row.Scale.Z),
                    row.Angle, row.AnimeTime));
                break;

            // The screen
            case Define.GIMMICK_BG_GRD_COLOR: Battle.BgFade.ColorToUpdate(row.Color, new(row.Scale.X, row.Scale.Y, row.Scale.Z, 1f), row.AnimeTime); break;
            case Define.GIMMICK_BG_GRD_COLOR_RESET: Battle.BgFade.ColorToUpdate(Color.Black, Color.Black, row.AnimeTime); break;
            // Offset.Z carries the sorting order and loses its fraction (12.7 gives 12); in the
            // next order the same field is the plane distance and keeps it.
            case Define.GIMMICK_BG_GRD_ORDER: Battle.BgCanvas.SortingOrder = isDefault ? Battle.BgCanvasDefaultOrder : (int)row.Offset.Z; break;
            case Define.GIMMICK_BG_GRD_POSITION: Battle.BgCanvas.PlaneDistance = isDefault ? Battle.BgCanvasDefaultDistance : row.Offset.Z; break;
            case Define.GIMMICK_SCREEN_COLOR: OnHud(ui => ui.Screenfade.ColorToUpdate(row.Color, row.Color, row.AnimeTime)); break;
            case Define.GIMMICK_SCREEN_BLEND_ALPHA: BlendScreen(BLEND.ALPHA); break;
            case Define.GIMMICK_SCREEN_BLEND_ADD: BlendScreen(BLEND.ADD); break;
            case Define.GIMMICK_SCREEN_BLEND_SUB: BlendScreen(BLEND.SUB); break;
            case Define.GIMMICK_SCREEN_BLEND_NEGA: BlendScreen(BLEND.NEGA); break;
            case Define.GIMMICK_SCREEN_BLEND_MONO: BlendScreen(BLEND.MONO); break;
            case Define.DAMAGE_NUMBER_ONTO_TOP: Battle.SetDamageNumberOnTop(true); break;
            case Define.DAMAGE_NUMBER_ONTO_TOP_RESET: Battle.SetDamageNumberOnTop(false); break;
            case Define.GIMMICK_IS_SHOW_MINI_HP: OnHud(ui => ui.IsShowMiniHP(text == "1")); break;
            case Define.GIMMICK_COMBO_COUNT_EFFECT:
                if (Battle.ComboNum >= 1)
                    OnHud(static ui => ui.Combo.StartChainSlashEffect());
                break;
            case Define.GIMMICK_CUTIN_DESTROY:
                // The field isn't emptied here; OnCutInComplete does that when the cut-in reports
                // its end.
                if (m_BGCutInEffect != null)
                    m_BGCutInEffect.SetEnd();
                break;
            case Define.GIMMICK_REMOVE_CUTIN: RemoveCutIn(); break;

            // Time
            case Define.GIMMICK_SET_TIME_SCALE: ChangeTime(row.AnimeSpeed, row.AnimeTime); break;
            case Define.GIMMICK_TIME_STOP_ON: StopWorld(text); break;
            case Define.GIMMICK_TIME_STOP_OFF: StartWorld(); break;
            case Define.DURATION_TIME_COUNTER_START:
                // The answer of TryNumber isn't looked at: empty text sets the limit to 0, and the
                // counter starts from zero all the same. Update then adds to it each frame.
                TryNumber(text, out m_DurationTimeLimit);
                (m_DurationTime, m_IsTimerActive) = (0f, true);
                break;

            // Colours
            case Define.GIMMICK_ALL_CHARA_COLOR:
                // The default text means white, which is reached over the row's AnimeTime like any
                // other colour.
                var all = isDefault ? Color.White : row.Color;
                SetAnimColor(Battle.AllPlayer, all, row.AnimeTime);
                SetAnimColor(Battle.Enemies, all, row.AnimeTime);
                SetAnimColor(Battle.Map.Gimmicks, all, row.AnimeTime);
                break;
            case Define.GIMMICK_FRIEND_CHARA_COLOR:
                // A new list without the actor is built, so he keeps his own colour while the
                // other players change.
                SetAnimColor([.. Battle.AllPlayer.Where(player => player != this)], isDefault ? Color.White : row.Color, row.AnimeTime);
                break;
            case Define.GIMMICK_TARGET_COLOR:
                // Goes straight to the target's colour object, so the darkening of fallen players
                // in SetAnimColor doesn't apply here.
                ForTargets(target => target.AnimEventObjectColor?.ColorToUpdate(isDefault ? Color.White : row.Color, row.AnimeTime, 1f));
                break;

            // What it sent out
            case Define.GIMMICK_CLEAR_CHILD_EFFECT: ClearChildEffect(); break;
            case Define.GIMMICK_REMOVE_ALL_EFFECT:
                ClearChildEffect();
                // Walks backwards over a copy, since ending an effect may take it out of m_Effects
                // during the loop. Effects that belong to a buff are spared.
                foreach (var effect in Enumerable.Reverse(m_Effects.ToArray()))
                    if (effect != null && !IsOfBuff(effect))
                        effect.SetEnd();
                break;
            case Define.GIMMICK_REMOVE_CHILD_BULLET: ForBullets(text, static bullet => bullet.ModeChange(CHARA_MODE.DEAD_END)); break;
            case Define.GIMMICK_MODE_CHANGE_CHILD_BULLET: ForBullets(text, bullet => bullet.ModeChange((CHARA_MODE)row.StartMode)); break;
            case Define.GIMMICK_MODE_CHANGE_CHILD_BULLET_NO_DEAD:
                ForBullets(text, bullet =>
                {
                    // A bullet already in its dead motion is left alone, so the order can't call
                    // it back into another mode.
                    if (!bullet.IsDeadMotion)
                        bullet.ModeChange((CHARA_MODE)row.StartMode);
                });
                break;
            case Define.GIMMICK_NO_TIME_SCALE_CHILD_BULLET:
                ForBullets(text, bullet =>
                {
                    // The bullet leaves the game's time scale and flies on while the world is
                    // slowed or stopped. A StartMode of 0 or less keeps its present mode.
                    bullet.SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NO_SCALE);
                    if (row.StartMode >= 1)
                        bullet.ModeChange((CHARA_MODE)row.StartMode);
                });
                break;
            case Define.GIMMICK_REMOVE_ALL_SPECIAL_SKILL_BULLET:
                foreach (var bullet in Enumerable.Reverse(m_BulletList.ToArray()))
                    if (bullet != null && bullet.IsSuperSkillBullet)
                        bullet.OnDeadEnd();
                break;
            case Define.RELEASE_THROW_TARGET: LetThrownGo(); break;

            // Names of the actor's own orders arrive here, and so do orders above whose guard
            // failed.
            default: RunOwnCommand(row, text, isDefault); break;
        }
    }

    /// <summary>Orders about the actor alone. A name that nobody knows does nothing.</summary>
    void RunOwnCommand(BattleEffectData row, string text, bool isDefault)
    {
        // Where a name stands twice, the guarded case comes first and the plain one takes the
        // rest. A guard that fails without such a second case makes the order do nothing.
        switch (row.EffectId)
        {
            case Define.GIMMICK_BODY_SIZE:
                // Only Scale.X counts: the body has a single size.
                if (BodyCollider is not null)
                    BodyCollider.BodySize = isDefault ? BodyCollider.DefaultBodySize : row.Scale.X;
                break;
            case Define.GIMMICK_SHADOW_HIDE: ShadowSize = row.Scale.X; break;
            case Define.GIMMICK_SPINE_SIZE:
                // The facing is put into the sign of the node's X, while SpainScale keeps the
                // plain size. Facing left with (1.2, 1.2, 1), the node gets (-1.2, 1.2, 1) and
                // SpainScale (1.2, 1.2, 1). With the sign in SpainScale, IsChangeSpainSize would
                // report a change for a figure of normal size.
                Node.LocalScale = row.Scale with { X = m_IsLeft ? -row.Scale.X : row.Scale.X };
                SpainScale = row.Scale;
                break;
            case Define.GIMMICK_SKIN when isDefault:
                // The normal look depends on the buff at this moment, so a reset during
                // TORDEKA_VOMIT gives "buff". The reset dresses both figures, a named skin just
                // m_Anim.
                var worn = HasBuff(BUFF_ID.TORDEKA_VOMIT) ? "buff" : "normal";
                SetAnimSkin(m_Anim, worn);
                SetAnimSkin(m_EffectAnim, worn);
                break;
            case Define.GIMMICK_SKIN: SetAnimSkin(m_Anim, text); break;
            case Define.GIMMICK_LAYER:
                foreach (var figure in (Skeleton?[])[m_Anim, m_EffectAnim])
                    if (figure != null)
                        figure.Node.Layer = isDefault ? "BattleChar" : text;
                break;
            // With this text the order is given to those hit instead of the actor, so it must be
            // tested before the plain case.
            case Define.GIMMICK_DRAW_ORDER when text == Define.GIMMICK_DRAW_ORDER_PARAM_HIT_TARGET: ForTargets(target => SetOrder(target.m_Anim, row)); break;
            case Define.GIMMICK_DRAW_ORDER: SetOrder(m_Anim, row); break;
            case Define.GIMMICK_BILLBOARD_Z when m_AnimEventObject != null:
                // Any text but the exact name AUTO_UPDATE_POS_AND_SCALE chooses AUTO_UPDATE_ALL.
                m_AnimEventObject.AutoUpdateFlag = text == nameof(BattleBillboard.AUTO_UPDATE.AUTO_UPDATE_POS_AND_SCALE)
                    ? BattleBillboard.AUTO_UPDATE.AUTO_UPDATE_POS_AND_SCALE : BattleBillboard.AUTO_UPDATE.AUTO_UPDATE_ALL;
                m_AnimEventObject.ZOffset = row.Offset.Z;
                break;
            // For players only: the billboard goes back to turning about X alone, and since place
            // and size are then no longer updated for it, both are set by hand.
            case Define.GIMMICK_BILLBOARD_Z_RESET when this is BattlePlayer && m_AnimEventObject != null:
                (m_AnimEventObject.AutoUpdateFlag, m_AnimEventObject.ZOffset) = (BattleBillboard.AUTO_UPDATE.AUTO_UPDATE_ROT_X, 0f);
                (m_AnimEventObject.Node.LocalPosition, m_AnimEventObject.Node.LocalScale) = (default, s_PlayerFigureSize);
                break;
            case Define.GIMMICK_SET_BILLBOARD_ZOFFSET:
                // Moves both figures but leaves their AutoUpdateFlag alone, unlike
                // GIMMICK_BILLBOARD_Z.
                foreach (var billboard in (BattleBillboard?[])[m_AnimEventObject, m_EffectAnimEventObject])
                    if (billboard != null)
                        billboard.ZOffset = row.Offset.Z;
                break;

            // Stores a place and doesn't move the actor. Offset is added as written, whichever way
            // he faces.
            case Define.GIMMICK_SET_POSITION: m_TempPos = Node.Position + row.Offset; break;
            // Brings a positive count down to 0 and keeps a negative one: 5 becomes 0, -2 stays
            // -2.
            case Define.GIMMICK_RESET_DAMAGE_COUNT: m_DamageCount = Math.Min(m_DamageCount, 0f); break;
            case Define.GIMMICK_GET_PARENT_DAMAGE_RESULT: m_DamageResult = RootParent.m_DamageResult; break;
            case Define.GIMMICK_HIDE_BUFF_EFFECT: ShowBuffEffect(false, text == Define.GIMMICK_PARAM_HIDE_BUFF_EFFECT_RECOVER_NEXT_MOTION); break;
            case Define.GIMMICK_SHOW_BUFF_EFFECT: ShowBuffEffect(true, false); break;
            case Define.GIMMICK_HIDE_BUFF_ICON: ShowBuffIcon(false, true); break;
            case Define.CHARGE_LIMIT_FLUCTUATE when TryNumber(text, out int coins): SetNextChargeLimit(coins); break;
            case Define.ZADAR_COUNTER_SUCCESS: SuperSkillSuccess(m_Mode); break;

            case Define.GIMMICK_RESET_PLAYER_TARGET:
                // Resets the target of every player on the field, whoever gives the order;
                // GIMMICK_RESET_AUTO_TARGET below is for the actor alone.
                foreach (var player in Battle.FieldPlayers)
                    if (player != null)
                        player.ResetAutoTarget();
                break;
            case Define.GIMMICK_RESET_AUTO_TARGET: (this as BattlePlayer).Alive()?.ResetAutoTarget(); break;
            case Define.GIMMICK_SHADOW_AVATER_HOMING_FINISH: (this as BattlePlayer).Alive()?.ShadowAvater?.HomingFinish(); break;
            // Needs a player who has a skip control. The text "1" opens the skip with the row's
            // AnimeTime; any other text closes it.
            case Define.GIMMICK_SPECIAL_SKILL_SKIP_ENABLE when this is BattlePlayer { SpecialSkillSkipCtrl: { } skip }:
                if (text == "1")
                    skip.StartSpecialSkillSkip(row.AnimeTime);
                else
                    skip.SkipEnable = false;
                break;

            case Define.GIMMICK_CHANGE_FORM when this is BattleEnemy enemy && TryNumber(text, out int form):
                enemy.Form = form;
                OnHud(static ui => ui.ShowBossHpBreak());
                break;
            case Define.GIMMICK_START_FORMATION when this is BattleEnemy enemy && TryNumber(text, out int member): enemy.OnStartFormation(member); break;
            case Define.GIMMICK_FAKE_CLONE_SUICIDE: (this as BattleEnemy).Alive()?.SuicideAllFakeClones(); break;
            // The text must be exactly two numbers with a colon between: "12:0.5" sends the clones
            // into mode 12 with 0.5 as time. "12" or "1:2:3" fails the pattern and nothing
            // happens.
            case Define.GIMMICK_MODE_CHANGE_TO_FAKE_CLONE when this is BattleEnemy enemy
                && text.Split(':') is [var mode, var time] && TryNumber(mode, out int next) && TryNumber(time, out float seconds):
                enemy.ModeChangeToFakeClone((CHARA_MODE)next, seconds);
                break;
        }
    }

    static readonly Vector3 s_PlayerFigureSize = new(0.6f, 0.6f, 1f);

    /// <summary>
    /// Without a display the change is dropped quietly, so orders for it can run in a battle that
    /// shows none.
    /// </summary>
    static void OnHud(Action<BattleUI> change)
    {
        if (BattleUI.Instance != null)
            change(BattleUI.Instance);
    }

    static void BlendScreen(BLEND blend) => OnHud(ui => ui.Screenfade.Blend(blend));

    static void SetOrder(Skeleton? figure, BattleEffectData row)
    {
        if (figure != null)
            figure.SortingOrder = (int)row.Offset.Z;
    }

    /// <summary>
    /// Works on a copy of the hit list, because a change may alter that list. Without an attack
    /// collider, or with nobody hit, nothing is called.
    /// </summary>
    void ForTargets(Action<BattleCharacterBase> change)
    {
        if (m_AttackCollider == null)
            return;
        foreach (var target in m_AttackCollider.HitList.ToArray())
            if (target != null)
                change(target);
    }

    /// <summary>
    /// The name must match CharaName exactly, capitals included. The copy lets a change such as
    /// DEAD_END remove the bullet from m_BulletList without breaking the loop.
    /// </summary>
    void ForBullets(string name, Action<BattleBullet> change)
    {
        foreach (var bullet in m_BulletList.ToArray())
            if (bullet != null && bullet.CharaName == name)
                change(bullet);
    }

    void LetThrownGo()
    {
        ReleaseThrowChild();
        ReleaseThrowChildren(null);
        // Only a player passes the release on to his bullets; another actor lets go just what he
        // holds himself.
        if (this is BattlePlayer)
            foreach (var bullet in m_BulletList.ToArray())
                if (bullet != null)
                    bullet.LetThrownGo();
    }

    void TellStory()
    {
        // The story plays only if it isn't being skipped, the one before has finished, and the
        // quest has a scenario for the boss's appearance; otherwise the battle simply goes on.
        if (!Battle.m_AdvSkipFlg && Battle.IsFinishedAdvFromExternal()
            && AdventureConst.mfGetMainScenarioName(Battle.QuestMast, AdventureConst.enBattleScenario.BossAppear) is { } story)
            Battle.PlayAdvFromExternal(story);
    }

    void ShowField(bool isShown, bool isBackgroundShown)
    {
        if (IsMutedForScreen)
            return;
        Battle.Map.FieldDisp = isShown;
        Battle.BgCanvasGameObject.Active = isBackgroundShown;
        // Only gimmicks marked IsFieldDisp appear and vanish with the field; the others stay as
        // they are.
        foreach (var gimmick in Battle.Map.Gimmicks)
            if (gimmick != null && gimmick.IsFieldDisp)
                gimmick.SetDisp(isShown);
    }

    static void TurnGrey(bool isGrey, bool withEnemies)
    {
        Battle.Map.WorldEffectCtrl.SetMono(isGrey);
        if (!withEnemies)
            return;
        // When the grey is lifted, enemies under BODY_MONOCHROME are passed over, since their grey
        // comes from the buff and has to last as long as it does.
        foreach (var enemy in Battle.Enemies.ToArray())
            if (enemy != null && (isGrey || !enemy.HasBuff(BUFF_ID.BODY_MONOCHROME)))
                enemy.SetShaderWithChildren(isGrey ? SHADER_TYPE.MONOCHROME : SHADER_TYPE.NORMAL);
    }

    void ChangeTime(float speed, float time)
    {
        if (!IsPossibleToTimeScale() || Battle.IsEvent)
            return;
        // A speed near 1 ends the change: the row's time is replaced by -1 and the actor returns
        // to game time. With speed 0.3 and time 2, the DEFAULT layer gets 0.3 for 2 and the actor
        // is set to NO_SCALE, so that he isn't slowed with the rest.
        var isNormal = MathUtil.IsNear(speed, 1f);
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.DEFAULT, speed, isNormal ? -1f : time);
        SetNoGameTimeScale(isNormal ? NO_TIME_SCALE_TYPE.NON : NO_TIME_SCALE_TYPE.NO_SCALE);
    }

    /// <summary>Everybody stands still but the actor, and those whom he may hurt meanwhile.</summary>
    void StopWorld(string whoElse)
    {
        if (IsMutedForScreen)
            return;
        // The actor is taken out of game time along with the stop, or he would freeze too and
        // never reach the row that starts the world again.
        SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NO_SCALE);
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL, 0f, -1f);
        if (whoElse == Define.GIMMICK_TIME_STOP_ON_PARAM_EXTERN_TARGET0)
        {
            // Frees only the first one hit. DAMAGE instead of NO_SCALE marks him as a victim, not
            // as the one who acts.
            if (m_AttackCollider != null && m_AttackCollider.HitList is [{ } first, ..] && first != null)
                first.SetNoGameTimeScale(NO_TIME_SCALE_TYPE.DAMAGE);
        }
        else if (whoElse == Define.GIMMICK_TIME_STOP_ON_PARAM_EXTERN_TARGET_AND_SHADOW)
        {
            ForTargets(static target => target.SetNoGameTimeScale(NO_TIME_SCALE_TYPE.DAMAGE));
            // The shadow has a hit list of its own, so those it has struck are freed as well.
            if (this is BattlePlayer { ShadowAvater.ShadowPlayer: { } shadow } && shadow != null)
                shadow.ForTargets(static target => target.SetNoGameTimeScale(NO_TIME_SCALE_TYPE.DAMAGE));
        }
    }

    void StartWorld()
    {
        if (IsMutedForScreen)
            return;
        SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NON);
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL, 1f, -1f);
        // Everybody returns to game time, also bullets that GIMMICK_NO_TIME_SCALE_CHILD_BULLET had
        // taken out of it. The lists are joined into a new array first.
        foreach (var actor in (BattleCharacterBase[])[.. Battle.AllPlayer, .. Battle.Enemies, .. Battle.Map.Gimmicks, .. Battle.Bullets])
            if (actor != null)
                actor.SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NON);
    }

    /// <summary>Those who have fallen stay darker.</summary>
    public static void SetAnimColor(BattleCharacterBase? chara, Color color, float animTime)
    {
        if (chara == null || !chara.Node.ActiveInScene || chara.AnimEventObjectColor is not { } figure)
            return;
        // Only players are darkened: at 0 Hp white becomes (0.5, 0.5, 0.5), while alpha stays
        // whole.
        if (chara is BattlePlayer && chara.Hp <= 0f)
            color = new(color.R / 2f, color.G / 2f, color.B / 2f, color.A);
        figure.ColorToUpdate(color, animTime, 1f);
    }

    /// <summary>
    /// Null entries may stand in the list; the single version passes over them.
    /// </summary>
    public static void SetAnimColor<T>(List<T> list, Color color, float animTime) where T : BattleCharacterBase
    {
        foreach (var chara in list)
            SetAnimColor(chara, color, animTime);
    }
}
