/*
 * Shows one party member after a fight: the cheering mini figure, name, icons, level and a moving
 * experience gauge. Init stores the growth data, writes the state before the fight and starts
 * loading the figure, which Place puts on the page when it arrives; m_LoadComplete tells when that
 * is over. ExpRun moves the gauge, with Rise called back for a level gained and Arrive for the
 * end, while ExpStop jumps straight to the result. StandPose and ClearPose play the figure's
 * animations and do nothing while there is no figure. OnDestroy gives the figure back to
 * MiniCharaManagerCtrl.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Somebody of the party after the fight: cheering above a plate with what has been learned.</summary>
public sealed partial class QuestResultCharacterInfoCtrl : Component
{
    const float MINI_CHARA_SIZE = 150f, GaugeTime = 2f;

    [Wired] ExpGaugeCtrl m_ExpGaugeCtrl = null!;
    [Wired] Text m_CharacterLevelText = null!, m_CharacterNameText = null!;
    [Wired] Node m_CharacterEmitter = null!, m_ElementIconPrefab = null!, m_ElementEmitter = null!, m_CharaTypePrefab = null!, m_CharaTypeEmitter = null!;
    [Wired] Node m_CharaInfo = null!, m_LeaderIcon = null!, m_SpecialEffect = null!;
    Skeleton? m_SkeletonAnim;
    /// <summary>Above 0 for whoever ended the fight in another form.</summary>
    int m_AnimForm;
    /// <summary>
    /// Handed by ref to the choice of clear pose; GoOnCheering compares it before and after to see
    /// whether another pose follows.
    /// </summary>
    int m_AnimIndex;
    CharaGrowthPatternResponseVO? m_CharaGrowthPatternResonseVO;
    QuestVO? quest;
    ElementIconCtrl? m_ElementIconCtrl;
    CharaTypeIconCtrl? m_CharaTypeCtrl;

    public bool m_LoadComplete { get; private set; }
    public bool m_IsExpMoving => m_ExpGaugeCtrl.m_IsMoving;

    /// <summary>The player's own; others have no level here.</summary>
    CharaVO? Owned => SVO.chara_list.GetCharaVOByCharaId(Growth.chara_id);
    /// <summary>
    /// Holds a value only after Init was given a growth, so members that use it must not run for an
    /// empty place.
    /// </summary>
    CharaGrowthPatternResponseVO Growth => m_CharaGrowthPatternResonseVO!;
    /// <summary>A quest to try somebody out.</summary>
    bool IsTrial => !(quest?.GetGuestCharaId()).IsNullOrNullStringOrEmpty();
    bool IsPrologue => quest?.IsPrologueChapter() == true;

    /// <summary>Null leaves the place empty.</summary>
    public void Init(CharaGrowthPatternResponseVO? growth, QuestVO? questVO, int form)
    {
        m_CharaInfo.Active = growth is not null;
        m_SpecialEffect.Active = false;
        // An empty place has nothing to load and counts as complete at once, so nobody waits for
        // it.
        m_LoadComplete = growth is null;
        if (growth is null)
            return;
        (m_CharaGrowthPatternResonseVO, quest, m_AnimForm) = (growth, questVO, form);
        if (SVO.battle_party is { } party)
            m_LeaderIcon.Active = growth.chara_id == party.leader_chara_id;
        // Needs the growth and quest stored above, and must follow the leader icon, which it hides
        // in company.
        ShowCompany();
        // For somebody the player does not own the right side is null, so the comparison is false
        // and the gauge is not marked as full.
        m_ExpGaugeCtrl.SetExp(growth, growth.level_after == Owned?.max_level);
        UpdateUITextBefore();

        var shown = growth.chara_id;
        if (questVO is not null)
        {
            // The quest may show another character in place of this one. Only the figure and the
            // special effect follow the change; name and icons still come from growth.chara_id.
            shown = battle_quest_chara_set_mast_Proxy.GetChangeCharaId(questVO.chapter_id, questVO.quest_id, shown);
            m_SpecialEffect.Active = event_control_mast_Proxy.GetEventControlMastFromChapterId(questVO.chapter_id) is { } running
                && event_special_effect_mast_Proxy.IsEventSpecialEffectMastExist(running.event_id, shown);
        }
        ResourceUtil.LoadMiniChara(shown, figure => Place(figure, shown));
        // Somebody not owned gets a bare CharaVO, just to look up the master data that the name
        // and icons need.
        var chara = Owned ?? new CharaVO { chara_id = growth.chara_id };
        if (chara.m_chara_mast_VO is null)
            chara.GetClientMaster();
        if (chara.m_chara_mast_VO is not null)
            IconCreateAndSetCharaName(chara);
    }

    public void IconCreateAndSetCharaName(CharaVO chara)
    {
        // Both icons are made on the first call and only filled anew on later ones.
        if (m_ElementIconCtrl == null)
            m_ElementIconCtrl = PrefabHolder.InstantiatePrefabTo<ElementIconCtrl>(m_ElementIconPrefab, m_ElementEmitter);
        m_ElementIconCtrl.Init((Element)chara.m_chara_mast_VO!.element_type);
        if (m_CharaTypeCtrl == null)
            m_CharaTypeCtrl = PrefabHolder.InstantiatePrefabTo<CharaTypeIconCtrl>(m_CharaTypePrefab, m_CharaTypeEmitter);
        m_CharaTypeCtrl.Init(chara);
        m_CharacterNameText.Value = chara.m_chara_mast_VO.chara_name;
    }

    public void UpdateUITextBefore()
    {
        m_ExpGaugeCtrl.Init(OutGameUtility.GetExpFromValue(Growth.exp_table, Growth.exp_before), null, true);
        m_ExpGaugeCtrl.UpdateUITextBefore();
        if (IsTrial)
            ShowTrialLevel();
        else if (IsPrologue)
        {
            // In the prologue the level comes from the guest in the battle party, or 1/1 without
            // one, and the gauge is set back to empty.
            var guest = SVO.battle_party?.GetByID(Growth.chara_id);
            ShowLevel(guest?.level ?? 1, guest?.max_level ?? 1);
            m_ExpGaugeCtrl.Init(0f, null, true);
        }
        else
            ShowLevel(Owned is null ? 1 : Growth.level_before, Owned?.max_level ?? 1);
    }

    public bool HasBonus() => !m_ExpGaugeCtrl.IsLevelMax && m_ExpGaugeCtrl.IsHasBonus();
    public void OpenBonus() => m_ExpGaugeCtrl.OpenBonus();
    public void CloseBonus() => m_ExpGaugeCtrl.CloseBonus();
    public void AddExpBonusRun(float ratio) => m_ExpGaugeCtrl.AddBonus(ratio);

    public void ExpRun()
    {
        // A trial shows its fixed level and moves nothing. The prologue and a character at the
        // highest level leave the gauge alone as well.
        if (IsTrial)
        {
            ShowTrialLevel();
            return;
        }
        if (IsPrologue || m_ExpGaugeCtrl.IsLevelMax)
            return;
        m_ExpGaugeCtrl.Run(OutGameUtility.GetExpFromValue(Growth.exp_table, Growth.exp_before),
            OutGameUtility.GetExpToValue(Growth.exp_table, Growth.level_after, Growth.level_before, Growth.exp_after),
            GaugeTime, Arrive, Rise, 0f, OutGameConst.DefaultGaugeEaseType);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultExpCountUp, 1f, 1f);
    }

    /// <summary>At once to the end.</summary>
    public void ExpStop()
    {
        // Once the gauge stands this does nothing, so a repeated skip brings no second cheer.
        if (!m_IsExpMoving)
            return;
        m_ExpGaugeCtrl.Stop();
        UpdateExpTextAfter();
        // Compares with the level in the player's own list and cheers once for the whole jump:
        // from 10 to 13 there is one cheer, not three.
        if (Owned is { } own && own.level < Growth.level_after)
            Cheer();
    }

    public void UpdateExpTextAfter()
    {
        m_ExpGaugeCtrl.UpdateUITextAfter(false);
        if (IsTrial)
            ShowTrialLevel();
        else
            ShowLevel(Owned is null ? 0 : Growth.level_after, Owned?.max_level ?? 0);
    }

    public void StandPose()
    {
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Play(0, MiniCharaClearPoseCtrl.GetStandPoseNameForResult(m_SkeletonAnim, m_AnimForm), true);
    }

    public void ClearPose()
    {
        if (m_SkeletonAnim == null)
            return;
        // Taken off before it is put on, so that calling ClearPose twice does not leave two
        // handlers behind.
        m_SkeletonAnim.Completed -= GoOnCheering;
        m_SkeletonAnim.Completed += GoOnCheering;
        // Played without looping, so that its completion leads on to GoOnCheering.
        m_SkeletonAnim.Play(0, MiniCharaClearPoseCtrl.GetClearPoseNameForResult(m_SkeletonAnim, m_AnimForm, ref m_AnimIndex), false);
    }

    protected override void OnDestroy()
    {
        if (m_SkeletonAnim != null)
        {
            // The figure is handed back rather than destroyed here, so the handler and the
            // shadow's colours must come off first, or they would stay on it.
            m_SkeletonAnim.Completed -= GoOnCheering;
            ShowLight(false);
        }
        if (m_SkeletonAnim != null)
            MiniCharaManagerCtrl.GiveBack(m_SkeletonAnim.Node);
    }

    /// <summary>The last pose stays.</summary>
    void GoOnCheering(SkeletonTrack track)
    {
        // A looping track is the last pose already, so its completion starts nothing new.
        if (track.Loops)
            return;
        var before = m_AnimIndex;
        var pose = MiniCharaClearPoseCtrl.GetClearPoseNameForResult(m_SkeletonAnim!, m_AnimForm, ref m_AnimIndex);
        // An unchanged index means no further pose, so this one loops. If the index moves from 0
        // to 1 the pose plays once, and its completion calls this method again.
        m_SkeletonAnim!.Play(0, pose, before == m_AnimIndex);
    }

    void Place(Node? figure, string id)
    {
        // Set before the checks, so that waiting ends even when no figure came.
        m_LoadComplete = true;
        if (figure == null || this == null)
            return;
        OutGameUtility.PlaceMiniChara(figure, m_CharacterEmitter, id, MINI_CHARA_SIZE);
        // Another form stands at the very origin of its parent, whatever position PlaceMiniChara
        // gave it.
        if (m_AnimForm != 0)
            figure.LocalPosition = Vector3.Zero;
        figure.Active = true;
        m_SkeletonAnim = figure.Get<Skeleton>();
        if (m_SkeletonAnim != null)
            ShowLight(IsShadow);
    }

    void Rise()
    {
        if (Owned is { } own)
        {
            // The thresholds passed so far are added to the starting level: 10 before and 2 passed
            // show 12.
            var level = Growth.level_before + m_ExpGaugeCtrl.m_ThresholdCount;
            ShowLevel(level, own.max_level);
            // At the highest level the gauge is stopped and filled, or it would run on towards a
            // level that does not exist.
            if (level == own.max_level)
            {
                m_ExpGaugeCtrl.Stop();
                m_ExpGaugeCtrl.SetFull();
            }
        }
        Cheer();
    }

    void Arrive()
    {
        // Asked before UpdateExpTextAfter touches the gauge, so that the answer belongs to the run
        // that has just ended.
        var rises = m_ExpGaugeCtrl.IsLastLevelUp();
        UpdateExpTextAfter();
        if (rises)
            Cheer();
        SA.m_SoundManagerCtrl.StopSE(OutGameConst.se_QuestResultExpCountUp);
    }

    void Cheer()
    {
        m_ExpGaugeCtrl.LevelUp();
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultCharaLevelUp, 1f, 1f);
    }

    void ShowTrialLevel()
    {
        // One constant serves as both level and limit, so a trial character always reads as fully
        // grown.
        var level = game_const_mast_Proxy.Get_int("TRIAL_QUEST_CHARA_LV");
        ShowLevel(level, level);
    }

    void ShowLevel(int level, int highest) => m_CharacterLevelText.Value = string.Create(CultureInfo.InvariantCulture, $"{level}<size=23>/{highest}</size>");
}
