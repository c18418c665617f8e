/*
 * Attaches buffs to a character and turns changes in their state into something seen: effects,
 * skins, colours, time scales, icons and parting bullets. AttachBuff refuses or accepts; on
 * acceptance m_Buff makes the entry, with AttachBuffEffect as its callback, and
 * ConditionChangeBuff brings the character into line with it. When a buff ends by running out of
 * time, ConditionChangeBuff may fire a bullet through FireLast and CreateBulletByBuff. Effects are
 * kept in m_ChildEffects and m_Effects and bullets in m_BulletList, which SetShaderWithChildren
 * later walks to recolour them.
 */
namespace Tomoshibi;

/// <summary>A buff is offered to somebody, begins to hold, or ends.</summary>
public partial class BattleCharacterBase
{
    const float BuffEffectSize = 0.6f;

    /// <summary>Null when it is refused; then a notice may be due.</summary>
    /// <param name="isWeekChange">More follow at once: the rows of icons wait.</param>
    public BattleBuffData? AttachBuff(BattleCharacterBase? rootAttacker, BattleSkill? rootBattleSkill, BattleCharacterBase? attacker,
        battle_buff_mast_VO buffVo, float param, float time, out bool isShowNoEffect, bool isWeekChange, BattleAttackData? attackData)
    {
        // Set before the outcome is known and not cleared on success, so it means something only
        // beside a null result.
        isShowNoEffect = ((BUFF_CONDITION)buffVo.condition_type).IsShowNoEffect() && !IsSwitchingOut;
        if (m_Buff is null)
            return null;
        // Only a root attacker of another region meets the two wards below. A buff from the own
        // region, or from nobody, goes straight to the attach condition.
        if (rootAttacker != null && rootAttacker!.Region != Region)
        {
            var ignores = attackData?.Characteristic.HasFlag(ATTACK_CHARACTERISTIC.IGNORE_INVALID_BUFF) == true
                || rootBattleSkill?.Characteristic.HasFlag(ATTACK_CHARACTERISTIC.IGNORE_INVALID_BUFF) == true;
            // Asked first, so that a full ward spends no RESIST_BUFF. IGNORE_INVALID_BUFF on the
            // attack or on the root skill breaks through it, but RESIST_BUFF still applies
            // afterwards.
            if (HasBuff(BUFF_ID.INVALID_BUFF) && !ignores)
            {
                isShowNoEffect = false;
                return null;
            }
            if (HasBuff(BUFF_ID.RESIST_BUFF))
            {
                // Turning a buff away costs one point. The flag stays as it was set above, so a
                // notice can still follow.
                m_Buff.SubBuffParam(BUFF_ID.RESIST_BUFF, 1f);
                return null;
            }
        }
        if (!BattleBuff.CheckBuffAttachCondition(this, buffVo))
            return null;
        var entry = m_Buff.AttachBuffFromVo(buffVo, param, time, AttachBuffEffect, true, rootAttacker, rootBattleSkill, attacker);
        // m_Buff can still answer with null, and then there is no change to show. The entry's own
        // condition is passed on, as a buff may be attached while its condition doesn't hold.
        if (entry is not null)
            ConditionChangeBuff(entry, entry.m_EnableCondition, isWeekChange, false);
        return entry;
    }

    public void AttachBuffEffect(BattleBuffData buffData)
    {
        if (buffData.BuffVo is not { } row)
            return;
        // Old ice goes before new ice is shown. An empty effect_id must be kept out, because
        // Contains would then be true for any name and complete all child effects. The copy lets
        // effects leave the list during the loop.
        if (buffData.BuffId is BUFF_ID.FREEZE or BUFF_ID.UPPER_DAMAGE_UNLIMIT_FREEZE && row.effect_id.Length > 0)
            foreach (var effect in m_ChildEffects.ToArray())
                if (effect != null && effect.Name.Contains(row.effect_id, StringComparison.Ordinal))
                    effect.CompleteEffect();
        if (!buffData.IsShowBuffEffectAttachParentOnly)
            return;
        // Whoever is switching out gets no start effect, and the loop effect is pushed on to its
        // next animation below.
        if (!IsSwitchingOut)
            buffData.StartEffect = AttachBuffEffect(row.start_effect_id, new(row.start_x, row.start_y, row.start_z), (BUFF_CENTER_POS)row.start_center_center);
        buffData.LoopEffect = AttachBuffEffect(row.effect_id, new(row.x, row.y, row.z), (BUFF_CENTER_POS)row.center_center);
        // The entry holds both effects, so it has to hear when one is released. Either may be
        // null, for a blank id or when the manager gives no instance.
        foreach (var effect in (BattleEffectBase?[])[buffData.StartEffect, buffData.LoopEffect])
            if (effect != null)
                effect.Released += buffData.Forget;
        if (IsSwitchingOut && buffData.LoopEffect != null)
            buffData.LoopEffect.SetNextLoopAnim();
    }

