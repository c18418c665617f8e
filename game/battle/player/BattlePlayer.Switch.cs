/*
 * Carries out the swap between the fighter on the field and one who waits, and passes her buffs on
 * to the battle display. SwitchBackGround is the entry for both directions: it runs ComeIn or
 * GoOut and then replays her buffs on the buttons. While she waits, UpdateBackGround refills
 * m_SwitchCoolTime, which GoOut has emptied. ConditionChangeBuff handles a buff that starts or
 * ends and shares ConditionChangeOrSwitchBuff with the swap. Cut-ins, with their faces and sounds,
 * go their own way through PlayEffectCutin.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Coming in and going out, what buffs do to the display, and her faces in a cut-in.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>She begins on the field.</summary>
    public void SetStartPlayer() => m_ActiveCount++;
    public void SetActive(bool active) => Node.Active = active;

    /// <param name="pos">Where whoever leaves stood.</param>
    public void SwitchBackGround(bool isIn, int index, Vector3 pos)
    {
        AutoTarget = null;
        // Set before the mode changes below, because InputEnable reads it: from here on somebody
        // who leaves takes no input.
        m_IsSwitchOutFlag = !isIn;
        if (isIn)
            ComeIn(pos);
        else
            GoOut();
        // Leaving lifts what her buffs forbid, coming in puts it back. The buttons are shared, so
        // when two players swap, the later call wins. The copy keeps the loop valid if the list
        // changes meanwhile.
        foreach (var buff in m_Buff?.BuffList.ToArray() ?? [])
            ConditionChangeOrSwitchBuff(buff, isIn);
        // Cleared last, since ComeIn reads it for both place and mode.
        IsTutorialSwitch = false;
    }

    void ComeIn(Vector3 pos)
    {
        if (!IsTutorialSwitch)
            Node.Position = pos;
        Node.Active = true;
        m_ShadowAvater?.OnSwitch();
        m_ActiveCount++;
        foreach (var effect in m_ChildEffects.ToArray())
            if (effect != null)
                effect.OnSwitchIn();
        // Follows the change of place, as the path finder must start from where she stands now and
        // not from where she once left.
        m_NavMesh?.Warp(Node.Position, targetReset: true);
        m_NavMesh?.ResetDestination(Node.Position);
        ModeChange(IsTutorialSwitch ? CHARA_MODE.SWITCH_IN_TUTO : IsSwitchOver ? CHARA_MODE.SWITCH_IN2 : CHARA_MODE.SWITCH_IN);
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.Open();
        if (HasBuff(BUFF_ID.BG_COLOR) && Battle.Map.FieldParam.Alive() is { } field)
            field.SetDefault(this, GetBgColor, GetBgColor(), Define.BG_COLOR_BUFF_FADE_TIME);
    }

    void GoOut()
    {
        m_SwitchCoolTime = 0f;
        // The dead skip the way out. ON_SUPER_SKILL_IN_AIR_DAMAGE in the current chain keeps her
        // in her present mode, unless she is thrown and must be released; missing chain data
        // counts as not having it.
        if (IsDead)
            ModeChange(CHARA_MODE.SWITCH_OUT_END);
        else if (m_BattleChainData?.Contains(CONDITION.ON_SUPER_SKILL_IN_AIR_DAMAGE) != true)
            ModeChange(CHARA_MODE.SWITCH_OUT);
        else if (IsThrown)
            ModeChange(CHARA_MODE.THROWN_RELEASE);
        if (HasBuff(BUFF_ID.BG_COLOR) && Battle.Map.FieldParam.Alive() is { } field)
            field.ResetDefault(this, Define.BG_COLOR_BUFF_FADE_TIME);
        StopVoice();
    }

    /// <summary>She waits for her turn.</summary>
    public void UpdateBackGround()
    {
        if (IsDead)
            return;
        // Kept to catch the one frame in which the rate reaches 1; without it the voice would
        // sound again in the frames after.
        var before = SwitchCoolTimeRate;
        if (Battle.Player == null || !Battle.Player.HasBuff(BUFF_ID.DISABLE_SWITCH))
        {
            // SWITCH_COOL_TIME is enough to be ready. Only with UNLOCK_SWITCH_ATTACK, and no ban
            // on attacks, may the time run on to SWITCH_COOL_TIME_OVER, which IsSwitchOver asks
            // for. The Min below also pulls a higher value down once that right is lost.
            var cap = HasBuff(BUFF_ID.DISABLE_ANY_ATTACK) || !Has(CharaReviseType.UNLOCK_SWITCH_ATTACK)
                ? Define.SWITCH_COOL_TIME : Define.SWITCH_COOL_TIME_OVER;
            m_SwitchCoolTime = Math.Min(m_SwitchCoolTime + Battle.GameDeltTime * (m_Buff?.GetBuffParamSumMul(BUFF_ID.SWITCH_COOL_DOWN_RATE_UP, 1f) ?? 1f), cap);
        }
        if (before < 1f && SwitchCoolTimeRate >= 1f && GetVoiceKey("SwitchOk") is { Length: > 0 } voice)
            Battle.SoundManager.PlayVoice2D(voice, 1f, 1f);
        if (!Node.ActiveInScene && m_IsSwitchOutFlag)
            m_Buff?.Update(isBackGround: true);
    }

    public override void ConditionChangeBuff(BattleBuffData buffData, bool enable, bool isWeekChange, bool isEffectTimeUp)
    {
        base.ConditionChangeBuff(buffData, enable, isWeekChange, isEffectTimeUp);
        m_ElementAttackBuffCtrl.OnConditionChangeBuff(this, buffData, enable);
        var isLeading = Battle.Player == this;
        switch (buffData.BuffId)
        {
            // A start takes this arm, so the next one sees only ends. Before m_IsInit neither
            // runs, and PostInitAfterEffect makes its own call to InitAutoData.
            case BUFF_ID.MODE_CHANGE when enable && m_IsInit: InitAutoData(FirstAttackOfForm()); break;
            case BUFF_ID.MODE_CHANGE when m_IsInit: InitAutoData(); break;
            case BUFF_ID.VEZOV_SHADOW when !enable: m_ShadowAvater?.End(); break;
            case BUFF_ID.BODY_FRYING:
                m_AnimShiftInv?.ShiftToUpdate(new(0f, enable ? 0.1f : 0f, 0f), Define.BODY_FRYING_STEP, Define.ACCELE_MOVE_RATE_LOW);
                break;
            case BUFF_ID.ORIGINAL_COMBO when !enable && isLeading && !HasBuff(BUFF_ID.ORIGINAL_COMBO) && HasBuff(BUFF_ID.SHADOW_SUPER_SKILL):
                Battle.m_BattleUI.SuperSkilllButton.BreakButton();
                break;
            case BUFF_ID.COMBO_DAMAGE_RATE_UP when isLeading: Battle.m_BattleUI.Combo.OnChangeComboRate(enable); break;
        }
        // An ending DISABLE_SKILL opens the skill buttons here even while DISABLE_ANY_ATTACK
        // lasts; the loop below then closes them again.
        ConditionChangeOrSwitchBuff(buffData, enable);
        // What another spell forbids stays forbidden.
        if (!enable && !m_IsSwitchOutFlag)
            foreach (var other in m_Buff?.BuffList.ToArray() ?? [])
                if (other.m_EnableCondition)
                    ConditionChangeOrSwitchBuff(other, true);
        if (BattleUI.Instance != null && (m_IsSwitchOutFlag || Battle.IsCoop && CharacterType != CHARACTER_TYPE.PLAYER))
            BattleUI.Instance.BackGroundConditionChange(this);
    }

    /// <summary>
    /// Asks the chain of the waiting mode for the first attack in the new form: the motion after
    /// the one that changes on attack, or else the stick's motion if it has attack data, or else
    /// ATTACK1_2_MODE_CHANGE. m_BattleChain must exist by then; the caller checks m_IsInit first.
    /// </summary>
    int FirstAttackOfForm()
    {
        var chain = m_BattleChain!.Get((int)CHARA_MODE.WAIT, 0f, null);
        if (chain?.Contains(CONDITION.MODE_CHANGE_ON_ATTACK) == true)
            return (int)chain.GetContainsMotionId(CONDITION.MODE_CHANGE_ON_ATTACK) + 1;
        var byStick = chain?.Contains(CONDITION.MODE_CHANGE_STICK) == true ? (int)chain.GetContainsMotionId(CONDITION.MODE_CHANGE_STICK) : 0;
        return byStick != 0 && GetAttackData(byStick) is not null ? byStick : (int)CHARA_MODE.ATTACK1_2_MODE_CHANGE;
    }

    /// <summary>The buttons follow the buffs of whoever is on the field.</summary>
    public void ConditionChangeOrSwitchBuff(BattleBuffData buffData, bool enable)
    {
        // Friends, shadows and forced auto play must not touch buttons that belong to the person
        // playing.
        if (CharacterType != CHARACTER_TYPE.PLAYER || SVO.battle_quest?.AutoFlag == BattleQuestAutoFlag.FORCE_AUTO || BattleUI.Instance == null)
            return;
        var ui = BattleUI.Instance;
        var isAny = buffData.BuffId == BUFF_ID.DISABLE_ANY_ATTACK;
        if (isAny || buffData.BuffId == BUFF_ID.DISABLE_SKILL)
        {
            foreach (var button in ui.SkillButtons)
                button.SetGrayout(enable);
            ui.IsEnableSkillButton = !enable;
        }
        if (isAny)
        {
            ui.SuperSkilllButton.SetGrayout(enable);
            ui.IsEnableSuperSkillButton = !enable;
        }
        if (isAny || buffData.BuffId == BUFF_ID.DISABLE_ATTACK)
        {
            ui.SetAttackButtonGrayout(enable);
            ui.IsEnableAttackButton = !enable;
        }
        if (buffData.BuffId == BUFF_ID.DISABLE_SWITCH_BUTTON)
            ui.IsEnableChangeButton = !enable;
        if (buffData.BuffId == BUFF_ID.BERSERK)
            ui.SetAllButtonGrayout(enable, buffData.IsRootSuperSkill);
    }

    public override void PlayEffectCutin(BattleEffectCutIn cutIn, BattleEffectData effectData)
    {
        if (!effectData.IsBreakCutIn && !effectData.IsSuperCutIn)
        {
            base.PlayEffectCutin(cutIn, effectData);
            return;
        }
        var isSecondBreak = effectData.IsBreakCutIn2;
        var face = effectData.IsSuperCutIn ? m_SuperSkillCutInSprite : null;
        BattleUtili.ShowCutInEffect(cutIn, isSecondBreak ? BreakCutInFacePrefab : null, face, face is null ? default : GetFaceCenter(face),
            isSecondBreak && HasBuff(BUFF_ID.FORM_CHANGE) ? "02_Character" : null, isSecondBreak ? FadeTime : 0f, isFrontUI: true, isLeft: false, isVib: false,
            isIphoneXScale: !effectData.IsSuperCutIn, OnCutInComplete);
        if (effectData.IsBreakCutIn)
            StartRoutine(PlayBreakSound((int)(isSecondBreak ? CHARA_MODE.BREAK_SOUND2 : CHARA_MODE.BREAK_SOUND1)));
    }

    /// <summary>In parts of the picture, from its middle.</summary>
    Vector2 GetFaceCenter(Sprite face)
    {
        var id = battle_quest_chara_set_mast_Proxy.GetChangeCharaId(SVO.battle_quest?.chapter_id ?? "", SVO.battle_quest?.quest_id ?? "", Id);
        // The stored offset counts from the middle of the picture; dividing by its size and adding
        // 0.5 gives a share: 50 on a width of 200 becomes 0.75. A missing row, or fewer than two
        // numbers, ends in the logged default.
        if (chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(id)?.battle_cutin_position is [var x, var y, ..])
            return new(x / face.Size.X + 0.5f, y / face.Size.Y + 0.5f);
        Log.Error("chara_image_position_mastが定義されていません:" + id);
        return default;
    }

    /// <summary>Sounds go on while the world stands still.</summary>
    IEnumerator PlayBreakSound(int id)
    {
        BattleSeData? last = null;
        for (var time = 0f; ; time += Battle.GameDeltTimeNoScale)
        {
            foreach (var row in m_BattleSe!.GetDatas(id, time, last))
            {
                if (row == last)
                    continue;
                PlaySe(row);
                last = row;
            }
            yield return null;
            // Checked after the yield, so a first pass that found nothing ends one frame later. A
            // negative EndTime on the last row played ends the routine too; with any other the
            // search goes on.
            if (last is null or { EndTime: < 0f })
                yield break;
        }
    }

    public void SetBalloonPopup(Node template)
    {
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.SetBalloonPopup(template);
    }

    public void PlayBalloonPopup(string text, bool isSelf)
    {
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.PlayBalloonPopup(text, isSelf);
    }
}
