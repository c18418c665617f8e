/*
 * Brings a character to the field and ends by setting m_IsInit. Init is a routine that must be run
 * to its end: it reckons status and buffs first, waits for the figure and pictures, hands the
 * result to the base through Init(arg), and only then readies gauge, skills and companions. Its
 * helpers pass their work on through fields rather than return values, so their order matters. A
 * shadow goes another way: CopyInitForShadow lends it the data of a character who is already
 * there.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>How a lantern-bearer comes to the field: her figure, faces and skills are fetched over several pictures.</summary>
public sealed partial class BattlePlayer
{
    /// <summary>
    /// Bounds only the wait for the badge; LoadLooks waits without limit.
    /// </summary>
    const float LongestLoad = 30f;
    const float BodyWeight = 6f;

    /// <summary>
    /// Given three times as her size and, times BodyWeight, once more as her weight: 0.3 makes 6 ×
    /// 0.3 = 1.8.
    /// </summary>
    [Wired(Optional = true)] float m_BodyRadius = 0.3f;
    const int FirstSuperSkillRow = 40100;
    const int LastSuperSkillRow = 40900;
    /// <summary>
    /// CalcParamByGrowthId is handed whole numbers, so fractions are scaled up for it and back
    /// after: 1.25 goes in as 12500, and an answer of 12500 comes out as 1.25.
    /// </summary>
    const float RevisionUnit = 10000f;
    const string ExGuard = "ExGuard";

    /// <param name="host">Runs what the skills load.</param>
    /// <param name="backGroundIndex">Her place among those who wait; -1 on the field.</param>
    public IEnumerator Init(Component host, CHARACTER_TYPE charType, ushort unitId, CharaVO characterVo, CharaVO? leaderVo, CharaVO? friendVo,
        string? userName, string? awardId, IBattleInput input, int backGroundIndex, string chapter_id,
        string quest_id, Action<BattleCharacterBase>? OnDeadEndEvent, long userid, List<CoopPlayerVO>? playerVoList)
    {
        if (!string.IsNullOrEmpty(userName))
            m_MiniHpName = userName;
        yield return LoadAward(awardId);

        // Some help is not for a friend's person, so her buffs ask what she is.
        CharacterType = charType;
        m_CharacterVo = characterVo;
        m_TypeVo = chara_sort_mast_Proxy.GetVo(characterVo.m_chara_mast_VO?.chara_type ?? "");
        m_SortType = characterVo.m_CharacterType;
        m_ReviseCtrl.Init(this);
        m_UniqueReviseRate.Init(this);
        var status = new BattleStatus();
        var buff = status.Create(characterVo, leaderVo, friendVo, this, playerVoList, Battle.IsOsd);
        yield return Battle.EffectManager.LoadBuff(buff, CACHE_FLAG.PLAYER);
        if (buff.IsBuff(BUFF_ID.VUVEREDI_SLAYER))
            yield return Battle.EffectManager.LoadAll([ExGuard], CACHE_FLAG.PLAYER);

        // Changes only how she looks in this quest; her status and rows still come from
        // characterVo.
        var view_chara_id = battle_quest_chara_set_mast_Proxy.GetChangeCharaId(chapter_id, quest_id, characterVo.chara_id);
        Node? figure = null;
        yield return LoadLooks(view_chara_id, charType != CHARACTER_TYPE.NPC, found => figure = found);
        // Without a figure she is left without m_IsInit, so Update does nothing for her; a missing
        // master row below ends the same way.
        if (figure == null)
            yield break;
        ImageParam = figure.Get<BattleCharacterImageParam>();
        // Only logged: she goes on without it, and UpdatePool tests for null.
        if (ImageParam == null)
            Log.Error(view_chara_id + " の読み込みに失敗しました。　BattleCharacterImageParamがない");
        foreach (var trace in figure.GetAll<BattleBoneTrace>(withInactive: true))
            Destroy(trace.Node);
        yield return null;

        PrepareSkills(characterVo, charType);
        if (characterVo.m_chara_mast_VO is not { } row)
        {
            Log.Error(characterVo.chara_id + " のマスター読み込みに失敗しました");
            yield break;
        }
        var size = m_BodyRadius;
        var arg = new CharacterBaseInitArg();
        arg.Set(charType, REGION.PLAYER, unitId, row.chara_name, characterVo.level, status, buff,
            input, figure, null, RowOwnersOf(characterVo, Battle.IsOsd), characterVo.chara_id,
            size, size, size, BodyWeight * size, 1f, m_Shadow == null ? 1f : m_Shadow.LocalScale.X, characterVo.damage_move_weight, OnDeadEndEvent);
        // Further down, the row tables m_BattleAttack and m_BattleEffect are read without a null
        // test, so InitSuperSkill and LoadCopiedFigure must stay below this call.
        Init(arg);

        m_ReviseCtrl.InitForRevise(m_BattleMaster!);
        // InitCompanions looks for her in the room by this id, so it is set first.
        UserId = userid;
        m_SwitchCoolTime = Define.SWITCH_COOL_TIME;
        InitSuperSkill(characterVo);
        if (Battle.IsCoop && charType == CHARACTER_TYPE.PLAYER)
            (m_CoopSpecialSkillLockCtrl = new()).Init(this);
        yield return LoadCopiedFigure();
        // Both ask for their pictures before either is waited for.
        Routine[] skills = [.. m_Skills.OfType<BattleSkill>()
            .Select(skill => host.StartRoutine(skill.Init(this, m_BattleVoice, isCharaSkill: skill == CharacterSkill)))];
        foreach (var skill in skills)
            yield return skill;
        InitCompanions(view_chara_id, buff, playerVoList);
        // Set before ModeChange, which turns WAIT into SWITCH_OUT for whoever waits her turn:
        // place 0 or 1 goes to the back, -1 stays in WAIT.
        m_IsSwitchOutFlag = backGroundIndex >= 0;
        ModeChange(CHARA_MODE.WAIT);
        m_IsInit = true;
    }

    /// <summary>Whose rows she follows: the own come first.</summary>
    public static string[] RowOwnersOf(CharaVO person, bool isInRace) =>
        [person.chara_id, person.m_chara_special_skill_level_mast_VO?.motion_id ?? "null",
            "chara_type" + person.m_chara_mast_VO?.chara_type, "player", .. isInRace ? (string[])["pvp_player"] : [], "null"];

    IEnumerator LoadAward(string? awardId)
    {
        if (awardId.IsNullOrNullStringOrEmpty())
            yield break;
        if (award_mast_proxy.Get_award_mast_VO_From_Id(awardId) is not { } award)
        {
            Log.Warning($"称号 {awardId} の読み込みに失敗しました。");
            yield break;
        }
        m_AwardName = award.award_name;
        var isLoaded = false;
        // The callback also ends the wait when the icon is null, so a missing badge costs a
        // warning and not thirty seconds.
        ResourceUtil.LoadAwardMiniIconImage(awardId, icon =>
        {
            m_AwardIcon = icon;
            isLoaded = true;
            if (icon is null)
                Log.Warning($"称号 {awardId} のアイコンの読み込みに失敗しました。");
        });
        // After 30 seconds she goes on without a badge; an answer that comes later still fills
        // m_AwardIcon.
        var limit = new BattleLimit(LongestLoad);
        while (!isLoaded && !limit.IsOver)
            yield return null;
    }

    IEnumerator LoadLooks(string id, bool hasCutIn, Action<Node?> took)
    {
        // One answer for the figure and two more for the cut-in pictures, which an NPC does not
        // ask for.
        var waiting = hasCutIn ? 3 : 1;
        ResourceUtil.LoadMiniChara(id, figure =>
        {
            took(figure);
            waiting--;
        });
        if (hasCutIn)
        {
            ResourceUtil.LoadCharaCutin(id, faces =>
            {
                // Counted before the faces are looked at, so a missing cut-in is logged and does
                // not hold up the wait.
                waiting--;
                CutInParam = faces.Alive()?.Get<BattleCharacterCutInParam>();
                CutInParamFormChange = faces.Alive()?.Get<BattleCharacterCutInParam_FormChange>();
                if (CutInParam == null)
                    Log.Error(id + " のカットインの読み込みに失敗しました");
            });
            ResourceUtil.LoadCutinCharaImage(id, picture =>
            {
                waiting--;
                m_SuperSkillCutInSprite = picture is null ? null : new(picture, pivot: Vector2.Zero);
                if (picture is null)
                    Log.Error(id + " の奥義カットインの読み込みに失敗しました");
            });
        }
        // Each answers, though perhaps not before the player has: over a poor line he is asked whether to try again.
        while (waiting > 0)
            yield return null;
    }

    void PrepareSkills(CharaVO person, CHARACTER_TYPE charType)
    {
        // Place 0 holds her own skill and place 1 the one she carries; place 1 stays null if
        // nothing is equipped or if co-op does not allow it.
        m_Skills = new BattleSkill?[2];
        (m_Skills[0] = new()).PreInit(person.accessory_default, this);
        if (!person.IsEquipSkillCheck() || Battle.IsCoop && !person.IsEquipSkillAvailableForCoopBeta() || person.slot[0].accessory_vo is not { } carried)
            return;
        // For the player the entry in the account's list is preferred to the one in the slot,
        // which serves if the list has none.
        var own = charType == CHARACTER_TYPE.PLAYER ? SVO.accessory_list.GetAccessoryVOByUqid(carried.accessory_uqid) : null;
        (m_Skills[1] = new()).PreInit(own ?? carried, this);
    }

    void InitSuperSkill(CharaVO person)
    {
        m_SuperSkillGaugeMax = person.current_super_skill_max_charge;
        m_SuperSkillPower = person.current_super_skill_power;
        m_SuperSkillRevision = person.current_super_skill_revision;
        m_SuperSkillBuffTime = person.current_super_skill_buff_time;
        if (Battle.IsOsd && person.m_chara_special_skill_level_mast_VO is { } row)
        {
            // In a race nobody has grown.
            m_SuperSkillGaugeMax = row.max_charge;
            m_SuperSkillPower = (int)GrowthUtil.CalcParamByGrowthId(row.power_default, row.power_max, row.power_growth_id, 1);
            m_SuperSkillRevision = GrowthUtil.CalcParamByGrowthId((int)(row.revision_default * RevisionUnit),
                (int)(row.revision_max * RevisionUnit), row.revision_growth_id, 1) / RevisionUnit;
            m_SuperSkillBuffTime = GrowthUtil.CalcParamByGrowthId((int)(row.buff_time_default * RevisionUnit),
                (int)(row.buff_time_max * RevisionUnit), row.buff_time_growth_id, 1) / RevisionUnit;
        }
        // Starts empty, or full with the shadow buff; in a race it is empty even with it.
        m_SuperSkillGauge = HasBuff(BUFF_ID.SHADOW_SUPER_SKILL) && !Battle.IsOsd ? m_SuperSkillGaugeMax : 0f;
        var skill = new BattleSkill();
        skill.InitBySuperSkill(this);
        // Rows 40100 to 40900, both ends included, share this one BattleSkill; 40901 is left as it
        // is.
        foreach (var blow in m_BattleAttack!.GetAll())
            if (blow.Id is >= FirstSuperSkillRow and <= LastSuperSkillRow)
                blow.SkillData = skill;
    }

    IEnumerator LoadCopiedFigure()
    {
        // Nothing is made unless one of her effect rows wants the copied motions, so
        // m_BattleCopyOtherCharaAnim may stay null.
        if (!m_BattleEffect!.GetAll().Exists(static row => row.IsCopyLeaderSkillCharaAnim))
            yield break;
        m_BattleCopyOtherCharaAnim = new();
        var copied = BattleCopyOtherCharaAnim.GetCopiedLeaderSkillCharaID(Id);
        // With nobody to copy, her own id stands in and nothing is loaded.
        if (copied.IsNullOrNullStringOrEmpty())
            m_BattleCopyOtherCharaAnim.CopyCharaID = Id;
        else
            yield return m_BattleCopyOtherCharaAnim.LoadMiniCharaAnim(copied);
    }

    void InitCompanions(string viewId, BattleBuff buff, List<CoopPlayerVO>? room)
    {
        if (HasBuff(BUFF_ID.WOODEN_DUMMY))
        {
            (m_WoodenDummyCtrl = new()).Init(this);
            LoadCountIcon(viewId, "_wooden_dummy_icon");
        }
        if (HasBuff(BUFF_ID.BUFF_COUNT_UI))
        {
            (m_BuffCountUICtrl = new()).Init(this);
            LoadCountIcon(viewId, "_buff_count_icon");
        }
        m_ElementAttackBuffCtrl.Init(this);
        // Buffs present from the start get their loop effects here, and only if the figure asks
        // for it.
        if (m_Anim != null && m_Anim.Get<BattlePlayerAdditionalParam>() is { IsInitAttachBuffLoopEffect: true })
            foreach (var data in buff.BuffList)
                if (data.BuffVo is { } row && !row.effect_id.IsNullOrNullStringOrEmpty())
                    data.LoopEffect = AttachBuffEffect(row.effect_id, new(row.x, row.y, row.z), (BUFF_CENTER_POS)row.center_center);
        (m_ShadowAvater = new()).Init(this);
        // Throws and skill skips are for the player; the limit on continuing goes to others, and
        // only in co-op.
        if (CharacterType == CHARACTER_TYPE.PLAYER)
        {
            if (CheckThrowable())
                (m_CommonThrow = new()).Init(this);
            if (!Battle.IsCoop && HasBuff(BUFF_ID.SPECIAL_SKILL_SKIP))
                (m_SpecialSkillSkipCtrl = new()).Init(this);
        }
        else if (Battle.IsCoop)
            (m_ContinueLimitTimeCtrl = new()).Init(this);
        if (Battle.IsOsd)
            (m_PvpCtrl = new()).Init(this, room?.Find(member => member.user_id == UserId));
    }

    /// <summary>
    /// Not waited for: the icon may come after m_IsInit, and until then, or without the buff, the
    /// field is null.
    /// </summary>
    void LoadCountIcon(string id, string suffix)
    {
        m_WoodenDummyUniqueIcon = null;
        if (HasBuff(BUFF_ID.WOODEN_DUMMY_UNIQUE_ICON))
            ResourceUtil.LoadBattleExtraUIImage(id, suffix, icon => m_WoodenDummyUniqueIcon = icon);
    }

    /// <summary>Makes <paramref name="target"/> her shadow: it shares what she is and keeps nothing of its own.</summary>
    public void CopyInitForShadow(CharacterBaseInitArg arg, BattlePlayer target)
    {
        (target.m_MiniHpName, target.m_AwardName, target.m_AwardIcon) = (m_MiniHpName, m_AwardName, m_AwardIcon);
        target.m_ElementAttackBuffCtrl = m_ElementAttackBuffCtrl;
        (target.m_CharacterVo, target.m_TypeVo, target.m_ReviseCtrl) = (m_CharacterVo, m_TypeVo, m_ReviseCtrl);
        target.ImageParam = ImageParam;
        // The same array and not a copy, so a skill used up by one is used up for the other.
        target.m_Skills = m_Skills;
        target.m_SwitchCoolTime = m_SwitchCoolTime;
        (target.m_SuperSkillGaugeMax, target.m_SuperSkillGauge) = (m_SuperSkillGaugeMax, m_SuperSkillGauge);
        // Lets OnAttackHit and AddTotalDamage book the shadow's blows for her.
        target.m_ShadowAvaterParent = this;
        target.Init(arg);
        target.m_NoGameTimeScaleType = m_NoGameTimeScaleType;
        target.PostInitAfterEffect();
        // Set by hand, as the shadow does not pass through the long Init above.
        target.m_IsInit = true;
    }

    /// <summary>A shadow moves when she does.</summary>
    public void UpdateForShadow() => Update();
}
