/*
 * Performs what achievements brought, as a routine followed by a chain of dialogs.
 * AchievementResultInit must come first: it takes the latest reward from SVO and empties the
 * queues of the last run. ACHIEVEMENT_RESULT then starts Perform, which tells the stories, shows
 * the people and picks the next mode; from there Step works off the queued titles or rewards, one
 * dialog at a time. A single achievement ends with the callback it was given, a whole list with
 * the fade or the sum.
 */
using System.Collections;
using static Tomoshibi.SQ_DailyMissionCtrl.MODE;

namespace Tomoshibi;

/// <summary>What an achievement brings is performed before it is named: stories that have opened, whoever has come, then titles or things.</summary>
sealed class MissionRenditions(SceneModes<SQ_DailyMissionCtrl.MODE> m_Mode, SQ_DailyMissionCtrl scene,
    ClickLock m_ClickLock, cDailyMissionRewardDialogCtrl dialog, CharaRenditions people)
{
    const float PauseBeforeStory = 1f;
    const int AwakenedForm = 1;

    readonly Queue<AwardRewardVO> m_AwardList = new();
    readonly Queue<RewardBase> m_CharaRewardList = new();
    AchievementRewardVO reward = new();
    CharaRewardVO? awakened;
    bool m_IsRewardCharaStory;
    Action? m_AwardDialogCallBack;

    public void Step()
    {
        switch (m_Mode.Now)
        {
            case ACHIEVEMENT_RESULT:
                // Changed before the routine starts, so that the next Step does not start it again
                // and no mode set by Perform is overwritten.
                m_Mode.Change(REWARD_CHARA_STORY_OPEN_INIT);
                scene.StartRoutine(Perform());
                break;
            case REWARD_AWARD_DIALOG_INIT: ShowTitle(); break;
            case REWARD_TRANSCENDENCE_AWARD_DIALOG_INIT: ShowNext(); break;
            case REWARD_AWARD_DIALOG_CLOSE_LOOP when dialog.IsClose(): m_Mode.Change(REWARD_AWARD_DIALOG_INIT); break;
            case REWARD_TRANSCENDENCE_AWARD_DIALOG_CLOSE_LOOP when dialog.IsClose(): m_Mode.Change(REWARD_TRANSCENDENCE_AWARD_DIALOG_INIT); break;
        }
    }

    /// <param name="closed">After a single achievement; null after a whole list.</param>
    public void AchievementResultInit(Action? closed)
    {
        m_AwardDialogCallBack = closed;
        reward = SVO.achievement_reward ?? new();
        m_IsRewardCharaStory = reward.reward_chara_story_List.Count > 0;
        awakened = People.FirstOrDefault(static person => person.isNew && IsAwakened(person));
        CharaRenditions.MarkAsNew(People.Where(static person => person.isNew));
        m_AwardList.Clear();
        foreach (var title in reward.reward_award_list ?? [])
            m_AwardList.Enqueue(title);
        m_CharaRewardList.Clear();
    }

    List<CharaRewardVO> People => reward.reward_chara_list ?? [];

    /// <summary>
    /// A person who has no row in the master data counts as not awakened, since null never equals
    /// 1.
    /// </summary>
    static bool IsAwakened(CharaRewardVO person) => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(person.chara_id)?.get_type == AwakenedForm;

    IEnumerator Perform()
    {
        if (m_IsRewardCharaStory)
            yield return TellStories();
        if (People.Count > 0)
        {
            m_Mode.Change(REWARD_NEW_CHARA_ENTRY_INIT);
            yield return people.Show(People);
        }
        if (m_AwardDialogCallBack is not null && m_AwardList.Count > 0)
            m_Mode.Change(REWARD_AWARD_DIALOG_INIT);
        else if (m_AwardDialogCallBack is not null)
            Show(awakened ?? reward.achievement_reward, m_AwardDialogCallBack);
        else if (awakened is not null || m_IsRewardCharaStory)
        {
            // With someone awakened, each person gets a dialog; with stories only, just the first
            // reward does, so three entries in reward_List give one dialog. An entry that yields
            // no reward object is dropped.
            foreach (var entry in awakened is not null ? People
                : reward.reward_List.Take(1).Select(static entry => ItemBoxProxy.DeserializeReward(entry, 1)).OfType<RewardBase>())
                m_CharaRewardList.Enqueue(entry);
            // An empty queue must not reach ShowNext, whose Dequeue would throw.
            m_Mode.Change(m_CharaRewardList.Count > 0 ? REWARD_TRANSCENDENCE_AWARD_DIALOG_INIT : SHOW_ALL_RECEIVE_REWARD_DIALOG_INIT);
        }
        else
            m_Mode.Change(SHOW_ALL_RECEIVE_REWARD_DIALOG_INIT);
    }

    IEnumerator TellStories()
    {
        var canvas = SA.m_CommonCanvasCtrl;
        canvas.SetFade2DOut();
        canvas.Fade2DIn();
        yield return Wait.Until(() => !canvas.IsFade());
        foreach (var story in reward.reward_chara_story_List.Select(static entry => CharaProxy.ListDeserialize_CharaStory(entry, false)))
        {
            if (story.m_chara_story_condition_mast_VO is not { } row)
                continue;
            m_Mode.Change(REWARD_CHARA_STORY_ADV_START_WAIT);
            // Declared inside the loop, so that each story waits for its own load.
            var isLoaded = false;
            CoveredStory.Load(row.scenario_id, row.chara_id, () => isLoaded = true);
            yield return Wait.Until(() => isLoaded);
            // A story that could not be loaded has finished without ever being ready.
            var told = SQ_AdventureCtrl.Instance;
            yield return Wait.Until(() => told == null || told.IsLoadFinish || told.IsFinish);
            SA.m_APILoadingCtrl.CloseRq();
            if (told != null && !told.IsFinish)
            {
                canvas.Fade2DOut();
                yield return Wait.Seconds(PauseBeforeStory);
                told.StartAdv(true);
                m_Mode.Change(REWARD_CHARA_STORY_ADV_LOOP);
                // The adventure may be gone by now, so it is compared with null at each check.
                yield return Wait.Until(() => told == null || told.IsFinish);
            }
            canvas.SetFade2DIn();
            // A story is marked as read just when its scene is still there and stands in FINISH;
            // the unload below happens either way.
            if (told != null && told.m_Mode == SQ_AdventureCtrl.MODE.FINISH)
                SVO.chara_list.GetCharaVOByCharaId(row.chara_id)?.chara_story.UpdateReadFlag(row.scenario_id);
            SA.m_SQManager.Unload(SQ.ADVENTURE);
        }
        // The story may have changed the music; PlayMusic does nothing if that of the page still
        // plays.
        scene.PlayMusic();
        m_Mode.Change(REWARD_CHARA_STORY_CLOSE_LOOP);
        canvas.Fade2DOut();
        yield return Wait.Until(() => !canvas.IsFade());
    }

    void ShowTitle()
    {
        dialog.SetMissionRewardAward(m_AwardList.Dequeue());
        // The title is already dequeued, so 0 means it is the last one: of three titles the first
        // two lead on to the next dialog, and the third calls the callback of the achievement.
        dialog.Init(null, m_AwardList.Count == 0 ? m_AwardDialogCallBack : () => GoOn(REWARD_AWARD_DIALOG_CLOSE_LOOP), true);
        m_Mode.Change(CLICK_INIT);
    }

    void ShowNext()
    {
        var next = m_CharaRewardList.Dequeue();
        // After the last reward the list fades out directly, without the sum of the whole list.
        Show(next, () => GoOn(m_CharaRewardList.Count == 0 ? LIST_FADE_OUT_INIT : REWARD_TRANSCENDENCE_AWARD_DIALOG_CLOSE_LOOP));
    }

    void Show(RewardBase? shown, Action closed)
    {
        dialog.SetMissionRewardItem(shown, reward.reward_List, m_IsRewardCharaStory, awakened is not null);
        dialog.Init(null, closed, true);
        m_Mode.Change(CLICK_INIT);
    }

    void GoOn(SQ_DailyMissionCtrl.MODE next)
    {
        if (!m_ClickLock.Take())
            return;
        dialog.CloseRq(null);
        m_Mode.Change(next);
    }
}
