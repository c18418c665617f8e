/*
 * Runs the reward page as steps called by scene mode: missions, coin bonus, chests, event points
 * and rewards, then an item box refresh if one is needed. Most steps do a piece of work and set
 * the next mode or hand it to pace with a pause, so the modes carry the loop. m_ListIndex counts
 * missions first and chests afterwards, and is reset before each. A chest with a notable new item
 * takes a detour through a dialog before the next one opens. Skipping is kept in pace and shortens
 * the waiting, not the list of chests.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>The second page of a result: tasks that are met, coins, chests, and what an event gives.</summary>
public sealed class ResultGains(SceneModes<MODE> mode, ResultPace pace, QuestResultScreenCtrl screen, EventPointRewardDialogCtrl eventDialog, Node dialogs)
{
    /// <summary>
    /// The comparison is strict: 12 drops still use the fixed layout, 13 use the scrolling list.
    /// </summary>
    const int CHANGE_DROP_LIST_NUM = 12;
    const float PauseBetweenStars = 0.12f, PauseAfterChests = 1f;

    NewItemDialogCtrl? m_NewItemDialogCtrl;
    /// <summary>
    /// m_EventRewardIndex is the number of event rewards already shown. While it is 0, the event
    /// dialog shows the points and not the rewards.
    /// </summary>
    int m_ListIndex, m_EventRewardIndex;
    bool m_IsOpenDialog, m_IsNewItem, m_IsFinishedSpineAnim, m_IsUpdateItemList;
    float m_Ratio;

    static QuestRegisterResponseVO Result => SVO.m_QuestRegisterResponseVO;
    static int MissionCount => SVO.m_QuestRegisterBattleVO.m_MissionClear.Count;

    /// <summary>More chests than there are places.</summary>
    bool m_IsDispDropList => Result.drop_reward.Count > CHANGE_DROP_LIST_NUM;
    /// <summary>
    /// Follows m_ListIndex, so it is valid only while that index is below the drop count and
    /// changes meaning when the index moves.
    /// </summary>
    RewardBase Drop => Result.drop_reward[m_ListIndex];

    /// <summary>The player has never had what lies in this chest, and it is worth a word.</summary>
    public static bool IsNew(int drop) => SVO.m_IsNewRewardItems.ElementAtOrDefault(drop) && !Result.drop_reward[drop].IsNormalRarity();

    public void Listen()
    {
        screen.m_RewardWindow.SetOnPointerClickCallback(pace.OnClickRewardSkip);
        screen.SetOnClickRewardItemListMask(pace.OnClickRewardSkip);
        screen.SetOnClickDropItem(OnClickDropItem);
        screen.SetOnClickDropItemList(OnClickDropItem);
        eventDialog.Init();
        eventDialog.SetCloseButtonCallback(() =>
        {
            if (!pace.m_ClickLock.Take())
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
            // One button serves both views of the dialog. The index is still 0 in the points view
            // and above 0 once rewards are shown, which tells which closing mode is due.
            mode.Change(m_EventRewardIndex == 0 ? MODE.EVENT_POINT_GET_DIALOG_CLOSE : MODE.EVENT_REWARD_GET_DIALOG_CLOSE);
        });
    }

    /// <summary>
    /// Creates and adjusts the chests under the same flag, as the screen does not remember which of
    /// its two chest controls is in use.
    /// </summary>
    public void Begin()
    {
        screen.FrameInRq((int)QuestResultScreenCtrl.CONTENTS.REWARD);
        screen.CreateRewardItems(m_IsDispDropList);
        screen.AdjustRewardItems(m_IsDispDropList);
        mode.Change(MODE.QUEST_REWARD_SCREEN_LOOP);
    }

    /// <param name="hasMissions">A room of many battles has none.</param>
    public void AwaitPage(bool hasMissions)
    {
        if (!screen.IsFrameIn((int)QuestResultScreenCtrl.CONTENTS.REWARD))
            return;
        if (hasMissions)
        {
            mode.Change(MODE.QUEST_FIRST_CLEAR_INIT);
            return;
        }
        // Without missions, ShowFirstClear never runs; EndMissions does the listening for skips
        // that it would have started.
        EndMissions();
    }

    public void ShowFirstClear()
    {
        if (screen.FirstClearOpen())
            PlayStar();
        pace.Listen();
        // The missions are counted from here; ShowMission raises the index and comes back to
        // itself through its own mode.
        m_ListIndex = 0;
        pace.GoOn(PauseBetweenStars, MODE.MISSION_RESULT_DIALOG_INIT);
    }

    public void ShowMission()
    {
        // With three missions, three calls open indices 0, 1 and 2. Later calls wait until mission
        // 2 reports itself open before the coins begin. With no missions that check is passed
        // over, as index -1 does not exist.
        if (m_ListIndex < MissionCount)
        {
            if (screen.SubMissionOpen(m_ListIndex))
                PlayStar();
            m_ListIndex++;
            pace.GoOn(PauseBetweenStars, MODE.MISSION_RESULT_DIALOG_INIT);
        }
        else if (MissionCount == 0 || screen.IsSubMissionOpen(MissionCount - 1))
            EndMissions();
    }

    public void AddCoins()
    {
        // Reset before the branch, so each coin run starts from nothing.
        m_Ratio = 0f;
        if (!screen.IsExistCopperCoinBonus())
        {
            mode.Change(MODE.GET_COPPER_COIN_BONUS_FINISH);
            return;
        }
        screen.RunCopperCoinBonus();
        mode.Change(MODE.GET_COPPER_COIN_BONUS_LOOP);
    }

    public void RunCoins()
    {
        // Two units per second fill the ratio in half a second: at 0.02 seconds a frame it grows
        // by 0.04 and takes 25 frames. Min holds it at 1, the value at which the screen shows the
        // exact total.
        m_Ratio = Math.Min(1f, m_Ratio + 2f * Clock.Delta);
        screen.AddCopperCoinBonus(m_Ratio);
        if (m_Ratio >= 1f)
            mode.Change(MODE.GET_COPPER_COIN_BONUS_FINISH);
    }

    public void BeginChests()
    {
        const float Pause = 0.1f;
        // The index last counted missions and must go back to 0, or the first chests would be left
        // out.
        m_ListIndex = 0;
        m_IsFinishedSpineAnim = false;
        if (Result.drop_reward.Count > 0)
            pace.SetWait(Pause, MODE.RESULT_ACQUISITION_ITEM_DIALOG_INIT);
        else
            EndChests();
    }

    public void OpenChest()
    {
        // The normal way out of the loop: AwaitChest raises the index and returns here until it
        // equals the drop count.
        if (m_ListIndex >= Result.drop_reward.Count)
        {
            EndChests();
            return;
        }
        m_IsNewItem = IsNew(m_ListIndex);
        if (!pace.m_IsSkip)
            SA.m_SoundManagerCtrl.PlaySE(Drop.box_rarity == (int)BoxRarity.GOLD
                ? OutGameConst.treasureBoxOpenSE_Rare : OutGameConst.treasureBoxOpenSE_Normal, 1f, 1f);
        // The callback gets copies, because after a skip it can arrive when m_ListIndex and
        // m_IsNewItem already belong to a later chest; reading the fields then would play the
        // wrong sound.
        var (drop, isNew) = (Drop, m_IsNewItem);
        Action finished = () => OnDropRewardCallbackFinishedSpine(drop, isNew);
        if (m_IsDispDropList)
            screen.RewardItemListSetCallbackFinishedSpine(m_ListIndex, finished);
        else
            screen.RewardItemSetCallbackFinishedSpine(m_ListIndex, finished);
        Action<int> open = (m_IsDispDropList, isNew) switch
        {
            (true, true) => screen.RewardItemListNewRewardOpen,
            (true, false) => screen.RewardItemListOpen,
            (false, true) => screen.NewRewardOpen,
            _ => screen.RewardItemOpen,
        };
        open(m_ListIndex);
        // The dialog is prepared while the chest is still opening, so its loading runs alongside
        // the effect that IsNewItemReady also waits for.
        if (isNew)
            PrepareNewItem();
        mode.Change(m_IsNewItem ? MODE.RESULT_OPEN_ACQUISITION_ITEM_FADE_INIT : MODE.RESULT_ACQUISITION_ITEM_DIALOG_LOOP);
    }

    /// <summary>
    /// Ask this only for a chest that OpenChest found new, since the dialog does not exist before
    /// the first such chest.
    /// </summary>
    public bool IsNewItemReady => (m_IsDispDropList ? screen.IsFinishRewardItemListNewEffect() : screen.IsFinishNewEffect()) && m_NewItemDialogCtrl!.IsLoaded();

    public void ShowNewItem()
    {
        // Forgets the opening of an earlier new item; left true, it could let AwaitChest pass
        // before this dialog has opened.
        m_IsOpenDialog = false;
        m_NewItemDialogCtrl!.Node.Active = true;
        m_NewItemDialogCtrl.OpenRq(null);
        mode.Change(MODE.RESULT_ACQUISITION_ITEM_DIALOG_LOOP);
    }

    public void AwaitChest()
    {
        // A new item holds the flow until its dialog has been open and is closed again, even
        // during a skip. Testing for closed alone could succeed before the dialog opens.
        if (m_IsNewItem)
        {
            m_IsOpenDialog |= m_NewItemDialogCtrl!.IsOpen();
            if (!m_IsOpenDialog || !m_NewItemDialogCtrl.IsClose())
                return;
        }
        // Normally the chest animation must have finished; a skip goes on at once and has the
        // animation cut short below.
        if (!pace.m_IsSkip && !m_IsFinishedSpineAnim)
            return;
        if (pace.m_IsSkip && m_IsDispDropList)
            screen.RewardItemListAnimSkip(m_ListIndex);
        else if (pace.m_IsSkip)
            screen.DropItemAnimSkip(m_ListIndex);
        // The skip calls above need the index of the current chest, while scrolling needs the next
        // one, so the index rises between them.
        m_ListIndex++;
        if (m_IsDispDropList)
            screen.RewardItemListSetScrollPos(m_ListIndex, pace.m_IsSkip);
        m_IsFinishedSpineAnim = false;
        mode.Change(MODE.RESULT_ACQUISITION_ITEM_DIALOG_INIT);
    }

    public void OpenEventPoints()
    {
        // Takes the last chapter that holds this quest and has point rewards, and lets its final
        // reward's received flag speak for the whole list. If no chapter matches, the result is
        // false.
        var isGotAll = SVO.event_chapters.FindLast(static chapter => chapter.IsExistQuestListByChapterId(SVO.battle_quest!.chapter_id)
            && chapter.event_point_rewards.Count > 0)?.event_point_rewards[^1].received == true;
        m_EventRewardIndex = 0;
        eventDialog.Node.Active = true;
        eventDialog.SetViewMode(0);
        eventDialog.SetPoint(isGotAll);
        OpenEventDialog(MODE.EVENT_POINT_GET_DIALOG_OPEN_LOOP);
    }

    public bool IsEventDialogOpen => eventDialog.IsOpen();
    public bool IsEventDialogClosed => eventDialog.IsClose();
    public void CloseEventDialog(MODE waiting)
    {
        eventDialog.CloseRq();
        mode.Change(waiting);
    }

    public void OpenEventRewards()
    {
        // Shows one dialog page at a time. With 7 rewards and room for 3, the pages hold 3, 3 and
        // 1, and the index goes to 3, 6 and 7.
        var count = Math.Min(eventDialog.MaxViewRewardCount(), Result.event_point_reward.Count - m_EventRewardIndex);
        eventDialog.SetViewMode(1);
        eventDialog.SetReward(m_EventRewardIndex, count);
        eventDialog.SetShowCautionText(!IsPvP);
        // Combined with or, so a direct grant on an early page is still known after later pages
        // without one. It must run before the index moves on, as it tests the page just shown.
        m_IsUpdateItemList |= IsDirectGrantItem(m_EventRewardIndex, count);
        m_EventRewardIndex += count;
        OpenEventDialog(MODE.EVENT_REWARD_GET_DIALOG_OPEN_LOOP);
    }

    /// <summary>
    /// Remaining rewards come first, then the item box refresh, then the follow offer, so the
    /// refresh happens once after the last page.
    /// </summary>
    public void GoOnFromEvent() => mode.Change(
        m_EventRewardIndex < Result.event_point_reward.Count ? MODE.EVENT_REWARD_GET_DIALOG_OPEN
        : m_IsUpdateItemList ? MODE.ITEMBOXLIST_API_INIT
        : MODE.FOLLOW_DIALOG_INIT);

    /// <summary>Something lies in the item box that the player's list lacks.</summary>
    public void ExpectUpdate() => m_IsUpdateItemList = true;

    public void UpdateItems() => mode.Call(MODE.ITEMBOXLIST_API_LOOP, static () =>
    {
        SVO.m_CallItemBoxProxyList = false;
        ItemBoxProxy.List();
    });

    /// <summary>
    /// Clears the request for a refresh, which would otherwise still stand after the box has been
    /// read.
    /// </summary>
    public void EndUpdate()
    {
        m_IsUpdateItemList = false;
        mode.Change(MODE.FOLLOW_DIALOG_INIT);
    }

    /// <summary>Some of them lie in the item box already, which must be read anew.</summary>
    public static bool IsDirectGrantItem(int first, int count) =>
        IsPvP && Result.event_point_reward.Skip(first).Take(count).Any(static reward => !reward.present);

    void OpenEventDialog(MODE waiting)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        eventDialog.OpenRq();
        mode.Change(waiting);
    }

    /// <summary>
    /// Both ways into the coins meet here, with missions or without, so skipping is listened for in
    /// either case.
    /// </summary>
    void EndMissions()
    {
        pace.Listen();
        pace.EndMissions();
        mode.Change(MODE.GET_COPPER_COIN_BONUS_INIT);
    }

    void EndChests()
    {
        pace.EndRewards();
        // Scrolling is freed only now, since the list is moved by code while the chests open.
        if (m_IsDispDropList)
            screen.RewardItemListEnable();
        // Waits one second after the last chest, then goes to the event points if any were earned
        // or else to the follow offer.
        pace.SetWait(PauseAfterChests, Result.GotEventPoint() > 0 ? MODE.EVENT_POINT_GET_DIALOG_OPEN : MODE.FOLLOW_DIALOG_INIT);
    }

    void PrepareNewItem()
    {
        // The dialog is made for the first new item and reused for later ones; just its content
        // changes.
        if (m_NewItemDialogCtrl == null)
        {
            m_NewItemDialogCtrl = PrefabHolder.InstantiatePrefabTo<NewItemDialogCtrl>("CommonUI/NewItemDialogPrefab", dialogs);
            m_NewItemDialogCtrl.SetUseCustomSE(true);
            m_NewItemDialogCtrl.Init(OnNewItemDialog, null, false);
        }
        m_NewItemDialogCtrl.CreateRewardItem(Drop);
        LocalDataManager.SaveGotUserRewardList(Drop.m_RewardId);
        // The character joins the list of unseen ones only if its id is not there yet, so a second
        // drop of the same character adds no duplicate.
        if (Drop is CharaRewardVO person && CharaProxy.LoadNewCharaIds() is var unseen && !unseen.Contains(person.chara_id))
            CharaProxy.SaveNewCharaIds([.. unseen, person.chara_id]);
    }

    /// <summary>
    /// Which chest was tapped does not matter: a tap on any of them asks for the skip.
    /// </summary>
    void OnClickDropItem(DropItemCtrl chest) => pace.OnClickRewardSkip();
    void OnNewItemDialog() => Dismiss(m_NewItemDialogCtrl!);

    /// <summary>Chests that were skipped go on opening, and tell so late.</summary>
    void OnDropRewardCallbackFinishedSpine(RewardBase drop, bool isNew)
    {
        // Lets AwaitChest go on when nothing is skipped. The sound of a new item plays even during
        // a skip, while the others fall silent then.
        m_IsFinishedSpineAnim = true;
        if (isNew)
            SA.m_SoundManagerCtrl.PlaySE(OutGameConst.rewardGetSE_NewItem, 1f, 1f);
        else if (!pace.m_IsSkip)
            SA.m_SoundManagerCtrl.PlaySE(drop.reward_type switch
            {
                OutGameConst.gold_coin => OutGameConst.rewardGetSE_GoldCoin,
                OutGameConst.copper_coin => OutGameConst.rewardGetSE_CopperCoin,
                _ => OutGameConst.rewardGetSE_OtherItem,
            }, 1f, 1f);
    }

    static void PlayStar() => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestClearMission, 1f, 1f);
}