    public BattleEffectBase? AttachBuffEffect(string effect_id, Vector3 offset, BUFF_CENTER_POS centerType)
    {
        if (effect_id.IsNullOrNullStringOrEmpty())
            return null;
        // Two trails would each take the figure for themselves.
        if (Battle.EffectManager.GetPrefab(effect_id) is BattleEffectAfterImage)
            foreach (var former in m_ChildEffects.OfType<BattleEffectAfterImage>().ToArray())
                former.CompleteEffect();
        var effect = Battle.EffectManager.GetInstance(effect_id);
        if (effect == null)
            return null;
        effect.Node.SetParent(Node, keepWorldPlace: false);
        // Effects fitted to the body grow with it: a DamageBodySize of 1.5 gives 0.6 * 3 = 1.8,
        // the other kinds stay at 0.6. BODY_SIZE_FOOT is scaled like BODY_SIZE but not lifted on
        // the next line.
        var size = BuffEffectSize * (centerType is BUFF_CENTER_POS.BODY_SIZE or BUFF_CENTER_POS.BODY_SIZE_FOOT ? 2f * DamageBodySize : 1f);
        offset.Y += centerType switch { BUFF_CENTER_POS.HEAD => MiniHpHeight, BUFF_CENTER_POS.BODY_SIZE => DamageBodyHeight, _ => 0f };
        if (effect is BattleEffectAfterImage trail)
            trail.Init(this, OnChildEffectDelete);
        else if (effect is BattleEffectBuff buff)
            buff.Init(this, null, 1f, 0f, offset, default, 1f, EFFECT_TURN_TYPE.NON, new(size), Color.White, this, false, OnChildEffectDelete);
        else
            effect.Init(null, 1f, 0f, offset, default, 1f, EFFECT_TURN_TYPE.NON, new(size), Color.White, OnChildEffectDelete);
        // Both lists are needed: m_ChildEffects is searched for old ice and trails, m_Effects is
        // what SetShaderWithChildren recolours.
        List(effect, m_ChildEffects);
        List(effect, m_Effects);
        return effect;
    }

    public virtual void ConditionChangeBuff(BattleBuffData buffData, bool enable, bool isWeekChange, bool isEffectTimeUp)
    {
        RenewIcons(isWeekChange);
        if (m_Status is not null && !IsShadowAvater && m_Buff is not null)
            m_Status.UpdateBuff(m_Buff, buffData, this is BattlePlayer);
        m_StatusColor = m_Buff?.BodyColor ?? Color.White;
        // Buff sums are percentages to add: 50 gives 1.5, -30 gives 0.7, and without m_Buff it is
        // 1.
        float Rate(BUFF_ID id) => 1f + (m_Buff?.GetBuffParamSum(id, 1f) ?? 0f) / Percent;
        // enable speaks for this entry, has for the whole id. If one of two skin buffs ends,
        // enable is false but has can stay true, and the skin is kept.
        var (id, has) = (buffData.BuffId, HasBuff(buffData.BuffId));
        switch (id)
        {
            case BUFF_ID.CHANGE_BUFF_SKIN:
                SetAnimSkin(m_Anim, has ? "buff" : "normal");
                SetAnimSkin(m_EffectAnim, has ? "buff" : "normal");
                break;
            case BUFF_ID.TORDEKA_VOMIT when has:
                SetAnimSkin(m_Anim, "buff");
                SetAnimSkin(m_EffectAnim, "buff");
                break;
            case BUFF_ID.SQ_GAME_TIME_SCALE: Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.DEFAULT, Rate(id), -1f); break;
            case BUFF_ID.WORLD_MONOCHROME_AND_TIME_SCALE: Battle.Map.WorldEffectCtrl.SetMonoAndTime(buffData, enable, Rate(id)); break;
            case BUFF_ID.TIME_SCALE: SetTimeScaleSelf(Rate(id)); break;
            case BUFF_ID.BODY_MONOCHROME: SetShaderWithChildren(has ? SHADER_TYPE.MONOCHROME : SHADER_TYPE.NORMAL); break;
        }
        if (id.IsBgColorBuff() && Battle.Map.FieldParam != null)
        {
            if (enable)
                Battle.Map.FieldParam.SetDefault(this, GetBgColor, GetBgColor(), Define.BG_COLOR_BUFF_FADE_TIME);
            else
                Battle.Map.FieldParam.ResetDefault(this, Define.BG_COLOR_BUFF_FADE_TIME);
        }
        // A skeleton at speed 0 is halted, and giving it AnimeSpeed would set it going again, so
        // only running ones follow.
        if (id.IsSpdBuff() && m_BattleMotionData?.IsAnimeSpeedStatus == true)
            foreach (var anim in (Skeleton?[])[m_Anim, m_EffectAnim])
                if (anim != null && anim.Speed > 0f)
                    anim.Speed = AnimeSpeed;
        if (id == BUFF_ID.VIRTUAL_HP && !IsPVPNoDamage && m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.Show(Vector3.Zero);
        if (isEffectTimeUp && !enable)
            FireLast(buffData);
    }

