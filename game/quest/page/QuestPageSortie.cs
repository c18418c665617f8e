/*
 * Takes the player from the sortie button to the battle. The button's callback checks time, party
 * and the quest's limits, SetOut writes quest, party and helper into SVO, and OnQuestStart leads
 * on to the story or to the start call. From then on the steps work from SVO.battle_quest, so
 * SetOut has to come before them. Each check that fails shows its own dialog or changes the mode,
 * which means the caller simply stops. The story runs behind a loading cover and ends either in
 * the start of the battle or, if it was the whole quest, in its result.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>From the sortie button into the battle: the last checks, the story before it, the start that is paid for.</summary>
public sealed class QuestPageSortie(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts,
    QuestPageChoice choice, QuestPageMemory memory, Action goToParty, Action<MODE> closeTo)
{
    const string VOICE_KEY = "quest_page";

    /// <summary>A story that was the whole quest can have brought somebody new.</summary>
    public bool m_IsFinishedOnlyScenarioQuest { get; set; }

    /// <summary>Guests are tried out on a way of their own, on which nothing is won or lost.</summary>
    public MODE StartMode => choice.EventType == OutGameConst.EVENT_TYPE_GUEST ? MODE.TRIAL_QUEST_START_API_INIT
        : choice.IsWithOthers ? MODE.COOP_BATTLE_START_WAIT
        : MODE.QUEST_START_API_INIT;

    /// <summary>
    /// Null means that no story comes before the battle, and the callers decide by that.
    /// </summary>
    static string? StoryBefore(QuestVO? quest) => AdventureConst.mfGetMainScenarioName(quest?.m_battle_quest_mast_VO, AdventureConst.enBattleScenario.Before);
    /// <summary>
    /// Needs both the battle type and a story to read; the type alone isn't enough.
    /// </summary>
    public static bool IsOnlyStory(QuestVO quest) =>
        quest.m_battle_quest_mast_VO?.battle_type == OutGameConst.BATTLE_TYPE_ONLY_SCENARIO && StoryBefore(quest) is not null;

    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.QUEST_START_API_INIT: Start(); return true;
            // Both kinds of start end in the same success step.
            case MODE.QUEST_START_API_LOOP: mode.Await(QuestProxy.m_QuestStart, QuestStartAPICallSuccess); return true;
            case MODE.TRIAL_QUEST_START_API_INIT: StartTrial(); return true;
            case MODE.TRIAL_QUEST_START_API_LOOP: mode.Await(QuestProxy.m_TrialQuestStart, QuestStartAPICallSuccess); return true;
            // QuestPageParty has sent the room's party; this waits for the answer, so the battle
            // can't start with a party that isn't stored.
            case MODE.CONTINUAL_BATTLE_ROOM_PARTY_SET_PARTY_API_LOOP: mode.Await(PartyProxy.m_SetParty, OnQuestStart); return true;
            case MODE.ADVENTURE_PART_INIT: LoadStory(); return true;
            case MODE.ADVENTURE_PART_WAIT: BeginStory(); return true;
            case MODE.ADVENTURE_PART_LOOP: AwaitStory(); return true;
            case MODE.ADVENTURE_FINISH: EndStory(); return true;
            default: return false;
        }
    }

    public void OnSortieButtonClickCallback()
    {
        // The click stays taken when the time check fails, because that check has already opened a
        // dialog or changed the mode.
        if (!clicks.Take() || !CheckTimeInSortieBattle())
            return;
        var (quest, party) = (choice.m_SelectQuestVO!, choice.m_PartyVO!);
        // The first failing check is the one that is shown. The missing leader has to be found
        // before the limit check, which uses the leader without asking. Prologue chapters may take
        // characters marked is_salvage.
        if (choice.m_SelectQuestListVO?.IsPrologueChapter != true && IsHasRequestCharaInPary(party))
            ShowHasRequestErrorDialog();
        else if (party.leader_chara is null)
            ShowEmptyLeaderPartyErrorDialog();
        else if (!quest.IsLimitQuest() || CheckShowLimitQuestErrorDialog())
            SetOutWithHelper(party);
    }

    /// <summary>Who has chosen nobody is helped by somebody all the same.</summary>
    void SetOutWithHelper(PartyVO party)
    {
        // A helper whom the player chose is kept. The drawn one is put into choice, so the party
        // panel knows it too.
        if (IsHelperDrawn(choice.m_SelectQuestVO!) && GetHelperAutoSelect() is { } helper)
        {
            helper.m_HelperFavoriteCharaIndex = FavoriteCharaIndex.SUB_DEFAULT;
            choice.m_SelectHelperVO = helper;
        }
        // Has to come before OnQuestStart, which reads the quest from SVO.
        SetOut(party, choice.m_SelectHelperVO);
        OnQuestStart();
    }

    public void OnContinualBattleRoomSortieButtonClickCallback()
    {
        if (!clicks.Take() || !CheckTimeInSortieBattle())
            return;
        var party = choice.m_ContinualBattleRoomPartyVO!;
        if (party.leader_chara is null)
            ShowEmptyLeaderPartyErrorDialog();
        else if (parts.m_QuestPartyGroupCtrl.IsVisibleExclamationMarkOnSortieButton())
            ShowLockAccessoryDialog();
        else if (!choice.m_SelectQuestVO!.IsLimitQuest() || CheckShowLimitQuestErrorDialog())
        {
            // Nobody helps in a room. The party is stored next, and OnQuestStart follows from the
            // answer.
            SetOut(party, null);
            mode.Change(MODE.CONTINUAL_BATTLE_ROOM_PARTY_SET_PARTY_API_INIT);
        }
    }

    public void OnQuestStart()
    {
        // With a story, everything below waits until EndStory, which does the same work after the
        // reading.
        if (StoryBefore(SVO.battle_quest) is not null)
        {
            SA.m_ChangeViewLoadingCtrl.OpenRq();
            mode.Change(MODE.ADVENTURE_PART_INIT);
            return;
        }
        // The loading begins here, and Start holds the server call back until it is done.
        LoadVoice(SVO.GetPartyTopCharaVoiceId());
        memory.SaveJumpQuestInfo();
        SVO.m_QuestDifficulty = choice.m_CurrentDifficulty;
        SA.m_HadoopLogManager.Add("QUEST_PAGE_CLICK_START");
        mode.Change(StartMode);
    }

    /// <summary>The voice that cheers has to be there before the scene goes.</summary>
    void Start()
    {
        // Called again on every pass, so leaving early simply means waiting for the voice.
        if (SA.m_SoundManagerCtrl.m_IsLoading)
            return;
        // A first or prologue battle is sent without an event id and without the booster, whatever
        // the panel says.
        var isFirstBattle = !QuestPageChoice.HasLearnedToFight || SVO.battle_quest!.IsPrologueChapter();
        // The booster is also left out for a quest that is only a story.
        var isBoosted = !isFirstBattle && !IsOnlyStory(SVO.battle_quest!) && parts.m_QuestPartyGroupCtrl.IsUseExpBooster();
        mode.Call(MODE.QUEST_START_API_LOOP,
            () => QuestProxy.QuestStart(isBoosted, isFirstBattle ? "" : choice.m_SelectQuestListVO?.event_id ?? "", null, false), MODE.CLICK_INIT);
    }

    void StartTrial()
    {
        // Waits for the voice as Start does, but has neither booster nor first battle to consider.
        if (!SA.m_SoundManagerCtrl.m_IsLoading)
            mode.Call(MODE.TRIAL_QUEST_START_API_LOOP,
                () => QuestProxy.TrialQuestStart(choice.m_SelectQuestVO!, choice.m_SelectQuestListVO?.event_id ?? "", null, null), MODE.CLICK_INIT);
    }

    public void QuestStartAPICallSuccess()
    {
        var quest = SVO.battle_quest!;
        // Remembered for the normal category and its tab 1 only.
        if (choice.m_SelectChapterCategoryId == OutGameConst.CHAPTER_CATEGORY_NORMAL && choice.m_SelectQuestListVO?.m_battle_area_mast_VO is { tab_number: 1 })
            QuestHighlightCtrl.SaveHighlightedQuest(choice.m_SelectPartNo, quest.chapter_id, quest.quest_id);
        // No battle follows such a quest, so the page stays and goes to the story.
        if (IsOnlyStory(quest))
        {
            SA.m_ChangeViewLoadingCtrl.OpenRq();
            mode.Change(MODE.ADVENTURE_PART_INIT);
            return;
        }
        if (QuestPageChoice.HasLearnedToFight)
            SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.questStartVoiceKey, 1f, 1f);
        closeTo(MODE.MY_BATTLE_LOOP);
    }

    void LoadStory()
    {
        // The story is loaded once the cover is closed over the page, so the change isn't seen.
        if (!SA.m_ChangeViewLoadingCtrl.IsOpen())
            return;
        mode.Change(MODE.ADVENTURE_PART_WAIT);
        CoveredStory.Load(StoryBefore(SVO.battle_quest) ?? "");
    }

    void BeginStory()
    {
        // Tried on every pass until the story can begin.
        if (CoveredStory.TryBegin())
            mode.Change(MODE.ADVENTURE_PART_LOOP);
    }

    void AwaitStory()
    {
        if (!CoveredStory.IsOver)
            return;
        // The cover is called back before the story scene is cleared away in EndStory.
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        mode.Change(MODE.ADVENTURE_FINISH);
    }

    /// <summary>A story that was all of the quest has been won by reading it; after any other the battle begins.</summary>
    void EndStory()
    {
        if (!SA.m_ChangeViewLoadingCtrl.IsOpen())
            return;
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        // OnQuestStart left before loading a voice when there was a story, so it is made up for
        // here. Without a leader the id is empty.
        LoadVoice(SVO.battle_party?.leader_chara?.voice_key_id ?? "");
        // A story-only quest gets a cleared result and goes straight to the result call; guests
        // have a call of their own.
        if (IsOnlyStory(SVO.battle_quest!))
        {
            m_IsFinishedOnlyScenarioQuest = true;
            SVO.m_QuestRegisterBattleVO = new() { m_QuestResult = QuestRegisterBattleVO.RESULT_CLEAR };
            mode.Change(choice.EventType == OutGameConst.EVENT_TYPE_GUEST ? MODE.TRIAL_QUEST_RESULT_API_INIT : MODE.QUEST_RESULT_API_INIT);
            return;
        }
        // The same steps as at the end of OnQuestStart. A change in one place is needed in the
        // other.
        memory.SaveJumpQuestInfo();
        SVO.m_QuestDifficulty = choice.m_CurrentDifficulty;
        SA.m_HadoopLogManager.Add("QUEST_PAGE_CLICK_START");
        mode.Change(StartMode);
    }

    public void ShowHasRequestErrorDialog() => Refuse("QUEST_INCLUDE_REQUEST_CHARA_IN_PARTY_MESSAGE");
    void ShowEmptyLeaderPartyErrorDialog() => Refuse("QUEST_CANNOT_START_EMPTY_LEADER_MESSAGE");
    void ShowLockAccessoryDialog() => Refuse("LOCK_ACCESSORY_DIALOG_MESSAGE");

    /// <summary>The page begins anew, at the list that the player came from.</summary>
    public void OnOutOfQuestHeldTimeDialogButton()
    {
        // The category goes back into SVO, from which the page can find its list again, and the
        // data of the sortie that didn't happen is emptied.
        SVO.m_SelectChapterCategoryId = choice.m_SelectChapterCategoryId;
        SVO.SetJumpInfoToSceneDefault();
        (SVO.battle_quest, SVO.battle_party, SVO.battle_helper, SVO.battle_coop_party) = (null, null, null, null);
        // Keeps the lock on, so nothing can be tapped while the page closes.
        clicks.IsOn = true;
        closeTo(MODE.CLOSE);
    }

    /// <summary>Who follows each other helps first, then whom the player follows.</summary>
    public static HelperVO? GetHelperAutoSelect()
    {
        // Relation 3 is tried first, then 1, then everybody. With relations 1, 1 and 0 one of the
        // first two is drawn; an empty list gives null.
        var friends = SVO.helper_list.FindAll(static helper => helper.relation == 3);
        if (friends.Count == 0)
            friends = SVO.helper_list.FindAll(static helper => helper.relation == 1);
        // From here this is the shared list itself and no longer a filtered copy, so it may only
        // be read.
        if (friends.Count == 0)
            friends = SVO.helper_list;
        return friends.Count == 0 ? null : friends.GetAtRandom();
    }

    /// <summary>
    /// Every condition has to hold: nobody chosen, no prologue, an event and a quest that allow
    /// helpers, and the random helper switched on in the list.
    /// </summary>
    bool IsHelperDrawn(QuestVO quest) => choice.m_SelectHelperVO is null && !quest.IsPrologueChapter() && OutGameUtility.IsEventCanBringHelper(choice.EventType)
        && quest.m_battle_quest_mast_VO is { is_helper: not 0 } && parts.m_QuestHelperListCtrl.IsBringingRandomHelper();

    /// <summary>
    /// Replaces quest, party and helper together, so nothing from an earlier sortie is mixed in.
    /// </summary>
    void SetOut(PartyVO party, HelperVO? helper)
    {
        (SVO.battle_quest, SVO.battle_party, SVO.battle_helper) = (choice.m_SelectQuestVO, party, helper);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.sortieButtonSE, 1f, 1f);
    }

    static void LoadVoice(string voiceId)
    {
        // The earlier voices go first, so the new one doesn't pile up on them.
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_KEY, voiceId);
    }

    public bool CheckTimeInSortieBattle() => CheckTime(choice.m_SelectQuestVO!);

    public bool CheckTime(QuestVO quest)
    {
        // A normal chapter isn't checked for time, and neither is a missing one. The quest's own
        // time is checked afterwards in both cases.
        if (choice.RunningChapter is { chapter_type: not OutGameConst.CHAPTER_TYPE_NORMAL } chapter && !chapter.IsInHeldTime())
        {
            mode.Change(MODE.ERROR_OUT_OF_TIME_INIT);
            return false;
        }
        if (choice.IsInHeldTime(quest))
            return true;
        ShowLimitQuestErrorDialog("LIMIT_QUEST_TIME_OVER");
        return false;
    }

    public void ShowLimitQuestErrorDialog([TextKey] string textKey)
    {
        // Holds the page in the dialog's mode. Its one button begins the page anew, so there is no
        // way back to the sortie.
        mode.Change(MODE.LIMIT_QUEST_ERROR_DIALOG_LOOP);
        SA.m_PhotonNetworkCtrl.Disconnect(null);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(textKey),
            center: MessageDialog.Closing("TEXT_OK", COMMON_SE_OK, OnOutOfQuestHeldTimeDialogButton));
    }

    /// <summary>A quest for one kind of people. Whoever else stands in the party stays behind once the player agrees; the leader can't.</summary>
    public bool CheckShowLimitQuestErrorDialog()
    {
        var party = choice.IsRoom ? choice.m_ContinualBattleRoomPartyVO! : choice.m_PartyVO!;
        // Asked from worst to mildest: nobody may go, the leader may not, somebody else may not.
        // For a limit of 2, types 2, 1, 2 bring the question, and agreeing sends the leader and
        // the third; types 1, 2, 2 are refused for the leader.
        if (IsLimitCharacterTypeNotMatch(party))
            ShowLimitQuestDialog("LIMIT_QUEST_PARTY_ERROR_MESSAGE",
                "QUEST_INCLUDE_REQUEST_CHARA_IN_PARTY_BUTTON", goToParty, CommonDialogCtrl.BUTTON_TYPE_BLUE);
        else if (!MayGo(party.leader_chara!))
            ShowLimitQuestDialog("LIMIT_QUEST_LEADER_ERROR_MESSAGE",
                "QUEST_INCLUDE_REQUEST_CHARA_IN_PARTY_BUTTON", goToParty, CommonDialogCtrl.BUTTON_TYPE_BLUE);
        else if (!IsLimitCharacterTypeMatch(party))
            ShowLimitQuestDialog("LIMIT_QUEST_CONFIRM_MESSAGE", "LIMIT_QUEST_CONFIRM_DIALOG_START_BUTTON",
                () => OnClickLimitQuestStart(party), CommonDialogCtrl.BUTTON_TYPE_RED);
        else
            return true;
        return false;
    }

    void OnClickLimitQuestStart(PartyVO party)
    {
        // Leaves the reduced party in SVO, from where the next line takes it. The party in choice
        // stays whole.
        SetLimitQuestParty(party);
        SetOutWithHelper(SVO.battle_party!);
    }

    static bool IsHasRequestCharaInPary(PartyVO party) => MembersOf(party).Any(static chara => chara.is_salvage);
    /// <summary>
    /// All is true for an empty party, which does no harm as the test for nobody comes first.
    /// </summary>
    bool IsLimitCharacterTypeMatch(PartyVO party) => MembersOf(party).All(MayGo);
    bool IsLimitCharacterTypeNotMatch(PartyVO party) => !MembersOf(party).Any(MayGo);
    bool MayGo(CharaVO chara) => (int)chara.m_CharacterType == choice.m_SelectQuestVO!.m_battle_quest_mast_VO!.limit_chara_type_group;

    /// <summary>Only those who may go set out.</summary>
    void SetLimitQuestParty(PartyVO all)
    {
        // Works on a copy, so whoever stays behind is still in the player's own party afterwards.
        var party = new PartyVO();
        party.Copy(all);
        party.SetReference();
        // Id, group and character are cleared together, or the place would look half filled. The
        // leader needs no test, having passed before the question was asked.
        if (party.sub1_chara is { } first && !MayGo(first))
            (party.sub1_chara_id, party.sub1_chara_group_id, party.sub1_chara) = ("", "", null);
        if (party.sub2_chara is { } second && !MayGo(second))
            (party.sub2_chara_id, party.sub2_chara_group_id, party.sub2_chara) = ("", "", null);
        SVO.battle_party = party;
    }

    /// <summary>
    /// OfType drops the empty places, so the checks above never meet null.
    /// </summary>
    static IEnumerable<CharaVO> MembersOf(PartyVO party) => new[] { party.leader_chara, party.sub1_chara, party.sub2_chara }.OfType<CharaVO>();

    void ShowLimitQuestDialog([TextKey] string message, [TextKey(From = TextSource.Either)] string rightLabel, Action rightCallback, int rightButtonType)
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(message),
            left: MessageDialog.Closing("TEXT_OK", COMMON_SE_CANCEL, () => clicks.IsOn = false), right: new(rightLabel, () =>
            {
                SA.m_CommonDialogCtrl.CloseRq();
                rightCallback();
            }));
        SA.m_CommonDialogCtrl.SetRightButtonImage(rightButtonType);
    }

    /// <summary>
    /// The sortie button took the click, so closing the dialog has to release it, or the page would
    /// take no more taps.
    /// </summary>
    void Refuse([TextKey] string textKey) => MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(textKey),
        center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CANCEL, () => clicks.IsOn = false));
}
