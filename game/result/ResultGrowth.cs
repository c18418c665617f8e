/*
 * Carries the first result page from the fight's records through the grade, the player's rank and
 * the bonus experience to the characters' level-up dialogs. SQ_QuestResultCtrl calls one method
 * per mode, and each step picks the mode that follows, either directly or through a pause of
 * ResultPace. The steps share m_ListIndex, m_Ratio and m_IsOpenDialog, which have to be reset
 * before the next use, so the steps only work in the order of the modes. Taps reach this code only
 * as pace.m_IsSkip.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>The first page of a result: the fight's figures, its grade, and who has learned from it.</summary>
public sealed class ResultGrowth(SceneModes<MODE> mode, ResultPace pace, QuestResultScreenCtrl screen, UserLevelUpDialogCtrl rankDialog, Node dialogs)
{
    /// <summary>
    /// MAX closes the enumeration and serves as the number of records, so valid record indexes run
    /// from 0 to Records - 1.
    /// </summary>
    const int Records = (int)QuestResultScreenCtrl.RECORD_TYPE.MAX;
    const string RankUpVoice = "v0604", LevelUpVoice = "v0605";

    readonly List<CharaLevelUpDialogCtrl> m_CharaLevelUpDialogCtrlList = [];
    /// <summary>
    /// Serves twice: first as the index of the record being counted up, later as the index of the
    /// level-up dialog being shown. Begin and BuildLevelDialogs set it back to 0 for their own use.
    /// </summary>
    int m_ListIndex;
    /// <summary>
    /// Remembers that the current dialog has been seen open. It has to be false before a dialog
    /// opens, or HasClosed would answer for the one before.
    /// </summary>
    bool m_IsOpenDialog;
    /// <summary>
    /// Progress of the bonus animation, from 0 to 1.
    /// </summary>
    float m_Ratio;
    Routine? speech;

    static QuestRegisterResponseVO Result => SVO.m_QuestRegisterResponseVO;
    /// <summary>
    /// Valid only while m_ListIndex is below the number of dialogs; after the last one has closed
    /// it would throw, so callers compare the index first.
    /// </summary>
    CharaLevelUpDialogCtrl Dialog => m_CharaLevelUpDialogCtrlList[m_ListIndex];

    public void Begin()
    {
        screen.StartRecordAnim();
        screen.FrameInRq((int)QuestResultScreenCtrl.CONTENTS.MISSION);
        m_ListIndex = 0;
        mode.Change(MODE.USER_LEVEL_UP_DIALOG_IN_OUT_LOOP);
    }

    public void ListenToTaps()
    {
        pace.Listen();
        mode.Change(MODE.USER_RECORD_UPDATE_INIT);
    }

    /// <summary>
    /// Alternates with FinishRecord, one record per round, until the index reaches Records. After a
    /// tap both pauses fall away and the remaining records follow each other without waiting.
    /// </summary>
    public void NextRecord()
    {
        const float PauseBeforeGrade = 0.3f;
        if (m_ListIndex < Records)
            mode.Change(MODE.USER_RECORD_UPDATE_LOOP);
        else
            pace.GoOn(PauseBeforeGrade, MODE.USER_MISSION_EVALUATION_INIT);
    }

    public void FinishRecord()
    {
        const float Pause = 0.2f;
        // The old index goes to the screen and the raised one stays: the first call finishes
        // record 0 and leaves 1 for NextRecord to test.
        screen.FinishCountUp(m_ListIndex++);
        pace.GoOn(Pause, MODE.USER_RECORD_UPDATE_INIT);
    }

    public void Grade()
    {
        screen.EvaluationStart();
        mode.Change(MODE.USER_MISSION_EVALUATION_LOOP);
    }

    public void Cheer()
    {
        screen.ClearPose();
        SA.m_SoundManagerCtrl.StopAllVoice();
        SA.m_SoundManagerCtrl.PlayVoice(SVO.m_QuestRegisterBattleVO.m_IsClearVoiceChange
            ? OutGameConst.resultClearVoiceAnotherKey : OutGameConst.missionClearVoiceKey, 1f, 1f);
        // The dialog mode is entered only when there is a message, which is why TellRounds may
        // take RoundMessage as not null.
        mode.Change(RoundMessage() is null ? MODE.USER_LEVEL_UP_RENDITION_INIT : MODE.AUTO_LEVELUP_QUEST_DIALOG_OPEN);
    }

    /// <summary>In events where a quest grows with each victory.</summary>
    public void TellRounds()
    {
        // Update has no case for this mode, so the result rests until the button's callback moves
        // it on.
        mode.Change(MODE.AUTO_LEVELUP_QUEST_DIALOG_OPEN_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", RoundMessage()!,
            center: MessageDialog.Closing("TEXT_OK", SoundManagerCtrl.COMMON_SE_CANCEL, () => mode.Change(MODE.AUTO_LEVELUP_QUEST_DIALOG_CLOSE_LOOP)));
    }

    public void RunRank()
    {
        screen.UserInfo.Run();
        pace.Listen();
        // Marks the score as over, so that a tap from here on falls through to the rank gauge in
        // OnClickMissionSkip instead of being spent on the score.
        pace.EndScore();
        mode.Change(MODE.USER_LEVEL_UP_RENDITION_LOOP);
    }

    public void TellRank()
    {
        // Without a higher rank there is no dialog, and taps are accepted again for the bonus that
        // follows.
        if (Result.rank_after <= Result.rank_before)
        {
            pace.Listen();
            mode.Change(MODE.CHARACTER_EXP_BONUS_RENDITION_INIT);
            return;
        }
        rankDialog.Node.Active = true;
        rankDialog.SetUseCustomSE(true);
        rankDialog.Init(OnUserRankUpDialogButton, null, true);
        rankDialog.Setup();
        Speak(RankUpVoice, OutGameConst.UserLevelUpVoiceDelayTime);
        m_IsOpenDialog = false;
        mode.Change(MODE.USER_LEVEL_UP_DIALOG_LOOP);
    }

    public void AwaitRank()
    {
        if (!HasClosed(rankDialog))
            return;
        rankDialog.Node.Active = false;
        mode.Change(MODE.CHARACTER_EXP_BONUS_RENDITION_INIT);
    }

    public void AddBonus()
    {
        m_Ratio = 0f;
        if (screen.HasExpBonus())
        {
            screen.OpenCharacterExpBonusAnimation();
            mode.Change(MODE.CHARACTER_EXP_BONUS_RENDITION_LOOP);
            return;
        }
        // With no bonus to show, the player's part ends here rather than in EndBonus, so that the
        // next tap concerns the characters' gauges.
        pace.EndUserLevel();
        mode.Change(MODE.CHARACTER_LEVEL_UP_RENDITION_INIT);
    }

    public void RunBonus()
    {
        const float PauseAfterBonus = 0.5f;
        // Grows by 2 per second and so takes half a second: with steps of 0.1 seconds it goes 0.2,
        // 0.4 and so on to 1 in five calls. Math.Min keeps a long frame from passing 1.
        m_Ratio = Math.Min(1f, m_Ratio + 2f * Clock.Delta);
        screen.RunCharacterAddExpBonusAnimation(m_Ratio);
        if (m_Ratio >= 1f)
            pace.SetWait(PauseAfterBonus, MODE.CHARACTER_EXP_BONUS_RENDITION_FINISH);
    }

    public void EndBonus()
    {
        screen.CloseCharacterExpBonusAnimation();
        pace.EndUserLevel();
        mode.Change(MODE.CHARACTER_LEVEL_UP_RENDITION_INIT);
    }

    public void RunLevels()
    {
        screen.RunCharacterExpGaugeAnimation();
        pace.ListenToCharaLevels();
        mode.Change(MODE.CHARACTER_LEVEL_UP_RENDITION_LOOP);
    }

    public void AwaitLevels()
    {
        const float Pause = 0.3f;
        if (pace.m_IsSkip || screen.m_IsCharaExpGaugeAllFinished)
            pace.GoOn(Pause, MODE.CHARACTER_LEVEL_UP_DIALOG_INIT);
    }

    /// <summary>
    /// Makes one hidden dialog for each fighter whose level has changed, in the order of the party
    /// and not of the response. Fighters without an entry in the response are left out. With no
    /// dialog at all the page leaves after a short pause.
    /// </summary>
    public void BuildLevelDialogs()
    {
        const float Pause = 0.2f;
        foreach (var id in GetBattlePartyIdsForLevelUp())
            if (Result.party.Find(growth => growth.chara_id == id) is { } growth && growth.level_after != growth.level_before)
            {
                var dialog = PrefabHolder.InstantiatePrefabTo<CharaLevelUpDialogCtrl>("CommonUI/CharaLevelUpDialogPrefab", dialogs);
                dialog.SetUseCustomSE(true);
                dialog.Init(OnCharacterLevelUpDialogButton, null, false);
                dialog.SetUp(growth);
                dialog.Node.Active = false;
                m_CharaLevelUpDialogCtrlList.Add(dialog);
            }
        m_ListIndex = 0;
        if (m_CharaLevelUpDialogCtrlList.Count > 0)
        {
            // Needs m_ListIndex at 0 and a filled list, since it loads the voice of the character
            // in the current dialog.
            CallVoice();
            mode.Change(MODE.CHARACTER_LEVEL_UP_DIALOG_IMAGE_LOAD_LOOP);
            return;
        }
        pace.EndCharaLevels();
        pace.SetWait(Pause, MODE.USER_LEVEL_UP_DIALOG_FRAME_OUT_INIT);
    }

    /// <summary>
    /// Is called again and again until voice and picture are there, then shows the dialog at
    /// m_ListIndex. An index equal to the count means that all have been shown, and the page
    /// leaves.
    /// </summary>
    public void OpenLevelDialog()
    {
        if (m_ListIndex >= m_CharaLevelUpDialogCtrlList.Count)
        {
            pace.EndCharaLevels();
            mode.Change(MODE.USER_LEVEL_UP_DIALOG_FRAME_OUT_INIT);
            return;
        }
        if (SA.m_SoundManagerCtrl.m_IsLoading || !Dialog.IsLoadCompleted())
            return;
        SA.m_APILoadingCtrl.CloseRq();
        m_IsOpenDialog = false;
        Dialog.Node.Active = true;
        Dialog.OpenRq(null);
        Speak(LevelUpVoice, OutGameConst.CharaLevelUpVoiceDelayTime);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultStatusUp, 1f, 1f);
        mode.Change(MODE.CHARACTER_LEVEL_UP_DIALOG_LOOP);
    }

    public void AwaitLevelDialog()
    {
        const float Pause = 0.2f;
        if (!HasClosed(Dialog))
            return;
        Dialog.Node.Active = false;
        // The next voice is loaded during the pause. After the last dialog nothing is loaded, but
        // the same mode follows, where OpenLevelDialog finds the end of the list.
        if (++m_ListIndex < m_CharaLevelUpDialogCtrlList.Count)
            CallVoice();
        pace.SetWait(Pause, MODE.CHARACTER_LEVEL_UP_DIALOG_IMAGE_LOAD_LOOP);
    }

    public void End()
    {
        if (SVO.battle_coop_party is not null)
            screen.ChangeCoopContribution();
        screen.FrameOutRq((int)QuestResultScreenCtrl.CONTENTS.MISSION);
        mode.Change(MODE.USER_LEVEL_UP_DIALOG_FRAME_OUT_LOOP);
    }

    public bool IsOver =>
        !screen.IsFrameIn((int)QuestResultScreenCtrl.CONTENTS.MISSION) && (SVO.battle_coop_party is null || screen.IsFinishChangeContribution());

    /// <summary>Of a party from several players, only one's own person grows.</summary>
    public static string[] GetBattlePartyIdsForLevelUp() =>
        SVO.battle_coop_party is { } company ? [company.player.chara?.chara_id ?? ""]
        : SVO.battle_party is { } party ? [party.leader_chara_id, party.sub1_chara_id, party.sub2_chara_id]
        : [];

    /// <summary>
    /// True when the rounds counted so far and those just added reach the limit: with a limit of
    /// 10, 8 + 2 is enough and 8 + 1 is not. A limit of 0, or no rounds added, gives false.
    /// </summary>
    public static bool IsLevelUpQuestClearReachesMaxLvFirstTime() =>
        SVO.battle_quest is { m_battle_quest_dificality_VO: { limit_add_lv_clear_cnt: > 0 } row } quest && SVO.IsLvUpEvent && Result.add_round_cnt != 0
        && quest.AddLvClearCnt + Result.add_round_cnt >= row.limit_add_lv_clear_cnt;

    public static bool IsShowRoundCountSkipDialog() =>
        SVO.battle_quest is not null && SVO.IsLvUpEvent && Result.add_round_cnt >= ROUND_COUNT_SKIP_DIALOG_HIDDEN_ADD_ROUND_COUNT;

    static string? RoundMessage()
    {
        // Reaching the limit takes precedence over the message about added rounds, so only one of
        // the two is told.
        if (IsLevelUpQuestClearReachesMaxLvFirstTime())
            return text_mast_Proxy.Get_string("LEVELUP_EVENT_QUEST_RESULT_MAX_LV_CLEAR_DIALOG");
        // The rank is also the index into "CBAS", 0 giving C and 3 giving S. The range is tested
        // before the text is built, so a rank outside it yields null instead of a failed index.
        var rank = SVO.m_QuestRegisterBattleVO.m_ClearRank;
        return IsShowRoundCountSkipDialog() && rank is >= EvaluationCtrl.RANK_C and <= EvaluationCtrl.RANK_S
            ? text_mast_Proxy.Format($"QUEST_RESULT_LEVEL_UP_EVENT_{"CBAS"[rank]}_RANK_DIALOG_TEXT", Result.add_round_cnt)
            : null;
    }

    void OnUserRankUpDialogButton() => Dismiss(rankDialog);

    void OnCharacterLevelUpDialogButton()
    {
        SA.m_SoundManagerCtrl.StopSE(OutGameConst.se_QuestResultCharaLevelUp);
        // Stops further input before the dialog starts to close. Dialog is still the one that was
        // tapped, because AwaitLevelDialog raises the index only after it has closed.
        Dialog.SetIntaractive(false);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_DECIDE);
        Dialog.CloseRq(null);
    }

    void CallVoice()
    {
        // The loading sign opened here is closed by OpenLevelDialog once voice and picture are
        // ready. A character missing from the list, or without a voice key, is loaded by its own
        // id.
        SA.m_APILoadingCtrl.OpenRq();
        LoadVoice(SVO.chara_list.GetCharaVOByCharaId(Dialog.character_Id)?.voice_key_id ?? Dialog.character_Id);
    }

    void Speak(string voice, float delay)
    {
        SA.m_SoundManagerCtrl.StopAllVoice();
        // Whoever was closed before they spoke doesn't speak into the next one's line.
        screen.StopRoutine(speech);
        speech = screen.StartRoutine(SA.m_SoundManagerCtrl.PlayVoiceDelay(delay, voice));
    }

    /// <summary>It was open and is so no more.</summary>
    bool HasClosed(StandardDialogCtrl dialog)
    {
        // A dialog may still count as closed just after it was asked to open. Closed therefore
        // counts only after open has been seen once: closed, open, closed gives false, false,
        // true.
        m_IsOpenDialog |= dialog.IsOpen();
        return m_IsOpenDialog && dialog.IsClose();
    }
}