    void RenewIcons(bool isLater)
    {
        void Renew(BattleUIBuff icons)
        {
            if (isLater)
                icons.RequestResetBuff();
            else
                icons.ResetBuff();
        }
        if (m_BattleUiMiniHp != null)
            Renew(m_BattleUiMiniHp.m_Buff);
        if (BattleUI.Instance != null && BattleUI.Instance.ShowDataEnemy == this)
            Renew(BattleUI.Instance.ShowDataEnemyBuff);
    }

    /// <summary>Some go out with a shot; whoever gave them may be gone by now.</summary>
    void FireLast(BattleBuffData buffData)
    {
        // A bullet under Node moves along with the character, one under EffectParent doesn't. Ids
        // not named here get no attacker and so fire nothing.
        var (attacker, parent) = buffData.BuffId switch
        {
            BUFF_ID.DAMAGE_AFTER_DETACHED_BAFF_BY_TIME_UP => (buffData.RootAttacker, Node),
            BUFF_ID.DAMAGE_AFTER_DETACHED_BUFF_BY_TIME_UP_IN_WORLD => (buffData.RootAttacker, Battle.EffectParent),
            BUFF_ID.SOLTHANE_BULLET_BUFF => (this, Battle.EffectParent),
            _ => (null, Node),
        };
        if (attacker != null)
            CreateBulletByBuff(buffData, attacker, parent);
    }

    public void SetShaderWithChildren(SHADER_TYPE shaderType)
    {
        if (m_AnimShader is null)
            InitAnimShader();
        m_AnimShader?.SetShader(shaderType);
        foreach (var bullet in m_BulletList)
            if (bullet != null)
                bullet.SetShaderWithChildren(shaderType);
        foreach (var gimmick in m_Gimmicks)
            if (gimmick != null)
                gimmick.SetShaderWithChildren(shaderType);
        foreach (var effect in m_Effects)
        {
            // Effects of buffs whose count-down type opts out are passed over for any shader,
            // NORMAL included.
            if (effect == null || m_Buff?.GetSameEffectBuffData(effect)?.CountDownType.IsIgnoreMonochormShaderCountDownType() == true)
                continue;
            if (effect.AnimShader is null)
                effect.InitAnimShader();
            effect.AnimShader?.SetShader(shaderType);
        }
    }

    /// <summary>The last buff that colours the background decides.</summary>
    public Color GetBgColor() => m_Buff?.BuffList.FindLast(static entry => entry.BuffId.IsBgColorBuff()) is { } entry
        ? new(entry.TryGetFloatParam(0, 0.5f), entry.TryGetFloatParam(1, 0.5f), entry.TryGetFloatParam(2, 0.5f)) : Color.White;

    public void CreateBulletByBuff(BattleBuffData buff, BattleCharacterBase attacker, Node bulletParent)
    {
        if (buff.TryGetStringParam(0, "") is not { Length: > 0 } id)
            return;
        // The character's own pool is asked first, and only if it has none is the prefab copied.
        // An id unknown to both quietly gives no bullet.
        var bullet = m_BattleBulletPool?.GetBullet(id);
        if (bullet == null)
        {
            var template = Battle.EffectManager.GetBulletPrefab(id);
            if (template == null)
                return;
            bullet = Node.Copy(template!.Node, bulletParent, keepPlace: false).Get<BattleBullet>()!;
            bullet.PoolNum = 0;
        }
        bullet!.Node.SetParent(bulletParent, keepWorldPlace: false);
        // The bullet starts from this character's place and facing, even when attacker is somebody
        // else. Float parameter 0 chooses its mode, with WAIT as the default.
        bullet.InitByBuff(attacker.IsAttackEnable ? CHARACTER_TYPE.BULLET : CHARACTER_TYPE.PHOTON_BULLET, attacker, buff.RootBattleSkill, buff.IsRootSuperSkill,
            null, IsLeft, Node.Position, id, (CHARA_MODE)(int)buff.TryGetFloatParam(0, (int)CHARA_MODE.WAIT), OnDeadEndBullet, id);
        // Listed with this character and not with attacker, so a shader change here reaches it.
        m_BulletList.Add(bullet);
        if (buff.IsRootSuperSkill)
            bullet.SuperSkillBuffAttachPlayer = buff.RootAttacker as BattlePlayer;
        Battle.AddBullet(bullet);
    }
}
